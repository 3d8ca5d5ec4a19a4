#version 330
#include "smooth.glsl"

in vec2 at;
out vec4 result;

void main() { result = vec4(smoothed(at), 1.0); }
