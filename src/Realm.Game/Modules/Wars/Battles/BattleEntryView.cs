namespace Realm.Game.Modules.Wars.Battles;

/// <summary>What a place or a score pays.</summary>
public sealed record BattleReward(string Label, List<(uint Goods, ulong Count)> Goods)
{
    /// <summary>A row goes from the place behind the last one to its own: 1, 2-3, 4-10.</summary>
    public static string Places(uint before, uint last) => before + 1 >= last ? $"{last}" : $"{before + 1}-{last}";
}

/// <summary>
/// The window before a battle in which many fight: who has won the last one, what places and scores pay, how long it runs, and the way in.
/// </summary>
public abstract class BattleEntryView<T> : BaseView<T> where T : class, new()
{
    const string ChampionsTitle = "20427";
    const float ModelScale = 150;
    const int ModelAngle = 180;
    static readonly Vector3 modelPlace = new(0, -165, 0);

    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("btn_close")]            Button btn_close;
    [Child("btn_go")]               protected Button btn_go;
    [Child("left/roleBg")]          UIDragRotate roleBg;
    [Child("left/modelContainer")]  UIWidget modelContainer;
    [Child("left/name")]            UILabel winnerName;
    [Child("left/nameTop")]         UILabel nameTop;
    [Child("left/title")]           UISprite title;
    [Child("left/wen")]             Button btn_rules;
    [Child("now")]                  protected UILabel now;
    [Child("toggle/ckb_rank")]      UIToggle ckb_rank;
    [Child("my")]                   SceneObject my;
    [Child("my/scrollview/grid")]   UIGrid scoreGrid;
    [Child("rank")]                 SceneObject rank;
    [Child("rank/scrollview/grid")] UIGrid rankGrid;

    readonly SecondBeat beat = new(byRealTime: false);
    /// <summary>The next opening is written, once for each opening of the window.</summary>
    protected bool over;
    protected RoleDisplay? roleDisplay;

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_go.onClick = GoOnClick;
        btn_rules.onClick = OnRule;
        ckb_rank.onChange = OnStateChange;
        title.SetTitleIcon(ChampionsTitle);
    }

    public override void HandleAfterOpenView()
    {
        over = false;
        now.text = "";
        ShowWinner([], "", "");
        OnStateChange(ckb_rank.value);
    }

    public override void HandleBeforeCloseView()
    {
        roleDisplay?.Dispose();
        roleDisplay = null;
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => btn_go.PressByKey();

    public void OnStateChange(bool on) => (rank.Active, my.Active) = (on, !on);
    public void OnRule(SceneObject go) => RulesView.instance.ShowWindow(panelID);
    public abstract void GoOnClick(SceneObject go);

    // ---- the winner

    /// <param name="nobody">Said as long as nobody has won.</param>
    protected void ShowWinner(List<PRoleImage> winners, string nobody, string caption)
    {
        bool won = winners.Count > 0;
        nameTop.text = won ? "" : nobody;
        title.Owner.Active = won;
        winnerName.text = won ? caption + UILabel.Literal(winners[0].name) : "";
        roleDisplay?.Dispose();
        roleDisplay = won ? DisplayCreater.CreatePlayer(new PlayerVo(winners[0])) : null;
        roleDisplay?.AddToUINode(modelContainer.Owner, modelPlace, ModelScale, ModelAngle, spin: roleBg, widget: modelContainer);
        roleDisplay?.PlayShowAnimation();
    }

    // ---- the rewards

    /// <summary>Each row goes from the place behind the last one to its own.</summary>
    protected void ShowRanks(IEnumerable<(uint Last, uint Drop)> rows)
    {
        uint before = 0;
        List<BattleReward> rewards = [];
        foreach (var (last, drop) in rows)
        {
            rewards.Add(new(BattleReward.Places(before, last), DropGoods.Of(drop)));
            before = last;
        }
        rankGrid.Fill<RewardLine, BattleReward>(rewards);
    }

    protected void ShowScores(List<BattleReward> rewards) => scoreGrid.Fill<RewardLine, BattleReward>(rewards);

    // ---- the time

    protected abstract void SetTime();

    public override void Update()
    {
        if (beat.IsDue()) SetTime();
    }

    protected void ShowRunning(string text)
    {
        btn_go.background?.grey = false;
        now.text = text;
    }

    /// <summary>The day and the hour of a timed activity's next run, behind a caption.</summary>
    protected void ShowNextOpening(uint activity, string caption)
    {
        btn_go.background?.grey = true;
        if (over) return;
        over = true;
        now.text = BaseDataMgr.instance.GetDataById<SysCrontabActivity>(activity) is { } row
            ? $"{caption}{VoUtils.GetActivityOpenWeek(row)}  {row.start_hour}:{row.start_min:00}" : "";
    }

    sealed class RewardLine : UIEntry<BattleReward>
    {
        const int Cells = 3;

        [Child("num")]   UILabel num;
        [Child("items")] UIGrid items;

        protected override void Show()
        {
            num.text = data.Label;
            for (int i = 0; i < Cells; i++)
            {
                var cell = items.Owner.Find($"{i}")!;
                var (goods, count) = data.Goods.ElementAtOrDefault(i);
                cell.Active = goods != 0;
                if (goods != 0) cell.GetOrAdd<ItemContainer>().Show(goods, count);
            }
            items.Reposition();
        }
    }
}
