namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>A fight for a boss in which players strike each other, too: whom to strike is chosen from a list, and the team has a page.</summary>
public abstract class BossBrawlView<T> : BossFightView<T> where T : class, new()
{
    [Child("left/go_damage")]             SceneObject go_damage;
    [Child("left/go_team")]               SceneObject go_team;
    [Child("left/go_typeBtns/btn_damage")] Button btn_damage;
    [Child("left/go_typeBtns/btn_team")]  Button btn_team;
    [Child("left/go_typeBtns/btn_team/Tips")] SceneObject teamTips;
    [Child("go_markRoot")]                SceneObject go_markRoot;
    [Child("go_markRoot/go_typeMark")]    SceneObject go_typeMark;
    [Child("fight/btn_fight")]            Button btn_fight;
    [Child("fight/fightTips")]            Button fightTips;
    [Child("fight/fightTips/0")]          UIToggle tog_players;
    [Child("fight/fightTips/1")]          UIToggle tog_monster;
    [Child("fight/fightTips/boss")]       UIToggle tog_boss;
    [Child("fight/fightTips/boss/Label")] UILabel lab_boss;
    [Child("fight/fightTips/scrollview")] SceneObject go_players;
    [Child("fight/fightTips/scrollview/ScrolView/grid")] UIGrid grid_players;
    [Child("fight/fightTips/icon")]       SceneObject? icon;

    readonly SecondBeat hintBeat = new(byRealTime: false);
    readonly List<RoleDisplay> listed = [];
    int teamClickTimes;

    protected TempTeamView? teamView;

    protected abstract string GuildMateQuestion { get; }

    /// <summary>Everybody on the map, those first who matter most. Who cannot be struck is left out afterwards.</summary>
    protected abstract IEnumerable<RoleDisplay> Candidates();

    // ---- opening

    public override void Init()
    {
        base.Init();
        btn_fight.onClick = _ => ShowChooser(true);
        fightTips.onClick = _ => ShowChooser(false);
        tog_monster.onChange = on => (tog_boss.Owner.Active, go_players.Active) = (on, !on);
        tog_boss.onChange = on =>
        {
            if (on) OnClick(null);
            else MarkTarget();
        };
        (btn_damage.onClick, btn_team.onClick) = (OnDamageBtnClick, OnTeamBtnClick);
        btn_team.onPress = OnTeamBtnPress;
        fightTips.Owner.ClosesOnEscape(() => ShowChooser(false));
    }

    public override void AfterInit()
    {
        base.AfterInit();
        teamView = new() { gameObject = go_team };
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        ShowChooser(false);
        tog_players.ForceOn();
        UpdateFightPlayerList();
        OnDamageBtnClick(btn_damage.Owner);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        teamView?.CloseView();
        PutMark(go_markRoot, false);
        Me?.DestroyHeadTips();
    }

    protected override void ShowBossName(string name)
    {
        base.ShowBossName(name);
        lab_boss.text = name;
    }

    public override void Update()
    {
        base.Update();
        if (hintBeat.IsDue()) teamTips.SetActive_EX(TeamMode.Instance.IsShowApplyTips);
    }

    // ---- whom to strike

    void ShowChooser(bool on)
    {
        fightTips.Owner.Active = on;
        if (on) UpdateFightPlayerList();
    }

    public void UpdateFightPlayerList()
    {
        listed.Clear();
        foreach (var player in Candidates())
            if (DarkBossModel.Instance.IsShowFight(player.ID)) listed.Add(player);
        // A target that has gone over to the player's own side is none any more.
        if (Me?.AttackRoleDis is RoleDisplay target && !listed.Contains(target)) OnClick(null);
        if (!fightTips.Owner.Active) return;
        grid_players.Fill<TargetEntry, RoleDisplay>(listed, Choose);
        MarkTarget();
    }

    /// <summary>Strikes down a guildmate only when the player means it.</summary>
    void Choose(RoleDisplay player)
    {
        if (!GuildMode.IsSameGuildWithMe(player.PlayerVo?.guildId ?? 0)) Strike();
        else ConfirmMgr.Instance.ShowCommonAlert(Word(GuildMateQuestion), ConfirmCommands.OK_CANCEL, Strike, cancelFun: MarkTarget);

        void Strike()
        {
            SetAttTarget(player);
            MarkTarget();
        }
    }

    /// <summary>The hero turns against a player, and for that lets others strike it.</summary>
    public virtual void SetAttTarget(RoleDisplay player)
    {
        RoleMode.Instance.SetPKMode((uint)FightMode.PVP);
        Me?.SetAttackRole(player, true);
        Me?.SetHalfAi(true);
    }

    public override void OnClick(SceneObject? go)
    {
        base.OnClick(go);
        MarkTarget();
    }

    /// <summary>From outside: the attacker of whom the main screen warns.</summary>
    public void SetTarget(ulong id)
    {
        if (listed.Find(player => player.ID == id) is { } player) Choose(player);
        else OnClick(null);
    }

    void MarkTarget()
    {
        var target = Me?.AttackRoleDis as RoleDisplay;
        tog_boss.Set(target == null, notify: false);
        if (target == null) PutSign(tog_boss.Owner);
        foreach (var row in grid_players.Owner.Children)
            if (row.Active && row.Entry<TargetEntry, RoleDisplay>() is { } entry)
            {
                entry.toggle.Set(entry.data == target, notify: false);
                if (entry.data == target) PutSign(row);
            }
    }

    void PutSign(SceneObject row)
    {
        if (icon == null || icon.Parent == row) return;
        icon.SetParent(row, keepWorldPlace: false);
        icon.LocalScale = Vector3.One;
        icon.Active = true;
    }

    sealed class TargetEntry : UIEntry<RoleDisplay>
    {
        [Child("")]      public UIToggle toggle;
        [Child("Label")] UILabel Label;

        protected override void Show() => Label.SetLiteral(data.PlayerVo?.Name ?? "");
    }

    // ---- whose the boss is

    /// <summary>Marks whoever owns the boss, or the player when that is somebody of their own side. False while the owner is not to be seen.</summary>
    protected static bool MarkOwner(ulong owner, string theirs, string ours)
    {
        bool isSeen = owner == 0, isOurs = false;
        foreach (var player in AppMap.Instance.playerList)
        {
            if (player.ID != owner)
            {
                player.DestroyHeadTips();
                continue;
            }
            isSeen = true;
            uint team = MeVo.instance.TeamId;
            isOurs = player == Me || team != 0 && player.PlayerVo?.TeamId == team;
            if (isOurs) player.DestroyHeadTips();
            else player.InitHeadTips(Word(theirs));
        }
        if (isOurs) Me?.InitHeadTips(Word(ours));
        return isSeen;
    }

    // ---- tabs

    public void OnDamageBtnClick(SceneObject go)
    {
        (go_team.Active, go_damage.Active) = (false, true);
        teamView?.CloseView();
        PutMark(go, true);
        teamClickTimes = 0;
    }

    public void OnTeamBtnClick(SceneObject go)
    {
        (go_damage.Active, go_team.Active) = (false, true);
        PutMark(go, true);
        teamView?.OpenView();
        TeamControl.Instance.GetTeamList(0);
        teamClickTimes++;
    }

    /// <summary>A second press leads to the team's window.</summary>
    void OnTeamBtnPress(SceneObject go, bool pressed)
    {
        if (!pressed || teamClickTimes == 0) return;
        if (TeamMode.Instance.MyTeamInfo != null) TeamInfoView.Instance.OpenView();
        else TeamSelectView.Instance.OpenView(false, 0);
    }

    void PutMark(SceneObject under, bool on)
    {
        go_typeMark.SetParent(under, keepWorldPlace: false);
        go_typeMark.Active = on;
    }
}

/// <summary>The team's list in the panel of a boss fight.</summary>
public sealed class TempTeamView : MainTeam;
