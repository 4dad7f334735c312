#pragma shader "Particles/Additive" queue 3000 blend additive twosided nowrite
#pragma shader "Ondrix/Ondrix_Additive_Color_2s" queue 3000 blend additive twosided nowrite
#pragma shader "Ondrix/Ondrix_Alpha" queue 3000 blend alpha twosided nowrite
#pragma shader "Unlit/Transparent Colored" queue 3000 blend alpha twosided nowrite
#pragma shader "RGB/Grey Texture" queue 3000 blend alpha twosided nowrite GREY

// Strokes, sparks, trails and tints: colours as they are, without light.
uniform sampler2D _MainTex;
uniform vec4 _MainTex_Place = vec4(1, 1, 0, 0);
uniform sampler2D _tex2;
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
    gl_Position = VIEW_PROJECTION * vec4(toWorld(worldMatrix(), position), 1.);
    tint = colour * _Color * color * _TintColor * _ColorMove;
    tint.a *= SHOWN;
    firstPlace = (_TexMatrix * vec4(place * _MainTex_Place.xy + _MainTex_Place.zw, 0., 1.)).xy;
    secondPlace = (_WaveMatrix * vec4(place, 0., 1.)).xy;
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
