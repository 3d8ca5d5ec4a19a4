#version 330
#include "skin.glsl"

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 bones;
layout(location = 3) in vec4 weights;
layout(location = 4) in vec4 traits;

uniform mat4 viewProjection;

vec4 data(int i) { return texelFetch(figures, ivec2(i, gl_InstanceID + firstRow), 0); }

void main()
{
    // Two joints are enough for a shadow.
    int a = int(bones.x) * 2, b = int(bones.y) * 2;
    vec4 first = data(a), second = data(b);
    float w = dot(first, second) < 0.0 ? -weights.y : weights.y;
    vec4 q = first * weights.x + second * w, d = data(a + 1) * weights.x + data(b + 1) * w;
    float size = 1.0 / length(q);
    q *= size;
    d *= size;
    int region = int(traits.x + 0.5);
    vec3 p = grown(position, normal, region, traits.z / 255.0, data(SHAPE).x, data(COLOURS + region).a, data(HAIR).z > 0.5);
    p = turned(q, p) + 2.0 * (q.w * d.xyz - d.w * q.xyz + cross(q.xyz, d.xyz));
    vec4 place = data(PLACE);
    gl_Position = viewProjection * vec4(place.xyz + p * place.w, 1.0);
}
