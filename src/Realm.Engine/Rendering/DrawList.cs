using Realm.Engine.Ui;

namespace Realm.Engine.Rendering;

/// <summary>
/// Makes the frame for the renderer: asks the active drawn components of each camera's layers, sorts what they hand in, and
/// remembers which part of the last frame each part came from, so that frames in between can be drawn.
/// </summary>
public sealed class DrawList
{
    /// <summary>A drawn component and where its part of the last frame lies.</summary>
    internal sealed class Drawer(Component component)
    {
        public readonly Component Component = component;
        public readonly IDrawn Drawn = (IDrawn)component;
        public bool Shown, Listed;
        public int Frame;
        public Camera? Camera;
        public int FirstPart, PartCount;
    }

    readonly List<Drawer> drawers = [];
    readonly List<Drawer>[] byLayer = [.. Enumerable.Range(0, 32).Select(_ => new List<Drawer>())];
    readonly Queue queue = new();
    FrameDraw last = new(), current = new(), between = new();
    bool sorted = true, removed;

    /// <summary>The number of the frame that is made next or right now.</summary>
    internal int Number { get; private set; } = 1;

    /// <summary>The frame that the last logic frame made.</summary>
    public FrameDraw Current => current;

    internal void Show(Component component)
    {
        // Effects and numbers come and go all the time.
        var drawer = component.Drawer ??= new(component);
        // It has no past to glide from.
        (drawer.Shown, drawer.Frame) = (true, 0);
        if (drawer.Listed) return;
        drawer.Listed = true;
        if (drawers.Count > 0 && drawers[^1].Component.Order > component.Order) sorted = false;
        drawers.Add(drawer);
    }

    internal void Hide(Component component)
    {
        component.Drawer?.Shown = false;
        removed = true;
    }

    /// <summary>A loading screen comes over the scene: what is drawn now, without windows, is about what the next one will take.</summary>
    internal void SceneEnds() => usual = current.corners.Count;

    int usual;

    /// <summary>Windows of the last scene may have taken far more.</summary>
    internal void SceneChanged() => last.MostCorners = current.MostCorners = between.MostCorners = usual + usual / 4;

    /// <summary>The last step of a logic frame.</summary>
    internal void Step()
    {
        (last, current) = (current, last);
        current.Clear();
        Gather();
        for (int i = 0; i < Camera.All.Count; i++) Draw(Camera.All[i]);
        Number++;
        // Without a display nobody asks for frames, yet tests look at them.
        if (Platform.Renderer is NoRenderer unseen) unseen.Draw(current);
    }

    void Gather()
    {
        if (removed) drawers.RemoveAll(static drawer => !(drawer.Listed = drawer.Shown));
        removed = false;
        if (!sorted) drawers.Sort(static (a, b) => a.Component.Order.CompareTo(b.Component.Order));
        sorted = true;
        foreach (var layer in byLayer) layer.Clear();
        foreach (var drawer in drawers) byLayer[LayerOf(drawer.Component.Owner) & 31].Add(drawer);
    }

    /// <summary>A model in a window is drawn with it, also in the high ones.</summary>
    static int LayerOf(SceneObject node) => node.Layer == Layers.Mode && UIPanel.Find(node) is { } window ? window.Owner.Layer : node.Layer;

    void Draw(Camera camera)
    {
        ref var pass = ref current.passes.Next();
        pass = new()
        {
            Camera = camera, ViewProjection = camera.ViewProjection, Eye = camera.Owner.Position, Forward = camera.Owner.Forward,
            Size = camera.Size, PixelWidth = camera.PixelWidth, PixelHeight = camera.PixelHeight, Target = camera.Target,
            Background = camera.Background, FirstCommand = current.commands.Count,
        };
        queue.Start(current, camera.Size);
        for (int layer = 0; layer < 32; layer++)
        {
            if ((camera.LayerMask & 1 << layer) == 0 || layer == Layers.NotRender) continue;
            foreach (var drawer in byLayer[layer]) Draw(camera, drawer);
        }
        queue.Finish();
        pass.CommandCount = current.commands.Count - pass.FirstCommand;
    }

    void Draw(Camera camera, Drawer drawer)
    {
        int first = current.parts.Count;
        // Two actors in one row share a number, yet must not cut through each other.
        queue.Actor = drawer.Component is DrawnComponent { Group: { } group } ? group.Order : 0;
        try { drawer.Drawn.Draw(camera, queue); }
        catch (Exception error) { Log.Exception(error, $"{drawer.Component.GetType().Name} draw at {drawer.Component.Owner}"); }
        int count = current.parts.Count - first;

        // What is new, was set down elsewhere or is shown by a second camera as well has no past to glide from.
        if (drawer.Frame == Number - 1 && drawer.Camera == camera && drawer.Component.Owner.SetDownFrame != Number)
            for (int i = 0; i < Math.Min(count, drawer.PartCount); i++) current.parts[first + i].Past = drawer.FirstPart + i;
        if (drawer.Frame == Number) return;
        (drawer.Frame, drawer.Camera, drawer.FirstPart, drawer.PartCount) = (Number, camera, first, count);
    }

    /// <summary>A frame between the last two logic frames: 0 shows the earlier one, 1 the later one.</summary>
    public FrameDraw Between(float amount)
    {
        if (amount >= 1 || last.passes.Count == 0) return current;
        between.Blend(last, current, Math.Max(0, amount));
        return between;
    }

    /// <summary>Takes the parts of one pass and sorts them.</summary>
    sealed class Queue : IDrawQueue
    {
        static readonly Comparison<(long Order, long Actor, int Part)> byOrder = static (a, b) =>
            a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Actor != b.Actor ? a.Actor.CompareTo(b.Actor) : a.Part.CompareTo(b.Part);

        FrameDraw frame = null!;
        float leap;
        bool meshes;
        Rows<(long Order, long Actor, int Part)> keys = new(256);

        public long Actor { get; set; }

        public void Start(FrameDraw into, float viewSize)
        {
            frame = into;
            leap = viewSize / 4;
            keys.Clear();
            meshes = false;
        }

        public void Quads(long order, Picture? picture, in ClipRect clip, ReadOnlySpan<QuadVertex> corners)
        {
            int count = corners.Length & ~3;
            if (count == 0 || clip.Width <= 0 || clip.Height <= 0) return;
            keys.Next() = (order, Actor, frame.parts.Count);
            frame.parts.Next() = new() { Picture = picture, Clip = clip, First = frame.corners.Count, Count = count, Past = -1, Leap = leap };
            corners[..count].CopyTo(frame.corners.Take(count));
        }

        public void Mesh(long order, MeshData mesh, Picture? picture, in Matrix4x4 world, ReadOnlySpan<Matrix4x4> bones, in ModelLook look)
        {
            if (look.Alpha <= 0) return;
            meshes = true;
            keys.Next() = (order, Actor, frame.parts.Count);
            frame.parts.Next() = new() { Mesh = mesh, Picture = picture, First = frame.instances.Count, Count = 1, Past = -1, Leap = leap };
            int count = Math.Max(1, bones.Length);
            frame.instances.Next() = new() { FirstPlacement = frame.placements.Count, PlacementCount = count, Look = look };
            var placements = frame.placements.Take(count);
            if (bones.IsEmpty) placements[0] = new(world);
            else for (int i = 0; i < count; i++) placements[i] = new(bones[i]);
        }

        public void Finish()
        {
            var order = keys.Used;
            bool inOrder = true;
            for (int i = 1; i < order.Length && inOrder; i++) inOrder = byOrder(order[i - 1], order[i]) < 0;
            if (!inOrder) order.Sort(byOrder);

            int firstCommand = frame.commands.Count;
            foreach (var (number, actor, index) in order)
            {
                ref var part = ref frame.parts[index];
                if (frame.commands.Count > firstCommand)
                {
                    ref var before = ref frame.commands[frame.commands.Count - 1];
                    if (before.Mesh == part.Mesh && before.Picture == part.Picture && before.Clip == part.Clip
                        && before.First + before.Count == part.First && (before.Order == number && before.Actor == actor || !meshes))
                    {
                        // Without meshes among them, quads join across order numbers.
                        before.Count += part.Count;
                        continue;
                    }
                }
                frame.commands.Next() = new()
                {
                    Order = number, Actor = actor, Mesh = part.Mesh, Picture = part.Picture, Clip = part.Clip, First = part.First, Count = part.Count,
                };
            }
        }
    }
}
