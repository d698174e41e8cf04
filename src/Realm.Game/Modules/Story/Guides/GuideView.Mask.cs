namespace Realm.Game.Modules.Story.Guides;

// Four dark bands that close in on the widget from the edges of the screen.
public sealed partial class GuideView
{
    const float GrowSeconds = 0.7f;
    /// <summary>Nobody sees it, but it takes touches.</summary>
    const float UnseenAlpha = 1 / 255f;

    [Child("Mask/left")]   UISprite left;
    [Child("Mask/right")]  UISprite right;
    [Child("Mask/top")]    UISprite top;
    [Child("Mask/bottom")] UISprite bottom;

    /// <summary>The hole's size, and how far it lies from the widget.</summary>
    int width, height, offX, offY;
    double maskBegan;

    void ShowBands(bool shown) => left.Owner.Active = right.Owner.Active = top.Owner.Active = bottom.Owner.Active = shown;

    void ShowMaskAnimation()
    {
        maskBegan = Platform.Clocks.Real;
        diban.Owner.Active = true;
        ShowBands(true);
        left.adjoins = right.adjoins = top.adjoins = bottom.adjoins = true;
        UpdateMask();
    }

    /// <summary>In every frame: the screen may get another width at any time.</summary>
    void UpdateMask()
    {
        float grown = Math.Min(1, (float)(Platform.Clocks.Real - maskBegan) / GrowSeconds);
        var at = gameObject!.ToLocal(_guideItem!.Position);
        var (x, y) = ((int)(at.X + offX), (int)(at.Y + offY));
        var (side, upper) = ((int)MathF.Ceiling(UIRoot.Width / 2), (int)MathF.Ceiling(UIRoot.Height / 2));
        var (leftW, rightW) = (Grown(side + x - width / 2), Grown(side - x - width / 2));
        var (topH, bottomH) = (Grown(upper - y - height / 2), Grown(upper + y - height / 2));
        Cover(left, -side, -upper, leftW, 2 * upper);
        Cover(right, side - rightW, -upper, rightW, 2 * upper);
        Cover(top, leftW - side, upper - topH, 2 * side - leftW - rightW, topH);
        Cover(bottom, leftW - side, -upper, 2 * side - leftW - rightW, bottomH);
        if (grown < 1) return;
        diban.Owner.Active = false;
        Lift();

        int Grown(int size) => (int)(Math.Max(size, 0) * grown);
    }

    static void Cover(UISprite band, int x, int y, int width, int height)
    {
        (band.Owner.Active, band.Owner.LocalPosition) = (width > 0 && height > 0, new(x, y, 0));
        (band.width, band.height) = (width, height);
    }
}
