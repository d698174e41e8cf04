namespace Realm.Engine.Ui;

/// <summary>
/// On or off. Toggles of one group exclude each other. The child "on" shows while it is on, the child "off" while it is off; see
/// <see cref="UIToggledObjects"/> for whole pages.
/// </summary>
public sealed class UIToggle : Component, IUIEvents
{
    [OwnState] bool isOn, started, told;

    /// <summary>The toggle whose change handlers are running.</summary>
    public static UIToggle? current { get; set; }

    /// <summary>Called with every toggle that is tapped: the click sound. One slot.</summary>
    public static Action<SceneObject>? clickHook { get; set; }

    /// <summary>Called with the new state whenever it changes, by a tap or by code.</summary>
    public Action<bool>? onChange { get; set; }

    /// <summary>Above 0: with all of that number in the same panel, also in the entries of a list. Below 0: only under the same parent. 0: alone.</summary>
    public int group { get; set; }
    /// <summary>A tap may switch off the only one that is on in its group.</summary>
    public bool optionCanBeNone { get; set; }
    public bool startsOn { get; set; }

    public bool value { get => started ? isOn : startsOn; set => Set(value); }

    protected internal override void Created()
    {
        // A value that was set before is the one to start with, and nobody is told yet.
        started = true;
        // Copies of a chosen entry are not chosen too.
        isOn = startsOn && !(group != 0 && Group().Exists(other => other != this && other.isOn));
        Show();
    }

    /// <summary>Who listens by now hears of the one that is on: that is how the first page of a window comes to be shown.</summary>
    protected internal override void Started()
    {
        if (isOn && !told) Tell();
    }

    /// <summary>Changes the state; the handlers run when it is another one.</summary>
    public void Set(bool on, bool notify = true)
    {
        // Who sets it in silence does not want it told later either.
        told |= !notify;
        if (value == on) return;
        if (started) isOn = on;
        else startsOn = on;
        if (on && group != 0)
            foreach (var other in Group())
                if (other != this) other.Set(false, notify);
        Show();
        if (started && notify) Tell();
    }

    void Tell()
    {
        if (onChange == null) return;
        told = true;
        var outer = current;
        current = this;
        try { onChange(isOn); }
        finally { current = outer; }
    }

    /// <summary>Switches on so that the handlers run, also when it is on already.</summary>
    public void ForceOn()
    {
        if (isOn) Set(false, notify: false);
        Set(true);
    }

    List<UIToggle> Group()
    {
        var found = new List<UIToggle>();
        if (group > 0 && UIPanel.Find(Owner) is { } panel) Gather(panel.Owner);
        else
            foreach (var node in Owner.Parent is { } above ? above.MadeChildren : []) Add(node);
        return found;

        void Gather(SceneObject node)
        {
            Add(node);
            foreach (var child in node.MadeChildren)
                if (child.Get<UIPanel>() == null) Gather(child);
        }

        void Add(SceneObject node) { if (node.Get<UIToggle>() is { } toggle && toggle.group == group) found.Add(toggle); }
    }

    void Show()
    {
        bool on = value;
        Owner.Find("on")?.Active = on;
        Owner.Find("off")?.Active = !on;
        Owner.Get<UIToggledObjects>()?.Show(on);
    }

    void IUIEvents.OnClick()
    {
        clickHook?.Invoke(Owner);
        if (isOn && group != 0 && !optionCanBeNone) return;
        Set(!isOn);
    }
}
