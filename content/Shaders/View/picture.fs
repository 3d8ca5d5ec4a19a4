#version 330
in vec2 at;
out vec4 result;

uniform sampler2D picture;

void main() { result = texture(picture, at); }
