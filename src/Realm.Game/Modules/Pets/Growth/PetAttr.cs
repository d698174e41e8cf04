/*
 * Writes an attribute as its name and formatted value; the static Line does the work, so text
 * outside a cell can use it too.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>An attribute written in one line.</summary>
public sealed class PetAttrItem : UIEntry<(uint Attribute, ulong Value)>
{
    [Child("value")] UILabel value;

    protected override void Show() => value.text = Line(data.Attribute, data.Value);

    public static string Line(uint attribute, ulong value) =>
        $"[c=quiet]{PlayerConst.getPropertyNameById((int)attribute, false)}[-]  {VoUtils.GetAttr(value, attribute)}";
}
