#version 330
in vec3 colour;
in vec3 face;
out vec4 result;

void main()
{
    vec2 eye = (vec2(abs(face.x), face.y) - vec2(0.155, 3.80)) / vec2(0.062, 0.052), mouth = (face.xy - vec2(0.0, 3.53)) / vec2(0.13, 0.035);
    float dark = ((1.0 - smoothstep(0.7, 1.3, length(eye))) + 0.5 * (1.0 - smoothstep(0.7, 1.3, length(mouth)))) * step(face.z, -0.1);
    result = vec4(colour * (1.0 - 0.75 * dark), 1.0);
}
