#version 330
// The back of a thing, grown by some pixels: what sticks out is its outline. Switches: BAKED, SKIN.
layout(location = 0) in vec3 position;
layout(location = 2) in vec4 outward;
layout(location = 6) in vec4 joints;
layout(location = 7) in vec4 weights;

uniform vec4 view[4];
uniform vec4 place[3];
uniform vec4 bones[240];
uniform vec4 eye;
uniform vec2 width;      // in clip units, across and up

void main() {
    vec4 p = vec4(position, 1.0);
    vec3 n = outward.xyz;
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
    n = vec3(dot(place[0].xyz, n), dot(place[1].xyz, n), dot(place[2].xyz, n));
#endif
    gl_Position = vec4(dot(view[0], p), dot(view[1], p), dot(view[2], p), dot(view[3], p));
    // Lies a little behind the thing, so that nothing shows within it.
    vec4 behind = vec4(p.xyz + normalize(p.xyz - eye.xyz) * 0.15, 1.0);
    gl_Position.z = dot(view[2], behind) / dot(view[3], behind) * gl_Position.w;
    vec2 side = vec2(dot(view[0].xyz, n), dot(view[1].xyz, n)) / width.xy;
    gl_Position.xy += side / max(length(side), 1e-5) * width.xy * gl_Position.w;
}
