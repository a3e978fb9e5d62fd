#version 330
// Switches: NIGHT for stars and a moon.
in vec2 at;

uniform vec4 ahead;      // the direction to the middle of the picture; w: the clouds' drift
uniform vec3 right;      // and from there to its right and upper edge
uniform vec3 up;
uniform vec3 sun;
uniform vec3 zenith;     // colours as shown
uniform vec3 horizon;
uniform vec3 sunColor;
uniform vec4 cloudColor; // a: how many there are
uniform sampler2D clouds;
uniform vec4 night;      // y: what alpha stands for covered ground

out vec4 result;

#ifdef NIGHT
float hash(vec3 p) {
    p = fract(p * 0.3183 + 0.1);
    p *= 17.0;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}
#endif

void main() {
    vec3 way = normalize(ahead.xyz + right * (at.x * 2.0 - 1.0) + up * (at.y * 2.0 - 1.0));
    float height = max(way.y, 0.0);
    float low = 1.0 - height;
    low *= low;
    vec3 color = mix(zenith, horizon, low * low);
    float near = max(0.0, dot(way, sun));
    float bloom = 0.0;

#ifdef NIGHT
    vec3 cell = floor(way * 95.0);
    vec3 off = fract(way * 95.0) - 0.5;
    float star = hash(cell);
    color += vec3(0.85, 0.9, 1.0) * step(0.985, star) * smoothstep(0.16, 0.0, dot(off, off)) * smoothstep(0.02, 0.3, height);
    // The moon is a ball, lit from the side.
    float disc = smoothstep(0.99895, 0.99915, near);
    vec3 across = way - sun * near;
    float lit = 0.82 + dot(across, vec3(5.0, 4.0, 0.0));
    float craters = smoothstep(0.35, 0.9, hash(floor(across * 130.0))) * 0.08;
    color = mix(color, sunColor * (lit - craters), disc);
    float halo = near * near; halo *= halo; halo *= halo; halo *= halo;
    color += sunColor * 0.16 * halo * halo * halo;
    bloom = disc * 0.35;
#else
    float glow = near * near; glow *= glow; glow *= glow;
    color = mix(color, sunColor, min(1.0, glow * 0.22 + glow * glow * glow * glow * 0.45));
    float disc = smoothstep(0.9985, 0.9991, near);
    color = mix(color, vec3(1.0, 0.98, 0.88), disc);
    bloom = disc;
#endif

    // Clouds are painted on a band around the horizon.
    vec2 band = vec2(atan(way.x, way.z) * 0.15915494 + ahead.w, 1.0 - (way.y - 0.03) * 1.7);
    vec4 cloud = texture(clouds, band);
    float inside = step(0.0, band.y) * step(band.y, 1.0);
    float cover = cloud.a * inside * cloudColor.a;
    vec3 lightSide = mix(mix(zenith, horizon, 0.55), cloudColor.rgb, cloud.r);
    color = mix(color, lightSide, cover);
    result = vec4(color, max(bloom * (1.0 - cover), night.y));
}
