#pragma shader "Paint/Sky" queue 2090

// Ridges of mountains behind one another on bare paper. The picture holds how much paint there is (r) and how near the
// ridge is (g), so that their colours follow the time of day.
#include "scene"
uniform sampler2D ridges;

#ifdef VERTEX
#include "mesh"
out vec2 spot;

void main()
{
    spot = place;
    gl_Position = VIEW_PROJECTION * vec4(toWorld(worldMatrix(), position), 1.);
}
#else
in vec2 spot;
out vec4 result;

void main()
{
    vec4 paint = texture(ridges, spot);
    vec3 tone = mix(mix(HAZE, SHADE, .35), WATER_DEEP * .86, paint.g);
    // Without alpha the paper's fibres stay out of it.
    result = vec4(mix(FOG, tone, paint.r), 0.);
}
#endif
