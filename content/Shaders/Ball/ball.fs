#version 330
#include "light.glsl"

in vec3 world;
in vec3 facing;
in vec3 skin;
in float outline;
out vec4 result;

uniform float white;
uniform float through;
uniform float hidden;

const float G = 1.618034;

// How close this point is to the middle of a panel: it belongs to the closest one.
void panel(vec3 centre, float push, bool dark, inout float first, inout float second, inout bool isDark)
{
    float d = dot(skin, normalize(centre)) + push;
    if (d > first) { second = first; first = d; isDark = dark; }
    else if (d > second) second = d;
}

void main()
{
    // Twelve dark panels on the vertices of an icosahedron, twenty light ones on its faces.
    float first = -2.0, second = -2.0;
    bool isDark = false;
    for (int i = 0; i < 4; i++)
    {
        float a = (i & 1) == 0 ? 1.0 : -1.0, b = (i & 2) == 0 ? 1.0 : -1.0;
        panel(vec3(0.0, a, b * G), 0.0, true, first, second, isDark);
        panel(vec3(a, b * G, 0.0), 0.0, true, first, second, isDark);
        panel(vec3(b * G, 0.0, a), 0.0, true, first, second, isDark);
        panel(vec3(0.0, a / G, b * G), 0.026, false, first, second, isDark);
        panel(vec3(a / G, b * G, 0.0), 0.026, false, first, second, isDark);
        panel(vec3(b * G, 0.0, a / G), 0.026, false, first, second, isDark);
        panel(vec3(a, b, 1.0), 0.026, false, first, second, isDark);
        panel(vec3(a, b, -1.0), 0.026, false, first, second, isDark);
    }
    float width = max(fwidth(first - second), 0.004);
    float seam = smoothstep(0.006, 0.006 + width * 1.5, first - second);
    // From afar it is a white dot: its dark panels would only make it dull.
    float far = smoothstep(35.0, 110.0, distance(eye, world));
    vec3 colour = mix(vec3(0.42 + 0.5 * far), isDark ? mix(vec3(0.1, 0.12, 0.2), vec3(0.75), far) : vec3(0.97, 0.97, 0.95), seam);
    if (white > 0.0) colour *= vec3(1.0, 0.52, 0.10);      // an orange ball is easier to see on snow

    vec3 n = normalize(facing), c = toLinear(colour), v = normalize(eye - world);
    float shade = bodyShadow(world, n, 0.12);
    float sun = max(dot(n, sunDirection), 0.0) * shade;
    vec3 light = SUN * sun + mix(BOUNCE, SKY, n.y * 0.5 + 0.5);
    light = max(light, vec3(white));                       // it would look brown in a player's shadow
    vec3 gloss = SUN * pow(max(dot(n, normalize(v + sunDirection)), 0.0), 40.0) * 0.25 * shade;
    vec3 seen = c * light + gloss;
    seen *= 1.0 - outline * (1.0 - smoothstep(0.6, 0.75, dot(n, v)));
    float clear = through > 0.0 ? mix(through, 1.0, hidden) * smoothstep(60.0, 90.0, distance(eye, world)) : 1.0;
    result = vec4(finish(haze(seen, distance(eye, world))) * clear, clear);
}
