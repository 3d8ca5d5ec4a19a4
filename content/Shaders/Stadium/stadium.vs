#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;    // and how open to the sky
layout(location = 3) in vec2 place;
layout(location = 4) in vec4 traits;    // surface, share of the sun

uniform mat4 viewProjection;
uniform mat4 object;

out vec3 world;
out vec3 facing;
out vec4 tint;
out vec2 at;
out float sunlit;
flat out int surface;

void main()
{
    world = (object * vec4(position, 1.0)).xyz;
    facing = mat3(object) * normal;
    tint = colour;
    at = place;
    surface = int(traits.x + 0.5);
    sunlit = traits.y / 255.0;
    gl_Position = viewProjection * vec4(world, 1.0);
}
