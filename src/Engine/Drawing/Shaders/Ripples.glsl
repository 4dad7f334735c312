#pragma shader "Paint/Ripples" queue 2550 blend alpha nowrite

// Ink strokes that drift with the water; all of the land that moves.
uniform sampler2D land;
uniform float landSize = 64;
uniform sampler2D strokes;

#include "land"

#ifdef FRAGMENT
void main()
{
    vec2 m = worldPlace.xz;
    float ink = texture(strokes, vec2(m.x / 6., (m.y + SECONDS * .05) / 4.)).r;
    if (ink < .02)
        discard;
    float shore = -texture(land, landPlace).r;
    lay(WATER_INK, 0.);
    result.a = ink * .6 * smoothstep(.7, 1.4, shore);
}
#endif
