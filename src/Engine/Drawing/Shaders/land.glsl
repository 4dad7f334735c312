// Ground and water: a flat wash with shadows on it, without the grain that rounded things have.
#define FINE_SHADOWS
#include "scene"
#include "paint"

PASSED vec2 landPlace;

#ifdef VERTEX
#include "mesh"

void main()
{
    mat3x4 matrix = worldMatrix();
    vec3 world = toWorld(matrix, position);
    paintCorner(position, world, turnToWorld(matrix, normal), 0.);
    landPlace = place;
    gl_Position = VIEW_PROJECTION * vec4(world, 1.);
}
#else
out vec4 result;

#define WATER_INK mix(INK, WATER_DEEP, .42)

float noise(vec2 place)
{
    return texture(grain, place).g - .5;
}

// The same without a look at the pixels beside it: where only some ask for it, and for what is so large that it never gets finer than they are.
float noiseOf(vec2 place)
{
    return textureLod(grain, place, 1.).g - .5;
}

void lay(vec3 base, float soft)
{
    float lit = 1.;
    vec3 lamps = vec3(0.);
#ifdef FULL
    lit = sunReaches(worldPlace, soft);
    lamps = LAMP_COUNT > 0 ? lampsAt(worldPlace) : lamps;
#endif
    vec3 painted = withFog(base * withLamps(sunOnGround(lit, lamps), lamps), eyeDistance(worldPlace), soft * 7.);
    // The painting ends in bare paper.
    vec2 edge = (.5 - abs(landPlace - .5)) * landSize;
    result = vec4(mix(FOG, painted, smoothstep(0., 8., min(edge.x, edge.y) + soft * 4.)), FOR_LONG ? lit : 1.);
}
#endif
