// The painted look. In the vertex stage call paintCorner, in the fragment stage paint; both know the two ways to draw.
// The full one works out light, grain and fog for each pixel, the light one for each corner. Shaders that paint the
// unevenness of land themselves say LEVEL.
#ifdef VERTEX
#define PASSED out
#else
#define PASSED in
#endif

PASSED vec3 worldPlace;
#ifdef FULL
PASSED vec3 modelPlace;
PASSED vec3 worldNormal;
#else
// Light, how much the surface faces the eye, haze and fog.
PASSED vec4 mood;
PASSED vec3 lampLight;
#endif

float eyeDistance(vec3 point)
{
    return distance(point, EYE);
}

vec3 lampsAt(vec3 point)
{
    vec3 sum = vec3(0.);
    for (int i = 0; i < LAMP_COUNT; i++)
    {
        float near = max(0., 1. - distance(point, LAMP_PLACE(i).xyz) / LAMP_PLACE(i).w);
        sum += LAMP_COLOUR(i) * near * near;
    }
    return sum;
}

// Who stands right below a lantern keeps his colours.
vec3 softened(vec3 lamps)
{
    return lamps / (1. + .9 * lamps);
}

// First the colours turn to haze, then everything to paper. Uneven: a little noise for the fog's edge.
vec3 withFog(vec3 colour, float distance, float uneven)
{
    colour = mix(colour, HAZE, .55 * smoothstep(HAZE_RANGE.x, HAZE_RANGE.y, distance));
    return mix(colour, FOG, smoothstep(FOG_RANGE.x, FOG_RANGE.y, distance + uneven));
}

#ifdef VERTEX
// Face is 1 on heads: softer light.
void paintCorner(vec3 model, vec3 world, vec3 normal, float face)
{
    worldPlace = world;
#ifdef FULL
    modelPlace = model;
    worldNormal = normal;
#else
    float d = eyeDistance(world);
    vec3 toEye = mix((EYE - world) / d, -VIEW_DIRECTION, FLAT_VIEW);
    mood = vec4(dot(normal, SUN) * .5 + .5 + face * .17, dot(normal, toEye),
        .55 * smoothstep(HAZE_RANGE.x, HAZE_RANGE.y, d), smoothstep(FOG_RANGE.x, FOG_RANGE.y, d));
    lampLight = lampsAt(world);
#endif
}
#else

#ifdef FULL
uniform sampler2D shadowMap;

float sunReaches(vec3 world, float jitter)
{
    vec4 seen = SUN_VIEW * vec4(world, 1.);
    if (seen.w == 0. || abs(seen.x) > 1. || abs(seen.y) > 1.)
        return 1.;
    vec3 spot = seen.xyz * .5 + .5;
    vec2 aside = vec2(.7 + jitter, .5 - jitter) / 1400.;
    float depth = spot.z - .0011;
    return .5 * (step(depth, texture(shadowMap, spot.xy + aside).r) + step(depth, texture(shadowMap, spot.xy - aside).r));
}
#endif

// The colour of a surface whose own colour is base. Face is 1 on heads, line 1 where the light way draws ink at the rim.
vec3 paint(vec3 base, float face, float line)
{
#ifdef FULL
    vec3 n = normalize(worldNormal);
    float w = texture(grain, modelPlace.xy * .9 + modelPlace.z * .6).g - .5;
    float reached = mix(sunReaches(worldPlace, w), 1., face * .75);
#ifdef LEVEL
    w = 0.;
#endif
    float e = dot(n, SUN) * .5 + .5 + w * .2 + face * .17;
    float a = smoothstep(.50, .56, e) * reached;
    vec3 lamps = LAMP_COUNT > 0 ? lampsAt(worldPlace) : vec3(0.);
    lamps = mix(lamps, softened(lamps), line);
#else
    float e = mood.x;
    float a = smoothstep(.50, .56, e);
    vec3 lamps = lampLight;
#endif
    // No edge of a shadow cuts a face in two.
    a = mix(a, .6 + .4 * smoothstep(.3, .9, e), face);
    vec3 c = base * (mix(SHADE, LIGHT, a) + lamps);
    // Pigment gathers at the edge of a wash.
    c *= 1. - .13 * (1. - abs(2. * a - 1.)) * step(.01, a) * (1. - face);
#ifdef FULL
    c = mix(c, LIGHT, .13 * smoothstep(.86, .92, e)) * (1. + w * .16);
    return withFog(c, eyeDistance(worldPlace), w * 7.);
#else
    c = mix(INK, c, max(smoothstep(.16, .34, mood.y + .16 * a), 1. - line));
    return mix(mix(c, HAZE, mood.z), FOG, mood.w);
#endif
}
#endif
