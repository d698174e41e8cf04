namespace Realm.Game.Hud;

/// <summary>
/// A function's button on the main screen: its path below the panel, the function that opens it, and what else must hold. A tap opens the
/// function, over the other windows unless told otherwise.
/// </summary>
public sealed record HudButton(string Path, int Function, Func<bool>? Kept = null, Action? Click = null, bool ClosesOthers = true)
{
    public Button? Button { get; private set; }
    public SceneObject? RedDot { get; private set; }
    public bool HasRedDot => RedDot is { Active: true };
    public bool IsOpen { get; internal set; }

    internal void Bind(SceneObject panel)
    {
        if (panel.Find(Path) is not { } node || node.Get<Button>() is not { } button) return;
        (Button, RedDot) = (button, node.Find("hhhd"));
        node.Active = false;
        RedDot?.Active = false;
        button.onClick += OnClick;
    }

    internal bool Ask() => Button != null && OpenLevelLimitManager.CheckOpenState(Function, false) && Kept?.Invoke() != false;

    void OnClick(SceneObject go)
    {
        if (ClosesOthers) ViewManager.CloseAllView();
        if (Click != null) Click();
        else UIGuideConst.openByUIGuideID(Function);
    }
}

/// <summary>
/// Buttons that a panel shows while their functions are open. The group knows which; the panel puts them in their places, and only when
/// something changed.
/// </summary>
public sealed class ButtonGroup
{
    readonly HudButton[] buttons;
    readonly Action place;

    public ButtonGroup(SceneObject panel, HudButton[] buttons, Action place)
    {
        (this.buttons, this.place) = (buttons, place);
        foreach (var button in buttons) button.Bind(panel);
    }

    public ReadOnlySpan<HudButton> Buttons => buttons;

    /// <summary>The next <see cref="Check"/> places them again, whatever it finds.</summary>
    public bool IsStale { get; set; } = true;

    public HudButton? Of(SceneObject node) => Array.Find(buttons, button => button.Button?.Owner == node);

    /// <summary>Asks which functions are open.</summary>
    public void Check()
    {
        foreach (var button in buttons)
        {
            bool open = button.Ask();
            if (open == button.IsOpen) continue;
            button.IsOpen = open;
            IsStale = true;
        }
        if (!IsStale) return;
        IsStale = false;
        place();
    }

    public void SetRedDot(HudButton button, bool on)
    {
        if (button.RedDot is not { } dot || dot.Active == on) return;
        dot.Active = on;
        IsStale = true;
    }
}
