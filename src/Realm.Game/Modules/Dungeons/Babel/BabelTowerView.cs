/*
 * Shows the lobby out of what BabelTowerMode and the data tables hold; it sends no request for the
 * tower's state itself. Opening it fills the rank list, puts up the boss model and works out
 * whether the tower is open. After that the two modes it listens to switch the boss mark and the
 * hours, and the two toggles swap one list for the other in the same grid. SetDeadInfo keeps the
 * shown state in isDead, which also decides whether the return key may enter.
 */
namespace Realm.Game.Modules.Dungeons.Babel;

/// <summary>The lobby of the Tower of Babel: its lord, what ranks and floors pay, and the way in while it is open.</summary>
public sealed class BabelTowerView : BaseView<BabelTowerView>
{
    /// <summary>
    /// EarlyRun and LateRun are keys of SysCrontabActivity rows; the same keys serve to ask whether
    /// a run is on and to find the next one.
    /// </summary>
    const uint FirstFloor = 12002, EarlyRun = 101, LateRun = 106;
    const int ModelScale = 75, ModelAngle = 135;
    static readonly Vector3 ModelPlace = new(-18, -270, -255);

    public override string url => "UI/BabelTower/BabelTowerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("topright/monster_model")]                   UIWidget modelRoot;
    [Child("topright/monster_model/monster_name")]      UILabel monsterName;
    [Child("topright/bossState")]                       SceneObject bossState;
    [Child("topright/dead")]                            UILabel dead;
    [Child("topright/down")]                            SceneObject down;
    [Child("topright/down/Challenge_btn")]              Button btn_challenge;
    [Child("topright/btn_close")]                       Button btn_close;
    [Child("btn_rule")]                                 Button btn_rule;
    [Child("windows/btns_left/rank")]                   UIToggle tog_rank;
    [Child("windows/btns_left/score")]                  UIToggle tog_score;
    [Child("windows/rank/title/rank")]                  UILabel listTitle;
    [Child("windows/rank/scrollview/reward_rank")]      UIScrollView scroll;
    [Child("windows/rank/scrollview/reward_rank/Grid")] UIGrid grid;

    MonsterDisplay? m_monModel;
    /// <summary>The tower is shut.</summary>
    bool isDead;
    /// <summary>
    /// isDead starts as false, so without this flag a first call with false would count as no
    /// change and leave the widgets unset.
    /// </summary>
    bool isFirst = true;

    public override void Init()
    {
        (btn_close.onClick, btn_challenge.onClick) = (OnCloseClick, OnChallengeBtnClick);
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Function.BabelTower);
        tog_rank.onChange = tog_score.onChange = OnStateChange;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(ExperienceMode.Instance, DataUpdate);
        Listen(BabelTowerMode.Instance, DataUpdate);
    }

    public override void HandleAfterOpenView()
    {
        // The message may have come before the window was listening, so the mark is read from the
        // mode once here and only kept up to date by DataUpdate.
        bossState.Active = BabelTowerMode.Instance.IsBossDead;
        UpdateRankInfo();
        InitBoss(BabelTowerMode.Instance.bossId);
        ShowHours();
    }

    public void DataUpdate(object sender, int code)
    {
        // The tower's other codes, for the door's result and the right doors, change nothing in
        // the lobby and fall through.
        if (sender is ExperienceMode && code == ExperienceMode.UPDATE_LIMITACT) ShowHours();
        else if (sender is BabelTowerMode tower && code == BabelTowerMode.UPDATE_1) bossState.Active = tower.IsBossDead;
    }

    /// <summary>
    /// The tower counts as shut only when neither run is on.
    /// </summary>
    void ShowHours() => SetDeadInfo(!ExperienceMode.CheckTimeBykey(EarlyRun) && !ExperienceMode.CheckTimeBykey(LateRun));

    public void SetDeadInfo(bool isDead)
    {
        if (!isFirst && isDead == this.isDead) return;
        (this.isDead, isFirst) = (isDead, false);
        (dead.Owner.Active, down.Active) = (isDead, !isDead);
        // The text is made only when the state turns to shut. The minutes are padded and the hour
        // is not: 9 and 5 give 9:05. With no run to name, the label is emptied.
        if (isDead)
            dead.text = NextRun() is { } run
                ? $"{Word("BabelTowerView_500")}{run.start_hour}:{run.start_min:00}{Word("BabelTowerView_600")}" : "";
    }

    /// <summary>The early run comes only at weekends.</summary>
    static SysCrontabActivity? NextRun()
    {
        // DayOfWeek has Sunday as 0, while row.time is searched for 7, hence the conversion below.
        const int Sunday = 7;
        var now = TimeUtil.GetServerDateTime();
        // Each row is ranked by its first start after now, and the earliest wins. Eight days are
        // tried, today and the same weekday next week included: on Monday at 21:00, a run held
        // only on Mondays at 20:00 has passed for day 0 and is found at day 7. A row without any
        // start gets DateTime.MaxValue and so comes last; missing rows are dropped, and with none
        // left the result is null.
        return new[] { EarlyRun, LateRun }.Select(static key => BaseDataMgr.instance.GetDataById<SysCrontabActivity>(key)).OfType<SysCrontabActivity>()
            .MinBy(row => Enumerable.Range(0, Sunday + 1).Select(days => now.Date.AddDays(days).AddHours(row.start_hour).AddMinutes(row.start_min))
                .FirstOrDefault(start => start > now && row.time.Contains(start.DayOfWeek == DayOfWeek.Sunday ? Sunday : (uint)start.DayOfWeek), DateTime.MaxValue));
    }

    /// <summary>
    /// The first band is labelled "1"; the others join the first two numbers of their rank, so [2,
    /// 3] becomes "2-3". The labels therefore depend on the order in which the table is listed.
    /// </summary>
    public void UpdateRankInfo() => ShowList(BaseDataMgr.instance.GetDataListByType<SysBabelTowerReward>()
        .Select((band, place) => (place == 0 ? "1" : string.Join('-', band.rank.Take(2)), band.reward)));

    /// <summary>
    /// Floors that pay nothing get no line.
    /// </summary>
    public void UpdateScoreInfo() => ShowList(BaseDataMgr.instance.GetDataListByType<SysBabelTower>()
        .Where(floor => floor.reward.Length > 0).Select(floor => ($"{floor.layer}", floor.reward)));

    void ShowList(IEnumerable<(string, uint[][])> rows)
    {
        grid.Fill<RewardLine, (string, uint[][])>([.. rows]);
        // Both lists share this scroll view, so a position left over from the other one is
        // dropped.
        scroll.SpringTo(Vector3.Zero);
    }

    public void InitBoss(uint bossId)
    {
        var boss = new MonsterVo { Type = DisplayType.MONSTER, monsterId = bossId };
        // A model that is already up is kept, so calling this again while the window is open does
        // not replace the boss.
        if (boss.SysMonsterVO is not { } row || m_monModel != null) return;
        monsterName.text = row.name;
        m_monModel = DisplayCreater.CreateMonster(boss);
        m_monModel?.AddToUINode(modelRoot.Owner, ModelPlace, ModelScale, ModelAngle, widget: modelRoot);
        // The model starts hidden if the loot window is open at that moment.
        m_monModel?.gameObject?.Active = !LootView.Instance.IsOpened;
    }

    public void OnStateChange(bool b)
    {
        // Both toggles share this handler, and the one being switched off has nothing to show;
        // only the one switched on fills the list.
        if (!b) return;
        bool ranks = UIToggle.current == tog_rank;
        if (ranks) UpdateRankInfo();
        else UpdateScoreInfo();
        listTitle.text = ranks ? Word("BabelTowerView_300") : Word("BabelTowerView_400");
    }

    void OnChallengeBtnClick(SceneObject go) => MapMode.Instance.changeScene(FirstFloor, isBornPlace: false);
    void OnCloseClick(SceneObject go) => CloseView();

    public override void OnReturn()
    {
        // The key does what a click on the button would do, and only while the tower is shown as
        // open.
        if (!isDead) btn_challenge.PressByKey();
    }

    public override void HandleBeforeCloseView()
    {
        m_monModel?.Dispose();
        // InitBoss does nothing while this field is set, so it has to be emptied along with the
        // disposal for a later call to build a new model.
        m_monModel = null;
        base.HandleBeforeCloseView();
    }

    /// <summary>
    /// One line of either list: ranks and floors both arrive as a label and a reward, so the grid
    /// needs no second kind of entry.
    /// </summary>
    sealed class RewardLine : UIEntry<(string Place, uint[][] Reward)>
    {
        [Child("rank")]        UILabel rank;
        [Child("reward/grid")] UIGrid cells;

        protected override void Show()
        {
            rank.text = data.Place;
            GoodsCells.Fill(cells, null, GoodsCells.Of(data.Reward));
        }
    }
}
