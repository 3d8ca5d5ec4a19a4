#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
in vec4 tint;
in vec2 at;
out vec4 result;

uniform vec3 colour;

void main()
{
    vec3 n = normalize(facing), c = toLinear(colour * tint.rgb);
    float sun = max(dot(n, sunDirection), 0.0) * bodyShadow(world, n, 0.08);
    vec3 light = SUN * sun + mix(BOUNCE, SKY, n.y * 0.5 + 0.5);
    result = vec4(finish(haze(c * light, distance(eye, world))), 1.0);
}
