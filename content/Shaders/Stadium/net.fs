#version 330
#include "light.glsl"

in vec3 world;
in vec2 at;
out vec4 result;

uniform float white;

void main()
{
    // Thin strings: their share of a pixel is calculated, so that distant nets fade to a veil instead of flickering.
    vec2 cell = abs(fract(at) - 0.5), w = max(fwidth(at), 0.0001);
    vec2 string = mix(clamp((0.052 - (0.5 - cell)) / w + 0.5, 0.0, 1.0), vec2(0.13), smoothstep(0.25, 0.9, w));
    float cover = 1.0 - (1.0 - string.x) * (1.0 - string.y);
    // White strings would vanish in front of snow.
    vec3 light = mix(vec3(0.82), vec3(0.02, 0.04, 0.16), white) * (SUN * 0.35 + SKY * 0.75);
    cover *= 0.78;
    result = vec4(finish(light) * cover, cover);
}
