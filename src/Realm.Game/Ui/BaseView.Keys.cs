namespace Realm.Game.Ui;

// What Escape and Return do while the window lies on top.
public partial class BaseView<T>
{
    /// <summary>Escape closes neither this window nor anything below it: a forced step, a story, a question that must be answered.</summary>
    public virtual bool MustStay => IgnoresKeys;

    /// <summary>It only shows something, beside what the player does: it stays, and the keys go to what lies below.</summary>
    public virtual bool IgnoresKeys => false;

    /// <summary>Does what the close button does, also where the window has none.</summary>
    public virtual void OnEscape()
    {
        if (btnClose.Alive() && btnClose.Owner.ActiveInTree) btnClose.PressByKey();
        else OnClickClose(null);
    }

    /// <summary>The main action; unless the window says otherwise, that of its button "ok".</summary>
    public virtual void OnReturn() => FindInChild<Button>("ok")?.PressByKey();
}
