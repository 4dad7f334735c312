// The ink line: the inside of a slightly larger hull, drawn after the surface. A brush's width is never quite even.
#ifndef FULL
// A line that is thinner than a pixel gets paler, not broken. The full painting's pixels are small enough.
PASSED float inked;
#endif

#ifdef VERTEX
vec4 outlineCorner(vec3 model, vec3 world, vec3 direction, float width)
{
    vec4 seen = VIEW_PROJECTION * vec4(world, 1.);
    vec2 aside = (VIEW_PROJECTION * vec4(direction, 0.)).xy * PICTURE;
#ifdef RIM
    float brush = 1.;
    // Nearer than it is, or the ground would cut it off below the feet.
    vec4 nearer = VIEW_PROJECTION * vec4(mix(world, EYE, .04), 1.);
    seen.z = nearer.z / nearer.w * seen.w;
#else
    float brush = (.72 + .42 * sin(8. * model.x + 2. * sin(6. * model.y + 5. * model.z))) * (1.15 - .6 * dot(direction, SUN));
#endif
    float pixels = width * PIXEL * brush * clamp(15. / eyeDistance(world), .55, 1.6);
#ifndef FULL
    inked = pixels;
    pixels = max(pixels, 1.);
#endif
    seen.xy += aside * inversesqrt(max(dot(aside, aside), 1e-12)) * pixels * 2. / PICTURE * seen.w;
    return seen;
}
#else
vec3 outlineColour(vec3 base)
{
    vec3 ink = withFog(mix(INK, base * .42, .38), eyeDistance(worldPlace), 0.);
#ifdef FULL
    return ink;
#else
    return mix(paint(base, 0.), ink, min(inked, 1.));
#endif
}
#endif
