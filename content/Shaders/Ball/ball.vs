#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;

uniform mat4 viewProjection;
uniform mat4 object;
uniform float lift;

out vec3 world;
out vec3 facing;
out vec3 skin;

void main()
{
    world = (object * vec4(position, 1.0)).xyz;
    world.y += lift;
    facing = mat3(object) * normal;
    skin = normalize(position);
    gl_Position = viewProjection * vec4(world, 1.0);
}
