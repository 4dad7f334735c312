// Only the depth that the sun sees.
#ifdef VERTEX
#include "mesh"

void main()
{
    gl_Position = SUN_VIEW * vec4(toWorld(worldMatrix(), position), 1.);
}
#else
void main()
{
}
#endif
