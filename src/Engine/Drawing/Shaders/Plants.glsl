#pragma shader "Paint/Grass" queue 2040 twosided
#pragma shader "Paint/Leaves" queue 2040 opens twosided
#pragma shader "Paint/Litter" queue 2035 still flat twosided

// Blades of grass, leaves that hang from above, and what lies flat on ground and water: lit like the ground, without lines around it.
#define LEVEL
#include "scene"
#include "paint"

PASSED vec3 baseColour;

#ifdef VERTEX
#include "mesh"

void main()
{
    mat3x4 matrix = worldMatrix();
    vec3 world = toWorld(matrix, position);
    paintCorner(position, world, vec3(0., 1., 0.), 0.);
    // Blades and what lies about look out of the snow.
    baseColour = snowedOn(colour.rgb, vec3(0., 1., 0.), .4);
    gl_Position = VIEW_PROJECTION * vec4(world, 1.);
}
#else
out vec4 result;

#include "opening"

void main()
{
#ifdef OPENED
    letThrough(vec2(0.));
#endif
    result = vec4(paint(baseColour, 0.), 1.);
}
#endif
