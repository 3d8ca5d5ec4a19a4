#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
out vec4 result;

uniform vec3 colour;

// Whatever metal it is of, nobody sees that yet.
void main()
{
    vec3 n = normalize(facing);
    vec3 light = SUN * max(dot(n, sunDirection), 0.0) + mix(BOUNCE, SKY, n.y * 0.5 + 0.5);
    result = vec4(finish(toLinear(colour) * light), 1.0);
}
