/*
 * Writes two blocks for one awakening level of a piece: the level's own attributes and the piece's
 * polish, raised by the level's share. Show looks up the row, fills both through Write and then
 * lays out the table.
 */
namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>What an awakening level gives: attributes of its own, and the piece's polish, grown. The block "awakenlevel".</summary>
public sealed class AwakenLevel : CommonPart
{
    /// <summary>
    /// polish_add counts in ten-thousandths: 2500 turns a polish value of 200 into 200 * 1.25 =
    /// 250, and the cast drops any fraction.
    /// </summary>
    const float Whole = 10_000;

    [Child("none")]       SceneObject none;
    [Child("attr")]       SceneObject attr;
    [Child("attr/tab")]   UITable tab;
    [Child("attr/tab/0")] SceneObject own;
    [Child("attr/tab/1")] SceneObject polished;

    /// <param name="level">One that there is not shows a note in its place.</param>
    public void Show(PGoods piece, uint level)
    {
        // Level 0 is not looked up and counts as having no row.
        var row = level == 0 ? null : VoUtils.GetEquipAwakenVo(piece, level);
        (attr.Active, none.Active) = (row != null, row == null);
        if (row == null) return;
        Write(own, "awakenView_900", level, [.. EquipFacts.Pairs(row.attribute)
            .Select(line => (EquipFacts.AttributeName(line[0]), VoUtils.GetAttr(line[1], line[0])))]);
        var polish = piece.EquipData?.polishAttrs ?? [];
        // A piece without polish hides the second block.
        polished.Active = polish.Count > 0;
        Write(polished, "awakenView_1000", level, [.. polish.Select((line, i) => (
            string.Format(AttachMagicMode.Instance.GetAttrColor(line.attrId, line.attrKey, line.attrVal, piece.EquipRow!, i + 1),
                EquipFacts.AttributeName(line.attrKey)),
            VoUtils.GetAttr((uint)(line.attrVal * (row.polish_add / Whole + 1)), (PropertyConst)line.attrKey)))]);
        tab.Reposition();
    }

    /// <summary>
    /// Names and values go into two separate labels, so both must keep the order of the list to
    /// stay side by side.
    /// </summary>
    static void Write(SceneObject part, string title, uint level, List<(string Name, string Value)> lines)
    {
        part.Write("title", Word(title, level));
        part.Write("type", "[ddb575]" + string.Join('\n', lines.Select(line => line.Name)));
        part.Write("attrs", "[129f31]" + string.Join('\n', lines.Select(line => line.Value)));
    }
}
