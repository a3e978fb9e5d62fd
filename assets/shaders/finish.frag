#version 330
// Brings the world's picture to the screen. Switches: SMOOTH softens jagged edges, BLOOM adds glow.
in vec2 at;

uniform sampler2D picture;
uniform sampler2D glow;
uniform vec4 pixel;      // xy: size of a pixel; z: darker corners; w: saturation

out vec4 result;

float bright(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }

void main() {
    vec3 color = texture(picture, at).rgb;
#ifdef SMOOTH
    // Looks for the edge that runs through this pixel and blends along it.
    vec2 p = pixel.xy;
    float nw = bright(texture(picture, at + vec2(-p.x, -p.y)).rgb);
    float ne = bright(texture(picture, at + vec2(p.x, -p.y)).rgb);
    float sw = bright(texture(picture, at + vec2(-p.x, p.y)).rgb);
    float se = bright(texture(picture, at + vec2(p.x, p.y)).rgb);
    float middle = bright(color);
    float low = min(middle, min(min(nw, ne), min(sw, se)));
    float high = max(middle, max(max(nw, ne), max(sw, se)));
    vec2 along = vec2((sw + se) - (nw + ne), (nw + sw) - (ne + se));
    float least = max((nw + ne + sw + se) * 0.03125, 0.0078125);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + least), -8.0, 8.0) * p;
    vec3 close = 0.5 * (texture(picture, at - along * 0.1666667).rgb + texture(picture, at + along * 0.1666667).rgb);
    vec3 wide = close * 0.5 + 0.25 * (texture(picture, at - along * 0.5).rgb + texture(picture, at + along * 0.5).rgb);
    float there = bright(wide);
    vec3 softened = there < low || there > high ? close : wide;
    color = high - low > 0.04 ? softened : color;
#endif
#ifdef BLOOM
    color += texture(glow, at).rgb * (1.0 - color * 0.6);
#endif
    vec2 off = at - 0.5;
    color *= 1.0 - dot(off, off) * pixel.z;
    color = mix(vec3(bright(color)), color, pixel.w);
    result = vec4(color, 1.0);
}
