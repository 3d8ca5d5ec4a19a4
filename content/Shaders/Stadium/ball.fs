#version 330
#include "light.glsl"

in vec3 world;
in vec3 skin;
in vec3 facing;
out vec4 result;

uniform sampler2D marks;

const float G = 0.5257311, H = 0.8506508;

void main()
{
    vec3 d = normalize(skin), a = abs(d);
    // Twelve stars sit where the corners of an icosahedron would be; the nearest and the next one shape the panels.
    vec3 near = vec3(a.y * G + a.z * H, a.x * G + a.y * H, a.z * G + a.x * H);
    float first = max(near.x, max(near.y, near.z)), last = min(near.x, min(near.y, near.z)), second = near.x + near.y + near.z - first - last;
    float w = fwidth(first) + 0.002, star = first + (second - 0.45) * 0.16;
    vec3 c = vec3(0.965, 0.965, 0.95);
    c = mix(c, vec3(0.985, 0.36, 0.27), smoothstep(-w, w, star - 0.935) * 0.95);
    c = mix(c, vec3(0.075, 0.10, 0.27), smoothstep(-w, w, star - 0.962));
    float seam = smoothstep(0.016 + w, 0.0, first - second) * smoothstep(0.0, 0.06, 0.93 - star);
    c = mix(c, vec3(0.42, 0.44, 0.50), seam * 0.8);

    vec3 n = normalize(facing), view = normalize(eye - world);
    float sun = texture(marks, world.xz / vec2(256.0, 160.0) + 0.5).b;
    vec3 albedo = toLinear(c);
    vec3 light = albedo * (SUN * max(dot(n, sunDirection), 0.0) * sun + mix(BOUNCE, SKY, n.y * 0.5 + 0.5) * (0.65 + 0.35 * n.y));
    light += SUN * 0.22 * sun * pow(max(dot(n, normalize(view + sunDirection)), 0.0), 36.0);
    result = vec4(finish(light), 1.0);
}
