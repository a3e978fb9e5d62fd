#version 330
in vec2 uvAt;
in vec4 colorAt;
flat in vec2 lookAt;   // what the picture gives: 0 nothing, 1 colour, 2 coverage; saturation
in vec2 fromCenterAt;
flat in vec2 halfAt;
flat in vec3 edgeAt;   // corner radius, border width, softness

uniform sampler2D picture;

out vec4 result;

void main() {
    vec4 texel = texture(picture, uvAt);
    vec4 color = lookAt.x < 0.5 ? vec4(1.0) : lookAt.x < 1.5 ? texel : vec4(1.0, 1.0, 1.0, texel.r);
    color *= colorAt;

    vec2 corner = abs(fromCenterAt) - halfAt + edgeAt.x;
    float outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - edgeAt.x;
    float pixel = max(fwidth(fromCenterAt.x) , fwidth(fromCenterAt.y));
    float fade = max(pixel, edgeAt.z * 2.0);
    float cover = clamp(0.5 - outside / fade, 0.0, 1.0);
    // A soft edge eases in and out, as a shadow does.
    cover = edgeAt.z > 0.0 ? cover * cover * (3.0 - 2.0 * cover) : cover;
    if (edgeAt.y > 0.0) {
        cover *= clamp(0.5 + (outside + edgeAt.y) / pixel, 0.0, 1.0);
    }

    float grey = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    result = vec4(mix(vec3(grey), color.rgb, lookAt.y), color.a * cover);
}
