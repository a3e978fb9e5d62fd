#version 330
// Looks around each pixel for things in the mask, whose alpha is 1 where they are in sight and 0.5 where they are hidden.
in vec2 at;

uniform sampler2D picture;
uniform vec2 reach;      // the line's width
uniform vec2 pixel;

out vec4 result;

// A quarter of a circle; the rest are its turns.
const vec2 ring[4] = vec2[](vec2(1.0, 0.0), vec2(0.924, 0.383), vec2(0.707, 0.707), vec2(0.383, 0.924));

vec4 found = vec4(0.0);

void look(vec2 way) {
    vec4 texel = texture(picture, at + way * reach);
    float seen = max(0.0, texel.a * 2.0 - 1.0);
    found += vec4(texel.rgb / max(texel.a, 0.01), 1.0) * seen;
}

float covered(vec2 corner) { return min(1.0, texture(picture, at + corner * pixel).a * 2.0); }

void main() {
    // A thing's outermost pixels are half its own and half the line's.
    float inside = covered(vec2(0.5)) + covered(vec2(-0.5)) + covered(vec2(0.5, -0.5)) + covered(vec2(-0.5, 0.5));
    if (inside > 3.99) discard;
    for (int i = 0; i < 4; i++) {
        vec2 way = ring[i];
        vec2 turned = vec2(-way.y, way.x);
        look(way);
        look(-way);
        look(turned);
        look(-turned);
    }
    // What is smaller than the circle lies within it.
    look(vec2(0.5, 0.0));
    look(vec2(-0.5, 0.0));
    look(vec2(0.0, 0.5));
    look(vec2(0.0, -0.5));
    if (found.a <= 0.0) discard;
    result = vec4(found.rgb / found.a, min(1.0, found.a * 0.5) * min(1.0, 2.0 - inside * 0.5));
}
