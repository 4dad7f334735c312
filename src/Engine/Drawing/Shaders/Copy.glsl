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
float brightness(vec3 colour)
{
    return dot(colour, vec3(.3, .59, .11));
}

// Draws the colours out along an edge, so that its stairs become a line.
vec4 smoothed()
{
    vec2 texel = 1. / vec2(textureSize(picture, 0));
    vec4 here = textureLod(picture, spot, 0.);
    float a = brightness(textureLod(picture, spot + texel * vec2(-1., -1.), 0.).rgb), b = brightness(textureLod(picture, spot + texel * vec2(1., -1.), 0.).rgb);
    float c = brightness(textureLod(picture, spot + texel * vec2(-1., 1.), 0.).rgb), d = brightness(textureLod(picture, spot + texel, 0.).rgb);
    float middle = brightness(here.rgb), least = min(middle, min(min(a, b), min(c, d))), most = max(middle, max(max(a, b), max(c, d)));
    if (most - least < .05)
        return here;
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * .03, .008)), -8., 8.) * texel;
    vec3 near = .5 * (textureLod(picture, spot - along / 6., 0.).rgb + textureLod(picture, spot + along / 6., 0.).rgb);
    vec3 far = .5 * near + .25 * (textureLod(picture, spot - along / 2., 0.).rgb + textureLod(picture, spot + along / 2., 0.).rgb);
    float reached = brightness(far);
    return vec4(reached < least || reached > most ? near : far, here.a);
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
