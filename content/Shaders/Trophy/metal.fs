#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
in vec4 tint;
in vec2 at;
in float front;
out vec4 result;

uniform sampler2D engraving;

// What a polished thing mirrors: sky above a dark horizon, the ground, and tall bright windows round about.
vec3 surroundings(vec3 r)
{
    vec3 c = mix(BOUNCE * 0.6, SKY * 1.5, smoothstep(-0.3, 0.4, r.y)) * (1.0 - 0.7 * exp(-r.y * r.y * 40.0));
    float turn = atan(r.x, r.z);
    float window = smoothstep(0.55, 0.8, cos(turn * 3.0 + 0.7)) * smoothstep(-0.15, 0.1, r.y) * (1.0 - smoothstep(0.6, 0.95, r.y));
    return c + (SKY + SUN * 0.5) * window * 1.3;
}

void main()
{
    vec3 n = normalize(facing), v = normalize(eye - world), r = reflect(-v, n);
    // Seen from behind, what is engraved reads the right way round as well.
    vec4 cut = texture(engraving, front > 0.0 ? at : vec2(1.0 - at.x, at.y)) * smoothstep(0.1, 0.4, abs(front));
    vec3 c = toLinear(mix(tint.rgb, cut.rgb / max(cut.a, 0.001), cut.a));

    float shade = bodyShadow(world, n, 0.08), rim = pow(1.0 - max(dot(n, v), 0.0), 5.0);
    float glint = pow(max(dot(r, sunDirection), 0.0), 90.0) * 2.5 + pow(max(dot(r, sunDirection), 0.0), 12.0) * 0.35;
    vec3 metal = mix(c, vec3(1.0), rim * 0.6) * (surroundings(r) + SUN * glint * shade);
    vec3 plain = c * (SUN * max(dot(n, sunDirection), 0.0) * shade + mix(BOUNCE, SKY, n.y * 0.5 + 0.5));
    vec3 lacquer = plain + surroundings(r) * (0.04 + rim * 0.15);
    // Light that fell into a stone comes back from its far side.
    vec3 back = reflect(refract(-v, n, 0.42), -n.zxy);
    vec3 glass = c * (surroundings(back) * 1.5 + SUN * pow(max(dot(back, sunDirection), 0.0), 6.0)) + plain * 0.3 + surroundings(r) * (0.12 + rim * 0.5) + SUN * glint * 0.3 * shade;
    vec3 shown = tint.a < 0.25 ? lacquer : tint.a < 0.75 ? glass : mix(plain, metal * 0.9 + plain * 0.25, 1.0 - cut.a * 0.5);
    result = vec4(finish(haze(shown, distance(eye, world))), 1.0);
}
