/*
 * Draws the window of one team, the player's own or another's, and sends on what its buttons ask
 * for. OpenView with a team stores teamInfo and isMyTeam, then HandleAfterOpenView draws from
 * them. After that DataUpdatedWithParam redraws on notices from TeamMode, and Update refreshes the
 * tips and some captions from time to time. UpdateMyTeam is the centre of the drawing: it settles
 * meIsLeader, which the click methods read later, and calls UpdateTeamList, which fills one
 * MemberSlot for each place.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The player's team: its members as they look, what it is for, and what its leader can do.</summary>
public sealed partial class TeamInfoView : BaseView<TeamInfoView>
{
    /// <summary>Percent of experience that each icon of the bonus stands for.</summary>
    const int BonusOfAMember = 5;
    const byte Matching = 1;

    public override string url => "UI/team/TeamInfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;

    [Child("btn_wen")]                  Button btn_wen;
    [Child("btn_target")]               Button btn_chooseMap;
    [Child("btn_target/label")]         UILabel target;
    [Child("btn_target/place")]         UILabel place;
    [Child("btn_pick")]                 Button btn_pick;
    [Child("btn_lvl")]                  Button btn_lvl;
    [Child("auto")]                     UIToggle auto;
    [Child("teamlist/grid")]            UIGrid teamListGrid;
    [Child("addList")]                  SceneObject addList;
    [Child("expAddList/num")]           SceneObject num;
    [Child("addexp_show/addexp")]       UILabel addexp;
    [Child("addexp_show/memberParent")] SceneObject memberParent;
    [Child("btn_match")]                Button btn_match;
    [Child("left")]                     UIGrid left;
    [Child("left/btn_beginChallenge")]  Button btn_beginChallenge;
    [Child("left/btn_cf")]              Button btn_cf;
    [Child("left/btn_rmcf")]            Button btn_rmcf;
    [Child("left/btn_Inv2")]            Button btn_Inv2;
    [Child("left/btn_list")]            Button btn_list;
    [Child("left/btn_list/tips")]       SceneObject tips;
    [Child("left/btn_quit")]            Button btn_quit;

    /// <summary>The player has just founded the team.</summary>
    public bool isMyCreateTeam;
    readonly TeamMemberSocialView SocialView = new();
    PTeam teamInfo = new();
    uint expAdd;
    bool isMyTeam, meIsLeader;
    /// <summary>The lowest and the highest level among the members.</summary>
    float minLvl, maxLvl;
    /// <summary>
    /// Where the leader is, for StateOf: a member outside open country is marked when the pair of
    /// map and instance differs from this one, so the same map in another instance counts as
    /// elsewhere.
    /// </summary>
    uint leaderMapId, leaderInstance;
    double nextTime;

    public static string PlaceMark(bool taken) => taken ? "image_renwu_1" : "image_renwu_2";

    /// <summary>Asks the server, whose answer opens the window. Who has no team gets the finder.</summary>
    public override void OpenView()
    {
        if (TeamMode.Instance.MyTeamInfo is { } team) TeamControl.Instance.ViewTeamInfo(team.teamId);
        else TeamSelectView.Instance.OpenView(false, 0);
    }

    /// <param name="isMyTeam">Not believed: the window compares the teams.</param>
    public void OpenView(PTeam info, uint exp, bool isMyTeam)
    {
        var mine = TeamMode.Instance.MyTeamInfo;
        this.isMyTeam = !TeamMode.Instance.IsTeamNull() && info.teamId == mine!.teamId;
        // Only the client's own record lists the robots.
        (teamInfo, expAdd) = (this.isMyTeam ? mine! : info, exp);
        base.OpenView();
    }

    public override void Init()
    {
        btn_wen.onClick = _ => RulesView.instance.ShowWindow(Function.MyTeam);
        (btn_chooseMap.onClick, btn_match.onClick) = (_ => OnChoose(), _ => OnMatch());
        (btn_beginChallenge.onClick, btn_Inv2.onClick, btn_quit.onClick) = (OnBeginChallenge, OnRecruit, OnQuit);
        (btn_cf.onClick, btn_rmcf.onClick) = (OnFollow, OnCancelFollow);
        btn_list.onClick = _ => TeamAppliedListView.Instance.OpenView();
        foreach (var free in addList.Children) free.GetOrAdd<Button>().onClick = OnAdd;
        auto.onChange = OnAuto;
        SocialView.buildView(FindChild("social"));
        InitPickers();
    }

    public override void RegisterUpdateHandler() => Listen(TeamMode.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        SocialView.Hide();
        UpdateMyTeam(teamInfo);
        UpdateExp(expAdd = TeamMode.Instance.ExpAddRate);
        UpdateMapList(TeamMode.Instance.GetTeampMapList(), true);
        // isMyCreateTeam is set by TeamSelectView.OnCreate and cleared before closing, so a later
        // opening of the window does not bring up the invitations again.
        if (MapParser.Instance.isDreamDemon && isMyCreateTeam) TeamInviteView.Instance.OpenView(TeamInviteView.ToggleType.Near);
        showCD = false;
        SetBtnInfo();
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (!isMyTeam) return;
        // The rate must come boxed as a uint: the pattern fails on an int of the same value, and
        // the notice is then passed over.
        if (code == TeamMode.UPDATE_EXP_RATE && param is uint percent) UpdateExp(expAdd = percent);
        if (code != TeamMode.UPDATE_MYTEAM) return;
        // A null, or anything else that is not a PTeam, means there is no team left to show.
        if (param is not PTeam team)
        {
            CloseView();
            return;
        }
        // The field is assigned within the call because UpdateAuto and OnMemberClick read
        // teamInfo, not the argument.
        UpdateMyTeam(teamInfo = team);
        SetBtnInfo();
    }

    public override void Update()
    {
        // Lets the rest run when the clock is past nextTime, then sets it 1 further: after a run
        // at 12.4 the next comes with the first call later than 13.4.
        if (Platform.Clocks.Game <= nextTime) return;
        nextTime = Platform.Clocks.Game + 1;
        tips.Active = TeamMode.Instance.IsShowApplyTips;
        if (showCD) ShowInv2Timer();
        if (!IsForSecretArea) return;
        btn_beginChallenge.text = Word(GuildMode.Instance.SAreaEndTime() != 0 ? "TeamInfoView_3200" : "TeamInfoView_3100");
        btn_Inv2.text = Word("TeamInfoView_3300");
    }

    public override void HandleBeforeCloseView()
    {
        isMyCreateTeam = false;
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => btn_beginChallenge.PressByKey();

    // ---- drawing

    public void UpdateMyTeam(PTeam team)
    {
        var mode = TeamMode.Instance;
        // Settled before the drawing, because the captions and buttons below depend on it.
        meIsLeader = isMyTeam && mode.IsLeader();
        ShowTarget(team);
        btn_cf.text = Word(meIsLeader ? "TeamInfoView_400" : "TeamInfoView_500");
        UpdateButton(meIsLeader);
        UpdateAuto();
        // Place i of addList stands for member i + 1, since the first member has no free place to
        // show. With 3 members, i = 0 and 1 are taken and i = 2 shows its button; the marks in num
        // are named from 1, so these are "1", "2" and "3".
        for (int i = 0; i < addList.ChildCount; i++)
        {
            bool taken = team.list.Count > i + 1;
            num.Find($"{i + 1}")!.Get<UISprite>()!.spriteName = PlaceMark(taken);
            addList.Children[i].Active = !taken;
        }
        UpdateTeamList(team.list, meIsLeader);
        uint area = GuildMode.Instance.GetSAreaCurMapId();
        // Asked at each redraw while it holds; SendConfirmMsg goes out only from the callback, not
        // by itself.
        if (meIsLeader && mode.IsTeamFull() && team.mapId == area)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("TeamInfoView_3900"), "SELECT_ONE",
                () => TeamConfirmControl.Instance.SendConfirmMsg(area, TeamControl.Yes), Word("TeamInfoView_4000"),
                null, Word("TeamInfoView_4100"));
    }

    public void UpdateButton(bool meIsLeader)
    {
        btn_list.Owner.Active = btn_pick.Owner.Active = meIsLeader;
        btn_quit.Owner.Active = isMyTeam;
        // Buttons in this grid have just been shown or hidden, so it has to lay out the rest
        // again.
        left.repositionNow = true;
    }

    public void UpdateAuto() => auto.Set(teamInfo.autoJoin == TeamMode.OpenToAll, notify: false);

    public void UpdateExp(uint exp)
    {
        addexp.text = $"{exp}%";
        // Icon i lights when the bonus reaches 5 × i: at 10 percent icons 0, 1 and 2 are lit and
        // icon 3, which needs 15, is not. Icon 0 is lit even at 0 percent.
        for (int i = 0; i < memberParent.ChildCount; i++)
            memberParent.Children[i].Get<UISprite>()!.spriteName = exp >= BonusOfAMember * i ? "icon_jues1" : "icon_jues2";
    }

    public void UpdateTeamList(List<PTeamMember> members, bool meIsLeader)
    {
        // Without a marked leader the first member stands in, and an empty list gives map 0 and
        // instance 0. This must precede the filling of the grid, whose slots call StateOf.
        var leader = TeamMode.LeaderOf(members) ?? members.FirstOrDefault();
        (leaderMapId, leaderInstance) = (leader?.mapId ?? 0, leader?.instance ?? 0);
        // The cast to float? lets Min and Max give null for an empty list, where plain numbers
        // would throw; HighestLevel and 0 then take its place.
        minLvl = members.Min(member => (float?)member.lvl) ?? HighestLevel;
        maxLvl = members.Max(member => (float?)member.lvl) ?? 0;
        // Pads the members with null up to MostMembers, so a place that has been left is drawn as
        // empty and does not keep its old member.
        teamListGrid.Fill<MemberSlot, PTeamMember?>([.. Enumerable.Range(0,
            TeamMode.MostMembers).Select(i => members.ElementAtOrDefault(i))],
            OnMemberClick);
    }

    /// <summary>What there is to say of a member's whereabouts.</summary>
    string StateOf(PTeamMember member) => member.pos == TeamMode.LeaderPos ? ""
        : !TeamMode.IsOpenCountry(member.mapId) && (member.mapId, member.instance) != (leaderMapId, leaderInstance)
            ? "[DB0606]" + Word("MainTeam_400")
        : member.sn == TeamMode.Away ? "[129F31]" + Word("MainTeam_500") : "";

    /// <summary>
    /// Clears the state in both cases, so MemberSlot.Show has to call this before it writes its
    /// own.
    /// </summary>
    public void UpdatePosState(SceneObject slot, bool shown)
    {
        foreach (string part in (ReadOnlySpan<string>)["mapname", "name", "lvl", "item", "job"]) slot.Find(part)!.Active = shown;
        ViewManager.FindIn<UILabel>(slot, "state")!.text = "";
    }

    public void SetModel(PTeamMember member, TurningModel holder)
    {
        // Of a robot the team's list knows less than the map does.
        var robot = TeamMode.IsRobot(member.id) ? TeamCopyMode.Instance.ListTeammate.Find(one => one.Id == member.id) : null;
        // A robot's fashion, head and weapon come from ListTeammate when it is found there; for a
        // player, or a robot not on that list, the member's own values are used.
        var looks = new PlayerVo
        {
            job = member.job, sex = member.sex, fashionId = robot?.fashionId ?? member.fashion, HeadId = robot?.HeadId ?? member.head,
            HairId = member.hair, HatId = member.hat, GlassesId = member.glasses,
        };
        (looks.WeaponId, looks.WingId) = (robot?.WeaponId ?? member.weapon, member.wing);
        holder.Show(DisplayCreater.CreatePlayer(looks, callBack: LoadModeCallBack));
    }

    public void LoadModeCallBack(BaseDisplay display) { }

    /// <summary>One of the four places.</summary>
    sealed class MemberSlot : UIEntry<PTeamMember?>
    {
        [Child("item")]    TurningModel model;
        [Child("leader")]  SceneObject leader;
        [Child("job")]     UISprite job;
        [Child("name")]    UILabel name;
        [Child("lvl")]     UILabel lvl;
        [Child("mapname")] UILabel mapname;
        [Child("state")]   UILabel state;

        /// <summary>Its model is made anew only when this changes, not for every level or step of a member.</summary>
        object? looks;

        /// <summary>
        /// data is read at the click, not when the handler is set, so one handler serves whoever
        /// holds the place by then.
        /// </summary>
        protected override void Init() => model.Owner.GetOrAdd<UIWidgetContainer>().onClick = _ => Instance.OnMemberClick(data);

        protected override void Show()
        {
            Instance.UpdatePosState(node, data != null);
            leader.Active = data?.pos == TeamMode.LeaderPos;
            if (data is not { } member)
            {
                model.Clear();
                // Forgotten together with the model; otherwise the same member coming back would
                // equal the old looks and stay without a model.
                looks = null;
                return;
            }
            name.SetLiteral(member.name);
            job.spriteName = VoUtils.GetJobSpName(member.job);
            lvl.text = Word("TeamInfoView_4200") + member.lvl + Word("TeamInfoView_4300");
            mapname.text = member.state == TeamMode.Offline ? Word("TeamInfoView_4400") : TeamMode.MapName(member.mapId);
            state.text = Instance.StateOf(member);
            // Compared by value with the last one shown: a rise from level 40 to 41 leaves it
            // equal and the model stays, a new hat makes it differ. On the first drawing looks is
            // null, which never equals it, so the model is made.
            var now = (member.id, member.fashion, member.head, member.hair, member.hat, member.glasses, member.wing, member.weapon);
            if (!now.Equals(looks)) Instance.SetModel(member, model);
            looks = now;
        }
    }

    // ---- clicks

    public void OnMemberClick(PTeamMember? member)
    {
        // The grid is filled from this list in the same order, so the index is also the slot the
        // menu belongs to.
        if (member != null && isMyTeam) SocialView.ShowView(member.id, member.pos == TeamMode.LeaderPos, teamInfo.list.IndexOf(member));
    }

    /// <summary>The mark only shows the setting, which is changed among the others.</summary>
    public void OnAuto(bool state) { }

    public void OnChoose()
    {
        if (meIsLeader) TeamSetView.Instance.OpenView();
    }

    public void OnMatch()
    {
        if (teamInfo.state == Matching) TeamCopyMode.Instance.CancelMatch();
        else if (curMap != null) TeamCopyMode.Instance.StartMatch(curMap.mapId);
    }

    public void OnFollow(SceneObject go)
    {
        if (meIsLeader) TeamControl.Instance.CallFollow();
        else TeamControl.Instance.FollowLeader();
    }

    public void OnCancelFollow(SceneObject go)
    {
        if (meIsLeader) TeamControl.Instance.CallOffFollow();
        else TeamControl.Instance.ExitFollow();
    }

    void OnAdd(SceneObject go) =>
        TeamInviteView.Instance.OpenView(IsForSecretArea ? TeamInviteView.ToggleType.GuildArea : TeamInviteView.ToggleType.Friend);

    void OnQuit(SceneObject go)
    {
        // The window is not closed here; that follows when UPDATE_MYTEAM comes without a team.
        TeamControl.Instance.QuitTeam();
        TeamMode.Instance.isExit = true;
    }
}
