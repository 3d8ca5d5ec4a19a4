#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
in vec2 at;
in float front;
out vec4 result;

uniform vec3 colour;
uniform sampler2D engraving;

// The metal isn't visible yet.
void main()
{
    vec3 n = normalize(facing);
    vec3 light = SUN * max(dot(n, sunDirection), 0.0) + mix(BOUNCE, SKY, n.y * 0.5 + 0.5);
    float cut = texture(engraving, front > 0.0 ? at : vec2(1.0 - at.x, at.y)).a * smoothstep(0.1, 0.4, abs(front));
    result = vec4(finish(toLinear(colour) * light * (1.0 + 1.6 * cut)), 1.0);
}
