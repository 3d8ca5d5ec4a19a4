#version 330
#include "light.glsl"
#include "skin.glsl"
#include "surface.glsl"

void main()
{
    Surface s = woven(data(COLOURS + LOCKS).rgb);
    float grain = texture(cloth, vec2(strand.x * 0.030, strand.y * 0.12)).b;
    s.colour *= (0.62 + 0.55 * strand.y) * (0.65 + 0.7 * grain);
    s.gloss = 0.16;
    result = shine(s);
}
