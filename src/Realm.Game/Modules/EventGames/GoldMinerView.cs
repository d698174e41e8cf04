/*
 * Draws the gold mine from GoldMinerModel and sends the player's choices through GoldMinerControl.
 * The buttons don't change the model themselves: the server's answer does, and its notice comes
 * back through DataUpdated, which redraws everything in Draw. An opening first shows what is
 * known, then asks for fresh data. Beside that, a repeating call to Dig moves the miner and the
 * cart while a dig is running.
 */
using System.Globalization;
using MinerState = Realm.Game.Modules.EventGames.GoldMinerModel.MinerState;

namespace Realm.Game.Modules.EventGames;

/// <summary>The gold mine: a miner and its cart, who could be hired in its place, and the one thing that is to be done next.</summary>
[TextKeys("GoldMinerView.Miner", 0, 4)]
public sealed class GoldMinerView : BaseView<GoldMinerView>
{
    const uint Prices = 4923, Loads = 2002;
    const float SecondsAStroke = 1.6f, MostWish = 100;
    const string Stroke = "attack1", Cheer = "158001", Better = "10008";

    /// <summary>By quality: the figure of each miner, and the size that suits it.</summary>
    static readonly (uint Model, float Scale)[] miners = [(10751, 190), (20005, 190), (20013, 180), (10601, 118), (10913, 118)];

    public override string url => "UI/GoldMiner/GoldMinerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.GoldMining;

    [Child("stage/miner")]    UIModel miner;
    [Child("stage/cart")]     UIModel cart;
    [Child("stage/effect")]   EffectSlot effect;
    [Child("stage/state")]    UILabel state;
    [Child("stage/time")]     Countdown time;
    [Child("staff/grid")]     UIGrid staff;
    [Child("hire")]           SceneObject hire;
    [Child("hire/tip")]       UILabel hireTip;
    [Child("hire/wish")]      UISlider wish;
    [Child("hire/cost")]      Cost cost;
    [Child("hire/btn_hire")]  Button btn_hire;
    [Child("best")]           SceneObject best;
    [Child("at_work")]        SceneObject atWork;
    [Child("at_work/text")]   UILabel atWorkText;
    [Child("at_work/btn_aid")] Button btn_aid;
    [Child("left")]           UILabel left;
    [Child("btn_dig")]        Button btn_dig;
    [Child("btn_collect")]    Button btn_collect;
    [Child("btn_wen")]        Button btn_wen;

    static GoldMinerModel Mode => GoldMinerModel.Instance;
    static GoldMinerControl Control => GoldMinerControl.Instance;
    /// <summary>
    /// Worked out anew at each reading from the server's time, so it can change without a message:
    /// with an end at 1000 and no rewards it is Doing at 999 and Notthing at 1000. Draw therefore
    /// reads it once and keeps to that value.
    /// </summary>
    static MinerState Now => (MinerState)Mode.GetMyMinerState();

    public override void Init()
    {
        // Nothing is sent when the cost check fails.
        btn_hire.onClick = _ => { if (cost.Check()) Control.EmployMiners(GoldMinerControl.ForGold); };
        btn_dig.onClick = static _ => Control.StartMiner();
        btn_collect.onClick = static _ => Control.RequestGetReward();
        btn_aid.onClick = static _ => Control.RequestGuildHelp();
        btn_wen.onClick = static _ => RulesView.instance.ShowWindow(Function.GoldMining);
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        Draw();
        // Repeats whatever the state is; Dig looks at the state at each stroke, so nothing has to
        // be restarted when a dig begins or ends.
        Opening.Repeat(SecondsAStroke, SecondsAStroke, 0, Dig);
        // The last answer may be hours old.
        Control.GetMyMinerInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        // These two tell of other members' digs and of rewards for helping, neither of which is
        // drawn here.
        if (code is GoldMinerModel.UpdateHelpListInfo or GoldMinerModel.UpdateRewardTimes) return;
        if (code == GoldMinerModel.UPDATE_UP_LVL) effect.Play(Better);
        // This code comes both when a dig ends and when its gold was collected. The model has set
        // the end to 0 by then, so the state rests on the rewards alone: some left means Finish,
        // none means that they were just collected.
        if (code == GoldMinerModel.MyMinerFinishInfo && Now == MinerState.Notthing)
        {
            Play(cart, Mode.GetBoxPlayState(MinerState.Finish));
            effect.Play(Cheer);
        }
        Draw();
    }

    // ---- drawing

    void Draw()
    {
        var now = Now;
        // The model caps the quality at MaxQuality, 4, which is the last index of miners. A
        // further miner needs a new row there, a higher cap and a wider range in TextKeys.
        var (model, scale) = miners[Mode.MyMinersQuality];
        (miner.scale, miner.address) = (scale, $"Model/Monster/{model}/Model/{model}");
        string rest = Mode.GetBoxIdelState(now);
        // Only a changed clip is played, so the many redraws within one state don't start the
        // cart's rest over.
        if (cart.clip != rest) (cart.clip, _) = (rest, Play(cart, rest));

        state.text = Word($"GoldMinerView.{now}", Word($"GoldMinerView.Miner{Mode.MyMinersQuality}"), $"{Mode.GetRewardCoin():N0}");
        time.Owner.Active = now == MinerState.Doing;
        // The server tells of the end by itself.
        if (now == MinerState.Doing) time.Until(Mode.MyRemainTime, Draw);
        else time.Stop();

        staff.Fill<Applicant, int>([.. Enumerable.Range(0, miners.Length)]);
        // Just one of hire, best and atWork is shown: an idle miner of quality 2 gives hire, an
        // idle one of quality 4 gives best, and a running or finished dig gives atWork.
        hire.Active = now == MinerState.Notthing && !Mode.IsMaxQuality;
        best.Active = now == MinerState.Notthing && Mode.IsMaxQuality;
        if (hire.Active) DrawHire();
        atWork.Active = now != MinerState.Notthing;
        // Help can be called once for a dig, while it runs, and only by a member of a guild.
        bool mayCall = now == MinerState.Doing && MeVo.instance.guildId != 0 && Mode.IsAid == 0;
        btn_aid.Owner.Active = mayCall;
        // The order matters: after Finish, a possible call and a call already made, the last text
        // is left for a running dig of a player without a guild.
        atWorkText.text = Word(now == MinerState.Finish ? "GoldMinerView.Full" : mayCall ? "GoldMinerView.MayCall"
            : Mode.IsAid != 0 ? "GoldMinerView.Called" : "GoldMinerView.AtWork");

        left.text = Word("GoldMinerView.Left", Mode.MinerSum, Mode.MaxMinerSum);
        btn_collect.Owner.Active = now == MinerState.Finish;
        btn_dig.Owner.Active = now != MinerState.Finish;
        // The button stays visible but disabled during a dig and when no digs are left; its text
        // then gives the reason.
        btn_dig.isEnabled = now == MinerState.Notthing && Mode.MinerSum > 0;
        btn_dig.text = Word(now == MinerState.Doing ? "GoldMinerView.Digging" : Mode.MinerSum > 0 ? "GoldMinerView.Dig" : "GoldMinerView.Tomorrow");
    }

    void DrawHire()
    {
        hireTip.text = Mode.GetEmployBtnTip();
        // The wish is read from MyMinerInfo because both the full answer and the one to a hiring
        // set it there; MinerWish is set by the latter alone.
        wish.ShowProgress(Mode.MyMinerInfo.minerWish, (long)MostWish);
        var prices = BaseDataMgr.instance.GetSysPriceVos(Prices)?.diam ?? [];
        // Where there are fewer prices than qualities, the last one holds for the rest: with three
        // prices, quality 3 takes index 2. An empty list shows 0.
        cost.Show(GoodsConst.GOLD_GOODS_ID, prices.Length == 0 ? 0 : prices[Math.Min(Mode.MyMinersQuality, prices.Length - 1)]);
    }

    // ---- moving

    void Dig()
    {
        if (Now != MinerState.Doing) return;
        Play(miner, Stroke);
        Play(cart, Mode.GetBoxPlayState(MinerState.Doing));
    }

    /// <summary>A figure that is still loading has nothing to play.</summary>
    static bool Play(UIModel model, string clip) => model.body?.Get<ClipPlayer>() is { } player && player.Has(clip) && player.Play(clip);

    public override void OnReturn()
    {
        // Draw shows either the collect or the dig button, so the key presses the one that is
        // visible.
        if (btn_collect.Owner.Active) btn_collect.PressByKey();
        else btn_dig.PressByKey();
    }

    /// <summary>One of the miners, from the plainest to the best.</summary>
    sealed class Applicant : UIEntry<int>
    {
        [Child("head")]   UISprite head;
        [Child("chosen")] SceneObject chosen;
        [Child("load")]   UILabel load;
        [Child("name")]   UILabel name;

        protected override void Show()
        {
            head.SetMonsterIcon((int)miners[data].Model, isCircle: false);
            // With a hired miner of quality 2, heads 3 and 4 are grey, 2 is marked as chosen, and
            // 0 and 1 keep their colours.
            head.grey = data > Mode.MyMinersQuality;
            chosen.Active = data == Mode.MyMinersQuality;
            // The table holds hundredths: 150 is shown as 1.5, and a missing entry counts as 100
            // and is shown as 1. The invariant culture keeps the decimal point the same in all
            // locales.
            load.text = Word("GoldMinerView.Load", (Misc.Num(Loads, column: data, missing: 100) / 100.0).ToString("0.##", CultureInfo.InvariantCulture));
            name.text = Word($"GoldMinerView.Miner{data}");
        }
    }
}
