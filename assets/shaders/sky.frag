#version 330
// Switches: NIGHT for stars and a moon; MOONS for two moons and some stars by day.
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

#ifdef MOONS
uniform vec4 moon1;      // the way there, and its size
uniform vec4 moon2;
uniform vec3 moonColor1;
uniform vec3 moonColor2;
#endif

#if defined(NIGHT) || defined(MOONS)
float hash(vec3 p) {
    p = fract(p * 0.3183 + 0.1);
    p *= 17.0;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}
#endif

#ifdef MOONS
// A lumpy ball that the sun lights, laid over what is behind it.
vec3 withMoon(vec3 behind, vec3 way, vec4 moon, vec3 paint) {
    float along = dot(way, moon.xyz);
    if (along < 0.9) return behind;
    vec3 off = (way - moon.xyz * along) / moon.w;
    float angle = atan(off.y, dot(off, cross(moon.xyz, vec3(0.0, 1.0, 0.0))));
    off *= 1.0 + 0.07 * sin(angle * 3.0 + 1.0) + 0.04 * sin(angle * 5.0);
    float r = dot(off, off);
    if (r > 1.1) return behind;
    vec3 outward = off - moon.xyz * sqrt(max(0.0, 1.0 - r));
    float pits = 0.0;
    for (int i = 0; i < 7; i++) {
        float a = float(i) * 2.4;
        vec3 pit = vec3(sin(a) * 0.75, cos(a * 1.7) * 0.7, cos(a) * 0.75);
        float far = distance(outward, normalize(pit - moon.xyz * 0.9)) / (0.16 + 0.05 * float(i % 4));
        pits += smoothstep(1.0, 0.75, far) * 0.17 - smoothstep(0.25, 0.0, abs(far - 1.05)) * 0.1;
    }
    float lit = 0.3 + 0.8 * clamp(dot(outward, sun) * 0.8 + 0.35, 0.0, 1.0) - pits;
    return mix(behind, paint * lit + behind * 0.12, smoothstep(1.02, 0.96, r));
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
#ifdef MOONS
    vec3 cell = floor(way * 80.0);
    vec3 off = fract(way * 80.0) - 0.5;
    color += vec3(0.7, 0.75, 0.9) * step(0.988, hash(cell)) * smoothstep(0.14, 0.0, dot(off, off)) * smoothstep(0.25, 0.75, height);
    color = withMoon(color, way, moon1, moonColor1);
    color = withMoon(color, way, moon2, moonColor2);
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
