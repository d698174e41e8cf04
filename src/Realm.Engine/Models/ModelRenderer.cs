namespace Realm.Engine.Models;

/// <summary>
/// Draws a model at its object. A <see cref="ClipPlayer"/> on the same object moves its bones; each bone can be found below the
/// object by its path, as if it were a child, and then carries whatever is attached to it.
/// </summary>
public sealed class ModelRenderer : DrawnComponent, IAlpha, IShiftsPicture, IHiddenChildren
{
    /// <summary>How far outside the picture a model still counts as seen, in world units.</summary>
    const float Margin = 1;

    static Matrix4x4[] nodePlaces = new Matrix4x4[64], bonePlaces = new Matrix4x4[64];

    [OwnState] ModelShape? shape;
    [OwnState] NodePlace[]? places;
    [OwnState] Matrix4x4[]? matrices;
    [OwnState] bool combined;
    [OwnState] int seenFrame;
    [OwnState] internal ClipPlayer? Player;
    readonly List<BoneNode> bones = [];

    /// <summary>Values of this instance; the model itself is never changed.</summary>
    public ModelLook Look = new();

    /// <summary>Stands in for the texture of the model's first part, wherever the model uses it.</summary>
    public Picture? Texture { get; set; }

    public float Alpha { get => Look.Alpha; set => Look.Alpha = value; }
    public Vector4 PictureShift { get => Look.UvScaleOffset; set => Look.UvScaleOffset = value; }

    public ModelData? Model
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            (shape, places, matrices, combined) = (null, null, null, false);
            foreach (var bone in bones) bone.Index = value == null ? -1 : Shape!.Find(bone.Owner.Name);
            Player?.ModelChanged();
        }
    }

    internal ModelShape? Shape => shape ??= Model == null ? null : ModelShape.Of(Model);

    protected internal override void Activated() => seenFrame = Platform.Clocks.FrameCount;

    /// <summary>Whether a camera saw it in the last frame, or it is new there.</summary>
    internal bool SeenLately => seenFrame >= Platform.Clocks.FrameCount - 1;

    internal bool HasBones => bones.Count > 0;

    // ---- pose

    /// <summary>Puts the model into the pose that a clip has at a moment. Nodes that the clip leaves alone are at rest.</summary>
    internal void Pose(ClipData clip, float time, bool fromRest)
    {
        if (Shape is not { } shape) return;
        if (places == null || fromRest)
        {
            places ??= new NodePlace[shape.Rest.Length];
            shape.Rest.CopyTo(places, 0);
        }
        shape.Bind(clip).Sample(time, places);
        combined = false;
        foreach (var bone in bones) bone.Place(places);
    }

    Matrix4x4[] Matrices()
    {
        if (places == null) return shape!.RestMatrices;
        matrices ??= new Matrix4x4[places.Length];
        if (!combined) ModelShape.Combine(Model!, places, matrices);
        combined = true;
        return matrices;
    }

    // ---- bones as objects

    /// <summary>The first bone of this name at any depth, as an object that follows it.</summary>
    public SceneObject? Bone(string name)
    {
        if (Shape is not { } shape || shape.Find(name) is var index && index < 0) return null;
        return BoneObject(index);
    }

    SceneObject BoneObject(int index)
    {
        foreach (var bone in bones)
            if (bone.Index == index) return bone.Owner;
        int parent = Model!.Nodes[index].Parent;
        return Reveal(parent < 0 ? Owner : BoneObject(parent), index);
    }

    SceneObject Reveal(SceneObject parent, int index)
    {
        var bone = new SceneObject(Model!.Nodes[index].Name, parent).Add(new BoneNode { Renderer = this, Index = index });
        bones.Add(bone);
        Player?.Refresh();
        bone.Place(places ?? Shape!.Rest);
        return bone.Owner;
    }

    internal SceneObject? Reveal(SceneObject parent, int parentIndex, ReadOnlySpan<char> name) =>
        Shape?.Child(parentIndex, name) is int index and >= 0 ? Reveal(parent, index) : null;

    SceneObject? IHiddenChildren.Reveal(ReadOnlySpan<char> name) => Reveal(Owner, -1, name);

    internal void Add(BoneNode bone) => bones.Add(bone);
    internal void Forget(BoneNode bone) => bones.Remove(bone);

    // ---- drawing

    public override void Draw(Camera camera, IDrawQueue queue)
    {
        if (Shape is not { } shape) return;
        var world = Owner.World;
        if (!Sees(camera, world, shape.Reach)) return;
        seenFrame = Platform.Clocks.FrameCount;
        Player?.Refresh();

        var look = Look;
        var group = Group;
        long order = DrawAt;
        look.Alpha *= AlphaAround;
        if (group != null)
        {
            look.Tint *= group.Tint;
            look.Glow += group.Glow;
            if (group.RimColor is { } rim) look.RimColor = rim;
            if (group.RimPower is { } power) look.RimPower = power;
        }
        if (look.Alpha <= 0) return;

        var nodes = Matrices();
        if (nodePlaces.Length < nodes.Length) nodePlaces = new Matrix4x4[nodes.Length * 2];
        for (int i = 0; i < nodes.Length; i++) nodePlaces[i] = nodes[i] * world;
        var replaced = Texture == null ? null : Model!.Parts[0].Texture;
        foreach (var part in Model!.Parts)
        {
            var picture = Texture != null && part.Texture == replaced ? Texture : part.Texture;
            int count = part.Bones.Length;
            if (bonePlaces.Length < count) bonePlaces = new Matrix4x4[count * 2];
            for (int i = 0; i < count; i++) bonePlaces[i] = part.InverseRest[i] * nodePlaces[part.Bones[i]];
            queue.Mesh(order, part.Mesh, picture, count == 0 ? nodePlaces[part.Node] : world, bonePlaces.AsSpan(0, count), look);
        }
    }

    static bool Sees(Camera camera, in Matrix4x4 world, float reach)
    {
        float size = MathF.Sqrt(MathF.Max(world.X.LengthSquared(), MathF.Max(world.Y.LengthSquared(), world.Z.LengthSquared())));
        return camera.Sees(world.Translation, reach * size + Margin);
    }
}

/// <summary>An object that stands for a bone and follows it.</summary>
sealed class BoneNode : Component, IHiddenChildren
{
    public ModelRenderer Renderer = null!;
    public int Index;

    public void Place(NodePlace[] places)
    {
        if ((uint)Index >= (uint)places.Length) return;
        ref var place = ref places[Index];
        Owner.PlaceLocally(place.Position, place.Rotation, place.Scale);
    }

    public SceneObject? Reveal(ReadOnlySpan<char> name) => Renderer.Reveal(Owner, Index, name);

    protected internal override void Copied(Component source)
    {
        // A bone that was copied without its model follows nothing.
        if (Renderer == ((BoneNode)source).Renderer) Index = -1;
        else Renderer.Add(this);
    }

    protected internal override void Destroyed() => Renderer.Forget(this);
}
