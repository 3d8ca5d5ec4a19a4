#version 330
#include "light.glsl"
#include "turf.glsl"

// Grass near the camera. The mesh only numbers its blades; each calculates its own position on a grid that moves with the camera.
layout(location = 0) in vec2 blade;     // number in its tuft, and corner: left, right, tip

uniform mat4 viewProjection;
uniform vec2 corner;            // the grid's first cell
uniform int columns;            // tufts in a row of the grid
uniform float cell;             // width of the area around each blade
uniform float reach;
uniform float time;
uniform sampler2D grass;

const int TUFT = 16;            // blades along a side of a tuft

out vec3 world;
out vec3 tint;
out float tip;

float hash(vec2 p) { vec3 q = fract(vec3(p.xyx) * 0.1031); q += dot(q, q.yzx + 33.33); return fract((q.x + q.y) * q.z); }

void main()
{
    int number = int(blade.x + 0.5), part = int(blade.y + 0.5), tuft = gl_InstanceID;
    vec2 at = corner + vec2(float(tuft % columns * TUFT + number % TUFT), float(tuft / columns * TUFT + number / TUFT));
    float a = hash(at), b = hash(at + 71.7), c = hash(at + 13.1);
    vec2 p = (at + vec2(a, b)) * cell;
    float away = distance(eye.xz, p), fade = clamp((reach - away) / (reach * 0.45), 0.0, 1.0);
    if (fade <= 0.0 || abs(p.x) > apron.x || abs(p.y) > apron.y) { gl_Position = vec4(2.0, 2.0, 2.0, 1.0); return; }

    vec2 w = vec2(0.06);
    float mowed = lean(p, w), angle = a * 6.283, high = (0.10 + 0.085 * c) * fade;
    vec2 side = vec2(cos(angle), sin(angle)) * (0.0075 + 0.004 * b + away * 0.00042);
    vec2 wind = vec2(sin(time * 1.9 + p.x * 0.7 + p.y * 0.3), cos(time * 1.3 + p.y * 0.6)) * 0.007;
    vec2 bend = vec2(sin(b * 6.283), cos(b * 6.283)) * 0.042 + vec2(0.0, mowed * 0.035) + wind;
    world = vec3(p.x, 0.0, p.y);
    if (part == 0) world.xz -= side;
    else if (part == 1) world.xz += side;
    else world += vec3(bend.x, high, bend.y);
    tip = part == 2 ? 1.0 : 0.0;

    float patchy = textureLod(grass, p * 0.0071, 2.0).g;
    vec3 known = textureLod(marks, p / vec2(256.0, 160.0) + 0.5, 0.0).rgb;
    vec3 base = turf(p, w, known.g, patchy, normalize(eye - vec3(p.x, 0.0, p.y)).z);
    if (white > 0.0) base = snowed(base, p, b, textureLod(grass, p.yx * 0.063 + 0.3, 2.0).g, known.g);
    tint = mix(base, vec3(0.86, 0.88, 0.84), lines(p, w)) * mix(1.0, part == 2 ? 1.16 + 0.42 * c : 0.62 + 0.2 * c, fade);
    gl_Position = viewProjection * vec4(world, 1.0);
}
