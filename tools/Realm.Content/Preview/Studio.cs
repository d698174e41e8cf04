/*
 * Renders models in software into two buffers, depth and colour, which are finer than the finished
 * picture. Draw poses the nodes, moves each point into the view and hands every triangle to Fill,
 * once for the surface and once more for the outline. Fill keeps the nearest dot and colours it
 * through Sample and Shade. Draw may be called for several models, which then hide one another
 * properly through the shared depth. Develop comes last and averages the fine dots into pixels.
 */
using SkiaSharp;

namespace Realm.Content.Preview;

/// <summary>
/// Draws models without a graphics card, in the look of the game: three bands of light and an outline. Serves for portraits
/// in atlases and for whoever writes a recipe.
/// </summary>
sealed class Studio
{
    /// <summary>
    /// Width and height count fine dots, not finished pixels: a picture of 100 by 50 with finer 3
    /// has 300 by 150. Row 0 is the lowest.
    /// </summary>
    readonly int width, height, finer;
    readonly float[] depth;
    readonly Vector4[] colors;
    /// <summary>
    /// Points from the model towards the light: from the left, above and the front, since smaller z
    /// is nearer to the camera.
    /// </summary>
    static readonly Vector3 Light = Vector3.Normalize(new(-0.46f, 0.68f, -0.57f));

    /// <summary>Pixels for one unit of the model; the origin stands at the given point of the picture, from the lower left.</summary>
    public float Zoom { get; init; } = 100;
    public Vector2 Origin { get; init; }
    /// <summary>
    /// Counted in finished pixels; zero leaves the outline out.
    /// </summary>
    public float OutlinePixels { get; init; } = 2;
    /// <summary>The camera looks down a little, as in the game.</summary>
    public float Tilt { get; init; } = 10;

    public Studio(int width, int height, int finer = 3)
    {
        (this.width, this.height, this.finer) = (width * finer, height * finer, finer);
        depth = new float[this.width * this.height];
        colors = new Vector4[depth.Length];
        // Everything starts infinitely far away, so the first dot drawn at a place wins.
        Array.Fill(depth, float.MaxValue);
    }

    public void Draw(ModelData model, Matrix4x4 place, ClipData? clip = null, float time = 0)
    {
        var nodes = Pose(model, clip, time);
        foreach (var part in model.Parts)
        {
            var mesh = part.Mesh;
            var points = new Vector3[mesh.Positions.Length];
            var normals = new Vector3[points.Length];
            for (int i = 0; i < points.Length; i++)
            {
                Vector3 point = default, normal = default;
                if (part.Bones.Length == 0)
                    (point, normal) = (
                        Vector3.Transform(mesh.Positions[i], nodes[part.Node]),
                        Vector3.TransformNormal(mesh.Normals[i], nodes[part.Node]));
                else
                    for (int bone = 0; bone < 4; bone++)
                    {
                        float weight = mesh.BoneWeights[i][bone];
                        // An unused slot is passed over before its bone index is looked up.
                        if (weight == 0) continue;
                        int index = mesh.BoneIndices[i * 4 + bone];
                        // Vectors multiply from the left, so the point first goes from the rest
                        // pose into the space of the bone and then to where the bone is now. The
                        // weights of a point must add up to 1, as the sum isn't divided
                        // afterwards.
                        var matrix = part.InverseRest[index] * nodes[part.Bones[index]];
                        point += Vector3.Transform(mesh.Positions[i], matrix) * weight;
                        normal += Vector3.TransformNormal(mesh.Normals[i], matrix) * weight;
                    }
                points[i] = View(Vector3.Transform(point, place));
                normals[i] = Vector3.Normalize(Vector3.TransformNormal(normal, place));
            }
            // A mirroring place turns the winding of triangles round. Swapping two corners
            // restores it; otherwise Fill would drop the fronts and draw the backs.
            bool mirrored = place.GetDeterminant() < 0;
            var picture = part.Texture as PictureData;
            var shifted = new Vector3[points.Length];
            for (int i = 0; i < points.Length; i++)
            {
                var side = Turn(normals[i]);
                // Pushes the point outwards on the screen only and leaves its depth alone. Two
                // pixels with finer 3 make up to 6 dots at the rim, and almost none where the
                // surface faces the camera.
                shifted[i] = points[i] + new Vector3(side.X, side.Y, 0) * OutlinePixels * finer;
            }
            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
                if (mirrored) (b, c) = (c, b);
                Fill(points, normals, mesh, picture, a, b, c, false);
                // The corners go in reverse, so only the far sides of the swollen shape are drawn.
                // They lie behind the surface, and just their rim shows around it.
                if (OutlinePixels > 0) Fill(shifted, normals, mesh, picture, a, c, b, true);
            }
        }
    }

    /// <summary>Places of all nodes in the model, at a moment of a clip.</summary>
    public static Matrix4x4[] Pose(ModelData model, ClipData? clip, float time)
    {
        var places = new Matrix4x4[model.Nodes.Length];
        for (int i = 0; i < places.Length; i++)
        {
            var node = model.Nodes[i];
            var (position, rotation, scale) = (node.Position, node.Rotation, node.Scale);
            // Tracks find their node by name. Without a clip, a track or keys of a kind, the node
            // keeps its own rest value.
            if (clip?.Tracks.FirstOrDefault(track => track.Node == node.Name) is { } track)
            {
                if (track.Positions.Length > 0) position = Sample(track.PositionTimes, track.Positions, time, Vector3.Lerp);
                if (track.Rotations.Length > 0) rotation = Sample(track.RotationTimes, track.Rotations, time, Quaternion.Slerp);
                if (track.Scales.Length > 0) scale = Sample(track.ScaleTimes, track.Scales, time, Vector3.Lerp);
            }
            places[i] = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
            // A parent must stand before its children in Nodes, because its place has to be
            // finished here. A negative Parent marks a root.
            if (node.Parent >= 0) places[i] *= places[node.Parent];
        }
        return places;
    }

    static T Sample<T>(float[] times, T[] values, float time, Func<T, T, float, T> mix)
    {
        // Times must ascend. Before the first key the first value holds, and from the last key on
        // the last one does; nothing loops. With keys at 0, 1 and 3, time 1.5 mixes the second and
        // third values by 0.25. The divisor is above zero, as the key before is not later than
        // time and the next one is.
        int next = Array.FindIndex(times, at => at > time);
        return next < 0 ? values[^1]
            : next == 0 ? values[0]
            : mix(values[next - 1], values[next], (time - times[next - 1]) / (times[next] - times[next - 1]));
    }

    /// <summary>
    /// Turns about the x axis, for points and normals alike. At 10 degrees a point one unit further
    /// back rises by 0.17 on the screen, as seen from above.
    /// </summary>
    Vector3 Turn(Vector3 way)
    {
        var (sin, cos) = MathF.SinCos(Tilt * MathF.PI / 180);
        return new(way.X, way.Y * cos + way.Z * sin, way.Z * cos - way.Y * sin);
    }

    Vector3 View(Vector3 point)
    {
        // There is no perspective: depth never changes size. z is scaled like x and y but serves
        // only for comparing.
        var turned = Turn(point) * Zoom * finer;
        return new(turned.X + Origin.X * finer, turned.Y + Origin.Y * finer, turned.Z);
    }

    void Fill(Vector3[] points, Vector3[] normals, MeshData mesh, PictureData? picture, int a, int b, int c, bool outline)
    {
        Vector3 pa = points[a], pb = points[b], pc = points[c];
        // Twice the area, with a sign: corners (0,0), (0,10), (10,0) run clockwise and give -100.
        // The test below also drops slivers, which would otherwise divide by nearly zero.
        float area = (pb.X - pa.X) * (pc.Y - pa.Y) - (pb.Y - pa.Y) * (pc.X - pa.X);
        if (area >= -1e-6f) return;           // fronts run clockwise on the screen
        // Only dots whose centre can lie inside are visited, clipped to the buffers. A left edge
        // at 2.6 gives 3, whose centre is 3.5.
        int left = Math.Max(0, (int)MathF.Ceiling(Math.Min(pa.X, Math.Min(pb.X, pc.X)) - 0.5f));
        int right = Math.Min(width - 1, (int)MathF.Floor(Math.Max(pa.X, Math.Max(pb.X, pc.X)) - 0.5f));
        int low = Math.Max(0, (int)MathF.Ceiling(Math.Min(pa.Y, Math.Min(pb.Y, pc.Y)) - 0.5f));
        int high = Math.Min(height - 1, (int)MathF.Floor(Math.Max(pa.Y, Math.Max(pb.Y, pc.Y)) - 0.5f));
        for (int y = low; y <= high; y++)
            for (int x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                // The share of each corner in this dot. Dividing by the negative area makes all
                // three positive inside the triangle, and they add up to 1.
                float wc = ((pb.X - pa.X) * (py - pa.Y) - (pb.Y - pa.Y) * (px - pa.X)) / area;
                float wb = ((px - pa.X) * (pc.Y - pa.Y) - (py - pa.Y) * (pc.X - pa.X)) / area;
                float wa = 1 - wb - wc;
                if (wa < 0 || wb < 0 || wc < 0) continue;
                float z = pa.Z * wa + pb.Z * wb + pc.Z * wc;
                int at = y * width + x;
                if (z >= depth[at]) continue;
                var uv = mesh.Uvs[a] * wa + mesh.Uvs[b] * wb + mesh.Uvs[c] * wc;
                var color = Sample(picture, uv);
                // Must come before the depth is written, or the clear parts of a picture would
                // hide what lies behind them. The alpha of the corner colours has no say, as they
                // are multiplied in afterwards.
                if (color.W < 0.5f) continue;
                if (mesh.Colors.Length > 0) color *= Color(mesh.Colors[a]) * wa + Color(mesh.Colors[b]) * wb + Color(mesh.Colors[c]) * wc;
                depth[at] = z;
                colors[at] = new(
                    outline
                        ? color.AsVector3() * 0.2f
                        : Shade(color.AsVector3(), Vector3.Normalize(normals[a] * wa + normals[b] * wb + normals[c] * wc)),
                    1);
            }
    }

    Vector3 Shade(Vector3 color, Vector3 normal)
    {
        float lit = Vector3.Dot(normal, Light);
        // Three bands with narrow soft borders: 0.62 in shadow, 0.92 in light and 1.10 where the
        // surface nearly faces the light.
        float band = 0.62f + 0.30f * Step(-0.17f, -0.13f, lit) + 0.18f * Step(0.70f, 0.74f, lit);
        var warm = Vector3.Lerp(new(0.93f, 0.97f, 1.08f), new(1.05f, 1.01f, 0.94f), normal.Y * 0.5f + 0.5f);
        // Brightens surfaces seen edge-on towards white, by up to 0.25 on the lit side and 0.10 on
        // the dark side.
        float edge = Step(0.66f, 0.80f, 1 - MathF.Abs(Turn(normal).Z)) * 0.25f * (lit > 0 ? 1 : 0.4f);
        return Vector3.Lerp(color * warm * band, Vector3.One, edge);
    }

    static float Step(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static Vector4 Color(Color32 color) => new Vector4(color.R, color.G, color.B, color.A) / 255;

    static Vector4 Sample(PictureData? picture, Vector2 uv)
    {
        // White leaves the corner colours as they are.
        if (picture == null) return Vector4.One;
        // v runs upwards but picture rows run down, hence 1 - v. The half puts whole numbers on
        // pixel centres: in a picture 4 wide, u = 0.5 gives 1.5, midway between pixels 1 and 2.
        float x = Math.Clamp(uv.X, 0, 1) * picture.Width - 0.5f, y = (1 - Math.Clamp(uv.Y, 0, 1)) * picture.Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        Vector4 Pixel(int px, int py)
        {
            // Neighbours beyond the border repeat the border pixel.
            int at = (Math.Clamp(py, 0, picture.Height - 1) * picture.Width + Math.Clamp(px, 0, picture.Width - 1)) * 4;
            return new Vector4(picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2], picture.Pixels[at + 3]) / 255;
        }
        return Vector4.Lerp(
            Vector4.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left),
            Vector4.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left),
            y - top);
    }

    /// <summary>The finished picture, with a clear ground.</summary>
    public SKBitmap Develop()
    {
        int w = width / finer, h = height / finer;
        var bitmap = new SKBitmap(new SKImageInfo(w, h, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pixels = new byte[w * h * 4];
        for (int y = 0; y < h; y++)
            for (int x = 0; x < w; x++)
            {
                Vector4 sum = default;
                // Turns the picture over, since its rows run from the top. Colours are clamped
                // before they are summed, so one overbright dot can't outweigh its neighbours.
                for (int j = 0; j < finer; j++)
                    for (int i = 0; i < finer; i++)
                        sum += Vector4.Clamp(colors[((h - 1 - y) * finer + j) * width + x * finer + i], default, Vector4.One);
                // Empty dots count as zero in all four channels, so the average comes out
                // premultiplied, as the bitmap expects: three white dots of nine give about 85 in
                // each channel.
                sum *= 255f / (finer * finer);
                int at = (y * w + x) * 4;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) = ((byte)sum.X, (byte)sum.Y, (byte)sum.Z, (byte)sum.W);
            }
        System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }
}
