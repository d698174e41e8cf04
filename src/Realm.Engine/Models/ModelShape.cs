using System.Runtime.CompilerServices;

namespace Realm.Engine.Models;

/// <summary>Placement of a node in its parent.</summary>
struct NodePlace
{
    public Vector3 Position;
    public Quaternion Rotation;
    public Vector3 Scale;

    public readonly Matrix4x4 Matrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(Rotation);
            if (Scale != Vector3.One)
            {
                matrix.X *= Scale.X;
                matrix.Y *= Scale.Y;
                matrix.Z *= Scale.Z;
            }
            matrix.Translation = Position;
            return matrix;
        }
    }
}

/// <summary>What all instances of a model share: its nodes at rest, their names, its size, and its clips bound to its nodes.</summary>
sealed class ModelShape
{
    static readonly ConditionalWeakTable<ModelData, ModelShape> known = [];

    readonly Dictionary<ClipData, BoundClip> bound = [];
    readonly ModelData model;

    public readonly NodePlace[] Rest;
    public readonly Matrix4x4[] RestMatrices;

    /// <summary>Farthest reach of the resting model from its origin, with room for swings.</summary>
    public readonly float Reach;

    public static ModelShape Of(ModelData model) => known.GetValue(model, static m => new(m));

    ModelShape(ModelData model)
    {
        this.model = model;
        Rest = [.. model.Nodes.Select(node => new NodePlace { Position = node.Position, Rotation = node.Rotation, Scale = node.Scale })];
        RestMatrices = new Matrix4x4[Rest.Length];
        Combine(model, Rest, RestMatrices);
        foreach (var part in model.Parts)
        {
            var place = part.Bones.Length == 0 ? RestMatrices[part.Node] : part.InverseRest[0] * RestMatrices[part.Bones[0]];
            var (min, max) = (part.Mesh.Min, part.Mesh.Max);
            for (int corner = 0; corner < 8; corner++)
            {
                var point = new Vector3((corner & 1) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 4) == 0 ? min.Z : max.Z);
                Reach = MathF.Max(Reach, Vector3.Transform(point, place).Length());
            }
        }
        Reach *= 1.5f;
    }

    /// <summary>Placements of the nodes in the model from those in their parents.</summary>
    public static void Combine(ModelData model, NodePlace[] places, Matrix4x4[] into)
    {
        var nodes = model.Nodes;
        for (int i = 0; i < into.Length; i++)
        {
            int parent = nodes[i].Parent;
            into[i] = parent < 0 ? places[i].Matrix : places[i].Matrix * into[parent];
        }
    }

    /// <summary>The node of this name below another (−1: at the top), or −1.</summary>
    public int Child(int parent, ReadOnlySpan<char> name)
    {
        for (int i = parent + 1; i < model.Nodes.Length; i++)
            if (model.Nodes[i].Parent == parent && name.SequenceEqual(model.Nodes[i].Name)) return i;
        return -1;
    }

    public int Find(string name) => Array.FindIndex(model.Nodes, node => node.Name == name);

    public BoundClip Bind(ClipData clip)
    {
        if (bound.TryGetValue(clip, out var found)) return found;
        return bound[clip] = new(clip, Find);
    }
}

/// <summary>A clip whose tracks know the numbers of their nodes. Nodes that the model does not have are left out.</summary>
sealed class BoundClip
{
    readonly (int Node, ClipTrack Track)[] tracks;

    public BoundClip(ClipData clip, Func<string, int> find) =>
        tracks = [.. clip.Tracks.Select(track => (find(track.Node), track)).Where(pair => pair.Item1 >= 0)];

    /// <summary>Writes the pose of a moment; channels without keys are left as they are.</summary>
    public void Sample(float time, NodePlace[] into)
    {
        foreach (var (node, track) in tracks)
        {
            ref var place = ref into[node];
            float[]? times = null;
            int key = 0;
            float part = 0;
            if (track.Rotations.Length > 0)
            {
                key = Key(times = track.RotationTimes, time, out part);
                place.Rotation = part == 0 ? track.Rotations[key] : Quaternion.Lerp(track.Rotations[key], track.Rotations[key + 1], part);
            }
            if (track.Positions.Length > 0)
            {
                if (times != track.PositionTimes) key = Key(times = track.PositionTimes, time, out part);
                place.Position = part == 0 ? track.Positions[key] : Vector3.Lerp(track.Positions[key], track.Positions[key + 1], part);
            }
            if (track.Scales.Length > 0)
            {
                if (times != track.ScaleTimes) key = Key(track.ScaleTimes, time, out part);
                place.Scale = part == 0 ? track.Scales[key] : Vector3.Lerp(track.Scales[key], track.Scales[key + 1], part);
            }
        }
    }

    /// <summary>The key at or before a moment, and how far the next one is reached.</summary>
    static int Key(float[] times, float time, out float part)
    {
        part = 0;
        int last = times.Length - 1;
        if (last <= 0 || time <= times[0]) return 0;
        if (time >= times[last]) return last;
        // Keys are mostly evenly spaced, so the first guess is mostly right.
        int key = Math.Min(last - 1, (int)((time - times[0]) / (times[last] - times[0]) * last));
        while (times[key] > time) key--;
        while (times[key + 1] <= time) key++;
        part = (time - times[key]) / (times[key + 1] - times[key]);
        return key;
    }
}
