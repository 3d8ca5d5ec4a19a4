#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
in vec4 tint;
in vec2 at;
in float front;
out vec4 result;

uniform sampler2D engraving;

float bright(vec3 c) { return dot(c, vec3(0.30, 0.59, 0.11)); }

// What polished metal reflects: light from above, a dark horizon, a paler floor, tall windows all around and a slanting pane.
// Nearly white, whatever colour the sky has, or silver would be blue.
vec3 surroundings(vec3 r)
{
    float turn = atan(r.x, r.z);
    float window = pow(0.5 + 0.5 * cos(turn * 3.0 + 0.7), 2.0) * smoothstep(-0.45, 0.15, r.y) * (1.0 - smoothstep(0.4, 1.0, r.y));
    float across = r.y + 0.55 * r.x, pane = smoothstep(0.05, 0.30, across) * (1.0 - smoothstep(0.34, 0.70, across));
    float light = 0.15 + 0.62 * smoothstep(-0.05, 0.90, r.y) + 0.26 * (1.0 - smoothstep(-0.80, -0.10, r.y)) + 0.50 * window + 0.55 * pane;
    vec3 day = SKY + SUN * 0.35;
    return mix(vec3(bright(day)), day, 0.25) * light * light;
}

void main()
{
    vec3 n = normalize(facing), v = normalize(eye - world), r = reflect(-v, n);
    // From behind, the engraving also reads the right way round.
    vec4 cut = texture(engraving, front > 0.0 ? at : vec2(1.0 - at.x, at.y)) * smoothstep(0.1, 0.4, abs(front));
    vec3 c = toLinear(mix(tint.rgb, cut.rgb / max(cut.a, 0.001), cut.a));

    // Since the walls are near, their reflection also varies across a flat face.
    r = normalize(r + vec3(at - 0.5, 0.0) * vec3(1.5, -3.2, 0.0));
    float shade = bodyShadow(world, n, 0.08), rim = pow(1.0 - max(dot(n, v), 0.0), 5.0);
    float glint = pow(max(dot(r, sunDirection), 0.0), 240.0) * 2.5 + pow(max(dot(r, sunDirection), 0.0), 24.0) * 0.12;
    // Dark reflections are deeper in colour than bright ones.
    vec3 mirrored = surroundings(r) + SUN * glint * shade * 0.6;
    vec3 metal = mix(c * mix(c, vec3(1.0), 0.3), mix(c, vec3(1.0), rim * 0.15), clamp(bright(mirrored) * 0.8, 0.0, 1.0)) * mirrored;
    vec3 plain = c * (SUN * max(dot(n, sunDirection), 0.0) * shade + mix(BOUNCE, SKY, n.y * 0.5 + 0.5));
    vec3 lacquer = plain + surroundings(r) * (0.04 + rim * 0.15);
    // Light that enters a stone is reflected by its far side.
    vec3 back = reflect(refract(-v, n, 0.42), -n.zxy);
    vec3 glass = c * (surroundings(back) * 1.5 + SUN * pow(max(dot(back, sunDirection), 0.0), 6.0)) + plain * 0.3 + surroundings(r) * (0.12 + rim * 0.5) + SUN * glint * 0.3 * shade;
    vec3 shown = tint.a < 0.25 ? lacquer : tint.a < 0.75 ? glass : mix(plain, metal * 1.25 + plain * 0.06, 1.0 - cut.a * 0.15);
    result = vec4(finish(haze(shown, distance(eye, world))), 1.0);
}
