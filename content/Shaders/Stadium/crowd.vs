#version 330
#include "light.glsl"
#include "stands.glsl"
#include "fans.glsl"

// A distant spectator: a card that faces the camera, in one of sixteen painted poses.
layout(location = 0) in vec2 corner;

uniform mat4 viewProjection;
uniform vec3 right;

out vec2 at;
out vec3 shirt;
out vec3 scarf;
out vec3 skin;
out vec3 hair;

void main()
{
    Fan fan = fanOf(gl_InstanceID);
    float column = floor(fract(fan.seed * 13.7) * 8.0);
    bool up = fan.up > 0.5;
    vec2 size = (up ? vec2(4.9, 7.0) : vec2(3.4, 4.55)) * fan.size;
    vec3 p = fan.seat + right * (corner.x - 0.5) * size.x + vec3(0.0, corner.y * size.y + fan.hop, 0.0);
    at = up ? vec2(corner.x, mix(1.0, 0.40, corner.y)) : vec2(mix(0.153, 0.847, corner.x), mix(0.39, 0.0, corner.y));
    at.x = (column + at.x) / 8.0;
    vec3 lit = (fan.sun + fan.shade) * (0.62 + 0.5 * corner.y);
    float away = distance(eye, p);
    shirt = finish(haze(fan.shirt * lit, away));
    scarf = finish(haze(fan.scarf * lit, away));
    skin = finish(haze(fan.skin * lit, away));
    hair = finish(haze(fan.hair * lit, away));
    gl_Position = viewProjection * vec4(p, 1.0);
}
