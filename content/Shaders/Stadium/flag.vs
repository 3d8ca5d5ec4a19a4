#version 330
#include "light.glsl"
#include "stands.glsl"

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec3 traits;    // side, pattern, how freely it moves

uniform mat4 viewProjection;
uniform float time;
uniform vec2 joy;
uniform vec3 sunInStands;
uniform vec3 skyInStands;

out vec2 at;
out vec3 lit;
flat out int away;
flat out int pattern;

void main()
{
    float mirth = traits.x > 0.5 ? joy.y : joy.x, seed = fract(dot(floor(position.xz * 0.05), vec2(0.37, 0.71)));
    float beat = time * (3.4 + 2.0 * seed) + seed * 40.0, free = traits.z;
    // The cloth runs in waves away from its pole, and the pole swings with the song.
    vec3 p = position;
    float wave = sin(beat - free * 5.5);
    p += vec3(0.30, 0.22, 0.45) * wave * free * (1.0 + mirth);
    p.y -= free * free * 0.5;
    float swing = sin(time * (1.4 + mirth) + seed * 30.0) * 1.5 * step(0.001, free);
    p.x += swing * 0.4;
    at = place;
    away = int(traits.x + 0.5);
    pattern = int(traits.y + 0.5);
    lit = (sunInStands * 0.55 + skyInStands + standLight(position)) * (0.92 + 0.22 * cos(beat - free * 5.5) * step(0.001, free));
    gl_Position = viewProjection * vec4(p, 1.0);
}
