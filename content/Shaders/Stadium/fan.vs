#version 330
#include "light.glsl"
#include "stands.glsl"
#include "fans.glsl"

// A nearby spectator. The mesh faces -z and is turned towards the pitch.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 traits;    // part of the body or clothes, joint

uniform mat4 viewProjection;
uniform vec2 corners;           // where the front line of the stands begins to turn

out vec3 colour;
out vec3 face;                  // position on the head, for the eyes

vec3 turned(vec3 v, vec3 axis, float angle)
{
    float s = sin(angle), c = cos(angle);
    return v * c + cross(axis, v) * s + axis * dot(axis, v) * (1.0 - c);
}

void main()
{
    Fan fan = fanOf(gl_InstanceID);
    int part = int(traits.x + 0.5), joint = int(traits.y + 0.5);
    float s = fan.seed, up = fan.up, beat = sin(time * (5.2 + s) + s * 40.0);
    vec3 p = position, n = normal;

    // Arms: in the lap, clapping, or up in the air.
    if (joint >= 1 && joint <= 4)
    {
        float side = joint == 1 || joint == 3 ? -1.0 : 1.0, clap = step(0.62, fract(s * 19.0)), high = up * step(0.25, fract(s * 33.0));
        vec3 elbow = vec3(side * 0.98, 2.0, 0.02), shoulder = vec3(side * 0.78, 2.88, 0.0);
        float bend = mix(mix(1.05, 1.75 + 0.12 * beat, clap), 0.35 + 0.25 * beat, high), inward = mix(mix(0.35, 0.75, clap), -0.1, high);
        if (joint >= 3)
        {
            p = elbow + turned(turned(p - elbow, vec3(1.0, 0.0, 0.0), bend), vec3(0.0, 1.0, 0.0), side * inward);
            n = turned(turned(n, vec3(1.0, 0.0, 0.0), bend), vec3(0.0, 1.0, 0.0), side * inward);
        }
        float lift = mix(0.35, 2.65 + 0.15 * beat, high), spread = side * mix(0.05, 0.25 + 0.3 * fract(s * 57.0), high);
        p = shoulder + turned(turned(p - shoulder, vec3(1.0, 0.0, 0.0), lift), vec3(0.0, 0.0, 1.0), -spread);
        n = turned(turned(n, vec3(1.0, 0.0, 0.0), lift), vec3(0.0, 0.0, 1.0), -spread);
    }
    // Each has his own way of looking about, and his own shape of head.
    if (joint == 0 && position.y > 3.15)
    {
        float look = 1.1 * (fract(s * 113.0) - 0.5) + 0.3 * sin(time * (0.4 + s) + s * 70.0);
        p.xz *= 0.90 + 0.20 * fract(s * 37.0);
        p = turned(p, vec3(0.0, 1.0, 0.0), look);
        n = turned(n, vec3(0.0, 1.0, 0.0), look);
    }
    // Standing up: the thighs come under the body.
    if (up > 0.5)
    {
        if (joint == 5) { vec3 hip = vec3(0.0, 1.5, 0.0); p = hip + turned(p - hip, vec3(1.0, 0.0, 0.0), -1.57); n = turned(n, vec3(1.0, 0.0, 0.0), -1.57); }
        if (joint == 6) { p.z += 1.35; p.y -= 1.4; }
        p.y += 1.42;
    }
    else p.xz += vec2(0.04, 0.05) * sin(time * 0.8 + s * 50.0) * p.y * 0.3;

    vec2 away = normalize(fan.seat.xz - clamp(fan.seat.xz, -corners, corners));
    p *= fan.size;
    vec3 world = fan.seat + vec3(away.y * p.x + away.x * p.z, p.y + fan.hop, away.y * p.z - away.x * p.x);
    vec3 facing = vec3(away.y * n.x + away.x * n.z, n.y, away.y * n.z - away.x * n.x);

    vec3 c = part == 0 ? fan.shirt : part == 1 ? fan.skin : part == 2 ? fan.hair : part == 3 ? fan.scarf : vec3(0.020, 0.024, 0.040) * (1.0 + 3.0 * fract(s * 23.0));
    if (part == 3 && fract(s * 47.0) > 0.45) { world = fan.seat; }      // not everyone wears one
    float low = smoothstep(0.5, 3.2, position.y), sun = max(0.0, dot(facing, sunDirection) * 0.8 + 0.2);
    colour = finish(c * (fan.sun * sun * 1.7 + fan.shade * (0.95 + 0.35 * facing.y)) * mix(0.5, 1.08, low));
    // Eyes and mouth sit a little higher or lower, closer together or wider apart.
    face = part == 1 && joint == 0 ? position * vec3(0.85 + 0.3 * fract(s * 71.0), 1.0, 1.0) + vec3(0.0, 0.07 * fract(s * 59.0) - 0.035, 0.0) : vec3(9.0);
    // Next to the near plane, which cuts the stand open, nobody is drawn. z + w is twice the distance from it.
    vec4 head = viewProjection * vec4(fan.seat + vec3(0.0, 6.0, 0.0), 1.0);
    gl_Position = head.z + head.w < 10.0 ? vec4(0.0, 0.0, -2.0, 1.0) : viewProjection * vec4(world, 1.0);
}
