#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;

uniform mat4 viewProjection;
uniform mat4 object;
uniform float lift;
uniform vec3 eye;
uniform float through;
uniform float white;
uniform float hidden;

out vec3 world;
out vec3 facing;
out vec3 skin;
out float outline;

void main()
{
    // Seen from the stands, a high ball is in front of boards and spectators as bright as itself, and an orange one is lost between snow and shirts. It gets a
    // dark outline, and is drawn larger to make room for it. So does one that is hidden by a player.
    vec3 middle = object[3].xyz;
    outline = max(max(smoothstep(2.5, 5.0, middle.y), white), hidden) * smoothstep(60.0, 90.0, distance(eye, middle));
    vec3 skinned = mat3(object) * position;
    world = middle + skinned * (1.0 + 0.4 * outline);
    world.y += lift + 0.4 * outline * length(skinned);
    facing = mat3(object) * normal;
    skin = normalize(position);
    gl_Position = viewProjection * vec4(world, 1.0);
    // Drawn once more, in front of whatever hides it.
    if (through > 0.0) gl_Position.z = -0.999 * gl_Position.w;
}
