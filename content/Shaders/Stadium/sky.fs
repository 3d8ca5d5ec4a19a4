#version 330
#include "light.glsl"

in vec3 ray;
out vec4 result;

uniform sampler2D grass;       // its patches serve as clouds
uniform vec3 zenith;
uniform vec3 horizon;
uniform vec3 cloudLight;
uniform float cloudiness;
uniform float stars;
uniform float time;

float hash(vec2 p) { vec3 q = fract(vec3(p.xyx) * 0.1031); q += dot(q, q.yzx + 33.33); return fract((q.x + q.y) * q.z); }

void main()
{
    vec3 d = normalize(ray);
    float up = max(d.y, 0.0), sun = max(dot(d, sunDirection), 0.0);
    // The sky glows on the sun's side; on the other, the haze colours the horizon.
    float side = 0.5 + 0.5 * dot(normalize(d.xz + 0.0001), normalize(sunDirection.xz));
    vec3 c = mix(mix(hazeLight.rgb, horizon, 0.25 + 0.75 * side), zenith, 1.0 - exp(-4.5 * up));
    vec2 at = d.xz / (up + 0.16) + time * 0.0006;
    float broad = texture(grass, at * 0.055).g * 0.50 + texture(grass, at * 0.13 + 0.2).g * 0.28, mass = broad + texture(grass, at * 0.37 + 0.7).g * 0.22;
    float cover = smoothstep(0.66 - cloudiness * 0.3, 0.75 - cloudiness * 0.2, mass) * smoothstep(0.0, 0.12, up);
#if QUALITY == 0
    float lee = 0.5 * (mass - 0.6);
#else
    // The edges of clouds are bright towards the sun, and dark on the other side.
    vec2 ahead = at + normalize(sunDirection.xz) * 0.35;
    float lee = texture(grass, ahead * 0.055).g * 0.50 + texture(grass, ahead * 0.13 + 0.2).g * 0.28 - broad;
#endif
    vec3 lit = mix(zenith, cloudLight, clamp(0.72 - 3.2 * lee, 0.25, 1.0)) + SUN * 0.25 * pow(sun, 8.0);
    c = mix(c, lit, cover * 0.88);
    c += SUN * (0.28 * pow(sun, 24.0) + 2.0 * smoothstep(0.9993, 0.9997, sun)) * (1.0 - stars) * (1.0 - cover * 0.8);
    vec2 cell = at * 90.0;
    c += stars * step(0.994, hash(floor(cell))) * (1.0 - smoothstep(0.05, 0.35, length(fract(cell) - 0.5))) * (1.0 - cover) * smoothstep(0.05, 0.4, up);
    result = vec4(finish(c), 1.0);
}
