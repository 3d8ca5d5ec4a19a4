#version 330
#include "light.glsl"
#include "stands.glsl"

in vec3 world;
in vec3 facing;
in vec4 tint;
in vec2 at;
in float sunlit;
flat in int surface;
out vec4 result;

uniform float lamps;        // 0 by day, 1 at night

float hash(float x) { return fract(sin(x * 12.9898) * 43758.5453); }

void main()
{
    vec3 c = tint.rgb, n = normalize(facing), glow = vec3(0.0);
    float open = tint.a;
    if (surface == 1)               // tipped-up seats, with gangways between the blocks
    {
        float w = fwidth(at.x), seat = fract(at.x / 1.75), gang = mod(at.x, 30.0);
        float gap = mix(smoothstep(0.0, 0.08, seat) * smoothstep(0.0, 0.08, 0.94 - seat), 0.85, clamp(w * 0.9, 0.0, 1.0));
        c *= mix(0.35, 1.0, gap) * mix(0.62, 1.12, at.y) * (0.94 + 0.12 * hash(floor(at.x / 1.75) + floor(world.y * 3.0)));
        c = mix(c, vec3(0.46, 0.47, 0.50) * (0.75 + 0.35 * at.y), step(gang, 3.0));
    }
    else if (surface == 2)          // steps: gangways have a painted edge
    {
        float edge = (1.0 - smoothstep(0.16, 0.22, at.y)) * step(mod(at.x, 30.0), 3.0);
        c = mix(c, vec3(0.92, 0.80, 0.30), edge * 0.8);
    }
    else if (surface == 3)          // rooms behind glass
    {
        float pane = fract(at.x / 6.0), room = floor(at.x / 18.0), w = fwidth(at.x) / 6.0;
        float frame = clamp((0.035 - min(pane, 1.0 - pane)) / max(w, 0.002) + 0.5, 0.0, 1.0);
        float lit = step(0.45, hash(room)) * (0.35 + 0.65 * hash(room + 7.0));
        vec3 warm = mix(vec3(1.0, 0.72, 0.40), vec3(0.92, 0.90, 0.80), hash(room + 3.0));
        c = mix(c, vec3(0.20, 0.22, 0.26), frame);
        c = mix(c, vec3(0.22, 0.34, 0.48), (1.0 - frame) * (1.0 - lamps) * smoothstep(0.0, 8.0, at.y) * 0.8);     // the sky in the glass
        glow = warm * warm * lit * (1.0 - frame) * mix(0.05, 0.70, lamps) * (0.35 + 0.9 * smoothstep(0.5, 5.0, at.y));
    }
    else if (surface == 4)          // lamps: round ones in a panel
    {
        vec2 bulb = fract(at) - 0.5;
        float shine = (1.0 - smoothstep(0.30, 0.46, length(bulb)));
        c = mix(c, vec3(0.82), shine);
        glow = vec3(1.0, 0.98, 0.92) * shine * lamps * 5.0;
    }
    else if (surface == 5)          // bricks
    {
        vec2 brick = vec2(at.x / 1.5 + 0.5 * step(0.5, fract(at.y / 1.2)), at.y / 0.6), w = fwidth(brick);
        vec2 joint = smoothstep(vec2(0.0), vec2(0.1), 0.5 - abs(fract(brick) - 0.5));
        float far = clamp(max(w.x, w.y) * 1.5, 0.0, 1.0);
        c *= mix((0.80 + 0.32 * hash(floor(brick.x) + 17.0 * floor(brick.y))) * mix(0.72, 1.0, joint.x * joint.y), 0.93, far);
    }
    else if (surface == 6)          // ribbed metal
    {
        float w = fwidth(at.x);
        c *= mix(0.84 + 0.24 * smoothstep(0.15, 0.45, abs(fract(at.x / 2.4) - 0.5)), 0.97, clamp(w * 0.6, 0.0, 1.0));
    }
    else if (surface == 7)          // leaves
    {
        float leaf = hash(dot(floor(world * 1.6), vec3(1.0, 57.0, 113.0)));
        c *= 0.82 + 0.36 * leaf;
        n = normalize(n + (leaf - 0.5) * 0.5);
    }
    vec3 albedo = toLinear(c);
    float sun = max(dot(n, sunDirection), 0.0) * sunlit;
    vec3 light = albedo * (SUN * sun + mix(BOUNCE, SKY, n.y * 0.5 + 0.5) * open + standLight(world) * open) + glow;
    result = vec4(finish(haze(light, distance(eye, world))), 1.0);
}
