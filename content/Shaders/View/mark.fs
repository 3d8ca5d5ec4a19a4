#version 330
in vec2 at;
out vec4 result;

uniform sampler2D picture;
uniform vec4 colour;

void main()
{
    float cover = texture(picture, at).a * colour.a;
    result = vec4(colour.rgb * cover, cover);
}
