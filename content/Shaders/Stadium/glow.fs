#version 330
in vec2 at;
out vec4 result;
uniform float lamps;

void main()
{
    float r = length(at), streak = exp(-abs(at.y) * 26.0) * max(0.0, 1.0 - abs(at.x));
    float shine = pow(max(0.0, 1.0 - r), 3.0) * 0.55 + 0.25 * streak * max(0.0, 1.0 - r);
    result = vec4(vec3(0.92, 0.97, 1.0) * shine * lamps, 1.0);
}
