/*
 * Tracks one fighter at a boss and draws them in a row. Blows come in through SetAttackHero, which
 * stamps the time; Step then ages those stamps, copies the HP and settles which state holds.
 * ChangeBgState is the one place where that state changes, and it keeps the hero's AttackRoleList
 * in line with it. DarkBossPlayer holds its data whether or not a row shows it, and DarkBossRow
 * reads it back. DarkBossRow.Show links the two and has to run with a fighter before the row's
 * other drawing methods, which rely on that link.
 */
namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>
/// Somebody who fights for the same boss: whether they strike the player, and who helps whom. It has a row only while it is in view.
/// </summary>
public sealed class DarkBossPlayer(RoleDisplay display)
{
    /// <summary>How somebody stands to the player; the numbers are those of <see cref="ChangeBgState"/>.</summary>
    public const int Calm = 0, Strikes = 1, Helps = 2, Target = 3, StrikingTarget = 4;
    /// <summary>What the button for help offers.</summary>
    public const byte NoHelp = 0, CanHelp = 1, CanStop = 2, IsHelping = 3;

    /// <summary>
    /// Remembered is measured on the game clock and Talk on the real clock, so a stamp must be
    /// compared with the clock it was taken from.
    /// </summary>
    const float Remembered = 2, Talk = 1;

    public readonly RoleDisplay _RoleDisplay = display;
    /// <summary>
    /// Decided once, when the object is made; a later change of the hero in AppMap is not followed.
    /// </summary>
    readonly bool isMe = display == AppMap.Instance.me;
    /// <summary>
    /// talked lasts for a whole bout of blows while IsTalking ends after Talk, so one bout gives
    /// one message however many blows it has.
    /// </summary>
    bool talked, attacking, beAttacked;
    /// <summary>When it spoke, struck and was struck.</summary>
    double talkTime, attackTimer, beAttackedTimer;

    public int curState { get; private set; }
    public byte assistState { get; private set; }
    public ulong CurHp { get; private set; }
    public ulong MaxHp { get; private set; }
    /// <summary>Says that it strikes the player.</summary>
    public bool IsTalking { get; private set; }
    /// <summary>
    /// Set and cleared by DarkBossRow.Show. State may change while it is null, because Show redraws
    /// everything when a row is given again.
    /// </summary>
    internal DarkBossRow? row;

    static DarkBossBattleView Panel => DarkBossBattleView.Instance;
    static MeDisplay? Me => AppMap.Instance.me;
    static DarkBossModel Helpers => DarkBossModel.Instance;

    public ulong Id => _RoleDisplay.ID;
    public uint TeamId() => _RoleDisplay.PlayerVo?.TeamId ?? 0;
    public bool OwnsBoss => DarkBossBattleModel.Instance.GetBelongerID() == Id;

    /// <summary>Kept for scripts.</summary>
    public object? GameUtils_RoleDisplay { get; set; }

    // ---- blows

    /// <param name="isMe">The blow hit the player, not somebody of their team.</param>
    public void SetAttackHero(ulong uid, bool isMe)
    {
        // uid is the striker. The fighter with that Id notes an attack, while the hero's own entry
        // notes being struck, so one blow has to be offered to both.
        if (uid == Id)
        {
            if (!talked && isMe)
            {
                (talked, IsTalking, talkTime) = (true, true, Platform.Clocks.Real);
                MessageManager.ShowError(UILabel.Literal(_RoleDisplay.PlayerVo?.Name ?? "") + Word("DarkBossBattleView_1400"));
                row?.ShowTalk();
            }
            attacking = true;
            // Each blow renews the stamp, so only a pause longer than Remembered ends the bout.
            attackTimer = Platform.Clocks.Game;
            Panel.UpdateAttMeList(uid, true);
        }
        // The parameter hides the field here: this.isMe asks whether this entry is the hero, isMe
        // whether the blow hit the hero.
        if (!this.isMe || !isMe) return;
        (beAttacked, beAttackedTimer) = (true, Platform.Clocks.Game);
        // The hero's own bar turns hostile while it is being struck; Step holds it there until
        // beAttacked lapses.
        ChangeBgState(Strikes, false);
    }

    public void Step()
    {
        // HP is polled, and the row is redrawn only when a value differs from the last copy.
        if (_RoleDisplay.CurHp != CurHp || _RoleDisplay.MaxHp != MaxHp) UpdatePlayerHP(_RoleDisplay.CurHp, _RoleDisplay.MaxHp);
        if (IsTalking && Platform.Clocks.Real - talkTime > Talk)
        {
            IsTalking = false;
            row?.ShowTalk();
        }
        if (beAttacked && Platform.Clocks.Game - beAttackedTimer > Remembered) beAttacked = false;
        // Must come before the choice of state, so that a lapsed attacker loses the hostile state
        // in this same step. With a blow at 10.0 they still count as attacking at 12.0, and give
        // up at the first step after it.
        if (attacking && Platform.Clocks.Game - attackTimer > Remembered) GiveUp();
        // The cases go from strongest to weakest. A striker overrides even Helps; being the hero's
        // target comes next; Calm is reached only when neither holds and no recent blow on the
        // hero is remembered. Helps is otherwise left alone, since SetAssistState ends it.
        if (attacking) ChangeBgState(Me?.AttackRoleDis == _RoleDisplay ? StrikingTarget : Strikes, false);
        else if (curState != Helps && IsTarget()) ChangeBgState(Target, false);
        else if (curState != Helps && !beAttacked) ChangeBgState(Calm, false);
    }

    /// <summary>
    /// Ends a bout: clearing talked lets the next one announce itself again, and both the listeners
    /// of ViewMode and the panel's list are told to drop this Id.
    /// </summary>
    void GiveUp()
    {
        (attacking, talked) = (false, false);
        ViewMode.Instance.DataUpdateWithParam(ViewMode.BEATTACK_REMOVE, Id);
        Panel.UpdateAttMeList(Id, false);
    }

    /// <summary>The hero strikes them, or somebody of their team.</summary>
    bool IsTarget() => Me?.AttackRoleDis is RoleDisplay target && (target == _RoleDisplay || TeamId() is not 0 and var team && target.PlayerVo?.TeamId == team);

    /// <summary>Whoever is hostile may be struck along with the boss.</summary>
    public void ChangeBgState(int state, bool force)
    {
        // Without this test each Step would redraw the row; force skips it to redraw and to enter
        // the list again under an unchanged state.
        if (state == curState && !force) return;
        curState = state;
        // A helper is no longer an attacker; were the flag kept, the next Step would turn Helps
        // back into Strikes.
        if (state == Helps) attacking = false;
        // The hero is never put in its own list of targets.
        if (Me is { } me && me != _RoleDisplay)
        {
            if (state is Calm or Helps) me.AttackRoleList.Remove(_RoleDisplay);
            else if (!me.AttackRoleList.Contains(_RoleDisplay)) me.AttackRoleList.Add(_RoleDisplay);
        }
        row?.ShowState();
    }

    void UpdatePlayerHP(ulong curHp, ulong maxHp)
    {
        (CurHp, MaxHp) = (curHp, maxHp);
        row?.ShowHp();
    }

    // ---- targets

    /// <summary>The hero turns against them, and for that lets others strike it.</summary>
    public void CofirmAttackRole()
    {
        // The mode is changed before the target is set. Target is then shown at once, without
        // waiting for Step, which keeps it as long as IsTarget agrees.
        RoleMode.Instance.SetPKMode((uint)FightMode.PVP);
        if (Me?.AttackRoleDis != _RoleDisplay) Me?.SetAttackRole(_RoleDisplay, true);
        Me?.SetHalfAi(true);
        ChangeBgState(Target, false);
    }

    /// <summary>Whom to strike is chosen from the list beside the panel: the row has no button for it.</summary>
    public void UpdatePKMode() => row?.HideFightButton();

    public void OnFightClick(SceneObject go) => CofirmAttackRole();

    public void OnTeamBtnClick(SceneObject go) =>
        TeamOffer.Make(Id, TeamId(), "DarkBossBattleView_2200", "DarkBossBattleView_2300", "DarkBossBattleView_2400");

    // ---- help

    /// <summary>Only members of the player's guild help each other.</summary>
    public void UpdateAssistState()
    {
        // The order of the tests matters: the first rules out other maps and guilds, the hero's
        // own row comes next, then the one whom the hero helps, who would otherwise fall to a
        // later case.
        if (!MapParser.Instance.IsDarkBoss || MapParser.Instance.IsFalseDarkBoss || !GuildMode.IsSameGuildWithMe(_RoleDisplay.PlayerVo?.guildId ?? 0)) SetAssistState(NoHelp);
        else if (isMe) SetAssistState(Helpers.IsInAssist() ? IsHelping : NoHelp);
        else if (Helpers.IsInAssist() && Id == Helpers.GetMyAssitId()) SetAssistState(CanStop);
        else if (Helpers.OtherIsAssistState(Id)) SetAssistState(IsHelping);
        // The owner needs no help to own the boss, and gives none away.
        else SetAssistState(DarkBossBattleModel.Instance.GetBelongerID() == MeVo.instance.Id ? NoHelp : CanHelp);
    }

    void SetAssistState(byte state)
    {
        // Stored before the state changes, because ChangeBgState reaches ShowAssist through the
        // row and that reads this value.
        assistState = state;
        // Only IsHelping brings the Helps state. Any other value ends it with Calm, from which the
        // next Step may go on to Strikes or Target.
        if (state == IsHelping) ChangeBgState(Helps, false);
        else if (curState == Helps) ChangeBgState(Calm, false);
        // Needed even after ChangeBgState, which does nothing when the state stays the same, as
        // from CanHelp to CanStop.
        row?.ShowAssist();
    }

    public void OnAssistClick(SceneObject go)
    {
        // Zero for both role and boss is sent to stop helping. A new offer needs a remaining count
        // and a boss known for this map; with boss id 0 nothing is sent.
        if (assistState == CanStop) DarkBossControl.Instance.RequestAssistOther(0, 0);
        else if (assistState == CanHelp)
        {
            if (Helpers.GetAssistCount() < 1) MessageManager.Show(Word("DarkBossBattleView_900"));
            else if (Helpers.GetBossIdByMap(MapParser.Instance.MapId) is not 0 and var boss) DarkBossControl.Instance.RequestAssistOther(Id, boss);
        }
    }
}

/// <summary>The row of a fighter. That of the boss's owner also names the mark that the owner carries.</summary>
sealed class DarkBossRow
{
    const string HelpSign = "icon_xz", StopSign = "icon_qxxz", HelpingSign = "icon_xzz";

    [Child("go_icon")]       UISprite go_icon;
    [Child("lab_name")]      UILabel lab_name;
    [Child("slider_hp/Bg")]  UISprite bg;
    [Child("lab_hp")]        UILabel lab_hp;
    [Child("btn_fight")]     Button btn_fight;
    [Child("btn_team")]      Button btn_team;
    [Child("btn_assist")]    Button btn_assist;
    [Child("btn_assist/sign")] UISprite assistSign;
    [Child("go_talk")]       SceneObject go_talk;
    [Child("go_talk/Label")] UILabel lab_talk;
    /// <summary>
    /// Null in rows that have no such label; ShowAssist and UpdateBuffList then leave it out.
    /// </summary>
    [Child("lab_buff_b")]    UILabel? lab_buff_b;

    readonly SceneObject _thisObj;
    DarkBossPlayer? player;

    public DarkBossRow(SceneObject node)
    {
        _thisObj = node;
        // Fills the Child fields, so it has to come before SetUp, which uses the buttons and
        // labels.
        Binder.Bind(this, node, nameof(DarkBossBattleView));
        SetUp();
    }

    void SetUp()
    {
        // The handlers look up player at the click, so one binding serves whoever the row shows
        // later.
        btn_fight.onClick = go => player?.OnFightClick(go);
        btn_team.onClick = go => player?.OnTeamBtnClick(go);
        btn_assist.onClick = go => player?.OnAssistClick(go);
        (btn_fight.Owner.Active, btn_team.Owner.Active) = (false, false);
        lab_talk.text = Word("DarkBossBattleView_1300");
    }

    /// <param name="now">Null for nobody.</param>
    public void Show(DarkBossPlayer? now)
    {
        // The old fighter is let go only if they still point here; they may already have been
        // given another row, and that link must stay.
        if (player != now && player?.row == this) player.row = null;
        // Compared before player is overwritten. Icon and name are set only for a new fighter, the
        // rest on each call.
        bool isOther = player != now;
        player = now;
        _thisObj.SetActive_EX(now != null);
        if (now == null)
        {
            (lab_name.text, lab_hp.text, bg.fillAmount) = (Word("DarkBossBattleView_1200"), "0", 0);
            return;
        }
        // Comes before UpdateAssistState, which draws through this link.
        now.row = this;
        if (isOther)
        {
            var display = now._RoleDisplay;
            go_icon.SetHeadIcon(display.GetCustomIcon() ?? "", (byte)display.GetJob(), (byte)display.GetSex(), (byte)display.GetTurnLvl());
            lab_name.SetLiteral(display.PlayerVo?.Name ?? "");
        }
        ShowTalk();
        ShowState();
        ShowHp();
        now.UpdateAssistState();
        UpdateBuffList();
    }

    public void HideFightButton() => btn_fight.Owner.SetActive_EX(false);

    public void ShowTalk() => go_talk.SetActive_EX(player!.IsTalking);

    public void ShowState()
    {
        // Hostile red wins over the owner's colour; the owner is told apart only while Calm or
        // Helps holds.
        bg.color = player!.curState is DarkBossPlayer.Calm or DarkBossPlayer.Helps ? player.OwnsBoss ? FighterBar.Owner : FighterBar.Calm : FighterBar.Hostile;
        ShowAssist();
    }

    public void ShowHp()
    {
        // The cast comes before the division, since whole numbers would give 0 below full HP: 300
        // of 1200 gives 0.25. A maximum of 0 gives an empty bar instead of a division by zero.
        bg.fillAmount = player!.MaxHp == 0 ? 0 : (float)player.CurHp / player.MaxHp;
        lab_hp.text = VoUtils.GetHpStringValue(player.CurHp).Grouped();
    }

    /// <summary>Nobody helps whoever strikes them.</summary>
    public void ShowAssist()
    {
        byte state = player!.assistState;
        btn_assist.Owner.SetActive_EX(state != DarkBossPlayer.NoHelp && player.curState is not (DarkBossPlayer.Strikes or DarkBossPlayer.StrikingTarget));
        // The owner's mark stands where the button does.
        lab_buff_b?.Owner.SetActive_EX(!btn_assist.Owner.Active);
        // The button is hidden by now, so its old sign and words may stay.
        if (state == DarkBossPlayer.NoHelp) return;
        btn_assist.buttonType = state == DarkBossPlayer.IsHelping ? Button.ButtonType.None : Button.ButtonType.TweenScale;
        var (sign, words) = state switch
        {
            DarkBossPlayer.IsHelping => (HelpingSign, "DarkBossBattleView_1700"),
            DarkBossPlayer.CanStop => (StopSign, "DarkBossBattleView_1600"),
            _ => (HelpSign, "DarkBossBattleView_1500"),
        };
        assistSign.SetCommon(sign);
        btn_assist.text = Word(words);
    }

    public void UpdateBuffList()
    {
        if (lab_buff_b == null || player == null) return;
        var mark = player._RoleDisplay.BaseRoleVo?.Buffer?.Find(static buff => buff.id == DarkBossBattleModel.OwnersBuff);
        // Empty both when the owner's buff is missing and when its id and level have no entry in
        // the base data.
        lab_buff_b.text = mark == null ? "" : BaseDataMgr.instance.GetSysBuffVo(mark.id, mark.level)?.name ?? "";
    }
}
