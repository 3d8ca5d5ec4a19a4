#version 330
in vec2 at;
out vec4 result;

void main()
{
    float side = 1.0 - abs(at.x), left = 1.0 - at.y;
    result = vec4(vec3(1.0, 0.95, 0.86) * side * side * left * sqrt(left) * 0.16, 1.0);
}
