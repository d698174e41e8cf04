namespace Realm.Game.Ui.Helpers;

/// <summary>Keeps a picture behind a window as large as the window of the program: one that is wider enlarges it, a narrower one cuts off its sides.</summary>
public sealed class CoverScreen : Component
{
    /// <summary>Size of the picture in units.</summary>
    public float width = 1440, height = UIRoot.Height;
    /// <summary>The height, from the middle, that stays where it is when the picture grows: where people stand.</summary>
    public float ground;

    protected override void Activated()
    {
        UIRoot.Resized += Fit;
        Fit();
    }

    protected override void Deactivated() => UIRoot.Resized -= Fit;

    public void Fit()
    {
        float scale = Math.Max(UIRoot.Width / width, UIRoot.Height / height);
        Owner.LocalScale = new(scale, scale, 1);
        Owner.LocalPosition = Owner.LocalPosition with { Y = ground * (1 - scale * height / UIRoot.Height) };
    }
}
