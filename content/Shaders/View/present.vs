#version 330
out vec2 at;

// One triangle that covers the whole frame.
void main()
{
    vec2 p = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    at = p * 0.5 + 0.5;
    gl_Position = vec4(p, 0.0, 1.0);
}
