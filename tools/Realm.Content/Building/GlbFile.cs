/*
 * Reads a binary glTF model into the builder's own nodes, parts and clips. Read first looks into
 * the file's JSON for compression it must refuse, then loads the model, lists the nodes, reads
 * meshes and movements against that list, and measures the result to warn of odd sizes and add a
 * box. A node's place in the list is its number everywhere: parents, parts and bones refer to it,
 * while clips refer to nodes by name. Faults are thrown as ContentException; doubts only go to the
 * warn callback. PicturesOf stands apart and finds the picture files beside a model.
 */
using System.Buffers.Binary;
using System.Text.Json;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Realm.Content.Building;

/// <summary>
/// Models from other tools. Their space is right-handed, ours is left-handed: x changes its sign and the triangles turn round.
/// Movements keep their names; one whose name begins like a lasting one goes on without an end.
/// </summary>
static class GlbFile
{
    const float ThinnestBox = 0.1f;

    /// <summary>
    /// Compared as beginnings, with case: "run_fast" loops because of "run", while "Run" plays
    /// once.
    /// </summary>
    static readonly string[] Lasting =
    [
        "idel", "run", "ride_idel", "ride_run", "ride_falling", "bike", "falling", "float", "climb", "sprint", "rush",
        "fish_idel", "fishing", "fish_drag", "rest", "power",
    ];

    /// <summary>What is worn or held: nobody points at it, and it need not move by itself.</summary>
    static readonly string[] Worn = ["model/weapon/", "model/wing/", "model/role/head/", "model/role/hair/", "model/role/hat/"];

    static readonly Dictionary<string, string> Packings = new()
    {
        ["KHR_draco_mesh_compression"] = "Draco", ["EXT_meshopt_compression"] = "meshopt", ["KHR_texture_basisu"] = "Basis",
    };

    /// <summary>Where a hero's body carries what it holds and wears.</summary>
    const string Chest = "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1";
    /// <summary>
    /// Full paths from a root node down, which WarnOfNodes compares whole.
    /// </summary>
    static readonly string[] BodyNodes =
    [
        Chest + "/Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand/weapon_hand",
        Chest + "/Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm/Bip001 L Forearm/Bip001 L Hand",
        Chest + "/wing_back", "head_pos",
    ];

    static Vector3 Flip(Vector3 way) => way with { X = -way.X };
    /// <summary>
    /// Mirroring x keeps a turn about x and reverses those about y and z. A quarter turn about y
    /// takes +z to +x; flipped, it takes +z to -x, which is the mirror image of the same movement.
    /// </summary>
    static Quaternion Flip(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    /// <summary>
    /// The mirror is its own inverse, so one goes back to the file's space, the place does its work
    /// there, and the other returns to ours. Applied on one side only, it would leave the result in
    /// the wrong space.
    /// </summary>
    static Matrix4x4 Flip(Matrix4x4 place)
    {
        var mirror = Matrix4x4.CreateScale(-1, 1, 1);
        return mirror * place * mirror;
    }

    public static ModelData Read(string file, string name, Action<string> warn)
    {
        try
        {
            // Must come before Load, whose own complaint about a packed file would end in the
            // general message below.
            RefusePacked(file);
            return Read(Load(file), file, name, warn);
        }
        catch (FileNotFoundException missing)
        {
            throw new ContentException(file, 0, $"{Path.GetFileName(missing.FileName)} belongs to it and is not there");
        }
        // The reader names the paragraph that is broken, which helps nobody who draws.
        catch (Exception fault) when (fault is ModelException or JsonException or ArgumentException or InvalidOperationException)
        {
            throw new ContentException(file, 0, "it does not keep to the rules of its format: open it in a modelling program and export it again");
        }
    }

    static ModelData Read(ModelRoot root, string file, string name, Action<string> warn)
    {
        var order = Nodes(root, file);
        if (order.Count == 0) throw new ContentException(file, 0, "there is no scene in it");

        // These numbers are positions in order, and nodes is built in the same order, so they
        // index both. Anything put in front of the list or taken out of it would make parents,
        // parts and bones point at the wrong node.
        var numbers = order.Select((node, i) => (node, i)).ToDictionary(pair => pair.node, pair => pair.i);
        var nodes = order.Select((node, i) =>
        {
            // The scale is passed on without a flip: mirroring on both sides leaves a scale along
            // the axes as it was.
            var place = node.LocalTransform.GetDecomposed();
            int parent = node.VisualParent == null ? -1 : numbers[node.VisualParent];
            // Clips and paths find nodes by name, so a nameless one gets a name from its number.
            return new BoneData(node.Name ?? $"node{i}", parent, Flip(place.Translation), Flip(place.Rotation), place.Scale);
        }).ToArray();

        var pictures = new Dictionary<Image, PictureData>();
        // A mesh gives one part for each of its primitives, and is read again for each node that
        // carries it. The shared pictures dictionary keeps an image from being decoded more than
        // once.
        var parts = order.Where(node => node.Mesh != null)
            .SelectMany(node => node.Mesh.Primitives.Select(part => ReadPart(file, node, part, numbers, pictures))).ToArray();
        if (parts.Length == 0) throw new ContentException(file, 0, "there is no mesh in it");
        ClipData[] clips = [.. root.LogicalAnimations.Select(movement => ReadClip(movement, numbers, nodes))];
        if (clips.Length > 0 && !Array.Exists(clips, clip => clip.Name == "idel"))
            warn($"{file}: warning: it will stand frozen: none of its movements ({string.Join(", ", clips.Select(clip => clip.Name))}) "
                + "is called idel; content/ART.md lists the names");
        // Measured in the standing pose rather than the modelled one, since outstretched arms
        // would widen both the size check and the box.
        var (low, high) = ModelBounds.Of(Standing(nodes, clips), parts);
        WarnOfSize(file, name, high - low, warn);
        // The box sits at the middle of the bounds, and its scale is their size. It goes at the
        // end so that the numbers already given stay true. A flat model of 2 by 0 by 3 gets a box
        // of 2 by 0.1 by 3. A model that brings its own node called box keeps that one.
        if (!Array.Exists(nodes, node => node.Name == "box") && !Array.Exists(Worn, name.StartsWith))
            nodes = [.. nodes, new("box", -1, (low + high) / 2, Quaternion.Identity, Vector3.Max(high - low, new(ThinnestBox)))];
        WarnOfNodes(file, name, nodes, warn);
        return new() { Name = name, Nodes = nodes, Parts = parts, Clips = clips };
    }

    /// <summary>Parents first. A scene may begin in the middle of a tree: what its parents do to it counts all the same.</summary>
    static List<Node> Nodes(ModelRoot root, string file)
    {
        var order = new List<Node>();
        var met = new HashSet<Node>();
        // Without a default scene the list stays empty, and Read reports it.
        foreach (var node in root.DefaultScene?.VisualChildren ?? []) Visit(Top(node));
        return order;

        void Visit(Node node)
        {
            // A scene may list a node as well as one of its ancestors; the second visit must not
            // number it again.
            if (!met.Add(node)) return;
            order.Add(node);
            foreach (var child in node.VisualChildren) Visit(child);
        }

        Node Top(Node node)
        {
            // A sound chain climbs fewer steps than there are nodes. With 5 nodes the longest
            // takes 4 steps, so a sixth can only mean a circle, which would otherwise never end.
            for (int steps = root.LogicalNodes.Count; node.VisualParent is { } parent; node = parent)
                if (--steps < 0) throw new ContentException(file, 0, "its nodes hang on each other in a circle");
            return node;
        }
    }

    /// <summary>Faults that keep nothing out: tangents are not read, faulty normals are worked out anew, and a scene may begin anywhere.</summary>
    static readonly string[] Harmless = ["TANGENT", "NORMAL", "Root nodes cannot be children"];

    static ModelRoot Load(string file)
    {
        // The whole text of the fault is searched, inner exceptions included. A fault that
        // mentions nothing harmless goes on to the handlers in Read.
        try { return ModelRoot.Load(file); }
        catch (Exception fault) when (fault.ToString() is var told && Array.Exists(Harmless, harmless => told.Contains(harmless, StringComparison.OrdinalIgnoreCase)))
        {
            // This drops every check, not only the one that failed, so ReadPart has to test the
            // normals for itself.
            return ModelRoot.Load(file, ValidationMode.Skip);
        }
    }

    /// <summary>Pictures that lie beside the model and are part of it all the same.</summary>
    public static IEnumerable<string> PicturesOf(string file)
    {
        // Runs only when the result is enumerated. A file that is not binary glTF gives null here
        // and therefore no pictures.
        JsonNode? text;
        try { text = Text(file); }
        // Reading the model tells what is wrong with it.
        catch (Exception error) when (error is JsonException or ContentException) { yield break; }
        // Pictures inside the model have no uri or one that begins with "data:". The others are
        // escaped, so "red%20skin.png" is looked up as "red skin.png"; one that is not there is
        // passed over, and loading the model reports it.
        foreach (var picture in text?["images"] as JsonArray ?? [])
            if (picture?["uri"]?.ToString() is { } name && !name.StartsWith("data:", StringComparison.Ordinal)
                && Path.Combine(Path.GetDirectoryName(file)!, Uri.UnescapeDataString(name)) is var path && File.Exists(path))
                yield return path;
    }

    /// <summary>As it stands when nothing happens: many are modelled with their arms stretched out.</summary>
    static BoneData[] Standing(BoneData[] nodes, ClipData[] clips)
    {
        // Without an idel the first clip stands in for it; without clips the nodes stay as
        // modelled.
        if ((Array.Find(clips, clip => clip.Name == "idel") ?? clips.FirstOrDefault()) is not { } first) return nodes;
        // Several nodes may share a name, and a dictionary would throw on the second track, so the
        // first one counts for all of them.
        var tracks = first.Tracks.GroupBy(track => track.Node).ToDictionary(group => group.Key, group => group.First());
        // Takes the first key of each kind. A kind without keys leaves the node's own value, so a
        // track that only turns does not move the node to zero.
        return Array.ConvertAll(nodes, node => !tracks.TryGetValue(node.Name, out var track) ? node : node with
        {
            Position = track.Positions is [var place, ..] ? place : node.Position,
            Rotation = track.Rotations is [var turn, ..] ? turn : node.Rotation,
            Scale = track.Scales is [var size, ..] ? size : node.Scale,
        });
    }

    static void WarnOfSize(string file, string name, Vector3 size, Action<string> warn)
    {
        const float Smallest = 0.1f, Largest = 8;
        float longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        // A person of 1.8 exported in centimetres measures 180 and is caught above; one shrunk a
        // hundredfold measures 0.018 and is caught below. Exactly 0.1 and 8 still pass.
        if (name.StartsWith("model/", StringComparison.Ordinal) && longest is < Smallest or > Largest)
            warn(FormattableString.Invariant(
                $"{file}: warning: it is {size.Y:0.###} high and {size.X:0.###} wide; a person is 1.8 high, and a map 8. Was it exported in another unit?"));
    }

    static void WarnOfNodes(string file, string name, BoneData[] nodes, Action<string> warn)
    {
        // Bodies: "model/role/1001/model/1001.glb".
        if (name.Split('/') is not ["model", "role", var number, "model", _] || !number.All(char.IsAsciiDigit)) return;
        // The whole path has to agree: under an extra root named "Armature" the same bones count
        // as lacking.
        string[] lacking = [.. BodyNodes.Where(path => !Array.Exists(nodes, node => PathOf(node) == path))];
        if (lacking.Length > 0)
            warn($"{file}: warning: a weapon, head, hair or wings will not show, since it lacks {string.Join(", ", lacking)}; content/ART.md lists the nodes");

        string PathOf(BoneData node) => node.Parent < 0 ? node.Name : PathOf(nodes[node.Parent]) + "/" + node.Name;
    }

    /// <summary>The reader would call such a file malformed, which sends its author the wrong way.</summary>
    static void RefusePacked(string file)
    {
        // Only extensions that the file cannot do without are refused; one that is merely listed
        // as used does not stop the build.
        foreach (var needed in Text(file)?["extensionsRequired"]?.AsArray() ?? [])
            if (Packings.TryGetValue($"{needed}", out string? packing))
                throw new ContentException(file, 0, $"it is compressed with {packing}, which the builder cannot read: export it without");
    }

    /// <summary>What the file says of itself; null when it is of another kind.</summary>
    static JsonNode? Text(string file)
    {
        const int WholeAt = 8, LengthAt = 12, TextAt = 20;
        var bytes = File.ReadAllBytes(file).AsSpan();
        // Has to come before the lengths are read, as they lie within these first 20 bytes.
        if (bytes.Length < TextAt || !bytes.StartsWith("glTF"u8)) return null;
        uint length = BinaryPrimitives.ReadUInt32LittleEndian(bytes[LengthAt..]);
        // Both lengths are claims of the file and are held against the bytes that are there: 1,000
        // bytes leave room for at most 980 of text. Only then do the cast and the slice below stay
        // in range.
        if (length > bytes.Length - TextAt || BinaryPrimitives.ReadUInt32LittleEndian(bytes[WholeAt..]) > bytes.Length) throw new ContentException(file, 0, "it is cut short");
        return JsonNode.Parse(bytes.Slice(TextAt, (int)length));
    }

    static ModelPart ReadPart(string file, Node node, MeshPrimitive part, Dictionary<Node, int> numbers, Dictionary<Image, PictureData> pictures)
    {
        string name = node.Mesh.Name ?? node.Name ?? "mesh";
        var points = part.GetVertexAccessor("POSITION")?.AsVector3Array() ?? throw new ContentException(file, 0, $"mesh {name} has no points");
        int count = points.Count;
        // Corners are kept as 16-bit numbers. With 65,535 points the highest number is 65,534, so
        // the casts below lose nothing.
        if (count > ushort.MaxValue) throw new ContentException(file, 0, $"mesh {name} has {count} points; 65,535 are the most");
        if (part.DrawPrimitiveType is not (PrimitiveType.TRIANGLES or PrimitiveType.TRIANGLE_FAN or PrimitiveType.TRIANGLE_STRIP))
            throw new ContentException(file, 0, $"mesh {name} is not made of triangles");

        var positions = points.Select(Flip).ToArray();
        // Mirroring turns the front of a triangle to the back; swapping the last two corners, 0 1
        // 2 to 0 2 1, turns it forward again. Fans and strips arrive here already split into
        // single triangles.
        ushort[] triangles = [.. part.GetTriangleIndices().SelectMany(corner => new[] { (ushort)corner.A, (ushort)corner.C, (ushort)corner.B })];
        // Normals needs both the mirrored points and the swapped corners: with only one of the
        // two, the normals would point inwards.
        var normals = part.GetVertexAccessor("NORMAL")?.AsVector3Array().Select(Flip).ToArray() ?? Normals(positions, triangles);
        // Lengths between 0.5 and 2 are accepted. The test is written as a negation so that NaN
        // fails it too. One bad normal has all of the part's normals worked out anew.
        if (Array.Exists(normals, normal => !(normal.LengthSquared() is > 0.25f and < 4))) normals = Normals(positions, triangles);
        // The picture's vertical axis runs the other way: 0.25 becomes 0.75. Without coordinates
        // every corner gets 0, 0.
        var uvs = part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array().Select(uv => new Vector2(uv.X, 1 - uv.Y)).ToArray() ?? new Vector2[count];

        // The material's plain colour goes into the corners.
        var channel = part.Material?.FindChannel("BaseColor");
        var tint = channel?.Color ?? Vector4.One;
        var own = part.GetVertexAccessor("COLOR_0")?.AsColorArray();
        // Stays empty when there are neither corner colours nor a tint. Otherwise both are
        // multiplied while they still count light, and only the product is converted.
        Color32[] colors = own == null && tint == Vector4.One ? []
            : [.. Enumerable.Range(0, count).Select(i => Color((own?[i] ?? Vector4.One) * tint))];
        PictureData? picture = null;
        // The first part that uses an image settles its name and whether it repeats. A missing
        // sampler counts as repeating, and only the horizontal wrap is asked.
        if (channel?.Texture?.PrimaryImage is { } image && !pictures.TryGetValue(image, out picture))
            pictures[image] = picture = PictureFile.Read(image.Content.Content.ToArray(), image.Name ?? name,
                repeat: channel.Value.TextureSampler is not { WrapS: not TextureWrapMode.REPEAT });     // the format's usual way

        int[] bones = [];
        Matrix4x4[] rest = [];
        byte[] indices = [];
        Vector4[] weights = [];
        // If the skin, the joints or the weights are missing, all four arrays stay empty and the
        // part hangs on its node alone.
        if (node.Skin is { } skin && part.GetVertexAccessor("JOINTS_0")?.AsVector4Array() is { } joints
            && part.GetVertexAccessor("WEIGHTS_0")?.AsVector4Array() is { } given)
        {
            if (skin.JointsCount > 255) throw new ContentException(file, 0, $"mesh {name} hangs on {skin.JointsCount} bones; 255 are the most");
            // Corners name a bone by its place in the skin; this list turns that place into a node
            // number, and rest runs parallel to it.
            bones = [.. Enumerable.Range(0, skin.JointsCount).Select(i => numbers[skin.GetJoint(i).Joint])];
            rest = [.. Enumerable.Range(0, skin.JointsCount).Select(i => Flip(skin.GetJoint(i).InverseBindMatrix))];
            (indices, weights) = (new byte[count * 4], new Vector4[count]);
            for (int i = 0; i < count; i++)
            {
                // The heaviest bone first: the card stops at a weight of 0.
                var order = Enumerable.Range(0, 4).OrderByDescending(k => given[i][k]).ToArray();
                // Weights are scaled to a sum of 1. Joints 4, 7, 0, 0 with weights 0.2, 0.6, 0, 0
                // are stored as 7, 4, 0, 0 with 0.75, 0.25, 0, 0. The lower limit avoids a
                // division by zero when all weights are 0.
                float sum = Math.Max(1e-6f, Vector4.Dot(given[i], Vector4.One));
                for (int k = 0; k < 4; k++)
                {
                    indices[i * 4 + k] = (byte)joints[i][order[k]];
                    weights[i][k] = given[i][order[k]] / sum;
                }
            }
        }
        // The bounds are those of the mesh before its node moves it. Aggregate throws on an empty
        // list, which Read reports as a broken file.
        var mesh = new MeshData
        {
            Name = name, Positions = positions, Normals = normals, Uvs = uvs, Colors = colors, Triangles = triangles,
            BoneIndices = indices, BoneWeights = weights,
            Min = positions.Aggregate(Vector3.Min), Max = positions.Aggregate(Vector3.Max),
        };
        return new(name, mesh, picture, numbers[node], bones, rest);
    }

    /// <summary>The format's colours count light; ours, like those of pictures, are sRGB.</summary>
    static Color32 Color(Vector4 color)
    {
        // Values outside 0 to 1 would not fit a byte. Light of 0.5 is stored as 188, while an
        // alpha of 0.5 takes no curve and becomes 128.
        color = Vector4.Clamp(color, Vector4.Zero, Vector4.One);
        return new(Seen(color.X), Seen(color.Y), Seen(color.Z), Byte(color.W));

        static byte Seen(float light) => Byte(light <= 0.0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f);
        static byte Byte(float part) => (byte)MathF.Round(part * 255);
    }

    static Vector3[] Normals(Vector3[] points, ushort[] triangles)
    {
        var sums = new Vector3[points.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            // The length of the cross product grows with the triangle's area, so large faces bend
            // a shared corner's normal more than small ones.
            var face = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            foreach (int corner in new[] { a, b, c }) sums[corner] += face;
        }
        // Corners without a triangle, or whose faces cancel out, have no direction to normalize;
        // they point up.
        return Array.ConvertAll(sums, sum => sum == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(sum));
    }

    static ClipData ReadClip(Animation movement, Dictionary<Node, int> numbers, BoneData[] nodes)
    {
        // Nodes outside the scene have no number, so their channels are dropped.
        var moved = movement.Channels.Where(channel => channel.TargetNode != null && numbers.ContainsKey(channel.TargetNode));
        var tracks = moved.GroupBy(channel => channel.TargetNode).Select(group =>
        {
            (float, Vector3)[] positions = [], scales = [];
            (float, Quaternion)[] turns = [];
            // A channel moves one property, so the other samplers are null; the up to three
            // channels of a node come together in one track, and a kind without a channel stays
            // empty.
            foreach (var channel in group)
            {
                if (channel.GetTranslationSampler() is { } moves) positions = Keys(moves, movement.Duration);
                if (channel.GetRotationSampler() is { } rotations) turns = Keys(rotations, movement.Duration);
                if (channel.GetScaleSampler() is { } sizes) scales = Keys(sizes, movement.Duration);
            }
            return new ClipTrack
            {
                Node = nodes[numbers[group.Key]].Name,
                PositionTimes = [.. positions.Select(key => key.Item1)], Positions = [.. positions.Select(key => Flip(key.Item2))],
                RotationTimes = [.. turns.Select(key => key.Item1)], Rotations = [.. turns.Select(key => Flip(key.Item2))],
                ScaleTimes = [.. scales.Select(key => key.Item1)], Scales = [.. scales.Select(key => key.Item2)],
            };
        });
        // A nameless movement becomes the standing one, and by that name it loops as well.
        string name = movement.Name ?? "idel";
        bool lasts = Lasting.Any(start => name.StartsWith(start, StringComparison.Ordinal));
        return new() { Name = name, Length = movement.Duration, Loop = lasts, Tracks = [.. tracks] };
    }

    /// <summary>Straight ways keep their keys; curves and steps are followed at 30 keys a second.</summary>
    static (float, T)[] Keys<T>(IAnimationSampler<T> sampler, float length)
    {
        if (sampler.InterpolationMode == AnimationInterpolationMode.LINEAR) return [.. sampler.GetLinearKeys()];
        var curve = sampler.CreateCurveSampler();
        // Half a second gives 15 steps and so 16 keys, with both ends included. Rounding up keeps
        // the steps no longer than a thirtieth of a second, and the minimum of 1 avoids dividing
        // by zero for a clip without length.
        int count = Math.Max(1, (int)MathF.Ceiling(length * 30));
        return [.. Enumerable.Range(0, count + 1).Select(i => (length * i / count, curve.GetPoint(length * i / count)))];
    }
}
