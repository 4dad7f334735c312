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

void main()
{
    result = vec4(texture(picture, spot).rgb, 1.);
#ifdef PAPER
    result.rgb *= .935 + .13 * texture(grain, gl_FragCoord.xy / 256.).r;
#endif
}
#endif
