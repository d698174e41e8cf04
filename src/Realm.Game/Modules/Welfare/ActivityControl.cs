/*
 * Receives the server's answers about gifts, invitations, races and bought attempts, and hands
 * nearly all of them to ActivityMode, which keeps the state and tells the views. NetListener ties
 * each message number to its handler, and the few requests here start exchanges that end in those
 * handlers. Answers to a claim carry a code, and the state changes only if Accepted lets it
 * through; plain information is passed on unchecked. Two answers go straight to a view instead,
 * and 29/40 and 29/48 are sorted by their own type or code.
 */
namespace Realm.Game.Modules.Welfare;

/// <summary>Server traffic of the rewards for coming back, of invitations and of the races of a new server.</summary>
public sealed class ActivityControl : BaseControl<ActivityControl>
{
    /// <summary>Kinds of 29/40.</summary>
    const int Notices = 1, ActivityNotices = 2;
    /// <summary>The server has counted these friends before.</summary>
    const int AlreadyInvited = 2940;
    /// <summary>A reward for having come back, not for having paid then.</summary>
    const int ForLanding = 1;

    /// <summary>The activity notices are here: later ones would be handed out a second time.</summary>
    public bool isLoadIng;

    /// <summary>
    /// A handler gets its message only through its line here, so a new one needs both. The
    /// handlers' names repeat the message numbers, which makes a wrong pairing easy to spot.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_0, Fun_29_0);
        AppNet.main.addCMD(CMD.CMD_29_1, Fun_29_1);
        AppNet.main.addCMD(CMD.CMD_29_5, Fun_29_5);
        AppNet.main.addCMD(CMD.CMD_29_6, Fun_29_6);
        AppNet.main.addCMD(CMD.CMD_29_7, Fun_29_7);
        AppNet.main.addCMD(CMD.CMD_29_8, Fun_29_8);
        AppNet.main.addCMD(CMD.CMD_29_20, Fun_29_20);
        AppNet.main.addCMD(CMD.CMD_29_17, Fun_29_17);
        AppNet.main.addCMD(CMD.CMD_29_39, Fun_29_39);
        AppNet.main.addCMD(CMD.CMD_29_40, Fun_29_40);
        AppNet.main.addCMD(CMD.CMD_29_41, Fun_29_41);
        AppNet.main.addCMD(CMD.CMD_29_42, Fun_29_42);
        AppNet.main.addCMD(CMD.CMD_29_43, Fun_29_43);
        AppNet.main.addCMD(CMD.CMD_29_44, Fun_29_44);
        AppNet.main.addCMD(CMD.CMD_29_46, Fun_29_46);
        AppNet.main.addCMD(CMD.CMD_29_48, Fun_29_48);
        AppNet.main.addCMD(CMD.CMD_29_49, Fun_29_49);
        AppNet.main.addCMD(CMD.CMD_29_50, Fun_29_50);
        AppNet.main.addCMD(CMD.CMD_29_52, Fun_29_52);
        AppNet.main.addCMD(CMD.CMD_29_53, Fun_29_53);
        AppNet.main.addCMD(CMD.CMD_29_54, Fun_29_54);
        AppNet.main.addCMD(CMD.CMD_29_55, Fun_29_55);
        AppNet.main.addCMD(CMD.CMD_29_56, Fun_29_56);
        AppNet.main.addCMD(CMD.CMD_29_57, Fun_29_57);
        AppNet.main.addCMD(CMD.CMD_29_58, Fun_29_58);
        AppNet.main.addCMD(CMD.CMD_29_59, Fun_29_59);
        AppNet.main.addCMD(CMD.CMD_29_60, Fun_29_60);
        AppNet.main.addCMD(CMD.CMD_29_61, Fun_29_61);
        AppNet.main.addCMD(CMD.CMD_29_68, Fun_29_68);
        AppNet.main.addCMD(CMD.CMD_29_72, Fun_29_72);
        AppNet.main.addCMD(CMD.CMD_29_73, Fun_29_73);
        AppNet.main.addCMD(CMD.CMD_89_1, Fun_89_1);
        AppNet.main.addCMD(CMD.CMD_89_2, Fun_89_2);
        AppNet.main.addCMD(CMD.CMD_89_3, Fun_89_3);
        AppNet.main.addCMD(CMD.CMD_89_4, Fun_89_4);
        AppNet.main.addCMD(CMD.CMD_29_133, Fun_29_133);
        AppNet.main.addCMD(CMD.CMD_29_134, Fun_29_134);
        AppNet.main.addCMD(CMD.CMD_29_135, Fun_29_135);
        AppNet.main.addCMD(CMD.CMD_29_136, Fun_29_136);
        AppNet.main.addCMD(CMD.CMD_136_4, Fun_136_4);
    }

    // ---- requests; all others are sent by the Mode

    public void RequestRankOpenActivityInfo()
    {
        // The message is the same both ways, only the manner of sending differs. The flag must be
        // set before this call: when the answer comes, UpdateRankOpenInfo clears it and opens the
        // window. Without it the answer only shows or hides the entry to the races.
        if (ActivityMode.Instance.IsOpenActivity) Fetch(Module_29.write_29_133());
        else Send(Module_29.write_29_133());
    }

    /// <summary>
    /// Answered by 29/134, which opens the ranking.
    /// </summary>
    public void RequestRankInfo(ushort rankType) => Fetch(Module_29.write_29_134(rankType));
    /// <summary>
    /// The answer, 29/136, is matched against the id of a race and not against its rankType,
    /// although the field is called rankType.
    /// </summary>
    public void RequestGetGoalAward(ushort rankType, uint goalId) => Ask(Module_29.write_29_136(rankType, goalId));

    /// <summary>Buys one more attempt.</summary>
    public void Request_136_4(byte type) => Send(Module_136.write_136_4(type));

    // ---- answers

    void Fun_29_0(INetData data) => ActivityMode.Instance.UpdateDayInfo(data.Read<GiftLoginGiftStatusMsg_29_0>());

    /// <summary>
    /// UpdateAward takes in the reply before ApplyDayInfo runs; a refused claim reaches neither.
    /// </summary>
    void Fun_29_1(INetData data)
    {
        var reply = data.Read<GiftGetLoginGiftMsg_29_1>();
        if (!Accepted(reply.code)) return;
        ActivityMode.Instance.UpdateAward(reply);
        ActivityMode.Instance.ApplyDayInfo();
    }

    void Fun_29_5(INetData data) => ActivityMode.Instance.UpdateOnlineGift(data.Read<GiftOnlineGiftMsg_29_5>());

    void Fun_29_6(INetData data)
    {
        var reply = data.Read<GiftGetOnlineGiftMsg_29_6>();
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateGetOnlineGift(reply);
    }

    void Fun_29_7(INetData data) => ActivityMode.Instance.UpdateLevelGiftInfo(data.Read<GiftLevelGiftMsg_29_7>());

    void Fun_29_8(INetData data)
    {
        var reply = data.Read<GiftGetLevelGiftMsg_29_8>();
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateGetLevelGift(reply);
    }

    void Fun_29_17(INetData data) => ActivityMode.Instance.UpdateWeixin(data.Read<GiftMsg_29_17>());
    void Fun_29_20(INetData data) => ActivityMode.Instance.isTestMode = data.Read<GiftIsTestModeMsg_29_20>().status;
    void Fun_29_39(INetData data) => OOIFView.Instance.ShowInfo(data.Read<GiftOOMsg_29_39>());

    /// <summary>
    /// Ordinary notices are passed on each time, activity notices only while isLoadIng is false.
    /// With the types 1, 2, 2, 1 in a row, the second 2 is dropped and both 1s get through. Nothing
    /// in this class sets the flag back.
    /// </summary>
    void Fun_29_40(INetData data)
    {
        var reply = data.Read<GiftActivityNoticeMsg_29_40>();
        if (reply.type == Notices) ActivityMode.Instance.UpdateGongGao(reply);
        else if (reply.type == ActivityNotices && !isLoadIng)
        {
            isLoadIng = true;
            ActivityMode.Instance.UpdateActivityNotices(reply);
        }
    }

    void Fun_29_41(INetData data) => ActivityMode.Instance.UpdateZhanliGiftInfo(data.Read<GiftFightpointGiftMsg_29_41>());

    void Fun_29_42(INetData data)
    {
        var reply = data.Read<GiftGetFightpointGiftMsg_29_42>();
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateGetZhanliGift(reply);
    }

    void Fun_29_43(INetData data) => ActivityMode.Instance.UpdateLoginActivities(data.Read<GiftLoginActivityMsg_29_43>().info);

    void Fun_29_44(INetData data)
    {
        var reply = data.Read<GiftGetLoginActivityMsg_29_44>();
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateGetLoginActivity(reply);
    }

    void Fun_29_46(INetData data)
    {
        var reply = data.Read<GiftSdkBindRewardMsg_29_46>();
        // The new state is the one the server sends, not one worked out here.
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateSDKBindRewardState(reply.rewardState);
    }

    /// <summary>
    /// Does without Accepted because one refusal also settles the matter. With A, B and C waiting,
    /// code 0 and a list of A and C leaves B to be reported again, while 2940 empties the month's
    /// whole waiting list. The entries of fbUidList are compared with the stored names of the
    /// friends.
    /// </summary>
    void Fun_29_48(INetData data)
    {
        var reply = data.Read<GiftIFMsg_29_48>();
        // After any other refusal the friends are reported again at the next sign-in.
        if (reply.code == 0) ActivityMode.Instance.RemoveInviteUsers(reply.fbUidList);
        else if (reply.code == AlreadyInvited) ActivityMode.Instance.ClearInviteUsers();
    }

    void Fun_29_49(INetData data) => ActivityMode.Instance.UpdateFbInviteInfo(data.Read<GiftInviteGoodsInfoMsg_29_49>());

    void Fun_29_50(INetData data)
    {
        var reply = data.Read<GiftGetInviteRewardMsg_29_50>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("ActivityControl_100"));
        // Sets the state of the reward with this id to 0; an unknown id changes no reward, but the
        // views are told all the same.
        ActivityMode.Instance.UpdateGetFbInviteReward(reply.id);
    }

    void Fun_29_52(INetData data) => ActivityMode.Instance.Updatehpfl(data.Read<GiftFiveStarInfoMsg_29_52>());
    /// <summary>
    /// Carries only the new state after a click, so it uses the overload for a state, while 29/52
    /// hands over the whole message.
    /// </summary>
    void Fun_29_53(INetData data) => ActivityMode.Instance.Updatehpfl(data.Read<GiftFiveStarClickMsg_29_53>().state);

    /// <summary>
    /// Brings both the sum of days and the last reward fetched. A claim, 29/55, moves only the
    /// latter, so its handler leaves the sum alone.
    /// </summary>
    void Fun_29_54(INetData data)
    {
        var reply = data.Read<GiftLoginSumDaysInfoMsg_29_54>();
        ActivityMode.Instance.UpdateLoginDay(reply.sum);
        ActivityMode.Instance.UpdateLoginRewardId(reply.lastRewardId);
    }

    void Fun_29_55(INetData data)
    {
        var reply = data.Read<GiftGetSumDaysRewardMsg_29_55>();
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateLoginRewardId(reply.lastRewardId);
    }

    void Fun_29_56(INetData data) => ActivityMode.Instance.UpdateGiftReturn(data.Read<GiftCostReturnGiftMsg_29_56>().list);
    // What is left to fetch comes with 29/58.
    void Fun_29_57(INetData data) => Accepted(data.Read<GiftGetCostReturnGiftMsg_29_57>().code);
    void Fun_29_58(INetData data) => ActivityMode.Instance.UpdateGiftReturnData(data.Read<GiftCostReturnGiftUpdateMsg_29_58>().list);
    void Fun_29_59(INetData data) => ActivityMode.Instance.UpdateReturnLangingInfo(data.Read<GiftReturnLandingActivityMsg_29_59>());

    /// <summary>
    /// The day finds the reward and the type says which half of it was fetched: day 3 with type 1
    /// sets landStatus and leaves payStatus, any other type does the reverse. The status is written
    /// before the Mode is told, so that whoever reacts finds it up to date. If the day has no
    /// reward, nothing is marked, but the Mode is still told.
    /// </summary>
    void Fun_29_60(INetData data)
    {
        var reply = data.Read<GiftGetReturnLandingActivityRewardMsg_29_60>();
        if (!Accepted(reply.code)) return;
        if (ActivityMode.Instance.ReturnLandingReward(reply.day) is { } reward)
        {
            if (reply.type == ForLanding) reward.landStatus = (byte)StatusReward.hadGet;
            else reward.payStatus = (byte)StatusReward.hadGet;
        }
        ActivityMode.Instance.UpdateGetZhanliGift(reply);
    }

    void Fun_29_61(INetData data) => ActivityMode.Instance.UpdateReturnLangingUpdate(data.Read<GiftReturnLandingActivityUpdateMsg_29_61>());
    void Fun_29_68(INetData data) => ActivityMode.Instance.UpdateAttentionWX(data.Read<GiftFollowMsg_29_68>());
    void Fun_29_72(INetData data) => ActivityMode.Instance.UpdateHundredGiftInfo(data.Read<GiftHundredInfoMsg_29_72>());

    void Fun_29_73(INetData data)
    {
        // Only the code counts here; nothing else of the answer reaches the Mode.
        if (Accepted(data.Read<GiftBuyHundredMsg_29_73>().code)) ActivityMode.Instance.UpdateActivityId();
    }

    /// <summary>
    /// Replaces the whole list of races. The same answer serves the opening of the window and the
    /// silent check, and IsOpenActivity tells them apart.
    /// </summary>
    void Fun_29_133(INetData data) => ActivityMode.Instance.UpdateRankOpenInfo(data.Read<GiftOpenRankMsg_29_133>().list);

    void Fun_29_134(INetData data)
    {
        var reply = data.Read<GiftOpenRankListMsg_29_134>();
        // Goes straight to the view, so the ranking is not kept in the Mode and has to be asked
        // for each time.
        CompeteActivityRankView.Instance.OpenRank(reply.rankList, reply.pos, reply.rankType);
    }

    /// <summary>
    /// Replaces all goals of one race, found by its rankType. For a race with id 5 and rankType 2,
    /// this message must say 2, but 29/136 must say 5. A race that is not in the list is ignored.
    /// </summary>
    void Fun_29_135(INetData data)
    {
        var reply = data.Read<GiftUpdateGoalStateMsg_29_135>();
        ActivityMode.Instance.UpdateGoalRewardState(reply.rankType, reply.goalState);
    }

    void Fun_29_136(INetData data)
    {
        var reply = data.Read<GiftGetGoalRewardMsg_29_136>();
        // Marks the one goal as fetched in the list already held, then works out anew whether the
        // races still need a hint.
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateGoalRewardGetState(reply.rankType, reply.goalId);
    }

    void Fun_89_1(INetData data) => ActivityMode.Instance.UpdateInvitationCode(data.Read<InviteCodeInfoMsg_89_1>());
    void Fun_89_2(INetData data) => ActivityMode.Instance.UpdateInviteCodeTarget(data.Read<InviteCodeTargetMsg_89_2>().list);

    void Fun_89_3(INetData data)
    {
        var reply = data.Read<InviteCodeGetRewardMsg_89_3>();
        // Needs the targets from 89/2: without them, or with an unknown id, nothing is marked and
        // no view is told.
        if (Accepted(reply.code)) ActivityMode.Instance.UpdateInviteCodeGetReward(reply.targetId);
    }

    // The friend who invited comes with 89/1.
    void Fun_89_4(INetData data) => Accepted(data.Read<InviteCodeAckFriendMsg_89_4>().code);

    void Fun_136_4(INetData data)
    {
        // The answer is used only for its code, so the Mode learns that an attempt was bought, but
        // not how many are left.
        if (Accepted(data.Read<BossBuyTimesMsg_136_4>().code)) ActivityMode.Instance.Update_TickBuySucc();
    }
}
