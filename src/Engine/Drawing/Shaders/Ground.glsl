#pragma shader "Paint/Ground" queue 2020 still

// Grass, paths and banks. Noise is added to the metres of the map, so that edges stay crisp however near the eye is.
uniform sampler2D land;
uniform float landSize = 64;
uniform float snow = 0;
uniform float rock = 0;

#include "land"

#ifdef FRAGMENT
const vec3 GRASS = vec3(.812, .827, .624), DEEP_GRASS = vec3(.698, .749, .565), DRY_GRASS = vec3(.875, .855, .675);
const vec3 PATH = vec3(.965, .886, .718), WORN_PATH = vec3(.878, .780, .584);
const vec3 ROCK = vec3(.740, .715, .695), DEEP_ROCK = vec3(.575, .560, .575);
const vec3 WHITE = vec3(.945, .957, .973);
const vec3 EDGE = vec3(.42, .37, .26);

// How the brush went here: soft noise, broad noise, wide and dry streaks.
float soft, broad, streak, dry;

vec3 grass(float path, float lies)
{
    vec3 colour = mix(GRASS, DRY_GRASS, smoothstep(.0, .45, broad * 1.3));
    colour = mix(colour, DEEP_GRASS, smoothstep(.06, -.30, broad * 1.2 + soft * .2));
    // Bare rock, washed in two tones.
    if (rock > 0.)
        colour = mix(ROCK, DEEP_ROCK, smoothstep(-.16, .22, broad + soft * .5 + streak * .3));
    colour *= 1. - .05 * smoothstep(.02, .16, streak + dry * .35) - .02 * smoothstep(.05, .16, dry) - .16 * smoothstep(1.5, 0., path);
    colour *= 1. - .06 * RAIN;
    // The wind leaves the snow thin in places.
    if (lies > 0.)
        colour = mix(colour, WHITE * (1. - .05 * smoothstep(.02, .12, streak + dry * .35)), lies * (.94 - .5 * smoothstep(.10, .30, soft + streak * .6)));
    return colour;
}

vec3 earth(float path, float lies)
{
    vec3 colour = mix(PATH, WORN_PATH, .8 * smoothstep(-.18, .34, streak * .45 + broad + soft * .25));
    colour = mix(colour, WORN_PATH * .94, .3 * smoothstep(-2.6, -.2, path) + .6 * smoothstep(-.4, -.02, path));
    // The same brush, with less in it.
    colour *= 1. - .05 * smoothstep(.02, .14, streak + soft * .3);
    if (rock > 0.)
        colour = mix(colour, ROCK * 1.12, .5);
    // Rain darkens earth more than grass.
    colour *= 1. - .22 * RAIN;
    // Feet leave little of the snow.
    return lies > 0. ? mix(colour, WHITE, lies * (.3 + .4 * smoothstep(-.05, .2, dry + soft))) : colour;
}

void main()
{
    vec4 map = texture(land, landPlace);
    vec2 m = worldPlace.xz;
    soft = noiseOf(m * .055);
    broad = map.b - .5;
    // A wide, half dry brush that went from side to side.
    streak = noise(vec2(m.x * .07 + soft * .09, m.y * .30 + soft * .16));
    dry = noise(vec2(m.x * .16 + soft * .15, m.y * 1.1 + soft * .3));
    float water = map.r + soft * .34, path = map.g + soft * .34, trodden = path;
    // How uneven an edge is shows only where there is one.
    if (min(abs(path), abs(water - .78)) < .4)
    {
        float fine = noiseOf(m * .45) * .06;
        water += fine;
        path += fine;
        trodden = path + noiseOf(m * .21 + .6) * .22;
    }

    float lies = max(snow, SNOW * .85), walked = smoothstep(.07, -.07, trodden);
    vec3 base = vec3(0.);
    if (walked < 1.)
        base = grass(path, lies) * (1. - walked);
    if (walked > 0.)
        base += earth(path, lies) * walked;
    float line = smoothstep(.07, 0., abs(trodden - .03));
    if (line > 0.)
        base = mix(base, EDGE, .36 * line * smoothstep(-.22, .05, noiseOf(m * .09 + .3)));

    // Earth shows above the water, and ink gathers where the grass ends.
    if (water < .85)
    {
        vec3 bank = mix(WORN_PATH * .84, WORN_PATH, smoothstep(.1, .6, water + streak * .6 + soft));
        if (rock > 0.)
            bank = DEEP_ROCK;
        bank = mix(bank, WHITE, lies * .6 * smoothstep(.25, .7, water));
        base = mix(base, bank, smoothstep(.80, .74, water));
        base = mix(base, EDGE, .6 * smoothstep(.07, 0., abs(water - .78)) * smoothstep(-.2, .1, noiseOf(m * .07)) * step(0., path));
    }
    lay(base * (1. - map.a), soft);
}
#endif
