#version 330
#include "smooth.glsl"

in vec2 at;
out vec4 result;

uniform sampler2D depth;
uniform vec2 range;             // distances to the camera's near and far planes
uniform float sharpUpTo;
uniform float size;             // of the frame, relative to one 720 pixels high

float away(vec2 p)
{
    float z = texture(depth, p).r * 2.0 - 1.0;
    return 2.0 * range.x * range.y / (range.y + range.x - z * (range.y - range.x));
}

float softness(float d) { return clamp((d - sharpUpTo) / (sharpUpTo * 2.5), 0.0, 1.0); }

void main()
{
    vec3 c = smoothed(at);
    float own = softness(away(at));
    if (own > 0.02)
    {
        // Twenty points on a spiral. Sharp objects in front do not bleed into the blurred ones.
        vec4 sum = vec4(c, 1.0) * 0.6;
        float radius = own * 5.0 * size;
        for (int i = 0; i < 20; i++)
        {
            float turn = float(i) * 2.39996, r = sqrt((float(i) + 0.5) / 20.0) * radius;
            vec2 p = at + vec2(cos(turn), sin(turn)) * r * pixel;
            sum += vec4(texture(picture, p).rgb, 1.0) * clamp(softness(away(p)) * 4.0, 0.0, 1.0);
        }
        c = sum.rgb / sum.a;
    }
    result = vec4(c, 1.0);
}
