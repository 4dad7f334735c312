#pragma shader "Paint/Ripples" queue 2550 blend alpha nowrite

// Ink strokes that drift with the water; all of the land that moves.
uniform sampler2D land;
uniform float landSize = 64;
uniform sampler2D strokes;

#include "land"

#ifdef FRAGMENT
// A drop falls into each square again and again, each time elsewhere.
float ringsOfRain(vec2 place)
{
    vec2 square = floor(place * 1.3);
    float moment = SECONDS * .8 + fract(dot(square, vec2(.379, .617))), age = fract(moment);
    vec2 drop = .3 + .4 * fract(vec2(.71, .37) * (floor(moment) + dot(square, vec2(3.1, 7.7))));
    return smoothstep(.05, .01, abs(distance(fract(place * 1.3), drop) - age * .3)) * (1. - age);
}

void main()
{
    vec2 m = worldPlace.xz;
    float ink = texture(strokes, vec2(m.x / 6., (m.y + SECONDS * .05) / 4.)).r;
    if (RAIN > 0.)
        ink = max(ink, ringsOfRain(m) * RAIN);
    if (ink < .02)
        discard;
    float shore = -texture(land, landPlace).r;
    lay(WATER_INK, 0.);
    result.a = ink * .6 * smoothstep(.7, 1.4, shore);
}
#endif
