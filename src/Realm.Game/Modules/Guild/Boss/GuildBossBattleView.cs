/*
 * Shows a running guild boss fight from the data in GuildBossMode, whose update codes each lead to
 * one refresh method here. The cheer panel and the result panel lie over the ranking and are
 * switched on and off as needed. A result starts a countdown, and either a button or its end leads
 * to Leave or LeaveForAuction. Both stop the countdown, store in MapMode what shall happen after
 * the change of map, and only then ask CopyMode to quit.
 */
namespace Realm.Game.Modules.Guild.Boss;

/// <summary>The fight of the guilds against their boss: who has hurt it most, the cheers, and the result, from which the way leads out by itself.</summary>
public sealed class GuildBossBattleView : BattleNodeView<GuildBossBattleView>
{
    const int Auction = 401, SecondsToLeave = 10, Idle = -1;
    const uint AuctionOfBosses = 3;
    const float UntilRewardsFly = 0.5f;
    /// <summary>
    /// Places of the OK button: middle when it stands alone, aside when the auction button is shown
    /// next to it.
    /// </summary>
    static readonly Vector3 middle = new(0, -235, 0), aside = new(-105, -235, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("left/scrollview/grid")]     UIGrid RankingGrid;
    [Child("left/myGuild/pos")]         UILabel lab_pos;
    [Child("left/myGuild/count")]       UILabel lab_count;
    [Child("left/lab_add")]             UILabel lab_add;
    [Child("left/btn_cheer")]           Button btn_openCheer;
    [Child("center")]                   SceneObject cheerView;
    [Child("center/mask")]              Button cheerMask;
    [Child("center/btn_cheer")]         Button btn_cheer;
    [Child("center/add")]               UILabel lab_cheerAdd;
    [Child("center/count")]             UILabel lab_cheerCount;
    [Child("center/count/desc")]        UILabel lab_cheerCaption;
    [Child("center/lab_cost")]          UILabel lab_cost;
    [Child("center/lab_cost/icon")]     UISprite costIcon;
    [Child("center/reward")]            RewardRow cheerReward;
    [Child("Result")]                   SceneObject resultView;
    [Child("Result/pos")]               UILabel lab_resultPos;
    [Child("Result/damage")]            UILabel lab_resultDamage;
    [Child("Result/count")]             UILabel lab_resultCount;
    [Child("Result/guildReward")]       RewardRow guildReward;
    [Child("Result/guildRewardDesc")]   SceneObject guildRewardDesc;
    [Child("Result/NoGuildRewardDesc")] UILabel NoGuildRewardDesc;
    [Child("Result/meReward")]          RewardRow meReward;
    [Child("Result/btn_ok")]            Button btn_ok;
    [Child("Result/btn_go")]            Button btn_go;

    /// <summary>
    /// QuitTime is the number of seconds shown on the OK button, and leaving is the handle by which
    /// the running countdown is cancelled.
    /// </summary>
    int QuitTime = Idle, leaving;

    static GuildBossMode Mode => GuildBossMode.Instance;

    /// <summary>
    /// The order of the tests matters: resultView is looked at only once the view is open and
    /// initialised.
    /// </summary>
    public override bool ShowsResult => IsOpened && isInited && resultView.Active;

    public override void Init()
    {
        btn_openCheer.onClick = _ => cheerView.Active = true;
        cheerMask.onClick = _ => cheerView.Active = false;
        btn_cheer.onClick = OnCheer;
        lab_cheerCaption.text = Word("GuildBossBattleView_100");
        cheerView.Active = resultView.Active = false;
        btn_ok.onClick = _ => Leave();
        btn_go.onClick = _ => LeaveForAuction();
        cheerView.ClosesOnEscape(() => cheerView.Active = false);
        resultView.ClosesOnEscape(Leave);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateInfoHandler);

    public override void HandleAfterOpenView()
    {
        UpdateRankingInfo();
        InitCheerView();
    }

    public override void HandleBeforeCloseView()
    {
        // At -1 a late tick would count on to -2 and miss the test for 0, so it could not leave a
        // second time.
        QuitTime = Idle;
        resultView.Active = cheerView.Active = false;
        base.HandleBeforeCloseView();
    }

    public void UpdateInfoHandler(object sender, int code)
    {
        switch (code)
        {
            case GuildBossMode.UPDATE_BOSS_INFO: InitCheerView(); break;
            case GuildBossMode.UPDATE_BOSS_RANK: UpdateRankingInfo(); break;
            case GuildBossMode.UPDATE_BOSS_CHEER: UpdateCheerViewData(); break;
            case GuildBossMode.UPDATE_BOSS_RESULT: UpdateResultView(); break;
        }
    }

    // ---- the fight

    public void UpdateRankingInfo()
    {
        RankingGrid.Fill<RankingItem, PFamilyBossRank>(Mode.rankList);
        (lab_pos.text, lab_count.text) = (Mode.myFamilyRank, $"{Mode.myFamilyMember}");
    }

    public void InitCheerView()
    {
        // Without a row for the boss nothing is touched, not even the counts. The method runs
        // again with the next UPDATE_BOSS_INFO.
        if (BaseDataMgr.instance.GetDataById<SysFamilyBoss>(Mode.bossId) is not { } boss) return;
        cheerReward.Show(boss.inspire_award);
        // The cost needs two numbers, the kind of money and then the price; with fewer, label and
        // icon keep what they had.
        if (boss.inspire_cost is [var money, var price, ..])
        {
            lab_cost.text = $"{price:N0}";
            costIcon.ShowMoney(VoUtils.GetMoneyIcon(money));
        }
        UpdateCheerViewData();
    }

    public void UpdateCheerViewData()
    {
        // Whole-number division turns parts per ten thousand into percent and drops the rest: 1250
        // is shown as 12%.
        lab_add.text = lab_cheerAdd.text = $" + {Mode.sumInspire / 100}%";
        lab_cheerCount.text = $"    {Mode.remainInspire}";
    }

    void OnCheer(SceneObject go)
    {
        // Nothing is counted here. The labels change when the server's new counts arrive as
        // UPDATE_BOSS_CHEER.
        GuildBossControl.Instance.send_161_4();
        cheerView.Active = false;
    }

    // ---- the result

    public void UpdateResultView()
    {
        if (Mode.CurResultData is not { } result) return;
        cheerView.Active = false;
        // Whoever lies on the ground has won all the same.
        if (CopyFailView.Instance.IsOpened) CopyFailView.Instance.CloseView();
        UpdateQuitTime();
        resultView.Active = true;
        (lab_resultPos.text, lab_resultCount.text) = (Mode.myFamilyRank, $"{result.memberNum}");
        lab_resultDamage.text = GuildBossMode.Shortened(result.sumDamage, "GuildBossBattleView_300");
        // Guild rewards decide the layout: with some, their row and the auction button appear;
        // with none, a text names the condition for getting them.
        bool shares = result.familyRewards.Count > 0;
        guildReward.Owner.Active = guildRewardDesc.Active = btn_go.Owner.Active = shares;
        NoGuildRewardDesc.Owner.Active = !shares;
        btn_ok.Owner.LocalPosition = shares ? aside : middle;
        if (shares) guildReward.Show(result.familyRewards);
        else NoGuildRewardDesc.text = Word("GuildBossBattleView_400",
            BaseDataMgr.instance.GetDataListByType<SysGuildAuction>().Find(static row => row.type == AuctionOfBosses)?.award_condition ?? 0);
        meReward.Show(result.personalRewards);
    }

    /// <summary>It begins anew with each result.</summary>
    public void UpdateQuitTime()
    {
        QuitTime = SecondsToLeave;
        btn_ok.text = Word("GuildBossBattleView_500", QuitTime);
        // A second result must stop the first countdown, or both would lower QuitTime and the
        // player would leave too early.
        Platform.Timers.Cancel(leaving);
        // The button starts at 10, each tick lowers it by one before showing it, and the tenth
        // tick reaches 0 and leaves.
        leaving = Opening.Repeat(1, 1, SecondsToLeave, () =>
        {
            btn_ok.text = Word("GuildBossBattleView_600", --QuitTime);
            if (QuitTime == 0) Leave();
        });
    }

    void Leave()
    {
        Platform.Timers.Cancel(leaving);
        // The callback is set before quitting is asked for, so that it is in place when the map
        // changes. It is static and holds nothing of this view.
        MapMode.Instance.changeMapFunc = static () => Main.Session.After(UntilRewardsFly, RewardItemMoveToTarget);
        CopyMode.Instance.ApplyQuitCopy();
    }

    void LeaveForAuction()
    {
        Platform.Timers.Cancel(leaving);
        // Order counts here too: the old views are closed before the auction opens, otherwise it
        // would be closed along with them.
        MapMode.Instance.changeMapFunc = static () =>
        {
            ViewManager.CloseAllView();
            UIGuideConst.openByUIGuideID2(Auction);
            Main.Session.After(UntilRewardsFly, RewardItemMoveToTarget);
        };
        CopyMode.Instance.ApplyQuitCopy();
    }

    /// <summary>What the guild has won flies to the auction, where it is sold.</summary>
    public static void RewardItemMoveToTarget()
    {
        // Runs after the fight, so it reads the result kept in the mode and not this view. Without
        // guild rewards or a layer to fly on, it does nothing.
        if (Mode.CurResultData is not { familyRewards.Count: > 0 } result || MainView.Instance.RewardItems is not { } layer) return;
        var button = MainTopRightView.Instance.btnAuction;
        // The button may be gone by the time the delay has passed; then nothing flies.
        if (button.Alive()) GameUtils.RewardItemMoveToTarget(result.familyRewards, button.Owner.ToLocal(layer.Position), "", GameUtils.ItemsMoveToTargetType.none, 1);
    }

    sealed class RankingItem : UIEntry<PFamilyBossRank>
    {
        [Child("pos")]    UILabel pos;
        [Child("name")]   UILabel name;
        [Child("damage")] UILabel damage;

        protected override void Show()
        {
            (pos.text, damage.text) = ($"{data.rank}", GuildBossMode.Shortened(data.damage, "GuildBossBattleView_200"));
            name.SetLiteral(GuildMode.GetGuildNameIcon(data.name).name);
        }
    }
}
