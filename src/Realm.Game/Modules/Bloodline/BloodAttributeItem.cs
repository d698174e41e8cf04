/*
 * Fills one row of an attribute list from its entry: name, formatted value and, while the next
 * step adds something, that gain with its marker; rows with an odd index show the background.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>An attribute of the bloodline, and what the next step adds to it.</summary>
sealed class BloodAttributeItem : UIEntry<(uint Attribute, uint Value, uint Gain)>
{
    [Child("attr")]       UILabel attr;
    [Child("value")]      UILabel value;
    [Child("preview")]    UILabel preview;
    [Child("up")]         SceneObject up;
    [Child("background")] SceneObject background;

    protected override void Show()
    {
        attr.text = PlayerConst.getPropertyNameById((int)data.Attribute, false);
        value.text = VoUtils.GetAttr5(data.Attribute, data.Value);
        // Gain is unsigned, so 0 is the only case without a preview.
        preview.text = data.Gain > 0 ? VoUtils.GetAttr5(data.Attribute, data.Gain) : "";
        (up.Active, background.Active) = (data.Gain > 0, index % 2 == 1);
    }
}
