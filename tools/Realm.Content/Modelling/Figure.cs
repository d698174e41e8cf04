/*
 * Gathers solids and turns them into one skinned mesh with its skeleton, picture and clips. Add
 * and Pair collect the pieces; Build joins them, checks the points, places the mesh among the
 * rig's nodes and binds it to the bones that its weights name. The order of those bone names is
 * shared by the points' indices, the list of bones and the rest matrices, and has to stay the same
 * in all three.
 */
namespace Realm.Content.Modelling;

/// <summary>Puts pieces, skeleton, skin and movements together into a model.</summary>
sealed class Figure(string name, Rig rig, Skin skin)
{
    readonly List<Solid> pieces = [];

    public string Name { get; } = name;
    public Rig Rig { get; } = rig;
    public Skin Skin { get; } = skin;

    public void Add(params Solid[] solids) => pieces.AddRange(solids);

    /// <summary>Adds a piece and its mirror image.</summary>
    public void Pair(params Solid[] solids)
    {
        foreach (var solid in solids)
        {
            pieces.Add(solid);
            pieces.Add(solid.Mirrored());
        }
    }

    /// <param name="box">What can be tapped and hit: middle and size; kept as the node "box".</param>
    public ModelData Build(IEnumerable<Motion> motions, (Vector3 Middle, Vector3 Size)? box = null)
    {
        var solid = Solid.Join(pieces);
        string[] used = [.. solid.Weights.SelectMany(at => at.Select(weight => weight.Bone)).Distinct()];
        int count = solid.Points.Count;
        // A NaN or an infinity in any coordinate makes the sum of squares not finite, so one test
        // covers both vectors.
        for (int i = 0; i < count; i++)
            if (!float.IsFinite(solid.Points[i].LengthSquared() + solid.Normals[i].LengthSquared()))
                throw new InvalidOperationException($"{Name} has a point without a place, on {solid.Weights[i][0].Bone}");
        // Corners of triangles are stored as ushort, and the casts below would silently wrap for
        // larger indices.
        if (count > ushort.MaxValue) throw new InvalidOperationException($"{Name} has {count} points");

        var nodes = new List<BoneData>(Rig.Nodes());
        // The skinned mesh is the second object of a model, right after the skeleton's root.
        int at = nodes.Count == 0 ? 0 : 1;
        nodes = [.. nodes.Take(at), new("mesh", -1, default, Quaternion.Identity, Vector3.One), .. nodes.Skip(at)];
        // The inserted mesh moves all later nodes up by one, so parents at or after its place must
        // follow. Root, hip and leg with parents -1, 0, 1 become root, mesh, hip, leg, where hip
        // keeps 0 and leg gets 2.
        nodes = [.. nodes.Select((node, i) => i > at && node.Parent >= at ? node with { Parent = node.Parent + 1 } : node)];
        // The size is stored as the node's scale. Coming last, it shifts no index.
        if (box is var (middle, size)) nodes.Add(new("box", -1, middle, Quaternion.Identity, size));

        // If the one bone name in use is empty, the model is rigid and gets no weights, bones or
        // rest matrices.
        bool bends = used is not [""];
        var mesh = new MeshData
        {
            Name = Name,
            Positions = [.. solid.Points],
            Normals = solid.Normals,
            Uvs = [.. solid.Uvs],
            Colors = solid.Colors,
            Triangles = [.. solid.Triangles.Select(corner => (ushort)corner)],
            BoneIndices = bends ? [.. solid.Weights.SelectMany(weights => Enumerable.Range(0, 4).Select(i => Bone(weights, i)))] : [],
            BoneWeights = bends ? [.. solid.Weights.Select(weights => new Vector4([.. Enumerable.Range(0, 4).Select(i => Weight(weights, i))]))] : [],
            Min = solid.Points.Aggregate(new Vector3(float.MaxValue), Vector3.Min),
            Max = solid.Points.Aggregate(new Vector3(float.MinValue), Vector3.Max),
        };
        // Looked up in the finished node list, since the mesh has shifted the rig's own indices.
        int[] bones = bends ? [.. used.Select(bone => nodes.FindIndex(node => node.Name == bone))] : [];
        Matrix4x4[] rest = bends ? [.. used.Select(bone => Matrix4x4.CreateTranslation(-Rig.Place(bone)))] : [];
        return new()
        {
            Name = Name,
            Nodes = [.. nodes],
            Parts = [new("mesh", mesh, Skin.ToPicture(Name), at, bones, rest)],
            Clips = [.. motions.Select(motion => motion.ToClip(Rig))],
        };

        // Each point has exactly four slots. Unused ones point to bone 0 with the weight 0 and so
        // have no effect; entries past the fourth are left out.
        byte Bone((string Bone, float Weight)[] weights, int i) => i < weights.Length ? (byte)Array.IndexOf(used, weights[i].Bone) : (byte)0;
    }

    static float Weight((string Bone, float Weight)[] weights, int i) => i < weights.Length ? weights[i].Weight : 0;
}
