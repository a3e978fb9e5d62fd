#version 330
in vec3 paint;
in vec3 light;
in vec2 uvAt;
in vec2 lightAt;
in float fog;
#ifdef SHADOW
uniform sampler2D shadowMap;
in vec3 shadowAt;
#endif
#if defined(STYLE) || defined(WATER) || defined(GLASS) || defined(GLOSS) || defined(GOLD)
in vec3 world;
in vec3 facing;
#endif

uniform sampler2D lightMap;
uniform sampler2D picture;
uniform vec4 eye;
uniform vec4 air;
uniform vec3 haze;       // as shown
uniform vec4 night;      // how much windows glow; what alpha stands for covered ground
uniform vec3 skyLight;
uniform vec4 tint;
uniform vec4 shine;      // rgb, and how much of it blooms
uniform vec4 style;      // saturation, frost, highlight, hologram
uniform vec3 styleColor;
uniform vec2 pictureOffset;

out vec4 result;

// From light to what the screen shows: strong colours hold, bright ones roll off softly.
vec3 tone(vec3 c) {
    c *= air.z;
    return sqrt(c * (c * 1.10 + 0.10) / (c * (c * 1.0 + 0.72) + 0.22));
}

void main() {
    vec3 color = paint;
#ifdef PICTURE
    vec4 texel = texture(picture, uvAt + pictureOffset);
    if (texel.a < 0.5) discard;
    color *= texel.rgb * texel.rgb;
#endif
    float bloom = 0.0;
    float alpha = 1.0;
#ifdef BAKED
    vec3 baked = texture(lightMap, lightAt).rgb;
    vec3 lit = baked * baked * 4.0;
#ifdef SHADOW
    // A shadow ends some metres below what throws it, and darkens what lies in the shade already only close by.
    vec2 thrown = texture(shadowMap, shadowAt.xy).rg;
    float below = (shadowAt.z - thrown.g / max(thrown.r, 0.01)) * 16.0;
    float shade = thrown.r * clamp(below * 20.0 - 0.3, 0.0, 1.0) * clamp(2.2 - below * 0.4, 0.0, 1.0);
    lit = mix(lit, min(lit * mix(0.5, 1.0, clamp(below * 0.9 - 0.1, 0.0, 1.0)), max(skyLight, lit * 0.42)), shade);
#endif
#else
    vec3 lit = light;
#endif

#if defined(GLOW)
    color *= 1.6;
    bloom = 0.8;
#elif defined(LAMP)
    color = mix(color * lit, color * 1.6, night.x);
    bloom = 0.8 * night.x;
#elif defined(WINDOW)
    color = mix(color * lit, vec3(1.9, 1.15, 0.42) * (0.55 + 0.45 * color), night.x);
    bloom = 0.55 * night.x;
#elif defined(WATER)
    vec3 toEye = normalize(eye.xyz - world);
    vec2 w = world.xz;
    float t = eye.w;
    vec2 bent = w + 0.22 * vec2(sin(w.y * 1.9 + t * 0.9), sin(w.x * 2.3 - t * 0.7));
    // Two nets of thin bright lines slide over each other, and sparkle where they meet.
    float one = 1.0 - abs(sin(bent.x * 1.6 + 1.3 * sin(bent.y * 1.3 + t * 0.25)));
    float two = 1.0 - abs(sin(bent.y * 1.9 + 1.2 * sin(bent.x * 1.1 - t * 0.3)));
    one *= one; two *= two;
    float lines = one * one * 0.55 + two * two * 0.45 + one * two * 0.8;
    float rim = 1.0 - max(0.0, toEye.y);
    rim = rim * rim * rim;
    vec3 mirrored = haze * haze;
    color = mix(color * lit, mirrored, 0.10 + 0.75 * rim);
    color += (skyLight * 0.5 + lit * 0.25) * lines * (1.0 - rim) * 0.55;
    // Who swims sees his hands and the floor below them.
    alpha = mix(0.44, 0.82, clamp(distance(eye.xyz, world) / 6.0, 0.0, 1.0));
    alpha += (1.0 - alpha) * rim;
#elif defined(GLASS)
    vec3 toEye = normalize(eye.xyz - world);
    float rim = 1.0 - abs(dot(normalize(facing), toEye));
    rim = rim * rim;
    color = color * lit * 0.6 + skyLight * (0.25 + rim);
    alpha = 0.16 + 0.5 * rim;
#elif defined(GLOSS) || defined(GOLD)
    vec3 toEye = normalize(eye.xyz - world);
    vec3 outward = normalize(facing);
    vec3 mirrored = reflect(-toEye, outward);
    float rim = 1.0 - max(0.0, dot(outward, toEye));
    // A window high on the left, as painters put it on everything that is wet or polished.
    float glint = smoothstep(0.90, 0.97, dot(mirrored, normalize(toEye * 0.7 + vec3(0.0, 0.75, 0.0) + 0.45 * cross(toEye, vec3(0.0, 1.0, 0.0)))));
#ifdef GOLD
    // The sky above, a dark horizon, warm ground below; and a gleam that wanders over it now and then.
    float up = mirrored.y;
    float around = 0.30 + 0.85 * smoothstep(0.0, 0.7, up) + 0.45 * smoothstep(-0.1, -0.8, up);
    float sweep = dot(outward, vec3(0.55, 0.65, 0.52)) + 1.3 - fract(eye.w * 0.23 + dot(world, vec3(0.13))) * 8.0;
    float gleam = smoothstep(0.12, 0.0, abs(sweep));
    vec3 own = mix(vec3(1.0), color / (max(color.r, max(color.g, color.b)) + 0.01), 0.5);
    color = color * lit * (around + 0.8 * rim * rim * rim) + lit * own * (glint * 1.3 + gleam * 0.9);
    bloom = 0.55 * max(glint, gleam) + 0.12;
#else
    color = color * lit + (lit * 0.75 + 0.05) * (glint * 0.55 + rim * rim * rim * 0.3);
#endif
#else
    color *= lit;
#endif

#ifdef STYLE
    vec3 away = normalize(eye.xyz - world);
    float edge = 1.0 - max(0.0, dot(normalize(facing), away));
    color *= tint.rgb;
    alpha *= tint.a;
    color = mix(vec3(dot(color, vec3(0.3, 0.59, 0.11))), color, style.x);
    if (style.y > 0.0) {
        vec3 cell = abs(fract(world * 2.3 + sin(world.zxy * 5.1) * 0.35) - 0.5);
        float cracks = smoothstep(0.07, 0.0, min(cell.x, min(cell.y, cell.z)));
        vec3 ice = vec3(0.10, 0.42, 0.78) * (lit * 0.8 + 0.15) + vec3(0.45, 0.75, 0.95) * (edge * edge * edge + cracks * 0.35);
        color = mix(color, ice, style.y * 0.85);
    }
    if (style.z > 0.0) {
        // As bright on the screen by night as by day.
        color += styleColor * (edge * edge * 2.1 + 0.07) * style.z / air.z;
        bloom = max(bloom, edge * style.z * 0.5);
    }
    if (style.w > 0.0) {
        float lines = 0.6 + 0.4 * sin(world.y * 130.0 - eye.w * 7.0);
        color = styleColor * (0.35 + edge * 1.5) * lines;
        alpha = tint.a * (0.25 + 0.6 * edge) * lines;
        bloom = 0.5;
    }
    color += shine.rgb;
    bloom = max(bloom, shine.a);
#endif

    vec3 shown = mix(tone(color), haze, fog);
    float covered = max(bloom * (1.0 - fog), night.y);
#if defined(WATER) || defined(GLASS)
    result = vec4(shown, alpha);
#elif defined(STYLE)
    result = vec4(shown, tint.a < 0.999 || style.w > 0.0 ? alpha : covered);
#else
    result = vec4(shown, covered);
#endif
}
