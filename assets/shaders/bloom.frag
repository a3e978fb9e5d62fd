#version 330
// Gathers what glows: alpha says how much. Run twice, along one axis each.
in vec2 at;

uniform sampler2D picture;
uniform vec4 stride;     // xy: the way between samples; z: 1 while alpha still counts

out vec4 result;

vec3 take(vec2 place) {
    vec4 texel = texture(picture, place);
    return texel.rgb * mix(1.0, texel.a, stride.z);
}

void main() {
    vec3 sum = take(at) * 0.22;
    sum += (take(at + stride.xy * 1.4) + take(at - stride.xy * 1.4)) * 0.19;
    sum += (take(at + stride.xy * 3.3) + take(at - stride.xy * 3.3)) * 0.12;
    sum += (take(at + stride.xy * 5.2) + take(at - stride.xy * 5.2)) * 0.08;
    result = vec4(sum, 1.0);
}
