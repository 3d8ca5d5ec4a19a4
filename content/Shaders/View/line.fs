#version 330
in vec4 tint;
in float side;
out vec4 result;

void main()
{
    // Soft over one pixel at both edges.
    float cover = clamp((1.0 - abs(side)) / max(fwidth(side), 0.001), 0.0, 1.0) * tint.a;
    result = vec4(tint.rgb * cover, cover);
}
