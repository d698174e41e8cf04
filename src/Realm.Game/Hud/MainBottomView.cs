/*
 * Runs the bar at the foot of the main screen: it decides which doors, dots and tips show, and
 * answers their taps. Init binds the buttons once, and HandleAfterOpenView brings everything up to
 * date at each opening. From then on events refresh the bag, the assist dot and the follow tip,
 * while Update polls the rest about once a second. Update ends with LineUp, which closes the gaps
 * that those changes leave. The walk target and the awaited door are fields shared between these
 * steps, so the order within Update matters.
 */
namespace Realm.Game.Hud;

/// <summary>
/// The bar at the foot of the main screen: bag, role and other doors, the switch of the automatic fight, and the offer to fly to
/// where the player is walking.
/// </summary>
public sealed partial class MainBottomView : BaseView<MainBottomView>
{
    /// <summary>
    /// ShowAutoRoad hides the fly button when the walk leads to this map.
    /// </summary>
    const uint NoFlightMap = 60010;
    const int GuildFunction = 7, RankFunction = 14;
    /// <summary>Seconds until the player is told again.</summary>
    const double FollowPause = 15, FullPause = 300;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container/btn_beibao")] public Button btnBeibao;
    [Child("container/btn_beibao/hhhd")] SceneObject hhhd_bag;
    [Child("container/btn_beibao/full")] SceneObject bagFull;
    [Child("container/btn_role")] Button btn_role;
    [Child("container/btn_friend")] Button btn_friend;
    [Child("container/btn_friend/hhhd")] SceneObject hhhd_friend;
    [Child("container/btn_friend/whisper")] SceneObject whisper;
    [Child("container/btn_friend/whisper/name")] UILabel lab_whisper;
    [Child("container/btn_zongpai")] Button btn_guild;
    [Child("container/btn_zongpai/hhhd")] SceneObject hhhd_guild;
    [Child("container/btn_paihang")] Button btn_rank;
    [Child("container/btn_paihang/hhhd")] SceneObject hhhd_rank;
    [Child("container/btn_guildChat")] Button btn_guildChat;
    [Child("container/btn_guildChat/hhhd")] SceneObject hhhd_guildChat;
    [Child("container/btn_guildChat/hhhd/lab_num")] UILabel lab_guildChat;
    [Child("container/btn_guildAssist")] Button btn_guildAssist;
    [Child("container/btn_guildAssist/tips")] SceneObject guildAssistTips;
    [Child("container/btn_guildAssist/hhhd")] SceneObject hhhd_guildAssist;
    [Child("container/btn_matching")] Button btn_matching;
    [Child("container/teamFollow")] Button btn_teamFollow;
    [Child("container/TeamFollowTips")] UILabel lab_followTips;
    [Child("container/btn_daguai")] Button btn_daguai;
    [Child("container/btn_daguai/Label")] UILabel lab_daguai;
    [Child("container/btn_daguai/background")] UISprite sp_daguai;
    [Child("container/btn_daguai/effect")] SceneObject effect_daguai;
    [Child("container/autoRoad")] SceneObject autoRoad;
    [Child("container/autoRoad/fly")] Button btn_fly;
    [Child("container/autoRoad/fly/fly")] UISprite sp_fly;
    [Child("container/autoRoad/autoFly")] SceneObject autoFly;
    [Child("container/autoRoad/autoFly/Label")] UILabel lab_autoFly;
    [Child("container/taskAccepted")] SceneObject taskAccepted;

    /// <summary>
    /// Guild, friend and rank: the doors whose showing is asked of FunOpenMgr, and the only ones
    /// that AddFlyTargetButton accepts.
    /// </summary>
    readonly List<Button> _entranceButtons = [];
    /// <summary>A function has opened: its door may show.</summary>
    public bool needCheckFunOpen = true;
    /// <summary>
    /// These are moments on the game clock, not durations: the last poll, the earliest next call to
    /// follow, and the earliest next word about a full bag.
    /// </summary>
    double _lastShowTime, TeamFollowCd, fullToldUntil;
    int dotNum = 1;
    bool ShowFollowTipsIng;
    SceneObject? TaskAcceptedEffect;

    /// <summary>
    /// Init replaces the first instance, and only the new one is built on balloonRows. Reach it
    /// through this property rather than keep a reference from before Init.
    /// </summary>
    public BallonToolTipView BallonToolTip { get; private set; } = new();

    // ---- set-up

    public override void Init()
    {
        (BallonToolTip = new()).buildView(balloonRows);
        ChatSmallView.Instance.gameObject = FindChild("container/ChatSmallView");
        ChatSmallView.Instance.openType = ChatSmallViewType.mainView;
        // The order here is the order of places, counted over the doors that show. The role door
        // must stay first: LineUp measures from its position, so at any other place it would shift
        // itself on each call. With all doors showing, the bag has place 1 and stands 64 to the
        // left of it.
        doors = [btn_role, btnBeibao, btn_daguai, btn_friend, btn_guild, btn_rank,
            btn_guildChat, btn_guildAssist, btn_matching, btn_teamFollow];
        // Emptied first, because the list outlives a call of Init and would otherwise hold doors
        // twice.
        _entranceButtons.Clear();
        _entranceButtons.Add(btn_guild);
        _entranceButtons.Add(btn_friend);
        _entranceButtons.Add(btn_rank);
        btnBeibao.onClick += OnBag;
        btn_role.onClick += OnRole;
        btn_friend.onClick += OnFriend;
        btn_guild.onClick += OnGuild;
        btn_rank.onClick += OnRank;
        btn_guildChat.onClick += OnGuildChat;
        btn_guildAssist.onClick += OnGuildAssist;
        btn_matching.onClick += OnMatching;
        btn_teamFollow.onClick += OnTeamFollow;
        btn_daguai.onClick += CallHalfEntrust;
        btn_fly.onClick += OnClickFly;
        sp_fly.SetItemIcon(GoodsConst.FLYSHOE_ID);
        autoRoad.Active = autoFly.Active = btn_teamFollow.Owner.Active = false;
    }

    // ---- opening and closing

    public override void RegisterUpdateHandler()
    {
        Listen(MailMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(TeamMode.Instance, TeamUpdated);
        Listen(GuildAssistMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        if (!ChatSmallView.Instance.IsOpened) ChatSmallView.Instance.OpenView();
        ShowTeamFollowTips(false);
        BallonToolTip.UpdateShowTips(true);
        UpdateAutoSystem();
        UpdateBagTips();
        hhhd_guildAssist.SetActive_EX(GuildAssistMode.Instance.ShowTips);
        CreateTaskAcceptedEffect();
        entranceButtonsOpen();
        // A door still waiting for its icon from before loses its reserved place.
        awaited = null;
        lab_guildChat.text = "";
        // Makes the difference in Update larger than a second, so the call below polls everything
        // at once instead of showing old dots first.
        _lastShowTime = double.MinValue;
        Update();
    }

    public override void HandleBeforeCloseView()
    {
        AddFriendView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // A code counts only together with the mode that sent it; any other pair is ignored.
        switch (sender)
        {
            case MailMode when code == MailMode.UPDATE_NEWMAIL: BallonToolTip.isOpenNewMailTips = false; break;
            case GoodsMode when code is GoodsMode.UPDATE_GOODS_CANUSE or GoodsMode.UPDATE_GOODS or GoodsMode.UPDATE_BAG_COUNT: UpdateBagTips(); break;
            case GuildAssistMode when code == GuildAssistMode.UPDATE_HHHD_STATE: hhhd_guildAssist.SetActive_EX(GuildAssistMode.Instance.ShowTips); break;
        }
    }

    void TeamUpdated(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_MYTEAM) ShowTeamFollowTips(false);
    }

    // ---- what shows

    void entranceButtonsOpen()
    {
        // Sets each door both ways, on or off. CalculateOpenedButton, which runs when
        // needCheckFunOpen is set, only turns doors on.
        foreach (var button in _entranceButtons) button.Owner.SetActive_EX(FunOpenMgr.Instance.CheckIsOpen(button.Owner));
    }

    void UpdateButtonOpenStatus()
    {
        needCheckFunOpen = false;
        CalculateOpenedButton(null);
    }

    void CalculateOpenedButton(Button? flyBtn)
    {
        if (GameConfig.IS_BANSHU) return;
        // Doors that already show are passed over, so FunOpenMgr is asked only about hidden ones.
        foreach (var button in _entranceButtons)
            if (!button.IsActiveAndEnabled && FunOpenMgr.Instance.CheckNeedAddToOpenList(button.Owner)) button.Owner.Active = true;
    }

    /// <summary>The icon of a new function is on its way to this door: the door waits for it, and the quests go on afterwards.</summary>
    public void AddFlyTargetButton(SceneObject target)
    {
        if (!_entranceButtons.Exists(button => button.Owner == target)) return;
        (target.Active, awaited) = (false, target);
        // LineUp counts the awaited door although it is inactive, so its neighbours make room
        // before the icon lands. A second later the door shows and the reservation ends in one
        // step.
        LineUp();
        Main.Session.After(1, () => (target.Active, awaited) = (true, null));
        Main.Session.After(1.5f, FunOpenMgr.ResumeQuests);
    }

    void UpdateBagTips()
    {
        var bag = GoodsMode.Instance;
        // The dot also warns before the bag is full and when something can be combined or cleaned
        // up; bagFull marks only the full bag.
        hhhd_bag.SetActive_EX(SynthesisMode.Instance.ShowTips || bag.CanShowCleanTip || bag.IsAlmostFull);
        // Rewards now wait for room: once they do, the player is told what to do about it. Each cell that becomes free is soon full again.
        if (bag.IsFull && !bagFull.Active && Platform.Clocks.Game >= fullToldUntil)
        {
            fullToldUntil = Platform.Clocks.Game + FullPause;
            MessageManager.Show(Word("MainBottomView.BagFull"));
        }
        // Must follow the test above, which reads bagFull as the state of the last call to notice
        // the change to full. Told at 1000, a player whose bag empties a cell and fills again at
        // 1020 hears nothing; a bag that fills anew at 1300 or later is reported again.
        bagFull.SetActive_EX(bag.IsFull);
    }

    public override void Update()
    {
        if (needCheckFunOpen) UpdateButtonOpenStatus();
        if (Platform.Clocks.Game - _lastShowTime > 1) UpdateEverySecond();
        // HideAutoRole moves the target into _OldFlyData, from where ShowAutoRoadUseOld resumes it
        // on the next map. The test for ActiveInTree keeps this to one call: a second would
        // overwrite the kept target with null.
        if (autoRoad.ActiveInTree && !AutoRoad.intance.isRoading) HideAutoRole();
        ChatSmallView.Instance.Updatehhhd();
        // Last, because the steps above turn doors, balloons and the road on and off; the rows
        // close up in the same frame.
        LineUp();
    }

    void UpdateEverySecond()
    {
        _lastShowTime = Platform.Clocks.Game;
        bool inGuild = MeVo.instance.guildId != 0;
        // Shows without a guild too, once the function is open; OnGuildChat then answers with a
        // message. The assist door below needs both the guild and the function.
        btn_guildChat.Owner.SetActive_EX(OpenLevelLimitManager.CheckOpenState(GuildFunction));
        // When it opens, its icon flies there first.
        if (!OpenLevelLimitManager.CheckOpenState(RankFunction)) btn_rank.Owner.SetActive_EX(false);
        hhhd_rank.SetActive_EX(RankModel.Instance.ShowTips);
        btn_matching.Owner.SetActive_EX(TeamCopyMode.Instance.isMatching);
        BallonToolTip.UpdateShowTips(false);
        btn_guildAssist.Owner.SetActive_EX(inGuild && OpenLevelLimitManager.CheckOpenState(Function.GuildAssist));
        if (ShowFollowTipsIng) UpdateShowFollowTpis();
        hhhd_friend.SetActive_EX(PrivateChatMode.Instance.haveUnReadMsg || MailMode.Instance.ShowTips);
        var writer = PrivateChatMode.Instance.NewestWriter();
        whisper.SetActive_EX(writer != null);
        // Without a writer the label keeps its old name, unseen because its parent whisper is
        // hidden.
        if (writer != null) lab_whisper.SetLiteral(writer.name);
        // Counts as zero without a guild, so the dot goes out when the player leaves one.
        int unread = inGuild ? ChatMode.Instance.GetUnReadRecord(ChatType.Guild) : 0;
        hhhd_guildChat.SetActive_EX(unread > 0);
        if (unread > 0) lab_guildChat.text = unread.ToString(System.Globalization.CultureInfo.InvariantCulture);
        hhhd_guild.SetActive_EX(GuildMode.Instance.ShowTips);
    }

    // ---- the automatic fight

    /// <summary>Turns it on or off. New players first learn to fight by themselves.</summary>
    public void CallHalfEntrust(SceneObject? go)
    {
        bool on = BattleMode.Instance.IsHalfAutoSystem;
        // The tap is offered to BattleView first, with true when the automatic fight is on or
        // guaji is opened. If it declines, or there is no character on the map, the state stays as
        // it was.
        if (!BattleView.TakeAutoFightTap(on || BattleView.Instance.isGuajiOpened()) || AppMap.Instance.me is not { } me) return;
        me.SwitchAuto(!on);
    }

    /// <summary>The button of the automatic fight follows its state.</summary>
    public void UpdateAutoSystem()
    {
        // A call before set-up is dropped without loss: HandleAfterOpenView reads the state again.
        if (!isInited || gameObject == null) return;
        bool on = BattleMode.Instance.IsHalfAutoSystem;
        lab_daguai.text = LanguageManager.GetWord(on ? "MainBottomView_600" : "MainBottomView_700");
        effect_daguai.SetActive_EX(on);
        sp_daguai.spriteName = on ? "fwq_diban_6" : "xinxi_diban";
        sp_daguai.alpha = on ? 0.4f : 1;
        if (on) AppMap.Instance.me?.ResetFindEnemyTime();
    }

    // ---- following the leader of the team

    public void ShowTeamFollow(bool Show)
    {
        if (isInited && gameObject != null) btn_teamFollow.Owner.Active = Show && MapParser.Instance.IsTeamMap && TeamMode.Instance.IsLeader();
    }

    void OnTeamFollow(SceneObject go)
    {
        // After a call at 100 the next is accepted from 115 on; a refused tap does not lengthen
        // the wait.
        if (Platform.Clocks.Game < TeamFollowCd)
        {
            MessageManager.Show(Word("MainBottomView_500"));
            return;
        }
        TeamControl.Instance.CallFollow();
        if (TeamCopyMode.Instance.IsTeamCopyMap()) TeamCopyMode.Instance.CallIntoCopy();
        TeamFollowCd = Platform.Clocks.Game + FollowPause;
    }

    public void ShowTeamFollowTips(bool state)
    {
        // While the bar is closed the request is ignored, not kept, and opening the bar clears the
        // tip.
        if (!IsOpened || gameObject == null) return;
        ShowFollowTipsIng = state;
        lab_followTips.Owner.Active = state;
    }

    void UpdateShowFollowTpis()
    {
        lab_followTips.text = dotNum switch { 1 => ".", 2 => "..", _ => "..." };
        // Runs 1, 2, 3 and back to 1, since 3 % 3 + 1 = 1; with one step per poll the dots grow
        // each second and start over.
        dotNum = dotNum % 3 + 1;
    }

    public void ShowGuildAssistTips(bool Show)
    {
        if (isInited && gameObject != null) guildAssistTips.Active = Show;
    }

    // ---- a quest was taken

    void CreateTaskAcceptedEffect()
    {
        // The effect outlives the closing of the bar, so a living one is only hidden again and a
        // new one is requested only when none is left.
        if (TaskAcceptedEffect.Alive()) TaskAcceptedEffect.Active = false;
        else EffectMgr.Instance.CreateUIEffect("10303", Vector3.Zero, createdCallBack: TakeTaskAcceptedEffect);
    }

    void TakeTaskAcceptedEffect(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        // The effect arrives by callback, perhaps after the bar has closed, or as the second of
        // two requests when the bar was reopened meanwhile. Such a surplus one is destroyed, so
        // that at most one is kept.
        if (!IsOpened || gameObject == null || TaskAcceptedEffect.Alive())
        {
            effect.Destroy();
            return;
        }
        TaskAcceptedEffect = effect;
        effect.Name = "taskAccepted";
        effect.SetParent(taskAccepted, false);
        (effect.LocalPosition, effect.LocalScale) = (new(0, 60, 0), Vector3.One);
        effect.Get<EffectControler>()?.SetLoop(true);
        effect.SetLayer(Layers.Viewport);
        // Stays ready but unseen until ShowTaskAcceptedEffect.
        effect.Active = false;
    }

    public void ShowTaskAcceptedEffect()
    {
        // A quest taken before the effect has arrived passes without it; nothing is queued.
        if (!TaskAcceptedEffect.Alive()) return;
        TaskAcceptedEffect.Active = true;
        Main.Session.After(2.5f, HideTaskAcceptedEffect);
    }

    void HideTaskAcceptedEffect()
    {
        // Asked again, because the effect may have been destroyed during the 2.5 seconds.
        if (TaskAcceptedEffect.Alive()) TaskAcceptedEffect.Active = false;
    }

    // ---- doors

    void OnBag(SceneObject go)
    {
        // Bag, role and guild close the other views first; friends, rank, guild chat, assist and
        // matching open without doing so.
        ViewManager.CloseAllView();
        GoodsView.Instance.OpenView();
    }

    void OnRole(SceneObject go)
    {
        ViewManager.CloseAllView();
        RoleView.Instance.OpenView();
    }

    void OnFriend(SceneObject go) => FriendView.Instance.OpenView();

    void OnGuild(SceneObject go)
    {
        GuildMode.Instance.NewApply(false);
        ViewManager.CloseAllView();
        UIGuideConst.openByUIGuideID(GuildFunction);
    }

    void OnRank(SceneObject go) => RankView.Instance.OpenView();

    void OnGuildChat(SceneObject go)
    {
        if (MeVo.instance.guildId != 0) ChatView.Instance.OpenGuildChatView();
        else MessageManager.Show(Word("MainBottomView_400"));
    }

    void OnGuildAssist(SceneObject go) => GuildAssistView.Instance.OpenView();
    void OnMatching(SceneObject go) => TeamCopyMatchView.Instance.OpenView();
}
