#version 330
// The mere shape of a thing. Switches: BAKED, SKIN.
layout(location = 0) in vec3 position;
layout(location = 5) in vec4 joints;
layout(location = 6) in vec4 weights;

uniform vec4 view[4];
uniform vec4 place[3];
uniform vec4 bones[240];
uniform vec4 eye;

void main() {
    vec4 p = vec4(position, 1.0);
#ifdef SKIN
    ivec4 j = ivec4(joints) * 3;
    vec4 bx = bones[j.x] * weights.x + bones[j.y] * weights.y + bones[j.z] * weights.z + bones[j.w] * weights.w;
    vec4 by = bones[j.x + 1] * weights.x + bones[j.y + 1] * weights.y + bones[j.z + 1] * weights.z + bones[j.w + 1] * weights.w;
    vec4 bz = bones[j.x + 2] * weights.x + bones[j.y + 2] * weights.y + bones[j.z + 2] * weights.z + bones[j.w + 2] * weights.w;
    p = vec4(dot(bx, p), dot(by, p), dot(bz, p), 1.0);
#endif
#ifndef BAKED
    p = vec4(dot(place[0], p), dot(place[1], p), dot(place[2], p), 1.0);
#endif
    gl_Position = vec4(dot(view[0], p), dot(view[1], p), dot(view[2], p), dot(view[3], p));
    // Counts as a little nearer than it is, so that neither itself nor the ground it lies on hides it.
    vec4 near = vec4(mix(p.xyz, eye.xyz, 0.01), 1.0);
    gl_Position.z = dot(view[2], near) / dot(view[3], near) * gl_Position.w;
}
