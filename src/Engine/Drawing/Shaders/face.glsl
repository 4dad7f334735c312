// The drawing on the front of a head: one of the cells of "face", laid over what is below.
vec3 withFace(vec3 base)
{
    ivec2 size = textureSize(face, 0);
    vec2 slope = vec2(length(dFdx(picturePlace)), length(dFdy(picturePlace)));
    if (size.x < 256 || picturePlace.x < 0. || picturePlace.y < 0. || picturePlace.x > 1. || picturePlace.y > 1.)
        return base;
    int columns = size.x / 256;
    vec2 cell = vec2(int(faceCell) % columns, int(faceCell) / columns);
    vec2 spot = (cell + picturePlace) * 256. / vec2(size);
    vec4 painted = textureLod(face, spot, log2(max(max(slope.x, slope.y) * 256., 1.)));
    return mix(base, painted.rgb, painted.a);
}
