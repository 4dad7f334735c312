// Lays one picture on another; the world's on paper, whose fibres show through.
uniform sampler2D picture;

#ifdef VERTEX
layout(location = 0) in vec3 position;
out vec2 spot;

void main()
{
    spot = position.xy * .5 + .5;
#ifdef TURNED
    gl_Position = vec4(position.x, -position.y, 0., 1.);
#else
    gl_Position = vec4(position, 1.);
#endif
}
#else
#ifdef PAPER
uniform sampler2D grain;
#endif
in vec2 spot;
out vec4 result;

#ifdef SMOOTH
// How many pixels away it looks for the next step of an edge.
const int REACH = 8;

float brightness(ivec2 pixel)
{
    return dot(texelFetch(picture, clamp(pixel, ivec2(0), textureSize(picture, 0) - 1), 0).rgb, vec3(.3, .59, .11));
}

// Makes lines and edges straight that would be stairs: between two steps each row of pixels moves a little to the side.
vec4 smoothed()
{
    ivec2 size = textureSize(picture, 0), at = ivec2(spot * vec2(size));
    float here = brightness(at), left = brightness(at - ivec2(1, 0)), right = brightness(at + ivec2(1, 0));
    float above = brightness(at - ivec2(0, 1)), below = brightness(at + ivec2(0, 1));
    if (max(max(abs(left - here), abs(right - here)), max(abs(above - here), abs(below - here))) < .05)
        return textureLod(picture, spot, 0.);
    float a = brightness(at - 1), b = brightness(at + ivec2(1, -1)), c = brightness(at + ivec2(-1, 1)), d = brightness(at + 1);
    float level = 2. * abs(above + below - 2. * here) + abs(a + c - 2. * left) + abs(b + d - 2. * right);
    float upright = 2. * abs(left + right - 2. * here) + abs(a + b - 2. * above) + abs(c + d - 2. * below);
    ivec2 along = level > upright ? ivec2(1, 0) : ivec2(0, 1), across = along.yx;
    float before = level > upright ? above : left, after = level > upright ? below : right;
    float way = abs(after - here) < abs(before - here) ? -1. : 1., other = way < 0. ? before : after;

    // How far the next steps are, and to which side the edge goes on there.
    vec2 far = vec2(REACH) + .5, aside = vec2(0.);
    for (int end = 0; end < 2; end++)
        for (int i = 1; i <= REACH; i++)
        {
            ivec2 pixel = at + along * (end == 0 ? i : -i);
            float next = brightness(pixel), beside = brightness(pixel + across * int(way));
            if ((beside - next) / (other - here) > .5)
                continue;
            far[end] = float(i) - .5;
            aside[end] = abs(beside - here) < abs(beside - other) ? way : -way;
            break;
        }
    float shift = (far.x < far.y ? aside.x : aside.y) * (.5 - min(far.x, far.y) / (far.x + far.y));
    return textureLod(picture, spot - vec2(across) * shift / vec2(size), 0.);
}
#endif

void main()
{
#ifdef SMOOTH
    result = smoothed();
#else
    result = texture(picture, spot);
#endif
#ifdef PAPER
    // Snow and sky stay clean.
    float fibres = .065 * result.a * (1. - smoothstep(.85, .94, dot(result.rgb, vec3(.3, .59, .11))));
    result.rgb *= 1. + fibres * (texture(grain, gl_FragCoord.xy / 256.).r - .5);
#endif
    result.a = 1.;
}
#endif
