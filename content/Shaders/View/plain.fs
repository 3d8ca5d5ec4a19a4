#version 330
out vec4 result;

void main() { result = vec4(0.75, 0.35, 0.75, 1.0); }
