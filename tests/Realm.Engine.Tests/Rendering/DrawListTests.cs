/*
 * Checks how what components draw becomes the list of render commands for a frame. The constructor
 * starts the platform afresh and makes one camera; the tests then add Board components, which
 * queue quads or a mesh when they are asked to draw. Platform.Frame builds the list, and Commands
 * turns it into short text such as "stone4 grass4", so order and joining are compared in one line.
 * The later tests look at the corners and placements that Between gives for a moment between the
 * last two frames.
 */
using System.Numerics;
using Realm.Engine.Assets;
using Realm.Engine.Rendering;
using Realm.Engine.Scene;

namespace Realm.Engine.Tests.Rendering;

public sealed class DrawListTests
{
    /// <summary>
    /// Both have the same size and the same bytes, so Commands can tell them apart just by being
    /// separate objects.
    /// </summary>
    static readonly PictureData Grass = new(1, 1, new byte[4]), Stone = new(1, 1, new byte[4]);
    /// <summary>
    /// It has no triangles, since the tests ask where the command lands and not what it shows.
    /// </summary>
    static readonly MeshData Cube = new() { Positions = [], Normals = [], Uvs = [], Triangles = [] };

    readonly Camera camera;

    public DrawListTests()
    {
        Platform.Start();
        camera = new SceneObject("camera").Add<Camera>();
    }

    /// <summary>Draws one quad for each picture, or a mesh for none, at its object's place.</summary>
    sealed class Board : Component, IDrawn
    {
        /// <summary>
        /// One draw call for each entry, in this order. A null picture stands for the mesh.
        /// </summary>
        public (long Order, Picture? Picture)[] Shown = [];
        /// <summary>
        /// One quad for each number. The number is also the quad's height above the owner, which
        /// shows in a failed comparison which quad was meant.
        /// </summary>
        public ushort[] Ids = [0];

        public void Draw(Camera camera, IDrawQueue queue)
        {
            // Four corners for each id, so i / 4 leads back to the id: corners 4 to 7 belong to
            // Ids[1]. All four lie on one point, as the tests read positions and no areas.
            Span<QuadVertex> corners = stackalloc QuadVertex[Ids.Length * 4];
            for (int i = 0; i < corners.Length; i++)
                corners[i] = new(Owner.Position + Vector3.UnitY * Ids[i / 4], default, Color32.White) { Id = Ids[i / 4] };
            foreach (var (order, picture) in Shown)
                if (picture == null) queue.Mesh(order, Cube, null, Owner.World, [], new());
                else queue.Quads(order, picture, ClipRect.None, corners);
        }
    }

    static Board Add(params (long, Picture?)[] shown) => new SceneObject("board").Add(new Board { Shown = shown });

    /// <summary>
    /// Count is in corners for quads, so one quad gives 4 and two joined ones give 8; a mesh counts
    /// as 1.
    /// </summary>
    string Commands() => string.Join(" ", Platform.Drawing.Current.Commands.ToArray()
        .Select(command => (command.Mesh != null ? "mesh" : command.Picture == Grass ? "grass" : "stone") + command.Count));

    [Fact]
    public void Parts_are_sorted_by_order_then_by_call_and_neighbours_join()
    {
        Add((5, Grass), (1, Stone));
        Add((5, Grass), (1, Stone), (3, Grass));
        Platform.Frame();
        // The quads were queued as grass 5, stone 1, grass 5, stone 1, grass 3. After sorting, no
        // two that follow each other were also queued one after the other, so all five stay
        // separate.
        Assert.Equal("stone4 stone4 grass4 grass4 grass4", Commands());     // not neighbours in memory: the renderer joins them

        // Clearing takes the constructor's camera away too, and without a new one nothing would be
        // drawn.
        Platform.Scene.Clear();
        new SceneObject("camera").Add<Camera>();
        Add((1, Stone), (2, Stone), (3, Grass), (3, Grass));
        Platform.Frame();
        Assert.Equal("stone8 grass8", Commands());

        // The mesh shares order 2 with a stone quad that was queued before it, so it comes after
        // that quad and ahead of the grass of order 3.
        Add((2, null));
        Platform.Frame();
        Assert.Equal("stone4 stone4 mesh1 grass8", Commands());
    }

    [Fact]
    public void Only_active_components_on_the_layers_of_a_camera_are_drawn()
    {
        var board = Add((1, Grass));
        Platform.Frame();
        Assert.Equal("grass4", Commands());

        (Action Hide, Action Show)[] ways =
        [
            (() => board.Owner.Layer = Layers.NotRender, () => board.Owner.Layer = Layers.Default),
            (() => board.Owner.Active = false, () => board.Owner.Active = true),
            (() => board.Enabled = false, () => board.Enabled = true),
            (() => camera.LayerMask = Layers.Mask(Layers.UI), () => camera.LayerMask = -1),
        ];
        // Each way is undone before the next is tried, so an empty list is the work of that one
        // way alone.
        foreach (var (hide, show) in ways)
        {
            hide();
            Platform.Frame();
            Assert.Equal("", Commands());
            show();
            Platform.Frame();
            Assert.Equal("grass4", Commands());
        }
        // Comes last because, unlike the others, it cannot be undone.
        board.Owner.Destroy();
        Platform.Frame();
        Assert.Equal("", Commands());
    }

    [Fact]
    public void Cameras_draw_by_depth_each_with_its_own_layers()
    {
        // The lower depth draws first: the stone seen by the other camera precedes the grass,
        // though its board was added later and both have order 1.
        camera.Depth = 2;
        var other = new SceneObject("ui").Add<Camera>();
        (other.Depth, other.LayerMask) = (1, Layers.Mask(Layers.UI));
        Add((1, Grass));
        Add((1, Stone)).Owner.Layer = Layers.UI;
        Platform.Frame();
        Assert.Equal("stone4 grass4", Commands());
        Assert.Equal(2, Platform.Drawing.Current.Passes.Length);
    }

    [Fact]
    public void A_camera_follows_its_object_its_parents_and_its_size()
    {
        var rig = new SceneObject("rig");
        camera.Owner.SetParent(rig);
        Assert.Equal(0.5f, camera.WorldToViewport(Vector3.Zero).X);
        // Size is half the height of the view, so Size * Aspect is half its width. Moving the
        // parent that far right puts the world's origin on the left edge, at 0. With Size doubled
        // the same distance is a quarter of the width, and 0.5 - 0.25 leaves 0.25.
        rig.Position = new(camera.Size * camera.Aspect, 0, 0);
        Assert.Equal(0, camera.WorldToViewport(Vector3.Zero).X, 0.0001f);
        camera.Size *= 2;
        Assert.Equal(0.25f, camera.WorldToViewport(Vector3.Zero).X, 0.0001f);

        var map = new SceneObject("map").Add(new Camera { Target = new(8, 8), Depth = -5 });
        // The map camera, with a target of its own and a lower depth, is passed over as long as
        // the other one is enabled.
        Assert.Equal(camera, Camera.Of(Layers.Default));
        camera.Enabled = false;
        Assert.Equal(map, Camera.Of(Layers.Default));
    }

    /// <summary>
    /// The x expected halfway between two frames. A walk from 0 to 0.5 shows 0.25; a leap to 3
    /// shows 3 and not 1.5, and the rest show their new place at once.
    /// </summary>
    public static TheoryData<string, float> Moves => new()
    {
        { "walk", 0.25f }, { "leap", 3 }, { "set down", 0.5f }, { "new parent", 0.5f }, { "hidden before", 0.5f },
    };

    [Theory, MemberData(nameof(Moves))]
    public void Frames_in_between_show_movement_but_not_what_is_new_or_was_put_elsewhere(string how, float seen)
    {
        // Quads move by their corners and meshes by their placement, so each case runs once for
        // both.
        foreach (var picture in new Picture?[] { Grass, null })
        {
            Platform.Start();
            new SceneObject("camera").Add<Camera>();
            var board = Add((1, picture));
            Platform.Frame();
            // The frame without the board leaves no earlier place from which it could glide.
            if (how == "hidden before") { board.Enabled = false; Platform.Frame(); board.Enabled = true; }
            if (how == "new parent") board.Owner.SetParent(new SceneObject("parent"));
            board.Owner.Position = new(how == "leap" ? 3 : 0.5f, 0, 0);
            if (how == "set down") board.Owner.SetDown();
            Platform.Frame();

            var between = Platform.Drawing.Between(0.5f);
            Assert.Equal(seen, picture == null ? between.Placements[0].Origin.X : between.Corners[0].Position.X);
        }
    }

    [Fact]
    public void Numbered_quads_glide_from_their_own_place_when_others_are_gone()
    {
        var board = Add((1, Grass));
        board.Ids = [1, 2, 3];
        Platform.Frame();
        // Id 2 moves from the second place to the first. Were quads matched by place, it would
        // glide from the height of id 1 and show y 1.5. Matched by id, 2 and 3 are halfway at x
        // 0.25, while 4 is new and stands at 0.5.
        board.Ids = [2, 3, 4];
        board.Owner.Position = new(0.5f, 0, 0);
        Platform.Frame();
        var corners = Platform.Drawing.Between(0.5f).Corners;
        Assert.Equal([(0.25f, 2f), (0.25f, 3f), (0.5f, 4f)], new[] { corners[0], corners[4], corners[8] }.Select(corner => (corner.Position.X, corner.Position.Y)));
    }

    [Fact]
    public void A_steady_scene_is_drawn_without_allocation()
    {
        for (int i = 0; i < 200; i++) Add((i % 7, Grass), (i % 5, null));
        // These frames and the call of Between let buffers grow to their full size before anything
        // is measured.
        for (int i = 0; i < 4; i++) Platform.Frame();
        Platform.Drawing.Between(0.5f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Runs the drawing step by itself, so that what other steps of a frame allocate is not
        // counted.
        Platform.Steps.DrawList!();
        Platform.Drawing.Between(0.5f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
