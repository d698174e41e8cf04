/*
 * Answers the server's messages about membership, posts, skills, gifts and the player's own
 * standing in the guild, and sends some of the requests. NetListener ties the commands to handlers
 * and has to run before an answer can be handled; it also starts the part for activities. A
 * typical handler reads its message, returns if Accepted turns the code down, and passes the data
 * to GuildMode, whose events the views listen to. The player's own guild id is kept in MeVo:
 * founding, leaving and the notice 4/34 write it and then call NotifyGuildIdChanged.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>Server traffic of the guild: who is in it and who leads it. What a guild does together has its own file.</summary>
public sealed partial class GuildControl : BaseControl<GuildControl>
{
    /// <summary>The colour of a guild's name and of what can be tapped, in a call for members.</summary>
    const string NameColor = "[00aeee]", LinkColor = "[00cc2d]";
    /// <summary>
    /// What UpdateState is given for the states 1 to 3 once the server has accepted the act that
    /// belongs to them.
    /// </summary>
    const byte Used = 2;

    /// <summary>
    /// A new handler does nothing until it has a line here. Fun_31_34, Fun_31_35 and Fun_31_43 have
    /// none, and their Unregistered attributes say where the same knowledge comes from.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_31_1, Fun_31_1);
        AppNet.main.addCMD(CMD.CMD_31_2, Fun_31_2);
        AppNet.main.addCMD(CMD.CMD_31_3, Fun_31_3);
        AppNet.main.addCMD(CMD.CMD_31_4, Fun_31_4);
        AppNet.main.addCMD(CMD.CMD_31_5, Fun_31_5);
        AppNet.main.addCMD(CMD.CMD_31_6, Fun_31_6);
        AppNet.main.addCMD(CMD.CMD_31_7, Fun_31_7);
        AppNet.main.addCMD(CMD.CMD_31_8, Fun_31_8);
        AppNet.main.addCMD(CMD.CMD_31_9, Fun_31_9);
        AppNet.main.addCMD(CMD.CMD_31_10, Fun_31_10);
        AppNet.main.addCMD(CMD.CMD_31_11, Fun_31_11);
        AppNet.main.addCMD(CMD.CMD_31_12, Fun_31_12);
        AppNet.main.addCMD(CMD.CMD_31_13, Fun_31_13);
        AppNet.main.addCMD(CMD.CMD_31_14, Fun_31_14);
        AppNet.main.addCMD(CMD.CMD_31_15, Fun_31_15);
        AppNet.main.addCMD(CMD.CMD_31_17, Fun_31_17);
        AppNet.main.addCMD(CMD.CMD_4_34, Fun_4_34);
        AppNet.main.addCMD(CMD.CMD_3_64, CMD_3_64);
        AppNet.main.addCMD(CMD.CMD_31_20, Fun_31_20);
        AppNet.main.addCMD(CMD.CMD_31_21, Fun_31_21);
        AppNet.main.addCMD(CMD.CMD_31_22, Fun_31_22);
        AppNet.main.addCMD(CMD.CMD_31_30, Fun_31_30);
        AppNet.main.addCMD(CMD.CMD_31_36, Fun_31_36);
        AppNet.main.addCMD(CMD.CMD_31_37, Fun_31_37);
        AppNet.main.addCMD(CMD.CMD_31_38, Fun_31_38);
        AppNet.main.addCMD(CMD.CMD_31_42, Fun_31_42);
        AppNet.main.addCMD(CMD.CMD_31_44, Fun_31_44);
        AppNet.main.addCMD(CMD.CMD_31_45, Fun_31_45);
        AppNet.main.addCMD(CMD.CMD_31_46, Fun_31_46);
        AppNet.main.addCMD(CMD.CMD_31_47, Fun_31_47);
        AppNet.main.addCMD(CMD.CMD_31_48, Fun_31_48);
        AppNet.main.addCMD(CMD.CMD_31_49, Fun_31_49);
        AppNet.main.addCMD(CMD.CMD_31_50, Fun_31_50);
        AppNet.main.addCMD(CMD.CMD_31_53, Fun_31_53);
        AppNet.main.addCMD(CMD.CMD_31_54, Fun_31_54);
        AppNet.main.addCMD(CMD.CMD_31_60, Fun_31_60);
        AppNet.main.addCMD(CMD.CMD_31_66, Fun_31_66);
        AppNet.main.addCMD(CMD.CMD_31_67, Fun_31_67);
        AppNet.main.addCMD(CMD.CMD_31_73, Fun_31_73);
        AppNet.main.addCMD(CMD.CMD_31_74, Fun_31_74);
        AppNet.main.addCMD(CMD.CMD_31_78, Fun_31_78);
        AppNet.main.addCMD(CMD.CMD_31_79, Fun_31_79);
        AppNet.main.addCMD(CMD.CMD_31_80, Fun_31_80);
        AppNet.main.addCMD(CMD.CMD_31_81, Fun_31_81);
        AppNet.main.addCMD(CMD.CMD_31_84, Fun_31_84);
        AppNet.main.addCMD(CMD.CMD_31_85, Fun_31_85);
        // The activities have no entry point of their own; without this call none of their
        // commands would be tied to a handler.
        ListenToActivities();
    }

    // ---- requests; the others are in the Mode

    public void Init()
    {
        // Both answers are handled in the part for activities, where Fun_8_85 and Fun_8_87 pass
        // them on to GuildMode.
        Request_8_85();
        Request_8_87();
    }

    public void Request_8_85() => Send(Module_8.write_8_85());
    /// <summary>
    /// The end time is not guessed here: GuildMode gets it from Fun_8_86 when the server has
    /// accepted.
    /// </summary>
    public void Request_8_86() => Ask(Module_8.write_8_86());
    public void Request_8_87() => Send(Module_8.write_8_87());
    /// <param name="goodsList">What is taken out of the guild's storage, with its count.</param>
    public void GuildStorageExchange(List<PKeyValue> goodsList) => Ask(Module_31.write_31_70(goodsList), waits: true);
    /// <summary>For scripts: how many robbers are left comes unasked.</summary>
    public void Request_31_69() { }
    /// <param name="data">The least power of who is let in.</param>
    /// <param name="flag">1 if the guild lets people in by itself.</param>
    public void Request_31_74(uint data, byte flag) => Ask(Module_31.write_31_74(data, flag));
    /// <summary>
    /// Nothing is marked as done when asking. Fun_31_78 sets state 1 to Used only after the server
    /// has accepted, and 31/79 and 31/80 do the same for the states 2 and 3.
    /// </summary>
    public void Request_31_78() => Ask(Module_31.write_31_78());
    public void Request_31_79() => Ask(Module_31.write_31_79());
    public void Request_31_80() => Ask(Module_31.write_31_80());
    /// <summary>
    /// The answer is a list of states with their values, which Fun_31_81 writes to GuildMode one by
    /// one.
    /// </summary>
    public void Request_31_81() => Send(Module_31.write_31_81());
    /// <summary>
    /// The accepted answer brings two values, which Fun_31_84 keeps as the states 4 and 5.
    /// </summary>
    public void Request_31_84() => Ask(Module_31.write_31_84());

    // ---- answers: founding, leaving, and what is known of guilds

    void Fun_31_1(INetData data)
    {
        var reply = data.Read<GuildCreateMsg_31_1>();
        if (!Accepted(reply.code)) return;
        // This one is told only where IsHW_a holds, while the call at the end of the method goes
        // out in either case.
        TellPublisher("Guild", GameConst.IsHW_a());
        // The id has to be in MeVo before the notification, or whoever reads it on being told
        // would still find the old one.
        MeVo.instance.guildId = reply.guildId;
        GuildMode.Instance.NotifyGuildIdChanged();
        MessageManager.Show(Word("GuildControl_100"));
        // Leave wipes what GuildMode knows of the secret area, so a new guild has to ask for it
        // afresh.
        Request_8_85();
        TellPublisher("join the alliance");
    }

    void Fun_31_2(INetData data)
    {
        if (Accepted(data.Read<GuildDisbandMsg_31_2>().code)) Leave("GuildControl_200");
    }

    void Fun_31_3(INetData data)
    {
        var reply = data.Read<GuildDealMsg_31_3>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_300"));
        // The post is taken from the reply, so GuildMode records what the server has decided and
        // not what was asked for.
        GuildMode.Instance.UpdateMemberManager(reply.roleId, reply.pos);
    }

    void Fun_31_4(INetData data)
    {
        if (Accepted(data.Read<GuildQuitMsg_31_4>().code)) Leave("GuildControl_400");
    }

    /// <summary>
    /// The common end of disbanding (31/2) and quitting (31/4), which differ only in their message.
    /// A guild id of 0 stands for having no guild, and Fun_4_34 reads it the same way.
    /// </summary>
    static void Leave(string message)
    {
        MeVo.instance.guildId = 0;
        // Follows the write of the id, so that listeners find 0 there.
        GuildMode.Instance.NotifyGuildIdChanged();
        MessageManager.Show(Word(message));
        // The null takes the place of an 8/85 message, so UpdateMsg_8_85 has to cope with it.
        GuildMode.Instance.UpdateMsg_8_85(null);
    }

    /// <summary>
    /// Does nothing if wanted is false or if there is no SDK manager, so callers need not check for
    /// either.
    /// </summary>
    static void TellPublisher(string what, bool wanted = true)
    {
        if (wanted) Main.MySDKManager?.extFunc(what, "");
    }

    /// <summary>
    /// Only the success message is left to do here: CheckNoticeChange in GuildInfoView has written
    /// the new notice to the guild's data before the server answers.
    /// </summary>
    void Fun_31_5(INetData data)
    {
        if (Accepted(data.Read<GuildModifyAnnouncementMsg_31_5>().code)) MessageManager.Show(Word("GuildControl_3300"));
    }

    void Fun_31_6(INetData data)
    {
        var reply = data.Read<GuildBasicInfoMsg_31_6>();
        if (Accepted(reply.code)) GuildMode.Instance.SetGuildItem(reply);
    }

    void Fun_31_7(INetData data)
    {
        var reply = data.Read<GuildMemberListMsg_31_7>();
        if (Accepted(reply.code)) GuildMode.Instance.SetGuildMembersList(reply);
    }

    void Fun_31_8(INetData data)
    {
        var reply = data.Read<GuildOtherListMsg_31_8>();
        if (Accepted(reply.code)) GuildMode.Instance.SetOtherList(reply);
    }

    // The finder searches by number only.
    void Fun_31_9(INetData data) => data.Read<GuildSearchByNameMsg_31_9>();
    void Fun_31_10(INetData data) => data.Read<GuildSearchByOwenerMsg_31_10>();

    void Fun_31_11(INetData data)
    {
        var reply = data.Read<GuildApproveMsg_31_11>();
        if (!Accepted(reply.code)) return;
        // The flag is up only while GuildApplySucc runs, so code that is reached from that call
        // can tell that an application is being recorded.
        GuildMode.Instance.isGuildApplying = true;
        GuildMode.Instance.GuildApplySucc(reply.guildId);
        GuildMode.Instance.isGuildApplying = false;
        StatisLog.SendNewbieStep(StatisLog.S_10430);
        MessageManager.Show(Word("GuildControl_600"));
        TellPublisher("join the alliance");
    }

    void Fun_31_12(INetData data)
    {
        var reply = data.Read<GuildApproveListMsg_31_12>();
        if (Accepted(reply.code)) GuildMode.Instance.SetVerifyList(reply.list);
    }

    void Fun_31_13(INetData data)
    {
        var reply = data.Read<GuildHandleApproveMsg_31_13>();
        // Whatever became of it, it needs no decision any more.
        GuildMode.Instance.VerifyFinish(reply.roleId, reply.result);
        // Accepted stands first, so it sees the code whether the applicant was let in or not. The
        // message needs both: an accepted decision that turns someone down is not announced.
        if (Accepted(reply.code) && reply.result) MessageManager.Show(UILabel.Literal(reply.roleName) + Word("GuildControl_700"));
    }

    void Fun_31_14(INetData data) => data.Read<GuildResignMsg_31_14>();
    void Fun_31_15(INetData data) => GuildMode.Instance.SetLogList(data.Read<GuildLogMsg_31_15>());
    void Fun_31_17(INetData data) { }

    void Fun_31_20(INetData data)
    {
        var reply = data.Read<GuildSearchByIdMsg_31_20>();
        // A refused search is passed on as null and not dropped, so GuildMode hears of a failed
        // search as well and SetFindGuild has to take null.
        GuildMode.Instance.SetFindGuild(Accepted((int)reply.code) ? reply.guildInfo : null);
    }

    // A member calls for members, in the chat of the whole world.
    void Fun_31_21(INetData data)
    {
        var call = data.Read<GuildCallJoinMsg_31_21>();
        if (!Accepted((int)call.code)) return;
        // The name in the message holds the icon as well. GetGuildNameIcon takes the two apart,
        // and only the name goes into the chat line.
        string guild = ColorUtils.GetColorText(NameColor, ChatText.Name(GuildMode.GetGuildNameIcon(call.guildName).name));
        string text = Word("GuildControl_1400", guild, ChatConstant.LINK_TAG_GUILD_HIRING, call.guildId, LinkColor);
        ChatMode.Instance.AddMsg(call.roleId, call.name, call.turnLvl, call.sex, call.job, call.lvl, call.vip, text, ChatType.World);
        // Everyone who gets the call sees the chat line. What follows is for the caller alone,
        // whose request has succeeded with this same message.
        if (call.roleId != MeVo.instance.Id) return;
        GuildMode.Instance.UpdateHiringSuccess();
        MessageManager.Show(Word("GuildControl_1500"));
    }

    void Fun_31_22(INetData data)
    {
        var reply = data.Read<GuildCallJoinInfoMsg_31_22>();
        GuildMode.Instance.UpdateHiringInfo(reply.fundCost, reply.remainTime);
    }

    // ---- skills, merit and gifts

    void Fun_31_30(INetData data) => GuildMode.Instance.UpdateContribution(data.Read<GuildContributionMsg_31_30>().contribution);

    [Unregistered("the whole list comes with 31/7")]
    void Fun_31_34(INetData data) => data.Read<GuildMemberJoinMsg_31_34>();

    [Unregistered("the whole list comes with 31/7")]
    void Fun_31_35(INetData data) => data.Read<GuildMemberLeaveMsg_31_35>();

    void Fun_31_36(INetData data) => GuildMode.Instance.UpdateGuildSkill(data.Read<GuildSkillInfoMsg_31_36>().list);

    void Fun_31_37(INetData data)
    {
        var reply = data.Read<GuildLearnSkillMsg_31_37>();
        // Both the skill that was learnt and the id that follows it come from the reply, so
        // GuildMode need not work out the next one.
        if (Accepted(reply.code)) GuildMode.Instance.UpdateLearnSkill(reply.skillId, reply.nextId);
    }

    void Fun_31_38(INetData data) => GuildMode.Instance.UpdateGuildDevotionInfo(data.Read<GuildDevotionInfoMsg_31_38>());

    void Fun_31_42(INetData data)
    {
        // The number is stored before the event is raised, since the event carries only a code and
        // listeners have to read the number from GuildMode.
        GuildMode.Instance.mailRemainNum = data.Read<GuildSendMailTimeMsg_31_42>().remainTime;
        GuildMode.Instance.DataUpdate(GuildMode.UPDATE_Mail_Num);
    }

    [Unregistered("merit comes with 31/38")]
    void Fun_31_43(INetData data) =>
        GuildMode.Instance.UpdateMemberContribute(MeVo.instance.guildId, MeVo.instance.Id, data.Read<GuildUpdateDevotionMsg_31_43>().devotion);

    void Fun_31_44(INetData data)
    {
        var reply = data.Read<GuildOneKeyApplyMsg_31_44>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_3500"));
        TellPublisher("Guild", GameConst.IsHW_a());
        // GuildMode learns the ids even when the list is empty; the return below concerns only the
        // question to the player.
        GuildMode.Instance.UpdateOnekeyApply(reply.appliedIds);
        // The question whether to open GuildJoinView appears only if that view is closed and no
        // guild was applied to. With three ids in the list, or with the view open, the method ends
        // here.
        if (GuildJoinView.Instance.IsOpened || reply.appliedIds.Count > 0) return;
        ConfirmMgr.Instance.ShowSelectOneAlert(Word("ConfirmView_GotoView_GuildView"), ConfirmCommands.SELECT_ONE,
            static () => GuildJoinView.Instance.OpenView(), "", null, "");
    }

    void Fun_31_45(INetData data) => GuildMode.Instance.UpdateGiftInfo(data.Read<GuildWelfareMsg_31_45>());

    void Fun_31_46(INetData data)
    {
        var reply = data.Read<GuildGetGiftMsg_31_46>();
        if (Accepted(reply.code)) GuildMode.Instance.UpdateGetGift(reply);
    }

    void Fun_31_47(INetData data) => GuildMode.Instance.UpdateLuckDice(data.Read<GuildShakeInfoMsg_31_47>());

    void Fun_31_48(INetData data)
    {
        var reply = data.Read<GuildShakeMsg_31_48>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_1100", reply.roll, reply.gold));
        GuildMode.Instance.UpdateGetLuckDice(reply);
    }

    void Fun_31_49(INetData data)
    {
        var reply = data.Read<GuildLvlUpMsg_31_49>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_1600"));
        GuildMode.Instance.UpdateGuildLevelUp(reply.finishTime);
    }

    void Fun_31_50(INetData data)
    {
        var reply = data.Read<GuildPresentBoxMsg_31_50>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_1700"));
        GuildMode.Instance.UpdatePresentBox(reply);
    }

    void Fun_31_53(INetData data) => GuildMode.Instance.UpdateBoxRoleList(data.Read<GuildBoxRoleMsg_31_53>());

    void Fun_31_54(INetData data)
    {
        if (Accepted(data.Read<GuildClearApplyListMsg_31_54>().code)) GuildMode.Instance.UpdateClearVerifyList();
    }

    void Fun_31_60(INetData data)
    {
        var reply = data.Read<GuildBuyFundMsg_31_60>();
        if (Accepted(reply.code)) GuildMode.Instance.UpdateBuyFund(reply.fund);
    }

    // The new name comes with 31/6 and 4/34.
    void Fun_31_66(INetData data) => Accepted(data.Read<GuildChangeNameMsg_31_66>().code);
    /// <summary>
    /// The content is not read: that the message has come is enough to report a new application.
    /// </summary>
    void Fun_31_67(INetData data) => GuildMode.Instance.NewApply(true);
    void Fun_31_73(INetData data) => GuildMode.Instance.UpdateGuildNum(data.Read<GuildNumMsg_31_73>().num);

    /// <summary>
    /// This message is taken over without a check by Accepted. The settings are stored whatever the
    /// flag is, but the message to the player appears only for flag 1, when the guild lets people
    /// in by itself.
    /// </summary>
    void Fun_31_74(INetData data)
    {
        var reply = data.Read<GuildApplyAutoMsg_31_74>();
        GuildMode.Instance.UpdateMsg_31_74(reply.data, reply.flag);
        if (reply.flag == 1) MessageManager.Show(Word("GuildControl_3200"));
    }

    // ---- the player's own standing

    void Fun_31_78(INetData data)
    {
        // The first argument is the number of a state in GuildMode. The handlers here use 1 for
        // signing, 2 for the salary, 3 for applying as chairman, and 4 and 5 for the two values of
        // 31/84; the keys of 31/81 go into the same numbering.
        if (Accepted(data.Read<GuildSignMsg_31_78>().code)) GuildMode.Instance.UpdateState(1, Used);
    }

    void Fun_31_79(INetData data)
    {
        if (Accepted(data.Read<GuildGetSalaryMsg_31_79>().code)) GuildMode.Instance.UpdateState(2, Used);
    }

    void Fun_31_80(INetData data)
    {
        if (!Accepted(data.Read<GuildApplyChairmanMsg_31_80>().code)) return;
        GuildMode.Instance.UpdateState(3, Used);
        MessageManager.Show(Word("GuildControl_3100"));
    }

    void Fun_31_81(INetData data)
    {
        // Only the states that are named in the list are written. One that is missing from it is
        // not touched by this loop.
        foreach (var status in data.Read<GuildPersonalInfoMsg_31_81>().statusList) GuildMode.Instance.UpdateState(status.key, status.val);
        // Set after the loop, so a check that waits for this flag finds the states of this message
        // in place.
        GuildMode.Instance.NeedCheckSalary = true;
    }

    void Fun_31_84(INetData data)
    {
        var reply = data.Read<GuildPrayMsg_31_84>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("GuildControl_3000"));
        // Unlike 1 to 3, the states 4 and 5 do not get Used but the values that the server sent,
        // so they must not be compared with it.
        GuildMode.Instance.UpdateState(4, reply.lvlUpTime);
        GuildMode.Instance.UpdateState(5, reply.cd);
    }

    void Fun_31_85(INetData data) => GuildMode.Instance.UpdateSuggessChange(data.Read<GuildSuggestChangeGuildMsg_31_85>());

    // ---- notices of other modules

    void CMD_3_64(INetData data)
    {
        // A command is tied to one handler here, which deals the same list out to the guild, the
        // treasure and the auction. Red points for another module would have to be passed on from
        // this place too.
        var dots = data.Read<RoleRedPointMsg_3_64>().redPoints;
        GuildMode.Instance.RedPoints = dots;
        TeilTreasureModel.Instance.OnNetRedPointChanged(dots);
        GuildAuctionModel.Instance.ShowGuildAuctionTips(dots);
    }

    // Somebody here has joined or left a guild, or has another post. The player hears it also while a map loads.
    void Fun_4_34(INetData data)
    {
        var change = data.Read<MapGuildChangeMsg_4_34>();
        bool isMe = change.roleId == MeVo.instance.Id;
        // The player's own data lies in MeVo, that of others in PlayerMgr. If the other player is
        // not known there, nothing is updated, neither data nor figure.
        if ((isMe ? MeVo.instance : PlayerMgr.Instance.getPlayer(change.roleId)) is not { } player) return;
        player.guildId = change.guildId;
        (player.guildIcon, player.guildName) = GuildMode.GetGuildNameIcon(change.guildName);
        // By now the data is complete. The figure on the map is looked up separately and may be
        // missing, as while a map loads; then only its label is skipped, and the rest goes on.
        player.guildPosition = change.guildPosition;
        (isMe ? AppMap.Instance.me : AppMap.Instance.GetPlayer(change.roleId.ToString()))
            ?.SetGuildName(player.guildName, change.guildPosition, change.roleId, false);
        // For somebody else the data and the label are all there is to change. The requests below
        // concern the player's own guild.
        if (!isMe) return;
        GuildMode.Instance.NotifyGuildIdChanged();
        // An id of 0 means that the player has left, and then there is no guild to ask about. The
        // request for 8/85 goes out in both cases.
        if (change.guildId != 0) GuildMode.Instance.GetGuildBaseInfo(change.guildId);
        Request_8_85();
    }
}
