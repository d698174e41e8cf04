using System.Collections.Concurrent;

namespace Realm.Content.Modelling;

/// <summary>Turns (degrees), shifts and sizes of bones, added to their rest. Calls add up.</summary>
sealed class Pose
{
    public readonly Dictionary<string, (Vector3 Turn, Vector3 Move, Vector3 Size)> Bones = [];

    public (Vector3 Turn, Vector3 Move, Vector3 Size) Get(string bone) => Bones.GetValueOrDefault(bone, (default, default, Vector3.One));

    public Pose Turn(string bone, float x, float y = 0, float z = 0)
    {
        var at = Get(bone);
        Bones[bone] = at with { Turn = at.Turn + new Vector3(x, y, z) };
        return this;
    }

    public Pose Move(string bone, float x, float y, float z = 0)
    {
        var at = Get(bone);
        Bones[bone] = at with { Move = at.Move + new Vector3(x, y, z) };
        return this;
    }

    public Pose Size(string bone, float x, float y, float z)
    {
        var at = Get(bone);
        Bones[bone] = at with { Size = at.Size * new Vector3(x, y, z) };
        return this;
    }

    /// <summary>Wider when lower: the body keeps its volume.</summary>
    public Pose Squash(string bone, float height)
    {
        float wide = 1 / MathF.Sqrt(height);
        return Size(bone, wide, height, wide);
    }
}

/// <summary>A named movement, written as a function of time or as a few poses with a pace between them.</summary>
sealed class Motion(string name, float length, bool loop, Action<float, Pose> pose)
{
    const int FramesPerSecond = 24;

    public string Name { get; } = name;
    public float Length { get; } = length;
    public bool Loop { get; } = loop;

    /// <summary>The same movement under another name.</summary>
    public Motion As(string name, float? length = null, bool? loop = null)
    {
        return new(name, length ?? Length, loop ?? Loop, pose);
    }

    /// <summary>This movement with something added.</summary>
    public Motion With(Action<float, Pose> more)
    {
        var first = pose;
        return new(Name, Length, Loop, (t, p) => { first(t, p); more(t, p); });
    }

    /// <summary>How the way to a pose is gone.</summary>
    public enum Pace { Soft, Speeding, Braking, Even, Springing }

    /// <summary>Poses at parts of the length. The first counts from the start, the last until the end.</summary>
    public static Motion Poses(string name, float length, params (float At, Action<Pose> Pose, Pace Pace)[] keys)
    {
        var poses = Array.ConvertAll(keys, key =>
        {
            var made = new Pose();
            key.Pose(made);
            return made;
        });
        return new(name, length, false, (t, into) =>
        {
            int next = Array.FindIndex(keys, key => key.At > t);
            if (next == 0) Mix(poses[0], poses[0], 0, into);
            else if (next < 0) Mix(poses[^1], poses[^1], 0, into);
            else Mix(poses[next - 1], poses[next], Go((t - keys[next - 1].At) / (keys[next].At - keys[next - 1].At), keys[next].Pace), into);
        });
    }

    static float Go(float t, Pace pace) => pace switch
    {
        Pace.Speeding => t * t * t,
        Pace.Braking => 1 - (1 - t) * (1 - t) * (1 - t),
        Pace.Even => t,
        Pace.Springing => 1 - MathF.Exp(-5 * t) * MathF.Cos(9 * t) * (1 - t),
        _ => t * t * (3 - 2 * t),
    };

    static void Mix(Pose a, Pose b, float t, Pose into)
    {
        foreach (string bone in a.Bones.Keys.Union(b.Bones.Keys))
        {
            var (first, second) = (a.Get(bone), b.Get(bone));
            var turn = Vector3.Lerp(first.Turn, second.Turn, t);
            var move = Vector3.Lerp(first.Move, second.Move, t);
            var size = Vector3.Lerp(first.Size, second.Size, t);
            into.Turn(bone, turn.X, turn.Y, turn.Z).Move(bone, move.X, move.Y, move.Z).Size(bone, size.X, size.Y, size.Z);
        }
    }

    readonly ConcurrentDictionary<Rig, ClipData> clips = [];

    /// <summary>The movement as keys of the bones that a skeleton has. Models on one skeleton share it.</summary>
    public ClipData ToClip(Rig rig) => clips.GetOrAdd(rig, MakeClip);

    ClipData MakeClip(Rig rig)
    {
        int count = Math.Max(1, (int)MathF.Round(Length * FramesPerSecond));
        var poses = new Pose[count + 1];
        var times = new float[count + 1];
        for (int i = 0; i <= count; i++)
        {
            times[i] = Length * i / count;
            pose((float)i / count, poses[i] = new());
        }
        var nodes = rig.Nodes();
        var tracks = new List<ClipTrack>();
        foreach (string bone in poses.SelectMany(at => at.Bones.Keys).Distinct().Where(rig.Has).OrderBy(rig.Find))
        {
            var rest = nodes[rig.Find(bone)];
            var keys = Array.ConvertAll(poses, at => at.Get(bone));
            bool turns = keys.Any(key => key.Turn != default), moves = keys.Any(key => key.Move != default),
                sizes = keys.Any(key => key.Size != Vector3.One);
            if (!turns && !moves && !sizes) continue;
            tracks.Add(new()
            {
                Node = bone,
                RotationTimes = turns ? times : [],
                Rotations = turns ? Near(Array.ConvertAll(keys, key => rest.Rotation * Solid.Degrees(key.Turn.X, key.Turn.Y, key.Turn.Z))) : [],
                PositionTimes = moves ? times : [],
                Positions = moves ? Array.ConvertAll(keys, key => rest.Position + Vector3.Transform(key.Move, rest.Rotation)) : [],
                ScaleTimes = sizes ? times : [],
                Scales = sizes ? Array.ConvertAll(keys, key => key.Size) : [],
            });
        }
        return new() { Name = Name, Length = Length, Loop = Loop, Tracks = [.. tracks] };
    }

    // A turn has two spellings; neighbours take the same one, or the way between them goes the long way round.
    static Quaternion[] Near(Quaternion[] turns)
    {
        for (int i = 1; i < turns.Length; i++)
            if (Quaternion.Dot(turns[i - 1], turns[i]) < 0) turns[i] = -turns[i];
        return turns;
    }
}
