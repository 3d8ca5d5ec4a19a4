// Each row of the texture describes one figure: two texels for each joint, then his appearance.
uniform sampler2D figures;
uniform int firstRow;

const int PLACE = 54, SHAPE = 55, COLOURS = 56, SECOND = 66, TRIM = 67, INK = 68, FACE = 69, FORM = 70, HAIR = 71;

const int SKULL = 0, SHIRT = 1, SHORTS = 2, SOCKS = 3, BOOTS = 4, LOCKS = 5, ARMS = 6, HANDS = 7, BARE = 8, COLLAR = 9;

const vec3 HEAD = vec3(0.0, 1.690, -0.002);
const float HEAD_SIZE = 1.13;

vec3 turned(vec4 q, vec3 v) { return v + 2.0 * cross(q.xyz, cross(q.xyz, v) + q.w * v); }

// Clothes and limbs are thicker on a strong man; gloves and a goalkeeper's sleeves only make the limbs thicker.
vec3 grown(vec3 p, vec3 normal, int region, float girth, float build, float thick, bool keeper)
{
    if (region == LOCKS) return p;
    if (region == SHIRT && keeper) thick -= 0.022 * smoothstep(0.270, 0.325, abs(p.x));    // long sleeves are tight
    return p + normal * (thick + build * 0.016 * girth);
}
