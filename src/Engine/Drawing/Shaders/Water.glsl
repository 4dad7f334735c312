#pragma shader "Paint/Water" queue 2030 still

// Bare paper near the shore, colour where it is deep, and ink lines that follow the banks and thin out.
uniform sampler2D land;
uniform float landSize = 64;

#include "land"

#ifdef FRAGMENT
void main()
{
    vec4 map = texture(land, landPlace);
    vec2 m = worldPlace.xz;
    float soft = noiseOf(m * .055), shore = -map.r - soft * .34;
    vec3 base = mix(mix(WATER_SHALLOW, FOG, .45), WATER_SHALLOW, smoothstep(.35, .6, shore + soft * .3));
    base = mix(base, WATER_DEEP, .12 + .88 * smoothstep(.4, 3.6, shore + soft * 1.2));

    // A line every half metre along the shore, each thinner and more broken than the one before.
    float count = floor(shore * 2. + .5), line = abs(shore * 2. - count) * .5;
    float width = (.034 - .006 * count) * smoothstep(.0, .3, noise(m * .045 + count * .37) + .16 - count * .03);
    // A line that is thinner than a pixel gets paler, not broken.
    float pixel = fwidth(shore) * .7;
    float ink = count > .5 && width > .002 ? smoothstep(width + pixel, max(width * .5 - pixel, 0.), line) * min(1., width / pixel) : 0.;
    base = mix(base, WATER_INK, ink * .75);
    // The sky lies on it: it has the colours of the hour already.
    lay(base * vec3(1., 1.03, 1.07) / LIGHT * (1. - map.a), soft);
}
#endif
