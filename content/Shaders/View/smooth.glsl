uniform sampler2D picture;
uniform vec2 pixel;

float bright(vec3 c) { return dot(c, vec3(0.30, 0.59, 0.11)); }

// Blends along edges: where neighbours differ in brightness, colours are taken along the edge instead of across it.
vec3 smoothed(vec2 at)
{
    vec3 c = texture(picture, at).rgb;
    float nw = bright(texture(picture, at + vec2(-0.5, 0.5) * pixel).rgb), ne = bright(texture(picture, at + vec2(0.5, 0.5) * pixel).rgb);
    float sw = bright(texture(picture, at + vec2(-0.5, -0.5) * pixel).rgb), se = bright(texture(picture, at + vec2(0.5, -0.5) * pixel).rgb), m = bright(c);
    float low = min(m, min(min(nw, ne), min(sw, se))), high = max(m, max(max(nw, ne), max(sw, se)));
    if (high - low < max(0.045, high * 0.12)) return c;
    vec2 way = vec2((sw + se) - (nw + ne), (nw + sw) - (ne + se));
    float least = max((nw + ne + sw + se) * 0.03, 0.008);
    way = clamp(way / (min(abs(way.x), abs(way.y)) + least), -6.0, 6.0) * pixel;
    vec3 near = 0.5 * (texture(picture, at - way * 0.1667).rgb + texture(picture, at + way * 0.1667).rgb);
    vec3 far = near * 0.5 + 0.25 * (texture(picture, at - way * 0.5).rgb + texture(picture, at + way * 0.5).rgb);
    float f = bright(far);
    return f < low || f > high ? near : far;
}
