#version 330
layout(location = 0) in vec2 corner;

uniform mat4 viewProjection;
uniform vec3 eye;
uniform vec3 right;
uniform sampler2D particles;    // place and size, colour, turn

out vec2 at;
out vec4 tint;

void main()
{
    vec4 body = texelFetch(particles, ivec2(0, gl_InstanceID), 0);
    float turn = texelFetch(particles, ivec2(2, gl_InstanceID), 0).x, s = sin(turn), c = cos(turn);
    vec3 up = cross(normalize(body.xyz - eye), right);
    vec2 p = vec2(c * corner.x - s * corner.y, s * corner.x + c * corner.y) * body.w * 0.5;
    at = vec2(corner.x, -corner.y) * 0.5 + 0.5;
    tint = texelFetch(particles, ivec2(1, gl_InstanceID), 0);
    // Particles right in front of the lens would hide everything else.
    tint.a *= smoothstep(5.0, 14.0, distance(body.xyz, eye) / min(body.w, 0.7));
    gl_Position = viewProjection * vec4(body.xyz + right * p.x + up * p.y, 1.0);
}
