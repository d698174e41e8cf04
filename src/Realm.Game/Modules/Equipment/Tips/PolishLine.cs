namespace Realm.Game.Modules.Equipment.Tips;

/// <summary>A polish attribute as the player reads it: raised by awakening, and coloured by how near it is to its best.</summary>
public sealed record PolishLine(uint Attribute, uint Value, string Text)
{
    const float Whole = 10000;

    public static float Factor(PGoods goods) => (Whole + (VoUtils.GetEquipAwakenVo(goods, goods.awakenLvl)?.polish_add ?? 0)) / Whole;

    /// <param name="slot">Counted from 1.</param>
    public static PolishLine Of(PPolish polish, SysEquipVo row, int slot, float factor = 1) =>
        Make(polish.attrId, polish.attrKey, polish.attrVal, AttachMagicMode.Instance.GetMax(polish.attrId, row, slot), row, slot, factor);

    /// <summary>The least that a term gives, for a piece that is only pictured; none without such a term.</summary>
    public static PolishLine? Preset(uint termId, SysEquipVo row, int slot, float factor) =>
        BaseDataMgr.instance.GetDataById<SysPolishTerm>(termId) is { } term
        && AttachMagicMode.Instance.GetAtrr(term, row.transfer) is [var least, var most, ..]
            ? Make(term.id, term.attr, least, most, row, slot, factor) : null;

    public static string Plain(uint attribute, uint value) => $"{EquipFacts.AttributeName(attribute)}: {VoUtils.GetAttr(value, attribute)}";

    static PolishLine Make(uint term, uint attribute, uint stored, uint most, SysEquipVo row, int slot, float factor)
    {
        uint value = (uint)(factor * stored);
        string text = string.Format(AttachMagicMode.Instance.GetAttrColor(term, attribute, stored, row, slot), Plain(attribute, value));
        return new(attribute, value, text.Replace("[-]", "") + (most != 0 && stored >= most ? " (MAX)" : ""));
    }
}
