#version 330
#include "light.glsl"
#include "skin.glsl"

in vec3 world;
in vec3 rest;
in vec3 restNormal;
in vec4 spin;
in vec3 strand;
flat in int region;
flat in int row;
out vec4 result;

uniform sampler2D prints;       // 8 x 4 cells, each with one player's name and number
uniform sampler2D relief;       // the face's fine shape: slopes, and how deep a spot lies
uniform sampler2D cloth;        // folds as slopes, and grain
uniform int near;               // 1 close to the eye, 0 far away

struct Surface { vec3 colour, normal; float gloss, sharpness, shade; };

vec4 data(int i) { return texelFetch(figures, ivec2(i, row), 0); }

// 1 where x is above 0, soft over one pixel.
float over(float x, float pixel) { return clamp(x / pixel + 0.5, 0.0, 1.0); }

#include "face.glsl"
#include "kit.glsl"

void main()
{
    Surface s = Surface(data(COLOURS + region).rgb, normalize(restNormal), 0.0, 20.0, 1.0);
    vec3 pixel = fwidth(rest) + 0.0004;
    bool covered = (region == 6 || region == 7) && data(HAIR).z > 0.5;     // a keeper's arms and hands
    bool skin = !covered && (region == 0 || region >= 6 && region <= 8);

    if (skin) { s.gloss = 0.09; s.sharpness = 18.0; }
    if (region == 0) paintHead(s, pixel);
    else if (region == 1) paintShirt(s, pixel);
    else if (region == 2) paintShorts(s, pixel);
    else if (region == 3) paintSocks(s, pixel);
    else if (region == 4) paintBoots(s, pixel);
    else if (region == 5)
    {
        float grain = texture(cloth, vec2(strand.x * 0.030, strand.y * 0.12)).b;
        s.colour *= (0.62 + 0.55 * strand.y) * (0.65 + 0.7 * grain);
        s.gloss = 0.16;
        s.sharpness = 22.0;
    }
    if (near > 0 && (region == 1 || region == 2)) fold(s, 0.55);

    vec4 turn = normalize(spin);
    vec3 n = turned(turn, s.normal), body = turned(turn, normalize(restNormal)), view = normalize(eye - world), albedo = toLinear(s.colour) * (skin ? 0.72 : 1.0);
    // Whoever looks into a sleeve sees its inner side.
    float inside = smoothstep(-0.08, -0.30, dot(body, view));
    if (inside > 0.5) n = -n;
    float open = (covered ? 0.9 : strand.z) * s.shade * (1.0 - 0.82 * inside), facing = dot(n, sunDirection);
    float lit = inside > 0.5 ? 0.0 : bodyShadow(world, body, near > 0 ? 0.09 : 0.16);
    float wrap = skin ? 0.20 : 0.06, sun = clamp((facing + wrap) / (1.0 + wrap), 0.0, 1.0) * lit;
    vec3 warm = skin ? vec3(1.0, 0.78, 0.68) : vec3(1.0);
    vec3 light = albedo * SUN * mix(sun * warm, vec3(sun), smoothstep(0.0, 0.45, sun)) * mix(open, 1.0, 0.6);
    light += albedo * mix(BOUNCE, SKY, n.y * 0.5 + 0.5) * open * mix(0.62, 1.0, clamp(world.y * 1.4, 0.0, 1.0));
    float rim = pow(1.0 - clamp(dot(body, view), 0.0, 1.0), 4.0) * (0.25 + 0.75 * max(albedo.r, albedo.g));
    light += (SKY * 0.30 + SUN * 0.14 * lit * step(0.0, facing)) * rim * open;
    light += SUN * s.gloss * lit * open * pow(clamp(dot(n, normalize(view + sunDirection)), 0.0, 1.0), s.sharpness);
    result = vec4(finish(light), 1.0);
}
