// One row of the picture holds one figure: two texels for each joint, then what he looks like.
uniform sampler2D figures;
uniform int firstRow;

const int PLACE = 54, SHAPE = 55, COLOURS = 56, SECOND = 66, TRIM = 67, INK = 68, FACE = 69, FORM = 70, HAIR = 71;

const vec3 HEAD = vec3(0.0, 1.690, -0.002);
const float HEAD_SIZE = 1.13;

vec3 turned(vec4 q, vec3 v) { return v + 2.0 * cross(q.xyz, cross(q.xyz, v) + q.w * v); }
