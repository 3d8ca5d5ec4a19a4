// Shirts, shorts, socks and boots, painted by position on the body at rest.
uniform sampler2D prints;       // 8 x 4 cells, each with one player's name and number

const vec3 SHOULDER = vec3(0.172, 1.408, -0.015), ARM = vec3(0.81915, -0.57358, 0.0);
const int PLAIN = 0, STRIPES = 1, HOOPS = 2, HALVES = 3, SASH = 4, BAND = 5, CHEVRON = 6, PINS = 7, SLEEVES = 8;

// 1 inside repeating lines, one of which is in the middle.
float lines(float x, float period, float width, float pixel)
{
    return over(width * 0.5 - abs(fract(x / period + 0.5) - 0.5) * period, pixel);
}

float patternAt(int pattern, vec3 p, float sleeve, vec3 pixel)
{
    float trunk = 1.0 - sleeve;
    if (pattern == STRIPES) return lines(p.x, 0.118, 0.059, pixel.x) * trunk;
    if (pattern == HOOPS) return lines(p.y - 1.285, 0.164, 0.082, pixel.y) * trunk;
    if (pattern == HALVES) return over(-p.x, pixel.x) * trunk;
    if (pattern == SASH) return over(0.052 - abs((p.y - 1.205) * 0.80 - p.x * 0.74), pixel.y) * trunk;
    if (pattern == BAND) return over(0.062 - abs(p.y - 1.225), pixel.y) * trunk;
    if (pattern == CHEVRON) return over(0.052 - abs(p.y - 1.150 - abs(p.x) * 0.80), pixel.y) * trunk;
    if (pattern == PINS) return lines(p.x, 0.066, 0.009, pixel.x) * trunk;
    return pattern == SLEEVES ? sleeve : 0.0;
}

// Name and number are in the player's cell of the sheet; each area of the kit shows its part of that cell.
void print(inout Surface s, vec2 at, vec2 low, vec2 high, float metres, vec3 tint)
{
    if (any(lessThan(at, low)) || any(greaterThan(at, high))) return;
    float cell = data(INK).w;
    if (cell < 0.0) return;
    float level = log2(max(length(fwidth(rest)) * 256.0 / metres, 0.001)) - 0.9;
    vec4 ink = textureLod(prints, (vec2(mod(cell, 8.0), floor(cell / 8.0)) + at) / vec2(8.0, 4.0), level);
    s.colour = s.colour * (1.0 - ink.a) + ink.rgb + tint * ink.a;
}

void paintShirt(inout Surface s, vec3 pixel)
{
    vec4 second = data(SECOND), trim = data(TRIM);
    vec3 q = vec3(abs(rest.x), rest.yz) - SHOULDER;
    float along = dot(q, ARM), arm = step(length(q - ARM * along), 0.100) * step(-0.012, q.x), sleeve = over(along - 0.030, pixel.x) * arm;
    s.colour = mix(s.colour, second.rgb, patternAt(int(second.w + 0.5), rest, sleeve, pixel));
    if (data(HAIR).z < 0.5) s.colour = mix(s.colour, trim.rgb, over(along - 0.178, pixel.x) * arm);
    s.colour *= 1.0 - 0.22 * (1.0 - smoothstep(0.0, 0.0016 + pixel.x * 0.5, abs(along - 0.030))) * arm;

    // Inside the collar.
    vec3 neck = rest - vec3(0.0, 1.405, -0.030), up = vec3(0.0, 0.981, 0.196);
    float rise = dot(neck, up), steep = rise / length(neck - up * rise);
    s.colour = mix(s.colour, trim.rgb * 0.8, step(1.30, steep));

    int collar = int(trim.w + 0.5);
    if (collar == 1 && restNormal.z > 0.0 && rest.y > 1.34)      // a V-neck shows the chest
    {
        float cut = rest.y - 1.375 - abs(rest.x) * 1.55;
        s.colour = mix(s.colour, trim.rgb, over(cut + 0.022, pixel.y));
        s.colour = mix(s.colour, data(COLOURS).rgb * 0.9, over(cut, pixel.y));
    }

    if (collar == 2)                // two flaps, and a buttoned slit
    {
        float front = step(0.0, rest.z), side = abs(rest.x), edge = 0.95 - 0.22 * front * (1.0 - smoothstep(0.012, 0.060, side));
        float flap = over((steep - edge) * 0.08, pixel.y) * max(1.0 - front, over(side - 0.007, pixel.x));
        float slit = front * over(0.0075 - side, pixel.x) * step(1.335, rest.y);
        s.colour *= 1.0 - 0.35 * max((1.0 - smoothstep(0.0, 0.05, abs(steep - edge))) * step(steep, edge), slit);
        s.colour = mix(s.colour, trim.rgb, flap);
        s.colour = mix(s.colour, vec3(0.95), slit * over(0.0028 - length(vec2(rest.x, abs(rest.y - 1.372) - 0.016)), pixel.x));
    }

    // The captain wears his band on the left arm. On a yellow sleeve, it is blue.
    if (data(HAIR).w > 0.5 && rest.x < 0.0)
    {
        vec3 yellow = vec3(0.98, 0.80, 0.10), band = distance(s.colour, yellow) < 0.4 ? vec3(0.08, 0.16, 0.50) : yellow;
        s.colour = mix(s.colour, band, over(0.030 - abs(along - 0.125), pixel.x) * arm);
    }

    if (restNormal.z < -0.15) print(s, vec2(0.5 + rest.x / 0.36, (1.425 - rest.y) / 0.36), vec2(0.01), vec2(0.99), 0.36, vec3(0.0));
    else if (restNormal.z > 0.2) print(s, vec2(0.5 - rest.x / 0.22, 0.30 + (1.305 - rest.y) / 0.22), vec2(0.01, 0.30), vec2(0.99), 0.22, vec3(0.0));
}

void paintShorts(inout Surface s, vec3 pixel)
{
    vec3 trim = data(TRIM).rgb;
    float side = over(0.013 - abs(rest.z + 0.002), pixel.z) * step(0.15, abs(rest.x));
    s.colour = mix(s.colour, trim, max(side, over(0.682 + 0.05 * (abs(rest.x) - 0.11) - rest.y, pixel.y)));
    if (restNormal.z > 0.2 && rest.x < -0.05) print(s, vec2(0.5 - (rest.x + 0.108) / 0.125, 0.30 + (0.795 - rest.y) / 0.125), vec2(0.01, 0.30), vec2(0.99), 0.125, data(INK).rgb);
}

void paintSocks(inout Surface s, vec3 pixel)
{
    s.colour = mix(s.colour, data(TRIM).rgb, over(0.0065 - abs(abs(rest.y - 0.432) - 0.0085), pixel.y));
}

void paintBoots(inout Surface s, vec3 pixel)
{
    vec3 flash = vec3(dot(s.colour, vec3(0.3, 0.6, 0.1)) > 0.75 ? 0.16 : 0.96);
    float sole = over(0.017 - rest.y, pixel.y), tongue = step(0.0, restNormal.y) * over(0.012 - abs(abs(rest.x) - 0.107), pixel.x);
    s.colour = mix(s.colour, flash, over(0.007 - abs(rest.z * 0.55 + rest.y - 0.078), pixel.y) * step(0.02, rest.y) * step(abs(rest.z - 0.06), 0.07) * (1.0 - tongue));
    s.colour = mix(s.colour, flash, 0.8 * tongue * lines(rest.z, 0.017, 0.006, pixel.z) * step(abs(rest.z - 0.055), 0.036));
    s.colour = mix(s.colour, vec3(0.10, 0.10, 0.12), sole);
    s.gloss = 0.35 * (1.0 - sole);
    s.sharpness = 36.0;
}

// The cloth texture contains the folds: the front of the body on the left, the back on the right.
void fold(inout Surface s, float strength)
{
    float front = step(0.0, restNormal.z);
    vec2 at = vec2((rest.x / 0.80 + 0.5 + 1.0 - front) * 0.5, (1.50 - rest.y) / 0.90);
    vec2 slope = texture(cloth, at).rg * 2.0 - 1.0;
    s.normal = normalize(s.normal + vec3(slope, 0.0) * strength * smoothstep(0.0, 0.5, abs(restNormal.z)));
}
