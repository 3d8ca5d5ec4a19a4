#version 330
#include "light.glsl"

in vec2 at;
in vec3 lit;
flat in int away;
flat in int pattern;
out vec4 result;

uniform vec3 homeShirt;
uniform vec3 homeScarf;
uniform vec3 awayShirt;
uniform vec3 awayScarf;

void main()
{
    vec3 first = away > 0 ? awayShirt : homeShirt, second = away > 0 ? awayScarf : homeScarf;
    float mark = 0.0;
    if (pattern == 0) mark = step(0.5, fract(at.x * 3.0));                                     // stripes
    else if (pattern == 1) mark = step(0.5, fract(at.y * 2.5));                                // bands
    else if (pattern == 2) mark = step(abs(at.x - at.y), 0.17);                                 // a sash
    else if (pattern == 3) mark = step(0.5, at.x);                                             // halves
    else if (pattern == 4) mark = abs(step(0.5, at.x) - step(0.5, at.y));                      // quarters
    vec3 c = pattern == 5 ? vec3(0.75) : mix(first, second, mark);
    result = vec4(finish(c * c * lit), 1.0);
}
