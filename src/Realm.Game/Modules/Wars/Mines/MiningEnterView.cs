/*
 * Shows the state of the player's dig, the robberies and digs left, and the goods of the best
 * digger, all read from MiningWarMode. Opening the window fills every label; after that Update
 * renews the dig line about once a second, and DataUpdated renews the dig count when new info
 * arrives. The buttons lead on to the quarry, the purchase dialog and the rules.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>Whether it is worth the way to the quarry: how the dig stands, what is left for today, and what the best digger would bring.</summary>
public sealed class MiningEnterView : BaseView<MiningEnterView>
{
    const string Some = "[6CCC5A]", None = "[DB0606]";

    public override string url => "UI/MiningWar/MiningEnterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override int panelID => Function.MiningEntry;

    [Child("pillageTimes")]    UILabel pillageTimes;
    [Child("digTimes")]        UILabel digTimes;
    [Child("time")]            UILabel timeLabel;
    [Child("reward")]          RewardRow reward;
    [Child("btn_enter")]       Button btn_enter;
    [Child("btn_buy")]         Button btn_buy;
    [Child("btn_buy/buyTips")] RedDot buyTips;
    [Child("btn_wen")]         Button btn_wen;

    double time;

    static MiningWarMode Mode => MiningWarMode.Instance;

    public override void Init()
    {
        btn_enter.onClick = static _ => UIGuideConst.openByUIGuideID(Function.MiningWar);
        btn_buy.onClick = static _ => BuyDigs();
        btn_wen.onClick = static _ => RulesView.instance.ShowWindow(Function.MiningEntry);
    }

    public static void BuyDigs() =>
        ConfirmView3.Instance.InitOpenView(Mode.info.buyTimes, GameConst.BuyTimes_MiningWar, 0, null, null, Function.MiningWar);

    /// <summary>So many digs may be bought on a day.</summary>
    public static uint MostPurchases => Misc.Num(GameConst.BuyTimes_MiningWar, column: 1);

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowState();
        pillageTimes.text = Coloured(Mode.info.pillageRemainTimes);
        ShowDigs();
        var best = BaseDataMgr.instance.GetDataById<SysDrop>(MiningWarMode.RowOf(MiningWarMode.BestMiner)?.award_drop_sum ?? 0);
        // The first column of each drop row is taken as the goods id, so empty rows must be
        // dropped before it is read. The count is fixed at 1: the row shows kinds of goods, not
        // amounts.
        reward.Show((best?.drop_list ?? []).Where(static row => row.Length > 0).Select(static row => ((uint)row[0], 1UL)));
    }

    static string Coloured(ushort count) => (count != 0 ? Some : None) + count;

    void ShowDigs()
    {
        digTimes.text = Coloured(Mode.info.digRemainTimes);
        // The dot needs both: no dig left, and fewer purchases made than the day allows.
        buyTips.Show(Mode.info.digRemainTimes == 0 && MostPurchases > Mode.info.buyTimes);
    }

    void ShowState()
    {
        time = Platform.Clocks.Real;
        // NoDig must be tested first: HasEnded is false for it, so it would otherwise reach the
        // countdown with a finish time of 0 and give a negative span.
        timeLabel.text = Mode.finishTime == MiningWarMode.NoDig ? Word("MiningEnterView_100")
            : Mode.HasEnded ? Word("MiningEnterView_200")
            : Word("MiningEnterView_300") + TimeUtil.GetTimeHhmmss((int)(Mode.finishTime - ServerTime.Instance.Timestamp));
    }

    public override void Update()
    {
        // ShowState sets time anew, which starts the next second.
        if (Platform.Clocks.Real - time >= 1) ShowState();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != MiningWarMode.UPDATE_INFO) return;
        MessageManager.Show(Word("MiningEnterView_400"));
        ShowDigs();
    }

    public override void OnReturn() => btn_enter.PressByKey();
}
