// The head is painted in coordinates of its own: metres from its centre, as if it were life-size.
uniform sampler2D relief;       // fine details of the face: slopes and depth

float spot(vec2 p, vec2 centre, vec2 size) { vec2 d = (p - centre) / size; return exp(-dot(d, d)); }
float within(vec2 p, vec2 centre, vec2 size, float soft) { return 1.0 - smoothstep(1.0 - soft, 1.0 + soft, length((p - centre) / size)); }

// Hair grows where this is above 0: from a slanted line over the forehead with set-back temples, down before the ears and round the nape.
float hairline(vec3 p)
{
    float side = abs(p.x);
    float brow = (p.y - 0.056) * 0.72 - (p.z - 0.060) * 0.70 - 0.009 * exp(-pow((side - 0.046) / 0.014, 2.0)) + 0.010 * smoothstep(0.058, 0.070, side);
    float nape = p.y + 0.066 - max(0.0, p.z + 0.012) * 1.5;
    return min(brow, nape);
}

void paintBeard(inout Surface s, vec3 p, vec3 hair, float amount)
{
    vec2 at = vec2(abs(p.x), p.y);
    float side = clamp((at.x - 0.034) / 0.034, 0.0, 1.0), edge = -0.0625 + 0.058 * side * sqrt(side);
    float cheek = (1.0 - smoothstep(-0.010, 0.006, at.y - edge)) * smoothstep(-0.030, 0.000, p.z) * smoothstep(-0.006, 0.006, at.y + 0.070 + clamp(p.z + 0.005, 0.0, 0.07) * 0.95);
    float lips = 1.0 - within(at, vec2(0.0, -0.0715), vec2(0.0235, 0.0088), 0.18);
    float moustache = within(at + vec2(0.0, at.x * at.x * 9.0), vec2(0.0, -0.0575), vec2(0.030, 0.0068), 0.35);
    float grown = max(cheek, moustache) * lips, grain = texture(cloth, vec2(atan(p.x, p.z) * 0.9, p.y * mix(32.0, 5.0, step(0.6, amount)))).b;
    float cover = smoothstep(0.0, 1.0, grown * (amount * 1.5 - 0.5 * grain * (1.4 - amount)));
    s.colour = mix(s.colour, hair * (0.65 + 0.6 * grain), cover * min(0.86, 0.30 + amount * 0.65));
    s.gloss *= 1.0 - 0.7 * cover;
}

void paintMouth(inout vec3 c, vec2 at, vec3 skin, vec3 face, float pixel)
{
    float smile = face.z, corner = 0.0215 + 0.0040 * smile, along = clamp(at.x / corner, 0.0, 1.0), bow = 1.0 - along * along;
    float line = -0.0702 + 0.0060 * smile * along * along - 0.0008 * (1.0 - smoothstep(0.0, 0.35, along)), gap = face.y * 0.0140 * pow(bow, 0.7);
    float top = line + (0.0050 - 0.0010 * spot(at, vec2(0.0, at.y), vec2(0.004, 1.0))) * pow(bow, 0.6), bottom = line - gap - 0.0064 * sqrt(bow);
    float wide = over(corner - at.x, pixel);
    vec3 lip = mix(skin * vec3(0.84, 0.52, 0.50), vec3(0.60, 0.25, 0.25), 0.18);
    c = mix(c, lip * 0.90, over(top - at.y, pixel * 1.5 + 0.0012) * over(at.y - line, pixel) * wide * 0.8);
    c = mix(c, lip * 1.08, over(line - at.y, pixel) * over(at.y - bottom, pixel * 1.5 + 0.0014) * wide * 0.7);
    vec3 inside = mix(vec3(0.22, 0.05, 0.06), vec3(0.94, 0.92, 0.88), over(at.y - line + min(gap * 0.45, 0.0046), pixel));
    c = mix(c, inside, over(line - at.y, pixel) * over(at.y - line + gap, pixel) * wide * smoothstep(0.0004, 0.0012, gap));
    float seam = (1.0 - smoothstep(0.0003, 0.0012 + pixel, abs(at.y - line))) * over(corner + 0.0016 - at.x, pixel);
    c = mix(c, skin * vec3(0.32, 0.15, 0.13), seam * (1.0 - smoothstep(0.0010, 0.0030, gap)) * 0.85 * clamp(0.0020 / pixel, 0.0, 1.0));
}

// An almond with lids that close over white and iris. Returns how much of it is wet.
float paintEye(inout vec3 c, vec2 at, float side, vec3 skin, vec4 face, float blue, float pixel)
{
    float thin = clamp(0.0020 / pixel, 0.0, 1.0);       // lines thinner than a pixel fade
    vec2 e = at - vec2(0.0328, -0.0106);
    e.y -= e.x * 0.10;
    float wide = clamp(1.0 - pow(abs(e.x) / 0.0165, 2.0), 0.0, 1.0), squint = clamp(face.z, 0.0, 1.0) * 0.28;
    float low = -0.0064 * pow(wide, 0.8) * (1.0 - squint), high = mix(0.0086 * pow(wide, 0.60), low, clamp(face.x + squint * 0.25, 0.0, 1.0));
    float open = over(high - e.y, pixel) * over(e.y - low, pixel) * step(0.001, wide);
    vec2 look = at - vec2(0.0323, -0.0098);
    float away = length(look);
    vec3 iris = mix(vec3(0.22, 0.12, 0.06), vec3(0.27, 0.45, 0.58), blue) * (0.7 + 0.9 * (1.0 - smoothstep(-0.006, 0.004, look.y)));
    vec3 eye = mix(vec3(0.97, 0.95, 0.92), iris, over(0.0073 - away, pixel));
    eye = mix(eye, vec3(0.03, 0.02, 0.02), max(over(0.0036 - away, pixel), 0.6 * (1.0 - smoothstep(0.0, 0.0013, abs(away - 0.0070)))));
    eye *= mix(0.5, 1.0, smoothstep(0.0, 0.0048, high - e.y));
    eye = mix(eye, vec3(1.0), (1.0 - smoothstep(0.0012, 0.0021, length(look - vec2(-0.0024 * side, 0.0028)))));
    c *= 1.0 - 0.25 * (1.0 - smoothstep(0.0, 0.0022, abs(e.y - high - 0.0036))) * wide;
    c = mix(c, eye, open);
    float lash = (1.0 - smoothstep(0.0005, 0.0014 + pixel, abs(e.y - high) - 0.0006 * smoothstep(0.0, 0.016, e.x))) * (1.0 - smoothstep(0.0155, 0.0178, abs(e.x)));
    c = mix(c, vec3(0.06, 0.035, 0.03), lash * 0.95 * thin);
    c = mix(c, skin * 0.42, (1.0 - smoothstep(0.0002, 0.0011, abs(e.y - low))) * wide * 0.45 * thin);
    return open;
}

// Returns how much it covers.
float paintBrow(inout vec3 c, vec2 at, vec3 hair, float raised, float pixel)
{
    float along = clamp((at.x - 0.0120) / 0.0410, 0.0, 1.0);
    float line = 0.0115 + 0.0062 * sin(along * 2.4 + 0.1) - 0.0045 * along + raised * (raised > 0.0 ? 0.0045 : 0.0055 * (1.0 - along) - 0.0010);
    float thick = 0.0032 - 0.0018 * along;
    float brow = (1.0 - smoothstep(thick - 0.0008, thick + 0.0008 + pixel, abs(at.y - line))) * smoothstep(0.0095, 0.0140, at.x) * (1.0 - smoothstep(0.0495, 0.0545, at.x));
    float grain = texture(cloth, vec2(at.x * 9.0 + at.y * 8.0, at.y * 4.0)).b;
    c = mix(c, hair * (0.45 + 0.4 * grain), brow * (0.75 + 0.25 * grain));
    return brow;
}

void paintHead(inout Surface s, vec3 pixel)
{
    vec4 face = data(FACE), style = data(HAIR);
    vec3 p = (rest - HEAD) / HEAD_SIZE, hair = data(COLOURS + LOCKS).rgb, skin = s.colour;
    if (p.y < -0.150) return;
    vec2 at = vec2(abs(p.x), p.y);
    float fine = max(pixel.x, pixel.y) / HEAD_SIZE, front = smoothstep(0.12, 0.40, restNormal.z);

    if (near > 0)
    {
        vec3 r = texture(relief, vec2(0.5 + p.x / 0.18, 0.5 - (p.y + 0.01) / 0.22)).rgb;
        vec3 n = vec3(r.xy * 2.0 - 1.0, 0.0);
        n.z = sqrt(max(0.02, 1.0 - dot(n, n)));
        float fine = front * smoothstep(-0.118, -0.104, p.y);
        s.normal = normalize(mix(s.normal, n, fine));
        s.open *= mix(1.0, r.b, fine);
    }

    // Cheeks, nose and chin are redder.
    float blood = 0.5 * spot(at, vec2(0.044, -0.036), vec2(0.017)) + 0.4 * spot(at, vec2(0.0, -0.040), vec2(0.014, 0.010)) + 0.15 * spot(at, vec2(0.0, -0.100), vec2(0.02, 0.01));
    s.colour *= mix(vec3(1.0), vec3(1.04, 0.76, 0.70), blood * 0.8);
    paintBeard(s, p, hair, style.y);

    vec3 c = s.colour;
    c *= 1.0 - 0.6 * within(at, vec2(0.0066, -0.0495), vec2(0.0038, 0.0020), 0.35);
    paintMouth(c, at, skin, face.xyz, fine);
    float wet = paintEye(c, at, sign(p.x), skin, face, data(FORM).w, fine) * front;
    s.gloss *= 1.0 - paintBrow(c, at, hair, face.w, fine) * front;
    s.colour = mix(s.colour, c, front * mix(1.0, 0.45, smoothstep(0.006, 0.025, fine)));
    s.gloss = mix(s.gloss, 0.9, wet);
    s.sharpness = mix(s.sharpness, 80.0, wet);

    // Short hair is painted on the skin. Locks are separate meshes.
    float grain = texture(cloth, vec2(p.x * 6.0, p.z * 3.0 - p.y * 3.0)).b;
    float grown = smoothstep(-0.005, 0.006, hairline(p) + (grain - 0.5) * 0.005) * style.x;
    s.colour = mix(s.colour, hair * (0.75 + 0.4 * grain), grown);
    s.gloss *= 1.0 - 0.8 * grown;
}
