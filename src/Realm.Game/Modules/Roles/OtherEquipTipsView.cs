/*
 * Shows the tips of one wing or blood piece: its requirement or position, special attributes,
 * power, suit bonuses and remaining auction time. OpenView stores the piece and its kind in fields
 * before the view opens, and the overrides that fill the panel read them from there. CurTipsType
 * picks the wing or the blood branch throughout, both for drawing and for clicks. While an auction
 * is running, Update keeps the countdown fresh and rearranges the frame when it ends. The clicks
 * hand over to the controls and views of the wings, the bloodline or the auction.
 */
namespace Realm.Game.Modules.Roles;

/// <summary>Explains a piece for the wings or for the bloodline, with how far the player's own suit of its kind has come.</summary>
public sealed class OtherEquipTipsView : PieceTips<OtherEquipTipsView>
{
    public enum TipsType { Wing = 7, Blood = 8 }

    const string Table = "panel/table", Met = "[60E263]", Unmet = "[C0AB95]";
    const int SpecialGroups = 3, MostWingBonuses = 10, LeastWingPieces = 2, WingGearPage = 1;
    const float BesideSource = -200;

    public override string url => "UI/Tips/OtherEquipTipsView.assetbundle";

    [Child("info/lab_pos")]                 UILabel lab_pos;
    [Child(Table + "/forgeAttr")]           SceneObject suitSection;
    [Child(Table + "/forgeAttr/suit")]      SceneObject wingSuit;
    [Child(Table + "/forgeAttr/bloodsuit")] SceneObject bloodSuit;
    [Child(Table + "/AuctionDesc")]         SceneObject auctionGroup;
    [Child(Table + "/AuctionDesc/time")]    UILabel auctionTime;
    [Child("Grid/auction")]                 Button auction;

    TipsType CurTipsType = TipsType.Wing;
    /// <summary>
    /// OpenView sets canAuction from a nonzero end time; UpdateAuctionTime turns it off once no
    /// time is left, and that also stops the work in Update.
    /// </summary>
    bool IsButtonTrue, canAuction, isSource;
    /// <summary>Where the cell is that was clicked: a blood piece that is put on flies from there.</summary>
    Vector3 position;
    double timer;

    public EquiptTipsState CurState { get; private set; }

    static WingInfoMsg_51_1? winginfo => WingMode.Instance.winginfo;

    public void OpenView(PGoods pgoods, Vector3 pos, EquiptTipsState state, bool isSource)
    {
        // A piece without an equipment row opens nothing and leaves the fields as they were. The
        // fields must be set before the inner OpenView, because the drawing reads them. The row's
        // type is cast straight to the kind: 7 is a wing, 8 is blood, and another number matches
        // neither branch.
        if (pgoods.EquipRow is not { } row) return;
        (this.pgoods, Equipvo, CurTipsType, position, CurState, this.isSource) = (pgoods, row, (TipsType)row.type, pos, state, isSource);
        (IsButtonTrue, canAuction) = (state is EquiptTipsState.BagShow or EquiptTipsState.BagShowCompare, pgoods.canAuction != 0);
        OpenView();
    }

    // ---- opening

    public override void Init()
    {
        base.Init();
        (use.onClick, unUse.onClick, auction.onClick) = (OnUseClick, OnUnUseBtnClick, OnAuctionClick);
    }

    public override void SelfAdaptive() => gameObject!.LocalPosition = new(isSource ? BesideSource : 0, 0, gameObject.LocalPosition.Z);

    protected override void InitInfo(SysEquipVo row)
    {
        base.InitInfo(row);
        lab_grade.text = Word("OtherEquipTipsView_100", row.grade);
        // A wing piece gets an empty text here, since updateNeed writes its wing requirement into
        // the same label.
        lab_pos.text = CurTipsType == TipsType.Blood ? Word("OtherEquipTipsView_200") + GoodsConst.GetBloodEquipPosName(row.pos) : "";
        use.SetActive(IsButtonTrue);
        auction.SetActive(canAuction);
        unUse.SetActive(CurTipsType == TipsType.Blood ? BloodMode.Instance.IsEquiped(pgoods.id)
            : CurTipsType == TipsType.Wing && WingMode.Instance.IsEquiped(pgoods.id));
    }

    protected override void ShowMore(SysEquipVo row)
    {
        ShowSpeAttr(row);
        UpdateAuctionTime();
    }

    void ShowSpeAttr(SysEquipVo row)
    {
        // Groups are numbered from 1 while name1 is indexed from 0, so group 1 takes name1[0]. A
        // missing or empty title falls back to the general word, and a group without attributes is
        // hidden.
        for (int number = 1; number <= SpecialGroups; number++)
        {
            var group = FindChild($"{Table}/go_spe_attr_{number}")!;
            var attributes = GoodsConst.GetEquipPropertySpe1(pgoods.goodsId, number);
            group.Active = attributes.Count > 0;
            Write(group, "lab_title", row.name1.ElementAtOrDefault(number - 1) is { Length: > 0 } title ? title
                : Word("OtherEquipTipsView.Special"));
            Write(group, "lab_value", EquipFacts.Lines(attributes));
        }
        // The piece's own power is preferred; when it is 0 the power is worked out from the goods
        // id instead.
        lab_fightPoint.text = Word("OtherEquipTipsView_300")
            + (pgoods.EquipPower != 0 ? pgoods.EquipPower : GoodsConst.CalcEquipFightPoint(pgoods.goodsId)).ToString("N0");
    }

    static void Write(SceneObject node, string label, string text) => node.Find(label)!.Get<UILabel>()!.text = text;

    // ---- suits

    protected override void InitSuitAttr(SysEquipVo row)
    {
        (wingSuit.Active, bloodSuit.Active) = (CurTipsType == TipsType.Wing, CurTipsType == TipsType.Blood);
        if (wingSuit.Active) updateNeed(row);
        // A suit_id of 0 hides the section before a suit is built. The section is also hidden for
        // a kind that is neither wing nor blood, and when the Show method finds no bonuses.
        suitSection.Active = row.suit_id != 0 && (wingSuit.Active ? ShowWingSuit(row) : bloodSuit.Active && ShowBloodSuit(row));
    }

    void updateNeed(SysEquipVo row)
    {
        // Three cases: no wing data, wings below what the piece asks for, and wings that reach it.
        // The wings' grade is compared with the row's lvl, not with the row's grade.
        var (before, after) = winginfo == null ? ("OtherEquipTipsView_400", "OtherEquipTipsView_500")
            : winginfo.grade < row.lvl ? ("OtherEquipTipsView_800", "OtherEquipTipsView_900")
            : ("OtherEquipTipsView_600", "OtherEquipTipsView_700");
        lab_pos.text = Word(before) + row.lvl + Word(after);
    }

    /// <returns>Whether there is anything to show.</returns>
    bool ShowWingSuit(SysEquipVo row)
    {
        // The key packs suit, grade and pieces into one number: suit 3, grade 2 and 2 pieces give
        // 3202. The second argument of Range is a count, so pieces run from 2 to 11. The search
        // ends at the first key without a row, so a bonus behind a gap is not shown.
        var bonuses = Enumerable.Range(LeastWingPieces, MostWingBonuses)
            .Select(pieces => BaseDataMgr.instance.GetDataById<SysSuitAttVo>((uint)(row.suit_id * 1000 + row.grade * 100 + pieces)))
            .TakeWhile(bonus => bonus != null).ToList();
        foreach (var (block, bonus) in VoUtils.GetGameObjList(wingSuit, wingSuit.Children[0], bonuses.Count).Zip(bonuses))
            ShowWingSuitArrt(block, bonus!, GetWingSuitNum(winginfo), bonus!.num);
        return bonuses.Count > 0;
    }

    /// <summary>Only a piece that is worn counts its suit: all worn suit pieces of at least its grade.</summary>
    public int GetWingSuitNum(WingInfoMsg_51_1? winginfo) => winginfo?.wingEquips.Exists(worn => worn.id == pgoods.id) != true ? 0
        : winginfo.wingEquips.Count(worn => worn.EquipRow is { suit_id: not 0 } row && row.grade >= Equipvo?.grade);

    static Dictionary<string, string> Gains(SysSuitAttVo bonus) => PlayerConst.GetDicByAttr(bonus.attribute, true);

    static void ShowWingSuitArrt(SceneObject block, SysSuitAttVo bonus, int count, uint need)
    {
        Write(block, "forgeName", $"[ff8400]{bonus.name}[-][f78964] ({count}/{need})[-]");
        // Attributes stay gray while the count is below the need and turn white on reaching it: 1
        // of 2 is gray, 2 of 2 is white.
        var (gains, color) = (Gains(bonus), count < need ? "[8e8e8e]" : "[FFFFFF]");
        var lines = block.Find("attr_list")!.Get<UIGrid>()!;
        // The layout is put off while lines are made and is done once at the end, when the texts
        // are in.
        foreach (var (line, gain) in VoUtils.GetGameObjList(lines, gains.Count, reposition: false)!.Zip(gains))
        {
            Write(line, "name", $"{color}{gain.Key}[-]");
            Write(line, "value", $"{color}+{gain.Value}[-]");
        }
        lines.Reposition();
    }

    /// <returns>Whether there is anything to show.</returns>
    bool ShowBloodSuit(SysEquipVo row)
    {
        var blood = BloodMode.Instance;
        var bonuses = BaseDataMgr.instance.GetItems<SysSuitAttVo>(bonus =>
            bonus.suit == row.suit_id && bonus.grade == row.grade && IsIn(bonus.pos, (uint)row.pos));
        if (bonuses.Count == 0) return false;
        // The list of places is built once, from the last bonus, and repeated under the name of
        // each bonus. The check for an empty list above must stay ahead of [^1].
        string places = string.Concat(bonuses[^1].pos.Select(place =>
            $"{(blood.HasEquip(place, (uint)row.grade) ? Met : Unmet)}{GoodsConst.GetBloodEquipPosName((int)place)}[-]  "));
        foreach (var (line, bonus) in VoUtils.GetGameObjList(bloodSuit, bloodSuit.Children[0], bonuses.Count).Zip(bonuses))
        {
            // The count covers the positions of this bonus alone, so lines of one suit can differ
            // in both count and colour.
            int worn = blood.GetSuitNum((uint)row.grade, [.. bonus.pos]);
            string color = worn < bonus.num ? Unmet : Met;
            Write(line, "lab_k", $"[FFBC35]{bonus.name}[-] {color}({worn}/{bonus.num})[-]\n{places}"
                + string.Concat(Gains(bonus).Select(gain => $"\n{color}{gain.Key}: {gain.Value}[-]")));
        }
        return true;
    }

    /// <summary>
    /// A bonus row with no positions matches no piece, as null gives false.
    /// </summary>
    public static bool IsIn(uint[]? arr, uint pos) => arr != null && arr.Contains(pos);

    // ---- while it is open

    public override void Update()
    {
        // Refreshes at most once per unit of the game clock. The frame is rearranged just on the
        // pass where the auction section disappears, since a changed time alone leaves the layout
        // as it is.
        if (!canAuction || Platform.Clocks.Game - timer < 1) return;
        UpdateAuctionTime();
        if (!canAuction) frame!.Arrange();
    }

    void UpdateAuctionTime()
    {
        timer = Platform.Clocks.Game;
        // Both values are points in time: an end of 1000 against a server time of 940 leaves 60.
        // At zero or below the section is hidden.
        long left = canAuction ? (long)pgoods.canAuction - ServerTime.Instance.Timestamp : 0;
        auctionGroup.Active = canAuction = left > 0;
        if (canAuction) auctionTime.text = TimeUtil.GetRemainTime((int)left);
    }

    // ---- clicks

    public void OnUseClick(SceneObject button)
    {
        // The request has to go out before the closing, because HandleBeforeCloseView resets
        // position.
        if (CurTipsType == TipsType.Blood) BloodControl.Instance.BloodEquipPuton(pgoods.id, position);
        CloseView();
        // The windows stay where there are no wings to lead to.
        if (CurTipsType != TipsType.Wing || !WingView.Instance.CheckOpen()) return;
        ViewManager.CloseAllView();
        WingView.Instance.OpenView(WingViewType.Wing, WingGearPage);
    }

    public void OnUnUseBtnClick(SceneObject button)
    {
        // The kind decides which control is asked to take the piece off; for another kind the
        // click just closes the tips.
        if (CurTipsType == TipsType.Blood) BloodControl.Instance.BloodEquipTakeoff(pgoods.id);
        else if (CurTipsType == TipsType.Wing) WingControl.Instance.request11(0, pgoods.id);
        CloseView();
    }

    public void OnAuctionClick(SceneObject button)
    {
        ViewManager.CloseAllView();
        // pgoods is still read after the views have closed, so closing must not clear it.
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, pgoods.id);
    }

    /// <summary>
    /// Clears the shift and the starting point of this opening, so that they do not carry over to a
    /// later one.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (isSource, position) = (false, Vector3.Zero);
        base.HandleBeforeCloseView();
    }
}
