/*
 * Shows one slot of the current set and sends the attempts to raise it. UpdateEquipInfo draws what
 * depends on the slot and leaves two results behind, m_equipInfo and nextEnhance, which the
 * strengthen click then reads. An attempt goes out in OnStrengthenClick; its reply comes back
 * through Mode as UPDATE_STREN_INFO, and DataUpdateStreng writes it into the slot before
 * AutoSelectItem chooses the slot to go on with and draws again. A CheckHhhd notice from Growth
 * takes the shorter way through updateItem, which redraws the same position.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>Strengthening: a slot of a set is raised level by level, with some luck. All levels together reach grades.</summary>
public sealed class StrengthenView : SetPage<StrengthenView>
{
    const string Success = "10015", Failure = "100160", SuccessSound = "131107";
    const float EffectSeconds = 1;
    /// <summary>
    /// Positions up to this one send the list back to its top; later ones scroll by the difference,
    /// so position 8 scrolls to 8 - 5 = 3.
    /// </summary>
    const int InView = 5;

    public override int panelID => Function.Strengthen;

    [Child("equipList/scrollview")]          UIScrollView sc_equip;
    [Child("equipList/scrollview/grid")]     UIGrid m_equipGrid;
    [Child("equipList/btn_jinjie")]          Button btn_jinjie;
    [Child("equipList/btn_jinjie/name")]     CountUp lab_name;
    [Child("equipList/btn_jinjie/lvl")]      UILabel lab_level;
    [Child("equipList/btn_jinjie/num")]      UILabel sp_num;
    [Child("equipList/JinJieView")]          SceneObject jinJieNode;
    [Child("btn_wen")]                       Button btn_wen;
    [Child("item_icon")]                     UISprite m_itemIcon;
    [Child("lab_slot")]                      UILabel lab_slot;
    [Child("effect")]                        EffectSlot m_effect;
    [Child("normal")]                        SceneObject m_normalObj;
    [Child("normal/lvl_tip/curlvl")]         UILabel m_curLvl;
    [Child("normal/lvl_tip/nextlvl")]        UILabel m_nextLvl;
    [Child("normal/attribute/old/val")]      UILabel m_curAttr;
    [Child("normal/attribute/new/val")]      UILabel m_nextAttr;
    [Child("normal/bless")]                  UISlider? bless;
    [Child("normal/cost/obj1/item")]         Cost cost;
    [Child("normal/cost/obj1/name")]         UILabel m_item1Name;
    [Child("normal/lab_PlayLv")]             UILabel lab_PlayerLvDesc;
    [Child("normal/btn_qianghua")]           Button btn_qianghua;
    [Child("normal/btn_qianghua/hhhd")]      SceneObject m_redpoint;
    [Child("maxLevel")]                      SceneObject m_maxlevelObj;
    [Child("maxLevel/lvl_tip/curlvl")]       UILabel m_maxCurLevel;
    [Child("maxLevel/attribute")]            AttributeList m_maxAttributes;

    readonly JinJieView jinJieView = new();

    /// <summary>The slot that is shown.</summary>
    PEquipPos m_equipInfo = new() { pos = 1 };
    /// <summary>The level at which the next attempt aims; none when there is no further one.</summary>
    SysEnhance? nextEnhance;

    protected override string SetWord => "StrengthenView_1600";
    protected override Dictionary<byte, bool> Dots => Growth.StrengthHHHd;

    static StrengthenMode Mode => StrengthenMode.Instance;
    /// <summary>
    /// Sorted afresh at each enumeration, so it follows curSet and the current slots.
    /// AutoSelectItem takes a copy first because it searches several times.
    /// </summary>
    IEnumerable<PEquipPos> Slots => RoleMode.Instance.GetEquipsInfo(curSet).OrderBy(slot => slot.pos);

    public override void Init()
    {
        jinJieView.buildView(jinJieNode);
        jinJieView.Hide();
        (btn_qianghua.onClick, btn_jinjie.onClick, btn_wen.onClick) = (OnStrengthenClick, ClickJinJie, OnWenBtnClick);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Growth, updateItem);
        Listen(Mode, DataUpdateStreng);
    }

    public override void HandleAfterOpenView()
    {
        lab_name.Set(Mode.GetZhanLi());
        createEquiptTog();
    }

    /// <summary>
    /// Null means that no slot is preferred, so a newly shown set starts from its first promising
    /// slot and not from the position last shown.
    /// </summary>
    protected override void ShowSet() => AutoSelectItem(null);

    void updateItem(object sender, int code)
    {
        if (code != AlchemyMode.CheckHhhd) return;
        UpdateHHHd();
        // The slot is looked up again by position, as the set's data may have changed since
        // m_equipInfo was stored. If it is gone, UpdateEquipInfo gets null and falls back to
        // position 1.
        UpdateEquipInfo(Slots.FirstOrDefault(slot => slot.pos == m_equipInfo.pos));
    }

    // ---- the slots

    public override void ForgetRows() => m_equipGrid.ForgetRows();

    /// <summary>Goes on with this slot while it can be strengthened; else with the first that can, or that lacks only the goods.</summary>
    void AutoSelectItem(PEquipPos? last)
    {
        List<PEquipPos> slots = [.. Slots];
        // Tried in this order: the last slot if it passes the strict check, the first slot that
        // passes it, the first that passes the looser check, the last slot again, the first slot.
        // Null comes out only when there was no last slot and the set is empty.
        var next = last != null && Mode.CheckEquiptStengethenShowTip(last, curSet) ? last
            : slots.Find(slot => Mode.CheckEquiptStengethenShowTip(slot, curSet))
                ?? slots.Find(slot => Mode.CheckEquiptStengethen(slot, curSet)) ?? last ?? slots.FirstOrDefault();
        UpdateEquipInfo(next);
        // While the choice stays the same the list is not moved, so repeated attempts on one slot
        // leave the player's scroll position alone.
        if (next == last) return;
        // UpdateEquipInfo has already stored the new slot, so this position is that of the new
        // choice.
        if (m_equipInfo.pos <= InView) sc_equip.ResetPosition();
        else m_equipGrid.Get<UIList>()!.ScrollTo(m_equipInfo.pos - InView);
    }

    /// <summary>
    /// Redraws the rows with the one at m_equipInfo.pos marked as chosen. A click on a row goes
    /// straight to UpdateEquipInfo, which stores the slot and comes back here to move the mark; it
    /// does not scroll.
    /// </summary>
    void UpdateItemInfo() => m_equipGrid.Fill<AlchemyEquipItem, AlchemyEquipItem.Slot>(
        [.. Slots.Select(slot => new AlchemyEquipItem.Slot(
            slot, slot.pos == m_equipInfo.pos, Mode.CheckEquiptStengethenShowTip(slot, curSet)))],
        slot => UpdateEquipInfo(slot.Info));

    /// <summary>
    /// The one place where the shown slot changes. The rest of the page is derived from it here, so
    /// a new display that depends on the slot belongs here too.
    /// </summary>
    void UpdateEquipInfo(PEquipPos? equipInfo)
    {
        // Has to come first: UpdateItemInfo marks the chosen row by this field, and Refusal below
        // reads it as well.
        m_equipInfo = equipInfo ?? new() { pos = 1 };
        UpdateItemInfo();
        UpdateJinJieBtn();
        ChangeIcon(m_equipInfo);
        m_redpoint.Active = Mode.CheckEquiptStengethenShowTip(m_equipInfo, curSet);
        uint level = m_equipInfo.stren;
        var now = StrengthenMode.GetSysEnhance(m_equipInfo.pos, level, curSet);
        // Null in two cases, when Mode calls the slot highest and when the table has no row for
        // the next level. Both lead to the display for the highest level.
        var next = Mode.IsHighest(m_equipInfo, curSet) ? null : StrengthenMode.GetSysEnhance(m_equipInfo.pos, level + 1, curSet);
        bool highest = next == null;
        (m_normalObj.Active, m_maxlevelObj.Active) = (!highest, highest);
        if (next == null)
        {
            // Without an aim OnStrengthenClick returns at once, so the Return key does nothing at
            // the highest level either.
            nextEnhance = null;
            m_maxCurLevel.text = "+" + level;
            m_maxAttributes.Show(now?.attribute);
            return;
        }
        // Enough blessing leads further than one level.
        uint target = m_equipInfo.strenBless >= next.pro_exp ? next.pro_full : level + 1;
        // At level 12 the aim is normally 13; once strenBless reaches next.pro_exp, and pro_full
        // is 15, it is 15. Cost, condition and new attributes below are read from the row of the
        // aim, not from that of the next level.
        nextEnhance = StrengthenMode.GetSysEnhance(m_equipInfo.pos, target, curSet) ?? next;
        (m_curLvl.text, m_nextLvl.text) = (Word("StrengthenView_2200", level), Word("StrengthenView_2200", target));
        // The bar is measured against the next level's row, since that row's pro_exp decides
        // whether the blessing is full. A layout without the bar is allowed.
        bless?.ShowProgress(m_equipInfo.strenBless, next.pro_exp);
        cost.Show(nextEnhance.goods1, nextEnhance.goodsnum1);
        m_item1Name.text = GoodsConst.GetGoodsName(nextEnhance.goods1);
        // Marks the button for what goods cannot cure. A lack of goods or player level leaves it
        // unmarked, because the click then opens a guide to getting them.
        btn_qianghua.onlyRefuses = Refusal(nextEnhance) != null;
        // A condition of 0 asks for nothing and leaves the line empty. Otherwise the number is
        // coloured while the set's stars are below it.
        lab_PlayerLvDesc.text = nextEnhance.condition == 0 ? "" : Word("Equip.Strengthen.Condition.PlayerLv.Desc", curSet,
            EquipStarMode.Instance.GetAllEquipStar(curSet) < nextEnhance.condition ? "[db0606]" : "", nextEnhance.condition);
        ShowAttributes(PlayerConst.GetDicByAttr(now?.attribute, true), PlayerConst.GetDicByAttr(nextEnhance.attribute, true));
    }

    void ChangeIcon(PEquipPos goods) =>
        (m_itemIcon.spriteName, lab_slot.text) = ("pos" + goods.pos, VoUtils.GetEquipPosName(goods.pos));

    void ShowAttributes(Dictionary<string, string> now, Dictionary<string, string> next)
    {
        // Both labels take their names from the next level, so their lines stay level with each
        // other. With 100 health now, and 120 health and 5 defence next, the old side reads 100
        // and 0, the new side 120 and 5.
        m_curAttr.text = Lines(name => now.GetValueOrDefault(name, "0"));
        m_nextAttr.text = Lines(name => next[name]);

        string Lines(Func<string, string> value) => string.Join('\n', next.Keys.Select(name => $"[ddb575]{name}: [129f31]{value(name)}"));
    }

    // ---- the grade

    void UpdateJinJieBtn()
    {
        int level = RoleMode.StrengtheAllLvl;
        // Either part may be null: with no grade reached the number drawn is 0, and with no next
        // grade the total stands alone instead of as a fraction such as 130/150.
        var (reached, next) = Mode.GradesAt(level);
        lab_name.Show(Mode.GetZhanLi());
        sp_num.text = VoUtils.ConvertToColorStr((reached?.grade ?? 0).ToString(), "jj_");
        lab_level.text = next == null ? Word("StrengthenView_2400") + level : $"{Word("StrengthenView_2300")}{level}/{next.lvl}";
    }

    void ClickJinJie(SceneObject go) => jinJieView.Show(RoleMode.StrengtheAllLvl);
    void OnWenBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);

    // ---- an attempt

    public override void OnReturn() => btn_qianghua.PressByKey();

    /// <summary>
    /// The first obstacle found decides, and only one message or guide is opened: refusal, then
    /// player level, then the first goods, then the second. The request is sent when none is left.
    /// </summary>
    void OnStrengthenClick(SceneObject go)
    {
        if (nextEnhance is not { } next) return;
        if (Refusal(next) is { } why) MessageManager.Show(why);
        else if (MeVo.instance.Level < next.lvl) GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
        else if (!StrengthenMode.Holds(next.goods1, next.goodsnum1)) GoodsGuideToGetView.Instance.OpenTheView(next.goods1);
        else if (!StrengthenMode.Holds(next.goods2, next.goodsnum2)) GoodsGuideToGetView.Instance.OpenTheView(next.goods2);
        else
        {
            StrengthenControl.Instance.startStren(curSet, m_equipInfo.pos, Mode.luckyGoodsList);
            // Emptied after the request, so the chosen goods go with one attempt and must be
            // chosen again for the next.
            Mode.luckyGoodsList.Clear();
        }
    }

    /// <summary>What no goods can help with.</summary>
    string? Refusal(SysEnhance next) =>
        StrengthenMode.WaitsAt(m_equipInfo, curSet) is not 0 and var stage ? Word("StrengthenView_1700") + stage + Word("StrengthenView_1800")
        : EquipStarMode.Instance.GetAllEquipStar(curSet) < next.condition ? Word("StrengthenView_1900") + next.condition + Word("StrengthenView_2000")
        : null;

    void DataUpdateStreng(object sender, int code, object? param)
    {
        if (code != StrengthenMode.UPDATE_STREN_INFO || param is not SmeltStrenMsg_14_1 reply) return;
        // The reply counts sets from 1 and curSet from 0, so set 1 in the message is set 0 here.
        byte set = (byte)(reply.set - 1);
        // The levels may come from the reply alone.
        if (RoleMode.Instance.GetEquipPos(set, reply.pos) is { } slot) (slot.stren, slot.strenBless) = (reply.star, reply.strenBless);
        bool succeeded = reply.result == 1;
        if (!succeeded) MessageManager.Show(Word("StrengthenView_2500"), MessageManager.ShowType.FAST);
        // The slot's data and the failure message concern the player whatever is on the screen.
        // Effect, sound and redrawing belong to the set that is shown, so they are left out after
        // a change of set.
        if (set != curSet) return;
        m_effect.Play(succeeded ? Success : Failure, EffectSeconds);
        if (succeeded) SoundMgr.Instance.PlayUIAudio(SuccessSound, 0, true);
        // The slot now holds the new level and blessing, so the check in AutoSelectItem decides by
        // them whether to stay on it or move on.
        AutoSelectItem(Slots.FirstOrDefault(slot => slot.pos == m_equipInfo.pos));
    }

    public override void HandleBeforeCloseView()
    {
        jinJieView.Hide();
        base.HandleBeforeCloseView();
    }
}
