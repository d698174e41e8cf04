/*
 * Shows the tasks by which a badge grows, the suit that it belongs to and the forged suit of a
 * piece. InitAttr calls the first two for badges and the third for whatever is shown; each returns
 * early, with its section still hidden, when the tables have nothing for the piece. Both suit
 * sections count the worn pieces and leave it to ShowBonus to colour a bonus as reached or not.
 */
namespace Realm.Game.Modules.Equipment.Tips;

// What the piece is a part of, and how a badge grows. None of this counts for its power.
public sealed partial class EquiptTipsView
{
    const uint BadgeSuitType = 7;
    const int RecipesFollowed = 2;
    const string Unreached = "[7c7c7c]", Reached = "[d248fa]";

    [Child(Body + "taskattr")]       SceneObject taskAttrGo;
    [Child(Body + "badgesuit")]      SceneObject badgeSuitAttrGo;
    [Child(Body + "forgeAttr")]      SceneObject m_forgeAttrObj;
    [Child(Body + "forgeAttr/suit")] UITable suitTab;

    void ShowTasks(PGoods goods)
    {
        if (BaseDataMgr.instance.GetDataById<SysEquipSpecialGrow>(_goodsId) is not { task.Length: > 0 } growth) return;
        var rows = Rows(taskAttrGo.Find("tab")!, growth.task.Length);
        for (int i = 0; i < rows.Count; i++)
        {
            // The arrays of the growth row run in parallel, task i going with att i and so on. A
            // shorter one gives its default value instead of failing.
            uint attribute = growth.att.ElementAtOrDefault(i);
            // Growth is matched by attribute key, not by index, and is 0 before the badge has any.
            uint grown = goods.EquipData?.wingAttr.Find(pair => pair.key == attribute)?.val ?? 0;
            rows[i].Get<UILabel>()!.text =
                Word("EquiptTipsView_8100", BaseDataMgr.instance.GetDataById<SysTask>(growth.task[i])?.name ?? "",
                EquipFacts.AttributeName(attribute), growth.grow_attr.ElementAtOrDefault(i), grown, growth.grow_up.ElementAtOrDefault(i),
                Lacking, Met);
        }
        taskAttrGo.Active = true;
    }

    /// <summary>A badge without a suit shows that of what it can be made into.</summary>
    static SysSuitAttVo? BadgeSuit(SysEquipVo row)
    {
        if (row.suit_id != 0 || row.combine == 0) return SuitOf(row);
        // Each step goes to the first target of the current badge's recipe and stops at the first
        // suit found. If the product has no suit, what that is made into is tried too. The limit
        // of two also ends the walk if recipes should lead in a circle.
        for (int step = 0; step < RecipesFollowed; step++)
        {
            if (BaseDataMgr.instance.GetDataById<SysCombineVo>(row.combine) is not { target: [var id, ..] }) break;
            if (BaseDataMgr.instance.GetDataById<SysEquipVo>(id) is not { } made) break;
            if (SuitOf(row = made) is { } suit) return suit;
        }
        return null;

        static SysSuitAttVo? SuitOf(SysEquipVo badge) =>
            BaseDataMgr.instance.GetItem<SysSuitAttVo>(suit => suit.type == BadgeSuitType && suit.suit == badge.suit_id);
    }

    void ShowBadgeSuit(SysEquipVo row)
    {
        if (BadgeSuit(row) is not { } suit) return;
        int count = GoodsConst.CheackEquipBadgeActionCount(suit, (byte)row.transfer, out var worn);
        // Takes the first id of each part; a part without an equipment row drops out of the list
        // of names.
        var parts = suit.compose.Select(part => BaseDataMgr.instance.GetDataById<SysEquipVo>(part.FirstOrDefault())).OfType<SysEquipVo>();
        Label(badgeSuitAttrGo, "title").text = $"{suit.name} ({count}/{suit.num})";
        Label(badgeSuitAttrGo, "suit/equipName").text =
            string.Join('\n', parts.Select(part => (worn.Contains((uint)part.id) ? Met : Unreached) + part.name));
        ShowBonus(badgeSuitAttrGo.Find("suit/attr")!, "EquiptTipsView_8200", count, (int)suit.num, suit.attribute);
        badgeSuitAttrGo.Active = true;
    }

    void ShowForgedSuit(PGoods goods)
    {
        // The last number is the size of the whole suit: with 2, 4, 6 and four pieces worn, the
        // title ends in (4/6).
        if (_equipSuit is not { suit_num: [.., var whole] } suit) return;
        // A piece that is not worn counts 0, so its bonuses show as unreached even if others of
        // the suit are worn.
        int count = isEquiped ? GoodsConst.CheackEquiptEuitActionCount(goods) : 0;
        Label(m_forgeAttrObj, "title").text = $"{suit.name} ({count}/{whole})";
        // One row per number of pieces. Rows 1 to 3 take attr2 to attr4; row 0, and any beyond 3,
        // takes attr1.
        var rows = Rows(suitTab.Owner, suit.suit_num.Length);
        for (int i = 0; i < rows.Count; i++)
            ShowBonus(rows[i], "EquiptTipsView_7700", count, suit.suit_num[i],
                i switch { 1 => suit.attr2, 2 => suit.attr3, 3 => suit.attr4, _ => suit.attr1 });
        m_forgeAttrObj.Active = true;
    }

    static void ShowBonus(SceneObject row, string key, int count, int needed, uint[][] bonus)
    {
        // Having exactly the needed number is enough: 2 of 2 is reached, 1 of 2 is not.
        string color = count < needed ? Unreached : Reached;
        Label(row, "num").text = Word(key, color, needed);
        Label(row, "val").text = color + string.Join('\n',
            EquipFacts.Pairs(bonus).Select(pair => $"{EquipFacts.AttributeName(pair[0])}  +{VoUtils.GetAttr(pair[1], pair[0])}"));
    }
}
