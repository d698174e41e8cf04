namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>An attribute of a slot: what it has, and what the next level adds.</summary>
public sealed class StrengthenAttrItem : UIEntry<StrengthenAttrItem.Line>
{
    public readonly record struct Line(string Name, string Now, string Gain);

    [Child("shengming")] UILabel m_attrName;
    [Child("value")]     UILabel m_curAttr;
    [Child("add")]       UILabel m_addAttr;

    protected override void Show() =>
        (m_attrName.text, m_curAttr.text, m_addAttr.text) = (data.Name, data.Now, data.Gain == "" ? "" : "+" + data.Gain);

    /// <summary>What each attribute gains from one row to the next.</summary>
    public static uint[][] GetAttritubeAddInfo(uint[][] attribute, uint[][] nextAttribute) =>
        [.. EquipFacts.Pairs(nextAttribute).Select(next =>
            (uint[])[next[0], next[1].Less(EquipFacts.Pairs(attribute).FirstOrDefault(now => now[0] == next[0])?[1] ?? 0)])];
}
