// Who sits where, what he wears and what he is doing right now.
uniform sampler2D seats;        // position, and a number: sun and side in its whole part, a random value in its fraction
uniform int firstSeat;
uniform float time;
uniform vec2 joy;               // of the home and the away side: 0 calm .. 1 goal
uniform vec3 homeShirt;
uniform vec3 homeScarf;
uniform vec3 awayShirt;
uniform vec3 awayScarf;
uniform vec3 sunInStands;
uniform vec3 skyInStands;

struct Fan { vec3 seat; float seed, up, hop, size; vec3 shirt, scarf, skin, hair, sun, shade; };

vec3 streetwear(float s)
{
    float k = fract(s * 7.31);
    if (k < 0.26) return vec3(0.84, 0.84, 0.82);
    if (k < 0.46) return vec3(0.16, 0.19, 0.28);
    if (k < 0.58) return vec3(0.34, 0.46, 0.62);
    if (k < 0.67) return vec3(0.80, 0.66, 0.38);
    if (k < 0.80) return vec3(0.42, 0.42, 0.46);
    if (k < 0.90) return vec3(0.66, 0.24, 0.24);
    return vec3(0.36, 0.50, 0.38);
}

Fan fanOf(int instance)
{
    int i = firstSeat + instance, wide = textureSize(seats, 0).x;
    vec4 data = texelFetch(seats, ivec2(i % wide, i / wide), 0);
    Fan f;
    f.seat = data.xyz;
    f.seed = fract(data.w);
    int traits = int(data.w);
    bool away = (traits & 2) > 0;
    float sun = float(traits & 1), mirth = away ? joy.y : joy.x, s = f.seed;

    // Moods run through the stands, so that neighbours get up together.
    float wave = sin(f.seat.x * 0.045 + time * 0.23) + sin(f.seat.z * 0.06 - time * 0.19 + f.seat.y * 0.1);
    float mood = fract(s * 91.7 + floor(time * (0.35 + s * 0.5) + s * 9.0) * 0.37);
    f.up = step(1.0 - 0.10 - 0.05 * wave - mirth * 0.95, mood);
    f.hop = f.up * abs(sin(time * (5.2 + s) + s * 40.0)) * (0.12 + 1.0 * mirth);
    f.size = 0.93 + 0.15 * fract(s * 17.0);

    float loyal = step(fract(s * 29.0), away ? 0.86 : 0.56);
    vec3 club = away ? awayShirt : homeShirt, second = away ? awayScarf : homeScarf;
    f.shirt = mix(streetwear(s), fract(s * 61.0) < 0.78 ? club : second, loyal);
    f.scarf = mix(club, second, step(0.5, fract(s * 43.0)));
    f.shirt *= f.shirt * (0.80 + 0.4 * fract(s * 71.0));
    f.scarf *= f.scarf;
    float tone = fract(s * 53.0);
    f.skin = mix(vec3(0.72, 0.44, 0.31), vec3(0.16, 0.08, 0.05), tone * tone);
    f.hair = mix(vec3(0.018, 0.014, 0.012), vec3(0.28, 0.17, 0.07), pow(fract(s * 37.0), 4.0));
    f.sun = sunInStands * sun;
    f.shade = skyInStands + standLight(f.seat);
    return f;
}
