#pragma shader "Particles/Additive" queue 3000 blend additive twosided nowrite
#pragma shader "Ondrix/Ondrix_Additive_Color_2s" queue 3000 blend additive twosided nowrite
#pragma shader "Ondrix/Ondrix_Alpha" queue 3000 blend alpha twosided nowrite
#pragma shader "Unlit/Transparent Colored" queue 3000 blend alpha twosided nowrite
#pragma shader "RGB/Grey Texture" queue 3000 blend alpha twosided nowrite GREY

// Strokes, sparks, trails and tints: colours as they are, without light.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Place = vec4(1, 1, 0, 0);
uniform sampler2D _tex2;
uniform vec4 _tex2_Place = vec4(1, 1, 0, 0);
uniform mat4 _TexMatrix;
uniform mat4 _WaveMatrix;
uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform vec4 color = vec4(1, 1, 1, 1);
uniform vec4 _TintColor = vec4(1, 1, 1, 1);
uniform vec4 _ColorMove = vec4(1, 1, 1, 1);

#ifdef VERTEX
#include "mesh"
out vec4 tint;
out vec2 firstPlace, secondPlace;

void main()
{
    mat3x4 matrix = worldMatrix();
    gl_Position = VIEW_PROJECTION * vec4(toWorld(matrix, position), 1.);
    tint = _Color * color * _TintColor * _ColorMove;
#ifdef SKINNED
    // A figure leaves a wash behind: one colour, with a hint of its own ones, and wettest along the edge.
    // The alpha of its corners is no opacity.
    float edge = 1. - abs(dot(turnToWorld(matrix, normal), VIEW_DIRECTION));
    tint *= vec4(mix(vec3(1.), colour.rgb, .4), mix(.55, 1., edge));
#else
    tint *= colour;
#endif
    tint.a *= SHOWN;
    firstPlace = (_TexMatrix * vec4(place * _MainTex_Place.xy + _MainTex_Place.zw, 0., 1.)).xy;
    secondPlace = (_WaveMatrix * vec4(place * _tex2_Place.xy + _tex2_Place.zw, 0., 1.)).xy;
}
#else
in vec4 tint;
in vec2 firstPlace, secondPlace;
out vec4 result;

void main()
{
    result = tint * texture(_MainTex, firstPlace) * texture(_tex2, secondPlace);
#ifdef GREY
    result.rgb = vec3(dot(result.rgb, vec3(.3, .59, .11)));
#endif
}
#endif
