#version 330
#include "light.glsl"

in vec3 world;
in vec2 at;
out vec4 result;

uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;       // scale, offset
uniform float lamps;

void main()
{
    vec3 c = toLinear(texture(_MainTex, vec2(at.x, 1.0 - at.y) * _MainTex_ST.xy + _MainTex_ST.zw).rgb);
    // Lit from within, with the fine dots of its lamps visible from close up.
    vec2 bulb = fract(at * vec2(640.0, 40.0)) - 0.5, w = fwidth(at * vec2(640.0, 40.0));
    float dots = mix(1.25 - 1.3 * length(bulb), 0.85, clamp(max(w.x, w.y) * 1.4, 0.0, 1.0));
    vec3 light = c * dots * mix(1.25, 1.45, lamps) + vec3(0.006);
    result = vec4(finish(haze(light, distance(eye, world))), 1.0);
}
