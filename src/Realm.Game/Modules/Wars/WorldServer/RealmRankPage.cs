/*
 * Shows rankings that exist only while the challenge runs, and its hours otherwise. Update
 * compares IsRunning with curState every few seconds, and SetState switches between the two faces.
 * When running, FetchPage sends a request; the answer arrives later as a model event, and the
 * subclass's DataUpdated passes the list to Take, which draws it through ShowRankList and
 * OnItemShow. Subclasses supply the request, the list, the test for the player's own line and the
 * words of each line.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>A live ranking of the lords' challenge of all realms. While that does not run, the page says when it does.</summary>
public abstract class RealmRankPage<T, TLine> : BaseView<T> where T : class, new()
{
    const uint Challenge = 640;
    const double SecondsBetweenLooks = 3;
    /// <summary>
    /// Ranks 1 to 3 show an icon instead of a number.
    /// </summary>
    const int Medals = 3;
    const string OfRealm = "[d248fa]", Mine = "[25a750]", Others = "[d6c2ae]";

    public override bool IsLazyUI => true;

    [Child("List/sv_")]       UIScrollView sv_;
    [Child("List/sv_/grid_")] UIGrid grid_;
    [Child("temp_")]          SceneObject temp_;
    [Child("lab_noOpen")]     UILabel lab_noOpen;

    List<TLine> cacheList = [];
    /// <summary>The next list begins at its top.</summary>
    protected bool first = true;
    /// <summary>The ranking is shown, not the hours.</summary>
    bool curState;
    /// <summary>When the page last looked whether the challenge runs.</summary>
    protected double timer;

    static WorldServerModel Model => WorldServerModel.Instance;
    /// <summary>
    /// Both must hold: today is a day of the activity, and the challenge itself reports being open.
    /// </summary>
    static bool IsRunning => Model.IsActOpenDay(Challenge, true) && ChallengeTheLordsModel.Instance.IsOpend();

    /// <summary>
    /// Text keys are built from the name of the concrete class, so renaming a page breaks its texts
    /// unless the keys are renamed too.
    /// </summary>
    protected virtual string RankWord => $"{typeof(T).Name}_400";
    protected abstract void FetchPage();
    /// <summary>Whether the line is the player's own, or their guild's.</summary>
    protected abstract bool IsMineLine(TLine line);
    /// <summary>Its place, and its words by the names of their labels.</summary>
    /// <param name="color">Of the whole line.</param>
    protected abstract (int Rank, (string Label, string Text)[] Words) Describe(TLine line, string color);

    public override void Init() => temp_.Active = false;

    /// <summary>
    /// Called without comparing states, so the page is drawn or fetched on every opening, even if
    /// nothing has changed since the last one.
    /// </summary>
    public override void HandleAfterOpenView() => SetState(IsRunning);

    public override void HandleBeforeCloseView()
    {
        grid_.Owner.RecycleGFLoader();
        base.HandleBeforeCloseView();
    }

    public override void Update()
    {
        base.Update();
        // Asking on each frame would be wasteful; a change of state is therefore noticed up to
        // about three seconds late.
        if (Platform.Clocks.Real - timer <= SecondsBetweenLooks) return;
        timer = Platform.Clocks.Real;
        if (IsRunning != curState) SetState(!curState);
    }

    /// <summary>
    /// curState is set first because Take refuses to draw while it is false. Stopping hides the
    /// grid and writes the hours; starting clears that text and asks for a fresh list.
    /// </summary>
    void SetState(bool isRunning)
    {
        curState = isRunning;
        grid_.Owner.Active = isRunning;
        if (!isRunning)
        {
            ShowDesc();
            return;
        }
        lab_noOpen.text = "";
        FetchPage();
    }

    public void ShowDesc()
    {
        var row = BaseDataMgr.instance.GetItem<SysCrontabActivity>(static activity => activity.id == Challenge);
        // Without any day in the row, 1 is used. The entries of time are turned into names of
        // weekdays and joined with commas.
        lab_noOpen.text = row == null ? "" : Word($"{typeof(T).Name}_300", row.day.FirstOrDefault(1u), string.Join(", ", row.time.Select(static day => Model.GetWeekDayStr((int)day))));
    }

    /// <summary>
    /// A null list counts as empty. With staysFirstWhileEmpty, an empty answer does not use up the
    /// jump to the top, so the first list with lines still begins there; without it, any answer
    /// that is drawn uses it up.
    /// </summary>
    protected void Take(List<TLine>? list, bool staysFirstWhileEmpty)
    {
        cacheList = list ?? [];
        // An answer may come when all is over already.
        if (!curState) return;
        ShowRankList(first);
        if (cacheList.Count > 0 || !staysFirstWhileEmpty) first = false;
    }

    public void ShowRankList(bool resetScroll)
    {
        if (resetScroll) sv_._Reset_(Vector3.Zero);
        grid_.Owner.Active = true;
        // The loader calls OnItemShow with an index into cacheList, so the list has to be replaced
        // before this runs and its length is the number of rows.
        grid_.Owner.BuildGFLoader(temp_, cacheList.Count, 0, 1, OnItemShow).Boot();
    }

    /// <summary>
    /// Rows are filled from scratch, including the empty texts, so nothing of an earlier line stays
    /// behind.
    /// </summary>
    void OnItemShow(SceneObject row, int index, int firstIndex, bool reposition)
    {
        var line = cacheList[index];
        var (rank, words) = Describe(line, IsMineLine(line) ? Mine : Others);
        // Rank 2 gives an empty number and the sprite icon_lv2; rank 7 gives the number and no
        // sprite; rank 0 gives neither.
        row.Find("lab_rank")!.Get<UILabel>()!.text = rank > Medals ? Word(RankWord, rank) : "";
        row.Find("sp_rank")!.Get<UISprite>()!.spriteName = rank is > 0 and <= Medals ? $"icon_lv{rank}" : "";
        // The label names come from Describe and must exist in the row template, since a missing
        // one throws here.
        foreach (var (label, text) in words) row.Find(label)!.Get<UILabel>()!.text = text;
        if (reposition) grid_.Reposition();
    }

    /// <summary>
    /// The closing mark ends the realm's color, so words must carry the line's own color at its
    /// start, as the callers see to.
    /// </summary>
    protected static string WithRealm(uint serverId, string words) => $"{OfRealm}{UILabel.Literal(Model.GetServerName(serverId))}[-] {words}";
    protected static string GuildOf(string title) => UILabel.Literal(GuildMode.GetGuildNameIcon(title).name);
}

/// <summary>The heroes of all realms.</summary>
public sealed class ServerActivity_CTL_RA_PersonRankView : RealmRankPage<ServerActivity_CTL_RA_PersonRankView, PChallengeLordRankRole>
{
    protected override void FetchPage() => ChallengeTheLordsControl.Instance.GetRankInfo(1);
    public override void RegisterUpdateHandler() => Listen(ChallengeTheLordsModel.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        // The answer to GetRankInfo also feeds the guild page, which listens for the same code and
        // takes its own list from the model.
        if (code == ChallengeTheLordsModel.UPDATE_RANK_INFO) Take(ChallengeTheLordsModel.Instance.GetPersonRankList(), staysFirstWhileEmpty: true);
    }

    protected override bool IsMineLine(PChallengeLordRankRole line) => line.roleName == MeVo.instance.Name;

    protected override (int, (string, string)[]) Describe(PChallengeLordRankRole line, string color) => (line.rank,
        [("lab_roleName", WithRealm(line.serverId, color + UILabel.Literal(line.roleName))), ("lab_guildName", color + GuildOf(line.guildName)), ("lab_score", color + $"{line.score:N0}")]);
}

/// <summary>The guilds of all realms.</summary>
public sealed class ServerActivity_CTL_RA_GuildRankView : RealmRankPage<ServerActivity_CTL_RA_GuildRankView, PChallengeLordRankGuild>
{
    protected override void FetchPage() => ChallengeTheLordsControl.Instance.GetRankInfo(1);
    public override void RegisterUpdateHandler() => Listen(ChallengeTheLordsModel.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code != ChallengeTheLordsModel.UPDATE_RANK_INFO) return;
        Take(ChallengeTheLordsModel.Instance.GetGuildRankList(), staysFirstWhileEmpty: true);
        // Counts as a look, so the next check of the hours comes about three seconds after the
        // answer.
        timer = Platform.Clocks.Real;
    }

    /// <summary>Guilds of two realms may bear one name.</summary>
    public bool IsMyGuild(PChallengeLordRankGuild line) => MeVo.instance.guildId != 0 && MeVo.instance.serverId == line.serverId
        && GuildMode.GetGuildNameIcon(line.guildName).name == MeVo.instance.guildName;

    protected override bool IsMineLine(PChallengeLordRankGuild line) => IsMyGuild(line);

    protected override (int, (string, string)[]) Describe(PChallengeLordRankGuild line, string color) => (line.rank,
        [("lab_guildName", WithRealm(line.serverId, color + GuildOf(line.guildName))), ("lab_leaderName", color + UILabel.Literal(line.guildOwnerName)), ("lab_score", color + $"{line.score:N0}")]);
}

/// <summary>What each member has done for the player's guild.</summary>
public sealed class ServerActivity_CTL_RA_GuildContributeView : RealmRankPage<ServerActivity_CTL_RA_GuildContributeView, PChallengeLordRankRole>
{
    /// <summary>
    /// The key that the base would build, ending in _400, is used by this page for the successes,
    /// so the rank needs another.
    /// </summary>
    protected override string RankWord => "ServerActivity_CTL_RA_GuildContributeView_500";
    protected override void FetchPage() => LootControl.Instance.Request_127_15();
    public override void RegisterUpdateHandler() => Listen(LootModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Each opening begins at the top again; set before the base call, which may fetch the
        // list.
        first = true;
        base.HandleAfterOpenView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Passing false means that even an empty first answer ends the jump to the top until the
        // page is opened again.
        if (code == LootModel.UPDATE_127_15) Take(LootModel.Instance.GetKFGuildRankRoleList(), staysFirstWhileEmpty: false);
    }

    protected override bool IsMineLine(PChallengeLordRankRole line) => line.roleName == MeVo.instance.Name;

    protected override (int, (string, string)[]) Describe(PChallengeLordRankRole line, string color) => (line.rank,
        [("lab_roleName", WithRealm(line.serverId, color + UILabel.Literal(line.roleName))),
            ("lab_succTimes", color + Word("ServerActivity_CTL_RA_GuildContributeView_400", line.snatchSucc)), ("lab_score", color + $"{line.score:N0}")]);
}
