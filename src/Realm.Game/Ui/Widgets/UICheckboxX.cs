using Realm.Engine.Motion;

namespace Realm.Game.Ui.Widgets;

/// <summary>A checkbox. Those with the same root exclude each other; one that stands alone wants <see cref="optionCanBeNone"/>.</summary>
public sealed class UICheckboxX : Component, IUIEvents
{
    public delegate void OnStateChange(bool state);

    const float FadeSeconds = 0.15f;

    /// <summary>Whose handlers are running.</summary>
    public static UICheckboxX? current { get; private set; }

    /// <summary>None: the child "light".</summary>
    public UISprite? checkSprite;
    /// <summary>None: the child "label".</summary>
    public UILabel? label;
    /// <summary>Played forward when it is checked, and back.</summary>
    public Tween? checkAnimation;
    /// <summary>None: its parent.</summary>
    public SceneObject? radioButtonRoot;
    public bool instantTween, optionCanBeNone;
    public bool startsChecked = true;

    /// <summary>Called at every change, and once at the start.</summary>
    [OwnState] public OnStateChange? onStateChange;
    /// <summary>The same for any number of listeners, who come after it.</summary>
    [field: OwnState] public event OnStateChange? OnActivate;

    [OwnState] bool mChecked = true, mStarted;

    /// <summary>The checked one of a group gives way only to another.</summary>
    public bool isChecked
    {
        get => mChecked;
        set
        {
            if (radioButtonRoot == null || value || optionCanBeNone || !mStarted) Set(value);
        }
    }

    public void Set(bool state)
    {
        if (!mStarted)
        {
            mChecked = startsChecked = state;
            checkSprite?.alpha = state ? 1 : 0;
            return;
        }
        if (state == mChecked) return;
        if (state && radioButtonRoot != null) UncheckOthers(radioButtonRoot);
        mChecked = state;
        if (instantTween) checkSprite?.alpha = state ? 1 : 0;
        else if (checkSprite != null) TweenAlpha.Begin(checkSprite.Owner, FadeSeconds, state ? 1 : 0);
        label?.color = state ? Color32.White : UITab.Unchosen;
        current = this;
        try
        {
            onStateChange?.Invoke(mChecked);
            OnActivate?.Invoke(mChecked);
        }
        finally { current = null; }
        checkAnimation?.Play(state);
    }

    void UncheckOthers(SceneObject root)
    {
        // One that has never been shown does not know its root yet.
        foreach (var other in root.AllBelow<UICheckboxX>(includeInactive: true))
            if (other != this && (other.radioButtonRoot ?? other.Owner.Parent) == root) other.Set(false);
    }

    protected override void Created()
    {
        radioButtonRoot ??= Owner.Parent;
        label ??= Owner.Find("label")?.Get<UILabel>();
        checkSprite ??= Owner.Find("light")?.Get<UISprite>();
        checkSprite?.alpha = startsChecked ? 1 : 0;
    }

    protected override void Started()
    {
        (mStarted, mChecked) = (true, !startsChecked);
        Set(startsChecked);
    }

    void IUIEvents.OnClick() => isChecked = !isChecked;
}
