namespace Realm.Cases.Checks;

/// <summary>Every button that is shown can be tapped.</summary>
static class ButtonChecks
{
    /// <summary>Touch areas are square and generous: so much of one may be lost to a neighbour or to the edge of the screen.</summary>
    const float SpareShare = 0.25f;
    /// <summary>Something at most this share of a button may stand on it: a cell on its row.</summary>
    const float GuestShare = 0.5f;

    public static void Places(Sight sight, Report report)
    {
        Sight.Thing[] buttons = [.. sight.Touches.Where(touch => IsButton(touch.Node) && touch != sight.Curtain)];
        if (sight.Curtain is { } curtain && buttons.Length > 0 && buttons.Concat(sight.Texts).All(curtain.IsOver)
            && !Sight.MayOverlap(curtain.Node, sight.Window))
            report(curtain.Node, "it covers every button of the window");
        foreach (var button in buttons.Where(button => !sight.IsBehindCurtain(button)))
        {
            if (IsOutside(button, sight.Screen) && !Sight.MayBeCut(button.Node)) report(button.Node, "the button is outside the screen");
            if (sight.Touches.Find(other => Covers(other, button)) is { } cover)
                report(button.Node, $"the button is covered by {Sight.PathOf(cover.Node, sight.Window)}");
        }
    }

    static bool IsButton(SceneObject node) =>
        node.Components.Any(part => part is UIButton or UIToggle or UIInput or UISlider or UIWidgetContainer { onClick: not null });

    static bool IsOutside(Sight.Thing button, UIBounds screen) =>
        Sight.Area(button.Visible.Common(screen)) < MathF.Min(Sight.Area(button.Visible), Sight.Area(screen)) * (1 - SpareShare);

    static bool Covers(Sight.Thing other, Sight.Thing button)
    {
        if (!other.Visible.Overlaps(button.Visible) || !other.IsOver(button)) return false;
        float common = Sight.Area(other.Visible.Common(button.Visible)), whole = Sight.Area(button.Visible);
        bool guest = common == Sight.Area(other.Visible) && Sight.Area(other.Bounds) <= Sight.Area(button.Bounds) * GuestShare;
        return !guest && (other.Visible.Contains(button.Visible.Center) || IsButton(other.Node) && common > whole * SpareShare)
            && !Sight.Outward(other.Node).Contains(button.Node) && !Sight.MayOverlap(other.Node, button.Node);
    }
}
