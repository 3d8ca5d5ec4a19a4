#version 330
#include "light.glsl"
#include "skin.glsl"
#include "surface.glsl"
#include "face.glsl"

void main()
{
    Surface s = bare(data(COLOURS).rgb);
    if (region == SKULL) paintHead(s, pixelSize());
    result = shine(s);
}
