#version 330
// Switches: BAKED fixed ground with a light map, SHADOW on it, SKIN bones, STYLE a changed look; LEAF, WATER, GLASS, GLOW, LAMP, WINDOW, GLOSS, GOLD.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in vec2 lightUv;
layout(location = 5) in vec4 joints;
layout(location = 6) in vec4 weights;

uniform vec4 view[4];    // a dot product for each clip coordinate
uniform vec4 place[3];   // the same from the object to the world
uniform vec4 bones[240];
uniform vec4 eye;        // xyz, and the time in seconds
uniform vec4 air;        // fog: 1 / distance, start; exposure; height that fog reaches
uniform vec3 above;      // light from the sky and from the ground, for what moves
uniform vec3 below;
uniform vec3 keyWay;
uniform vec3 keyLight;

out vec3 paint;
out vec3 light;
out vec2 uvAt;
out vec2 lightAt;
out float fog;
#ifdef SHADOW
uniform vec4 sunView[3];
out vec3 shadowAt;
#endif
#if defined(STYLE) || defined(WATER) || defined(GLASS) || defined(GLOSS) || defined(GOLD)
out vec3 world;
out vec3 facing;
#endif

void main() {
    vec4 p = vec4(position, 1.0);
    vec3 n = normal.xyz;
#ifdef SKIN
    ivec4 j = ivec4(joints) * 3;
    vec4 bx = bones[j.x] * weights.x + bones[j.y] * weights.y + bones[j.z] * weights.z + bones[j.w] * weights.w;
    vec4 by = bones[j.x + 1] * weights.x + bones[j.y + 1] * weights.y + bones[j.z + 1] * weights.z + bones[j.w + 1] * weights.w;
    vec4 bz = bones[j.x + 2] * weights.x + bones[j.y + 2] * weights.y + bones[j.z + 2] * weights.z + bones[j.w + 2] * weights.w;
    p = vec4(dot(bx, p), dot(by, p), dot(bz, p), 1.0);
    n = vec3(dot(bx.xyz, n), dot(by.xyz, n), dot(bz.xyz, n));
#endif
#ifndef BAKED
    p = vec4(dot(place[0], p), dot(place[1], p), dot(place[2], p), 1.0);
    n = normalize(vec3(dot(place[0].xyz, n), dot(place[1].xyz, n), dot(place[2].xyz, n)));
#endif
#ifdef LEAF
    // Tips sway more than what grows close to the stem: their colour's alpha says how much.
    float gust = sin(eye.w * 1.3 + p.x * 0.35 + p.z * 0.27) + 0.5 * sin(eye.w * 3.1 + p.x * 1.7 + p.y);
    p.xz += vec2(0.022, 0.014) * gust;
#endif
#ifdef WATER
    p.y += 0.012 * (sin(eye.w * 1.4 + p.x * 2.1) + sin(eye.w * 1.1 + p.z * 2.7));
#endif
    gl_Position = vec4(dot(view[0], p), dot(view[1], p), dot(view[2], p), dot(view[3], p));

    paint = color.rgb * color.rgb;
    uvAt = uv;
    lightAt = lightUv;
#ifdef SHADOW
    shadowAt = vec3(dot(sunView[0], p), dot(sunView[1], p), dot(sunView[2], p)) * 0.5 + 0.5;
    // Surfaces that look away from the sun are dark already.
    shadowAt.z -= dot(n, vec3(sunView[2])) > 0.0 ? 2.0 : 0.0;
#endif
#ifdef BAKED
    light = vec3(0.0);
#else
    float up = n.y * 0.5 + 0.5;
    // The key light wraps a little around, as it does on soft and toy-like things.
    float key = max(0.0, dot(n, keyWay) * 0.85 + 0.15);
    light = mix(below, above, up) + keyLight * key;
#endif
    float away = max(0.0, distance(p.xyz, eye.xyz) - air.y) * air.x;
    fog = 1.0 - exp(-away * away);
#if defined(STYLE) || defined(WATER) || defined(GLASS) || defined(GLOSS) || defined(GOLD)
    world = p.xyz;
    facing = n;
#endif
}
