/*
 * Runs the side panel of a boss fight: the owner in a row of its own, everybody else in a sorted
 * list. Events from the modes mostly just set flags, and Update sorts at most once a frame, after
 * each DarkBossPlayer has taken its step. SortPlayers rebuilds playerList, which also supplies the
 * candidates for the base class's target chooser. The players dictionary keeps one DarkBossPlayer
 * per id for as long as that display stays on the map. Help, its cooldown and the reporting of
 * targets apply only at a dark boss.
 */
namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>
/// The fight for a dark boss, and for a blood boss: whose it is, and who else is there, those first who strike the player. At a dark boss the
/// player can call the guild for help, and help others.
/// </summary>
public sealed class DarkBossBattleView : BossBrawlView<DarkBossBattleView>
{
    [Child("left/go_damage/scrollview")]              UIScrollView scrollview;
    [Child("left/go_damage/scrollview/grid_players")] UIGrid grid;
    [Child("left/go_damage/belonger")]                SceneObject belonger;
    [Child("left/go_damage/none")]                    SceneObject none;
    [Child("left/go_damage/btn_assist")]              Button btn_assist;
    [Child("left/go_damage/btn_assist/lab_cd")]       UILabel lab_cd;
    [Child("left/go_damage/assistInfo")]              SceneObject assistInfo;
    [Child("left/go_damage/assistInfo/times")]        UILabel lab_times;
    [Child("left/go_damage/assistInfo/score")]        UILabel lab_score;
    [Child("left/go_damage/btn_wen_b")]               Button btn_wen_b;

    readonly SecondBeat beat = new(byRealTime: true);
    /// <summary>Everybody on the map. They outlive a new order of the list, so that they remember whom they strike.</summary>
    readonly Dictionary<ulong, DarkBossPlayer> players = [];
    /// <summary>
    /// The displays on the map in ranked order, the owner included, so the owner can still be
    /// chosen as a target although the shown list omits them.
    /// </summary>
    readonly List<RoleDisplay> playerList = [];
    /// <summary>
    /// Filled and emptied within ForgetGone, which removes entries only after its walk through
    /// players.
    /// </summary>
    readonly List<ulong> gone = [];
    /// <summary>The list as it is shown: all but the owner. It is filled anew only when somebody stands elsewhere.</summary>
    List<DarkBossPlayer> shown = [], before = [];
    /// <summary>Who has struck the player, or somebody of their team.</summary>
    readonly HashSet<ulong> attackMe = [];
    DarkBossRow? ownerRow;
    DarkBossPlayer? m_curBelonger;
    /// <summary>
    /// Either of the first two flags makes Update sort; havAddAttacker also scrolls to the top if
    /// the rows change. While wasFilled is false, the next sort fills the grid even if the list
    /// looks the same.
    /// </summary>
    bool isListOld, havAddAttacker, wasFilled;

    static DarkBossBattleModel Mode => DarkBossBattleModel.Instance;
    static DarkBossModel Helpers => DarkBossModel.Instance;
    static bool IsAtDarkBoss => MapParser.Instance.IsDarkBoss;

    protected override (string Boss, string Player) SignWords => ("DarkBossBattleView_200", "DarkBossBattleView_300");
    protected override string GuildMateQuestion => "DarkBossBattleView_500";

    // ---- opening

    public override void Init()
    {
        base.Init();
        // The owner's row uses the same class as the rows in the list, wrapped here around a fixed
        // node.
        ownerRow = new(belonger);
        btn_wen_b.onClick = static _ => RulesView.instance.ShowWindow(IsAtDarkBoss ? Function.DarkBoss : Function.WorldLeader);
        btn_assist.onClick = OnAssist;
    }

    public override void RegisterUpdateHandler()
    {
        // Mode is heard twice because some of its codes come with a parameter and others without.
        Listen(Mode, DataUpdated);
        Listen(Mode, DataUpdatedWithParam);
        // Decided when the handlers are registered, so the map must already be known by then.
        if (IsAtDarkBoss) Listen(Helpers, DataUpdated);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(BloodBossModel.Instance, BloodBossDataUpdate);
        Listen(TeamMode.Instance, DataUpdatedWithParam);
        Listen(SkillMode.Instance, DataUpdatedWithParam);
        Listen(ViewMode.Instance, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        // The base class builds its target list here while playerList is still empty after the
        // last closing; SortPlayers builds it again below with those present.
        base.HandleAfterOpenView();
        attackMe.Clear();
        // Closing empties both shown and before, so an empty new list would count as unchanged and
        // the old rows would stay. This forces the first fill.
        wasFilled = false;
        (lab_score.text, lab_times.text, lab_cd.text) = ("", "", "");
        assistInfo.Active = IsAtDarkBoss;
        UpdateAssistState();
        // Must come before SortPlayers, which leaves m_curBelonger out of the list.
        UpdateBelonger();
        SortPlayers();
        if (!IsAtDarkBoss) return;
        DarkBossControl.Instance.RequestAssistCount();
        DarkBossControl.Instance.RequestAssistInfo();
        uint reward = MiscClientConst.DARK_BOSS_ASSIST;
        // The table entry gives two numbers: column 1 goes into the text as it is, the other is
        // looked up as an item's id for its name.
        lab_score.text = Word("DarkBossBattleView_100", Misc.Num(reward, column: 1), BaseDataMgr.instance.GetDataById<SysItemVo>(Misc.Num(reward))?.name ?? "");
        Helpers.IsAutoTarget = true;
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // Taken back on any map, though only a dark boss sets it.
        Helpers.IsAutoTarget = false;
        m_curBelonger = null;
        // The row and the collections live in fields, so they are emptied by hand; otherwise the
        // next fight would begin with displays from this one. The attackers are cleared at the
        // next opening instead.
        ownerRow?.Show(null);
        players.Clear();
        playerList.Clear();
        shown.Clear();
        before.Clear();
    }

    // ---- what happens

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (DarkBossBattleModel, DarkBossBattleModel.Update_Belonger): UpdateBelonger(); break;
            case (DarkBossBattleModel, DarkBossBattleModel.Update_BattlePlayers): UpdatePlayerInfo(); break;
            case (DarkBossBattleModel, DarkBossBattleModel.Update_BelongerBuff): ownerRow?.UpdateBuffList(); break;
            // Whom the player helps decides the first rank in the list, whether the call button
            // shows and how the others are marked, so all three are refreshed.
            case (DarkBossModel, DarkBossModel.UPDATE_ASSIST_INFO):
                UpdatePlayerInfo();
                UpdateAssistState();
                UpdateOtherAssistState();
                break;
            case (DarkBossModel, DarkBossModel.UPDATE_ASSIST_COUNT): UpdateCount(); break;
            // IsShowFight leaves out whoever helps the player, so the targets are chosen anew as
            // well.
            case (DarkBossModel, DarkBossModel.UPDATE_OTHER_ASSIST_INFO):
                UpdateOtherAssistState();
                UpdateFightPlayerList();
                break;
            case (CMessageModel, CMessageModel.UPDATE_TEAMID): TeamChanged(); break;
        }
    }

    void BloodBossDataUpdate(object sender, int code)
    {
        if (code == BloodBossModel.UPDATE_BLOODBOSS_BELONGER) UpdateBelonger();
    }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // The type tests on param drop an event whose parameter is not a ulong, without any error.
        switch (sender, code)
        {
            case (SkillMode, SkillMode.UPDATE_BEHURT) when param is ulong attacker: SetAttackHero(attacker, true); break;
            case (SkillMode, SkillMode.UPDATE_TEAM_BEHURT) when param is ulong attacker: SetAttackHero(attacker, false); break;
            case (DarkBossBattleModel, DarkBossBattleModel.Update_OtherBattleMode) when param is ulong id: players.GetValueOrDefault(id)?.UpdatePKMode(); break;
            case (TeamMode, TeamMode.UPDATE_MYTEAM): TeamChanged(); break;
            // SetTarget searches only those who can be struck; for anybody else the hero returns
            // to the boss.
            case (ViewMode, ViewMode.SET_TARGET) when param is ulong id: SetTarget(id); break;
            // IsShowFight demands health above 0, so a death removes a target and a revival brings
            // it back.
            case (ViewMode, ViewMode.PLAYER_DEATH or ViewMode.PLAYER_RELIVE): UpdateFightPlayerList(); break;
            case (ViewMode, ViewMode.PLAYER_TARGET_REMOVE): OnClick(null); break;
        }
    }

    /// <summary>
    /// Teammates cannot be struck, and a boss owned by one counts as the player's own, so both the
    /// list and the mark over the owner depend on the team.
    /// </summary>
    void TeamChanged()
    {
        UpdatePlayerInfo();
        UpdateBelongerTips();
    }

    public override void Update()
    {
        // A step must not add to players, because that would break this walk. That is why changes
        // only set flags and the sorting waits until the walk is over.
        foreach (var player in players.Values) player.Step();
        base.Update();
        // Only now: whoever gives up does so in the middle of the steps.
        if (isListOld || havAddAttacker) SortPlayers();
        // The rest runs once per beat, and only at a dark boss.
        if (!IsAtDarkBoss || !beat.IsDue()) return;
        ownerRow?.UpdateBuffList();
        // Reports 0 while the hero strikes the boss or nothing. Whoever is helping somebody
        // reports no target.
        if (!Helpers.IsInAssist()) DarkBossControl.Instance.SynAttTarget((Me?.AttackRoleDis as RoleDisplay)?.ID ?? 0);
        ShowCD();
    }

    // ---- whose it is

    void UpdateBelonger()
    {
        bool hasOwner = Mode.CheckHasBelonger();
        // Relies on CheckHasBelonger being true only while the owner's display can be found, since
        // Of reads its ID untested.
        m_curBelonger = hasOwner ? Of(AppMap.Instance.GetRoleDisplay(Mode.GetBelongerID())!) : null;
        ownerRow?.Show(m_curBelonger);
        none.SetActive_EX(!hasOwner);
        // The former owner returns to the list and the new one leaves it, so it must be sorted
        // again.
        UpdatePlayerInfo();
        UpdateBelongerTips();
    }

    void UpdateBelongerTips()
    {
        // With owner 0 this just removes the marks from everybody.
        MarkOwner(Mode.GetBelongerID(), "DarkBossBattleView_600", "DarkBossBattleView_700");
        if (IsAtDarkBoss) UpdateOtherAssistState();
    }

    // ---- who is there

    /// <summary>The list is put in order at the end of this frame, however much happens in it.</summary>
    public void UpdatePlayerInfo() => isListOld = true;

    DarkBossPlayer Of(RoleDisplay display)
    {
        // Somebody who left and came back has a new display under the same id. The old entry is
        // then replaced, and what it remembered is lost.
        if (!players.TryGetValue(display.ID, out var player) || player._RoleDisplay != display) players[display.ID] = player = new(display);
        return player;
    }

    void SortPlayers()
    {
        bool hasNewAttacker = havAddAttacker;
        // Cleared before the work, so a change reported during the sorting is kept for the next
        // frame.
        isListOld = havAddAttacker = false;
        playerList.Clear();
        playerList.AddRange(AppMap.Instance.playerList);
        // Stable, so players of equal rank keep their order from the map. Otherwise rows could
        // change places without cause and force a refill.
        playerList.StableSort(SortList);
        (before, shown) = (shown, before);
        // After the swap, before holds what the grid shows, and the older list is emptied and
        // reused.
        shown.Clear();
        foreach (var display in playerList)
            if (Of(display) is var player && player != m_curBelonger) shown.Add(player);
        // Everybody present has an entry by now, so any surplus means somebody has left: 5 entries
        // for 4 players leaves one to forget.
        if (players.Count > playerList.Count) ForgetGone();
        if (!wasFilled || !IsSame(shown, before))
        {
            grid.Fill<DarkBossEntry, DarkBossPlayer>(shown);
            wasFilled = true;
            if (hasNewAttacker) RepostionGrid();
        }
        // Needed even when no row has moved, since health, team or help may have changed who can
        // be struck.
        UpdateFightPlayerList();
    }

    /// <summary>
    /// Compares place by place, so the same players in another order count as a change.
    /// </summary>
    static bool IsSame(List<DarkBossPlayer> now, List<DarkBossPlayer> before)
    {
        if (now.Count != before.Count) return false;
        for (int i = 0; i < now.Count; i++)
            if (now[i] != before[i]) return false;
        return true;
    }

    void ForgetGone()
    {
        foreach (var (id, player) in players)
            if (!playerList.Contains(player._RoleDisplay)) gone.Add(id);
        foreach (ulong id in gone)
        {
            players.Remove(id);
            // Somebody who returns later starts without the rank of an attacker.
            attackMe.Remove(id);
        }
        gone.Clear();
    }

    /// <summary>Whom the player helps, the owner, those who strike, everybody else.</summary>
    public int SortList(RoleDisplay a, RoleDisplay b) => RankOf(a.ID).CompareTo(RankOf(b.ID));

    /// <summary>
    /// Lower ranks come first and the first match wins: an owner who also strikes the player gets
    /// 1, not 2, and an owner whom the player helps gets 0.
    /// </summary>
    int RankOf(ulong id) => Helpers.IsInAssist() && id == Helpers.GetMyAssitId() ? 0 : id == Mode.GetBelongerID() ? 1 : attackMe.Contains(id) ? 2 : 3;

    protected override IEnumerable<RoleDisplay> Candidates() => playerList;

    /// <summary>Back to the beginning of the list, where somebody new strikes.</summary>
    public void RepostionGrid() => scrollview.ResetPosition();

    // ---- who strikes

    void SetAttackHero(ulong id, bool isMe)
    {
        // The attacker's entry learns of the blow in either case; the player's own entry learns of
        // it only when the player was hit. Ids without an entry are ignored.
        players.GetValueOrDefault(id)?.SetAttackHero(id, isMe);
        if (isMe) players.GetValueOrDefault(MeVo.instance.Id)?.SetAttackHero(id, isMe);
    }

    public void UpdateAttMeList(ulong id, bool isAdd)
    {
        // Add is true only for somebody new, so repeated blows from one attacker cause neither
        // another sort nor a jump to the top. A removal asks for a sort but never scrolls.
        if (isAdd) havAddAttacker |= attackMe.Add(id);
        else if (attackMe.Remove(id)) UpdatePlayerInfo();
    }

    // ---- targets

    public override void SetAttTarget(RoleDisplay player)
    {
        // A player with an entry is struck through that entry; the base class acts directly only
        // for those without one.
        if (players.TryGetValue(player.ID, out var chosen)) chosen.CofirmAttackRole();
        else base.SetAttTarget(player);
    }

    /// <summary>The next target. When it has left already, somebody of its team fights on.</summary>
    public void ChangeAttTarget(RoleDisplay role)
    {
        var next = AppMap.Instance.playerList.Contains(role) ? role : WorldLeaderMode.Instance.GetAttackTeamList(role)?.Find(mate => mate != role && mate.CurHp > 0);
        // Calls the base method on purpose: the override would hand a known player back to their
        // entry. If nobody of the team is left alive, the target stays as it was.
        if (next is RoleDisplay player) base.SetAttTarget(player);
    }

    // ---- help

    /// <summary>Whoever helps somebody calls nobody, and copies cannot come.</summary>
    void UpdateAssistState() => btn_assist.Owner.Active = IsAtDarkBoss && !MapParser.Instance.IsFalseDarkBoss && !Helpers.IsInAssist();

    void UpdateOtherAssistState()
    {
        foreach (var player in players.Values) player.UpdateAssistState();
    }

    void OnAssist(SceneObject go) => DarkBossControl.Instance.RequestAssist();

    /// <summary>How often the player can still help is not shown here.</summary>
    void UpdateCount() => lab_times.text = "";

    /// <summary>
    /// Blank unless the cooldown is above 0, so the text disappears on the first beat after it runs
    /// out.
    /// </summary>
    void ShowCD() => lab_cd.text = Helpers.AssistCD is > 0 and var left ? Word("DarkBossBattleView_800", left) : "";
}

/// <summary>A fighter's row in the list.</summary>
public sealed class DarkBossEntry : UIEntry<DarkBossPlayer>
{
    /// <summary>
    /// Set in Init, which must run before the first Show.
    /// </summary>
    DarkBossRow row = null!;

    protected override void Init() => row = new(node);
    protected override void Show() => row.Show(data);
}
