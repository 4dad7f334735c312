// Widgets: pictures and glyphs of several textures in one call, cut off where their panels end.
#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec2 kind;

uniform mat4 camera;

out vec2 spot;
out vec2 place;
out vec4 tint;
flat out vec2 inkAndSlot;

void main()
{
    gl_Position = camera * vec4(position, 1.);
    // Pictures are drawn upside down, so that their first row is on top.
    place = vec2(gl_Position.x, -gl_Position.y) / gl_Position.w * .5 + .5;
    spot = texel;
    tint = colour;
    inkAndSlot = kind;
}
#else
uniform sampler2D pages[4];
uniform vec4 edges;
uniform vec4 steepness;

in vec2 spot;
in vec2 place;
in vec4 tint;
flat in vec2 inkAndSlot;
out vec4 result;

void main()
{
    // Branches that no pixel takes cost nothing, not even where the processor draws.
    int slot = int(inkAndSlot.y + .5);
    vec4 paint;
    if (slot == 0) paint = texture(pages[0], spot, -.5);
    else if (slot == 1) paint = texture(pages[1], spot, -.5);
    else if (slot == 2) paint = texture(pages[2], spot, -.5);
    else paint = texture(pages[3], spot, -.5);
    float ink = inkAndSlot.x;
    result = tint;
    if (ink < .5)
        result *= paint;
    else if (ink < 1.5)
        result *= vec4(vec3(dot(paint.rgb, vec3(.299, .587, .114))), paint.a);
    else if (ink < 2.5)
        result.a *= paint.r;
    else
        // Just enough that, with the glyph drawn over it, text and outline fade as one.
        result.a *= paint.a * (1. - paint.r) / max(1. - tint.a * paint.r, .004);
    vec4 inside = clamp(vec4(place - edges.xy, edges.zw - place) * steepness, 0., 1.);
    result.a *= inside.x * inside.y * inside.z * inside.w;
}
#endif
