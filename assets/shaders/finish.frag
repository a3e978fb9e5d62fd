#version 330
// Brings the world's picture to the screen. Switches: SMOOTH softens jagged edges, BLOOM adds glow,
// WOBBLE lets the picture sway.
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

void main() {
    vec2 here = at;
#ifdef WOBBLE
    vec2 inside = here * (1.0 - here) * 4.0;
    here += vec2(sin(here.y * 13.0 + wobble.y * 2.3), sin(here.x * 11.0 + wobble.y * 1.9)) * 0.016 * wobble.x * inside;
#endif
    vec3 color = texture(picture, here).rgb;
#ifdef SMOOTH
    // Looks for the edge that runs through this pixel and blends along it. Half steps read four pixels at once.
    vec2 p = pixel.xy * 0.5;
    float nw = bright(texture(picture, here + vec2(-p.x, -p.y)).rgb);
    float ne = bright(texture(picture, here + vec2(p.x, -p.y)).rgb);
    float sw = bright(texture(picture, here + vec2(-p.x, p.y)).rgb);
    float se = bright(texture(picture, here + vec2(p.x, p.y)).rgb);
    float contrast = max(max(nw, ne), max(sw, se)) - min(min(nw, ne), min(sw, se));
    vec2 along = vec2((sw + se) - (nw + ne), (nw + sw) - (ne + se));
    along *= pixel.xy * 0.75 / max(max(abs(along.x), abs(along.y)), 0.001);
    vec3 softened = 0.5 * (texture(picture, here - along).rgb + texture(picture, here + along).rgb);
    color = mix(color, softened, clamp(contrast * 14.0 - 0.5, 0.0, 0.75));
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
