#version 330
// Blurs the shadow map: red is how much is covered, green that times the depth.
in vec2 at;
uniform sampler2D picture;
uniform vec4 stride;
out vec4 result;

void main() {
    vec2 a = stride.xy, b = vec2(-stride.x, stride.y);
    vec4 sum = texture(picture, at + a * 0.75) + texture(picture, at - a * 0.75)
             + texture(picture, at + b * 0.75) + texture(picture, at - b * 0.75)
             + texture(picture, at + vec2(a.x * 2.2, 0.0)) + texture(picture, at - vec2(a.x * 2.2, 0.0))
             + texture(picture, at + vec2(0.0, a.y * 2.2)) + texture(picture, at - vec2(0.0, a.y * 2.2));
    // The map's rim stays free, for it stands for everything beyond.
    vec2 rim = step(abs(at - 0.5), vec2(0.495));
    result = sum * 0.125 * rim.x * rim.y;
}
