namespace Realm.Game.Hud;

/// <summary>In attention mode, which only a script switches on, the panels of the main screen change sides.</summary>
public static class Attention
{
    /// <summary>From now on a panel stands at this distance from a side of the main screen.</summary>
    public static void KeepTo(this SceneObject panel, AnchorSide side, Vector2 offset)
    {
        var anchor = panel.GetOrAdd<UIAnchor>();
        (anchor.container, anchor.side, anchor.unitOffset) = (panel.Parent, side, offset);
        anchor.Place();
        // Parts with sides of their own would be placed before it, and then be carried off with it.
        foreach (var inner in panel.AllBelow<UIAnchor>(includeInactive: true)) inner.runOnlyOnce &= inner == anchor;
    }
}
