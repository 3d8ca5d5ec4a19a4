#version 330
in vec2 at;
out vec4 result;

uniform sampler2D picture;
uniform vec4 colour;
uniform float repeats;

void main()
{
    float cover = texture(picture, vec2(at.x, at.y * repeats)).a * colour.a;
    result = vec4(colour.rgb * cover, cover);
}
