#version 330
// Moving things as the sun sees them. Switch: SKIN bones.
layout(location = 0) in vec3 position;
layout(location = 5) in vec4 joints;
layout(location = 6) in vec4 weights;

uniform vec4 sunView[3]; // dot products for the place on the map and the depth, -1 to 1
uniform vec4 place[3];
uniform vec4 bones[240];

out float depth;

void main() {
    vec4 p = vec4(position, 1.0);
#ifdef SKIN
    ivec4 j = ivec4(joints) * 3;
    vec4 bx = bones[j.x] * weights.x + bones[j.y] * weights.y + bones[j.z] * weights.z + bones[j.w] * weights.w;
    vec4 by = bones[j.x + 1] * weights.x + bones[j.y + 1] * weights.y + bones[j.z + 1] * weights.z + bones[j.w + 1] * weights.w;
    vec4 bz = bones[j.x + 2] * weights.x + bones[j.y + 2] * weights.y + bones[j.z + 2] * weights.z + bones[j.w + 2] * weights.w;
    p = vec4(dot(bx, p), dot(by, p), dot(bz, p), 1.0);
#endif
    p = vec4(dot(place[0], p), dot(place[1], p), dot(place[2], p), 1.0);
    gl_Position = vec4(dot(sunView[0], p), dot(sunView[1], p), dot(sunView[2], p), 1.0);
    depth = gl_Position.z * 0.5 + 0.5;
}
