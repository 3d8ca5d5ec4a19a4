#version 330
// A drop or a flake. The box that contains them moves with the camera, but they don't.
layout(location = 0) in vec2 corner;
layout(location = 1) in vec4 seed;

uniform mat4 viewProjection;
uniform vec3 eye;
uniform vec3 right;
uniform float time;
uniform vec3 fall;          // units a second
uniform vec2 size;
uniform float drift;        // how much it sways

out vec2 at;
out float near;

const vec3 BOX = vec3(90.0, 60.0, 90.0);

void main()
{
    vec3 place = seed.xyz * BOX + fall * time * (0.85 + 0.3 * seed.w);
    if (drift > 0.0) place.xz += drift * vec2(sin(time * 1.3 + seed.w * 40.0), cos(time * 1.1 + seed.w * 70.0)) * 0.8;
    vec3 ahead = normalize(cross(right, vec3(0.0, 1.0, 0.0)));
    vec3 middle = eye + ahead * BOX.z * 0.42;
    vec3 p = middle + mod(place - middle, BOX) - BOX * 0.5;
    vec3 along = size.y > size.x ? -normalize(fall) : cross(normalize(p - eye), right);
    float away = distance(p, eye);
    // Distant drops must not vanish between the pixels, and near ones must not hide the game.
    float wide = max(size.x, away * 0.0008);
    at = corner;
    near = smoothstep(6.0, 22.0, away) * (1.0 - smoothstep(50.0, 75.0, away)) * min(1.0, size.x / wide + 0.25);
    gl_Position = viewProjection * vec4(p + right * corner.x * wide + along * corner.y * (size.y > size.x ? size.y : wide), 1.0);
}
