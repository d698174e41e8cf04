/*
 * Runs the refining page. Choosing a set loads its slots, picks the lowest, describes it and turns
 * the wheel to it. A click or automatic mode leads to OnRefineButtonClick, which sends one request
 * and sets isAsking; the answer returns through RefineMode to DataUpdatedWithParam, or through
 * Refused. A raised level sets isTurning and picks the lowest slot again, until Turned or GoOn
 * clears the flag. Clicks to refine are ignored while either flag is set, so each way out has to
 * clear them.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>Refining: the wheel turns to the lowest slot of the set. It can go on by itself while there are crystals.</summary>
public sealed class RefineView : SetPage<RefineView>
{
    const uint Crystals = 900004;
    const int LevelsOfGrade = 10, FirstPartWord = 3400, PartWordStep = 100;
    const float SlotAngle = 36, TurnSeconds = 0.5f, Pause = 0.01f;

    public override int panelID => Function.Refine;

    [Child("addition")]                          SceneObject addition;
    [Child("detail_btn")]                        Button detail_btn;
    [Child("power")]                             CountUp lab_power;
    [Child("left/equips")]                       SceneObject equipParent;
    [Child("left/attribute")]                    SceneObject attributePanel;
    [Child("right/equip_info/title/name")]       UILabel m_equipPartName;
    [Child("right/equip_info/title/level")]      UILabel m_equipLevelInfo;
    [Child("right/equip_info/GameObject/grid")]  UIGrid m_grid;
    [Child("right/cost")]                        SceneObject cost;
    [Child("right/cost/obj1/item")]              Cost cost1;
    [Child("right/MaxLv")]                       SceneObject MaxLvTip;
    [Child("right/btns")]                        SceneObject btns;
    [Child("right/btns/btn_jinglian")]           Button btn_zhuling;
    [Child("right/btns/btn_zidong_jinglian")]    Button btn_auto;
    [Child("right/btns/btn_zidong_jinglian/label")] UILabel autoLabel;

    readonly List<RefineItem> m_refineItems = [];
    /// <summary>What the slots of the set give together.</summary>
    Dictionary<uint, uint> refineAttrDic = [];
    /// <summary>
    /// The slot that the next request refines. It is null after closing, and the methods that use
    /// it check for that.
    /// </summary>
    RefineItem? m_curRefineItem;
    /// <summary>
    /// The row that the next level needs, with its costs; null means that the slot is at its
    /// highest level.
    /// </summary>
    SysRefine? m_nextRefine;
    /// <summary>
    /// The level last described on the page. A reply is compared with it to see whether the slot
    /// rose.
    /// </summary>
    uint m_level;
    bool m_isAuto;
    bool isAsking, isTurning;
    /// <summary>The wheel has not been set since the opening: it does not turn to its first place.</summary>
    bool isFrist = true;

    protected override string SetWord => "RefineView_2900";
    protected override Dictionary<byte, bool> Dots => Growth.RefineHHHd;

    static RefineMode Mode => RefineMode.Instance;

    /// <summary>A request is on its way, or the wheel turns to the next slot: clicks do nothing.</summary>
    bool isPlaying => isAsking || isTurning;

    public override void Init()
    {
        AlchemyAdditionView.Instance.gameObject = addition;
        (btn_zhuling.onClick, btn_auto.onClick, detail_btn.onClick) = (_ => OnRefineClick(), _ => OnAutoClick(), OnDetailBtnClick);
        // The order of the children matters: child 0 is slot 1, and both ShowSet and the reply
        // handler count on it.
        foreach (var node in equipParent.Children) m_refineItems.Add(new(node, attributePanel, UpdateRefineEquipInfo));
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
        Listen(Growth, DataUpdated);
        Listen(Mode, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        stopAuto();
        createEquiptTog();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Growth changes touch only the dots. Goods and fortune changes redraw the current slot.
        if (sender is AlchemyMode) UpdateHHHd();
        else if (m_curRefineItem != null && (sender, code) is (GoodsMode, GoodsMode.UPDATE_GOODS) or (RoleMode, RoleMode.UPDATE_FORTUNE))
            UpdateRefineEquipInfo(m_curRefineItem);
    }

    // ---- the wheel

    protected override void OnEquipBtnClick(SceneObject go)
    {
        // Comes before the set changes, or automatic refining would go on spending in the newly
        // chosen set.
        stopAuto();
        base.OnEquipBtnClick(go);
    }

    protected override void ShowSet()
    {
        var slots = RoleMode.Instance.GetEquipsInfo(curSet);
        // A slot that the role data lacks gets a fresh record with just its position, so each item
        // on the wheel has data.
        foreach (var (i, item) in m_refineItems.Index())
            item.SetData(slots.Find(slot => slot.pos == i + 1) ?? new() { pos = (byte)(i + 1) }, curSet);
        UpdatePowerInfo(count: false);
        SetRefinePart();
    }

    /// <summary>The first of the lowest slots is the next one.</summary>
    void SetRefinePart()
    {
        m_curRefineItem = m_refineItems.MinBy(item => item.m_dataInfo.refine);
        if (m_curRefineItem == null) return;
        UpdateRefineEquipInfo(m_curRefineItem);
        SetEquipPos(m_curRefineItem.m_dataInfo.pos);
    }

    /// <summary>Slots turn against the wheel, and so stay upright.</summary>
    void SetEquipPos(uint pos)
    {
        // Slot 1 needs no turn. Slot 4 gives 3 * 36 = 108: the wheel goes to -108 and each slot to
        // +108.
        float angle = pos.Less(1) * SlotAngle;
        Turn(equipParent, -angle);
        foreach (var item in m_refineItems) Turn(item.node, angle);
        if (!isFrist)
        {
            // A turn still under way is replaced, so that its earlier timer cannot end the new one
            // too soon.
            Platform.Timers.Cancel(Turned);
            Main.Session.After(TurnSeconds, Turned);
        }
        // Only after the turns above, because Turn reads the flag to choose between placing and
        // animating.
        isFrist = false;

        void Turn(SceneObject node, float to)
        {
            if (isFrist)
            {
                // A rotation left running would overwrite the angle set on the next line.
                node.Get<TweenRotation>()?.Enabled = false;
                node.LocalAngles = new(0, 0, to);
            }
            else TweenRotation.Begin(node, TurnSeconds, new(0, 0, to));
        }
    }

    [OutlivesWindow]
    void Turned()
    {
        isTurning = false;
        // It may have been set going during the turn.
        if (m_isAuto) OnRefineButtonClick(true);
    }

    // ---- the next slot

    void UpdateRefineEquipInfo(RefineItem item)
    {
        // Items on the wheel call this when clicked, but only the current slot is described; a
        // click on another one changes nothing.
        if (item != m_curRefineItem) return;
        var slot = item.m_dataInfo;
        m_equipPartName.text = GetPartName(slot.pos);
        m_level = slot.refine;
        // Level 7 is written as it is; level 23 becomes grade 2 and level 3.
        m_equipLevelInfo.text = m_level < LevelsOfGrade ? Word("RefineView_4400", m_level)
            : Word("RefineView.Grade", m_level / LevelsOfGrade, m_level % LevelsOfGrade);
        item.SetData(slot, curSet);
        // Past the last level the table answers with the last one.
        m_nextRefine = RefineMode.GetSysRefine(slot.pos, m_level + 1, curSet);
        // Two levels ahead shows whether there really is a next one. With 50 levels, level 49 asks
        // for 51 and gets row 50, so the next row stands. Level 50 asks for 52, gets null, and is
        // the highest.
        if (RefineMode.GetSysRefine(slot.pos, m_level + 2, curSet) == null) m_nextRefine = null;
        bool highest = m_nextRefine == null;
        (MaxLvTip.Active, btns.Active, cost.Active) = (highest, !highest, !highest);
        if (m_nextRefine != null) cost1.Show(Crystals, m_nextRefine.goodsnum1);

        // Without a row for the present level the list is empty, so each gain below is the next
        // row's full value and the present value reads 0.
        uint[][] now = RefineMode.GetSysRefine(slot.pos, m_level, curSet)?.attribute ?? [];
        var held = PlayerConst.GetDicByAttr(now, true);
        // At the highest level the lines come from what is held, with no gain. Otherwise they come
        // from the next row, so an attribute that it introduces is listed too.
        m_grid.Fill<StrengthenAttrItem, StrengthenAttrItem.Line>([.. highest
            ? held.Select(line => new StrengthenAttrItem.Line(line.Key, line.Value, ""))
            : PlayerConst.GetDicByAttr(StrengthenAttrItem.GetAttritubeAddInfo(now, m_nextRefine!.attribute), true)
                .Select(line => new StrengthenAttrItem.Line(line.Key, held.GetValueOrDefault(line.Key, "0"), line.Value))]);
    }

    /// <summary>
    /// Slot 1 reads word 3400, slot 4 reads 3700 and slot 10 reads 4300; other positions give an
    /// empty name.
    /// </summary>
    [TextKeys("RefineView_", 3400, 4300, 100)]
    static string GetPartName(int pos) => pos is < 1 or > 10 ? ""
        : LanguageManager.GetWord("RefineView_" + (FirstPartWord + (pos - 1) * PartWordStep));

    /// <summary>
    /// Summed anew from the items, so their levels must be up to date before the call. With count
    /// the new power goes to Show, otherwise to Set.
    /// </summary>
    void UpdatePowerInfo(bool count)
    {
        refineAttrDic = [];
        foreach (var item in m_refineItems) UpdateRefineAttrDic(item.m_dataInfo);
        uint power = GoodsConst.CalcFightPoint(VoUtils.RevertFormatAttr(refineAttrDic), true);
        if (count) lab_power.Show(power);
        else lab_power.Set(power);
    }

    void UpdateRefineAttrDic(PEquipPos info)
    {
        if (info.refine != 0 && RefineMode.GetSysRefine(info.pos, info.refine, curSet) is { } row)
            VoUtils.MergeAttrByArr(row.attribute, refineAttrDic);
    }

    void OnDetailBtnClick(SceneObject go) => AlchemyAdditionView.Instance.OpenView();

    // ---- refining

    public override void OnReturn() => btn_zhuling.PressByKey();

    /// <summary>
    /// Automatic mode sends its own requests, so a single click is ignored meanwhile.
    /// </summary>
    void OnRefineClick()
    {
        if (!m_isAuto) OnRefineButtonClick(false);
    }

    void OnAutoClick()
    {
        if (m_isAuto)
        {
            stopAuto();
            return;
        }
        (m_isAuto, autoLabel.text) = (true, Word("RefineView_2800"));
        // Does nothing while a request or a turn is under way; the mode stays on, and the reply or
        // Turned then carries on.
        OnRefineButtonClick(true);
    }

    void stopAuto() => (m_isAuto, autoLabel.text) = (false, Word("RefineView_3100"));

    void OnRefineButtonClick(bool isAuto)
    {
        if (isPlaying || m_curRefineItem == null) return;
        if (m_nextRefine is not { } next)
        {
            stopAuto();
            MessageManager.Show(Word("RefineView_3000"));
            return;
        }
        // The first cost is checked before the second, so when both fall short the first is
        // reported; 0 means that both can be paid.
        uint missing = MeVo.instance.magicCrystal < next.goodsnum1 ? next.goods1 : MeVo.instance.gold < next.goodsnum2 ? next.goods2 : 0;
        if (missing != 0)
        {
            // Only a click by hand opens the guide; automatic refining just stops.
            if (!isAuto) GoodsGuideToGetView.Instance.OpenTheView(missing);
            stopAuto();
            return;
        }
        (m_isAuto, isAsking) = (isAuto, true);
        RefineControl.Instance.Request14_3(curSet, m_curRefineItem.m_dataInfo.pos);
    }

    /// <summary>The server has said no, and why.</summary>
    public void Refused()
    {
        isAsking = false;
        // An answer can arrive while the window is closed, and stopAuto writes to a label of it.
        // The pending flag above is cleared regardless.
        if (IsOpened && isInited) stopAuto();
    }

    /// <summary>What was on its way is lost.</summary>
    public override void OnReConnect() => Refused();

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code != RefineMode.UPDATE_PART_INFO || param is not SmeltRefineMsg_14_3 reply) return;
        // Replies count sets from 1, so 1 becomes set 0 here.
        byte set = (byte)(reply.set - 1);
        // The levels may come from the reply alone.
        if (RoleMode.Instance.GetEquipPos(set, (byte)reply.pos) is { } slot) slot.refine = Math.Max(slot.refine, reply.star);
        // Before the check of the set: a reply for a set that is no longer shown must free the
        // buttons as well.
        isAsking = false;
        if (set != curSet || m_refineItems.ElementAtOrDefault((int)reply.pos - 1) is not { } item) return;
        // Taken before SetRefinePart, which overwrites m_level. The item's own level will not do,
        // as its record may be the very one raised above.
        bool rose = m_level < reply.star;
        item.m_dataInfo.refine = Math.Max(item.m_dataInfo.refine, reply.star);
        item.SetData(item.m_dataInfo, curSet);
        if (rose)
        {
            isTurning = true;
            SetRefinePart();
        }
        else UpdateRefineEquipInfo(item);
        UpdatePowerInfo(count: true);
        // A short pause in place of the whole turn: GoOn clears isTurning itself and asks again.
        if (m_isAuto) Opening.After(Pause, GoOn);
    }

    void GoOn()
    {
        // During the pause the mode may have been stopped, the window closed or another request
        // sent.
        if (!m_isAuto || !IsOpened || isAsking) return;
        isTurning = false;
        OnRefineButtonClick(true);
    }

    public override void HandleBeforeCloseView()
    {
        stopAuto();
        (isFrist, isAsking, isTurning, m_curRefineItem) = (true, false, false, null);
        // Turned outlives the window, so it has to be cancelled by hand or it would run after
        // closing.
        Platform.Timers.Cancel(Turned);
        // A slot still held at closing may get no release to hide the panel.
        attributePanel.Active = false;
        if (AlchemyAdditionView.Instance.IsOpened) AlchemyAdditionView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
