uniform vec3 spill;         // light that the floodlit pitch reflects

vec3 standLight(vec3 p)
{
    float away = length(max(abs(p.xz) - vec2(104.0, 69.0), 0.0)) / 42.0;
    return spill / (1.0 + away * away);
}
