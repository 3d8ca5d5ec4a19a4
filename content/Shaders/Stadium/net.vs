#version 330
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;     // in meshes of the net
layout(location = 2) in float slack;    // 0 where it is tied to the frame

uniform mat4 viewProjection;
uniform mat4 object;
uniform vec4 _BallPosition;             // where the ball pushes it, seen from the goal
uniform float _MoveNet;

out vec3 world;
out vec2 at;

void main()
{
    vec3 p = (object * vec4(position, 1.0)).xyz, goal = (object * vec4(0.0, 0.0, 0.0, 1.0)).xyz;
    // The whole net gives way, most of all at the ball.
    vec2 from = p.yz - goal.yz - _BallPosition.yz;
    float push = slack * _MoveNet * (0.85 * exp(-dot(from, from) * 0.055) + 0.30 * exp(-dot(from, from) * 0.008));
    p.x += _BallPosition.x * push * 1.5;
    p.yz -= from * push * abs(_BallPosition.x) * 0.05;
    world = p;
    at = place;
    gl_Position = viewProjection * vec4(p, 1.0);
}
