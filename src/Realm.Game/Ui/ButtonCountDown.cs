/*
 * Takes its parts and caption from the caller, and the end of the count invokes the button's own
 * onClick handler.
 */
namespace Realm.Game.Ui;

/// <summary>Presses itself when its seconds are over.</summary>
public class ButtonCountDown : CountingButton
{
    public void SetInitLabel(UILabel label, UISprite? bg, UISprite? high, UISprite? dis, string lab, int delay, int w = 0, int h = 0)
    {
        (this.label, background, highLight, disable) = (label, bg, high, dis);
        // If either size is 0, the sprites keep the size they have; missing ones are skipped.
        if (w != 0 && h != 0)
            foreach (var part in (UISprite?[])[bg, high, dis])
                if (part != null) (part.width, part.height) = (w, h);
        initLabel = lab;
        label.text = lab;
        delayNum = (uint)Math.Max(0, delay);
    }

    private protected override bool EndsWithoutCount => true;
    private protected override void Ended() => onClick?.Invoke(Owner);
}
