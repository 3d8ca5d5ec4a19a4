#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec2 place;

uniform mat4 viewProjection;
uniform mat4 object;

out vec3 world;
out vec3 facing;
out vec4 tint;
out vec2 at;
out float front;

void main()
{
    world = (object * vec4(position, 1.0)).xyz;
    facing = mat3(object) * normal;
    tint = colour;
    at = place;
    front = -normal.z;
    gl_Position = viewProjection * vec4(world, 1.0);
}
