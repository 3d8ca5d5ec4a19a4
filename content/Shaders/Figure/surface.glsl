// The material at each point of a figure, and how it is lit.
in vec3 world;
in vec3 rest;
in vec3 restNormal;
in vec4 spin;
in vec3 strand;
flat in int region;
flat in int row;
out vec4 result;

uniform sampler2D cloth;        // the slopes of its folds, and its grain
uniform int near;               // 1 close to the camera, 0 far away
uniform vec3 filmLight;         // towards the lamp next to the camera, which only reaches figures close to it; 0 for none

uniform float lamps;            // how bright the floodlights are; at 1, one of them is the sun

const float FILM = 0.35, ACROSS = 0.45;

struct Surface { vec3 colour, normal; float gloss, sharpness, open; bool skin; };

vec4 data(int i) { return texelFetch(figures, ivec2(i, row), 0); }

// 1 where x is above 0, with an edge one pixel wide.
float over(float x, float pixel) { return clamp(x / pixel + 0.5, 0.0, 1.0); }

vec3 pixelSize() { return fwidth(rest) + 0.0004; }

Surface bare(vec3 colour) { return Surface(colour, normalize(restNormal), 0.09, 18.0, strand.z, true); }
Surface woven(vec3 colour) { return Surface(colour, normalize(restNormal), 0.0, 20.0, strand.z, false); }

vec4 shine(Surface s)
{
    vec4 turn = normalize(spin);
    vec3 n = turned(turn, s.normal), body = turned(turn, normalize(restNormal)), view = normalize(eye - world);
    vec3 albedo = toLinear(s.colour) * (s.skin ? 0.72 : 1.0);
    // The inside of a sleeve is visible through its opening.
    float inside = (1.0 - smoothstep(-0.30, -0.08, dot(body, view)));
    if (inside > 0.5) n = -n;
    float open = s.open * (1.0 - 0.82 * inside), facing = dot(n, sunDirection);
    float lit = (1.0 - inside) * bodyShadow(world, body, data(PLACE).w * (near > 0 ? 0.062 : 0.084));
    float wrap = s.skin ? 0.20 : 0.06, sun = clamp((facing + wrap) / (1.0 + wrap), 0.0, 1.0) * lit;
    vec3 warm = s.skin ? vec3(1.0, 0.78, 0.68) : vec3(1.0);
    vec3 light = albedo * SUN * mix(sun * warm, vec3(sun), smoothstep(0.0, 0.45, sun)) * mix(open, 1.0, 0.6);
    light += albedo * mix(BOUNCE, SKY, n.y * 0.5 + 0.5) * open * mix(0.62, 1.0, clamp(world.y * 0.5, 0.0, 1.0));
    // The floodlights on the other side of the pitch. Menus have none.
    if (lamps >= 1.0 && sunReachSize.x > 0.0) light += albedo * SUN * ACROSS * max(0.0, dot(n, sunDirection * vec3(-1.0, 1.0, -1.0))) * open;
    if (near > 0) light += albedo * (SKY + SUN * 0.25) * FILM * clamp(dot(n, filmLight), 0.0, 1.0) * open;
    float rim = pow(1.0 - clamp(dot(body, view), 0.0, 1.0), 4.0) * (0.25 + 0.75 * max(albedo.r, albedo.g));
    light += (SKY * 0.30 + SUN * 0.14 * lit * step(0.0, facing)) * rim * open;
    light += SUN * s.gloss * lit * open * pow(clamp(dot(n, normalize(view + sunDirection)), 0.0, 1.0), s.sharpness);
    return vec4(finish(light), 1.0);
}
