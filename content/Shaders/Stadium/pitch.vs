#version 330
layout(location = 0) in vec3 position;
uniform mat4 viewProjection;
uniform mat4 object;
out vec3 world;

void main()
{
    world = (object * vec4(position, 1.0)).xyz;
    gl_Position = viewProjection * vec4(world, 1.0);
}
