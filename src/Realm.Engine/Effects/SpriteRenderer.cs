namespace Realm.Engine.Effects;

/// <summary>A picture that stands in the scene, upright in the object's own plane. It may run through the cells of its picture.</summary>
public sealed class SpriteRenderer : DrawnComponent, IAlpha, IShiftsPicture
{
    [OwnState] SceneSprite picture;
    [OwnState] double started = -1;

    public string sprite = "", atlas = "";
    public Picture? texture;
    /// <summary>Height in units; the width follows the picture unless it is given.</summary>
    public float height = 1;
    public float width;
    /// <summary>The picture's point that stands at the object: (0, 0) is its lower left corner.</summary>
    public Vector2 pivot = new(0.5f);
    public Color32 color = Color32.White;
    public bool flipX, flipY;
    public bool additive;
    /// <summary>Turned to the camera instead of standing in the object's plane.</summary>
    public bool facing;
    /// <summary>Part of the picture that is shown: scale in x and y, then offset. Beyond 1 it repeats, if the picture does.</summary>
    public Vector4 PictureShift { get; set; } = new(1, 1, 0, 0);

    public int columns = 1, rows = 1;
    /// <summary>Cells a second; 0 shows <see cref="frame"/>.</summary>
    public float framesPerSecond;
    public bool loop = true;
    public int frame;

    public float Alpha { get; set; } = 1;

    /// <summary>Shows the cells from the first one again.</summary>
    public void Restart() => started = Platform.Clocks.Game;

    protected internal override void Activated() => Restart();

    /// <summary>The cell that is shown now.</summary>
    public int Cell
    {
        get
        {
            int cells = Math.Max(1, columns * rows);
            if (framesPerSecond <= 0) return Math.Clamp(frame, 0, cells - 1);
            int now = (int)((Platform.Clocks.Game - started) * framesPerSecond + 1e-4);
            return loop ? now % cells : Math.Min(now, cells - 1);
        }
    }

    public override void Draw(Camera camera, IDrawQueue queue)
    {
        if (!picture.Find(sprite, atlas, texture)) return;
        var tint = color.ToVector() * new Vector4(Group?.Tint ?? Vector3.One, Alpha * AlphaAround);
        if (tint.W <= 0) return;

        var world = Owner.World;
        float high = height, wide = width > 0 ? width : height * picture.Aspect * rows / columns;
        var right = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        if (facing) (right, up) = (camera.Owner.Right * right.Length(), camera.Owner.Up * up.Length());
        (right, up) = (right * wide, up * high);
        var corner = world.Translation - right * pivot.X - up * pivot.Y;
        var middle = corner + (right + up) / 2;
        if (!camera.Sees(middle, (right.Length() + up.Length()) / 2)) return;

        var (from, to) = picture.Cell(Cell, columns, rows);
        if (PictureShift != new Vector4(1, 1, 0, 0))
        {
            var offset = new Vector2(PictureShift.Z, PictureShift.W) * (to - from);
            var size = new Vector2(PictureShift.X, PictureShift.Y) * (to - from);
            (from, to) = (from + offset, from + offset + size);
        }
        if (flipX) (from.X, to.X) = (to.X, from.X);
        if (flipY) (from.Y, to.Y) = (to.Y, from.Y);
        var shade = Tints.Corner(tint, additive);
        Span<QuadVertex> corners =
        [
            new(corner, from, shade), new(corner + up, new(from.X, to.Y), shade),
            new(corner + right + up, to, shade), new(corner + right, new(to.X, from.Y), shade),
        ];
        queue.Quads(DrawAt, picture.Picture, ClipAround(camera), corners);
    }
}
