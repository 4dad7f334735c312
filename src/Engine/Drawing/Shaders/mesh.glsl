// The corners of a mesh and the way into the world, for meshes with bones and without.
#include "scene"

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 outward;
layout(location = 3) in vec2 place;
layout(location = 4) in vec2 lightPlace;
layout(location = 5) in vec4 colour;
layout(location = 6) in vec4 boneData;

#ifdef SKINNED
uniform vec4 bones[96];
#else
uniform vec4 bones[3];
#endif

mat3x4 worldMatrix()
{
#ifdef SKINNED
    int a = int(boneData.x) * 3, b = int(boneData.y) * 3;
    return mat3x4(bones[a], bones[a + 1], bones[a + 2]) * (boneData.z / 255.)
        + mat3x4(bones[b], bones[b + 1], bones[b + 2]) * (boneData.w / 255.);
#else
    return mat3x4(bones[0], bones[1], bones[2]);
#endif
}

vec3 toWorld(mat3x4 matrix, vec3 point)
{
    return vec4(point, 1.) * matrix;
}

vec3 turnToWorld(mat3x4 matrix, vec3 direction)
{
    vec3 turned = vec4(direction, 0.) * matrix;
    return turned * inversesqrt(max(dot(turned, turned), 1e-12));
}
