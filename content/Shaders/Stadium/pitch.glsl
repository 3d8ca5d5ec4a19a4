// The ground. Close up, the lines are computed for each pixel; from farther away they come from a texture.
#include "light.glsl"
#include "turf.glsl"

in vec3 world;
out vec4 result;

uniform sampler2D grass;        // blades, patches
#ifdef WEATHER
uniform float wet;              // how far rain has made it dark and shining
#endif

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
    c = mix(c * grain, vec3(0.80, 0.82, 0.79) * (0.80 + 0.20 * grain), chalk);
    c = mix(vec3(0.205, 0.225, 0.270), c, inside(max(q.x - apron.x, q.y - apron.y), 0.0, w.x + w.y));

#ifdef WEATHER
    float puddles = smoothstep(0.45, 0.75, near.g + 0.25 * tufts);
    c *= 1.0 - wet * (0.10 + 0.10 * puddles);
    c = snowed(c, p, tufts, near.g, known.g);
#endif

    // A player in the shade of a roof still blocks some skylight from the grass below him.
    float free = groundShadow(world);
    vec3 light = toLinear(c) * (SUN * (sunOnTurf() * known.b * free) + SKY * (0.70 + 0.30 * free));
#ifdef WEATHER
    // Seen at a low angle, wet grass reflects the sky, and in places the lamps above the stands.
    float graze = pow(1.0 - clamp(view.y / away, 0.0, 1.0), 3.0);
    vec2 up = p - view.xz * (80.0 / view.y), lamp = max(abs(up) - vec2(104.0, 69.0), 0.0);
    float mirrored = exp(-0.0012 * pow(length(lamp) - 34.0, 2.0));
    light += wet * (SKY * 0.16 + SUN * (0.05 + 0.35 * mirrored)) * (0.04 + 0.96 * graze) * (0.40 + 0.60 * puddles);
#endif
    result = vec4(finish(haze(light, away)), 1.0);
}
