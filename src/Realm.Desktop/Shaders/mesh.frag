uniform sampler2D picture;
uniform vec4 toCamera;

in vec2 at;
in vec3 facing;
in vec4 tint;
flat in vec4 glow;
flat in vec4 rim;
in float outline;
out vec4 result;

const vec3 light = vec3(-0.46, 0.68, -0.57);        // from the upper left, in front

void main()
{
    vec4 color = texture(picture, at);
#ifdef HOLES
    if (color.a < 0.5) discard;
#endif
#if defined(HOLES) || defined(SOFT)
    color.rgb /= max(color.a, 0.004);
#endif
    color *= tint;
    vec3 own = color.rgb;
    vec3 shade = vec3(1);
    if (rim.w < 0.5)
    {
        vec3 n = normalize(facing);
        float lit = dot(n, light);
        float band = 0.62 + 0.32 * smoothstep(-0.17, -0.13, lit) + 0.16 * smoothstep(0.70, 0.74, lit);
        // Upper sides a little warmer, lower sides a little bluer.
        shade = band * mix(vec3(0.93, 0.97, 1.07), vec3(1.06, 1.01, 0.94), clamp(n.y * 0.5 + 0.62, 0.0, 1.0));
        // Shading with grey alone makes skin and cloth look dusty.
        color.rgb = mix(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.rgb, 1.12);
        float grazing = 1.0 - abs(dot(n, toCamera.xyz));
        // Where a surface turns away within a pixel or two, as between strands of hair, a rim would be loose specks.
        float edge = smoothstep(0.66, 0.80, grazing) * (1.0 - smoothstep(0.08, 0.20, fwidth(grazing)));
        color.rgb = mix(color.rgb * shade, rim.rgb, edge * glow.w * (0.4 + 0.6 * step(0.0, lit)));
    }
    color.rgb = mix(color.rgb + glow.rgb, own * 0.2, outline);
    result = vec4(color.rgb * color.a, color.a);
}
