#version 330
#include "light.glsl"

in vec2 at;
out vec4 result;
uniform float lamps;

void main()
{
    // A bright centre, a streak across it, and the glow of the air around it, which haze makes stronger.
    float r = length(at), left = max(0.0, 1.0 - r), near = max(0.0, 1.0 - r * 3.0);
    float core = near * near * 0.40 + left * left * 0.20 / (1.0 + 4000.0 * at.y * at.y);
    float air = left * left * left * (0.10 + 0.22 * hazeLight.a);
    result = vec4((vec3(0.92, 0.97, 1.0) * core + vec3(0.80, 0.90, 1.0) * air) * lamps, 1.0);
}
