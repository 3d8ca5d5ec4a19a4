// Moves the vertices of a figure. Heads also get their own faces.
#include "skin.glsl"

layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 bones;
layout(location = 3) in vec4 weights;
layout(location = 4) in vec4 traits;    // region, openness, girth or position across a lock, position along a lock

uniform mat4 viewProjection;

out vec3 world;
out vec3 rest;              // position on the body at rest: clothes and faces are painted by it
out vec3 restNormal;
out vec4 spin;              // from rest to world
out vec3 strand;            // across and along a lock of hair, and the light that reaches it
flat out int region;
flat out int row;

vec4 data(int i) { return texelFetch(figures, ivec2(i, row), 0); }

#ifdef IS_HEAD
// Each man has his own jaw, nose and length of face.
vec3 faceOf(vec3 p)
{
    vec4 form = data(FORM), face = data(FACE);
    vec3 l = (p - HEAD) / HEAD_SIZE;
    float low = (1.0 - smoothstep(-0.09, 0.00, l.y)), front = smoothstep(0.0, 0.06, l.z);
    l.x *= 1.0 + form.x * 0.13 * low;
    vec2 n = (l.xy - vec2(0.0, -0.036)) / vec2(0.017, 0.021);
    float nose = exp(-dot(n, n)) * smoothstep(0.06, 0.10, l.z);
    l += nose * form.y * vec3(l.x * 0.35, -0.002, 0.0065);
    l.y -= form.z * 0.009 * (1.0 - smoothstep(-0.10, -0.02, l.y));
    l.y -= face.y * 0.013 * (1.0 - smoothstep(-0.082, -0.066, l.y)) * front;
    // A full beard sticks out from the chin.
    l += normal * 0.006 * max(0.0, data(HAIR).y - 0.4) * (1.0 - smoothstep(-0.070, -0.045, l.y)) * smoothstep(-0.135, -0.115, l.y) * smoothstep(0.0, 0.03, l.z) * smoothstep(0.020, 0.028, length(vec2(l.x, l.y + 0.0715) * vec2(0.9, 2.0)));
    return l * HEAD_SIZE + HEAD;
}
#endif

void main()
{
    row = gl_InstanceID + firstRow;
    region = int(traits.x + 0.5);
    vec4 shape = data(SHAPE), tint = data(COLOURS + region);

    vec4 first = data(int(bones.x) * 2), q = first * weights.x, d = data(int(bones.x) * 2 + 1) * weights.x;
#if QUALITY == 0
    const int JOINTS = 2;
#else
    const int JOINTS = 4;
#endif
    for (int i = 1; i < JOINTS; i++)
    {
        if (weights[i] < 0.004) break;
        vec4 r = data(int(bones[i]) * 2);
        float w = dot(r, first) < 0.0 ? -weights[i] : weights[i];
        q += r * w;
        d += data(int(bones[i]) * 2 + 1) * w;
    }
    float size = 1.0 / length(q);
    q *= size;
    d *= size;

    vec3 p = position;
#ifdef IS_HEAD
    if (region == SKULL) p = faceOf(p);
#endif
    if (region == COLLAR && data(TRIM).w == 1.0) p = mix(p, vec3(0.0, 1.42, -0.035), 0.55 * smoothstep(-0.025, 0.005, position.z));    // a V-neck is open in front
    p = grown(p, normal, region, traits.z / 255.0, shape.x, tint.a, data(HAIR).z > 0.5);
    p = turned(q, p) + 2.0 * (q.w * d.xyz - d.w * q.xyz + cross(q.xyz, d.xyz));

    vec4 place = data(PLACE);
    world = place.xyz + p * place.w;
    rest = position;
    restNormal = normal;
    spin = q;
    strand = vec3(traits.zw, traits.y) / 255.0;
    gl_Position = viewProjection * vec4(world, 1.0);
}
