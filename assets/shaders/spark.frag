#version 330
in vec2 uvAt;
in vec4 colorAt;
uniform sampler2D picture;
out vec4 result;

void main() {
    result = texture(picture, uvAt) * colorAt;
}
