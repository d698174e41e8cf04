/*
 * Runs the panel of a fight for a world leader and the rows of its ranking. Events stamp strikers
 * into attackDic and attackTeamDic, and Update drops old stamps before it steps the rows, which
 * read both dictionaries and the chosen target to colour themselves. The ranking is drawn from
 * WorldLeaderMode's battleInfo; on maps with copies RankByClient first fills that from damage
 * counted locally and names the owner. Each row also keeps the hero's AttackRoleList in step with
 * its colour.
 */
namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>
/// The fight for a leader of the world: who has hurt it how much, whose it is, and who strikes the player. Where the player is alone with copies,
/// the client counts all of that itself.
/// </summary>
public sealed class WildBossBattleView : BossBrawlView<WildBossBattleView>
{
    const double Remembered = 2;

    [Child("left/go_damage/scrollview/grid_players")] UIGrid grid;
    [Child("left/go_damage/myDamage/val")]            UILabel lab_myDamage;

    /// <summary>
    /// Sets the pace of RankByClient alone; the rows and the stamps are looked at in each Update.
    /// </summary>
    readonly SecondBeat rankBeat = new(byRealTime: true);
    /// <summary>Who has struck the player, or somebody of their team, and when.</summary>
    public readonly Dictionary<ulong, double> attackDic = [], attackTeamDic = [];
    /// <summary>
    /// Scratch space for Forget, shared by both dictionaries and empty between calls.
    /// </summary>
    readonly List<ulong> lapsed = [];
    readonly List<WildBossRankItem> playerList = [];
    /// <summary>
    /// attacked and attackedTeam count only while kind is 1, so setting kind to 0 is enough to end
    /// the choice.
    /// </summary>
    ulong attacked;
    uint attackedTeam;
    int kind;
    /// <summary>
    /// False until MarkOwner reports success; until then Update tries again each time.
    /// </summary>
    bool belongerUpdated;

    /// <summary>The player whom the hero has chosen to strike, and their team.</summary>
    public static ulong attackId { get => Instance.attacked; set => Instance.attacked = value; }
    public static uint attackTeamId { get => Instance.attackedTeam; set => Instance.attackedTeam = value; }
    /// <summary>1 while a player is chosen.</summary>
    public static int attackType { get => Instance.kind; set => Instance.kind = value; }

    static WorldLeaderMode Mode => WorldLeaderMode.Instance;

    protected override (string Boss, string Player) SignWords => ("WildBossBattleView_1100", "WildBossBattleView_1200");
    protected override string GuildMateQuestion => "WildBossBattleView_1000";

    // ---- opening

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(CMessageModel.Instance, DataUpdated);
        Listen(SkillMode.Instance, DataUpdatedWithParam);
        Listen(TeamMode.Instance, DataUpdatedWithParam);
        Listen(ViewMode.Instance, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        ForgetTarget();
        belongerUpdated = false;
        // Local damage is cleared before RankByClient reads it, so that the ranking starts from
        // this fight.
        GameUtils.ClearAllDamage(Me);
        if (MapParser.Instance.IsFalseWildLeaderMap) RankByClient();
        ShowRanking();
        UpdateBelongerTips();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        attackDic.Clear();
        attackTeamDic.Clear();
        ForgetTarget();
        // The ranking outlives a panel that is merely closed and is cleared only when HasLeft
        // holds.
        if (HasLeft) Mode.ClearBattleInfo();
    }

    void ForgetTarget() => (attacked, attackedTeam, kind) = (0, 0, 0);

    // ---- what happens

    public override void DataUpdated(object sender, int code)
    {
        // The sender's type is matched along with the code, so equal numbers from different models
        // are not mixed up.
        switch (sender, code)
        {
            case (WorldLeaderMode, WorldLeaderMode.UPDATE_OWNERINFO): UpdateBelongerTips(); break;
            case (WorldLeaderMode, WorldLeaderMode.UPDATE_BATTLE_INFO): ShowRanking(); break;
            case (CMessageModel, CMessageModel.UPDATE_TEAMID):
                // Whoever is now in the player's team no longer counts as a striker; without a
                // team the loop has nothing to do.
                foreach (var member in TeamMode.Instance.MyTeamInfo?.list ?? []) attackDic.Remove(member.id);
                TeamChanged();
                break;
        }
    }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        switch (sender, code)
        {
            // A message whose param is not a ulong matches none of these cases and is ignored.
            case (SkillMode, SkillMode.UPDATE_BEHURT) when param is ulong attacker: Remember(attackDic, attacker); break;
            case (SkillMode, SkillMode.UPDATE_TEAM_BEHURT) when param is ulong attacker: Remember(attackTeamDic, attacker); break;
            case (ViewMode, ViewMode.SET_TARGET) when param is ulong attacker: SetTarget(attacker); break;
            case (ViewMode, ViewMode.PLAYER_DEATH or ViewMode.PLAYER_RELIVE or ViewMode.PLAYER_ADD or ViewMode.PLAYER_REMOVE): UpdateFightPlayerList(); break;
            case (ViewMode, ViewMode.PLAYER_TARGET_REMOVE): OnClick(null); break;
            case (TeamMode, TeamMode.UPDATE_MYTEAM): TeamChanged(); break;
        }
    }

    void TeamChanged()
    {
        UpdateBelongerTips();
        UpdateFightPlayerList();
        CheckAttackTarget();
    }

    /// <summary>Nobody strikes at their own team.</summary>
    void CheckAttackTarget()
    {
        // Team 0 means no team, so two players without one are not taken for mates. Only a target
        // in the hero's own team goes on to be dropped.
        if (Me?.AttackRoleDis is not RoleDisplay { PlayerVo.TeamId: not 0 and var team } || team != MeVo.instance.TeamId) return;
        ForgetTarget();
        Me.SetAttackRole(null, true);
    }

    static void Remember(Dictionary<ulong, double> attackers, ulong id)
    {
        // A blow from a team mate removes any older stamp; one from anybody else sets or renews
        // it.
        if (IsOneTeam(id)) attackers.Remove(id);
        else attackers[id] = Platform.Clocks.Real;
    }

    /// <summary>
    /// Lapsed ids are gathered first and removed afterwards, so the dictionary is not changed by
    /// the loop that reads it. A blow at 10.0 still counts at 12.0 and goes at the first call after
    /// it. Only attackDic tells the listeners, as BEATTACK_REMOVE is about those who struck the
    /// player.
    /// </summary>
    void Forget(Dictionary<ulong, double> attackers, bool tells)
    {
        foreach (var (id, at) in attackers)
            if (Platform.Clocks.Real - at > Remembered) lapsed.Add(id);
        foreach (ulong id in lapsed)
        {
            attackers.Remove(id);
            if (tells) ViewMode.Instance.DataUpdateWithParam(ViewMode.BEATTACK_REMOVE, id);
        }
        // Were it not emptied, ids from one dictionary would be removed from the other on the next
        // call.
        lapsed.Clear();
    }

    public override void Update()
    {
        base.Update();
        // The choice lasts no longer than the hero's real target: once that is gone, ids and kind
        // are reset here.
        if (Me?.AttackRoleDis == null) ForgetTarget();
        if (MapParser.Instance.IsFalseWildLeaderMap && rankBeat.IsDue()) RankByClient();
        if (attackDic.Count > 0) Forget(attackDic, tells: true);
        if (attackTeamDic.Count > 0) Forget(attackTeamDic, tells: false);
        if (!belongerUpdated) UpdateBelongerTips();
        // Comes after both calls of Forget, so a row turns calm in the same update in which its
        // stamp lapses.
        foreach (var row in playerList) row.Step();
    }

    // ---- questions of the rows

    public static bool IsOneTeam(ulong roleId) => TeamMode.Instance.MyTeamInfo?.list.Exists(member => member.id == roleId) == true;

    /// <summary>
    /// With player 5 of team 7 chosen, player 9 of team 7 is a target too. If the chosen one has no
    /// team, only the id counts, because team 0 matches nobody.
    /// </summary>
    public static bool IsAttackTarget(ulong roleId, uint teamId) => attackType == 1 && (roleId == attackId || teamId != 0 && teamId == attackTeamId);

    // ---- targets

    public override void SetAttTarget(RoleDisplay player)
    {
        base.SetAttTarget(player);
        (attacked, attackedTeam, kind) = (player.ID, player.PlayerVo?.TeamId ?? 0, 1);
    }

    /// <summary>The target has left; its team fights on.</summary>
    public void ChangeAttTarget(RoleDisplay role)
    {
        RoleMode.Instance.SetPKMode((uint)FightMode.PVP);
        (attacked, attackedTeam, kind) = (role.ID, role.PlayerVo?.TeamId ?? 0, 1);
    }

    public override void OnClick(SceneObject? go)
    {
        base.OnClick(go);
        // The ids stay, but IsAttackTarget answers false from here on.
        kind = 0;
    }

    /// <summary>First who has struck the player, then other guilds, then the player's own; each in the order of the ranking.</summary>
    protected override IEnumerable<RoleDisplay> Candidates() => AppMap.Instance.playerList.OrderBy(Group).ThenBy(RankOf);

    /// <summary>
    /// Somebody whose PlayerVo is missing falls into group 1, since a missing guild differs from
    /// the player's.
    /// </summary>
    int Group(RoleDisplay player) => attackDic.ContainsKey(player.ID) ? 0 : player.PlayerVo?.guildId != MeVo.instance.guildId ? 1 : 2;
    /// <summary>
    /// A player who is not in the ranking gets the largest number and so comes last within their
    /// group.
    /// </summary>
    static int RankOf(RoleDisplay player) => Mode.battleInfo.ranks.FindIndex(rank => rank.roleId == player.ID) is >= 0 and var place ? place : int.MaxValue;

    // ---- the ranking

    void UpdateBelongerTips() => belongerUpdated = MarkOwner(DarkBossBattleModel.Instance.GetBelongerID(), "WildBossBattleView_1300", "WildBossBattleView_1400");

    /// <summary>
    /// The list of rows is built anew after each filling. Hidden rows are left out, so Update steps
    /// only those that show an entry.
    /// </summary>
    void ShowRanking()
    {
        grid.Fill<WildBossRankItem, PValueRank>(Mode.battleInfo.ranks);
        playerList.Clear();
        foreach (var row in grid.Owner.Children)
            if (row.Active && row.Entry<WildBossRankItem, PValueRank>() is { } item) playerList.Add(item);
        lab_myDamage.text = $"{Mode.battleInfo.myDamage:N0}";
    }

    void RankByClient()
    {
        // Entries are reused and the list is fitted to the players: with 3 entries and 5 players
        // two are added and none removed, with 5 entries and 3 players the last two go. Each entry
        // that remains is then overwritten.
        var (info, players) = (Mode.battleInfo, AppMap.Instance.playerList);
        while (info.ranks.Count < players.Count) info.ranks.Add(new());
        info.ranks.RemoveRange(players.Count, info.ranks.Count - players.Count);
        for (int i = 0; i < players.Count; i++)
            (info.ranks[i].roleId, info.ranks[i].roleName, info.ranks[i].rankValue) = (players[i].ID, players[i].PlayerVo?.Name ?? "", GameUtils.GetAllDamage(players[i]));
        // Highest damage first. Entries were just written in the order of the player list, and a
        // stable sort keeps that order among equals, so tied rows do not swap places.
        info.ranks.StableSort(static (a, b) => b.rankValue.CompareTo(a.rankValue));
        for (int i = 0; i < info.ranks.Count; i++)
        {
            // Places start at 1 and follow from the sort, so this loop must come after it; the
            // player's own place and damage are picked up on the way.
            info.ranks[i].rank = (ushort)(i + 1);
            if (info.ranks[i].roleId == MeVo.instance.Id) (info.myRank, info.myDamage) = (info.ranks[i].rank, info.ranks[i].rankValue);
        }
        Mode.UpdateBattleInfo(info);
        // The leader of the ranking becomes owner only with damage above 0, when not the owner
        // already, and when AppMap still has their display. At the start, with all at 0, nobody is
        // named.
        if (info.ranks is [{ rankValue: > 0 } best, ..] && best.roleId != Mode.ownerInfo?.roleId && AppMap.Instance.GetRoleDisplay(best.roleId)?.PlayerVo is { } owner)
            Mode.SetFalseOwner(owner);
    }
}

/// <summary>One who fights for a leader of the world: place, damage and HP. Foes are red.</summary>
public sealed class WildBossRankItem : UIEntry<PValueRank>
{
    const byte Calm = 0, Hostile = 1;
    /// <summary>
    /// The display and team are looked up again on each fifth step; colour and HP are renewed on
    /// each one.
    /// </summary>
    const int StepsBetween = 5;

    [Child("rank")]        UILabel rank;
    [Child("damage")]      UILabel damage;
    [Child("lab_name")]    UILabel roleName;
    [Child("slider/for")]  UISprite bar;
    [Child("btn_fight")]   Button btn_fight;
    [Child("btn_team")]    Button btn_team;
    [Child("go_fingting")] Button fightingGo;

    RoleDisplay? display;
    uint teamId;
    /// <summary>
    /// Null means not yet drawn: Show resets it so that a row reused for another player is painted
    /// even if the state is the same number.
    /// </summary>
    byte? CurState;
    int frame;

    static WildBossBattleView Panel => WildBossBattleView.Instance;

    protected override void Init() => (btn_fight.onClick, fightingGo.onClick, btn_team.onClick) = (OnFightClick, OnStopFight, OnTeamBtnClick);

    protected override void Show()
    {
        (rank.text, damage.text) = ($"{data.rank}", GuildBossMode.Shortened(data.rankValue, "GuildBossBattleView_200"));
        roleName.SetLiteral(data.roleName);
        (btn_fight.Owner.Active, btn_team.Owner.Active, fightingGo.Owner.Active) = (false, false, false);
        (frame, CurState) = (0, null);
        // Step needs the display and team that Look finds, so Look goes first.
        Look();
        Step();
    }

    void Look()
    {
        // Null when AppMap has no display for this player; the row then keeps its last HP and
        // counts as having no team.
        display = AppMap.Instance.GetRoleDisplay(data.roleId);
        teamId = display?.PlayerVo?.TeamId ?? 0;
        // Keeps the chosen team current when the target changes teams. If the target is out of
        // view it becomes 0, and their former mates stop counting as targets.
        if (WildBossBattleView.attackId == data.roleId) WildBossBattleView.attackTeamId = teamId;
    }

    public void Step()
    {
        if (++frame % StepsBetween == 0) Look();
        // The player's own row is hostile while anybody's blow is remembered; another's row needs
        // a blow on the player or a team mate, or to be the chosen target or of its team.
        bool isHostile = data.roleId == MeVo.instance.Id ? Panel.attackDic.Count > 0
            : Panel.attackDic.ContainsKey(data.roleId) || Panel.attackTeamDic.ContainsKey(data.roleId) || WildBossBattleView.IsAttackTarget(data.roleId, teamId);
        SetState(isHostile ? Hostile : Calm);
        // Without a known maximum the bar stays as it was.
        if (display is { MaxHp: > 0 }) bar.fillAmount = (float)display.CurHp / display.MaxHp;
    }

    /// <summary>Whoever is hostile may be struck along with the boss.</summary>
    void SetState(byte state)
    {
        if (CurState == state) return;
        CurState = state;
        bar.color = state == Hostile ? FighterBar.Hostile : FighterBar.Calm;
        // The colour is set even for somebody out of view, but the list of targets needs a display
        // and never takes the hero.
        if (display == null || AppMap.Instance.me is not { } me || display == me) return;
        if (state == Calm) me.AttackRoleList.Remove(display);
        else if (!me.AttackRoleList.Contains(display)) me.AttackRoleList.Add(display);
    }

    void OnFightClick(SceneObject go) => SetState(Hostile);

    void OnStopFight(SceneObject go)
    {
        // Ends the choice before the row turns calm; otherwise the next Step would still find a
        // target and make it hostile again. Somebody whose blow is still remembered does turn
        // hostile again.
        Panel.OnClick(null);
        (WildBossBattleView.attackId, WildBossBattleView.attackTeamId) = (0, 0);
        SetState(Calm);
    }

    void OnTeamBtnClick(SceneObject go) =>
        TeamOffer.Make(data.roleId, teamId, "WildBossBattleView_1500", "WildBossBattleView_1600", "WildBossBattleView_1700");
}
