namespace Realm.Engine.Rendering;

// Frames between two logic frames. Each part of a frame knows its past: the same call of the same component one frame earlier.
public sealed partial class FrameDraw
{
    /// <summary>What one call handed in, in the order of the calls.</summary>
    internal struct Part
    {
        public MeshData? Mesh;
        public Picture? Picture;
        public ClipRect Clip;
        public int First, Count;
        /// <summary>Index of the same part in the last frame, −1 for something new.</summary>
        public int Past;
        /// <summary>Farther than this in one logic frame is not a movement but a new place.</summary>
        public float Leap;
    }

    internal Rows<Part> parts = new(256);

    /// <summary>From the next frame on, unless it is 0, there is room for no more until they are needed.</summary>
    internal int MostCorners;

    internal void Clear()
    {
        passes.Clear(references: true);
        commands.Clear(references: true);
        parts.Clear(references: true);
        corners.Clear();
        if (MostCorners > 0) corners.Shrink(MostCorners);
        MostCorners = 0;
        instances.Clear();
        placements.Clear();
    }

    internal void Blend(FrameDraw from, FrameDraw to, float amount)
    {
        Clear();
        to.passes.Used.CopyTo(passes.Take(to.passes.Count));
        to.commands.Used.CopyTo(commands.Take(to.commands.Count));
        to.corners.Used.CopyTo(corners.Take(to.corners.Count));
        to.instances.Used.CopyTo(instances.Take(to.instances.Count));
        to.placements.Used.CopyTo(placements.Take(to.placements.Count));

        foreach (ref var pass in passes.Used)
            foreach (ref var before in from.passes.Used)
                if (before.Camera == pass.Camera) Blend(before, ref pass, amount);

        foreach (ref var part in to.parts.Used)
        {
            if (part.Past < 0) continue;
            ref var past = ref from.parts[part.Past];
            if (past.Mesh != part.Mesh) continue;
            if (part.Mesh != null) Blend(from, past.First, part.First, amount, part.Leap);
            else Blend(from.corners.Used.Slice(past.First, past.Count), corners.Used.Slice(part.First, part.Count), amount, part.Leap);
        }
    }

    static void Blend(in PassDraw from, ref PassDraw to, float amount)
    {
        // A camera that jumped shows the new place at once, like everything that is set down elsewhere.
        if (Vector3.Distance(from.Eye, to.Eye) > to.Size * 0.5f) return;
        to.ViewProjection = Matrix4x4.Lerp(from.ViewProjection, to.ViewProjection, amount);
        to.Eye = Vector3.Lerp(from.Eye, to.Eye, amount);
        to.Size = float.Lerp(from.Size, to.Size, amount);
    }

    void Blend(FrameDraw from, int past, int index, float amount, float leap)
    {
        ref var to = ref instances[index];
        ref var before = ref from.instances[past];
        if (before.PlacementCount != to.PlacementCount) return;
        var old = from.placements.Used.Slice(before.FirstPlacement, to.PlacementCount);
        var now = placements.Used.Slice(to.FirstPlacement, to.PlacementCount);
        // Turning round is shown as the jump it is: halfway the body would be flat.
        if (Vector3.Distance(old[0].Origin, now[0].Origin) > leap || !SameSide(old[0], now[0])) return;
        for (int i = 0; i < now.Length; i++)
        {
            now[i].X = Vector4.Lerp(old[i].X, now[i].X, amount);
            now[i].Y = Vector4.Lerp(old[i].Y, now[i].Y, amount);
            now[i].Z = Vector4.Lerp(old[i].Z, now[i].Z, amount);
        }
        to.Look.Alpha = float.Lerp(before.Look.Alpha, to.Look.Alpha, amount);
    }

    static bool SameSide(in Placement a, in Placement b) =>
        a.X.X * b.X.X + a.Y.X * b.Y.X + a.Z.X * b.Z.X >= 0
        && a.X.Y * b.X.Y + a.Y.Y * b.Y.Y + a.Z.Y * b.Z.Y >= 0
        && a.X.Z * b.X.Z + a.Y.Z * b.Y.Z + a.Z.Z * b.Z.Z >= 0;

    static void Blend(ReadOnlySpan<QuadVertex> from, Span<QuadVertex> to, float amount, float leap)
    {
        int past = 0;
        bool sameCount = from.Length == to.Length;
        for (int i = 0; i < to.Length && past < from.Length; i += 4)
        {
            ushort id = to[i].Id;
            if (id == 0 ? !sameCount || from[past].Uv != to[i].Uv || from[past + 2].Uv != to[i + 2].Uv : !Find(from, ref past, id))
            {
                if (id == 0) past += 4;
                continue;
            }
            if (Vector3.DistanceSquared(from[past].Position, to[i].Position) < leap * leap)
                for (int corner = 0; corner < 4; corner++)
                    to[i + corner].Position = Vector3.Lerp(from[past + corner].Position, to[i + corner].Position, amount);
            past += 4;
        }
    }

    /// <summary>Looks a little ahead for the quad with this id, past those that are gone.</summary>
    static bool Find(ReadOnlySpan<QuadVertex> quads, ref int at, ushort id)
    {
        for (int i = at; i < Math.Min(quads.Length, at + 64 * 4); i += 4)
        {
            if (quads[i].Id != id) continue;
            at = i;
            return true;
        }
        return false;
    }
}
