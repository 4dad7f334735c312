#pragma shader "Paint/Blob" queue 2600 blend alpha twosided nowrite

// The soft shadow under a unit.
uniform float strength = 0.42;

#ifdef VERTEX
#include "mesh"
out vec2 spot;

void main()
{
    spot = place * 2. - 1.;
    vec3 world = toWorld(worldMatrix(), position);
    // A little towards the eye, so that uneven ground doesn't cut it.
    gl_Position = VIEW_PROJECTION * vec4(world + (EYE - world) * .01, 1.);
}
#else
#include "scene"
in vec2 spot;
out vec4 result;

void main()
{
    float r = dot(spot, spot);
    result = vec4(mix(INK, SHADE, .35), strength * smoothstep(1., .35, r));
}
#endif
