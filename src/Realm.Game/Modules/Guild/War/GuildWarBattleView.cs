/*
 * Runs the display on the guild war maps from two sources: messages through DataUpdated, and
 * Update, which is called over and over. War info is copied into info, from which UpdateTask draws
 * scores, totems and guilds and UpdateRank the reward list. Update shows or hides the clock and
 * the title at each call, and once a second handles the countdown to leaving, the totem and the
 * notice before a phase ends. A result starts that countdown in Exit; the button, Escape and the
 * countdown's end all finish in ExitOnClick.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>
/// On the battlefields of the guild war: how the guilds stand, who holds which totem, and what the player's own score brings. It tells the server
/// when the player comes to the totem of the map and leaves it. After a result the player is led back to where all wait.
/// </summary>
public sealed class GuildWarBattleView : FoldingBattleView<GuildWarBattleView>
{
    const int Idle = -1, SecondsToLeave = 6, NoticedBefore = 5, FirstNotice = 1, GuildsOfFinal = 3;
    const byte Won = 1;
    const float UntilTask = 0.5f, UntilNextNotice = 6, TotemBegins = 33, TotemEnds = 40;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("container/panel/btnTask")]      UIToggle tog_task;
    [Child("container/panel/btnRank")]      UIToggle tog_rank;
    [Child("container/panel/task")]         SceneObject task;
    [Child("container/panel/task/score")]   UILabel lbl_myScore;
    [Child("container/panel/task/0")]       UISprite ball0;
    [Child("container/panel/task/1")]       UISprite ball1;
    [Child("container/panel/task/2")]       UISprite ball2;
    [Child("container/panel/rank")]         SceneObject rank;
    [Child("container/panel/rank/score")]   UILabel lbl_myRankScore;
    [Child("container/panel/rank/ScrollView")]       UIScrollView scroll;
    [Child("container/panel/rank/ScrollView/items")] UIGrid gri_reward;
    [Child("title")]                        SceneObject go_priTitle;
    [Child("title1")]                       SceneObject go_finalTitle;
    [Child("time")]                         SceneObject go_time;
    [Child("time/time")]                    UILabel lab_time;
    [Child("time/Sprite (1)/Label")]        UILabel lab_wait;
    [Child("tips")]                         SceneObject go_tips;
    [Child("tips/over/desc")]               UILabel lbl_overTips;
    [Child("tips/over/my")]                 UILabel lbl_overMyRank;
    [Child("tips/over/guild")]              UILabel lbl_overGuildRank;
    [Child("tips/over/exit")]               Button btn_exit;
    [Child("tips/over/exit/Label")]         UILabel lbl_overTime;

    readonly SecondBeat beat = new(byRealTime: false);
    /// <summary>
    /// In the order of the totem keys, which start at 1: balls[0] shows key 1 and balls[2] key 3.
    /// </summary>
    UISprite[] balls = [];
    /// <summary>Whichever title fits the fight, once that has begun.</summary>
    SceneObject? go_curTitle;
    GuildWarLiveInfoMsg_55_3? info;
    /// <summary>
    /// Above 0 it is the number of seconds shown, 0 means leave at the next beat, and Idle means
    /// that no countdown runs.
    /// </summary>
    int exitTime = Idle;
    /// <summary>What comes next has been announced.</summary>
    bool hasNoticed;
    /// <summary>The player stands at the totem, as far as the server has been told.</summary>
    bool isIn;

    static FamilyWarModel Model => FamilyWarModel.Instance;
    static uint Map => MapParser.Instance.MapId;

    protected override string FoldingPath => "container/panel";

    // ---- opening

    public override void Init()
    {
        base.Init();
        balls = [ball0, ball1, ball2];
        tog_task.onChange = tog_rank.onChange = OnTab;
        btn_exit.onClick = ExitOnClick;
        go_tips.ClosesOnEscape(() => ExitOnClick(null));
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        lbl_myScore.text = lbl_myRankScore.text = "0";
        Opening.After(UntilTask, () => tog_task.Set(true));
        go_tips.Active = go_priTitle.Active = go_finalTitle.Active = false;
        // Has to come before UpdateTask, which reads this field and not the model. It may be null,
        // and then the zeros set above stay.
        info = Model.warInfo;
        UpdateTask();
        UpdateTitle();
        // The map where all wait gets no opening notice.
        if (Map != FamilyWarModel.Battlefield) ShowNotice(FirstNotice);
    }

    /// <summary>A countdown that went on would throw the player out of the next fight.</summary>
    public override void HandleBeforeCloseView()
    {
        exitTime = Idle;
        go_tips.Active = false;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case FamilyWarModel.UPDATE_WAR_INFO:
                info = Model.warInfo;
                UpdateTask();
                // False keeps the reward list where the player has scrolled it, as this message
                // can come while it is being read.
                UpdateRank(false);
                break;
            case FamilyWarModel.UPDATE_RESULT: Exit(); break;
            case FamilyWarModel.Update_55_1:
                UpdateTask();
                UpdateTitle();
                break;
        }
    }

    // ---- the fight

    void UpdateTask()
    {
        if (info == null) return;
        lbl_myScore.text = lbl_myRankScore.text = $"{info.score:N0}";
        foreach (var (place, ball) in balls.Index())
            ball.spriteName = info.totemInfo.Find(totem => totem.key == place + 1)?.val switch
            {
                null or 0 => "tuteng_0",
                var holder when holder == MeVo.instance.guildId => "tuteng_1",
                _ => "tuteng_2",
            };
        // Scores and totems are drawn in any phase, the guilds' plates only during the fight.
        if (!Model.IsInFightTime()) return;
        bool isFinal = info.guildInfo.Count == GuildsOfFinal;
        // Has to be set before ShowGuild, which looks for its plates under this title. Only the
        // other title is switched off here; Update decides when the chosen one is seen.
        go_curTitle = isFinal ? go_finalTitle : go_priTitle;
        (isFinal ? go_priTitle : go_finalTitle).Active = false;
        if (isFinal)
            for (int place = 0; place < GuildsOfFinal; place++) ShowGuild(place, info.guildInfo.Find(guild => guild.camp == place + 1), "GuildWarBattleView_300");
        else
        {
            // With any other number of guilds the player's own comes first, and the first
            // different one in the list is its opponent.
            ShowGuild(0, info.guildInfo.Find(static guild => guild.guildId == MeVo.instance.guildId), "GuildWarBattleView_400");
            ShowGuild(1, info.guildInfo.Find(static guild => guild.guildId != MeVo.instance.guildId), "GuildWarBattleView_500");
        }
    }

    void ShowGuild(int place, PGuildWarGuildInfo? guild, string missing)
    {
        if (go_curTitle?.Find($"{place}") is not { } plate) return;
        plate.Find("name")?.Get<UILabel>()?.text = guild == null ? Word(missing) : UILabel.Literal(GuildMode.GetGuildNameIcon(guild.guildName).name);
        plate.Find("score")?.Get<UILabel>()?.text = $"{guild?.score ?? 0:N0}";
    }

    void UpdateTitle()
    {
        // Getting ready shows the clock and hides both titles; in any other phase the titles are
        // left as they are.
        go_time.Active = Model.IsInReadyTime();
        if (!go_time.Active) return;
        go_priTitle.Active = go_finalTitle.Active = false;
        lab_wait.text = Word("GuildWarBattleView_100");
    }

    // ---- what a score brings

    void OnTab(bool on)
    {
        // Both toggles call this, so a change of tab may report one going off and one coming on.
        // Only the latter acts, and it reads both values to set both panels.
        if (!on) return;
        (task.Active, rank.Active) = (tog_task.value, tog_rank.value);
        UpdateRank(true);
    }

    void UpdateRank(bool restSV)
    {
        gri_reward.Owner.Active = info != null;
        if (info is not { score: var reached }) return;
        if (restSV) scroll.ResetPosition();
        // A row is marked only when its id is below the score: at 120 points, rows 50 and 100 are
        // marked, while a row 120 is not.
        gri_reward.Fill<RewardItem, (SysGuildwarRewardPerson Row, bool IsReached)>(
            BaseDataMgr.instance.GetDataListByType<SysGuildwarRewardPerson>().ConvertAll(row => (row, row.id < reached)));
    }

    // ---- the result

    void Exit()
    {
        if (Model.resultInfo is not { } result) return;
        go_tips.Active = true;
        (lbl_overGuildRank.text, lbl_overMyRank.text) = ($"{result.guildScore:N0}", $"{result.roleScore:N0}");
        lbl_overTips.text = Word(result.isWin == Won ? "GuildWarBattleView_900" : "GuildWarBattleView_1000");
        exitTime = SecondsToLeave;
        lbl_overTime.text = Word("GuildWarBattleView_800", exitTime);
    }

    /// <summary>
    /// The countdown is stopped first, so that it cannot fire again after a click. The scene
    /// changes only from a fighting map and only if no change is under way; the tips close in every
    /// case.
    /// </summary>
    void ExitOnClick(SceneObject? go)
    {
        exitTime = Idle;
        // The server may have taken the player away already.
        if (MapParser.Instance.IsGuildWar && Map != FamilyWarModel.Battlefield && !MapMode.Instance.IsChangingScene)
            MapMode.Instance.changeScene(FamilyWarModel.Battlefield);
        go_tips.Active = false;
    }

    // ---- each second

    public override void Update()
    {
        // The second row of functions comes to stand in their place.
        bool waits = Model.IsInReadyTime(), hasRoom = !MainTopRightView.Instance.IsSpread;
        go_time.SetActive_EX(waits && hasRoom);
        // Until war info has come the title is left alone. Clock and title exclude each other, as
        // one needs the time of getting ready and the other its absence.
        if (Model.warInfo != null) go_curTitle?.SetActive_EX(!waits && hasRoom);
        if (!beat.IsDue()) return;
        // Exit shows 6; the next six beats show 5 down to 0, and the seventh leaves.
        if (exitTime > 0) lbl_overTime.text = Word("GuildWarBattleView_800", --exitTime);
        else if (exitTime == 0) ExitOnClick(null);
        if (Model.IsInFightTime() && AppMap.Instance.me is { } me) WatchTotem(me.Position.X);
        if (Model.warInfo is not { } war) return;
        int left = Model.GetEndTime();
        if (waits) lab_time.text = TimeUtil.GetTimeMmss(left);
        else if (left > NoticedBefore) hasNoticed = false;
        // A late picture may skip any single second.
        else if (left > 0 && !hasNoticed)
        {
            hasNoticed = true;
            ShowNotice(war.stage);
            Opening.After(UntilNextNotice, () => ShowNotice(war.stage));
        }
    }

    /// <summary>Behind the totem the server is told again and again.</summary>
    void WatchTotem(float x)
    {
        // Both bounds are exclusive. Coming from x = 30 to 35 sends Request_55_6 once, and going
        // back to 33 sends Request_55_7 once. The && below binds tighter than the ||, so from 40
        // on the leave request goes out at each beat, whatever isIn says.
        if (!isIn && x is > TotemBegins and < TotemEnds)
        {
            isIn = true;
            FamilyWarControl.Instance.Request_55_6();
        }
        else if (isIn && x <= TotemBegins || x >= TotemEnds)
        {
            isIn = false;
            FamilyWarControl.Instance.Request_55_7();
        }
    }

    static void ShowNotice(int phase) => CopyPhaseView.Instance.OpenTheView(Map, phase);

    // ---- folding, for scripts

    public void Hide() => Offer(false);
    public void Show() => Offer(true);

    sealed class RewardItem : UIEntry<(SysGuildwarRewardPerson Row, bool IsReached)>
    {
        [Child("name")]  UILabel name;
        [Child("score")] UILabel score;
        [Child("get")]   SceneObject get;
        [Child("item")]  ItemContainer item;

        protected override void Show()
        {
            (name.text, score.text, get.Active) = (Word("GuildWarBattleView_1100"), $"{data.Row.id:N0}", data.IsReached);
            // Only the first item of the drop is shown, even if the row brings several.
            var (goods, count) = DropGoods.Of(data.Row.drop).FirstOrDefault();
            item.Show(goods, count);
        }
    }
}
