uniform sampler2D picture;

in vec2 at;
in vec4 tint;
#ifdef GREYS
in float grey;
#endif
out vec4 result;

void main()
{
    vec4 color = texture(picture, at) * tint;
#ifdef GREYS
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), grey);
#endif
    result = color;
}
