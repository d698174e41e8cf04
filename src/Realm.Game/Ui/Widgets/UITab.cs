namespace Realm.Game.Ui.Widgets;

/// <summary>A tab that shows its page while it is the chosen one of its <see cref="UITabController"/>.</summary>
public sealed class UITab : Component, IUIEvents
{
    /// <summary>The writing of a tab or checkbox that is not chosen.</summary>
    internal static readonly Color32 Unchosen = Color32.Rgb(0xEAAE8F);

    /// <summary>None: the nearest one above.</summary>
    public UITabController? controller;
    public SceneObject? target;
    /// <summary>It is chosen at the start.</summary>
    public bool first;

    [OwnState] UILabel? label;

    public void setActive(bool flag)
    {
        if (target.Alive()) target.Active = flag;
        label?.color = flag ? Color32.White : Unchosen;
    }

    protected override void Created()
    {
        controller ??= Owner.GetAbove<UITabController>();
        label = Owner.GetBelow<UILabel>();
        setActive(false);
        controller?.addTab(this);
        if (first) controller?.switchTab(this);
    }

    void IUIEvents.OnPress(bool pressed) => controller?.switchTab(this);
}

/// <summary>A strip of tabs, of which one is chosen.</summary>
public sealed class UITabController : Component
{
    /// <summary>Shows the sprite that bears the name of the chosen tab.</summary>
    public UISprite? titleSprite;

    [OwnState] readonly List<UITab> tabs = [];

    public void addTab(UITab tab)
    {
        if (!tabs.Contains(tab)) tabs.Add(tab);
    }

    public void switchTab(UITab tab)
    {
        foreach (var each in tabs)
        {
            each.setActive(each == tab);
            if (each == tab) titleSprite?.spriteName = tab.Owner.Name;
        }
    }

    /// <summary>By the order in which the tabs came, from 0.</summary>
    public void switchTab(int n)
    {
        if (n >= 0 && n < tabs.Count) switchTab(tabs[n]);
    }
}
