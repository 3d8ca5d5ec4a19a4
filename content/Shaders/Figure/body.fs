#version 330
#include "light.glsl"
#include "skin.glsl"
#include "surface.glsl"
#include "kit.glsl"

void main()
{
    vec3 colour = data(COLOURS + region).rgb;
    bool covered = (region == ARMS || region == HANDS) && data(HAIR).z > 0.5;     // a keeper's
    Surface s;
    if (!covered && region >= ARMS && region <= BARE) s = bare(colour);
    else s = woven(colour);
    if (covered) s.open = 0.9;
    else if (region == SHIRT) paintShirt(s, pixelSize());
    else if (region == SHORTS) paintShorts(s, pixelSize());
    else if (region == SOCKS) paintSocks(s, pixelSize());
    else if (region == BOOTS) paintBoots(s, pixelSize());
    if (near > 0 && (region == SHIRT || region == SHORTS)) fold(s, 0.55);
    result = shine(s);
}
