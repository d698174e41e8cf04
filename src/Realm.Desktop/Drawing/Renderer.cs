/*
 * Turns a frame's description into OpenGL calls. Draw lets FramePlan sort the frame into passes
 * and calls, Send uploads the plan's corners and records, and Execute walks the passes, picks the
 * surface for each and hands its calls to DrawQuads or DrawMesh. The plan and the uploaded data
 * stay in place after a frame, and Capture relies on that to draw it again. OpenGL state is shared
 * by all these methods, so each one puts back what the next expects, above all blending, depth
 * writing and texture unit 0.
 */
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;
using Realm.Engine.Effects;
using Realm.Engine.Rendering;
using Realm.Engine.Scene;

namespace Realm.Desktop.Drawing;

/// <summary>Draws frames with OpenGL 3.3. The window's context must be current.</summary>
sealed class Renderer : IRenderer, IDisposable
{
    /// <summary>Quads that one call can draw with 16-bit indices.</summary>
    const int QuadsPerCall = 16383;
    const int RecordTextureWidth = 1024;

    /// <summary>
    /// Looked for anywhere in the driver's name for the renderer, in upper or lower case.
    /// </summary>
    static readonly string[] softwareNames = ["llvmpipe", "softpipe", "swiftshader", "basic render", "software"];

    readonly IWindow window;
    readonly Card card;
    readonly FramePlan plan;
    readonly uint quadProgram, greyProgram, quadArray, quadVertices, quadIndices;
    /// <summary>Several, so that a frame never waits until the card has finished the one before.</summary>
    readonly (uint Id, int Lines)[] recordTextures = new (uint, int)[3];
    readonly MeshProgram[] meshPrograms;
    /// <summary>
    /// The texture that holds the records of the latest frame that had any; Execute reads from it,
    /// also for Capture.
    /// </summary>
    int recordTexture;
    bool drawn;
    nint fence;
    readonly int samples;
    /// <summary>
    /// Carried from frame to frame, because the limit in ChooseOutlines depends on the last
    /// decision.
    /// </summary>
    bool outlines = true;
    Surface? screen;

    /// <summary>One build of the mesh shader and where its values go.</summary>
    sealed class MeshProgram
    {
        public readonly uint Id;
        public readonly int FirstRow, RecordRows, View, DepthAxis, Measures, ToCamera;
        public int Pass = -1;

        public MeshProgram(params ReadOnlySpan<string> defines)
        {
            Id = Gl.Program("mesh", defines);
            FirstRow = Gl.Place(Id, "firstRow");
            RecordRows = Gl.Place(Id, "recordRows");
            View = Gl.Place(Id, "view");
            DepthAxis = Gl.Place(Id, "depthAxis");
            Measures = Gl.Place(Id, "measures");
            ToCamera = Gl.Place(Id, "toCamera");
            // Uniforms go to the program in use and stay with it, so the texture units are set
            // just once: 0 for the picture, 1 for the records that Execute binds there.
            Gl.UseProgram(Id);
            Gl.Uniform(Gl.Place(Id, "picture"), 0);
            Gl.Uniform(Gl.Place(Id, "rows"), 1);
        }
    }

    /// <param name="forPictures">The window stands there for pictures of many things in a row, not for a player: time matters more than memory.</param>
    public Renderer(IWindow window, bool forPictures = false)
    {
        this.window = window;
        Gl.Load();
        Description = $"{Gl.Text(Gl.Renderer)}, OpenGL {Gl.Text(Gl.Version)}";
        string name = Gl.Text(Gl.Renderer);
        IsSoftware = softwareNames.Any(known => name.Contains(known, StringComparison.OrdinalIgnoreCase));
        int most = Gl.Integer(Gl.MaxSamples);
        // Smooth edges more than double the processor's work; pictures that are kept have them all the same.
        samples = IsSoftware ? 1 : Math.Clamp(most, 1, 4);
        if (IsSoftware) SoftwareDrawing.KeepMemory(large: forPictures);
        // The card's own limit of samples stays up to 4 even where the window gets 1; Capture uses
        // it for its smooth edges.
        card = new(IsSoftware) { Samples = Math.Clamp(most, 1, 4) };
        plan = new(card);
        quadProgram = Gl.Program("quad");
        greyProgram = Gl.Program("quad", "GREYS");
        foreach (uint program in (uint[])[quadProgram, greyProgram])
        {
            Gl.UseProgram(program);
            Gl.Uniform(Gl.Place(program, "picture"), 0);
        }
        // The order is the index that DrawMesh computes: 1 for bending, plus 2 for holes or 4 for
        // soft.
        meshPrograms = [new(), new("BENDS"), new("HOLES"), new("BENDS", "HOLES"), new("SOFT"), new("BENDS", "SOFT")];

        quadArray = Gl.NewVertexArray();
        quadVertices = Gl.NewBuffer();
        quadIndices = Gl.NewBuffer();
        Gl.BindVertexArray(quadArray);
        Gl.BindBuffer(Gl.ArrayBuffer, quadVertices);
        // A corner takes 28 bytes: three floats of position, two of uv, then two groups of four
        // bytes. The layout must match plan.Corners.
        Gl.Attribute(0, 3, Gl.Float, false, 28, 0);
        Gl.Attribute(1, 2, Gl.Float, false, 28, 12);
        Gl.Attribute(2, 4, Gl.UnsignedByte, true, 28, 20);
        Gl.Attribute(3, 4, Gl.UnsignedByte, true, 28, 24);
        Gl.BindBuffer(Gl.ElementArrayBuffer, quadIndices);
        // 16383 quads have 65532 corners, so the highest index, 65531, still fits 16 bits. Each
        // quad is two triangles, 0, 1, 2 and 0, 2, 3; the second quad thus gets 4, 5, 6 and 4, 6,
        // 7.
        var indices = new ushort[QuadsPerCall * 6];
        for (int quad = 0; quad < QuadsPerCall; quad++)
            for (int i = 0; i < 6; i++) indices[quad * 6 + i] = (ushort)(quad * 4 + (i < 3 ? i : i == 3 ? 0 : i - 2));
        Gl.BufferData<ushort>(Gl.ElementArrayBuffer, indices, Gl.StaticDraw);
        Gl.BindVertexArray(0);

        foreach (ref var texture in recordTextures.AsSpan())
        {
            // The loop goes by reference, so the name lands in the array itself. Lines stays 0,
            // which makes the first Send that uses the texture give it room.
            texture.Id = Gl.NewTexture();
            Gl.BindTexture(texture.Id);
            // Records are numbers, not colours: mixing neighbours would spoil them.
            Gl.TexParameter(Gl.MinFilter, Gl.Nearest);
            Gl.TexParameter(Gl.MagFilter, Gl.Nearest);
        }
    }

    /// <summary>The graphics card and its driver, for the log.</summary>
    public string Description { get; }

    /// <summary>Whether the processor draws: then every pixel counts.</summary>
    public bool IsSoftware { get; }

    /// <summary>Calls to the card in the last frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Corners of quads in the last frame.</summary>
    public int Corners => plan.Corners.Length;

    /// <summary>Whether the card is through with the last frame; waits a little for it.</summary>
    public bool Finished(int milliseconds) => Gl.Wait(ref fence, milliseconds);

    public void Draw(FrameDraw frame)
    {
        card.NextFrame();
        Gl.ActiveTexture(Gl.Texture0);
        plan.Make(frame);
        Send();
        // Comes after plan.Make, since it counts the triangles of the new plan.
        ChooseOutlines();
        if (screen == null || screen.Width != window.Width || screen.Height != window.Height)
        {
            screen?.Dispose();
            screen = new(0, window.Width, window.Height, samples);
            // If the driver refuses the framebuffer with several samples, a single sample draws
            // straight into the window, which needs no framebuffer of its own.
            if (!screen.IsUsable)
            {
                screen.Dispose();
                screen = new(0, window.Width, window.Height, 1);
            }
        }
        Execute(screen);
        drawn = true;
        if (IsSoftware) Gl.Mark(ref fence);
    }

    public bool ShowsPictures => true;

    public void SceneChanged(SceneObject scenery)
    {
        foreach (var shown in scenery.AllBelow<SpriteRenderer>(includeInactive: true)) card.Find(shown.texture, 0);
        Collect();
        card.SceneChanged();
        // Comes last, so that memory freed by the steps before can go back to the system too.
        if (IsSoftware) SoftwareDrawing.GiveBack();
    }

    public void SceneReady()
    {
        Collect();
        card.DropUnused();
        if (IsSoftware) SoftwareDrawing.GiveBack();
    }

    /// <summary>Pictures and sounds are large and seldom: left to itself, the runtime keeps the room of several scenes for them.</summary>
    static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>A crowd costs the processor half as much without outlines, and there they are hardly seen.</summary>
    void ChooseOutlines()
    {
        if (!IsSoftware) return;
        // Counted without outlines, so that switching them does not change the sum: 3,000 indices
        // drawn 500 times make 500,000 triangles. The product is taken as long, as a crowd could
        // overflow an int.
        long triangles = 0;
        foreach (ref readonly var call in plan.Calls)
            if (call.Mesh != null) triangles += (long)call.Mesh.IndexCount / 3 * call.Count;
        // Two limits keep outlines from flickering: they go at 500,000 triangles and come back
        // below 400,000. At 450,000 the last choice stands.
        outlines = triangles < (outlines ? 500_000 : 400_000);
    }

    void Send()
    {
        Gl.BindBuffer(Gl.ArrayBuffer, quadVertices);
        Gl.BufferData(Gl.ArrayBuffer, plan.Corners, Gl.StreamDraw);
        var records = plan.Records;
        // Without records no mesh needs the texture, and the turn does not move on.
        if (records.IsEmpty) return;
        recordTexture = (recordTexture + 1) % recordTextures.Length;
        ref var texture = ref recordTextures[recordTexture];
        Gl.BindTexture(texture.Id);
        // Rounded up: 2,500 records need 3 lines, of which 2 are whole and the last holds 452.
        int lines = (records.Length + RecordTextureWidth - 1) / RecordTextureWidth;
        if (lines > texture.Lines)
        {
            // Half as much again is kept in reserve, so a slowly growing scene does not ask for
            // new room every frame: 20 lines get 30. The old contents are lost, which does no harm
            // as all records are sent below.
            texture.Lines = Math.Max(16, lines + lines / 2);
            Gl.TexImage<Vector4>(Gl.Rgba32F, RecordTextureWidth, texture.Lines, Gl.Float, []);
        }
        int whole = records.Length / RecordTextureWidth, rest = records.Length % RecordTextureWidth;
        // Whole lines go as one rectangle and the started line by itself; a full rectangle over
        // all lines would read past the end of the records.
        if (whole > 0) Gl.TexSubImage(0, 0, RecordTextureWidth, whole, Gl.Float, records);
        if (rest > 0) Gl.TexSubImage(0, whole, rest, 1, Gl.Float, records[(whole * RecordTextureWidth)..]);
    }

    void Execute(Surface screen)
    {
        DrawCalls = 0;
        Gl.Disable(Gl.ScissorTest);
        Gl.Enable(Gl.Blend);
        // Colours are expected to be multiplied by their alpha already, so the source is added as
        // it is.
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        // Equal depth must pass: ghosts are drawn a second time at exactly the depth their first
        // round wrote.
        Gl.DepthFunc(Gl.LessEqual);
        Gl.CullFace(Gl.Back);
        // Clearing the depth obeys this mask too, so it must be on before a pass clears.
        Gl.DepthMask(true);
        Gl.ActiveTexture(Gl.Texture0 + 1);
        Gl.BindTexture(recordTextures[recordTexture].Id);
        Gl.ActiveTexture(Gl.Texture0);
        // Only meshes have rough edges: passes after the last of them are drawn on the finished picture.
        int lastRough = -1;
        for (int i = 0; i < plan.Passes.Length; i++)
            if (plan.Passes[i] is { HasMeshes: true, Pass.Target: null }) lastRough = i;
        // With no mesh pass for the window, the surface with several samples is left out
        // altogether.
        var at = lastRough < 0 ? screen.Finished : screen;
        at.Bind();
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBufferBit);
        for (int i = 0; i < plan.Passes.Length; i++)
        {
            // Say pass 0 draws meshes to the window, pass 1 fills a picture and pass 2 draws quads
            // to the window: lastRough is 0, so they go to screen, to the picture's surface and to
            // screen.Finished.
            var next = plan.Passes[i].Pass.Target is { } picture ? card.SurfaceOf(picture) : i <= lastRough ? screen : screen.Finished;
            if (next != at)
            {
                // A picture is put together when it is left, so that later passes can show it. The
                // screen is not, since a later mesh pass may return to it; its turn comes after
                // lastRough.
                if (at != screen) at.Resolve();
                at = next;
                at.Bind();
            }
            Execute(i, plan.Passes[i]);
            // Later passes for the window draw on top of this result, so resolving any later would
            // wipe them out. Resolve changes the bound framebuffer, but the next pass goes to
            // another surface and binds it.
            if (i == lastRough) screen.Resolve();
        }
        if (at != screen) at.Resolve();
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFaceTest);
        Gl.BindVertexArray(0);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    void Execute(int index, in PlannedPass planned)
    {
        ref readonly var pass = ref planned.Pass;
        uint clear = 0;
        // Without a background the pass draws over what is already there.
        if (pass.Background is { } background)
        {
            Gl.ClearColor(background.R / 255f, background.G / 255f, background.B / 255f, background.A / 255f);
            clear = Gl.ColorBufferBit;
        }
        // Stencil values are not used, but a driver that keeps them beside the depth would have to step around them.
        if (planned.HasMeshes) clear |= Gl.DepthBufferBit | Gl.StencilBufferBit;
        if (clear != 0) Gl.Clear(clear);
        var calls = plan.Calls.Slice(planned.FirstCall, planned.CallCount);
        for (int i = 0; i < calls.Length; i++)
        {
            ref readonly var call = ref calls[i];
            if (call.Mesh == null) DrawQuads(call);
            else if (call.Kind != MeshKind.Ghost) DrawMesh(index, planned, call);
            else
            {
                // Neighbouring ghosts of one group are drawn together: first all of them into the
                // depth alone, then in colour. Just the nearest surface then passes the test, and
                // the parts of a figure do not shine through one another.
                int end = i + 1;
                while (end < calls.Length && calls[end].Kind == MeshKind.Ghost && calls[end].Group == call.Group) end++;
                Gl.ColorMask(false);
                for (int k = i; k < end; k++) DrawMesh(index, planned, calls[k]);
                Gl.ColorMask(true);
                for (int k = i; k < end; k++) DrawMesh(index, planned, calls[k]);
                // The loop adds one itself: for ghosts at 3, 4 and 5, end is 6 and i becomes 5.
                i = end - 1;
            }
        }
    }

    void DrawQuads(in DrawCall call)
    {
        Gl.UseProgram(call.Greys ? greyProgram : quadProgram);
        // A quad that covers what is below needs no mixing, which saves reading the old pixels.
        // Blending is switched on again after it, as other calls count on it.
        if (call.Covers) Gl.Disable(Gl.Blend);
        Gl.BindVertexArray(quadArray);
        Gl.BindTexture(call.Texture);
        Gl.Disable(Gl.CullFaceTest);
        if (call.Deep) Gl.Enable(Gl.DepthTest);
        else Gl.Disable(Gl.DepthTest);
        // Quads never write depth, even when they are tested against it, so they do not hide what
        // is drawn after them.
        Gl.DepthMask(false);
        // Count and First are in corners, four to a quad. 70,000 corners take two calls: 65,532
        // corners with 98,298 indices, then 4,468 with 6,702. The start moves along, since the
        // indices begin at 0 in every call.
        for (int done = 0; done < call.Count; done += QuadsPerCall * 4)
        {
            Gl.DrawElements(Math.Min(QuadsPerCall * 4, call.Count - done) / 4 * 6, call.First + done);
            DrawCalls++;
        }
        if (call.Covers) Gl.Enable(Gl.Blend);
        Gl.DepthMask(true);
    }

    void DrawMesh(int index, in PlannedPass planned, in DrawCall call)
    {
        if (call.Mesh!.Array == 0) return;      // damaged
        bool soft = call.Kind == MeshKind.Soft;
        // Bending with holes gives 3, bending and soft gives 5. Soft meshes have no build with
        // holes, so that mark is ignored for them.
        var program = meshPrograms[(call.Bends ? 1 : 0) + (soft ? 4 : call.Holes ? 2 : 0)];
        Gl.UseProgram(program.Id);
        SetView(program, index, planned);
        Gl.Uniform(program.FirstRow, call.First);
        Gl.Uniform(program.RecordRows, call.RecordRows);
        Gl.BindVertexArray(call.Mesh.Array);
        Gl.BindTexture(call.Texture);
        Gl.Enable(Gl.DepthTest);
        // Soft meshes are hidden by what is in front but leave no depth, so things behind them can
        // still be drawn later.
        Gl.DepthMask(!soft);
        if (soft) Gl.Disable(Gl.CullFaceTest);
        else Gl.Enable(Gl.CullFaceTest);
        // Mirroring reverses the order in which corners appear, so the front must be swapped or
        // culling would remove the wrong side.
        Gl.FrontFace(call.Mirrored ? Gl.CounterClockwise : Gl.Clockwise);
        // The second half of the indices is the outline, so doubling the count adds it within the
        // same call. Soft meshes are not culled, and the outline's near side would cover them.
        Gl.DrawInstances(soft || !outlines ? call.Mesh.IndexCount : call.Mesh.IndexCount * 2, call.Count);
        Gl.DepthMask(true);
        DrawCalls++;
    }

    void SetView(MeshProgram program, int index, in PlannedPass planned)
    {
        ref readonly var pass = ref planned.Pass;
        Gl.Uniform(program.View, pass.ViewProjection);
        // The dot product with a point and 1 gives its distance ahead of the eye: looking along z
        // from z = -10, the axis is (0, 0, 1, 10) and the origin lies at 10.
        Gl.Uniform(program.DepthAxis, new Vector4(pass.Forward, -Vector3.Dot(pass.Eye, pass.Forward)));
        Gl.Uniform(program.ToCamera, new Vector4(-pass.Forward, 0));
        // An outline is as many pixels wide in a picture as it is in the window.
        float outline = window.Height / 810f * 2 * pass.Size / Math.Max(1, pass.PixelHeight);
        // With Size 5 and both heights 810, the width is 10 / 810, about 0.012. In a window twice
        // as high it stays the same, so it covers twice as many pixels. The lower bound of 1
        // avoids dividing by zero.
        Gl.Uniform(program.Measures, new Vector4(outline, planned.SliceDepth, 0, 0));
    }

    public PictureData? Capture()
    {
        if (!drawn) return null;
        // What the window showed may be gone by now, so the last frame is drawn once more, aside.
        int width = window.Width, height = window.Height;
        // Two surfaces, because several samples cannot be read back directly: the frame is drawn
        // on the second, which resolves into the first, and that one is read.
        using var result = new Surface(0, width, height, 1, aside: true);
        using var aside = new Surface(result.Framebuffer, width, height, card.Samples);
        bool usual = outlines;
        // A kept picture gets outlines whatever the frame rate asked for; the old value is put
        // back, as ChooseOutlines builds on it.
        outlines = true;
        Execute(aside);
        outlines = usual;
        byte[] rows = new byte[width * height * 4], pixels = new byte[rows.Length];
        result.Bind();
        Gl.ReadPixels(width, height, rows);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        // OpenGL delivers the bottom line first, while the picture starts at the top, so the lines
        // are copied in reverse.
        for (int y = 0; y < height; y++) rows.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        // Alpha is the fourth byte of each pixel; blending may have left it below 255, and the
        // capture should be solid.
        for (int i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        return new(width, height, pixels) { Name = "capture" };
    }

    public void Dispose()
    {
        screen?.Dispose();
        foreach (var program in meshPrograms) Gl.DeleteProgram(program.Id);
        Gl.DeleteProgram(quadProgram);
        Gl.DeleteProgram(greyProgram);
    }
}
