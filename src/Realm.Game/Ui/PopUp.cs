namespace Realm.Game.Ui;

/// <summary>Something that is no window but has Escape and Return while it is shown and lies on top: a dialog, a menu, an unfolded list.</summary>
public sealed class PopUp : Component
{
    [OwnState] public Action? onEscape, onReturn;
    /// <summary>Nobody has asked for it, and it steps aside for all else.</summary>
    [OwnState] public bool IsOffer;

    /// <summary>The frame in which it appeared: of two in one panel, the later is on top.</summary>
    [field: OwnState] public int ShownAt { get; private set; }

    protected override void Activated()
    {
        ShownAt = Platform.Clocks.FrameCount;
        PopUps.Shown.Add(this);
    }

    protected override void Deactivated() => PopUps.Shown.Remove(this);
}

public static class PopUps
{
    internal static readonly HashSet<PopUp> Shown = [];

    /// <summary>A menu, a list or a panel that the player has to do with lies over the screen.</summary>
    public static bool AnyShown
    {
        get
        {
            foreach (var popUp in Shown)
                if (!popUp.IsOffer) return true;
            return false;
        }
    }

    /// <summary>Said once, of the object that is active while the pop-up is shown.</summary>
    /// <param name="onReturn">Its main action, if it has one.</param>
    public static void ClosesOnEscape(this SceneObject node, Action close, Action? onReturn = null)
    {
        var popUp = node.GetOrAdd<PopUp>();
        (popUp.onEscape, popUp.onReturn) = (close, onReturn);
    }
}
