// The ground. Close to it the lines are worked out anew for each pixel; from further off they come from its picture.
#include "light.glsl"
#include "turf.glsl"

in vec3 world;
out vec4 result;

uniform sampler2D grass;        // blades, patches

void main()
{
    vec2 p = world.xz, q = abs(p), w = max(fwidth(p), 0.0005);
    vec3 view = eye - world;
    float away = length(view);
    vec3 known = ground(p);
    vec2 near = texture(grass, p.yx * 0.063 + 0.3).rg;
    float tufts = near.r;
#if QUALITY == 0
    float patchy = 0.25 + 0.5 * near.g;
#else
    float patchy = texture(grass, p * 0.0071).g;
#endif
#ifdef CLOSE
    float blades = texture(grass, p * 0.19).r, close = clamp(1.0 - away / 160.0, 0.0, 1.0), chalk = lines(p, w) * (0.80 + 0.25 * tufts);
    float grain = 1.0 + (blades - 0.5) * mix(0.30, 0.85, close * close) + (tufts - 0.5) * 0.42;
#else
    float chalk = known.r, grain = 0.78 + 0.44 * tufts;
#endif
    vec3 c = turf(p, w, known.g, patchy, view.z / away);
    c = mix(c, vec3(0.86, 0.88, 0.84), chalk) * grain;
    c = mix(vec3(0.205, 0.225, 0.270), c, inside(max(q.x - apron.x, q.y - apron.y), 0.0, w.x + w.y));

    float sun = known.b * groundShadow(world);
    vec3 light = toLinear(c) * (SUN * (sunDirection.y * sun) + SKY * (0.78 + 0.22 * sun));
    result = vec4(finish(haze(light, away)), 1.0);
}
