#version 330
layout(location = 0) in vec3 position;
layout(location = 3) in vec2 place;

uniform mat4 viewProjection;
uniform mat4 object;
uniform vec2 size;

out vec2 at;

void main()
{
    at = place;
    gl_Position = viewProjection * object * vec4(position.xy * size, 0.0, 1.0);
}
