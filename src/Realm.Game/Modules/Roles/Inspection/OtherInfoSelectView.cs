/*
 * Shows a short card of another player with buttons for chat, details, friendship, team, guild,
 * contest, blocking and power. InitOpenView stores the server's message and opens the view, and
 * UpdateUIInfo then draws the card from that message. Later news from FriendMode and ChatMode
 * reaches DataUpdated, which turns the friend and block buttons round without a new message. The
 * clicks take their player from the stored message, mostly by RoleId.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>All that can be done with another player, under the card that the server sent of it.</summary>
public sealed class OtherInfoSelectView : BaseView<OtherInfoSelectView>
{
    const byte InviteOne = 4;

    public override string url => "UI/Chat/OtherInfoSelectView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool CanCloseByMask => true;

    [Child("photo/head")]       UISprite m_headIcon;
    [Child("photo/name")]       UILabel m_name;
    [Child("photo/lvl")]        UILabel m_level;
    [Child("photo/id")]         UILabel m_id;
    [Child("photo/guild/name")] UILabel m_guildName;
    [Child("btn_siliao")]       Button btn_gn_sl;
    [Child("btn_xiangxi")]      Button btn_gn_xxzl;
    [Child("btn_add")]          Button btn_add;
    [Child("btn_invite")]       Button btn_iniv;
    [Child("btn_contest")]      Button btn_contest;
    [Child("btn_pingbi")]       Button btn_block;
    [Child("btn_camp")]         Button btn_guild;
    [Child("btn_power")]        Button btn_power;

    /// <summary>
    /// It starts as an empty message, so that RoleId can be read before a card has been shown.
    /// Closing does not reset it, and so handlers that close first still reach the right player.
    /// </summary>
    ChatBasicInfoReqMsg_10_10 m_roleInfo = new();

    ulong RoleId => m_roleInfo.roleId;

    public void InitOpenView(ChatBasicInfoReqMsg_10_10 roleInfo)
    {
        // Stored before the opening, since HandleAfterOpenView draws from it.
        m_roleInfo = roleInfo;
        OpenView();
    }

    public override void Init()
    {
        (btn_gn_sl.onClick, btn_gn_xxzl.onClick, btn_power.onClick) = (OnPrivateChatClick, XXZLOnClick, OnPowerClick);
        btn_contest.onClick = _ => ContestControl.Instance.Request172_1(RoleId);
        btn_guild.onClick = _ => GuildMode.Instance.JoinGuild(m_roleInfo.guildId);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FriendMode.Instance, DataUpdated);
        Listen(ChatMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => UpdateUIInfo();

    /// <summary>It stays open while a friend is removed or a block lifted.</summary>
    public override void DataUpdated(object sender, int code)
    {
        // The message is a snapshot from the opening, so the present state is looked up in the
        // lists instead. A FriendMode sender is accepted with any code, ChatMode only with
        // UPDATE_UNBLOCKED.
        if (sender is FriendMode) SetAddInfo(FriendMode.Instance.findFriend(RoleId) != null);
        else if (code == ChatMode.UPDATE_UNBLOCKED) SetBlockInfo(ChatMode.Instance.FindBlockListById(RoleId) != null);
    }

    public void UpdateUIInfo()
    {
        SetAddTeamInfo(m_roleInfo.teamId);
        SetAddInfo(m_roleInfo.relationStatus);
        SetBlockInfo(m_roleInfo.isBlock);
        SetGuildBtn();
        InitRoleInfo();
    }

    public void InitRoleInfo()
    {
        var role = m_roleInfo;
        m_name.text = ChatText.Name(role.roleName);
        (m_level.text, m_id.text) = (role.roleLvl.ToString(), role.roleId.ToString());
        m_guildName.text = role.guildId != 0 ? ChatText.Name(GuildMode.GetGuildNameIcon(role.guildName).name)
            : Word("OtherInfoSelectView_600");
        m_headIcon.SetHeadIcon(role.customIcon, role.roleJob, (byte)role.sex, (byte)role.turnLvl);
    }

    /// <summary>
    /// Caption and handler change together, so that the button does what it says: true means a
    /// friend, whom a click removes.
    /// </summary>
    public void SetAddInfo(bool state) =>
        ChatView.Offer(btn_add, state ? "FriendMode_300" : "FriendMode_200", state ? OnDeleteClick : OnAddClick);

    public void SetBlockInfo(bool state) =>
        ChatView.Offer(btn_block, state ? "ChatView_5000" : "ChatView_5100", state ? _ => RemoveBlock(RoleId) : OnBlockClick);

    public void SetGuildBtn()
    {
        ulong mine = MeVo.instance.guildId;
        // Joining is offered only to a player without a guild, and only if the other one has one.
        btn_guild.SetActive(mine == 0 && m_roleInfo.guildId != 0);
        btn_power.SetActive(mine == m_roleInfo.guildId);
    }

    public void SetAddTeamInfo(ulong teamid)
    {
        // The caption speaks of applying only if the other is online and in a team while the
        // player has none; otherwise it speaks of inviting. The team's id is fixed here, but the
        // player's own team is read again at the click.
        bool applies = m_roleInfo.isOnline && teamid != 0 && TeamMode.Instance.MyTeamInfo == null;
        ChatView.Offer(btn_iniv, applies ? "ChatView_6210" : "ChatView_6110", _ => OnTeamClick(teamid));
    }

    // ---- clicks

    void OnTeamClick(ulong theirs)
    {
        var mine = TeamMode.Instance.MyTeamInfo;
        bool leads = TeamMode.Instance.IsLeader();
        // The first case that fits decides. An offline player is refused at once; if either side
        // has no team, nothing stands in the way. Within one team the click is refused, with a
        // word that depends on who leads. Between two teams only a leader may go on: with team 5
        // against team 7, the leader of 5 invites and a member gets an error.
        string? refusal = !m_roleInfo.isOnline ? "ChatView_7010"
            : theirs == 0 || mine == null ? null
            : mine.teamId == theirs ? leads ? "OtherInfoSelectView_100" : "OtherInfoSelectView_300"
            : leads ? null : "OtherInfoSelectView_400";
        if (refusal != null) ErrorCodeManager.ShowError(Word(refusal));
        else if (theirs != 0 && mine == null) ApplyJoinTeam((uint)theirs);
        else
        {
            InviteJoinTeam(RoleId);
            // Here mine still tells how things stood before the click, even though InviteJoinTeam
            // may have asked for a new team meanwhile.
            if (mine == null) CloseView();
        }
    }

    public void ApplyJoinTeam(uint teamId) => TeamControl.Instance.ApplyTeam(teamId);

    public void InviteJoinTeam(ulong id)
    {
        // An invitation needs a team, so one is requested first if the player has none.
        if (TeamMode.Instance.MyTeamInfo == null) TeamControl.Instance.CreateTeam(MapParser.Instance.MapId, true);
        if (TeamMode.Instance.IsTeamFull()) MessageManager.Show(Word("OtherInfoSelectView_700"));
        else TeamControl.Instance.Invite(InviteOne, id, false);
    }

    void OnPrivateChatClick(SceneObject go)
    {
        CloseView();
        ChatMode.Instance.requestChatRoleInfo(RoleId, ChatMode.ForCard);
        RankView.Instance.CloseView();
        HireMinersView.Instance.CloseView();
    }

    void XXZLOnClick(SceneObject go)
    {
        RankView.Instance.CloseView();
        // The window opens later, with the server's answer; for the player's own id OtherInfoView
        // leads to RoleView instead.
        OtherInfoView.Instance.OpenView(RoleId);
        CloseView();
    }

    void OnAddClick(SceneObject go)
    {
        FriendControl.Instance.SendFriendAskInfo(RoleId);
        CloseView();
    }

    /// <summary>
    /// The card stays, and DataUpdated turns the button back into the one for adding.
    /// </summary>
    void OnDeleteClick(SceneObject go) => FriendControl.Instance.SendDeleteFriendInfo(RoleId);

    void OnBlockClick(SceneObject go)
    {
        // The confirmation is answered after the card has closed, when m_roleInfo may already hold
        // another player. The local keeps the one who was asked about.
        var role = m_roleInfo;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5600", ChatText.Name(role.roleName)), ConfirmCommands.OK_CANCEL,
            () => ChatMode.Instance.SendBlockPlayer(role.roleId, role.roleName, true));
        CloseView();
    }

    /// <summary>
    /// The id is a parameter for the same reason: the callback keeps the player of the click,
    /// whichever card is shown when it runs.
    /// </summary>
    public void RemoveBlock(ulong roleId) => ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5700"), ConfirmCommands.OK_CANCEL,
        () => ChatMode.Instance.SendRemoveBlockPlayer(roleId, true));

    void OnPowerClick(SceneObject go)
    {
        CloseView();
        TransPowerControl.Instance.requset2(RoleId);
    }

    /// <summary>For scripts: no button offers it.</summary>
    public void SendFlowerOnClick(SceneObject go)
    {
        FlowerView.Instance.OpenView(RoleId);
        CloseView();
    }

    /// <summary>For scripts: it closes either way.</summary>
    public void setGNViewVisible(bool visible) => CloseView();
}
