/*
 * Shows the card of another player and carries out what its buttons offer. A click on a name finds
 * the chat line and asks the server about its sender; the answer reaches UpdateTanchang, which
 * fills the click fields, shows the card, sets the buttons that depend on friendship, blocking,
 * team and guild, and then lines them up. The button handlers act on those shared fields, many of
 * them after IsWithinReach has agreed. InitCard must have run first, because the layout uses the
 * places it records.
 */
namespace Realm.Game.Modules.Chat;

// The card of a player whose name was clicked.
public partial class ChatView
{
    const string Card = "go_root/TopPanel/tanchuang";
    const byte InviteFromChat = 4;

    [Child(Card)]                       SceneObject tanchuang;
    [Child(Card + "/photo/head")]       UISprite cardHead;
    [Child(Card + "/photo/lvl")]        UILabel cardLevel;
    [Child(Card + "/photo/name")]       UILabel cardName;
    [Child(Card + "/photo/id")]         UILabel cardId;
    [Child(Card + "/photo/guild")]      SceneObject cardGuild;
    [Child(Card + "/photo/guild/name")] UILabel cardGuildName;
    [Child(Card + "/btn_siliao")]       Button btn_siliao;
    [Child(Card + "/btn_xiangxi")]      Button btn_xiangxi;
    [Child(Card + "/btn_add")]          Button btn_add;
    [Child(Card + "/btn_flower")]       Button btn_flower;
    [Child(Card + "/btn_ivit")]         Button btn_ivit;
    [Child(Card + "/btn_pingbi")]       Button btn_pingbi;
    [Child(Card + "/btn_report")]       Button btn_report;
    [Child(Card + "/btn_contest")]      Button btn_contest;
    [Child(Card + "/btn_camp")]         Button btn_camp;
    [Child(Card + "/btn_power")]        Button btn_power;
    [Child(Card + "/btn_close")]        Button btn_closeCard;

    /// <summary>
    /// clickId runs ahead of the other fields: NameOnClick sets it at the click and InviteJoinTeam
    /// when a team must first be created, while the rest change when UpdateTanchang gets an answer.
    /// </summary>
    public ulong clickId, clickGuildID;
    public string clickName = "", guildName = "", clickCustomHead = "";
    public uint serverId;
    public ushort clickLvl;
    public byte clickJob, clickChangeJobLvl, clickSex;
    public bool m_isOnline;
    /// <summary>The line whose sender was clicked.</summary>
    public ChatVo? ClickChatVo;

    Button[] cardButtons = [];
    Vector3[] cardPlaces = [];

    void InitCard()
    {
        btn_siliao.onClick = OnPrivateChatClick;
        btn_xiangxi.onClick = XXZLOnClick;
        btn_flower.onClick = SendFlowerOnClick;
        // Holds until SetAddTeamInfo puts the real action in its place. The add and block buttons
        // get their clicks in the same way, from SetAddInfo and SetBlockInfo.
        btn_ivit.onClick = OnInviteClick;
        btn_report.onClick = ReportOnClick;
        btn_contest.onClick = OnContestClick;
        btn_camp.onClick = OnGuildClick;
        btn_power.onClick = OnPowerClick;
        btn_closeCard.onClick = GnCloseOnClick;
        tanchuang.ClosesOnEscape(HideCard);
        // The order here is the order in which visible buttons fill the places. The places are
        // read before LineUpCard has moved anything; read later, they would record shifted
        // positions. The close button is left out, so it stays where it is.
        cardButtons = [btn_siliao, btn_xiangxi, btn_add, btn_flower, btn_ivit, btn_pingbi, btn_contest, btn_report, btn_camp, btn_power];
        cardPlaces = [.. cardButtons.Select(button => button.Owner.LocalPosition)];
    }

    public void NameOnClick(SceneObject go)
    {
        // The line's id is the name of the object two levels above the clicked one. A name that is
        // no number, an unknown line, the player's own line and a system line are all ignored.
        if (!ChatMode.Instance.CheckCanInteractive(true) || !uint.TryParse(go.Parent?.Parent?.Name, out uint id)
            || getMsgById(id) is not { IsMine: false, IsFromSystem: false } line) return;
        // The card of another player must not act on this one before the answer has come.
        if (line.senderId != clickId) HideCard();
        (ClickChatVo, clickId) = (line, line.senderId);
        ChatMode.Instance.requestChatRoleInfo(clickId, ChatMode.ForCard);
    }

    public void UpdateTanchang(object sender, int code, object? param)
    {
        if (code != ChatMode.UPDATE_OTHER_INFO || param is not ChatBasicInfoReqMsg_10_10 info) return;
        (clickId, clickName, clickLvl, clickJob, clickSex) = (info.roleId, info.roleName, info.roleLvl, info.roleJob, (byte)info.sex);
        (clickCustomHead, clickChangeJobLvl, m_isOnline, serverId) = (info.customIcon, (byte)info.turnLvl, info.isOnline, info.serverId);
        (clickGuildID, guildName) = (info.guildId, GuildMode.GetGuildNameIcon(info.guildName).name);
        // An answer about someone other than the clicked line's sender drops that line, which also
        // hides the report button below.
        if (ClickChatVo?.senderId != clickId) ClickChatVo = null;
        cardId.text = Word("ChatView.Id", $"{clickId}");
        cardGuild.Active = clickGuildID != 0;
        cardGuildName.text = ChatText.Name(guildName);
        setGNViewVisible(true, false);
        SetAddInfo(info.relationStatus);
        SetBlockInfo(info.isBlock);
        SetAddTeamInfo(info.teamId);
        SetGuildBtn();
        btn_report.Owner.Active = ClickChatVo != null;
        // Must come last, since it counts the buttons that the steps above have switched on or
        // off.
        LineUpCard();
    }

    /// <summary>The buttons that show close ranks, and the card ends below the last.</summary>
    void LineUpCard()
    {
        int shown = 0;
        foreach (var button in cardButtons)
            if (button.Owner.Active) button.Owner.LocalPosition = cardPlaces[shown++];
        var (whole, ground) = (tanchuang.Get<UIWidget>()!, tanchuang.Find("bg")!.Get<UISprite>()!);
        // The ground loses the distance between the last used place and the last place of all:
        // with 8 of 10 buttons showing, that is from the eighth to the tenth. At least one button
        // must show, or the index would be -1.
        ground.height = whole.height - (int)(cardPlaces[shown - 1].Y - cardPlaces[^1].Y);
    }

    /// <param name="isChatMsg">Makes no difference.</param>
    public void setGNViewVisible(bool visible, bool isChatMsg)
    {
        if (!tanchuang.Alive()) return;
        tanchuang.Active = visible;
        if (!visible)
        {
            ClickChatVo = null;
            return;
        }
        cardLevel.text = Word("ChatView.Level", VoUtils.GetLevelString(clickLvl, false)[0]);
        cardName.text = ChatText.Name(clickName);
        cardHead.SetHeadIcon(clickCustomHead, clickJob, clickSex, clickChangeJobLvl);
    }

    void HideCard() => setGNViewVisible(false, false);
    public void GnCloseOnClick(SceneObject go) => HideCard();
    public void MsgBackgroundOnClick(SceneObject go) => HideCard();

    internal static void Offer(Button button, string word, UIWidgetContainer.VoidDelegate click)
    {
        button.FindInChild<UILabel>("lab")!.text = Word(word);
        button.onClick = click;
    }

    public void SetAddInfo(bool isFriend) =>
        Offer(btn_add, isFriend ? "FriendMode_300" : "FriendMode_200", isFriend ? DelOnClick : AddOnClick);

    public void SetBlockInfo(bool isBlocked) =>
        Offer(btn_pingbi, isBlocked ? "ChatView_5000" : "ChatView_5100", isBlocked ? RemoveBlockClick : BlockOnClick);

    public void SetAddTeamInfo(ulong teamId)
    {
        // Fixed when the answer comes, so that label and action agree; the player's own team and
        // leadership are read again at the click.
        bool applies = m_isOnline && teamId != 0 && TeamMode.Instance.MyTeamInfo == null;
        Offer(btn_ivit, applies ? "ChatView_6210" : "ChatView_6110", _ =>
        {
            if (!IsWithinReach()) return;
            // The order decides: an offline player is refused first, then comes applying to their
            // team. Someone without a team is invited whether or not the player leads one; someone
            // in a team is invited by a leader of another team, or by a player who has none by
            // now.
            if (!m_isOnline) ErrorCodeManager.ShowError(Word("ChatView_7010"));
            else if (applies) ApplyJoinTeam(teamId);
            else if (teamId == 0 || TeamMode.Instance.MyTeamInfo is not { } mine) InviteJoinTeam(clickId);
            else if (!TeamMode.Instance.IsLeader())
                ErrorCodeManager.ShowError(Word(mine.teamId == teamId ? "ChatView_9600" : "ChatView_9700"));
            else if (mine.teamId == teamId) ErrorCodeManager.ShowError(Word("ChatView_9400"));
            else InviteJoinTeam(clickId);
        });
    }

    public void SetGuildBtn()
    {
        ulong mine = MeVo.instance.guildId;
        btn_camp.Owner.Active = mine == 0 && clickGuildID != 0 && OpenLevelLimitManager.CheckOpenState(Function.Guild);
        // Without the first test, two players with no guild would match as 0 == 0.
        btn_power.Owner.Active = mine != 0 && mine == clickGuildID;
    }

    /// <summary>Whether the player of the card can be dealt with from here; says why not.</summary>
    bool IsWithinReach()
    {
        // A cross map refuses before the servers are compared, so there serverId plays no part.
        string? refusal = MapParser.Instance.IsCrossMap ? "ChatView_8800" : serverId != MeVo.instance.serverId ? "ChatView_8900" : null;
        if (refusal != null) MessageManager.Show(Word(refusal));
        return refusal == null;
    }

    // ---- its buttons

    public void OnPrivateChatClick(SceneObject go)
    {
        if (!IsWithinReach()) return;
        CloseView();
        ChatMode.Instance.requestChatRoleInfo(clickId, ChatMode.ForCard);
    }

    public void XXZLOnClick(SceneObject go)
    {
        OtherInfoView.Instance.OpenView(clickId);
        HideCard();
    }

    public void AddOnClick(SceneObject go)
    {
        if (!IsWithinReach()) return;
        FriendControl.Instance.SendFriendAskInfo(clickId);
        HideCard();
    }

    public void JWHYOnClick(SceneObject go)
    {
        if (IsWithinReach()) FriendControl.Instance.SendFriendAskByName(clickName);
    }

    public void DelOnClick(SceneObject go)
    {
        FriendControl.Instance.SendDeleteFriendInfo(clickId);
        HideCard();
    }

    public void BlockOnClick(SceneObject go)
    {
        if (!IsWithinReach()) return;
        // Copied because the card closes at once and another click may change the fields before
        // the player confirms.
        var (id, name) = (clickId, clickName);
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5600", ChatText.Name(name)), ConfirmCommands.OK_CANCEL,
            () => ChatMode.Instance.SendBlockPlayer(id, name, true));
        HideCard();
    }

    public void RemoveBlockClick(SceneObject go)
    {
        if (!IsWithinReach()) return;
        RemoveBlock(clickId);
        HideCard();
    }

    /// <summary>Other windows ask too, about players whose card was never shown: only the card's own player has its server.</summary>
    public void RemoveBlock(ulong roleId)
    {
        // For anyone but the card's player, serverId says nothing, so the check is made on a cross
        // map alone, where it refuses without reading serverId.
        if ((roleId == clickId || MapParser.Instance.IsCrossMap) && !IsWithinReach()) return;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5700"), ConfirmCommands.OK_CANCEL,
            () => ChatMode.Instance.SendRemoveBlockPlayer(roleId, true));
    }

    public void OnInviteClick(SceneObject go) => IsWithinReach();

    public void ApplyJoinTeam(ulong teamId) => TeamControl.Instance.ApplyTeam((uint)teamId);

    public void InviteJoinTeam(ulong roleId)
    {
        // Nobody can be invited before the team exists, so clickId and the flag keep the
        // invitation for later; both are set before the team is requested.
        if (TeamMode.Instance.MyTeamInfo == null)
        {
            (clickId, TeamMode.Instance.needInviteAfterCreateTeam) = (roleId, true);
            TeamControl.Instance.CreateTeam(MeVo.instance.mapId, true);
        }
        else if (TeamMode.Instance.IsTeamFull()) MessageManager.Show(Word("ChatView_9800"));
        else TeamControl.Instance.Invite(InviteFromChat, roleId, false);
    }

    public void OnGuildClick(SceneObject go)
    {
        if (IsWithinReach() && clickGuildID != 0) GuildMode.Instance.JoinGuild(clickGuildID);
    }

    void OnContestClick(SceneObject go)
    {
        if (IsWithinReach()) ContestControl.Instance.Request172_1(clickId);
    }

    void OnPowerClick(SceneObject go)
    {
        CloseView();
        // Read after CloseView, so closing must leave clickId as it is.
        TransPowerControl.Instance.requset2(clickId);
    }

    public void SendFlowerOnClick(SceneObject go)
    {
        FlowerView.Instance.OpenView(clickId);
        HideCard();
    }

    public void ReportOnClick(SceneObject go)
    {
        if (ClickChatVo == null) return;
        // The card stays open while the question stands, because HideCard clears the line to be
        // reported. If the card is closed meanwhile, confirming sends nothing; either answer then
        // hides it.
        ConfirmMgr.Instance.ShowCommonAlert(Word("ChatView_5800", ChatText.Name(clickName)), ConfirmCommands.OK_CANCEL, () =>
        {
            if (ClickChatVo is { } line) ChatMode.Instance.SendReportPlayer(line.senderId, line.content);
            HideCard();
        }, Word("ConfirmView.Ok"), HideCard, Word("ConfirmView.Cancel"));
    }
}
