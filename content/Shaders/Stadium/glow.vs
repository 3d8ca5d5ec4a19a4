#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 corner;    // -1 to 1, and the size

uniform mat4 viewProjection;
uniform vec3 eye;
uniform vec3 right;

out vec2 at;

void main()
{
    vec3 ahead = normalize(position - eye), up = cross(ahead, right);
    // The lamps face the pitch, so nothing of them is visible from behind.
    float size = corner.z * smoothstep(-0.1, 0.3, dot(ahead.xz, normalize(position.xz)));
    // A little in front of the lamp, so that its own panel doesn't cut it off.
    vec3 world = position - ahead * size * 0.12 + (right * corner.x + up * corner.y) * size;
    at = corner.xy;
    gl_Position = viewProjection * vec4(world, 1.0);
}
