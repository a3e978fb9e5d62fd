#version 330
uniform vec4 color;      // a: how much it glows
out vec4 result;

void main() {
    result = color;
}
