/*
 * Shows the remaining training and boost time, the experience rate, and a list of boost items to
 * use or buy. On opening it asks the server for the state, draws what HangUpMode already knows,
 * and may start a short guide. Notices from the modes then refresh the parts they concern, while
 * Update redraws the clocks once a second from two stored end times. A click in the boost list
 * goes to GoodsControl or HangUpControl.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>The panel of a camp: the time that is left, what it brings in, and the boosts that make it more.</summary>
public sealed partial class HangUpBattleView : BattleNodeView<HangUpBattleView>
{
    const int Guide = 1014, GuideTimes = 3;
    const float GuideSeconds = 5, GuideRest = 2;
    const string Beckons = "30060";

    static readonly string GuideCount = "GUIDE_" + Guide;
    static readonly uint[] itemId = [100503, 100508, 100509];

    [Child("top/time")]                    UILabel time;
    [Child("top/addTime")]                 UILabel addTime;
    [Child("top/exp")]                     UILabel exp;
    [Child("right/btn_add")]               Button btn_add;
    [Child("right/btn_add/lab_add")]       UILabel lab_add;
    [Child("right/btn_add/effect")]        EffectSlot effectGo;
    [Child("right/btn_change")]            Button btn_change;
    [Child("UseItemTips")]                 SceneObject UseItemTips;
    [Child("UseItemTips/mask")]            Button mask;
    [Child("UseItemTips/ScrollView/grid")] UIGrid grid;

    /// <summary>When the training and the boost end, by the server's clock.</summary>
    uint HangUpTime, AddTime;
    /// <summary>
    /// True for GuideRest seconds after Explain, whether or not a guide was shown; it keeps quick
    /// reopenings from counting twice.
    /// </summary>
    bool showGuide;
    double timer;

    static HangUpMode Mode => HangUpMode.Instance;

    public override void Init()
    {
        (btn_add.onClick, mask.onClick, btn_pig.onClick) = (OnClickBoost, _ => HideBoosts(), OnClickContract);
        btn_change.onClick = _ => UIGuideConst.openByUIGuideID2(Function.CampChoice);
        UseItemTips.ClosesOnEscape(HideBoosts);
    }

    public override void RegisterUpdateHandler()
    {
        foreach (var mode in (IMode[])[Mode, GoodsMode.Instance, SpriteDeedDModel.Instance, RoleMode.Instance]) Listen(mode, DataUpdated);
        Listen(Mode, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        Explain();
        HangUpControl.Instance.Sen_8_80();
        exp.text = Word("HangUpBattleView_100");
        // A rate that came before the window opened is shown at once; otherwise the placeholder
        // stays until UPDATE_EXP.
        if (Mode.rate is { } rate) ShowRate(rate);
        HideBoosts();
        MainTopRightView.Instance._OnHideOrShow = MakeWay;
        UpdateInfo();
        UpdateBtnPigState();
        ShowPigEffect(true);
    }

    void Explain()
    {
        if (showGuide) return;
        showGuide = true;
        // Scheduled before the count is checked, so the rest also ends for players who have seen
        // the guide often enough.
        Main.Session.After(GuideRest, EndRest);
        int shown = LocalVarManager.GetInt(GuideCount);
        // Stored counts 0, 1 and 2 go on; 3 stops here.
        if (shown >= GuideTimes) return;
        // Not in this frame: the rest of the arrival closes all windows, and would end it.
        Main.Session.After(0, BeginGuide);
        LocalVarManager.SetInt(GuideCount, shown + 1);
        Main.Session.After(GuideSeconds, EndGuide);
    }

    /// <summary>
    /// Were this not to run, showGuide would stay true and Explain would return at once from then
    /// on.
    /// </summary>
    [OutlivesWindow] void EndRest() => showGuide = false;
    [OutlivesWindow] static void BeginGuide() => GuideScriptManager.Instance.BeginScript(Guide);
    [OutlivesWindow] static void EndGuide() => GuideView.Instance.CloseView();

    /// <summary>The buttons of the functions unfold where it stands.</summary>
    void MakeWay(bool unfolded) => gameObject?.Active = !unfolded && MapParser.Instance.IsHangUp;

    public override void DataUpdated(object sender, int code)
    {
        if (sender is HangUpMode && code == HangUpMode.UPDATE_INFO) UpdateInfo();
        // The list depends on what the bag holds, so a change of goods redraws it, but only while
        // it is open.
        if ((sender, code) is (HangUpMode, HangUpMode.UPDATE_INFO) or (GoodsMode, GoodsMode.UPDATE_GOODS)) UpdateUseItemTips(false);
        if ((sender, code) is (GoodsMode, GoodsMode.UPDATE_GOODS) or (SpriteDeedDModel, _)
            or (RoleMode, RoleMode.PLAYER_UPGRADE_INFO or RoleMode.UPDATE_GoodsVirtual)) UpdateBtnPigState();
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == HangUpMode.UPDATE_EXP && param is DungeonHookMinuteExpMsg_8_94 rate) ShowRate(rate);
    }

    void ShowRate(DungeonHookMinuteExpMsg_8_94 rate) =>
        exp.text = Word("HangUpBattleView_700") + Word("HangUpBattleView_800", VoUtils.GetStringValue(rate.exp).Grouped());

    /// <summary>
    /// Mode.time is a length and becomes an end by adding the server's clock: 600 seconds left at
    /// 1000 gives 1600. Mode.effTime is taken as an end already.
    /// </summary>
    public void UpdateInfo()
    {
        (HangUpTime, AddTime) = (Mode.time + (uint)ServerTime.Instance.Timestamp, Mode.effTime);
        ShowTime();
    }

    public override void Update()
    {
        // Counts by the real clock: after a redraw at 12.0 the next comes in the first frame at
        // 13.0 or later.
        if (Platform.Clocks.Real < timer + 1) return;
        timer = Platform.Clocks.Real;
        ShowTime();
    }

    public void ShowTime()
    {
        time.text = TimeUtil.GetRemainTime(HangUpMode.SecondsUntil(HangUpTime));
        addTime.text = TimeUtil.GetRemainTime(HangUpMode.SecondsUntil(AddTime));
        lab_add.text = $"{Mode.ExpRate}%";
        // The button beckons only while no boost is at work.
        ShowEffect(Mode.ExpRate == 0);
    }

    public void ShowEffect(bool state) => effectGo.Show(Beckons, state);

    void OnClickBoost(SceneObject go)
    {
        // Must come before the update, which skips a list that is not active.
        UseItemTips.Active = true;
        UpdateUseItemTips(false);
    }

    void HideBoosts() => UseItemTips.Active = false;

    /// <summary>
    /// With isInit the list is filled even while hidden. Ids without goods data are dropped, so
    /// there may be fewer rows than ids.
    /// </summary>
    public void UpdateUseItemTips(bool isInit)
    {
        if (isInit || UseItemTips.Active)
            grid.Fill<BoostItem, SysItemVo>([.. itemId.Select(id => BaseDataMgr.instance.getGoodsVo(id)).OfType<SysItemVo>()]);
    }

    /// <summary>A boost: from the bag if one is there, else bought and used at once.</summary>
    sealed class BoostItem : UIEntry<SysItemVo>
    {
        [Child("item")]      ItemContainer item;
        [Child("name")]      UILabel name;
        [Child("desc")]      UILabel desc;
        [Child("cost")]      UILabel cost;
        [Child("cost/icon")] UISprite icon;
        [Child("btn_use")]   Button btn_use;

        uint Id => (uint)data.id;

        protected override void Show()
        {
            item.Show(Id);
            name.text = data.name;
            // The value is a text in seconds, cut to whole minutes: 1800 gives 30, 90 gives 1, and
            // what is no number gives 0.
            int minutes = int.TryParse(data.value, out int seconds) ? seconds / 60 : 0;
            desc.text = Word("HangUpBattleView_300", minutes + Word("HangUpBattleView_400"), data.other);
            uint owned = GoodsMode.Instance.getGoodsCountInBag(Id);
            // Means the count if the bag holds some, else the price. It is null when the shop does
            // not offer the item either, which hides the cost and disables the button.
            uint? amount = owned > 0 ? owned : MallMode.Instance.GetLimitGoodsFromAll(Id, true)?.price;
            (cost.text, cost.Owner.Active, btn_use.isEnabled) = (amount.ToString() ?? "", amount != null, amount != null);
            if (owned > 0) icon.SetItemIcon(data.icon);
            else icon.SetCommon("icon_ls_1");
            btn_use.text = owned > 0 ? Word("HangUpBattleView_500") : Word("HangUpBattleView_600");
            btn_use.onClick = OnClickUse;
        }

        void OnClickUse(SceneObject go)
        {
            // The bag is asked again at the click, as it may have changed since the row was drawn.
            // Using takes the id of the stack, buying the id of the goods.
            if (GoodsMode.Instance.GetPGoodsByGoodsId(Id) is { } stack) GoodsControl.Instance.UseGoods(stack.id, "");
            else HangUpControl.Instance.Sen_8_83(Id);
        }
    }
}
