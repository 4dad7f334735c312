// The land as it was painted from above, with the air before it and the lamps of the evening.
#include "scene"
#include "paint"

#ifdef VERTEX
#include "mesh"

void main()
{
    worldPlace = toWorld(worldMatrix(), position);
    gl_Position = VIEW_PROJECTION * vec4(worldPlace, 1.);
}
#else
uniform sampler2D shadowMap;
out vec4 result;

void main()
{
    // With how much of the sun reaches the place.
    vec2 place = worldPlace.xz * STILL_LAND.xy + STILL_LAND.zw;
    vec4 painted = texture(shadowMap, place, -1.);
    if (LAMP_COUNT > 0)
    {
        vec3 lamps = lampsAt(worldPlace);
        painted.rgb *= withLamps(sunOnGround(painted.a, lamps), lamps) / mix(SHADE, LIGHT, painted.a);
    }
    // At its edges it is bare paper, which no haze lies over.
    vec2 edge = (.5 - abs(place - .5)) / abs(STILL_LAND.xy);
    result = vec4(mix(FOG, withFog(painted.rgb, eyeDistance(worldPlace), 0.), smoothstep(0., 6., min(edge.x, edge.y))), 1.);
}
#endif
