#version 330
layout(location = 0) in vec2 corner;    // number of the point, and side

uniform mat4 viewProjection;
uniform vec3 eye;
uniform sampler2D points;       // place and width, colour
uniform int last;
uniform float liesFlat;

out vec4 tint;
out float side;

vec4 point(int i) { return texelFetch(points, ivec2(0, clamp(i, 0, last)), 0); }

void main()
{
    int i = min(int(corner.x + 0.5), last);
    vec4 here = point(i);
    vec3 along = point(i + 1).xyz - point(i - 1).xyz, towards = mix(eye - here.xyz, vec3(0.0, 1.0, 0.0), liesFlat);
    vec3 across = normalize(cross(along, towards) + vec3(1e-6));
    tint = texelFetch(points, ivec2(1, i), 0);
    side = corner.y;
    gl_Position = viewProjection * vec4(here.xyz + across * corner.y * here.w * 0.5, 1.0);
}
