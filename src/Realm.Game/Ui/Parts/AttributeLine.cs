using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui.Parts;

/// <summary>An attribute with its value, and what the next step would add or take away.</summary>
public sealed class AttributeLine : CommonPart
{
    const int Gap = 8;

    [Child("name")]  UILabel title;
    [Child("value")] UILabel amount;
    [Child("arrow")] UISprite arrow;
    [Child("gain")]  UILabel change;

    /// <summary>Name and percent sign come from the table of attributes.</summary>
    public void Show(int attribute, ulong value, long gain = 0) =>
        Show(VoUtils.GetRoleAttr(attribute), Written(attribute, value),
            gain == 0 ? "" : Written(attribute, (ulong)Math.Abs(gain)), gain < 0);

    public void Show(string name, string value, string gain = "", bool isLoss = false)
    {
        (title.text, amount.text, change.text) = (name, value, gain);
        // A long name gives way to the value.
        title.width = (int)(amount.Owner.LocalPosition.X - amount.width - Gap - title.Owner.LocalPosition.X);
        (arrow.Owner.Active, arrow.flipY) = (gain.Length > 0, isLoss);
        arrow.color = change.color = Layouts.Color(isLoss ? "bad" : "good");
    }

    static string Written(int attribute, ulong value) => VoUtils.IsPercent(attribute) ? VoUtils.GetPercentAttr(value) : Amount(value);
}
