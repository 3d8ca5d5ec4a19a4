#version 330
#include "light.glsl"

in vec3 world;
in vec3 tint;
in float tip;
out vec4 result;

uniform sampler2D marks;

void main()
{
    float sun = texture(marks, world.xz / vec2(256.0, 160.0) + 0.5).b * groundShadow(vec3(world.x, 0.0, world.z));
    vec3 towards = normalize(eye - world), albedo = toLinear(tint);
    vec3 light = albedo * (SUN * sunDirection.y * sun + SKY * mix(0.78, 1.0, sun));
    light += albedo * SUN * sun * tip * (0.10 + 0.75 * pow(max(dot(-towards, sunDirection), 0.0), 4.0));
    result = vec4(finish(light), 1.0);
}
