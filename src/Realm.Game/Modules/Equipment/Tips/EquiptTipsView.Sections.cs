/*
 * Fills the attribute sections of the tips and adds up in attrDic what counts for power. InitAttr
 * empties the sum and hides the sections; then each method that finds something to show turns its
 * own section on. Base, suit, awakening, compose, ring, appraisal, strengthening and polish lines
 * are merged into the sum, while the skill and the two bonuses by level are text alone.
 * UpdateFightInfo reads the sum, so InitAttr has to run before it. CompareWith comes last, once
 * both panels are filled.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Equipment.Tips;

// The attributes of the piece itself. What they add up to is its power, where the server has told none.
public sealed partial class EquiptTipsView
{
    const string Body = "panel/table/", AttrGap = ": ";
    const int MythStars = 4, MostStars = 5;
    const uint NextGrade = 10;

    [Child("panel/table")]            SceneObject body;
    [Child(Body + "baseattr")]        SceneObject baseAttrGo;
    [Child(Body + "suitattr")]        SceneObject suitAttrGo;
    [Child(Body + "awakenattr")]      SceneObject awakenAttrGo;
    [Child(Body + "composeattr")]     SceneObject composeAttrGo;
    [Child(Body + "superattr")]       SceneObject superAttrGo;
    [Child(Body + "specialattr")]     SceneObject specialAttrGo;
    [Child(Body + "strengthen")]      SceneObject strengthenAttrGo;
    [Child(Body + "xilian")]          SceneObject xiLianAttrGo;
    [Child(Body + "xilian/title")]    UILabel xilianName;
    [Child(Body + "myth")]            SceneObject mythGo;
    [Child(Body + "maxstar")]         SceneObject maxStarGo;
    [Child(Body + "skill")]           SceneObject equipSkillGo;
    [Child(Body + "AuctionDesc")]     SceneObject AuctionDescGo;
    [Child(Body + "AuctionDesc/lab_value")] UILabel AuctionTime;

    /// <summary>
    /// Attribute key to summed value for the piece on show. It is raw: hidden ranges are in it, and
    /// percentages are not scaled.
    /// </summary>
    readonly Dictionary<uint, uint> attrDic = [];
    /// <summary>
    /// Kept after InitAttr because CompareWith needs it from both panels.
    /// </summary>
    Dictionary<uint, uint> baseAttributes = [];
    List<PPolish> polishAttrs = [];

    public void InitAttr()
    {
        if (_pGoodsInfo is not { } goods || _equipVo is not { } row) return;
        // Without this, a second run for the same panel would count each attribute twice.
        attrDic.Clear();
        foreach (var section in body.Children) section.Active = false;
        bool isRing = row.EquipKind == EquipType.Marry_Ring;
        var ring = isRing ? BaseDataMgr.instance.GetDataById<SysRingVo>(_goodsId) : null;

        // A ring takes its base line from its own table, plus the first of its two growths. Other
        // pieces take theirs from the goods record.
        baseAttributes = isRing ? RingLine(ring?.base_attr, 0) : VoUtils.FormatAttr(GoodsConst.GetEquipProperty(goods));
        ShowLines(baseAttrGo, baseAttributes);
        ShowLines(suitAttrGo, VoUtils.FormatAttr(GoodsConst.GetEquipSuitProperty(goods)));
        ShowLines(awakenAttrGo, VoUtils.FormatAttr(GoodsConst.GetEquipAwakenProperty(goods)));
        if (row.EquipKind == EquipType.Badge)
        {
            ShowTasks(goods);
            ShowLines(composeAttrGo, VoUtils.FormatAttr(GoodsConst.GetEquipComposeProperty(row)));
            ShowBadgeSuit(row);
        }
        ShowForgedSuit(goods);
        ShowSkill(goods, row);
        // Two different tests are at work: the position decides on appraisal and the ring's
        // special line, the kind on whether strengthening, polish and the star bonuses are left
        // out.
        if (row.pos != GoodsConst.POS_MARRY_RING) ShowAppraisal(goods);
        UpdateAuctionTime();
        if (!isRing)
        {
            ShowStrengthening(row);
            ShowPolish(goods, row);
            // A four-star piece earns this section, a five-star piece this one and the next.
            ShowByLevel(mythGo, row.StarCount >= MythStars, row.ex_att_2, "EquiptTipsView_7900");
            ShowByLevel(maxStarGo, row.StarCount >= MostStars, row.ex_att, "EquiptTipsView_8000");
        }
        else if (row.pos == GoodsConst.POS_MARRY_RING) ShowRingSpecial(RingLine(ring?.special_attr, 1));
        lab_fightjiantou.Owner.Active = false;
        // Blanked on each fill. The comparison writes here afterwards, from the callback at the
        // end of HandleAfterOpenView, so its text is not lost.
        powerGain.text = Label(baseAttrGo, "gain").text = "";
    }

    /// <summary>Says beside the power and each base attribute how it differs from that of another piece.</summary>
    public void CompareWith(EquiptTipsView worn)
    {
        // Widened to long because unsigned numbers would wrap: 900 against 1000 has to give -100,
        // which is then written as a loss of 100.
        long gain = (long)FightPoint - worn.FightPoint;
        powerGain.text = Difference(gain, CommonPart.Amount);
        // Uses the same filter and order as ShowLines, so each gain stands level with its
        // attribute. One that the worn piece lacks counts as 0 there; one that the worn piece
        // alone has gets no line.
        Label(baseAttrGo, "gain").text = string.Join('\n', Listed(baseAttributes).Select(line =>
            Difference((long)line.Value - worn.baseAttributes.GetValueOrDefault(line.Key), amount => VoUtils.GetAttr(amount, line.Key))));

        static string Difference(long by, Func<ulong, string> write) =>
            by > 0 ? $"[c=good]+{write((ulong)by)}[-]" : by < 0 ? $"[c=bad]−{write((ulong)-by)}[-]" : " ";
    }

    // ---- the two forms of a section

    static UILabel Label(SceneObject section, string path) => section.Find(path)!.Get<UILabel>()!;

    /// <summary>
    /// The form with two columns. It is shown if either column has text, and an empty title keeps
    /// the one already on the section.
    /// </summary>
    static void SetAttrValue(SceneObject go, string labt, string valt, string title)
    {
        (Label(go, "lab").text, Label(go, "value").text) = (labt, valt);
        ShowSection(go, inColumns: true, labt != "" || valt != "", title);
    }

    static void SetAttrValue(SceneObject go, string value, string title)
    {
        Label(go, "lab_value").text = value;
        ShowSection(go, inColumns: false, value != "", title);
    }

    /// <summary>
    /// Both forms share a section and hide each other's labels, so a section needs the children
    /// lab, value and lab_value, whichever form it uses.
    /// </summary>
    static void ShowSection(SceneObject go, bool inColumns, bool shown, string title)
    {
        (go.Find("lab")!.Active, go.Find("value")!.Active, go.Find("lab_value")!.Active, go.Active) =
            (inColumns, inColumns, !inColumns, shown);
        if (title != "") Label(go, "title").text = title;
    }

    /// <summary>
    /// Takes off one final line break, and only from a text of at least two characters: "a\n"
    /// becomes "a", while "\n" alone and "" come back unchanged.
    /// </summary>
    public static string SubStringEndBr(string str) => str is [_, .., '\n'] ? str[..^1] : str;

    /// <summary>The ranges of physical and magic attack count, but are not listed.</summary>
    static IEnumerable<KeyValuePair<uint, uint>> Listed(Dictionary<uint, uint> attributes) =>
        attributes.Where(line => line.Value != 0 && (PropertyConst)line.Key is < PropertyConst.att_p_min or > PropertyConst.att_m_max);

    void ShowLines(SceneObject section, Dictionary<uint, uint> attributes)
    {
        // Merges before filtering, so the attack ranges that Listed leaves out still count for
        // power.
        VoUtils.MergeAttr(attributes, attrDic);
        ShowColumns(section, [.. Listed(attributes)
            .Select(line => (EquipFacts.AttributeName(line.Key), VoUtils.GetAttr(line.Value, line.Key)))]);
    }

    /// <summary>
    /// Names and values go into two labels, matched line by line through their order.
    /// </summary>
    static void ShowColumns(SceneObject section, List<(string Name, string Value)> lines) => SetAttrValue(section,
        string.Join('\n', lines.Select(line => line.Name + AttrGap)), string.Join('\n', lines.Select(line => line.Value)), "");

    // ---- the sections

    /// <param name="growth">Which of the ring's two growths belongs to this line.</param>
    Dictionary<uint, uint> RingLine(uint[]? line, int growth) => line is [var attribute, var value, ..]
        ? new() { [attribute] = value + (_pGoodsInfo!.EquipData?.ringStrenAttr.ElementAtOrDefault(growth) ?? 0) } : [];

    /// <summary>
    /// RingLine yields one attribute or none, so the loop writes the section at most once. With
    /// none it stays hidden.
    /// </summary>
    void ShowRingSpecial(Dictionary<uint, uint> line)
    {
        VoUtils.MergeAttr(line, attrDic);
        foreach (var (attribute, value) in line)
            SetAttrValue(specialAttrGo,
                VoUtils.RoleAttrFormat((int)attribute, value, true, true, false, AttrGap, "[9d7354]{0}[-]", "[FED600]{0}[-]", false), "");
    }

    void ShowSkill(PGoods goods, SysEquipVo row)
    {
        uint skill = VoUtils.GetEquiptSkillID(goods);
        if (skill == 0) return;
        var (text, title) = (Described(skill), Word("EquiptTipsView.Skill"));
        if (row.EquipKind == EquipType.ChuanSEquip)
        {
            // The next grade is the row whose id is 10 higher: for goodsId 1000 that would be
            // 1010. If there is no such row, the title changes and no further skill is described.
            var next = BaseDataMgr.instance.GetDataById<SysEquipVo>(_goodsId + NextGrade);
            title = Word(next == null ? "EquiptTipsView_8700" : "EquiptTipsView_8800");
            // The next grade's skill gets another colour, which sets it apart from the one in
            // force.
            if (next != null) text += "\n" + Word("EquiptTipsView_8900") + Described((uint)next.equip_skill).Replace("A800FF", "9a9277");
        }
        SetAttrValue(equipSkillGo, text, title);

        static string Described(uint id) => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id)?.desc ?? "";
    }

    void ShowAppraisal(PGoods goods)
    {
        string text = "";
        foreach (var line in goods.EquipData?.appraiseAttr ?? [])
        {
            VoUtils.MergeAttrByKeyVal(line.type, line.val, attrDic);
            // Percentages are kept in hundredths, so 1250 reads as 12.5%. The sum above takes the
            // unscaled 1250.
            string value = line.isPerc ? Math.Round(line.val / 100.0, 2) + "%" : line.val.ToString();
            text += ColorUtils.GetEquipColor(line.color, EquipFacts.AttributeName(line.type) + AttrGap + value) + "\n";
        }
        // Each line ended in a break, so the last one is cut. Without any lines the text is empty
        // and the section stays hidden.
        SetAttrValue(superAttrGo, SubStringEndBr(text), "");
    }

    void ShowStrengthening(SysEquipVo row)
    {
        // Strengthening is read from the slot, not from the piece. Without a known slot, or at
        // level 0, nothing is shown or counted.
        if (_equipPos is not { stren: > 0 } slot || row.EquipKind == EquipType.Badge) return;
        if (StrengthenMode.GetSysEnhance(slot.pos, slot.stren, (uint)row.transfer) is not { } level) return;
        VoUtils.MergeAttrByArr(level.attribute, attrDic);
        Label(strengthenAttrGo, "lvl").text = $"(+{slot.stren})";
        ShowColumns(strengthenAttrGo, [.. PlayerConst.GetDicByAttr(level.attribute, true).Select(line => (line.Key, line.Value))]);
    }

    void ShowPolish(PGoods goods, SysEquipVo row)
    {
        // This kind has fixed lines from its table row. They are shown as text and, unlike those
        // of PolishLines, not merged into attrDic.
        bool isFixed = row.EquipKind == EquipType.ChuanSEquip;
        xilianName.text = !isFixed && goods.awakenLvl > 0 ? Word("EquiptTipsView_8300", goods.awakenLvl) : Word("EquiptTipsView_8400");
        List<string> lines = isFixed
            ? [.. EquipFacts.Pairs(row.special2).Select(pair => $"[FDE311]{PolishLine.Plain(pair[0], pair[1])} [MAX][-]")]
            : PolishLines(goods, row);
        foreach (var (label, line) in Rows(xiLianAttrGo.Find("Attrs")!, lines.Count).Zip(lines)) label.Get<UILabel>()!.text = line;
        xiLianAttrGo.Active = lines.Count > 0;
    }

    List<string> PolishLines(PGoods goods, SysEquipVo row)
    {
        var bag = GoodsMode.Instance;
        // The comparison shows a copy with the polish of the worn piece; the bag has the true one.
        var record = isMine && bag.AllDic.GetValueOrDefault(goods.id) is { } held && held.goodsId == goods.goodsId ? held : goods;
        polishAttrs = record.EquipData?.polishAttrs ?? [];
        // Sorted because the loop below goes by place in the list: entry i is shown as line i + 1.
        polishAttrs.StableSort((a, b) => a.slot.CompareTo(b.slot));
        float factor = PolishLine.Factor(goods);
        List<string> lines = [];
        // The smaller number decides: three stars and a polish count of five give three lines.
        for (int i = 0; i < Math.Min(row.StarCount, GoodsConst.getEquipPolishCount(row.StarCount, row.transfer)); i++)
        {
            // A preset is looked up by job and line for first-pay and false gold pieces, and is 0
            // for the rest. It fills the lines that have no recorded polish.
            uint preset = bag.IsFristPayEquip(_goodsId) ? bag.GetFristPayEquipAttr(Me.job, i)
                : bag.IsFalseGoldEquip(goods) ? bag.GetGoldEquipAttr(Me.job, i) : 0;
            var line =
                i < polishAttrs.Count ? PolishLine.Of(polishAttrs[i], row, i + 1, factor) : PolishLine.Preset(preset, row, i + 1, factor);
            // Where neither source gives a line, nothing is counted and a placeholder text takes
            // its place.
            if (line != null) VoUtils.MergeAttrByKeyVal(line.Attribute, line.Value, attrDic);
            lines.Add(line?.Text ?? "[d248fa]" + Word("EquiptTipsView_8600"));
        }
        return lines;
    }

    static void ShowByLevel(SceneObject section, bool earned, uint[] line, string key)
    {
        // A line needs at least three numbers: attribute, starting value and gain per level. A
        // shorter one leaves the section hidden.
        if (!earned || line is not [var attribute, var first, var perLevel, ..]) return;
        // The viewer's own level counts, whoever owns the piece. With first 100, perLevel 3 and
        // level 200 the value is 700. The cast to ulong keeps a large product from overflowing 32
        // bits.
        string value = VoUtils.GetAttr((ulong)perLevel * (uint)Me.Level + first, attribute);
        (Label(section, "0").text, section.Active) = ($"{Word(key)}{EquipFacts.AttributeName(attribute)} [4e9c5f]+{value}", true);
    }

    /// <summary>So many rows of a table, made from its first; the others are hidden.</summary>
    static List<SceneObject> Rows(SceneObject table, int count) => VoUtils.GetGameObjList(table, table.Children[0], count);
}
