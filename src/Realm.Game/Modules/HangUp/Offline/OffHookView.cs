/*
 * Fills a window from OffHookMode with the length and yield of the last hunt, the banked time and
 * a row for each stage. On opening it reads the hero's stage level, fetches the stage list by it,
 * then draws rows and bar; later notices from OffHookMode or RoleMode redraw both from the same
 * list. The buttons lead on to other windows, such as the reward tip, the shop or the hourglass.
 * Claiming a single stage is left to its StageItem row.
 */
namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>The hunt while the player is away: what the last one brought, the time that is banked, and the stages.</summary>
public sealed class OffHookView : BaseView<OffHookView>
{
    const float Whole = 10000, BarHeight = 320;
    const int MonthCard = 421;
    const string Sparkle = "10542";

    public override string url => "UI/OffHook/OffHookView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;

    [Child("info/sp_expPercen")]              UISprite sp_expPercen;
    [Child("info/lab_expPercen")]             UILabel lab_expPercen;
    [Child("info/time")]                      UILabel time;
    [Child("info/lab_exp")]                   UILabel lab_exp;
    [Child("info/lab_hour/xian/surplushour")] UILabel surplushour;
    [Child("info/lab_hour/btn_Add")]          Button btn_Add;
    [Child("info/btn_monthcard")]             Button btn_monthcard;
    [Child("info/btn_elves")]                 Button btn_elves;
    [Child("info/btn_UpLvl")]                 Button btn_UpLvl;
    [Child("info/btn_Get")]                   Button btn_Get;
    [Child("info/btn_Get/hhhd")]              RedDot hhhd;
    [Child("effect/level")]                   EffectSlot Effect;
    [Child("togs/scrollView/grid")]           UIGrid grid;

    List<SysOffHookVo> listVo = [];
    uint curOffHookLvl;
    /// <summary>The length of the last hunt, in ten thousandths of the longest.</summary>
    float expPercen;

    static OffHookMode Mode => OffHookMode.Instance;

    public override void Init()
    {
        btn_Add.onClick = OnAddTime;
        btn_monthcard.onClick = _ => LeaveFor(() => UIGuideConst.openByUIGuideID2(MonthCard));
        btn_elves.onClick = _ =>
            LeaveFor(() => MallShopView.Instance.OpenView(MallShopView.OpenType.sale, StoreShopConst.StoreType.SHOPTYPE_ARENA));
        btn_UpLvl.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
        btn_Get.onClick = OnClickGet;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The level comes first because the list is fetched by it, and the list must be there
        // before getStareIndex searches it.
        curOffHookLvl = Mode.getCurOffHookLvl();
        GetOffHookList();
        createEffect();
        UpdateTogsInfo(getStareIndex());
        UpdateExpInfo();
        hhhd.Show(Mode.isCanGetReward);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The type of the sender is tested along with the code, so an equal number from the other
        // mode does not pass.
        if ((sender, code) is not ((OffHookMode, OffHookMode.UPDATE_INFO) or (RoleMode, RoleMode.PLAYER_UPGRADE_INFO))) return;
        UpdateTogsInfo(getStareIndex());
        UpdateExpInfo();
    }

    public void GetOffHookList() => listVo = Mode.getOffHookVo(curOffHookLvl);
    public void createEffect() => Effect.Show(Sparkle, true);

    /// <summary>The first stage whose reward waits, or else the hero's own; -1 without either.</summary>
    public int getStareIndex() =>
        listVo.FindIndex(Mode.IsClaimable) is >= 0 and var waiting ? waiting : listVo.FindIndex(stage => stage.lvl == curOffHookLvl);

    public void UpdateTogsInfo(int stareIndex)
    {
        // Each row is told whether it is the hero's own stage, so StageItem does not have to know
        // the level.
        grid.Fill<StageItem, (SysOffHookVo, bool)>([.. listVo.Select(stage => (stage, stage.lvl == curOffHookLvl))]);
        OnItemShowOver(stareIndex);
    }

    /// <summary>
    /// An index of -1, when no stage matches, becomes 0 and shows the top of the list.
    /// </summary>
    public void OnItemShowOver(int stareIndex) => grid.Get<UIList>()!.ScrollTo(Math.Max(0, stareIndex));

    public void UpdateExpInfo()
    {
        var info = Mode.info;
        time.text = TimeUtil.GetTimeHhmm2(info.hookTime);
        // The cast binds before the division, so the fraction survives. A hunt of a quarter of
        // MAX_TIME gives 2500: the bar fills to 0.25 and the sparkle stands at 320 * 0.25 = 80.
        expPercen = (float)info.hookTime / OffHookMode.MAX_TIME * Whole;
        lab_expPercen.text = VoUtils.GetPercentAttr((ulong)expPercen);
        // Beyond MAX_TIME the bar stays full, and the sparkle, placed from the fill, stays at its
        // top.
        sp_expPercen.fillAmount = Math.Min(1, expPercen / Whole);
        Effect.Owner.LocalPosition = new(0, BarHeight * sp_expPercen.fillAmount, 0);
        lab_exp.text = VoUtils.GetStringValue(RoleMode.Instance.GetWorldExpAdd(info.exp)).Grouped();
        surplushour.text = info.remainTime == 0 ? "00:00" : TimeUtil.GetTimeHhmm2(info.remainTime);
    }

    /// <summary>Nobody buys what lies in the bag already.</summary>
    void OnAddTime(SceneObject go)
    {
        if (GoodsMode.Instance.GetPGoodsByGoodsId(OffHookMode.Hourglass) is { } stack) GoodsDetailView.Instance.OpenView(Vector3.Zero, stack);
        else OffHookQuickBuyView.Instance.InitOpenView(OffHookMode.Hourglass);
    }

    void OnClickGet(SceneObject go)
    {
        // Without a reward the window stays open behind a message; with one, OffHookTip takes over
        // and this window closes.
        if (!Mode.isCanGetReward)
        {
            MessageManager.Show(Word("OffHookView_400"));
            return;
        }
        OffHookTip.Instance.OpenView();
        CloseView();
    }

    /// <summary>
    /// The action runs last, so the window it opens comes after both closings.
    /// </summary>
    void LeaveFor(Action open)
    {
        CloseView();
        ExperienceView.Instance.CloseView();
        open();
    }
}
