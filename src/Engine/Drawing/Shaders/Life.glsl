#pragma shader "Paint/Life" queue 2000 outlined shadow
#pragma shader "Paint/Roaming" queue 2000 outlined ROAMS
#pragma shader "Paint/Thread" queue 2000

// People and creatures who belong to the land. All they do happens here, so that they cost no more than things that stand.
// Their threads are so thin that they would be nothing but ink with a line around them.
#include "scene"

uniform sampler2D face;
uniform float faceCell = 0;
// Again and again, after so many seconds, they rest for a share of the time and then move so many times.
uniform float every = 4;
uniform float rest = .5;
uniform float times = 1;
// 1 for wings, which beat aside and up; all others move up and forward.
uniform float wings = 0;
// How far from their place they get, in what share of the time, and how high they hop on their way.
uniform float reach = 0;
uniform float walk = .4;
uniform float hop = 0;

#include "paint"
#include "outline"

PASSED vec4 baseColour;
PASSED vec2 picturePlace;

#ifdef VERTEX
#include "mesh"

// Where they are after so many walks.
vec2 spotAfter(float walks)
{
    return reach * (fract(sin(vec2(walks, walks + 57.) * 12.9898) * 4375.85) * 2. - 1.);
}

vec3 turned(vec3 direction, vec2 way)
{
    return vec3(direction.x * way.y + direction.z * way.x, direction.y, direction.z * way.y - direction.x * way.x);
}

void main()
{
    mat3x4 matrix = worldMatrix();
    // Each in its own time.
    float time = SECONDS / every + fract(dot(vec2(bones[0].w, bones[2].w), vec2(.618, .377))) * 40.;
    float share = .5 - .5 * cos(6.28319 * times * clamp((fract(time) - rest) / (1. - rest), 0., 1.));
    vec3 model = position + (wings > 0. ? vec3(lightPlace, 0.) : vec3(0., lightPlace)) * share;
    vec3 up = normal, aside = outward;
#ifdef ROAMS
    float walks = floor(time), gone = clamp(fract(time) / walk, 0., 1.);
    vec2 before = spotAfter(walks - 1.), from = spotAfter(walks), to = spotAfter(walks + 1.);
    vec2 way = normalize(mix(normalize(from - before), normalize(to - from), smoothstep(0., .25, gone)) + .001);
    vec2 at = mix(from, to, smoothstep(.1, 1., gone));
    model = turned(model, way) + vec3(at.x, hop * abs(sin(gone * 9.42478)), at.y);
    up = turned(up, way);
    aside = turned(aside, way);
#endif
    vec3 world = toWorld(matrix, model);
#ifdef ROAMS
    // They get out of the way of whom the player leads; what hops does so in the air.
    vec2 gap = toWorld(matrix, vec3(at.x, 0., at.y)).xz - FOCUS.xz;
    float near = FOCUS.w > 0. ? max(0., 1. - length(gap)) : 0.;
    world += vec3(gap.x, 0., gap.y) * near / max(length(gap), .01) + vec3(0., min(hop * 8., .7) * near, 0.);
#endif
    paintCorner(position, world, turnToWorld(matrix, up), colour.a);
    baseColour = colour;
    picturePlace = place;
#ifdef OUTLINE
#ifdef ROAMS
    // They are small.
    const float width = 1.1;
#else
    const float width = 1.5;
#endif
    gl_Position = outlineCorner(position, world, turnToWorld(matrix, aside), width);
#else
    gl_Position = VIEW_PROJECTION * vec4(world, 1.);
#endif
}
#else
out vec4 result;

#include "face"

void main()
{
    vec3 base = withFace(baseColour.rgb);
#ifdef OUTLINE
    result = vec4(outlineColour(base), SHOWN);
#else
    result = vec4(paint(base, baseColour.a), SHOWN);
#endif
}
#endif
