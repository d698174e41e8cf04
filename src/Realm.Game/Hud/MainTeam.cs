/*
 * Draws the team from TeamMode's data and sends the player's choices about it to TeamControl,
 * chat, friends and the details view. Init binds the buttons and collects the rows; after that,
 * opening the view or a model's message leads to UpdateMyTeam, which switches between the "none"
 * block and the list and fills one row per member. A click on a row stores that member in
 * CurPTeamMember and opens the menu, whose handlers read it back, so the field has to be set
 * before any of them can act.
 */
namespace Realm.Game.Hud;

/// <summary>
/// The player's team as a short list, with a menu for each member. The left panel has the one instance; panels of boss fights make their
/// own and give it an object with the block "teamlist".
/// </summary>
public class MainTeam : BaseView<MainTeam>
{
    const string Menu = "TeamMembersManagementView", Actions = Menu + "/grid/";
    /// <summary>
    /// Follows is compared with a member's sn and Offline with its state, so the two numbers belong
    /// to different fields. PrivateChat goes along with the request in OnSiLiao.
    /// </summary>
    const byte Follows = 1, Offline = 2, PrivateChat = 1;
    static readonly Color32 levelGreen = new(9, 198, 0, 255);
    static readonly string[] jobIcons = ["create_zhanshi_1", "create_fashi_1", "create_sheshou_1"];

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("members")]                     UIGrid table;
    [Child("none")]                        SceneObject none;
    [Child("none/find")]                   Button btnFind;
    [Child("none/create")]                 Button btnCreate;
    [Child("expAdd")]                      UILabel labExp;
    [Child("btn_cf")]                      Button btn_cf;
    [Child("btn_cf/label")]                UILabel labCf;
    [Child(Menu)]                          SceneObject TeamMembersManagementView;
    [Child(Menu + "/mask")]                Button mask;
    [Child(Menu + "/name")]                UILabel MembersName;
    [Child(Menu + "/ID")]                  UILabel MembersID;
    [Child(Menu + "/guild")]               UILabel MembersGuild;
    [Child(Menu + "/item")]                HeadSpriteIcon photo;
    [Child(Menu + "/grid")]                UIGrid BtnGrid;
    [Child(Actions + "btn_Roll")]          Button btn_Roll;
    [Child(Actions + "btn_Change")]        Button btn_Change;
    [Child(Actions + "btn_SiLiao")]        Button btn_SiLiao;
    [Child(Actions + "btn_Cheack")]        Button btn_Cheack;
    [Child(Actions + "btn_AddFriend")]     Button btn_AddFriend;
    [Child(Actions + "btn_Exit")]          Button btn_Exit;
    [Child(Actions + "btn_requestChange")] Button btn_requestChange;

    /// <summary>
    /// Rows of the grid, in the order of the members. The list only grows: surplus rows stay and
    /// show their empty block.
    /// </summary>
    readonly List<SceneObject> teamListObj = [];
    /// <summary>
    /// The member whose menu was opened last. It keeps its value when the menu hides, so a handler
    /// can still read it whether the hiding comes before or after.
    /// </summary>
    PTeamMember CurPTeamMember = new();

    /// <summary>How much of its room it fills.</summary>
    public int Height => (none.Active ? none : gameObject!).Get<UIWidget>()!.height;

    public override void Init()
    {
        (btnFind.onClick, btnCreate.onClick) = (OnFind, OnCreate);
        btn_cf.onClick = OnCf;
        (btn_Roll.onClick, btn_Change.onClick, btn_requestChange.onClick) = (OnRoll, OnChange, OnrequestChange);
        (btn_SiLiao.onClick, btn_Cheack.onClick, btn_AddFriend.onClick, btn_Exit.onClick) = (OnSiLiao, OnCheack, OnAddFriend, OnExit);
        // The action buttons get this besides their onClick, so a press both acts and closes the
        // menu. Inactive ones are included because UpdateBtnState shows and hides them later.
        foreach (var button in TeamMembersManagementView.AllBelow<Button>(includeInactive: true)) button.clickDelegate = HideMenu;
        mask.clickDelegate = HideMenu;
        TeamMembersManagementView.ClosesOnEscape(HideMenu);
        HideMenu();
        FindChild("btn_rmcf")?.Active = false;
        // The rows of the layout come first. At least one must be there, since UpdateTeamList
        // clones row 0 when members outnumber rows.
        teamListObj.AddRange(table.Owner.Children);
    }

    public override void AfterInit()
    {
        base.AfterInit();
        labCf.text = Word("MainTeam_700");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(TeamMode.Instance, DataUpdatedWithParam);
        Listen(TeamCopyMode.Instance, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        // Messages tell of changes only, so each opening reads the current state from the model.
        UpdateMyTeam(TeamMode.Instance.MyTeamInfo);
        UpdateExp(TeamMode.Instance.ExpAddRate);
    }

    /// <summary>
    /// The sender is left unchecked for the first code alone; the other two count only when they
    /// come from TeamMode. A team message whose param is no PTeam ends as null and brings up the
    /// "none" block.
    /// </summary>
    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // The dungeons' Mode tells of its team under the same number.
        if (code == TeamMode.UPDATE_MYTEAM) UpdateMyTeam(param as PTeam);
        else if (sender is TeamMode && code == TeamMode.UPDATE_EXP_RATE && param is uint percent) UpdateExp(percent);
        else if (sender is TeamMode && code == TeamMode.UPDATE_FOLLOW_STATE) UpdateMyTeam(TeamMode.Instance.MyTeamInfo);
    }

    public override void HandleBeforeCloseView()
    {
        // Otherwise the menu would still be standing there at the next opening, with the old
        // member.
        HideMenu();
        base.HandleBeforeCloseView();
    }

    // ---- the list

    public void UpdateMyTeam(PTeam? info)
    {
        // Exactly one side shows: "none" without a team, or the grid, the leave button and the
        // bonus label with one. The rows are left untouched when there is no team, as their grid
        // is hidden.
        none.Active = info == null;
        table.Owner.Active = btn_cf.Owner.Active = labExp.Owner.Active = info != null;
        if (info != null) UpdateTeamList(info.list);
    }

    public void UpdateExp(uint exp) => labExp.text = $"{exp}%";

    void UpdateTeamList(List<PTeamMember> list)
    {
        while (teamListObj.Count < list.Count) teamListObj.Add(teamListObj[0].Clone(table.Owner));
        // Goes over the rows, not the members. With 3 rows and 5 members two clones are added
        // first; if the team then falls to 2, rows 3 to 5 get null and show "desc".
        for (int i = 0; i < teamListObj.Count; i++) ShowRow(teamListObj[i], list.ElementAtOrDefault(i));
        table.Reposition();
    }

    void ShowRow(SceneObject row, PTeamMember? member)
    {
        row.Find("info")!.Active = member != null;
        row.Find("desc")!.Active = member == null;
        // Rows are reused, so the click is set anew each time: an empty row must lose the handler
        // of the member it showed before.
        Part<Button>("bg").onClick = member == null ? null : _ => OnClickMember(member);
        if (member == null) return;
        bool away = member.state == Offline;
        var (name, level) = (Part<UILabel>("info/name"), Part<UILabel>("info/lvl"));
        name.SetLiteral(member.name);
        name.color = away ? ColorConst.GRAY_COLOR : Color32.White;
        (level.text, level.color) = (Word("MainTeam_1200", member.lvl), away ? ColorConst.GRAY_COLOR : levelGreen);
        var (job, mark) = (Part<UISprite>("info/icon"), Part<UISprite>("info/stateIcon"));
        // Jobs count from 1, the array from 0: job 2 takes "create_fashi_1". A job outside 1 to 3
        // finds nothing and leaves the sprite as it was.
        if (jobIcons.ElementAtOrDefault(member.job - 1) is { } icon) job.spriteName = icon;
        // Leading goes before following, so a leader has the leader's mark whatever sn says.
        mark.spriteName = member.pos == TeamMode.LeaderPos ? "duizhang" : member.sn == Follows ? "gensui" : "";
        job.grey = mark.grey = Part<UISprite>("info/state").grey = away;

        C Part<C>(string path) where C : Component => ViewManager.FindIn<C>(row, path)!;
    }

    void OnClickMember(PTeamMember member)
    {
        // Removal is the one action that UpdateBtnState offers for a robot, and it is the leader's
        // alone, so for others the menu would come up without buttons.
        if (TeamMode.IsRobot(member.id) && !TeamMode.Instance.IsLeader()) return;
        TeamMembersManagementView.Active = true;
        UpdateTeamMembersManagementView(member);
    }

    void OnFind(SceneObject go) => TeamSelectView.Instance.OpenView(false, 0);

    /// <summary>The window of the new team opens with the answer.</summary>
    void OnCreate(SceneObject go)
    {
        TeamInfoView.Instance.isMyCreateTeam = true;
        TeamControl.Instance.CreateTeam(MapParser.Instance.MapId, false);
    }

    void OnCf(SceneObject go)
    {
        // Shared by the leave button of the list and, through OnExit, by the one in the menu.
        TeamControl.Instance.QuitTeam();
        TeamMode.Instance.isExit = true;
    }

    // ---- the menu of a member

    void UpdateTeamMembersManagementView(PTeamMember ts)
    {
        // Stored first, because the button handlers get only the pressed object and take the
        // member from here.
        CurPTeamMember = ts;
        MembersName.SetLiteral(ts.name);
        MembersID.text = $"{ts.id}";
        MembersGuild.SetLiteral(string.IsNullOrEmpty(ts.guildName) ? Word("MainTeam.NoGuild") : GuildMode.GetGuildNameIcon(ts.guildName).name);
        photo.SetInfo(ts.id, ts.job, ts.turnLvl, ts.customIcon, true, false, ts.sex, true);
        UpdateBtnState(ts);
        // Has to follow UpdateBtnState, so that the grid is laid out for the buttons that are now
        // showing.
        BtnGrid.Reposition();
    }

    void UpdateBtnState(PTeamMember ts)
    {
        // A leader sees only removal on a robot, and removal, handover and the three social
        // buttons on a player. On oneself there is only leaving. An ordinary member sees the
        // social buttons on other players, and on the leader also the request to take over.
        bool leads = TeamMode.Instance.IsLeader(), self = ts.id == MeVo.instance.Id, player = !self && !TeamMode.IsRobot(ts.id);
        btn_Roll.SetActive(leads && !self);
        btn_SiLiao.Owner.Active = btn_Cheack.Owner.Active = btn_AddFriend.Owner.Active = player;
        btn_Change.SetActive(leads && player);
        btn_Exit.SetActive(self);
        btn_requestChange.SetActive(!leads && player && ts.pos == TeamMode.LeaderPos);
    }

    void HideMenu() => TeamMembersManagementView.Active = false;

    void OnRoll(SceneObject go) => TeamControl.Instance.KickOther(CurPTeamMember.id);
    void OnSiLiao(SceneObject go) => ChatMode.Instance.requestChatRoleInfo(CurPTeamMember.id, PrivateChat);
    void OnCheack(SceneObject go) => OtherInfoView.Instance.OpenView(CurPTeamMember.id);
    void OnAddFriend(SceneObject go) => FriendControl.Instance.SendFriendAskInfo(CurPTeamMember.id);
    void OnChange(SceneObject go) => TeamControl.Instance.TeamTransferLeader(CurPTeamMember.id);
    void OnExit(SceneObject go) => OnCf(go);
    void OnrequestChange(SceneObject go) => TeamControl.Instance.RequestTeamTransferLeader();
}
