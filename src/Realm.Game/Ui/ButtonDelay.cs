/*
 * Takes the button's touches away in Begun and gives them back in Ended.
 */
namespace Realm.Game.Ui;

/// <summary>Can be pressed when its seconds are over.</summary>
public class ButtonDelay : CountingButton
{
    public void SetInitLabel(string lab, int delay)
    {
        InitView();
        initLabel = lab;
        label?.text = lab;
        delayNum = (uint)Math.Max(0, delay);
        // With 0 or less it can be pressed at once.
        if (delay < 1) isEnabled = true;
    }

    private protected override void Begun() => isEnabled = false;
    private protected override void Ended() => isEnabled = true;
}
