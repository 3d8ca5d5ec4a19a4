#version 330
in vec2 at;
in vec3 shirt;
in vec3 scarf;
in vec3 skin;
in vec3 hair;
out vec4 result;

uniform sampler2D people;       // red: shirt, green: scarf, blue: skin; the rest is hair and shade

void main()
{
    vec4 t = texture(people, at);
    if (t.a < 0.42) discard;
    t.rgb /= t.a;
    result = vec4(shirt * t.r + scarf * t.g + skin * t.b + hair * max(0.0, 1.0 - t.r - t.g - t.b), 1.0);
}
