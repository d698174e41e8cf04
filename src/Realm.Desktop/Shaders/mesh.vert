// One drawn part of a model. Each instance has a record in the float texture: five rows of values, then three rows for each
// of its placements. The second half of every mesh is its outline, a hull with the triangles turned round.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;        // w: 1 on the outline
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 weights;

uniform sampler2D rows;
uniform int firstRow;
uniform int recordRows;
uniform mat4 view;
uniform vec4 depthAxis;                     // distance in front of the camera = dot(xyz, point) + w
uniform vec4 measures;                      // x: outline pixel in world units, y: thickness of a slice of depth

out vec2 at;
out vec3 facing;
out vec4 tint;
flat out vec4 glow;                         // w: strength of the rim
flat out vec4 rim;                          // w: 1 without light bands
out float outline;

vec4 row(int index) { return texelFetch(rows, ivec2(index & 1023, index >> 10), 0); }

void main()
{
    int first = firstRow + gl_InstanceID * recordRows;
    vec4 tintAlpha = row(first), uvScaleOffset = row(first + 2), slice = row(first + 4);
    glow = row(first + 1);
    rim = row(first + 3);

    int place = first + 5;
    vec4 x, y, z;
#ifdef BENDS
    ivec4 bone = place + ivec4(bones) * 3;
    x = weights.x * row(bone.x);
    y = weights.x * row(bone.x + 1);
    z = weights.x * row(bone.x + 2);
    for (int i = 1; i < 4; i++)
    {
        if (weights[i] == 0.0) continue;
        x += weights[i] * row(bone[i]);
        y += weights[i] * row(bone[i] + 1);
        z += weights[i] * row(bone[i] + 2);
    }
#else
    x = row(place);
    y = row(place + 1);
    z = row(place + 2);
#endif
    vec4 point = vec4(position, 1);
    vec3 world = vec3(dot(x, point), dot(y, point), dot(z, point));
    facing = normalize(vec3(dot(x.xyz, normal.xyz), dot(y.xyz, normal.xyz), dot(z.xyz, normal.xyz)));
    outline = normal.w;

    vec4 placed = view * vec4(world, 1);
    float distance = dot(depthAxis.xyz, world) + depthAxis.w;
    // Only the part of the normal that lies in the view pushes, so the line is equally wide all around.
    if (outline > 0.5) placed.xy += (view * vec4(facing, 0)).xy * measures.x * slice.w;
    // Each actor has its own slice of the depth buffer, and its distances are spread over that.
    float inside = clamp((distance - slice.y) * slice.z + 0.5, 0.0, 1.0);
    // A little behind its surface, or the outline would break through in dots where two surfaces nearly touch.
    if (outline > 0.5) inside = min(inside + 0.006, 1.0);
    gl_Position = vec4(placed.xy, (slice.x + inside * measures.y) * 2.0 - 1.0, 1);
    // Without an outline its triangles shrink to a point outside the view.
    if (outline > 0.5 && slice.w <= 0.0) gl_Position = vec4(2, 2, 2, 1);

    at = uv * uvScaleOffset.xy + uvScaleOffset.zw;
    tint = vec4(color.rgb * tintAlpha.rgb, color.a * tintAlpha.a);
}
