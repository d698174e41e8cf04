namespace Realm.Game.Ui;

/// <summary>A button that counts seconds down behind its text, once.</summary>
public abstract class CountingButton : Button
{
    [OwnState] double lasttime;
    /// <summary>The count is over.</summary>
    [OwnState] bool isDelay;
    /// <summary>The text without the seconds.</summary>
    [OwnState] protected string initLabel = "";

    /// <summary>Seconds left.</summary>
    public uint delayNum = 3;

    protected override void Created()
    {
        base.Created();
        // Where it was put beside the button that a window holds, that one makes the sound.
        NotNotifyClickStatic = Owner.Get<Button>() != this;
        if (initLabel.Length == 0) initLabel = label?.text ?? "";
    }

    protected override void Started()
    {
        lasttime = Platform.Clocks.Game;
        if (delayNum > 0) Begun();
        else isDelay = !EndsWithoutCount;
        ShowCount();
    }

    protected override void Step()
    {
        if (isDelay || delayNum > 0 && Platform.Clocks.Game - lasttime < 1) return;
        lasttime += 1;
        if (delayNum > 0) delayNum--;
        ShowCount();
        if (delayNum > 0) return;
        isDelay = true;
        Ended();
    }

    void ShowCount() => label?.text = delayNum > 0 ? $"{initLabel}({delayNum})" : initLabel;

    /// <summary>Without any seconds it ends at once; otherwise nothing happens to it.</summary>
    private protected virtual bool EndsWithoutCount => false;
    private protected virtual void Begun() { }
    private protected virtual void Ended() { }
}
