/*
 * Renders small scenes in a real window and compares the colours of single pixels with values
 * worked out by hand. The window is made once for the class, while the constructor runs before
 * each test case, starts the platform on it and adds a camera with a grey background. A test gives
 * Draw a callback that puts quads and meshes into the queue; Look then runs a frame, captures the
 * picture and reads the points. Points are in scene units with the origin in the middle of the
 * window.
 */
using System.Buffers;
using System.Numerics;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Diagnostics;
using Realm.Engine.Rendering;
using Realm.Engine.Scene;

namespace Realm.Desktop.Tests;

/// <summary>A real window of 400 × 400 pixels; none where there is no display.</summary>
public sealed class RealWindow : IDisposable
{
    public DesktopHost? Host { get; }
    public string Missing { get; } = "";

    public RealWindow()
    {
        // An exception leaving the constructor of a fixture would fail the tests; caught here, its
        // text becomes the reason for skipping them.
        try { Host = new(new() { FixedSize = (400, 400) }); }
        catch (PlatformNotSupportedException error) { Missing = error.Message; }
    }

    public void Dispose() => Host?.Dispose();
}

/// <summary>Draws small scenes of 20 × 20 units in a real window and looks at single points of the picture.</summary>
public sealed class DrawingTests : IClassFixture<RealWindow>
{
    readonly DesktopHost host;
    readonly Camera camera;

    static readonly Color32 Grey = Color32.Rgb(0x808080), Red = Color32.Rgb(0xFF0000), Green = Color32.Rgb(0x00FF00), Blue = Color32.Rgb(0x0000FF);

    public DrawingTests(RealWindow window)
    {
        // SkipWhen leaves by an exception, so the lines below can rely on Host being there.
        Assert.SkipWhen(window.Host == null, window.Missing);
        host = window.Host!;
        Platform.Start(host.Window, host.Renderer, host.Speaker, host.Devices);
        camera = AddCamera(Layers.Default, 0);
        camera.Background = Grey;
    }

    static Camera AddCamera(int layer, int depth)
    {
        // Size is half the height of the view: 10 units up and 10 down fill the 400 pixels, which
        // makes 20 pixels a unit.
        var camera = new SceneObject("camera").Add(new Camera { Size = 10, Depth = depth, LayerMask = Layers.Mask(layer) });
        // From z = -100 the camera looks towards larger z, so of two things the one with the
        // smaller z is nearer.
        camera.Owner.Position = new(0, 0, -100);
        return camera;
    }

    sealed class Drawing(Action<IDrawQueue> draw) : Component, IDrawn
    {
        public void Draw(Camera camera, IDrawQueue queue) => draw(queue);
    }

    static void Draw(Action<IDrawQueue> draw, int layer = Layers.Default) => new SceneObject("drawing") { Layer = layer }.Add(new Drawing(draw));

    /// <summary>The colours at points of the view, as hexadecimal digits.</summary>
    string Look(params (float X, float Y)[] points)
    {
        // The frame has to run before the capture, or the picture would not show what the test has
        // just changed.
        host.Step();
        var picture = host.Renderer.Capture()!;
        return string.Join(" ", points.Select(point =>
        {
            // Rows count down from the top while y points up: (5, -1.2) is column 300, row 224. A
            // pixel takes four bytes, with red, green and blue first.
            int at = ((int)(200 - point.Y * 20) * picture.Width + (int)(200 + point.X * 20)) * 4;
            return $"{picture.Pixels[at]:X2}{picture.Pixels[at + 1]:X2}{picture.Pixels[at + 2]:X2}";
        }));
    }

    /// <summary>
    /// (x, y) is the lower left corner, and the corners run on to upper left, upper right and lower
    /// right. A texture y of 1 means the top row of the picture.
    /// </summary>
    static QuadVertex[] Quad(float x, float y, float size, Color32 color, byte grey = 0) =>
        [new(new(x, y, 0), new(0, 0), color, grey), new(new(x, y + size, 0), new(0, 1), color, grey),
         new(new(x + size, y + size, 0), new(1, 1), color, grey), new(new(x + size, y, 0), new(1, 0), color, grey)];

    /// <summary>A cube of two units in one colour.</summary>
    static MeshData Cube(Color32 color)
    {
        // Each side gets four corners of its own, 24 in all, because a corner shared by three
        // sides could carry just one normal.
        Vector3[] sides = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        var positions = new List<Vector3>();
        var triangles = new List<ushort>();
        foreach (var side in sides)
        {
            // Moving the components round by one place turns an axis into another at right angles
            // to it: X gives Z, Y gives X, Z gives Y.
            var up = new Vector3(side.Y, side.Z, side.X);
            var right = Vector3.Cross(side, up);
            // Has to come before the corners are added, while positions.Count is still the index
            // of this side's first corner.
            foreach (int corner in new[] { 0, 1, 2, 0, 2, 3 }) triangles.Add((ushort)(positions.Count + corner));
            positions.AddRange([side - right - up, side - right + up, side + right + up, side + right - up]);
        }
        return new()
        {
            Positions = [.. positions], Normals = [.. sides.SelectMany(side => Enumerable.Repeat(side, 4))], Uvs = new Vector2[24],
            Colors = [.. Enumerable.Repeat(color, 24)], Triangles = [.. triangles], Min = new(-1), Max = new(1),
        };
    }

    static readonly ModelLook Plain = new() { Flat = true, Outline = 0 };

    /// <summary>
    /// Colours are already multiplied by their alpha; the result is colour + background * (1 -
    /// alpha). For "half" that is 128 + 128 * 127/255 = 192 (C0) in red and 64 (40) in the rest.
    /// With alpha 0 the background stays whole and the colour comes on top: 64 + 128 = 192. A grey
    /// of 255 replaces red by its brightness, 0.299 * 255 = 76 (4C).
    /// </summary>
    public static TheoryData<string, Color32, byte, string> Colours => new()
    {
        { "covers", Red, 0, "FF0000" },
        { "half", new(128, 0, 0, 128), 0, "C04040" },
        { "adds light", new(64, 0, 0, 0), 0, "C08080" },
        { "grey", Red, 255, "4C4C4C" },
    };

    [Theory, MemberData(nameof(Colours))]
    public void A_quad_covers_mixes_adds_or_turns_grey(string how, Color32 color, byte grey, string expected)
    {
        Draw(queue => queue.Quads(1, null, ClipRect.None, Quad(-2, -2, 4, color, grey)));
        // The name of the case is in both tuples so that a failure shows it. (5, 0) lies beside
        // the quad and must keep the background.
        Assert.Equal((how, $"{expected} 808080"), (how, Look((0, 0), (5, 0))));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_stands_upright(bool repeat)
    {
        // Red above green, white beside both. One kind shares a texture with others, the other has its own.
        byte[] rows = [255, 0, 0, 255, 255, 255, 255, 255, 0, 255, 0, 255, 255, 255, 255, 255];
        var picture = new PictureData(2, 2, rows) { Repeat = repeat, Smooth = !repeat };
        Draw(queue => queue.Quads(1, picture, ClipRect.None, Quad(-4, -4, 8, Color32.White)));
        // The points lie half a unit inside the corners of the quad, near enough to the edge that
        // smoothing does not mix in the neighbouring pixels.
        Assert.Equal("FF0000 00FF00 FFFFFF", Look((-3.5f, 3.5f), (-3.5f, -3.5f), (3.5f, 3.5f)));
        // A change is shown once its version says so.
        (rows[0], rows[2]) = (0, 255);
        picture.Version++;
        Assert.Equal("0000FF", Look((-3.5f, 3.5f)));
    }

    [Fact]
    public void The_card_has_the_only_copy_of_a_picture_and_takes_it_along_into_the_next_scene()
    {
        // Both pictures count here, so the 2 at the end means that each was asked for its pixels
        // once, through three frames and two changes of scene.
        int read = 0;
        byte[] RedAboveGreen()
        {
            read++;
            return [255, 0, 0, 255, 255, 0, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255];
        }
        PictureData shared = new(1, 4, RedAboveGreen, null), alone = new(1, 4, RedAboveGreen, null) { Repeat = true };
        // The lower half comes later.
        var pieced = new PiecedPicture(2, 4);
        void Piece(int y, Color32 color)
        {
            // Rent may return more than the 4 pixels of the piece, so the whole array is filled.
            // Converting from bytes keeps red first in memory whatever the byte order of the
            // machine.
            uint[] pixels = ArrayPool<uint>.Shared.Rent(4);
            pixels.AsSpan().Fill(BitConverter.ToUInt32([color.R, color.G, color.B, color.A]));
            pieced.Add(0, y, 2, 2, pixels);
        }
        // y counts from the bottom here: the piece at 2 is the upper half.
        Piece(2, Red);
        Draw(queue =>
        {
            queue.Quads(1, shared, ClipRect.None, Quad(-9, -3, 6, Color32.White));
            queue.Quads(2, alone, ClipRect.None, Quad(-3, -3, 6, Color32.White));
            queue.Quads(3, pieced, ClipRect.None, Quad(3, -3, 6, Color32.White));
        });
        Assert.Equal("FF0000 FF0000 FF0000", Look((-6, 2), (0, 2), (6, 2)));
        Piece(0, Green);
        for (int scene = 0; scene < 2; scene++)
        {
            host.Renderer.SceneChanged(new("the next scene"));
            Assert.Equal("FF0000 00FF00 FF0000 00FF00 FF0000 00FF00", Look((-6, 2), (-6, -2), (0, 2), (0, -2), (6, 2), (6, -2)));
        }
        Assert.Equal(2, read);
    }

    [Fact]
    public void Layers_of_a_landscape_lie_over_each_other()
    {
        // Far: red. Near: empty above, half through in a band, solid green below.
        PictureData Layer(Func<int, Color32> row) => new(256, 256, [.. Enumerable.Range(0, 256 * 256).SelectMany(i => row(i / 256) is var c ? new[] { c.R, c.G, c.B, c.A } : [])]);
        // A row is 20/256 units high, so the point at y = -1.2 falls in row 143, inside the band.
        // There red keeps 255 * 127/255 = 127 (7F) and green adds 128 (80).
        PictureData far = Layer(_ => Red), near = Layer(y => y < 128 ? Color32.Clear : y < 160 ? new(0, 128, 0, 128) : Green);
        Draw(queue =>
        {
            queue.Quads(1, far, ClipRect.None, Quad(-10, -10, 20, Color32.White));
            queue.Quads(2, near, ClipRect.None, Quad(-10, -10, 20, Color32.White));
            queue.Quads(3, null, ClipRect.None, Quad(-1, -9, 2, Blue));
        });
        Assert.Equal("FF0000 7F8000 00FF00 0000FF", Look((5, 5), (5, -1.2f), (5, -8), (0, -8)));
    }

    [Theory]
    [InlineData(1, 5, "0000FF")]        // the higher number is in front, whatever the distance
    [InlineData(1, -5, "0000FF")]
    [InlineData(0, 5, "FF0000")]        // equal numbers: the nearer one
    [InlineData(0, -5, "0000FF")]
    public void Meshes_hide_each_other_by_number_then_by_distance(long order, float z, string expected)
    {
        MeshData red = Cube(Red), blue = Cube(Blue);
        Draw(queue =>
        {
            // Blue is queued first in all cases, so the order of the calls cannot explain the
            // results. Its front lies at z - 1, that of red at -1.
            queue.Mesh(order, blue, null, Matrix4x4.CreateTranslation(0, 0, z), [], Plain);
            queue.Mesh(0, red, null, Matrix4x4.Identity, [], Plain);
        });
        Assert.Equal(expected, Look((0, 0)));
    }

    [Fact]
    public void Quads_stand_between_meshes_by_their_number()
    {
        MeshData red = Cube(Red), blue = Cube(Blue);
        Draw(queue =>
        {
            queue.Mesh(1, red, null, Matrix4x4.CreateTranslation(-1, 0, 0), [], Plain);
            // The quad lies at z = 0 and the front of the red cube at -1, so by distance red would
            // win at (-0.5, 0); green there proves that the number decides. (0.5, 1.5) is above
            // the blue cube, which ends at y = 1, but still on the quad.
            queue.Quads(2, null, ClipRect.None, Quad(-2, -2, 4, Green));
            queue.Mesh(3, blue, null, Matrix4x4.CreateTranslation(1, 0, 0), [], Plain);
        });
        Assert.Equal("00FF00 0000FF 00FF00", Look((-0.5f, 0), (0.5f, 0), (0.5f, 1.5f)));
    }

    [Fact]
    public void A_mirrored_mesh_shows_its_outer_side_and_a_ghost_only_its_front()
    {
        // Seen from the inside the front would be the far face: the near one is painted, the others are not.
        var cube = Cube(Blue);
        // Normals with a negative z belong to the side that faces the camera; the small turn
        // applied later leaves it in front.
        for (int i = 0; i < 24; i++) cube.Colors[i] = cube.Normals[i].Z < 0 ? Red : Blue;
        var turned = Matrix4x4.CreateRotationY(0.3f);
        Draw(queue =>
        {
            queue.Mesh(1, cube, null, turned * Matrix4x4.CreateTranslation(-4, 0, 0), [], Plain);
            // A scale of -1 in x reverses the winding of the triangles. A renderer that did not
            // allow for this would drop the near side and show blue.
            queue.Mesh(2, cube, null, turned * Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateTranslation(0, 0, 0), [], Plain);
            // Half of red over grey gives 128 + 64 = 192 (C0) and 64 (40). The green cube has the
            // same number and sits inside this one, so neither it nor the blue far sides may shine
            // through the front.
            queue.Mesh(3, cube, null, turned * Matrix4x4.CreateTranslation(4, 0, 0), [], Plain with { Alpha = 0.5f });
            queue.Mesh(3, Cube(Green), null, Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(4, 0, 0), [], Plain with { Alpha = 0.5f });
        });
        Assert.Equal("FF0000 FF0000 C04040", Look((-4, 0), (0, 0), (4, 0)));
    }

    [Fact]
    public void Tint_glow_light_and_outline_belong_to_the_instance()
    {
        // The three instances share one mesh, so a setting that carried over from one to the next
        // would show.
        var cube = Cube(Color32.White);
        Draw(queue =>
        {
            queue.Mesh(1, cube, null, Matrix4x4.CreateTranslation(-6, 0, 0), [], Plain with { Tint = new(0, 1, 0) });
            // The tint of zero takes away the cube's own white, so the red seen here comes from
            // the glow alone.
            queue.Mesh(2, cube, null, Matrix4x4.CreateTranslation(-2, 0, 0), [], Plain with { Tint = Vector3.Zero, Glow = new(1, 0, 0) });
            // The cube ends at x = 3 and its outline at 3.4: the point at 3.15 hits the outline,
            // the one at 3.5 the background.
            queue.Mesh(3, cube, null, Matrix4x4.CreateTranslation(2, 0, 0), [], Plain with { Outline = 16 });
        });
        // 16 reference pixels are 8 of this window, which is 0.4 units.
        Assert.Equal("00FF00 FF0000 FFFFFF 333333 808080", Look((-6, 0), (-2, 0), (2, 0), (3.15f, 0), (3.5f, 0)));
    }

    [Fact]
    public void Damaged_pictures_and_meshes_are_named_in_the_log_and_the_rest_is_drawn()
    {
        var log = new List<string>();
        void Note(string message, string trace, LogKind kind)
        {
            if (kind == LogKind.Error) log.Add(message);
        }
        // The event belongs to Log and outlives the test, so Note is taken off again before the
        // asserts, which leave by an exception when they fail.
        Log.Written += Note;
        var cube = Cube(Red);
        // It has 24 positions but no normals. It is left out of the picture, while the cube queued
        // after it still appears.
        var half = new MeshData { Name = "half a cube", Positions = cube.Positions, Normals = [], Uvs = cube.Uvs, Triangles = cube.Triangles };
        // 4 × 4 pixels need 64 bytes, not 7. What uses this picture is drawn without it, in its
        // own colours: the cube red, the quad blue.
        var torn = new PictureData(4, 4, new byte[7]) { Name = "torn" };
        Draw(queue =>
        {
            queue.Mesh(1, half, null, Matrix4x4.Identity, [], Plain);
            queue.Mesh(2, cube, torn, Matrix4x4.Identity, [], Plain);
            queue.Quads(3, torn, ClipRect.None, Quad(4, 4, 2, Blue));
        });
        string seen = Look((0, 0), (5, 5));
        Log.Written -= Note;
        Assert.Equal("FF0000 0000FF", seen);
        // Two drawings use the torn picture, yet one line is expected for it.
        Assert.Equal(["Mesh half a cube", "Picture torn"], log.Select(line => line[..line.IndexOf(" is ")]).Order());
    }

    [Fact]
    public void Bones_bend_a_mesh()
    {
        var cube = Cube(Red);
        // Corners above the middle follow bone 1, those below bone 0; UnitX gives the first of the
        // four indices the full weight.
        var bent = new MeshData
        {
            Positions = cube.Positions, Normals = cube.Normals, Uvs = cube.Uvs, Colors = cube.Colors, Triangles = cube.Triangles, Min = cube.Min, Max = cube.Max,
            BoneIndices = [.. cube.Positions.SelectMany(point => new byte[] { (byte)(point.Y > 0 ? 1 : 0), 0, 0, 0 })],
            BoneWeights = [.. Enumerable.Repeat(Vector4.UnitX, 24)],
        };
        // Bone 1 moves the top by 4, so the cube leans over. At y = 0.9 the shift is 4 * 0.95 =
        // 3.8 and the cube spans 2.8 to 4.8; at y = -0.9 it is 0.2 and the span -0.8 to 1.2.
        Draw(queue => queue.Mesh(1, bent, null, Matrix4x4.Identity, [Matrix4x4.Identity, Matrix4x4.CreateTranslation(4, 0, 0)], Plain));
        Assert.Equal("FF0000 808080 FF0000 808080", Look((-0.8f, -0.9f), (-0.8f, 0.9f), (4.6f, 0.9f), (4.6f, -0.9f)));
    }

    [Fact]
    public void A_camera_draws_into_a_picture_that_a_later_one_shows()
    {
        var picture = new RenderPicture(64, 64);
        // Depth -1 comes before the 0 of the main camera, so the picture is ready when that one
        // shows it. The main camera's mask holds just the default layer, so the red quad can reach
        // the window through the picture alone.
        var inner = AddCamera(Layers.Model, -1);
        (inner.Target, inner.Background) = (picture, Blue);
        // Red fills the upper left quarter of the inner view and the blue background the rest,
        // which also shows whether the picture arrives upright.
        Draw(queue => queue.Quads(1, null, ClipRect.None, Quad(-10, 0, 10, Red)), Layers.Model);
        Draw(queue => queue.Quads(1, picture, ClipRect.None, Quad(-4, -4, 8, Color32.White)));
        Assert.Equal("FF0000 0000FF 808080", Look((-2, 2), (2, -2), (5, 5)));
    }

    sealed class Doubt : Component
    {
        int asked;

        protected override void Step()
        {
            // The first request is withdrawn, as 1 > 1 is false; the second stands, as 2 > 1 is
            // true.
            if (Platform.Window.CloseAsked) Platform.Window.CloseAsked = ++asked > 1;
        }
    }

    [Fact]
    public void The_game_sees_that_the_player_wants_to_leave_and_may_talk_him_out_of_it()
    {
        new SceneObject("doubt").Add<Doubt>();
        int turns = 0;
        host.Run(() =>
        {
            // The wish comes at turn 10 and is refused, then again at turn 20, which is why 20 is
            // the lowest count accepted below.
            if (++turns % 10 == 0) host.Window.CloseAsked = true;
            // Ends the loop if closing has no effect; turns would then be 200 and fall outside the
            // range.
            return turns < 200;
        });
        // The window is shared with the other tests, so the request must not be left standing.
        host.Window.CloseAsked = false;
        Assert.InRange(turns, 20, 199);         // stayed when it was first asked, and left at the second time
    }
}
