#version 330
// Brings the world's picture to the screen. Switches: SMOOTH softens jagged edges, BLOOM adds glow,
// WOBBLE lets the picture sway, SAME is for a picture as large as the screen.
in vec2 at;

uniform sampler2D picture;
uniform sampler2D glow;
uniform vec4 mood;       // the colour that darkness turns to, and how far
uniform vec4 pixel;      // xy: size of a pixel; z: darker corners; w: saturation

out vec4 result;

float bright(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }

#ifdef WOBBLE
uniform vec2 wobble;     // how much, and the time in seconds
#endif

#ifdef SMOOTH
vec3 colorAt(ivec2 place) { return texelFetch(picture, place, 0).rgb; }

// Looks for an edge that runs through this pixel and blends along it.
vec3 smoothed(vec2 here, vec3 color) {
    ivec2 i = clamp(ivec2(here / pixel.xy), ivec2(1), textureSize(picture, 0) - 2);
    vec3 above = colorAt(i + ivec2(0, 1)), below = colorAt(i - ivec2(0, 1));
    vec3 right = colorAt(i + ivec2(1, 0)), left = colorAt(i - ivec2(1, 0));
    float m = bright(color), n = bright(above), s = bright(below), e = bright(right), w = bright(left);
    float most = max(m, max(max(n, s), max(e, w)));
    float contrast = most - min(m, min(min(n, s), min(e, w)));

    // The edge leads a pixel aside, and a part of one across: between a neighbour and a corner.
    vec2 along = vec2(n - s, w - e);
    vec2 far = abs(along);
    ivec2 corner = ivec2(sign(along));
    vec3 corners = colorAt(i + corner) + colorAt(i - corner);
    vec3 beside = far.x > far.y ? left + right : above + below;
    vec3 softened = 0.5 * mix(beside, corners, min(far.x, far.y) / max(max(far.x, far.y), 0.001));
    return mix(color, softened, contrast < max(0.05, most * 0.125) ? 0.0 : 0.7);
}
#endif

void main() {
    vec2 here = at;
#ifdef WOBBLE
    vec2 inside = here * (1.0 - here) * 4.0;
    here += vec2(sin(here.y * 13.0 + wobble.y * 2.3), sin(here.x * 11.0 + wobble.y * 1.9)) * 0.016 * wobble.x * inside;
#endif
#ifdef SAME
    vec3 color = texelFetch(picture, ivec2(gl_FragCoord.xy), 0).rgb;
#else
    vec3 color = texture(picture, here).rgb;
#endif
#ifdef SMOOTH
    color = smoothed(here, color);
#endif
#ifdef BLOOM
    color += texture(glow, here).rgb * (1.0 - color * 0.6);
#endif
    vec2 off = here - 0.5;
    color *= 1.0 - dot(off, off) * pixel.z;
    float light = bright(color);
    color = mix(mood.rgb * light, color, pixel.w - mood.a * (1.0 - light) * (1.0 - light));
    result = vec4(color, 1.0);
}
