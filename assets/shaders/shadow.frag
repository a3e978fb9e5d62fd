#version 330
in float depth;
out vec4 result;

void main() {
    result = vec4(1.0, depth, 0.0, 1.0);
}
