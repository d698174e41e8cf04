/*
 * Describes an item or a piece of equipment as a name and a list of titled sections, inside a
 * window that owns the layout. ShowView decides which of the two an id is, has the matching Init
 * methods rebuild the shared sections list, and then writes each section into its own copy of the
 * desc block. The scroll position and the table are reset last, when the texts are in place.
 */
namespace Realm.Game.Modules.Bag.Details;

/// <summary>An item or a piece of equipment described inside another window, on a part of its layout, as in SampleGoodsView.xml.</summary>
public sealed class GoodsTips : SimpleView
{
    const string Heading = "[efc31a]", Plain = "[E1C9B0]";
    /// <summary>From the id of a piece to that of its next grade.</summary>
    const uint GradeStep = 10;
    /// <summary>
    /// Values of SysSuitAttVo.type, the two kinds of suit looked up for equipment.
    /// </summary>
    const uint HeirloomSuit = 6, BadgeSuit = 7;

    [Child("background/lblGoodsName")]  UILabel ItemName;
    [Child("background/list/sv_")]      UIScrollView scroll;
    [Child("background/list/sv_/tab_")] UITable table;
    [Child("background/go_desc")]       SceneObject desc;

    readonly List<(string Title, string Text)> sections = [];
    SysItemVo? itemVo;
    SysItemTips? itemTipsVo;
    SysEquipVo? equipVo;

    /// <summary>An id that is neither leaves what is shown.</summary>
    public void ShowView(uint goodsId)
    {
        if (GoodsConst.IsBaseGoods(goodsId))
        {
            (itemVo, itemTipsVo) = (BaseDataMgr.instance.getGoodsVo(goodsId)!, BaseDataMgr.instance.GetDataById<SysItemTips>(goodsId));
            ItemName.text = ColorUtils.GetGoodsColorName(itemVo);
            InitItemDesc();
            InitTipsDesc();
        }
        else if (GoodsConst.IsEquip(goodsId))
        {
            equipVo = BaseDataMgr.instance.getEquipVo(goodsId);
            ItemName.text = equipVo == null ? "" : ColorUtils.GetEquipColor(equipVo.color, equipVo.name);
            InitTipsDescbyEquip();
        }
        // One block for each section, matched by index.
        foreach (var (i, section) in VoUtils.GetGameObjList(table.Owner, desc, sections.Count).Index())
        {
            section.Write("title", sections[i].Title);
            section.Write("lblUseTip", sections[i].Text);
        }
        scroll._Reset_(Vector3.Zero);
        table.RepositionAll();
    }

    /// <summary>
    /// Clears the list, so it has to run before InitTipsDesc, which only appends.
    /// </summary>
    void InitItemDesc()
    {
        sections.Clear();
        sections.Add((Word("SynthesisView_1400"), itemVo!.desc));
    }

    /// <summary>
    /// The first part becomes the title and must exist; a missing second part gives an empty text.
    /// </summary>
    void InitTipsDesc() =>
        sections.AddRange(TipsText.Sections(itemTipsVo).Select(parts => (Heading + parts[0], parts.ElementAtOrDefault(1) ?? "")));

    /// <summary>Only heirlooms and badges are made from recipes.</summary>
    void InitTipsDescbyEquip()
    {
        sections.Clear();
        // Equipment of other types, or without a row, leaves the list empty, so only the name is
        // shown.
        if (equipVo is not { type: (int)GoodsConst.EquipType.ChuanSEquip or (int)GoodsConst.EquipType.Badge } equip) return;
        bool isHeirloom = equip.type == (int)GoodsConst.EquipType.ChuanSEquip;
        if (equip.attribute.Length > 0) sections.Add((Word("SynthesisView_1500"), Plain + Lines(equip.attribute)));
        if (equip.special1.Length > 0)
            sections.Add((Word(isHeirloom ? "SynthesisView_1600" : "SynthesisView_1700"), Plain + Lines(equip.special1)));
        if (isHeirloom && equip.equip_skill != 0) AddSkill(equip);
        if (isHeirloom && equip.special2.Length > 0)
            sections.Add((Word("SynthesisView_2100"), string.Concat(equip.special2.Select(pair => $"[FDE311]{Lines([pair])} (MAX)[-]\n"))));
        // The pattern binds before the &&: the type must be 6 or 7, and the suit id must match in
        // both cases.
        var suit = BaseDataMgr.instance.GetItem<SysSuitAttVo>(row => row.type is HeirloomSuit or BadgeSuit && row.suit == equip.suit_id);
        if (suit != null) AddSuit(suit);
    }

    void AddSkill(SysEquipVo equip)
    {
        // The next grade is found by id: piece 5003 leads to 5013. Without such a row this is the
        // last grade, and only its own skill is shown.
        if (BaseDataMgr.instance.getEquipVo((uint)equip.id + GradeStep) is not { } next)
            sections.Add((Word("SynthesisView_1800"), Skill(equip)));
        // What is still to come is paler.
        else
            sections.Add((Word("SynthesisView_1900"),
                Skill(equip) + "\n" + Word("SynthesisView_2000") + Skill(next).Replace("A800FF", "9a9277")));

        static string Skill(SysEquipVo piece) => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(piece.equip_skill)?.desc ?? "";
    }

    void AddSuit(SysSuitAttVo suit)
    {
        // The first number of each row is the id of a piece; ids without a row are dropped by
        // OfType. The 0 in the heading is fixed text, not a count of worn pieces, so a suit of 4
        // reads (0/4).
        var pieces = suit.compose.Select(row => BaseDataMgr.instance.getEquipVo(row.FirstOrDefault())).OfType<SysEquipVo>();
        sections.Add(($"{Heading}{suit.name} (0/{suit.num})",
            Plain + string.Concat(pieces.Select(piece => piece.name + "    \n")) + Lines(suit.attribute)));
    }

    static string Lines(uint[][] attributes) => TipsText.AttributeLines(attributes, ": ");
}
