#version 330
layout(location = 0) in vec3 position;
uniform mat4 viewProjection;
uniform mat4 object;

void main() { gl_Position = viewProjection * object * vec4(position, 1.0); }
