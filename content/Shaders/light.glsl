// Light from the sun, the sky and the ground, and its conversion to screen colours. Every solid surface ends with finish().
uniform vec3 sunDirection;      // towards the sun
uniform vec3 sunLight;
uniform vec3 skyLight;
uniform vec3 groundLight;
uniform vec4 hazeLight;         // colour and greatest density
uniform vec2 hazeReach;         // where it begins, and how far beyond that it would hide everything
uniform vec3 eye;
uniform sampler2D shadowDepth;
uniform sampler2D shadowCover;
uniform mat4 sunMatrix;
uniform sampler2D sunReach;     // blue where the sun reaches the ground past large objects
uniform vec2 sunReachSize;      // 0 where there are none
uniform sampler2D lampCover;    // what the additional lights see, a quarter for each
uniform int lampCount;
uniform mat4 lampMatrix0;
uniform mat4 lampMatrix1;
uniform mat4 lampMatrix2;

#define SUN sunLight
#define SKY skyLight
#define BOUNCE groundLight

vec3 toLinear(vec3 c) { return c * c; }

// Compresses bright colours, then applies gamma, so that no extra pass over the whole frame is needed.
// All channels are scaled by the strongest one, so that shirts keep their colour in the sun.
vec3 finish(vec3 c)
{
    c /= 1.0 + max(max(c.r, max(c.g, c.b)) - 0.45, 0.0) * 0.78;
    c = sqrt(clamp(c, 0.0, 1.0));
    return mix(c, c * c * (3.0 - 2.0 * c), 0.22);
}

vec3 haze(vec3 c, float distance) { return mix(c, hazeLight.rgb, clamp((distance - hazeReach.x) / hazeReach.y, 0.0, hazeLight.a)); }

float coveredFrom(mat4 lamp, vec3 p, vec2 quarter)
{
    vec2 at = (lamp * vec4(p, 1.0)).xy * 0.5 + 0.5;
    if (any(lessThan(at, vec2(0.002))) || any(greaterThan(at, vec2(0.998)))) return 0.0;
    at = at * 0.5 + quarter;
    vec2 s = vec2(0.6, -0.6) / 2048.0;
    return 0.5 * (texture(lampCover, at + s).r + texture(lampCover, at - s).r);
}

// Soft shadow on the ground: nothing lies below it, so it is enough to know whether anything is above.
float groundShadow(vec3 p)
{
    vec2 at = (sunMatrix * vec4(p, 1.0)).xy * 0.5 + 0.5;
    if (any(lessThan(at, vec2(0.0))) || any(greaterThan(at, vec2(1.0)))) return 1.0;
#if QUALITY == 0
    return 1.0 - texture(shadowCover, at).r;
#else
    float s = 1.0 / 2048.0;
    float c = texture(shadowCover, at).r * 2.0 + texture(shadowCover, at + vec2(1.4, 0.5) * s).r + texture(shadowCover, at + vec2(-0.5, 1.4) * s).r
            + texture(shadowCover, at + vec2(-1.4, -0.5) * s).r + texture(shadowCover, at + vec2(0.5, -1.4) * s).r;
    c /= 6.0;
    if (lampCount == 0) return 1.0 - c;
    c += coveredFrom(lampMatrix0, p, vec2(0.0)) + coveredFrom(lampMatrix1, p, vec2(0.5, 0.0)) + coveredFrom(lampMatrix2, p, vec2(0.0, 0.5));
    return 1.0 - c * 0.25;
#endif
}

// Shadow on and between bodies, blended over four texels. The slack prevents a body from casting a shadow on itself.
float bodyShadow(vec3 p, vec3 n, float slack)
{
    float reach = sunReachSize.x > 0.0 ? texture(sunReach, p.xz / sunReachSize + 0.5).b : 1.0;
    vec3 at = (sunMatrix * vec4(p + n * slack + sunDirection * slack, 1.0)).xyz * 0.5 + 0.5;
    if (any(lessThan(at, vec3(0.001))) || any(greaterThan(at, vec3(0.999)))) return reach;
    vec2 t = at.xy * 2048.0 - 0.5;
    ivec2 i = ivec2(floor(t));
    vec2 f = t - vec2(i);
    vec4 d = vec4(texelFetch(shadowDepth, i, 0).r, texelFetch(shadowDepth, i + ivec2(1, 0), 0).r, texelFetch(shadowDepth, i + ivec2(0, 1), 0).r, texelFetch(shadowDepth, i + ivec2(1, 1), 0).r);
    vec4 lit = step(vec4(at.z), d);
    return reach * mix(mix(lit.x, lit.y, f.x), mix(lit.z, lit.w, f.x), f.y);
}
