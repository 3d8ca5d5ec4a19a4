// The colour of the pitch at a point. Shared by the ground and the blades that stand on it.
const vec2 PITCH = vec2(99.0, 64.0), AREA = vec2(68.0, 38.0), GOAL_AREA = vec2(88.5, 21.0);
const float SPOT = 79.0, CIRCLE = 17.4, CORNER = 2.2, LINE = 0.34;

uniform vec2 mown;          // width of the bands along and across; 0 for none
uniform vec2 apron;         // where the grass ends
uniform vec3 turfTint;      // its tint at this time of day
uniform float white;        // how much snow lies between the blades
uniform sampler2D marks;    // lines, wear, and where the sun reaches past the stands

// Blades stand upright, so a low sun still lights them.
float sunOnTurf() { return 0.35 + 0.65 * sunDirection.y; }

vec3 ground(vec2 p) { return texture(marks, p / vec2(256.0, 160.0) + 0.5).rgb; }

// How much of this pixel lies inside a band, along one direction.
float band(float x, float centre, float pixel)
{
    return clamp((min(x + pixel * 0.5, centre + LINE * 0.5) - max(x - pixel * 0.5, centre - LINE * 0.5)) / pixel, 0.0, 1.0);
}
float inside(float x, float limit, float pixel) { return clamp((limit - x) / pixel + 0.5, 0.0, 1.0); }

// Lines, folded into one quarter of the pitch.
float lines(vec2 p, vec2 w)
{
    vec2 q = abs(p), spot = q - vec2(SPOT, 0.0);
    float pixel = length(w) * 0.7, ball = length(p), arc = length(spot);
    float l = max(band(q.y, PITCH.y, w.y) * inside(q.x, PITCH.x + LINE * 0.5, w.x), band(q.x, PITCH.x, w.x) * inside(q.y, PITCH.y, w.y));
    l = max(l, band(q.x, 0.0, w.x) * inside(q.y, PITCH.y, w.y));
    l = max(l, band(q.x, AREA.x, w.x) * inside(q.y, AREA.y + LINE * 0.5, w.y));
    l = max(l, band(q.y, AREA.y, w.y) * inside(AREA.x, q.x, w.x) * inside(q.x, PITCH.x, w.x));
    l = max(l, band(q.x, GOAL_AREA.x, w.x) * inside(q.y, GOAL_AREA.y + LINE * 0.5, w.y));
    l = max(l, band(q.y, GOAL_AREA.y, w.y) * inside(GOAL_AREA.x, q.x, w.x) * inside(q.x, PITCH.x, w.x));
    l = max(l, band(ball, CIRCLE, pixel));
    l = max(l, band(arc, CIRCLE, pixel) * inside(q.x, AREA.x, w.x));
    l = max(l, band(length(q - PITCH), CORNER, pixel) * inside(q.x, PITCH.x, w.x) * inside(q.y, PITCH.y, w.y));
    return max(l, inside(min(arc, ball), 0.45, pixel));
}

// 1 where the blades lean away from the near side, -1 where they lean towards it.
float lean(vec2 p, vec2 w)
{
    float l = 0.0;
    if (mown.x > 0.0) { float f = w.x / mown.x + 0.015; l += smoothstep(-f, f, abs(fract(p.x / mown.x * 0.5 + 0.25) - 0.5) - 0.25) * 2.0 - 1.0; }
    if (mown.y > 0.0) { float f = w.y / mown.y + 0.015, k = smoothstep(-f, f, abs(fract(p.y / mown.y * 0.5 + 0.25) - 0.5) - 0.25) * 2.0 - 1.0; l = mown.x > 0.0 ? l * 0.62 + k * 0.38 : k; }
    return l * inside(max(abs(p.x) - PITCH.x, abs(p.y) - PITCH.y), 2.5, length(w));
}

// Mown grass is light where it leans away from the eye and dark where it leans towards it.
vec3 turf(vec2 p, vec2 w, float worn, float patchy, float viewZ)
{
    float side = lean(p, w) * (0.42 - 0.45 * viewZ);
    vec3 c = turfTint * mix(vec3(0.220, 0.348, 0.134), vec3(0.288, 0.424, 0.166), clamp(0.5 + 0.5 * side, 0.0, 1.0));
    c *= mix(vec3(0.85, 0.92, 0.98), vec3(1.15, 1.08, 0.99), patchy);
    return mix(c, vec3(0.42, 0.42, 0.22), worn * (0.35 + 0.9 * patchy));
}

// Snow is cleared from the pitch: a little of it stays there, and all of it beyond the lines and in the corners of the stands.
vec3 snowed(vec3 c, vec2 p, float tufts, float patchy, float worn)
{
    float beyond = smoothstep(1.5, 6.0, max(abs(p.x) - PITCH.x, abs(p.y) - PITCH.y) + 4.0 * patchy);
    float lies = smoothstep(0.25, 0.85, patchy * 0.25 + tufts * 0.75) * (1.0 - 0.75 * worn);
    return mix(c, vec3(0.86, 0.90, 0.97), white * mix(0.12 + 0.36 * lies, 0.80 + 0.20 * lies, beyond));
}
