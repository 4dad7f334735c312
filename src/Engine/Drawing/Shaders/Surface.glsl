#pragma shader "Paint/Unit" queue 2000 outlined shadow FACE
#pragma shader "Paint/Dyed" queue 2000 outlined shadow FACE DYED
#pragma shader "Paint/Scenery" queue 2010 outlined shadow opens TEXTURED
#pragma shader "Paint/Fast Person" queue 2000 outlined shadow FACE
#pragma shader "Paint/Fast Pet" queue 2000 outlined shadow FACE
#pragma shader "Rim Light" queue 2490 outlined rim shadow FACE
#pragma shader "Ondrix/Light/Cutout/12-Discard" queue 2450 outlined shadow FACE DISCARD
#pragma shader "Transparent/Diffuse" queue 3000 blend alpha shadow FACE THIN

// People, creatures, houses, trees and things.
#include "scene"

uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform vec4 color = vec4(1, 1, 1, 1);
uniform vec4 _OutlineColor = vec4(0, 0, 0, 0);
uniform vec4 Rim_Color = vec4(0, 0, 0, 0); // "Rim Color"
uniform float Main_Color = 0; // "Main Color"
uniform float _Factor = 0;
// Cells of 256 texels with a face each, and which of them is shown.
uniform sampler2D face;
uniform float faceCell = 0;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Place = vec4(1, 1, 0, 0);
// How much a surface shines by itself while lamps are lit, such as a paper window.
uniform float glow = 0;
// Three of the surface's colours, each with the one that takes its place in all lights and shades.
uniform vec4 cloth1 = vec4(0, 0, 0, 0);
uniform vec4 dye1 = vec4(0, 0, 0, 0);
uniform vec4 cloth2 = vec4(0, 0, 0, 0);
uniform vec4 dye2 = vec4(0, 0, 0, 0);
uniform vec4 cloth3 = vec4(0, 0, 0, 0);
uniform vec4 dye3 = vec4(0, 0, 0, 0);

#ifdef FACE
#define FINE_SHADOWS
#endif
#define SHINE (glow * LAMPLIGHT)
#include "paint"
#include "outline"

PASSED vec4 baseColour;
PASSED vec2 picturePlace;
PASSED vec2 lightMapSpot;
#ifdef OPENED
// The way across the land to the middle of a crown; none for whatever else there is.
PASSED vec2 toMiddle;
#endif

#ifdef VERTEX
#include "mesh"
uniform vec4 lightMapPlace;

vec3 dyed(vec3 base, vec4 cloth, vec4 dye)
{
    float strength = dot(base, cloth.rgb) / max(dot(cloth.rgb, cloth.rgb), .001);
    // A brighter one is another colour: grey would lead to white.
    return strength < 1.6 && distance(base, cloth.rgb * strength) < .05 * strength ? dye.rgb * strength : base;
}

void main()
{
    mat3x4 matrix = worldMatrix();
    vec3 world = toWorld(matrix, position);
    paintCorner(position, world, turnToWorld(matrix, normal), colour.a);
    baseColour = colour;
#ifndef FACE
    if (SNOW > 0.)
        baseColour.rgb = snowedOn(colour.rgb, turnToWorld(matrix, normal), .92);
#endif
#ifdef DYED
    vec3 once = dyed(colour.rgb, cloth1, dye1);
    if (once == colour.rgb)
        once = dyed(colour.rgb, cloth2, dye2);
    if (once == colour.rgb)
        once = dyed(colour.rgb, cloth3, dye3);
    baseColour.rgb = once;
#endif
    picturePlace = place;
    lightMapSpot = lightPlace * lightMapPlace.xy + lightMapPlace.zw;
#ifdef OPENED
    // Without a light map its places are free for this.
    toMiddle = lightMapPlace.x == 0. ? (vec4(lightPlace.x, 0., lightPlace.y, 0.) * matrix).xz : vec2(0.);
#endif
#ifdef OUTLINE
#ifdef RIM
    // Its width beyond the ink comes in metres at some 6 m from the eye.
    gl_Position = outlineCorner(position, world, turnToWorld(matrix, outward), 1.5 + Main_Color * 900.);
#else
    gl_Position = outlineCorner(position, world, turnToWorld(matrix, outward), 1.5);
#endif
#else
    gl_Position = VIEW_PROJECTION * vec4(world, 1.);
#endif
}
#else
uniform vec4 lightMapPlace;
uniform sampler2D lightMap;
out vec4 result;

#include "face"
#include "opening"

void main()
{
#ifdef OPENED
    letThrough(toMiddle);
#endif
    vec3 base = baseColour.rgb;
#ifdef FACE
    base = withFace(base);
#endif
#ifdef TEXTURED
    // Most things have no picture.
    if (textureSize(_MainTex, 0).x > 1)
        base *= texture(_MainTex, picturePlace * _MainTex_Place.xy + _MainTex_Place.zw).rgb;
#endif
    base *= _Color.rgb * color.rgb;
    if (lightMapPlace.x != 0.)
        base *= texture(lightMap, lightMapSpot).rgb;
#ifdef DISCARD
    if (texture(grain, picturePlace + worldPlace.xy).g < _Factor)
        discard;
#endif
#ifdef RIM
    result = vec4(Rim_Color.rgb, SHOWN);
#elif defined(OUTLINE)
    result = vec4(mix(outlineColour(base), _OutlineColor.rgb, _OutlineColor.a), SHOWN);
#else
#ifdef FACE
    vec3 painted = paint(base, baseColour.a);
#else
    vec3 painted = paint(base, 0.);
#endif
    float shown = _Color.a * SHOWN;
#ifdef THIN
    // Of a figure that is only hinted at nothing lies right before the eye, where it would cover those who matter.
    shown *= mix(smoothstep(2.5, 6., distance(worldPlace, EYE)), 1., smoothstep(.4, .8, _Color.a));
    // What is not seen hides nobody.
    if (shown < .05)
        discard;
#endif
    result = vec4(painted, shown);
#endif
}
#endif
