// The program has already placed the corners on the screen.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 look;

out vec2 at;
out vec4 tint;
#ifdef GREYS
out float grey;
#endif

void main()
{
    gl_Position = vec4(position, 1);
    at = uv;
    tint = color;
#ifdef GREYS
    grey = look.r;
#endif
}
