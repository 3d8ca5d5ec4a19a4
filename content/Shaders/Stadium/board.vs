#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
uniform mat4 viewProjection;
uniform mat4 object;
out vec3 world;
out vec2 at;

void main()
{
    world = (object * vec4(position, 1.0)).xyz;
    at = place;
    gl_Position = viewProjection * vec4(world, 1.0);
}
