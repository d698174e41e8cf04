/*
 * Checks what FramePlan makes of queued quads and meshes by reading its Corners and Calls back.
 * Plan starts the platform, sets up a camera and a component that runs the test's own drawing
 * code, runs one frame and hands the resulting queue to a FramePlan. The test class passes itself
 * to that plan as the card, so its Find methods decide which texture a picture is on. The helpers
 * then turn corners into units, areas or call lists that can be compared.
 */
using System.Numerics;
using Realm.Desktop.Drawing;
using Realm.Engine;
using Realm.Engine.Assets;
using Realm.Engine.Rendering;
using Realm.Engine.Scene;

namespace Realm.Desktop.Tests;

/// <summary>What is sent to the card, worked out without one.</summary>
public sealed class FramePlanTests : ICard
{
    static readonly PictureData One = new(1, 1, new byte[4]), Two = new(1, 1, new byte[4]), Alone = new(1, 1, new byte[4]) { Repeat = true };
    readonly Dictionary<MeshData, CardMesh> meshes = [];

    /// <summary>
    /// Alone is on texture 2, other pictures share texture 1. A quad without a picture takes the
    /// preferred texture, at least 1, so it can join whatever was painted before it. Pictures from
    /// 256 wide also get a Coverage, which the landscape test needs.
    /// </summary>
    TexturePlace ICard.Find(Picture? picture, uint preferred) =>
        new(picture == null ? Math.Max(1, preferred) : picture == Alone ? 2u : 1u, Vector2.One, Vector2.Zero, false, false)
        {
            Coverage = picture is PictureData { Width: >= 256 } large ? new(large) : null,
        };
    TexturePlace ICard.FindAlone(Picture? picture) => new(3, Vector2.One, Vector2.Zero, false, false);
    /// <summary>
    /// The same mesh gets the same CardMesh within one plan.
    /// </summary>
    CardMesh ICard.Find(MeshData mesh) => meshes.TryGetValue(mesh, out var found) ? found : meshes[mesh] = new();

    sealed class Drawing(Action<IDrawQueue> draw) : Component, IDrawn
    {
        public void Draw(Camera camera, IDrawQueue queue) => draw(queue);
    }

    /// <summary>Plans a view of 20 × 20 units.</summary>
    FramePlan Plan(Action<IDrawQueue> draw, int pixels = 20, Color32? background = null)
    {
        Platform.Start();
        var camera = new SceneObject("camera").Add(new Camera { Size = 10, Target = new(pixels, pixels), Background = background });
        // Moved back along z, so that what is drawn at z = 0 lies ahead of the camera.
        camera.Owner.Position = new(0, 0, -100);
        new SceneObject("drawing").Add(new Drawing(draw));
        Platform.Frame();
        meshes.Clear();
        var plan = new FramePlan(this);
        plan.Make(Platform.Drawing.Current);
        return plan;
    }

    /// <summary>
    /// Each corner's uv is also its place in the square, so a cut shows in both. The turn is about
    /// the square's own centre.
    /// </summary>
    static QuadVertex[] Quad(float x, float y, float size, float turn = 0)
    {
        var turned = Matrix3x2.CreateRotation(turn, new(x + size / 2, y + size / 2));
        return [.. new Vector2[] { new(0, 0), new(0, 1), new(1, 1), new(1, 0) }
            .Select(uv => new QuadVertex(new(Vector2.Transform(new Vector2(x, y) + uv * size, turned), 0), uv, Color32.White))];
    }

    static MeshData Mesh() => new() { Positions = [], Normals = [], Uvs = [], Triangles = [], Min = new(-1), Max = new(1) };

    /// <summary>
    /// At 20 pixels for 20 units a pixel is a unit, and pixel 0 is at -10. The third clip spans x 7
    /// to 11 and y 6 to 11, thus -3 to 1 and -4 to 1; its left edge lies (-3 + 5) / 10 = 0.2 into
    /// the picture.
    /// </summary>
    public static TheoryData<ClipRect, string> Clips => new()
    {
        { ClipRect.None, "(-5, -5) 0,0 / (5, 5) 1,1" },
        { new(0, 0, 10, 20), "(-5, -5) 0,0 / (0, 5) 0.5,1" },
        { new(7, 6, 4, 5), "(-3, -4) 0.2,0.1 / (1, 1) 0.6,0.6" },
        { new(16, 0, 4, 20), "" },
        { new(0, 0, 0, 20), "" },
    };

    [Theory, MemberData(nameof(Clips))]
    public void A_quad_is_cut_to_its_clip_rectangle_with_its_picture(ClipRect clip, string expected)
    {
        var corners = Plan(queue => queue.Quads(1, One, clip, Quad(-5, -5, 10))).Corners.ToArray();
        if (corners.Length == 0) { Assert.Empty(expected); return; }
        // Picked by the sum of x and y, so the order of the corners does not matter.
        var low = corners.MinBy(corner => corner.Position.X + corner.Position.Y);
        var high = corners.MaxBy(corner => corner.Position.X + corner.Position.Y);
        Assert.Equal(expected, $"{Text(low)} / {Text(high)}");

        // Positions run from -1 to 1 across the view, so ten times that is units.
        static string Text(ScreenVertex corner) =>
            FormattableString.Invariant($"({corner.Position.X * 10:0.#}, {corner.Position.Y * 10:0.#}) {corner.Uv.X:0.##},{corner.Uv.Y:0.##}");
    }

    [Fact]
    public void A_turned_quad_keeps_its_area_inside_the_clip_rectangle()
    {
        // Half of a square on its tip, cut through the middle.
        Assert.Equal(50, Area(Plan(queue => queue.Quads(1, One, new(0, 0, 10, 20), Quad(-5, -5, 10, MathF.PI / 4)))), 0.01);
    }

    [Fact]
    public void Layers_of_a_landscape_are_painted_only_where_they_show()
    {
        // Rows before firstRow are four zero bytes a pixel, the others four times 255. The near
        // layer therefore shows in half of its rows only.
        PictureData Layer(int firstRow) => new(256, 256, [.. Enumerable.Range(0, 256 * 256).SelectMany(i => Enumerable.Repeat((byte)(i / 256 < firstRow ? 0 : 255), 4))]);
        PictureData far = Layer(0), near = Layer(128);
        // The view is 20 × 20 = 400 units. The 80 on top are two rows of tiles, 20 wide and 2 high
        // each.
        float area = Area(Plan(queue =>
        {
            queue.Quads(1, far, ClipRect.None, Quad(-10, -10, 20));
            queue.Quads(2, near, ClipRect.None, Quad(-10, -10, 20));
        }, pixels: 640, Color32.Black));
        // Once everywhere, and twice in the two rows of tiles along the edge of the near layer.
        Assert.Equal(480, area, 0.01);
    }

    /// <summary>In square units.</summary>
    static float Area(FramePlan plan)
    {
        float area = 0;
        var corners = plan.Corners;
        // Four corners make a quad, split along the diagonal from the first to the third.
        for (int i = 0; i < corners.Length; i += 4)
            area += Triangle(corners[i], corners[i + 1], corners[i + 2]) + Triangle(corners[i], corners[i + 2], corners[i + 3]);
        // Ten units for each 1 of position, on both axes, makes 100 for an area.
        return area * 100;

        static float Triangle(in ScreenVertex a, in ScreenVertex b, in ScreenVertex c)
        {
            Vector3 ab = b.Position - a.Position, ac = c.Position - a.Position;
            return MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2;
        }
    }

    [Fact]
    public void Quads_join_across_pictures_on_one_sheet_clips_and_solid_meshes_but_not_across_ghosts()
    {
        var mesh = Mesh();
        // Lists the calls in order: "mesh", or the number of quads a call holds.
        string Calls(float alpha, Picture middle) => string.Join(" ", Plan(queue =>
        {
            queue.Mesh(0, mesh, null, Matrix4x4.Identity, [], new());
            queue.Quads(1, One, ClipRect.None, Quad(0, 0, 1));
            queue.Mesh(2, mesh, null, Matrix4x4.Identity, [], new() { Alpha = alpha });
            queue.Quads(3, middle, new(0, 0, 15, 15), Quad(0, 0, 1));
            queue.Quads(4, null, ClipRect.None, Quad(0, 0, 1));
        }).Calls.ToArray().Select(call => call.Mesh != null ? $"mesh" : $"{call.Count / 4}"));

        Assert.Equal("mesh 3", Calls(1, Two));
        // The last quad has no picture and follows Alone onto texture 2, hence 1 and then 2.
        Assert.Equal("mesh 1 2", Calls(1, Alone));
        Assert.Equal("mesh 1 mesh 2", Calls(0.5f, Two));
    }

    [Fact]
    public void A_crowd_takes_one_call_for_each_mesh_and_side()
    {
        var parts = Enumerable.Range(0, 40).Select(_ => Mesh()).ToArray();
        var plan = Plan(queue =>
        {
            for (int actor = 0; actor < 150; actor++)
            {
                // Even and odd actors differ in the sign of z, which turns the mesh inside out.
                var world = Matrix4x4.CreateScale(1, 1, actor % 2 == 0 ? 1 : -1) * Matrix4x4.CreateTranslation(actor % 15 - 7, actor / 15 - 5, 0);
                // Actors 2n and 2n + 1 pick the same meshes, so all 40 occur with both sides.
                for (int part = 0; part < (actor < 100 ? 5 : 1); part++) queue.Mesh(actor, parts[(actor / 2 + part * 8) % 40], null, world, [], new());
            }
            for (int plate = 0; plate < 800; plate++)
                queue.Quads(1000 + plate, plate % 2 == 0 ? One : Two, ClipRect.None, Quad(plate % 15 - 7, plate / 80 - 5, 0.5f));
        });
        // 40 meshes × 2 sides are 80 calls; the quads add one, as One and Two share a texture.
        Assert.Equal(81, plan.Calls.Length);
        Assert.Equal(800 * 4, plan.Corners.Length);
    }
}
