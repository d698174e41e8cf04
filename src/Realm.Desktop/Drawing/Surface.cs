namespace Realm.Desktop.Drawing;

/// <summary>
/// Something to draw on: the window itself, or a framebuffer. With more than one sample for a pixel, edges are smooth; the
/// picture is then drawn aside and put together by <see cref="Resolve"/>.
/// </summary>
sealed class Surface : IDisposable
{
    readonly uint target, framebuffer, color, depth;

    public uint Framebuffer => framebuffer;

    /// <param name="target">The framebuffer that gets the finished picture; 0 is the window.</param>
    /// <param name="aside">Whether it is drawn aside even with a single sample: then it can be read back.</param>
    public Surface(uint target, int width, int height, int samples, bool aside = false)
    {
        (this.target, Width, Height) = (target, width, height);
        if (samples <= 1 && !aside) { framebuffer = target; return; }
        samples = samples > 1 ? samples : 0;
        framebuffer = Gl.NewFramebuffer();
        color = Gl.NewRenderbuffer();
        depth = Gl.NewRenderbuffer();
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.AttachRenderbuffer(Gl.ColorAttachment0, color, Gl.Rgba8, samples, width, height);
        Gl.AttachRenderbuffer(Gl.DepthAttachment, depth, Gl.DepthComponent24, samples, width, height);
        IsUsable = Gl.FramebufferIsComplete;
    }

    public int Width { get; }
    public int Height { get; }
    public bool IsUsable { get; } = true;

    /// <summary>The place that gets the finished picture, to draw on directly what has no rough edges.</summary>
    public Surface Finished => framebuffer == target ? this : finished ??= new(target, Width, Height, 1);
    Surface? finished;

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.Viewport(0, 0, Width, Height);
    }

    public void Resolve()
    {
        if (framebuffer == target) return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, framebuffer);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, target);
        Gl.Blit(Width, Height);
    }

    public void Dispose()
    {
        if (framebuffer == target) return;
        Gl.DeleteFramebuffer(framebuffer);
        Gl.DeleteRenderbuffer(color);
        Gl.DeleteRenderbuffer(depth);
    }
}
