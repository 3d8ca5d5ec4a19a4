#version 330
layout(location = 0) in vec3 position;
layout(location = 3) in vec2 place;

uniform mat4 viewProjection;
uniform mat4 object;

out vec2 at;

void main()
{
    at = place;
    gl_Position = viewProjection * object * vec4(position, 1.0);
    // In front of everything, wherever it is.
    gl_Position.z = -0.999 * gl_Position.w;
}
