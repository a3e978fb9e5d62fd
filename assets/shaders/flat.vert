#version 330
// Flat shapes and pictures. Switch: WORLD for those that stand in the world.
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 look;
layout(location = 4) in vec2 fromCenter;
layout(location = 5) in vec2 halfSize;
layout(location = 6) in vec3 edge;

#ifdef WORLD
uniform vec4 view[4];   // dot products that lead from the list's units to the picture
#else
uniform vec4 target;    // 2 / width, 2 / height, offset x, offset y
#endif

out vec2 uvAt;
out vec4 colorAt;
flat out vec2 lookAt;
out vec2 fromCenterAt;
flat out vec2 halfAt;
flat out vec3 edgeAt;

void main() {
    uvAt = uv;
    colorAt = color;
    lookAt = look;
    fromCenterAt = fromCenter;
    halfAt = halfSize;
    edgeAt = edge;
#ifdef WORLD
    vec4 p = vec4(position, 0.0, 1.0);
    gl_Position = vec4(dot(view[0], p), dot(view[1], p), dot(view[2], p), dot(view[3], p));
#else
    gl_Position = vec4(position * target.xy + target.zw, 0.0, 1.0);
#endif
}
