/*
 * Handles the chat's messages to and from the server. NetListener ties each command to its
 * handler; the Req methods send requests, and the Fun methods read the answers and pass them to
 * the modes and views. Spoken lines, dice rolls, notices and rumours are each turned into a ChatVo
 * and go through SendChatMsg, while private messages go to PrivateChatMode. Two fields, roleIdTemp
 * and roleIdParise, carry the player of a request over to its answer. Incoming lines are first
 * held against the black list, the block list and the player's channel settings.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>Server traffic of the chat.</summary>
public sealed partial class ChatControl : BaseControl<ChatControl>
{
    const int GuildAssistCall = 2;
    /// <summary>
    /// Values of a rumour's showType, compared as whole numbers and not as flags. 1 goes to the
    /// chat alone, 2 to the strips alone; 4 goes to the chat and the announcement strip, and also
    /// to the strips that its row names.
    /// </summary>
    const byte OnlyInChat = 1, NotInChat = 2, AlsoAnnounced = 4;
    const uint NoticeStrip = 1, AnnouncementStrip = 2;
    const int WithOwnText = 1, ChannelOff = 2, PraisedEquipment = 1, ElfEquipment = 26, LastWornKind = 6;

    /// <summary>Whose equipment was last asked for, and last praised.</summary>
    public ulong roleIdTemp, roleIdParise;
    /// <summary>
    /// Starts at minus infinity so that the first request is never held back, whatever the clock
    /// says.
    /// </summary>
    double lastChatEquipShowCd = double.NegativeInfinity;

    /// <summary>So much happens on these maps that they have rumours of their own, and show them faster.</summary>
    public static bool IsCrowdedMap =>
        MapParser.Instance is { IsPUBGMap: true } or { IsKingWarFinals: true } or { IsGuildPreBattleMap: true };

    /// <summary>
    /// Compared with IsCrowdedMap when a rumour arrives: on crowded maps only these two reach the
    /// strips, and elsewhere all but these two.
    /// </summary>
    static bool IsForCrowdedMaps(uint rumor) => rumor is 52001 or 52002;

    /// <summary>
    /// Each handler reads the message type of its own command number, so a command and its handler
    /// have to be changed together.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_10_1, Fun_10_1);
        AppNet.main.addCMD(CMD.CMD_10_2, Fun_10_2);
        AppNet.main.addCMD(CMD.CMD_10_3, Fun_10_3);
        AppNet.main.addCMD(CMD.CMD_10_6, Fun_10_6);
        AppNet.main.addCMD(CMD.CMD_10_7, Fun_10_7);
        AppNet.main.addCMD(CMD.CMD_10_10, Fun_10_10);
        AppNet.main.addCMD(CMD.CMD_10_20, Fun_10_20);
        AppNet.main.addCMD(CMD.CMD_10_21, Fun_10_21);
        AppNet.main.addCMD(CMD.CMD_10_22, Fun_10_22);
        AppNet.main.addCMD(CMD.CMD_10_23, Fun_10_23);
        AppNet.main.addCMD(CMD.CMD_10_24, Fun_10_24);
        AppNet.main.addCMD(CMD.CMD_10_31, Fun_10_31);
        AppNet.main.addCMD(CMD.CMD_10_35, Fun_10_35);
        AppNet.main.addCMD(CMD.CMD_10_36, Fun_10_36);
        AppNet.main.addCMD(CMD.CMD_10_37, Fun_10_37);
        AppNet.main.addCMD(CMD.CMD_10_40, Fun_10_40);
        AppNet.main.addCMD(CMD.CMD_10_50, Fun_10_50);
        AppNet.main.addCMD(CMD.CMD_10_51, Fun_10_51);
        AppNet.main.addCMD(CMD.CMD_10_52, Fun_10_52);
        AppNet.main.addCMD(CMD.CMD_10_53, Fun_10_53);
        AppNet.main.addCMD(CMD.CMD_10_56, Fun_10_56);
    }

    // ---- requests

    public void ReqChatShow(uint id, byte chatType) => Send(Module_10.write_10_50(id, chatType));

    public void ReqShowEquip(uint id, byte chatType)
    {
        // With a ChatCD of 5, a request at 100 blocks another at 104 but not at 105. The time is
        // noted on sending, so a request that the server refuses also starts the wait. ReqChatShow
        // called directly is not held back.
        if (Platform.Clocks.Game - lastChatEquipShowCd < ChatMode.ChatCD)
        {
            MessageManager.Show(Word("ChatControl_900"));
            return;
        }
        lastChatEquipShowCd = Platform.Clocks.Game;
        ReqChatShow(id, chatType);
    }

    public void ReqShowEquipInfo(ulong roleId, uint id)
    {
        // Set before the request goes out, because Fun_10_51 takes the owner from this field and
        // not from the answer.
        roleIdTemp = roleId;
        Fetch(Module_10.write_10_51(roleId, id));
    }

    public void ReqParise(ulong roleId, byte type, uint id)
    {
        // Fun_10_52 compares this with the player's own id, since the answer is read only for its
        // type and id.
        roleIdParise = roleId;
        Send(Module_10.write_10_52(roleId, type, id));
    }

    public void SenGM(string command)
    {
        // Done before the comparison below, so "cdm" and "#cdm" have the same effect.
        if (!command.StartsWith('#')) command = "#" + command;
        if (command == "#cdm") MallMode.Instance.UpdateLimitRepuCount();
        Send(Module_10.write_10_57(command));
    }

    // ---- answers

    void Fun_10_1(INetData data)
    {
        var reply = data.Read<ChatReqMsg_10_1>();
        // The order matters: code 1 brings its own wording, another code with a remaining time
        // shows that time, and what is left goes to Accepted. Code 7 with remCd 30 shows "30" and
        // the text of ChatControl_100. The input is emptied only on acceptance, so refused words
        // can be sent again.
        if (reply.code == WithOwnText) MessageManager.ShowError(UILabel.Literal(reply.codeMsg));
        else if (reply.code != 0 && reply.remCd != 0) MessageManager.ShowError(reply.remCd + Word("ChatControl_100"));
        else if (Accepted(reply.code)) ChatView.Instance.EmptyInput();
    }

    void Fun_10_2(INetData data)
    {
        var reply = data.Read<ChatPrivateChatMsg_10_2>();
        if (!Accepted(reply.code)) return;
        PrivateChatMode.Instance.AddPrivChatMsg(reply);
        // The friend window may not be there when the answer comes, so its input is checked before
        // it is emptied.
        if (FriendView.Instance.msgInput is { } input && input.Alive()) input.value = "";
    }

    void Fun_10_3(INetData data)
    {
        var push = data.Read<ChatContentPushMsg_10_3>();
        var channel = (ChatType)push.chatType;
        // The black list goes by name and holds for every channel, private ones included, which is
        // why this stands before the private branch. The block list goes by id and counts only in
        // the world and guild channels.
        if (IsBlackListMan(push.senderName) || channel is ChatType.World or ChatType.Guild && IsBlockList(push.senderId)) return;
        if (channel == ChatType.SiLiao)
        {
            PrivateChatMode.Instance.AddPrivChatMsg(push);
            return;
        }
        // Stands after the private branch, so neither test touches private messages. A line
        // dropped here gets no speech bubble on the map either.
        if (!IsValidMsg(push.chatType) || IsSwitchedOff(channel)) return;
        // In a story the other players are out of sight, and their words would be anybody's.
        if (channel == ChatType.World && !MapMode.Instance.IsChangingScene && !MapMode.InStory && push.soundId == "")
            AppMap.Instance.GetPlayer($"{push.senderId}")?.Speak(push.content, (int)push.bubble, 0);
        var line = LineOf(push);
        // The line is entered into the chat before ChatMode is told that it is the player's own.
        SendChatMsg(line);
        if (line.IsMine) ChatMode.Instance.NoteOwnLine(line);
    }

    void Fun_10_6(INetData data) => SendNoticeMsg(data.Read<ChatSysAnounceMsg_10_6>().content);

    void Fun_10_7(INetData data)
    {
        var reply = data.Read<ChatRumorMsg_10_7>();
        string text = GetRumorText(reply, out int type);
        // A call for guild help goes to its own view and skips both the strips and the ordinary
        // chat line.
        if (type == GuildAssistCall)
        {
            ChatView.Instance.sendGuildAssistSeek(text);
            return;
        }
        if (reply.showType == AlsoAnnounced) ChatMode.Instance.UpdateMainChatSys(text);
        // Rumour 52001 on an ordinary map, or any other rumour on a crowded one, fails the
        // comparison and is kept off the strips, but still reaches the chat below unless showType
        // is 2.
        if (reply.showType != OnlyInChat && IsCrowdedMap == IsForCrowdedMaps(reply.typeId))
        {
            // Without a row nobody knows which strips are meant; the method ends here and adds no
            // chat line.
            if (BaseDataMgr.instance.GetDataById<SysRumor>(reply.typeId) is not { } template)
            {
                Log.Error($"10/7 names the rumour {reply.typeId}, which has no row");
                return;
            }
            // A row may name several places; numbers other than 1 and 2 are passed over.
            foreach (uint place in template.pos)
                if (place == AnnouncementStrip) ChatMode.Instance.UpdateMainChatSys(text);
                else if (place == NoticeStrip) NoticeMode.Instance.AddNotice(NoticeType.Rumor, text);
        }
        if (reply.showType != NotInChat) SendRumorMsg(text, reply);
    }

    void Fun_10_10(INetData data)
    {
        var reply = data.Read<ChatBasicInfoReqMsg_10_10>();
        // The update is run by a timer of zero delay that belongs to the session, and not within
        // this handler.
        if (Accepted(reply.code)) Platform.Timers.After(0, () => ChatMode.Instance.UpdateOtherInfo(reply), Main.Session);
    }

    void Fun_10_20(INetData data)
    {
        var reply = data.Read<ChatSoundConfigMsg_10_20>();
        (ChatMode.Instance.SoundUrl, ChatMode.Instance.Token) = (reply.soundUrl, reply.soundKey);
    }

    void Fun_10_21(INetData data)
    {
        var reply = data.Read<ChatRollDiceMsg_10_21>();
        if (!Accepted(reply.code)) return;
        // A roll travels as a line with a roll value and no typed content. ChatItem2 shows the die
        // for a roll other than 0, so a player's text cannot imitate it.
        var line = ChatVoFactory.GetChatVo();
        (line.chatType, line.senderId, line.senderName, line.roll) = (reply.chatType, reply.roleId, reply.roleName, reply.point);
        (line.senderSex, line.senderJob, line.senderLvl, line.senderVip) = (reply.roleSex, reply.roleJob, reply.roleLvl, reply.roleVip);
        (line.camp, line.senderCustomIcon) = (reply.roleCamp, reply.customIcon);
        SendChatMsg(line);
        if (line.IsMine) ChatMode.Instance.NoteOwnRoll(line.Channel);
    }

    void Fun_10_22(INetData data)
    {
        PrivateChatMode.Instance.UpdateStanger(data.Read<ChatStangerMsg_10_22>().list);
    }

    void Fun_10_23(INetData data) => PrivateChatMode.Instance.UpdateOffLineMsg(data.Read<ChatOfflineWordsMsg_10_23>());
    void Fun_10_24(INetData data) => MessageManager.Show(Word("ChatControl_600", data.Read<ChatAddExpMsg_10_24>().n));

    void Fun_10_31(INetData data)
    {
        if (Accepted(data.Read<ChatReportMsg_10_31>().code)) MessageManager.Show(Word("ChatControl_200"));
    }

    void Fun_10_35(INetData data) => ChatMode.Instance.UpdateBlockList(data.Read<ChatBlockListMsg_10_35>().list);

    void Fun_10_36(INetData data)
    {
        var reply = data.Read<ChatBlockMsg_10_36>();
        if (!Accepted(reply.code)) return;
        ChatMode.Instance.AddRoleToBlockList(reply.roleId, "");
        // Comes after the block list has changed, so that the check for unread messages sees the
        // new entry.
        PrivateChatMode.Instance.checkPrivMsgUnRead();
        if (ChatMode.Instance.showBlockBackTips) MessageManager.Show(Word("ChatControl_300"));
    }

    void Fun_10_37(INetData data)
    {
        var reply = data.Read<ChatBlockCancelMsg_10_37>();
        if (!Accepted(reply.code)) return;
        ChatMode.Instance.RemoveRoleFromBlockList(reply.roleId);
        if (ChatMode.Instance.showBlockBackTips) MessageManager.Show(Word("ChatControl_400"));
        OtherPropertyView.Instance.updatePanel();
    }

    void Fun_10_40(INetData data)
    {
        // A missing or empty text shows nothing. Literal keeps the server's words from being read
        // as markup.
        if (data.Read<ChatCustomErrorMsg_10_40>().text is { Length: > 0 } text) ErrorCodeManager.ShowError(UILabel.Literal(text));
    }

    void Fun_10_50(INetData data)
    {
        var reply = data.Read<ChatShowMsg_10_50>();
        // A refused answer or an id without an equipment row ends here, before any line is made.
        if (!Accepted(reply.code) || BaseDataMgr.instance.getEquipVo(reply.goodsId) is not { } equip) return;
        if (reply.roleId == MeVo.instance.Id) MessageManager.Show(Word("ChatControl_700"));
        string name = Bracketed(GoodsConst.GetEquiptNameByTransLv(reply.goodsId, reply.transLvl));
        // The text is a link that carries the owner's id and the item's id, with the bracketed
        // name in the item's colour. It enters the chat by ChatMode.AddMsg and not by SendChatMsg.
        string text = Word("ChatControl_1000", ChatConstant.LINK_TAG_EQUIPT, reply.roleId, reply.id,
            ColorUtils.GetColorText(GoodsConst.ConvertColorFormat(equip.color, false), name));
        ChatMode.Instance.AddMsg(reply.roleId, reply.name, reply.turnLvl, reply.sex, reply.job, reply.lvl, reply.vip, text,
            (ChatType)reply.chatType, reply.bubble);
    }

    void Fun_10_51(INetData data)
    {
        var reply = data.Read<ChatGetShowMsg_10_51>();
        // A refusal clears the owner, so that no later reader takes the id of a failed request.
        if (!Accepted(reply.code)) roleIdTemp = 0;
        else if (reply.goodsInfo is [var goods, ..] && BaseDataMgr.instance.getEquipVo(goods.goodsId) is { } equip)
        {
            // The elf test has to come first, because 26 is also above 6 and would open the wrong
            // window. Type 26 opens the elf window, 7 the one for other equipment, and 6 the full
            // one, which is also given the owner and the first entry of equipList.
            if (equip.type == ElfEquipment) ElfEquipTipsView.Instance.OpenView(goods, ElfEquipTipsView.ButtonType.None, null);
            else if (equip.type > LastWornKind) OtherEquipTipsView.Instance.OpenView(goods, Vector3.Zero, EquiptTipsState.NoBtns, false);
            else
                EquiptTipsView.Instance.OpenViewByVo(goods, EquiptTipsState.NoBtns, PopupRule.B_ManualRule, 0, 0, roleIdTemp, true,
                    reply.equipList.FirstOrDefault(), 0, null);
        }
    }

    void Fun_10_52(INetData data)
    {
        var reply = data.Read<ChatPraiseMsg_10_52>();
        if (!Accepted(reply.code)) return;
        ChatMode.Instance.ShowRoleId = 0;
        MessageManager.Show(Word("ChatControl_800"));
        // Listeners get the type and id as a pair of numbers. Praise for one's own equipment does
        // not send this event.
        if (roleIdParise != MeVo.instance.Id)
            ChatMode.Instance.DataUpdateWithParam(ChatMode.UPDATE_PRAISE2, new uint[] { reply.type, reply.id });
    }

    void Fun_10_53(INetData data)
    {
        var reply = data.Read<ChatUpdatePraiseMsg_10_53>();
        // The stored praise changes only for equipment that GetEquipPGoodsInfoById finds; the
        // event below goes out for every type.
        if (reply.type == PraisedEquipment) GoodsConst.GetEquipPGoodsInfoById(reply.id)?.praise = reply.praise;
        ChatMode.Instance.DataUpdateWithParam(ChatMode.UPDATE_PRAISE, new uint[] { reply.type, reply.id });
    }

    void Fun_10_56(INetData data)
    {
        // A start time of 0 means that there is nothing to join, and the button is closed; any
        // other value opens it.
        ChatMode.Instance.RobberStartTime = data.Read<ChatInviteMsg_10_56>().startTime;
        MainBottomView.Instance.BallonToolTip.OpenRobberTreasureBtn(ChatMode.Instance.RobberStartTime != 0);
    }

    // ---- who is heard

    public bool IsValidMsg(byte channel) => (ChatType)channel is ChatType.World or ChatType.TeamSiLiao or ChatType.Guild or ChatType.Team
        or ChatType.LaBa or ChatType.SiLiao or ChatType.WorldServer or ChatType.RedPacketReplay;

    /// <summary>
    /// While the list is not loaded, nobody counts as blacklisted.
    /// </summary>
    public bool IsBlackListMan(string name) => FriendMode.Instance.blacksList?.Exists(one => one.name == name) == true;
    public bool IsBlockList(ulong roleId) => ChatMode.Instance.FindBlockListById(roleId) != null;

    /// <summary>
    /// A channel is off only when its setting is exactly 2; any other value leaves it on. Channels
    /// without a setting fall to 0 and cannot be switched off.
    /// </summary>
    static bool IsSwitchedOff(ChatType channel) => channel switch
    {
        ChatType.World => LocalVarManager.GetInt("Chat_RecieveZongHeChannel"),
        ChatType.Guild => LocalVarManager.GetInt("Chat_RecieveZhenYingChannel"),
        ChatType.Team => LocalVarManager.GetInt("Chat_RecieveTeamChannel"),
        _ => 0,
    } == ChannelOff;

    // ---- lines

    static ChatVo LineOf(ChatContentPushMsg_10_3 push)
    {
        // IsTyped marks words that a player wrote; system lines made by CreateSystemMsgChatVo do
        // not set it. Of the goods sent along only the first is kept, and it is null when there
        // are none.
        var line = ChatVoFactory.GetChatVo();
        (line.time, line.chatType, line.content, line.IsTyped) = ((int)push.time, push.chatType, push.content, true);
        (line.senderId, line.serverId, line.senderName, line.nationId) = (push.senderId, push.serverId, push.senderName, push.senderNation);
        (line.senderSex, line.senderJob, line.senderLvl, line.senderVip) = (push.senderSex, push.senderJob, push.senderLvl, push.senderVip);
        (line.senderCustomIcon, line.camp, line.turnLvl) = (push.senderCustomIcon, push.senderCamp, (byte)push.turnLvl);
        (line.sound, line.soundLen, line.goods) = (push.soundId, push.soundLen, push.goodsList.FirstOrDefault());
        (line.bubble, line.title) = (push.bubble, push.senderFpTitle);
        return line;
    }

    public void SendNoticeMsg(string content)
    {
        // A notice takes both ways: into the chat window as a system line, and onto the
        // announcement strip.
        SendChatMsg(CreateSystemMsgChatVo(content, (byte)ChatType.System));
        ChatMode.Instance.UpdateMainChatSys(content);
    }

    public void SendRumorMsg(string text, ChatRumorMsg_10_7 reply)
    {
        var line = CreateSystemMsgChatVo(text, reply.channel);
        // The rumour's title stands in the place of a sender's name; without a row it is empty,
        // and ChatItem1 then shows no sender.
        line.senderName = BaseDataMgr.instance.GetSysRumor(reply.typeId)?.title ?? "";
        SendChatMsg(line);
    }

    public ChatVo CreateSystemMsgChatVo(string content, byte channel)
    {
        // SystemSender in place of a player's id marks the line as the system's, which SendChatMsg
        // and the items test by IsFromSystem.
        var line = ChatVoFactory.GetChatVo();
        (line.senderId, line.chatType, line.content) = (ChatVo.SystemSender, channel, content);
        return line;
    }

    /// <summary>The way of every line into the chat.</summary>
    public void SendChatMsg(ChatVo line)
    {
        // The sender of a system's line has a title for a name, which a player might bear too.
        if (!line.IsFromSystem) ChatMode.Instance.RememberName(line.senderName, line.senderId);
        // Set before the line is added, so whatever reacts to the new line already finds the tip
        // switched on.
        if (line.Channel == ChatType.Team) ChatMode.Instance.TeamTip = true;
        ChatMode.Instance.AddChatMsg(line);
        ChatMode.Instance.UpdateMainChatContent(line);
    }

    public void OpenChatUI(bool openFriendview)
    {
        MainBottomRightView.Instance.ShriftBottomRight(true);
        ChatView.Instance.OpenDefaultView(openFriendview);
    }
}
