/*
 * Builds the parts of a model as meshes. A piece begins in a static maker such as Ball, Limb or
 * Block, goes through chained calls that, Mirrored apart, change it in place and return it, and
 * ends in Join, which finishes the pieces and lays them end to end in one mesh. Points, Uvs,
 * Colors, Weights and Normals share one index per point, and Triangles holds three such indexes
 * per face. Shade, Picture and On look at points where they lie at that moment, so their order
 * among the shape steps matters.
 */
namespace Realm.Content.Modelling;

/// <summary>
/// A piece of a model: made as a simple body, then bent, coloured and given to bones. Normals follow the final shape.
/// Space as in the game: x right, y up, the front at +z.
/// </summary>
sealed class Solid
{
    /// <summary>
    /// Several points may lie at one place, as at a seam where the uv jumps; Finish therefore
    /// matches them by place, not by index.
    /// </summary>
    public readonly List<Vector3> Points = [];
    public readonly List<Vector2> Uvs = [];
    public readonly List<int> Triangles = [];
    /// <summary>
    /// Empty until Finish works it out; shape steps after that don't update it.
    /// </summary>
    public Vector3[] Normals = [];
    /// <summary>
    /// Empty stands for white; EnsureColors fills in one entry per point before Shade, Picture or
    /// Finish use it.
    /// </summary>
    public Color32[] Colors = [];
    /// <summary>Weight of each named bone at a point; they add up to 1.</summary>
    public (string Bone, float Weight)[][] Weights = [];
    /// <summary>Edges sharper than this angle stay visible in the shading.</summary>
    float crease = 180;

    // ---- bodies

    /// <summary>A ball with a radius for each axis.</summary>
    public static Solid Ball(Vector3 middle, Vector3 radius, int around = 16, int rings = 10)
    {
        // Half a circle from the lowest point to the highest: with 10 rings, i = 5 is 90 degrees
        // and gives (1, 0), the equator.
        var profile = new Vector2[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            float angle = MathF.PI * i / rings;
            profile[i] = new(MathF.Sin(angle), -MathF.Cos(angle));
        }
        return Lathe(profile, around).Map(p => middle + p * radius);
    }

    public static Solid Ball(float x, float y, float z, float radius, int around = 14, int rings = 8) =>
        Ball(new(x, y, z), new(radius), around, rings);

    /// <summary>Turns an outline of (radius, height) points about the y axis, from the lowest point up.</summary>
    public static Solid Lathe(ReadOnlySpan<Vector2> profile, int around = 16)
    {
        var solid = new Solid();
        // Each ring has around + 1 points. The last lies on the first but has u = 0 instead of 1,
        // or a picture would run backwards across the closing strip. The angle starts at the back,
        // so u = 0.5 is the front. v goes by ring number, not by height.
        for (int ring = 0; ring < profile.Length; ring++)
            for (int i = 0; i <= around; i++)
            {
                float angle = MathF.Tau * i / around;
                solid.Points.Add(new(MathF.Sin(angle) * profile[ring].X, profile[ring].Y, -MathF.Cos(angle) * profile[ring].X));
                solid.Uvs.Add(new(1 - (float)i / around, (float)ring / (profile.Length - 1)));
            }
        for (int ring = 0; ring + 1 < profile.Length; ring++)
            for (int i = 0; i < around; i++)
            {
                // b lies right above a: with 16 around, ring 1 and i = 2 give a = 19 and b = 36.
                int a = ring * (around + 1) + i, b = a + around + 1;
                // A ring of radius 0 is a single place, so a triangle with two corners on it has
                // no area and is left out.
                if (profile[ring].X > 0) solid.Triangle(a, b + 1, a + 1);
                if (profile[ring + 1].X > 0) solid.Triangle(a, b, b + 1);
            }
        return solid;
    }

    public static Solid Lathe(int around, params (float Radius, float Height)[] profile) =>
        Lathe(Array.ConvertAll(profile, point => new Vector2(point.Radius, point.Height)), around);

    /// <summary>A round limb between two points, thick at each end as told, with round ends.</summary>
    public static Solid Limb(Vector3 from, Vector3 to, float thickFrom, float thickTo, int around = 10)
    {
        // Made upright at the origin, then turned, then moved, as the turn goes about the origin.
        // The round ends reach past both points: length 1 with 0.2 and 0.1 spans heights from -0.2
        // to 1.1. The two points must differ, or there is no direction to normalize.
        float length = Vector3.Distance(from, to);
        var profile = new List<Vector2>();
        for (int i = 0; i <= 3; i++)
        {
            float angle = MathF.PI / 2 * i / 3;
            profile.Add(new(MathF.Sin(angle) * thickFrom, -MathF.Cos(angle) * thickFrom));
        }
        // The only ring between the two ends, with their mean thickness; without it nothing there
        // could follow a bend.
        profile.Add(new((thickFrom + thickTo) / 2, length / 2));
        for (int i = 3; i >= 0; i--)
        {
            float angle = MathF.PI / 2 * i / 3;
            profile.Add(new(MathF.Sin(angle) * thickTo, length + MathF.Cos(angle) * thickTo));
        }
        return Lathe(profile.ToArray(), around).Turn(Between(Vector3.UnitY, Vector3.Normalize(to - from))).Move(from);
    }

    /// <summary>A tube along a curve through points; thickness by the way done, 0 to 1.</summary>
    public static Solid Tube(Vector3[] path, Func<float, float> thickness, int around = 8, int steps = 12)
    {
        var solid = new Solid();
        var side = Vector3.UnitX;
        for (int ring = 0; ring <= steps; ring++)
        {
            float t = (float)ring / steps;
            var at = Along(path, t);
            // The direction comes from a point shortly before and one shortly after; at the ends
            // one of them is held at 0 or 1.
            var way = Vector3.Normalize(Along(path, MathF.Min(1, t + 0.02f)) - Along(path, MathF.Max(0, t - 0.02f)));
            // Takes out of the last ring's side what runs along the new direction, so each ring
            // stands square to the path and turns as little as possible against the one before.
            // The path must not set out along x, where nothing of the first side would be left.
            side = Vector3.Normalize(side - way * Vector3.Dot(side, way));
            var up = Vector3.Cross(way, side);
            for (int i = 0; i <= around; i++)
            {
                float angle = MathF.Tau * i / around;
                solid.Points.Add(at + (side * MathF.Cos(angle) + up * MathF.Sin(angle)) * thickness(t));
                solid.Uvs.Add(new((float)i / around, t));
            }
        }
        for (int ring = 0; ring < steps; ring++)
            for (int i = 0; i < around; i++)
            {
                int a = ring * (around + 1) + i, b = a + around + 1;
                solid.Triangle(a, a + 1, b + 1);
                solid.Triangle(a, b + 1, b);
            }
        // The two lids look opposite ways, so they are wound in opposite order.
        solid.Close(0, around, false);
        solid.Close(steps * (around + 1), around, true);
        return solid;
    }

    void Close(int first, int around, bool end)
    {
        var middle = Vector3.Zero;
        // Leaves out the ring's doubled last point, which would pull the middle toward the seam.
        for (int i = 0; i < around; i++) middle += Points[first + i] / around;
        int centre = Points.Count;
        Points.Add(middle);
        Uvs.Add(new(0.5f));
        for (int i = 0; i < around; i++)
            if (end) Triangle(centre, first + i, first + i + 1);
            else Triangle(centre, first + i + 1, first + i);
    }

    /// <summary>A box whose edges and corners are round.</summary>
    public static Solid Block(Vector3 middle, Vector3 size, float round = 0.2f)
    {
        const int steps = 4;
        // Rows of points across a cube face from -1 to 1. For round 0.2 they are -1, -0.8, 0, 0.8
        // and 1, so the rounding begins exactly at a row.
        float[] rows = [-1, round - 1, 0, 1 - round, 1];
        var solid = new Solid();
        Vector3[] axes = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        foreach (var axis in axes)
        {
            // Shifting the coordinates gives a direction square to the axis. With v from the cross
            // product all six faces have the same handedness, so one winding serves them all.
            var u = new Vector3(axis.Y, axis.Z, axis.X);
            var v = Vector3.Cross(axis, u);
            int first = solid.Points.Count;
            for (int i = 0; i <= steps; i++)
                for (int j = 0; j <= steps; j++)
                {
                    var cube = axis + u * rows[i] + v * rows[j];
                    // The core is the nearest point of a smaller cube, and the surface lies at the
                    // distance round from it. For round 0.2 the corner (1, 1, 1) has its core at
                    // 0.8 and ends near 0.915 on each axis, while (1, 0, 0) stays in place.
                    var core = Vector3.Clamp(cube, new(round - 1), new(1 - round));
                    // With round 0 a point is its own core, and normalizing the zero vector
                    // between them would give NaN.
                    var point = core + (cube == core ? Vector3.Zero : Vector3.Normalize(cube - core) * round);
                    solid.Points.Add(middle + point * size / 2);
                    solid.Uvs.Add(new((float)i / steps, (float)j / steps));
                }
            for (int i = 0; i < steps; i++)
                for (int j = 0; j < steps; j++)
                {
                    int a = first + i * (steps + 1) + j;
                    solid.Triangle(a, a + steps + 2, a + 1);
                    solid.Triangle(a, a + steps + 1, a + steps + 2);
                }
        }
        return solid;
    }

    /// <summary>A flat outline given thickness, with a slanted rim; points run around it, seen from the front.</summary>
    public static Solid Plate(Vector2[] outline, float thick, float rim = 0.03f)
    {
        var solid = new Solid();
        int count = outline.Length;
        var middle = Vector2.Zero;
        foreach (var point in outline) middle += point / count;
        // Front and back are drawn in by the rim; the full outline lies between them at depth 0,
        // so the edge slants to both sides.
        foreach (var (depth, inset) in new[] { (thick / 2, rim), (0f, 0f), (-thick / 2, rim) })
            foreach (var point in outline)
            {
                var inward = middle - point;
                // Goes toward the middle by inset, but at most 0.9 of the way, so that no point
                // passes it. The 0.001 avoids a division by zero for a point on the middle itself.
                var p = point + inward * MathF.Min(0.9f, inset / MathF.Max(inward.Length(), 0.001f));
                solid.Points.Add(new(p, depth));
                solid.Uvs.Add(p);
            }
        // These two, at count * 3 and count * 3 + 1, are the centres of the front and back fans.
        // The fans fit only outlines whose edges can all be seen from the average of their points.
        solid.Points.Add(new(middle, thick / 2));
        solid.Points.Add(new(middle, -thick / 2));
        solid.Uvs.Add(middle);
        solid.Uvs.Add(middle);
        float area = 0;
        // Twice the signed area. Its sign tells which way the outline runs, and a negative one
        // swaps a and b below, so either direction gives faces that look outward.
        for (int i = 0; i < count; i++) area += outline[i].X * outline[(i + 1) % count].Y - outline[(i + 1) % count].X * outline[i].Y;
        for (int i = 0; i < count; i++)
        {
            int a = i, b = (i + 1) % count;
            if (area < 0) (a, b) = (b, a);
            for (int ring = 0; ring < 2; ring++)
            {
                solid.Triangle(ring * count + a, (ring + 1) * count + a, (ring + 1) * count + b);
                solid.Triangle(ring * count + a, (ring + 1) * count + b, ring * count + b);
            }
            solid.Triangle(count * 3, a, b);
            solid.Triangle(count * 3 + 1, count * 2 + b, count * 2 + a);
        }
        return solid.Crease(40);
    }

    // Clockwise as seen from outside, in the left-handed space.
    void Triangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    // ---- shape

    public Solid Map(Func<Vector3, Vector3> place)
    {
        // The triangles stay as they are, so a place that mirrors, such as a negative size on one
        // axis, would turn the body inside out; Mirrored swaps corners for that.
        for (int i = 0; i < Points.Count; i++) Points[i] = place(Points[i]);
        return this;
    }

    public Solid Move(float x, float y, float z) => Move(new(x, y, z));
    public Solid Move(Vector3 by) => Map(point => point + by);
    public Solid Size(float x, float y, float z) => Map(point => point * new Vector3(x, y, z));
    public Solid Turn(Quaternion turn) => Map(point => Vector3.Transform(point, turn));

    /// <summary>Degrees about z, then x, then y, around a point.</summary>
    public Solid Turn(float x, float y, float z, Vector3 around = default) =>
        Map(point => Vector3.Transform(point - around, Degrees(x, y, z)) + around);

    /// <summary>The mirror image across the middle plane of the body, with bones of the other side.</summary>
    public Solid Mirrored()
    {
        // A new piece; this one stays unchanged. Mirroring reverses the winding, so the second and
        // third corner of each triangle change places. Normals are left for Finish.
        var other = new Solid { crease = crease, Colors = [.. Colors] };
        other.Points.AddRange(Points.Select(point => point with { X = -point.X }));
        other.Uvs.AddRange(Uvs);
        for (int i = 0; i < Triangles.Count; i += 3) other.Triangle(Triangles[i], Triangles[i + 2], Triangles[i + 1]);
        other.Weights = Array.ConvertAll(Weights, at => Array.ConvertAll(at, weight => (OtherSide(weight.Bone), weight.Weight)));
        return other;
    }

    /// <summary>
    /// The letter must stand between spaces: "Bip001 R Hand" becomes "Bip001 L Hand", while names
    /// without a side stay the same.
    /// </summary>
    public static string OtherSide(string bone) =>
        bone.Contains(" R ") ? bone.Replace(" R ", " L ") : bone.Contains(" L ") ? bone.Replace(" L ", " R ") : bone;

    public Solid Crease(float degrees)
    {
        crease = degrees;
        return this;
    }

    // ---- look

    /// <summary>One colour of the model's <see cref="Skin"/>.</summary>
    public Solid Paint(Vector2 color)
    {
        // Every point gets the same uv, so calling this after Picture would wipe the picture out.
        for (int i = 0; i < Uvs.Count; i++) Uvs[i] = color;
        return this;
    }

    /// <summary>Shows a picture on the triangles that lie wholly in a region and one colour on the others.</summary>
    public Solid Picture(Func<Vector3, bool> region, Func<Vector3, Vector2> place, Vector2 color)
    {
        // Corners of shown triangles are copied once each, because a neighbour outside the region
        // may need the same point with the plain colour. Weights get no entries for the copies, so
        // On has to come after this. The copies lie at the old places, so the shading shows no
        // seam.
        var shown = new Dictionary<int, int>();
        int count = Points.Count;
        EnsureColors();
        var colors = new List<Color32>(Colors);
        for (int face = 0; face < Triangles.Count; face += 3)
        {
            if (!region(Points[Triangles[face]]) || !region(Points[Triangles[face + 1]]) || !region(Points[Triangles[face + 2]])) continue;
            for (int i = face; i < face + 3; i++)
            {
                int corner = Triangles[i];
                if (!shown.TryGetValue(corner, out int copy))
                {
                    shown[corner] = copy = Points.Count;
                    Points.Add(Points[corner]);
                    Uvs.Add(place(Points[corner]));
                    colors.Add(colors[corner]);
                }
                Triangles[i] = copy;
            }
        }
        for (int i = 0; i < count; i++) Uvs[i] = color;
        Colors = [.. colors];
        return this;
    }

    /// <summary>Darkens or lightens by place: 1 leaves the colour, 0 is black.</summary>
    public Solid Shade(Func<Vector3, float> light)
    {
        EnsureColors();
        for (int i = 0; i < Points.Count; i++)
        {
            // Values above 1 count as 1, which also keeps the bytes from overflowing. Calls
            // multiply: two of 0.5 take 255 to 127 and then to 63.
            float value = Math.Clamp(light(Points[i]), 0, 1);
            var color = Colors[i];
            Colors[i] = new((byte)(color.R * value), (byte)(color.G * value), (byte)(color.B * value), color.A);
        }
        return this;
    }

    void EnsureColors()
    {
        if (Colors.Length == 0) Colors = [.. Enumerable.Repeat(Color32.White, Points.Count)];
    }

    // ---- bones

    public Solid On(string bone) => On(_ => [(bone, 1)]);

    /// <summary>Runs from one bone to another; 0 belongs to the first, 1 to the second.</summary>
    public Solid On(string first, string second, Func<Vector3, float> part) => On(point =>
    {
        // A part of 0.25 gives 0.75 to the first bone and 0.25 to the second; at the ends only one
        // bone is listed, without a weight of 0 for the other.
        float t = Math.Clamp(part(point), 0, 1);
        return t <= 0 ? [(first, 1)] : t >= 1 ? [(second, 1)] : [(first, 1 - t), (second, t)];
    });

    public Solid On(Func<Vector3, (string, float)[]> weights)
    {
        // Replaces all earlier weights.
        Weights = [.. Points.Select(weights)];
        return this;
    }

    // ---- finish

    public static Solid Join(IEnumerable<Solid> pieces)
    {
        var all = new Solid();
        var normals = new List<Vector3>();
        var colors = new List<Color32>();
        var weights = new List<(string, float)[]>();
        foreach (var piece in pieces)
        {
            // Must run before the lists are copied, as it fills in colours and weights and may
            // change the number of points.
            piece.Finish();
            int first = all.Points.Count;
            all.Points.AddRange(piece.Points);
            all.Uvs.AddRange(piece.Uvs);
            // Corners count within their own piece: after 100 points of earlier pieces, corner 3
            // becomes 103.
            all.Triangles.AddRange(piece.Triangles.Select(corner => corner + first));
            normals.AddRange(piece.Normals);
            colors.AddRange(piece.Colors);
            weights.AddRange(piece.Weights);
        }
        (all.Normals, all.Colors, all.Weights) = ([.. normals], [.. colors], [.. weights]);
        return all;
    }

    /// <summary>Works out the normals. Points at one place share theirs, unless the edge there is sharper than the crease.</summary>
    void Finish()
    {
        EnsureColors();
        // Join lays the weights along the points, so a piece given to no bone still needs an entry
        // for each point.
        if (Weights.Length == 0) On("");
        // The cross products below keep their length, twice the area of the face, so large faces
        // count for more in a normal.
        var faces = new Vector3[Triangles.Count / 3];
        var atPlace = new Dictionary<(int, int, int), List<int>>();
        for (int face = 0; face < faces.Length; face++)
        {
            var (a, b, c) = (Points[Triangles[face * 3]], Points[Triangles[face * 3 + 1]], Points[Triangles[face * 3 + 2]]);
            // Clockwise in a left-handed space: this product points outward.
            faces[face] = Vector3.Cross(b - a, c - a);
            for (int corner = 0; corner < 3; corner++)
            {
                var key = Place(Points[Triangles[face * 3 + corner]]);
                if (!atPlace.TryGetValue(key, out var list)) atPlace[key] = list = [];
                list.Add(face);
            }
        }
        if (crease >= 180)
        {
            // Keeps the points as they are. One at a place that no triangle touches gets a normal
            // straight up.
            Normals = [.. Points.Select(point => Unit(
                atPlace.TryGetValue(Place(point), out var list) ? list.Aggregate(Vector3.Zero, (sum, face) => sum + faces[face]) : Vector3.UnitY))];
            return;
        }
        // Each face gets its own corners; equal ones are joined again.
        float limit = MathF.Cos(crease * MathF.PI / 180);
        // The old lists are set aside first, as Points and Uvs are filled anew while corners still
        // refer to old indexes. Points that no triangle uses drop out here.
        var (points, uvs, colors, weights, normals) = (Points.ToArray(), Uvs.ToArray(), Colors, Weights, new List<Vector3>());
        var (newColors, newWeights) = (new List<Color32>(), new List<(string, float)[]>());
        var known = new Dictionary<(int, Vector3), int>();
        Points.Clear();
        Uvs.Clear();
        for (int i = 0; i < Triangles.Count; i++)
        {
            int old = Triangles[i];
            var own = Unit(faces[i / 3]);
            // Sums the faces at this place that lean away from the corner's own face by no more
            // than the crease. For 40 degrees the limit is about 0.766: faces 30 degrees apart
            // (0.866) blend, faces 90 degrees apart (0) keep an edge.
            var normal = Unit(atPlace[Place(points[old])].Where(face => Vector3.Dot(Unit(faces[face]), own) >= limit)
                .Aggregate(Vector3.Zero, (sum, face) => sum + faces[face]));
            if (!known.TryGetValue((old, normal), out int index))
            {
                known[(old, normal)] = index = Points.Count;
                Points.Add(points[old]);
                Uvs.Add(uvs[old]);
                normals.Add(normal);
                newColors.Add(colors[old]);
                newWeights.Add(weights[old]);
            }
            Triangles[i] = index;
        }
        (Normals, Colors, Weights) = ([.. normals], [.. newColors], [.. newWeights]);
    }

    /// <summary>
    /// A grid of 1/4000, so that tiny rounding differences still meet: 0.5 and 0.50001 both give
    /// 2000.
    /// </summary>
    static (int, int, int) Place(Vector3 point) =>
        ((int)MathF.Round(point.X * 4000), (int)MathF.Round(point.Y * 4000), (int)MathF.Round(point.Z * 4000));

    /// <summary>
    /// A vector of almost no length has no direction and would normalize to NaN, so it counts as
    /// up.
    /// </summary>
    static Vector3 Unit(Vector3 way) => way.LengthSquared() > 1e-20f ? Vector3.Normalize(way) : Vector3.UnitY;

    // ---- help

    public static Quaternion Degrees(float x, float y, float z)
    {
        const float degree = MathF.PI / 180;
        // Motion and Rig make their bone turns with this too, so another order of axes here would
        // change the clips as well.
        return Quaternion.CreateFromYawPitchRoll(y * degree, x * degree, z * degree);
    }

    static Quaternion Between(Vector3 from, Vector3 to)
    {
        float dot = Vector3.Dot(from, to);
        // Opposite directions would leave a quaternion of zeros below. The half turn about x is
        // right only for a from square to x, such as the y axis that Limb passes.
        if (dot < -0.9999f) return Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);
        var cross = Vector3.Cross(from, to);
        // Both directions must have length 1. For a right angle, dot is 0 and the cross product
        // has length 1, so w becomes 0.707, the cosine of half the angle.
        return Quaternion.Normalize(new(cross, 1 + dot));
    }

    /// <summary>A smooth curve through points.</summary>
    public static Vector3 Along(Vector3[] path, float t)
    {
        // With four points, t = 0.5 gives at = 1.5, so i = 1 and f = 0.5. At t = 1 the clamp keeps
        // i = 2 and f becomes 1, which yields the last point exactly. At least two points are
        // needed.
        float at = t * (path.Length - 1);
        int i = Math.Clamp((int)at, 0, path.Length - 2);
        float f = at - i;
        // The curve runs from b to c, and a and d set its slope there; at the ends of the path the
        // end point stands in for the missing neighbour.
        Vector3 a = path[Math.Max(0, i - 1)], b = path[i], c = path[i + 1], d = path[Math.Min(path.Length - 1, i + 2)];
        return 0.5f * (2 * b + (c - a) * f + (2 * a - 5 * b + 4 * c - d) * f * f + (3 * b - 3 * c + d - a) * f * f * f);
    }
}
