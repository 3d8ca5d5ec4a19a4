#version 330
layout(location = 0) in vec3 lamp;
layout(location = 1) in vec3 ground;
layout(location = 2) in vec2 corner;    // -1 to 1 across, 0 to 1 along

uniform mat4 viewProjection;
uniform vec3 eye;

out vec2 at;

void main()
{
    vec3 along = ground - lamp, middle = lamp + along * corner.y;
    vec3 across = normalize(cross(along, middle - eye));
    at = corner;
    gl_Position = viewProjection * vec4(middle + across * corner.x * mix(1.5, 16.0, corner.y), 1.0);
}
