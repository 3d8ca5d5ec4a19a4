#version 330
in vec2 at;
out vec4 result;

uniform sampler2D picture;
uniform vec4 _Color;

void main()
{
    float cover = texture(picture, at).a * _Color.a;
    result = vec4(_Color.rgb * cover, cover);
}
