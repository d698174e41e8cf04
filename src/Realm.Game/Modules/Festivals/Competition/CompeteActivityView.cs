namespace Realm.Game.Modules.Festivals.Competition;

/// <summary>
/// The races of a new server: on the left all of them in the order of their days, beside them what the chosen one is about, who leads it,
/// its goals and its prizes. While the first victories over bosses are rewarded, their page stands above the races.
/// </summary>
public sealed partial class CompeteActivityView : BaseView<CompeteActivityView>
{
    const byte NotStarted = 0, Running = 1, Over = 2;

    public override string url => "UI/Activity/CompeteActivityView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;

    [Child("btn_help")]                Button btn_help;
    [Child("left/grid_left")]          UIGrid grid_left;
    [Child("reward")]                  SceneObject go_reward;
    [Child("reward/btn_go")]           Button btn_go;
    [Child("reward/diban/icon")]       UISprite icon;
    [Child("reward/diban/lab_name")]   UILabel lab_name;
    [Child("reward/diban/lab_desc")]   UILabel lab_desc;
    [Child("reward/diban/lab_time")]   UILabel lab_time;
    [Child("reward/diban/lab_myRank")] UILabel lab_myRank;
    [Child("reward/diban/podium")]     SceneObject podium;
    [Child("reward/items")]            UIScrollView goals;
    [Child("reward/items/grid")]       UIGrid grid_reward;
    [Child("reward/ranking")]          UIScrollView prizes;
    [Child("reward/ranking/grid")]     UIGrid grid_ranking;
    [Child("go_child")]                PageHost go_child;

    CompeteRankVo? selectVo;
    bool showsBosses;

    static ActivityMode Mode => ActivityMode.Instance;
    static bool HasBosses => OpenLevelLimitManager.CheckOpenState(Function.FirstVictories) && !NewServerActivityMode.Instance.IsOutTime(Function.FirstVictories);

    public override void Init()
    {
        btn_go.onClick = OnGo;
        btn_help.onClick = _ => RulesView.instance.ShowWindow(Function.RankingEvents);
        go_child.Add<NewServerCelebration_BossView>();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(NewServerActivityMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        (selectVo, showsBosses) = (null, false);
        UpdateLeftItems();
        Opening.Repeat(1, 1, 0, UpdateRemainTime);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The page of the bosses follows its own data.
        if (sender is NewServerActivityMode || code is ActivityMode.SHOW_COMPETE_ACTIVITY or ActivityMode.HIDE_COMPETE_ACTIVITY or ActivityMode.GOAL_REWARD_STATE)
            UpdateLeftItems();
    }

    // ---- the list at the left

    /// <summary>Keeps what is chosen, with its new data. At first that is the race that runs, or else the bosses, or the first of all.</summary>
    void UpdateLeftItems()
    {
        var races = Mode.GetCompeteRank();
        if (races.Count == 0 && !HasBosses || selectVo != null && Mode.RankOpenList is not { Count: > 0 })
        {
            CloseView();
            return;
        }
        showsBosses &= HasBosses;
        // One that has not started can only stand there for want of another.
        selectVo = selectVo is { info.state: not NotStarted } ? races.Find(race => race.rankType == selectVo.rankType) : null;
        if (selectVo == null && !showsBosses)
        {
            selectVo = races.Find(static race => race.info.state == Running);
            showsBosses = selectVo == null && HasBosses;
            if (!showsBosses) selectVo ??= races.FirstOrDefault();
        }
        List<Entry> entries = races.ConvertAll(race => new Entry(race, !showsBosses && race == selectVo));
        if (HasBosses) entries.Insert(0, new(null, showsBosses));
        grid_left.Fill<LeftItem, Entry>(entries, OnSelectItem);
        UpdateInfo();
    }

    void OnSelectItem(Entry entry)
    {
        if (entry.Race is { info.state: NotStarted } later)
        {
            MessageManager.Show(Word("CompeteActivityView_600", later.vo.day));
            return;
        }
        (selectVo, showsBosses) = (entry.Race, entry.Race == null);
        UpdateLeftItems();
        goals.ResetPosition();
        prizes.ResetPosition();
    }

    // ---- the chosen race

    void UpdateInfo()
    {
        go_reward.Active = !showsBosses;
        // Opened once more, it would forget which boss is chosen.
        if (!showsBosses) go_child.Close();
        else if (!NewServerCelebration_BossView.Instance.IsOpened) go_child.Open<NewServerCelebration_BossView>();
        if (selectVo is not { } race) return;
        lab_name.text = race.name;
        icon.spriteName = race.tex_flag ?? "icon_races";
        lab_desc.text = race.desc == null ? "" : Word("CompeteActivityView_400", race.desc);
        lab_myRank.text = race.myRank != 0 ? Word("CompeteActivityView_300", race.myRank) : Word("CompeteActivityView_200");
        btn_go.SetActive(race.info.state == Running);
        for (int place = 0; place < podium.ChildCount; place++) ShowLeader(podium.Find($"{place + 1}")!, race.rankRole?.ElementAtOrDefault(place));
        UpdateRemainTime();
        UpdateRewardItem(race);
        UpdateRankItem(race);
    }

    static void ShowLeader(SceneObject step, PRankActivityRole? leader)
    {
        var head = step.Find("head")!.Get<UISprite>()!;
        head.Owner.Active = leader != null;
        if (leader != null) head.SetHeadIcon(leader.customIcon, leader.job, leader.sex);
    }

    void UpdateRemainTime()
    {
        if (selectVo is not { } race) return;
        long left = race.endTime - (long)ServerTime.Instance.Timestamp;
        lab_time.text = race.info.state == NotStarted ? Word("CompeteActivityView.Day", race.vo.day)
            : left < 0 ? Word("CompeteActivityView_500") : Countdown.Clock((int)Math.Min(left, int.MaxValue));
    }

    void OnGo(SceneObject go)
    {
        if (selectVo is not { panelId: not 0 and var way }) return;
        UIGuideConst.openByUIGuideID((int)way);
    }
}
