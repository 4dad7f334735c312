#pragma shader "Paint/Halo" queue 2900 blend additive twosided nowrite

// The air around a lantern, and small lights in the air. By day nothing is seen of them.
#ifdef VERTEX
#include "mesh"
out vec2 spot;
out vec4 tint;

void main()
{
    vec3 world = toWorld(worldMatrix(), position);
    spot = place * 2. - 1.;
    tint = vec4(colour.rgb, colour.a * LAMPLIGHT * (1. - smoothstep(FOG_RANGE.x, FOG_RANGE.y, SHINING * distance(world, EYE))));
    gl_Position = VIEW_PROJECTION * vec4(world, 1.);
}
#else
in vec2 spot;
in vec4 tint;
out vec4 result;

void main()
{
    float near = max(0., 1. - length(spot));
    result = vec4(tint.rgb, tint.a * .55 * near * near);
}
#endif
