#version 330
#include "light.glsl"
#include "turf.glsl"

in vec3 world;
in vec3 tint;
in float tip;
out vec4 result;

void main()
{
    float free = groundShadow(vec3(world.x, 0.0, world.z)), sun = ground(world.xz).b * free;
    vec3 towards = normalize(eye - world), albedo = toLinear(tint);
    vec3 light = albedo * (SUN * (sunOnTurf() * sun) + SKY * (0.70 + 0.30 * free));
    light += albedo * SUN * sun * tip * (0.10 + 0.75 * pow(max(dot(-towards, sunDirection), 0.0), 4.0));
    result = vec4(finish(light), 1.0);
}
