using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui.Parts;

/// <summary>A button that can be locked: it is grey then, says why below itself, and answers a tap with that reason only.</summary>
public sealed class LockButton : Button, ILaidOut
{
    [Child("lock")]   SceneObject padlock;
    [Child("reason")] UILabel reason;

    public bool IsLocked => padlock.Active;

    void ILaidOut.LaidOut() => Binder.Bind(this, Owner, nameof(LockButton));

    /// <summary>Null or an empty text unlocks it: <c>button.Lock(level &lt; need ? Word("Forge.Level", need) : null)</c>.</summary>
    public void Lock(string? why)
    {
        InitView();
        reason.text = why ?? "";
        padlock.Active = reason.text.Length > 0;
        onlyRefuses = IsLocked;
    }

    public override void OnClick()
    {
        if (IsLocked) MessageManager.Show(reason.text);
        else base.OnClick();
    }
}
