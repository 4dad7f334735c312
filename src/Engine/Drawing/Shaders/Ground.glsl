#pragma shader "Paint/Ground" queue 2020 still

// Grass, paths and banks. Noise is added to the metres of the map, so that edges stay crisp however near the eye is.
uniform sampler2D land;
uniform float landSize = 64;
uniform float snow = 0;

#include "land"

#ifdef FRAGMENT
const vec3 GRASS = vec3(.812, .827, .624), DEEP_GRASS = vec3(.698, .749, .565), DRY_GRASS = vec3(.875, .855, .675);
const vec3 PATH = vec3(.965, .886, .718), WORN_PATH = vec3(.878, .780, .584);
const vec3 WHITE = vec3(.945, .957, .973);
const vec3 EDGE = vec3(.42, .37, .26);

void main()
{
    vec4 map = texture(land, landPlace);
    vec2 m = worldPlace.xz;
    float soft = noise(m * .055), broad = map.b - .5;
    // A wide, half dry brush that went from side to side.
    float streak = noise(vec2(m.x * .07 + soft * .09, m.y * .30 + soft * .16));
    float dry = noise(vec2(m.x * .16 + soft * .15, m.y * 1.1 + soft * .3)), rough = soft * .34 + noise(m * .45) * .06;
    float water = map.r + rough, path = map.g + rough;

    vec3 grass = mix(GRASS, DRY_GRASS, smoothstep(.0, .45, broad * 1.3));
    grass = mix(grass, DEEP_GRASS, smoothstep(.06, -.30, broad * 1.2 + soft * .2));
    grass *= 1. - .05 * smoothstep(.02, .16, streak + dry * .35) - .02 * smoothstep(.05, .16, dry) - .16 * smoothstep(1.5, 0., path);

    vec3 worn = mix(PATH, WORN_PATH, .8 * smoothstep(-.18, .34, streak * .45 + broad + soft * .25));
    worn = mix(worn, WORN_PATH * .94, .3 * smoothstep(-2.6, -.2, path) + .6 * smoothstep(-.4, -.02, path));
    // The same brush, with less in it.
    worn *= 1. - .05 * smoothstep(.02, .14, streak + soft * .3);
    // Rain darkens earth more than grass.
    worn *= 1. - .22 * RAIN;
    grass *= 1. - .06 * RAIN;

    // The wind leaves it thin in places, and feet leave little of it.
    float lies = max(snow, SNOW * .85);
    grass = mix(grass, WHITE * (1. - .05 * smoothstep(.02, .12, streak + dry * .35)), lies * (.94 - .5 * smoothstep(.10, .30, soft + streak * .6)));
    worn = mix(worn, WHITE, lies * (.3 + .4 * smoothstep(-.05, .2, dry + soft)));

    // Feet have trodden the edge unevenly.
    float trodden = path + noise(m * .21 + .6) * .22;
    vec3 base = mix(grass, worn, smoothstep(.07, -.07, trodden));
    base = mix(base, EDGE, .36 * smoothstep(.07, .0, abs(trodden - .03)) * smoothstep(-.22, .05, noise(m * .09 + .3)));

    // Earth shows above the water, and ink gathers where the grass ends.
    vec3 bank = mix(WORN_PATH * .84, WORN_PATH, smoothstep(.1, .6, water + streak * .6 + soft));
    base = mix(base, bank, smoothstep(.80, .74, water));
    base = mix(base, EDGE, .6 * smoothstep(.07, 0., abs(water - .78)) * smoothstep(-.2, .1, noise(m * .07)) * step(0., path));
    lay(base * (1. - map.a), soft);
}
#endif
