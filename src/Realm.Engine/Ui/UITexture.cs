namespace Realm.Engine.Ui;

/// <summary>A whole picture, or a part of it.</summary>
public sealed class UITexture : UIWidget
{
    public Picture? mainTexture { get; set { if (field != value) { field = value; Changed(); } } }

    /// <summary>Left, bottom, width and height of the part that is shown; v runs upward.</summary>
    public Vector4 uvRect { get; set { if (field != value) { field = value; Changed(); } } } = new(0, 0, 1, 1);

    public void MakePixelPerfect()
    {
        if (mainTexture == null) return;
        (width, height) = (mainTexture.Width, mainTexture.Height);
    }

    /// <summary>Whoever still knows the widget must not keep a picture as large as the screen.</summary>
    protected internal override void Destroyed() => mainTexture = null;

    private protected override void Build()
    {
        if (mainTexture == null) return;
        var box = LocalBounds;
        var tint = color.Premultiplied();
        Quads.Add(mainTexture, box.Left, box.Bottom, box.Right, box.Top, uvRect.X, uvRect.Y, uvRect.X + uvRect.Z, uvRect.Y + uvRect.W, tint, tint, grey ? (byte)255 : (byte)0);
    }
}
