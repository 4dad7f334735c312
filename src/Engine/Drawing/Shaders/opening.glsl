// How what stands in the way lets the player see through.
#ifdef OPENED
// What is nearer to the eye than this share of the way isn't drawn. Of the ink a little more, or a crown's far side would stay as a black wall.
#ifdef OUTLINE
#define NEAREST .58
#else
#define NEAREST .4
#endif

// A hole around whom the player has to see, and none of what is right before the eye. Its rim is a grid of dots.
// Takes the way across the land to the middle of a crown; none for whatever else there is.
void letThrough(vec2 toMiddle)
{
    vec3 way = worldPlace - EYE, axis = (FOCUS.xyz - EYE) / FOCUS.w;
    float along = dot(way, axis);
    // Higher than wide, as people are.
    vec3 off = (way - axis * along) * FOCUS.w / max(along, .1);
    float across = dot(off, normalize(vec3(axis.z, 0., -axis.x))), aside = sqrt(dot(off, off) + across * across);
    // A crown goes as a whole, or its far side would stay in the air. Its height doesn't count, which isn't the same all over it.
    float beyond = toMiddle == vec2(0.) ? length(way) / FOCUS.w - NEAREST : length(way.xz + toMiddle) / length(FOCUS.xz - EYE.xz) - .38;
    float open = max(1. - smoothstep(0., .02, beyond), step(along, FOCUS.w - .4) * (1. - smoothstep(.72, .84, aside)));
    if (open > .01 + .98 * fract(52.98 * fract(dot(floor(gl_FragCoord.xy), vec2(.0671, .00584)))))
        discard;
}
#endif
