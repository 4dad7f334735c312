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
    vec3 painted = texture(shadowMap, worldPlace.xz * STILL_LAND.xy + STILL_LAND.zw).rgb;
    if (LAMP_COUNT > 0)
        painted *= 1. + lampsAt(worldPlace) / max(LIGHT, .3);
    result = vec4(withFog(painted, eyeDistance(worldPlace), 0.), 1.);
}
#endif
