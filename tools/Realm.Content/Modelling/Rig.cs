namespace Realm.Content.Modelling;

/// <summary>Named bones at rest, parents first.</summary>
sealed class Rig
{
    readonly List<BoneData> bones = [];
    readonly List<Vector3> places = [];

    public IReadOnlyList<BoneData> Bones => bones;

    /// <summary>Turn of the whole skeleton at rest: bodies look toward the viewer a little, whichever way they face.</summary>
    public float Yaw { get; init; }

    /// <summary>Adds a bone at a place in the model, below another. Only one without bones below may be turned.</summary>
    public Rig Add(string name, string? parent, float x, float y, float z, Quaternion? turn = null)
    {
        int above = parent == null ? -1 : Find(parent);
        var at = new Vector3(x, y, z);
        places.Add(at);
        bones.Add(new(name, above, above < 0 ? at : at - places[above], turn ?? Quaternion.Identity, Vector3.One));
        return this;
    }

    public int Find(string name)
    {
        int index = bones.FindIndex(bone => bone.Name == name);
        return index >= 0 ? index : throw new ArgumentException($"there is no bone {name}");
    }

    /// <summary>Where a bone stands in the model, before the yaw.</summary>
    public Vector3 Place(int bone) => places[bone];
    public Vector3 Place(string bone) => places[Find(bone)];

    public bool Has(string name) => bones.Exists(bone => bone.Name == name);

    /// <summary>The same skeleton with only these bones and those that carry them.</summary>
    public Rig Only(params string[] names)
    {
        var keep = new HashSet<int>();
        foreach (string name in names)
            for (int i = Find(name); i >= 0; i = bones[i].Parent) keep.Add(i);
        var part = new Rig { Yaw = Yaw };
        for (int i = 0; i < bones.Count; i++)
            if (keep.Contains(i))
                part.Add(bones[i].Name, bones[i].Parent < 0 ? null : bones[bones[i].Parent].Name, places[i].X, places[i].Y, places[i].Z);
        return part;
    }

    /// <summary>Nodes as the game reads them; the top bone carries the yaw.</summary>
    public BoneData[] Nodes() => [.. bones.Select(bone => bone.Parent < 0 && bones.Exists(child => child.Parent >= 0 && bones[child.Parent] == bone)
        ? bone with { Rotation = Solid.Degrees(0, Yaw, 0) }
        : bone)];
}
