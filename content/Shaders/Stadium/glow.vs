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
    // They look at the pitch: from behind there is nothing to be seen of them.
    float size = corner.z * smoothstep(-0.1, 0.3, dot(ahead.xz, normalize(position.xz)));
    // A little before the lamp, so that its own panel does not cut it.
    vec3 world = position - ahead * size * 0.12 + (right * corner.x + up * corner.y) * size;
    at = corner.xy;
    gl_Position = viewProjection * vec4(world, 1.0);
}
