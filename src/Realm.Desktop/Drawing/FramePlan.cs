using Realm.Engine.Assets;
using Realm.Engine.Rendering;

namespace Realm.Desktop.Drawing;

/// <summary>How a mesh is drawn.</summary>
enum MeshKind
{
    /// <summary>Covers what is behind it.</summary>
    Solid,
    /// <summary>Seen through as a whole: its own inner and rear sides stay hidden.</summary>
    Ghost,
    /// <summary>An effect with soft edges: both sides, no outline.</summary>
    Soft,
}

/// <summary>A corner as the card gets it, already on the screen.</summary>
struct ScreenVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Color32 Color, Look;
}

/// <summary>One call to the card.</summary>
struct DrawCall
{
    /// <summary>None for quads.</summary>
    public CardMesh? Mesh;
    public uint Texture;
    public MeshKind Kind;
    public bool Holes, Bends, Mirrored;
    /// <summary>Quads that meshes can hide.</summary>
    public bool Deep;
    /// <summary>Quads without anything to see through, which replace what was there.</summary>
    public bool Covers;
    /// <summary>Some of the quads are greyed.</summary>
    public bool Greys;
    /// <summary>Quads: the first corner; meshes: the first row of the first record.</summary>
    public int First;
    /// <summary>Quads: corners; meshes: instances.</summary>
    public int Count;
    public int RecordRows;
    /// <summary>Ghosts with the same number are drawn together, first their depth and then their colour.</summary>
    public int Group;
}

struct PlannedPass
{
    public PassDraw Pass;
    public int FirstCall, CallCount;
    public bool HasMeshes;
    public float SliceDepth;
}

/// <summary>Where a picture lies on the card. A corner's place in it is uv × Scale + Offset.</summary>
readonly record struct TexturePlace(uint Texture, Vector2 Scale, Vector2 Offset, bool Holes, bool Soft)
{
    /// <summary>For large pictures only.</summary>
    public PictureCoverage? Coverage { get; init; }
}

/// <summary>What the plan asks about pictures and meshes; the card answers, or a test.</summary>
interface ICard
{
    /// <summary>For quads; several pictures may share a texture. No picture is white and lies in every shared texture.</summary>
    TexturePlace Find(Picture? picture, uint preferred);
    /// <summary>For meshes: a texture of its own, so that it can repeat.</summary>
    TexturePlace FindAlone(Picture? picture);
    CardMesh Find(MeshData mesh);
}

/// <summary>A mesh on the card, and where the plan keeps its place while it sorts.</summary>
sealed class CardMesh
{
    public uint Array, Vertices, Indices;
    public int IndexCount;
    public int Version;
    public int LastUsed;
    /// <summary>Index of the last bin of this mesh in the pass with this stamp.</summary>
    public int Stamp, Bin;
}

/// <summary>
/// Turns a finished frame into as few calls to the card as it can. Solid meshes come first in each pass, all instances of a
/// mesh together; the depth buffer keeps their order, since each order number has its own slice of it. Quads and what can be
/// seen through follow in order. Quads are clipped here, so that clipping never splits a call.
/// </summary>
sealed partial class FramePlan(ICard card)
{
    public const int ValueRows = 5;

    Rows<PlannedPass> passes = new(8);
    Rows<DrawCall> calls = new(256);
    Rows<ScreenVertex> corners = new(4096);
    Rows<Vector4> rows = new(4096);

    // Of the pass at hand.
    Rows<Slice> slices = new(64);
    Rows<int> sliceOf = new(256);
    Rows<Bin> bins = new(64);
    Rows<Entry> entries = new(256);
    int stamp;

    /// <summary>The depth that one actor at one order number owns: where it begins, and which distances it covers.</summary>
    struct Slice
    {
        public long Order, Actor;
        public bool HasMesh;
        public float Near, Far, Begin;
    }

    /// <summary>Instances that one call draws.</summary>
    struct Bin
    {
        public CardMesh Mesh;
        public uint Texture;
        public bool Holes, Mirrored;
        public int Placements;
        public int FirstEntry, Count;
        /// <summary>Another bin of the same mesh.</summary>
        public int Next;
    }

    struct Entry { public int Instance, Slice, Next; }

    public ReadOnlySpan<PlannedPass> Passes => passes.Used;
    public ReadOnlySpan<DrawCall> Calls => calls.Used;
    public ReadOnlySpan<ScreenVertex> Corners => corners.Used;
    public ReadOnlySpan<Vector4> Records => rows.Used;

    public void Make(FrameDraw frame)
    {
        passes.Clear(references: true);
        calls.Clear(references: true);
        corners.Clear();
        rows.Clear();
        foreach (ref readonly var pass in frame.Passes)
        {
            int first = calls.Count;
            bool hasMeshes = MakeSlices(frame, pass);
            // What lies behind all meshes is painted first and needs no depth: full pictures of scenery are the dearest part of a frame.
            int ground = 0, count = pass.CommandCount;
            while (ground < count && frame.Commands[pass.FirstCommand + ground].Mesh == null) ground++;
            if (pass.Background != null && ground > 0) AddGround(frame, pass, ground);
            else AddInOrder(frame, pass, 0, ground, deep: false);
            if (hasMeshes) AddSolids(frame, pass);
            AddInOrder(frame, pass, ground, count, deep: true);
            passes.Next() = new()
            {
                Pass = pass, FirstCall = first, CallCount = calls.Count - first, HasMeshes = hasMeshes, SliceDepth = SliceDepth,
            };
        }
    }

    float SliceDepth => 1f / Math.Max(1, slices.Count);

    // ---- depth

    static float Distance(in PassDraw pass, Vector3 point) => Vector3.Dot(point - pass.Eye, pass.Forward);

    bool MakeSlices(FrameDraw frame, in PassDraw pass)
    {
        slices.Clear();
        sliceOf.Clear();
        bool any = false;
        foreach (ref readonly var command in frame.CommandsOf(pass))
        {
            bool isMesh = command.Mesh != null;
            any |= isMesh;
            // Quads without a mesh beside them need no depth of their own: they keep their order by themselves.
            bool joins = slices.Count > 0 && (slices[slices.Count - 1].Order == command.Order && slices[slices.Count - 1].Actor == command.Actor
                || !isMesh && !slices[slices.Count - 1].HasMesh);
            if (!joins) slices.Next() = new() { Near = float.MaxValue, Far = float.MinValue };
            ref var slice = ref slices[slices.Count - 1];
            (slice.Order, slice.Actor) = (command.Order, command.Actor);
            sliceOf.Next() = slices.Count - 1;
            if (!isMesh) continue;

            slice.HasMesh = true;
            for (int i = 0; i < command.Count; i++)
            {
                var (centre, radius) = Bounds(frame, command.Mesh!, command.First + i);
                float distance = Distance(pass, centre);
                slice.Near = Math.Min(slice.Near, distance - radius);
                slice.Far = Math.Max(slice.Far, distance + radius);
            }
        }
        for (int i = 0; i < slices.Count; i++) slices[i].Begin = (slices.Count - 1 - i) * SliceDepth;
        return any;
    }

    /// <summary>A ball around an instance; a pose reaches farther than the mesh at rest.</summary>
    static (Vector3 Centre, float Radius) Bounds(FrameDraw frame, MeshData mesh, int instance)
    {
        ref readonly var place = ref frame.Placements[frame.Instances[instance].FirstPlacement];
        var middle = new Vector4((mesh.Min + mesh.Max) / 2, 1);
        var scale = new Vector3(place.X.X, place.Y.X, place.Z.X).Length();
        return (new(Vector4.Dot(place.X, middle), Vector4.Dot(place.Y, middle), Vector4.Dot(place.Z, middle)),
            Math.Max(0.01f, (mesh.Max - mesh.Min).Length() * 0.8f * scale));
    }

    static bool IsInView(in PassDraw pass, FrameDraw frame, MeshData mesh, int instance)
    {
        // Without known bounds it might be anywhere.
        if (mesh.Min == mesh.Max) return true;
        var (centre, radius) = Bounds(frame, mesh, instance);
        var at = Vector3.Transform(centre, pass.ViewProjection);
        float high = radius / pass.Size * 1.2f, wide = high * pass.PixelHeight / Math.Max(1, pass.PixelWidth);
        return MathF.Abs(at.X) < 1 + wide && MathF.Abs(at.Y) < 1 + high;
    }

    // ---- meshes

    void AddSolids(FrameDraw frame, in PassDraw pass)
    {
        bins.Clear(references: true);
        entries.Clear();
        stamp++;
        var commands = frame.CommandsOf(pass);
        // From the front to the back, so that most of what is hidden is never shaded.
        for (int i = commands.Length - 1; i >= 0; i--)
        {
            ref readonly var command = ref commands[i];
            if (command.Mesh == null) continue;
            var texture = card.FindAlone(command.Picture);
            for (int k = 0; k < command.Count; k++)
            {
                ref readonly var instance = ref frame.Instances[command.First + k];
                if (KindOf(instance, texture) != MeshKind.Solid || !IsInView(pass, frame, command.Mesh, command.First + k)) continue;
                ref var bin = ref BinOf(card.Find(command.Mesh), texture, frame.Placements[instance.FirstPlacement].Mirrors, instance.PlacementCount);
                entries.Next() = new() { Instance = command.First + k, Slice = sliceOf[i], Next = bin.FirstEntry };
                bin.FirstEntry = entries.Count - 1;
                bin.Count++;
            }
        }
        foreach (ref var bin in bins.Used)
        {
            int first = rows.Count, recordRows = ValueRows + bin.Placements * 3;
            var records = rows.Take(bin.Count * recordRows);
            // The chain runs from the last entry to the first.
            int at = bin.Count;
            for (int entry = bin.FirstEntry; entry >= 0; entry = entries[entry].Next)
                Write(records.Slice(--at * recordRows, recordRows), frame, entries[entry].Instance, slices[entries[entry].Slice]);
            calls.Next() = new()
            {
                Mesh = bin.Mesh, Texture = bin.Texture, Holes = bin.Holes, Bends = bin.Placements > 1, Mirrored = bin.Mirrored,
                First = first, Count = bin.Count, RecordRows = recordRows,
            };
        }
    }

    static MeshKind KindOf(in MeshInstance instance, in TexturePlace texture) =>
        texture.Soft ? MeshKind.Soft : instance.Look.Alpha < 0.995f ? MeshKind.Ghost : MeshKind.Solid;

    ref Bin BinOf(CardMesh mesh, in TexturePlace texture, bool mirrored, int placements)
    {
        if (mesh.Stamp != stamp) (mesh.Stamp, mesh.Bin) = (stamp, -1);
        for (int i = mesh.Bin; i >= 0; i = bins[i].Next)
            if (bins[i].Texture == texture.Texture && bins[i].Mirrored == mirrored && bins[i].Placements == placements) return ref bins[i];
        bins.Next() = new()
        {
            Mesh = mesh, Texture = texture.Texture, Holes = texture.Holes, Mirrored = mirrored, Placements = placements,
            FirstEntry = -1, Next = mesh.Bin,
        };
        mesh.Bin = bins.Count - 1;
        return ref bins[mesh.Bin];
    }

    static void Write(Span<Vector4> record, FrameDraw frame, int index, in Slice slice)
    {
        ref readonly var instance = ref frame.Instances[index];
        ref readonly var look = ref instance.Look;
        record[0] = new(look.Tint, look.Alpha);
        record[1] = new(look.Glow, look.RimPower);
        record[2] = look.UvScaleOffset;
        record[3] = new(look.RimColor, look.Flat ? 1 : 0);
        record[4] = new(slice.Begin, (slice.Near + slice.Far) / 2, 1 / (slice.Far - slice.Near), look.Outline);
        var placements = frame.Placements.Slice(instance.FirstPlacement, instance.PlacementCount);
        System.Runtime.InteropServices.MemoryMarshal.Cast<Placement, Vector4>(placements).CopyTo(record[ValueRows..]);
    }

    // ---- what keeps its order

    void AddInOrder(FrameDraw frame, in PassDraw pass, int start, int end, bool deep)
    {
        var commands = frame.CommandsOf(pass);
        int quads = -1, group = 0, groupSlice = -1, firstCall = calls.Count;
        for (int i = start; i < end; i++)
        {
            ref readonly var command = ref commands[i];
            ref var slice = ref slices[sliceOf[i]];
            if (command.Mesh == null)
            {
                var place = card.Find(command.Picture, quads < 0 ? 0 : calls[quads].Texture);
                if (quads < 0 || calls[quads].Texture != place.Texture)
                {
                    quads = calls.Count;
                    calls.Next() = new() { Texture = place.Texture, First = corners.Count, Deep = deep };
                }
                AddQuads(frame.Corners.Slice(command.First, command.Count), pass, command.Clip, place, slice, ref calls[quads]);
                calls[quads].Count = corners.Count - calls[quads].First;
                if (calls[quads].Count > 0) continue;
                // Nothing of it was on the screen: go on with the quads before it, if there are any.
                calls.Count--;
                quads = calls.Count > firstCall && calls[calls.Count - 1].Mesh == null ? calls.Count - 1 : -1;
                continue;
            }

            var texture = card.FindAlone(command.Picture);
            for (int k = 0; k < command.Count; k++)
            {
                ref readonly var instance = ref frame.Instances[command.First + k];
                var kind = KindOf(instance, texture);
                if (kind == MeshKind.Solid || !IsInView(pass, frame, command.Mesh, command.First + k)) continue;
                // Ghosts hide each other only within one actor, unless there are so many that it would cost too much.
                if (quads >= 0 || groupSlice != sliceOf[i] && group < 24) group++;
                (quads, groupSlice) = (-1, sliceOf[i]);
                int recordRows = ValueRows + instance.PlacementCount * 3, first = rows.Count;
                Write(rows.Take(recordRows), frame, command.First + k, slice);
                calls.Next() = new()
                {
                    Mesh = card.Find(command.Mesh), Texture = texture.Texture, Kind = kind, Holes = texture.Holes, Bends = instance.PlacementCount > 1,
                    Mirrored = frame.Placements[instance.FirstPlacement].Mirrors, First = first, Count = 1, RecordRows = recordRows, Group = group,
                };
            }
        }
    }

    void AddQuads(ReadOnlySpan<QuadVertex> source, in PassDraw pass, in ClipRect clip, in TexturePlace place, in Slice slice, ref DrawCall call)
    {
        // The clip rectangle in the view's own measure, −1 to 1.
        var pixel = new Vector2(2f / Math.Max(1, pass.PixelWidth), 2f / Math.Max(1, pass.PixelHeight));
        var min = Vector2.Max(new(-1), new Vector2(clip.X, clip.Y) * pixel - Vector2.One);
        var max = Vector2.Min(new(1), new Vector2(clip.X + clip.Width, clip.Y + clip.Height) * pixel - Vector2.One);
        if (min.X >= max.X || min.Y >= max.Y) return;

        var m = pass.ViewProjection;
        Vector2 axisX = new(m.M11, m.M12), axisY = new(m.M21, m.M22), axisZ = new(m.M31, m.M32), origin = new(m.M41, m.M42);
        float flat = (slice.Begin + SliceDepth * 0.5f) * 2 - 1;
        bool deep = slice.HasMesh;
        Span<Vector2> at = stackalloc Vector2[4];
        for (int i = 0; i < source.Length; i += 4)
        {
            for (int k = 0; k < 4; k++)
            {
                var p = source[i + k].Position;
                at[k] = axisX * p.X + axisY * p.Y + axisZ * p.Z + origin;
            }
            var low = Vector2.Min(Vector2.Min(at[0], at[1]), Vector2.Min(at[2], at[3]));
            var high = Vector2.Max(Vector2.Max(at[0], at[1]), Vector2.Max(at[2], at[3]));
            if (!(low.X < max.X && low.Y < max.Y && high.X > min.X && high.Y > min.Y)) continue;

            int first = corners.Count;
            var quad = corners.Take(4);
            for (int k = 0; k < 4; k++)
            {
                ref readonly var corner = ref source[i + k];
                call.Greys |= corner.Look.R != 0;
                float depth = flat;
                if (deep)
                {
                    float inside = (Distance(pass, corner.Position) - (slice.Near + slice.Far) / 2) / (slice.Far - slice.Near) + 0.5f;
                    depth = (slice.Begin + Math.Clamp(inside, 0, 1) * SliceDepth) * 2 - 1;
                }
                quad[k] = new()
                {
                    Position = new(at[k], depth), Uv = corner.Uv * place.Scale + place.Offset, Color = corner.Color, Look = corner.Look,
                };
            }
            if (low.X < min.X || low.Y < min.Y || high.X > max.X || high.Y > max.Y) Clip(first, min, max);
        }
    }

    /// <summary>Cuts the last quad to the rectangle; what is left has up to eight corners and becomes up to three quads.</summary>
    void Clip(int first, Vector2 min, Vector2 max)
    {
        Span<ScreenVertex> shape = stackalloc ScreenVertex[12], next = stackalloc ScreenVertex[12];
        corners.Used[first..].CopyTo(shape);
        corners.Count = first;
        int count = 4;
        for (int side = 0; side < 4 && count > 0; side++)
        {
            int kept = 0;
            for (int i = 0; i < count; i++)
            {
                ref var a = ref shape[i];
                ref var b = ref shape[(i + 1) % count];
                float insideA = Inside(a.Position, side, min, max), insideB = Inside(b.Position, side, min, max);
                if (insideA >= 0) next[kept++] = a;
                if (insideA >= 0 != insideB >= 0) next[kept++] = Between(a, b, insideA / (insideA - insideB));
            }
            count = kept;
            var old = shape;
            shape = next;
            next = old;
        }
        for (int i = 1; i + 1 < count; i += 2)
        {
            var quad = corners.Take(4);
            (quad[0], quad[1], quad[2], quad[3]) = (shape[0], shape[i], shape[i + 1], shape[Math.Min(i + 2, count - 1)]);
        }
    }

    static float Inside(Vector3 at, int side, Vector2 min, Vector2 max) => side switch
    {
        0 => at.X - min.X,
        1 => max.X - at.X,
        2 => at.Y - min.Y,
        _ => max.Y - at.Y,
    };

    static ScreenVertex Between(in ScreenVertex a, in ScreenVertex b, float amount) => new()
    {
        Position = Vector3.Lerp(a.Position, b.Position, amount), Uv = Vector2.Lerp(a.Uv, b.Uv, amount),
        Color = Color32.Mix(a.Color, b.Color, amount), Look = Color32.Mix(a.Look, b.Look, amount),
    };
}
