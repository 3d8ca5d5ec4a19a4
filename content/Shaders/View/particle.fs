#version 330
in vec2 at;
in vec4 tint;
out vec4 result;

uniform sampler2D picture;

void main()
{
    vec4 c = texture(picture, at);
    result = vec4(c.rgb * tint.rgb, c.a) * tint.a;
}
