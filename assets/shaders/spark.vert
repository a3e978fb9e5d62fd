#version 330
// Particles and beams: corners are worked out already.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;

uniform vec4 view[4];

out vec2 uvAt;
out vec4 colorAt;

void main() {
    vec4 p = vec4(position, 1.0);
    gl_Position = vec4(dot(view[0], p), dot(view[1], p), dot(view[2], p), dot(view[3], p));
    uvAt = uv;
    colorAt = color;
}
