#version 330
// Blurs the shadow map: red is how much is covered, green that times the depth.
in vec2 at;
uniform sampler2D picture;
uniform vec4 stride;
out vec4 result;

void main() {
    vec2 a = stride.xy * 1.25, b = vec2(-a.x, a.y);
    vec4 sum = texture(picture, at + a) + texture(picture, at - a) + texture(picture, at + b) + texture(picture, at - b);
    // The map's rim stays free, for it stands for everything beyond.
    vec2 rim = step(abs(at - 0.5), vec2(0.495));
    result = sum * 0.25 * rim.x * rim.y;
}
