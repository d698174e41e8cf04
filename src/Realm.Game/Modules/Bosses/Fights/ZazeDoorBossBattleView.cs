/*
 * Turns the ranking of a gate's fight into rows on screen and a mark over the holder's head. News
 * of the list and of strikes only sets flags and times; Update then forgets old strikes, rebuilds
 * the list if a flag is up, moves the mark and refreshes what the rows show. UpdateList settles
 * the holder first, because both the filter and the order depend on it. The rows ask the view
 * through Instance who is striking, so attackMe governs the list order as well as the look of a
 * row.
 */
namespace Realm.Game.Modules.Bosses.Fights;

/// <summary>The fight for a gate: who holds it and for how long, and who else is there, those first who strike the player.</summary>
public sealed class ZazeDoorBossBattleView : BossFightView<ZazeDoorBossBattleView>
{
    /// <summary>
    /// Measured on Platform.Clocks.Game with a strict comparison: a strike at 10.0 still counts at
    /// 11.0 and lapses just after.
    /// </summary>
    const double Remembered = 1;

    [Child("left/belonger")]                SceneObject belonger;
    [Child("left/none")]                    SceneObject none;
    [Child("left/scrollview")]              UIScrollView scrollView;
    [Child("left/scrollview/grid_players")] UIGrid grid;
    [Child("left/btn_wen_b")]               Button btn_wen_b;

    ZazeDoorBossPlayer? bs;
    readonly List<PRankZazeDoor> shown = [];
    readonly List<ZazeDoorBossPlayer> players = [];
    /// <summary>Who strikes the player, and when they last did.</summary>
    readonly Dictionary<ulong, double> attackMe = [];
    readonly List<ulong> lapsed = [];
    /// <summary>
    /// 0 stands for nobody. lastBelongId keeps the former holder only until the next Update has
    /// taken its mark off.
    /// </summary>
    ulong belongId, lastBelongId;
    /// <summary>The mark over the new holder is still to be put up.</summary>
    bool needUpdateBelong, isListOld, havAddAttacker;

    static ZazeDoorBossMode Mode => ZazeDoorBossMode.Instance;

    protected override (string Boss, string Player) SignWords => ("ZazeDoorBossBattleView_100", "ZazeDoorBossBattleView_200");

    // ---- opening

    public override void Init()
    {
        base.Init();
        bs = new(belonger, isBelonger: true);
        btn_wen_b.onClick = static _ => RulesView.instance.ShowWindow(Function.GateBoss);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(SkillMode.Instance, SkillUpdated);
    }

    public override void DataUpdated(object sender, int code) => isListOld |= code == ZazeDoorBossMode.UPDATE_RANK_LIST;

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        (belongId, havAddAttacker) = (0, false);
        // Both resets come before UpdateList: with belongId at 0 a holder counts as new, so its
        // mark is put up again after a reopening, and no old strike affects the order.
        attackMe.Clear();
        UpdateList(Mode.rankList);
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        AppMap.Instance.SetHeadTipsByRoleId("", belongId, true);
        if (HasLeft) Mode.rankList = null;
        bs?.UpdateData(null);
        players.Clear();
    }

    // ---- who strikes

    void SkillUpdated(object sender, int code, object? param)
    {
        // Of those who strike the player's team only the holder counts.
        if (param is not ulong attacker || code != SkillMode.UPDATE_BEHURT && (code != SkillMode.UPDATE_TEAM_BEHURT || attacker != belongId)) return;
        // Has to be asked before the time is written below, or nobody would ever look new. A
        // further strike by the same one only renews its time and causes no rebuild.
        havAddAttacker |= !attackMe.ContainsKey(attacker);
        attackMe[attacker] = Platform.Clocks.Game;
    }

    public bool IsAttacking(ulong id) => attackMe.ContainsKey(id);

    void ForgetLapsed()
    {
        foreach (var (id, at) in attackMe)
            if (Platform.Clocks.Game - at > Remembered) lapsed.Add(id);
        if (lapsed.Count == 0) return;
        foreach (ulong id in lapsed) attackMe.Remove(id);
        // An id left in here would be removed again on the next pass, even if it had struck anew
        // meanwhile.
        lapsed.Clear();
        isListOld = true;
    }

    // ---- the list

    /// <summary>The holder has a row of its own, and one in the list only while it strikes the player.</summary>
    void UpdateList(List<PRankZazeDoor>? rankList)
    {
        // Kept before the flag is cleared, for the end of the method: strikers rank near the top,
        // so the scroll position is reset when one of them is new.
        bool hasNewAttacker = havAddAttacker;
        isListOld = havAddAttacker = false;
        // Closing may null rankList while ocuppier keeps its last value, so without a list there
        // is no holder.
        ulong holder = Mode.rankList == null ? 0 : Mode.ocuppier?.id ?? 0;
        // From 5 to 7: 5 is stored for unmarking, 7 becomes the holder and its mark is due. From 5
        // to 0: only the unmarking remains.
        if (holder != belongId) (lastBelongId, belongId, needUpdateBelong) = (belongId, holder, holder != 0);
        bs?.UpdateData(holder == 0 ? null : Mode.ocuppier);
        none.SetActive_EX(holder == 0);
        shown.Clear();
        foreach (var one in rankList ?? [])
            if (one.id != belongId || IsAttacking(one.id)) shown.Add(one);
        // Sorts the view's own list, so Mode.rankList keeps its order. belongId must already be
        // the new one, as RankOf reads it.
        shown.StableSort(SortList);
        grid.Fill<ZazeDoorBossEntry, PRankZazeDoor>(shown);
        players.Clear();
        foreach (var row in grid.Owner.Children)
            if (row.Active && row.Entry<ZazeDoorBossEntry, PRankZazeDoor>()?.player is { } player) players.Add(player);
        if (hasNewAttacker) scrollView.ResetPosition();
    }

    /// <summary>The holder, those who strike, and then by their numbers.</summary>
    public int SortList(PRankZazeDoor a, PRankZazeDoor b) => RankOf(a.id).CompareTo(RankOf(b.id)) is not 0 and var order ? order : a.id.CompareTo(b.id);

    /// <summary>
    /// The holder comes first even when it strikes: with a striking holder 9, striker 4 and others
    /// 3 and 2 the order is 9, 4, 2, 3.
    /// </summary>
    int RankOf(ulong id) => id == belongId ? 0 : IsAttacking(id) ? 1 : 2;

    public override void Update()
    {
        base.Update();
        if (attackMe.Count > 0) ForgetLapsed();
        if (isListOld || havAddAttacker) UpdateList(Mode.rankList);
        if (lastBelongId != 0) AppMap.Instance.SetHeadTipsByRoleId("", lastBelongId, true);
        lastBelongId = 0;
        // The flag stays up until the call returns true, so a mark that could not be set is tried
        // again on the next Update.
        if (needUpdateBelong) needUpdateBelong = !AppMap.Instance.SetHeadTipsByRoleId(Word("ZazeDoorBossBattleView_300"), belongId, false);
        foreach (var player in players) player.UpdateView();
        bs?.UpdateView();
    }

    sealed class ZazeDoorBossEntry : UIEntry<PRankZazeDoor>
    {
        public ZazeDoorBossPlayer player = null!;

        protected override void Init() => player = new(node, isBelonger: false);
        protected override void Show() => player.UpdateData(data);
    }

    /// <summary>Somebody at the gate. The row of its holder also counts for how long.</summary>
    public sealed class ZazeDoorBossPlayer
    {
        const int Idle = 0, Strikes = 1, Target = 3, StrikingTarget = 4;

        [Child("go_icon")]        UISprite go_icon;
        [Child("lab_name")]       UILabel lab_name;
        [Child("sp_self")]        SceneObject sp_self;
        [Child("btn_fight")]      Button btn_fight;
        [Child("btn_fight/sign")] UISprite fightSign;
        [Child("slider_hp/Bg")]   UISprite slider_hp;
        [Child("lab_hp")]         UILabel lab_hp;
        [Child("state")]          UILabel stateLab;
        [Child("lab_buff_b")]     UILabel? occupyTime;

        readonly SceneObject node;
        readonly bool isBelonger;
        PRankZazeDoor? role;
        double curTime;
        ulong shownHp;
        int curState, shownSeconds;

        public ZazeDoorBossPlayer(SceneObject node, bool isBelonger)
        {
            (this.node, this.isBelonger) = (node, isBelonger);
            Binder.Bind(this, node, nameof(ZazeDoorBossBattleView));
            SetUp();
        }

        void SetUp() => btn_fight.onClick = OnFightClick;

        static MeDisplay? Me => AppMap.Instance.me;
        bool IsMe => role?.id == MeVo.instance.Id;
        /// <summary>
        /// Needs a role, which is why UpdateView returns early without one. It may be null for
        /// another player, who then shows no health and no fight button.
        /// </summary>
        PlayerVo? Vo => IsMe ? MeVo.instance : PlayerMgr.instance.getPlayer(role!.id);

        /// <param name="p">Null for nobody.</param>
        public void UpdateData(PRankZazeDoor? p)
        {
            // The list is also put in order without any news: the seconds go on from when they were told.
            if (!ReferenceEquals(role, p)) curTime = Platform.Clocks.Real;
            role = p;
            if (isBelonger) node.SetActive_EX(p != null);
            if (p == null) return;
            (curState, shownSeconds, shownHp) = (-1, -1, ulong.MaxValue);
            lab_name.SetLiteral(p.name);
            go_icon.SetHeadIcon(p.customIcon, p.job, p.sex, p.turnLvl);
            // The remembered values were just set outside their normal range, so this pass writes
            // health, time and state afresh even if the new person's equal the former one's.
            UpdateView();
        }

        public void UpdateView()
        {
            if (role == null) return;
            UpdateBlood();
            if (occupyTime != null) UpdateTime(occupyTime);
            UpdateFightState();
            bool isTarget = (Me?.AttackRoleDis as RoleDisplay)?.ID == role.id;
            ChangeBgState(Instance.IsAttacking(role.id) ? isTarget ? StrikingTarget : Strikes : isTarget ? Target : Idle);
        }

        void UpdateBlood()
        {
            var vo = Vo;
            ulong hp = vo?.CurHp ?? 0;
            if (hp == shownHp) return;
            shownHp = hp;
            // The cast keeps this from being a whole-number division: 250 of 1000 gives 0.25, not
            // 0. A maximum of 0 gives an empty bar.
            slider_hp.fillAmount = vo is { Hp: > 0 } ? (float)hp / vo.Hp : 0;
            lab_hp.text = vo == null ? "" : VoUtils.GetHpStringValue(hp).Grouped();
        }

        void UpdateTime(UILabel label)
        {
            // Told 40 seconds, and that 12.7 seconds ago, it shows 12 + 40 = 52; the text is
            // rewritten only when the whole second changes.
            int seconds = (int)(Platform.Clocks.Real - curTime) + (int)role!.occupySeconds;
            if (seconds == shownSeconds) return;
            shownSeconds = seconds;
            label.text = Word("ZazeDoorBossBattleView_600", seconds);
        }

        /// <summary>Anybody may strike the holder; others only who strikes players, too, and only such.</summary>
        void UpdateFightState()
        {
            sp_self.SetActive_EX(IsMe);
            btn_fight.Owner.SetActive_EX(!IsMe && Vo is { } vo && (isBelonger || MeVo.instance.FightMode == FightMode.PVP && vo.FightMode == FightMode.PVP));
        }

        void ChangeBgState(int state)
        {
            if (state == curState) return;
            curState = state;
            bool strikes = state is Strikes or StrikingTarget;
            slider_hp.color = strikes ? FighterBar.Hostile : isBelonger ? FighterBar.Owner : FighterBar.Calm;
            stateLab.text = strikes ? ColorConst.Red2Text(Word("ZazeDoorBossBattleView_800")) : "";
            fightSign.SetCommon(state == Idle ? PlayerSign : BossSign);
            btn_fight.text = Word(state switch
            {
                Strikes => "ZazeDoorBossBattleView_900", StrikingTarget => "ZazeDoorBossBattleView_1000", Target => "ZazeDoorBossBattleView_1100", _ => "ZazeDoorBossBattleView_700",
            });
        }

        void OnFightClick(SceneObject go)
        {
            if (role == null) return;
            if (AppMap.Instance.GetRoleDisplay(role.id) is not { } display) MessageManager.Show(Word("ZazeDoorBossBattleView_500"));
            else
            {
                Me?.SetAttackRole(display, true);
                Me?.SetHalfAi(true);
                // Shown at once; the next UpdateView works the state out again and makes it
                // StrikingTarget if this one is striking.
                ChangeBgState(Target);
            }
        }
    }
}
