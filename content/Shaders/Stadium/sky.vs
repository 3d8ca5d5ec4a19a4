#version 330
layout(location = 0) in vec3 position;
uniform mat4 viewProjection;
uniform vec3 eye;
out vec3 ray;

void main()
{
    ray = position;
    vec4 far = viewProjection * vec4(eye + position * 100.0, 1.0);
    gl_Position = far.xyww * vec4(1.0, 1.0, 0.99999, 1.0);      // behind everything else
}
