// The painted look. In the vertex stage call paintCorner, in the fragment stage paint; both know the two ways to draw.
// The full one works out light, grain and fog for each pixel, the light one for each corner. Shaders that paint the
// unevenness of land themselves say LEVEL, and those on which one looks at the shadows FINE_SHADOWS. SHINE is how much a surface
// gives light of its own, from 0 to 1.
#ifdef VERTEX
#define PASSED out
#else
#define PASSED in
#endif
#ifndef SHINE
#define SHINE 0.
#endif

PASSED vec3 worldPlace;
#ifdef FULL
PASSED vec3 modelPlace;
PASSED vec3 worldNormal;
#else
// Light, haze and fog.
PASSED vec3 mood;
PASSED vec3 lampLight;
#endif

float eyeDistance(vec3 point)
{
    return distance(point, EYE);
}

float foggyDistance(vec3 point)
{
    return eyeDistance(point) * mix(1., SHINING, SHINE);
}

// How much of the lamps' light arrives. Many together are no brighter than one that is very near.
vec3 lampsAt(vec3 point)
{
    vec3 sum = vec3(0.);
    for (int i = 0; i < LAMP_COUNT; i++)
    {
        float near = max(0., 1. - distance(point, LAMP_PLACE(i).xyz) / LAMP_PLACE(i).w);
        sum += LAMP_COLOUR(i) * near * near;
    }
    // Nearly 1 - exp(-2 * sum), which takes a slow device longer.
    sum = min(sum * .95, 1.);
    return sum * (2. - sum);
}

// Right below a lantern everything has its colours of the day, a little warmer.
vec3 withLamps(vec3 light, vec3 lamps)
{
    return light + max(vec3(1.15, 1.03, .84) - light, 0.) * lamps;
}

// The sun's light on the ground, whose shadows end where a lamp shines.
vec3 sunOnGround(float lit, vec3 lamps)
{
    return mix(SHADE, LIGHT, max(lit, lamps.r));
}

// First the colours turn to haze, then everything to paper. Uneven: a little noise for the fog's edge.
vec3 withFog(vec3 colour, float distance, float uneven)
{
    colour = mix(colour, HAZE, .55 * smoothstep(HAZE_RANGE.x, HAZE_RANGE.y, distance));
    return mix(colour, FOG, smoothstep(FOG_RANGE.x, FOG_RANGE.y, distance + uneven));
}

#ifdef VERTEX
// Snow lies on what looks up.
vec3 snowedOn(vec3 colour, vec3 normal, float most)
{
    return mix(colour, vec3(.953, .961, .973), SNOW * most * smoothstep(.3, .72, normal.y));
}

// Face is 1 on heads: softer light.
void paintCorner(vec3 model, vec3 world, vec3 normal, float face)
{
    worldPlace = world;
#ifdef FULL
    modelPlace = model;
    worldNormal = normal;
#else
    float d = foggyDistance(world);
    mood = vec3(dot(normal, SUN) * .5 + .5 + face * .17, .55 * smoothstep(HAZE_RANGE.x, HAZE_RANGE.y, d), smoothstep(FOG_RANGE.x, FOG_RANGE.y, d));
    lampLight = LAMP_COUNT > 0 ? lampsAt(world) : vec3(0.);
#endif
}
#else

#ifdef FULL
uniform sampler2D shadowMap;

float isLit(ivec2 texel, float depth)
{
    return step(depth, texelFetch(shadowMap, texel, 0).r);
}

// The grain moves the edges of shadows a little, as a brush would.
float sunReaches(vec3 world, float grained)
{
    vec4 seen = SUN_VIEW * vec4(world, 1.);
    if (seen.w == 0. || max(abs(seen.x), abs(seen.y)) > .998)
        return 1.;
    vec3 spot = seen.xyz * .5 + .5;
    vec2 place = spot.xy * vec2(textureSize(shadowMap, 0)) + grained * 1.2;
    float depth = spot.z - .0011;
#ifdef FINE_SHADOWS
    // A soft mix of nine texels, made crisp again, turns their stairs into a curve.
    ivec2 at = ivec2(place);
    vec2 part = fract(place), low = .5 * (1. - part) * (1. - part), high = .5 * part * part;
    vec3 across = vec3(low.x, 1. - low.x - high.x, high.x);
    float lit = low.y * dot(across, vec3(isLit(at - 1, depth), isLit(at - ivec2(0, 1), depth), isLit(at + ivec2(1, -1), depth)))
        + (1. - low.y - high.y) * dot(across, vec3(isLit(at - ivec2(1, 0), depth), isLit(at, depth), isLit(at + ivec2(1, 0), depth)))
        + high.y * dot(across, vec3(isLit(at + ivec2(-1, 1), depth), isLit(at + ivec2(0, 1), depth), isLit(at + 1, depth)));
    lit = smoothstep(.3, .7, lit);
#else
    ivec2 at = ivec2(place - .5);
    vec2 part = fract(place - .5);
    float lit = mix(mix(isLit(at, depth), isLit(at + ivec2(1, 0), depth), part.x), mix(isLit(at + ivec2(0, 1), depth), isLit(at + 1, depth), part.x), part.y);
#endif
    return mix(LEAST_SUN, 1., lit);
}
#endif

// The colour of a surface whose own colour is base. Face is 1 on heads.
vec3 paint(vec3 base, float face)
{
#ifdef FULL
    vec3 n = normalize(worldNormal);
    // Only its large clouds: fine ones would tear the edge of the shade.
    float w = textureLod(grain, modelPlace.xy * .9 + modelPlace.z * .6, 3.).g - .5;
#ifdef LEVEL
    w = 0.;
#endif
    // Skin is smoother than cloth and stone.
    w *= 1. - .75 * face;
    float e = dot(n, SUN) * .5 + .5 + w * .2 + face * .17;
    float a = smoothstep(.50, .56, e);
    vec3 lamps = LAMP_COUNT > 0 ? lampsAt(worldPlace) : vec3(0.);
    // A little out of the surface, or one that the sun only grazes would lie in its own shadow. Shadows end where a lamp shines.
    if (a > 0. && face < 1.)
        a *= mix(max(sunReaches(worldPlace + n * .05, w), lamps.r), 1., face * .75);
#else
    float e = mood.x;
    float a = smoothstep(.50, .56, e);
    vec3 lamps = lampLight;
#endif
    // No edge of a shadow cuts a face in two.
    a = mix(a, .6 + .4 * smoothstep(.3, .9, e), face);
    vec3 c = base * withLamps(mix(SHADE, LIGHT, a), lamps);
    // Pigment gathers at the edge of a wash. In a lamp's light there is none: both sides are as bright.
    c *= 1. - .13 * (1. - abs(2. * a - 1.)) * step(.01, a) * (1. - face) * (1. - lamps.r);
    vec3 shining = base * vec3(1.25, 1.05, .8);
#ifdef FULL
    c = mix(c, withLamps(LIGHT, lamps), .13 * smoothstep(.86, .92, e)) * (1. + w * .08);
    return withFog(mix(c, shining, SHINE), foggyDistance(worldPlace), w * 7.);
#else
    c = mix(c, shining, SHINE);
    return mix(mix(c, HAZE, mood.y), FOG, mood.z);
#endif
}
#endif
