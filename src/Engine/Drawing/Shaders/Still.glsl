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
    vec4 painted = texture(shadowMap, worldPlace.xz * STILL_LAND.xy + STILL_LAND.zw, -1.);
    if (LAMP_COUNT > 0)
    {
        vec3 lamps = lampsAt(worldPlace);
        painted.rgb *= withLamps(sunOnGround(painted.a, lamps), lamps) / mix(SHADE, LIGHT, painted.a);
    }
    result = vec4(withFog(painted.rgb, eyeDistance(worldPlace), 0.), 1.);
}
#endif
