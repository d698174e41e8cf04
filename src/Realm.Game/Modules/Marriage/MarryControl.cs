/*
 * Carries the messages of group 152 between the server and the marriage windows. Request methods
 * write a message and send it; NetListener ties each incoming command to its Fun method. An answer
 * with a result code goes through Accepted before it changes MarryMode, and views that listen to
 * the mode redraw from there. Some messages put a question to the player instead, whose buttons
 * send the next request; While ties such a question to the state in which it still makes sense.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>Server traffic of proposals, weddings and married life.</summary>
[MadeAtFirstUse]
public sealed class MarryControl : BaseControl<MarryControl>
{
    /// <summary>What a question between the two is about.</summary>
    const byte Proposal = 1, Divorce = 2;
    /// <summary>The partner is away, so nobody can agree to the divorce.</summary>
    const ushort PartnerIsAway = 6120;

    static MarryMode Mode => MarryMode.Instance;

    /// <summary>
    /// Command and handler share their number, from 1 to 40. A new message needs its line here as
    /// well as its handler.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_152_1, Fun_152_1);
        AppNet.main.addCMD(CMD.CMD_152_2, Fun_152_2);
        AppNet.main.addCMD(CMD.CMD_152_3, Fun_152_3);
        AppNet.main.addCMD(CMD.CMD_152_4, Fun_152_4);
        AppNet.main.addCMD(CMD.CMD_152_5, Fun_152_5);
        AppNet.main.addCMD(CMD.CMD_152_6, Fun_152_6);
        AppNet.main.addCMD(CMD.CMD_152_7, Fun_152_7);
        AppNet.main.addCMD(CMD.CMD_152_8, Fun_152_8);
        AppNet.main.addCMD(CMD.CMD_152_9, Fun_152_9);
        AppNet.main.addCMD(CMD.CMD_152_10, Fun_152_10);
        AppNet.main.addCMD(CMD.CMD_152_11, Fun_152_11);
        AppNet.main.addCMD(CMD.CMD_152_12, Fun_152_12);
        AppNet.main.addCMD(CMD.CMD_152_13, Fun_152_13);
        AppNet.main.addCMD(CMD.CMD_152_14, Fun_152_14);
        AppNet.main.addCMD(CMD.CMD_152_15, Fun_152_15);
        AppNet.main.addCMD(CMD.CMD_152_16, Fun_152_16);
        AppNet.main.addCMD(CMD.CMD_152_17, Fun_152_17);
        AppNet.main.addCMD(CMD.CMD_152_18, Fun_152_18);
        AppNet.main.addCMD(CMD.CMD_152_19, Fun_152_19);
        AppNet.main.addCMD(CMD.CMD_152_20, Fun_152_20);
        AppNet.main.addCMD(CMD.CMD_152_21, Fun_152_21);
        AppNet.main.addCMD(CMD.CMD_152_22, Fun_152_22);
        AppNet.main.addCMD(CMD.CMD_152_23, Fun_152_23);
        AppNet.main.addCMD(CMD.CMD_152_24, Fun_152_24);
        AppNet.main.addCMD(CMD.CMD_152_25, Fun_152_25);
        AppNet.main.addCMD(CMD.CMD_152_26, Fun_152_26);
        AppNet.main.addCMD(CMD.CMD_152_27, Fun_152_27);
        AppNet.main.addCMD(CMD.CMD_152_28, Fun_152_28);
        AppNet.main.addCMD(CMD.CMD_152_29, Fun_152_29);
        AppNet.main.addCMD(CMD.CMD_152_30, Fun_152_30);
        AppNet.main.addCMD(CMD.CMD_152_31, Fun_152_31);
        AppNet.main.addCMD(CMD.CMD_152_32, Fun_152_32);
        AppNet.main.addCMD(CMD.CMD_152_33, Fun_152_33);
        AppNet.main.addCMD(CMD.CMD_152_34, Fun_152_34);
        AppNet.main.addCMD(CMD.CMD_152_35, Fun_152_35);
        AppNet.main.addCMD(CMD.CMD_152_36, Fun_152_36);
        AppNet.main.addCMD(CMD.CMD_152_37, Fun_152_37);
        AppNet.main.addCMD(CMD.CMD_152_38, Fun_152_38);
        AppNet.main.addCMD(CMD.CMD_152_39, Fun_152_39);
        AppNet.main.addCMD(CMD.CMD_152_40, Fun_152_40);
    }

    // ---- requests

    public void Request_152_1() => Send(Module_152.write_152_1());
    public void Request_152_2() => Fetch(Module_152.write_152_2());
    public void Request_152_3(ushort roomId, byte type) => Ask(Module_152.write_152_3(roomId, type));
    public void Request_152_5(ulong roleId) => Ask(Module_152.write_152_5(roleId));
    /// <summary>
    /// True leaves the marriage without the partner's word and is sent from OfferToForce, after the
    /// player has agreed to the price.
    /// </summary>
    public void Request_152_6(bool isForce) => Ask(Module_152.write_152_6(isForce));
    /// <summary>
    /// Only a yes to a proposal hands over something to run on refusal, the proposal window's
    /// TakeBack. A no, and either answer about a divorce, passes null.
    /// </summary>
    public void Request_152_7(byte type, ulong roleId, bool isAgree) =>
        Ask(Module_152.write_152_7(type, roleId, isAgree), refused: type == Proposal && isAgree ? MarryPrayView.Instance.TakeBack : null);
    public void Request_152_11() => Ask(Module_152.write_152_11());
    public void Request_152_14(byte type) => Ask(Module_152.write_152_14(type));
    public void Request_152_19(ushort bubbleId) => Send(Module_152.write_152_19(bubbleId));
    public void Request_152_21() => Ask(Module_152.write_152_21());
    public void Request_152_23(string barrage) => Send(Module_152.write_152_23(barrage));
    public void Request_152_25(string barrage) => Ask(Module_152.write_152_25(barrage));
    public void Request_152_27(uint forageId) => Ask(Module_152.write_152_27(forageId));
    public void Request_152_28() => Send(Module_152.write_152_28());
    public void Request_152_30() => Ask(Module_152.write_152_30());
    public void Request_152_31() => Ask(Module_152.write_152_31());
    public void Request_152_32() => Ask(Module_152.write_152_32());
    public void Request_152_33() => Ask(Module_152.write_152_33());
    /// <param name="solution">1 or 2: the answer as the table numbers them, wherever it stood.</param>
    public void Request_152_34(byte solution) => Send(Module_152.write_152_34(solution));
    public void Request_152_37() => Ask(Module_152.write_152_37());
    /// <param name="type">1: what comes with the purchase. 2: today's.</param>
    public void Request_152_39(byte type) => Ask(Module_152.write_152_39(type));
    public void Request_152_40() => Send(Module_152.write_152_40());

    // ---- the couple

    void Fun_152_1(INetData data)
    {
        var info = data.Read<MarryUpInfoMsg_152_1>();
        // A refused answer leaves the couple's stored data as it was.
        if (Accepted(info.code)) Mode.UpdateInfo(info);
    }

    /// <summary>
    /// This message and 152_4 have different types but both end in UpdateRoomInfo, where the
    /// overload is picked by the type.
    /// </summary>
    void Fun_152_2(INetData data) => Mode.UpdateRoomInfo(data.Read<MarryUpRoomInfoMsg_152_2>());

    void Fun_152_3(INetData data)
    {
        if (Accepted(data.Read<MarryUpOrderRoomMsg_152_3>().code)) Mode.UpdateOrder();
    }

    void Fun_152_4(INetData data) => Mode.UpdateRoomInfo(data.Read<MarryUpMyBookRoomMsg_152_4>());
    /// <summary>
    /// This tells only whether the proposal was taken on. What the other one says to it comes later
    /// as 152_9.
    /// </summary>
    void Fun_152_5(INetData data) => Accepted(data.Read<MarryUpProposeMsg_152_5>().code);

    void Fun_152_6(INetData data)
    {
        // The code is kept because it is tested twice. Success brings a message, 6120 brings the
        // offer to part by force, and any other refusal ends with Accepted.
        ushort code = data.Read<MarryUpDivorceMsg_152_6>().code;
        if (Accepted(code)) MessageManager.Show(Word("MarryControl_1400"));
        else if (code == PartnerIsAway) OfferToForce("MarryControl_1300");
    }

    void Fun_152_7(INetData data) => Accepted(data.Read<MarryUpAnwserRequestMsg_152_7>().code);

    void Fun_152_8(INetData data)
    {
        var asked = data.Read<MarryUpPushRequestMsg_152_8>();
        // A proposal opens its window, with Suitor set first so that it is there when the window
        // opens. A divorce is asked in a dialog where both buttons answer the one who asked, with
        // true or false, and which holds only while the player is still married. Other types are
        // passed over.
        if (asked.type == Proposal)
        {
            Mode.Suitor = asked;
            MarryPrayView.Instance.OpenTheView(false, false);
        }
        else if (asked.type == Divorce)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("MarryControl_1000"), "", () => Request_152_7(Divorce, asked.roleId, true), Word("MarryControl_1100"),
                () => Request_152_7(Divorce, asked.roleId, false), Word("MarryControl_1200")).While(static () => IsTaken);
    }

    void Fun_152_9(INetData data)
    {
        var answer = data.Read<MarryUpPushAnwserMsg_152_9>();
        // Only two of the four outcomes lead on: a yes to the proposal opens its window in the
        // form for an accepted one, and a no to the divorce offers to force it. A refused proposal
        // and an agreed divorce do nothing here.
        if (answer.type == Proposal && answer.isAgree) MarryPrayView.Instance.OpenTheView(false, true);
        else if (answer.type == Divorce && !answer.isAgree) OfferToForce("MarryControl_900");
    }

    /// <summary>Nobody has to stay married, but to leave without the other's word costs more.</summary>
    void OfferToForce(string question)
    {
        // Without a price in the table no question is put, and so no forced divorce can be sent
        // from here.
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(PriceConst.ForcedDivorce) is not { diam: [var price, ..] } row) return;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word(question, price, VoUtils.GetMoneyName((uint)row.money)), ConfirmCommands.OK_CANCEL, () => Request_152_6(true))
            .While(static () => IsTaken);
    }

    /// <summary>Both may ask to part at once: what one answer has settled is no question for the other.</summary>
    static bool IsTaken => MeVo.instance.loveState != LoveState.SingleDog;

    // ---- the wedding

    void Fun_152_10(INetData data) => Mode.MarryWeddingState(data.Read<MarryUpWeddingStateMsg_152_10>());
    /// <summary>
    /// Only the result is checked; the mode is not touched by this answer.
    /// </summary>
    void Fun_152_11(INetData data) => Accepted(data.Read<MarryUpCancelOrderMsg_152_11>().code);
    void Fun_152_12(INetData data) => Mode.UpdateLoveInfo(data.Read<MarryUpUpdateLoveInfoMsg_152_12>());
    void Fun_152_13(INetData data) => Mode.UpdateGold(data.Read<MarryUpAddGoldMsg_152_13>().gold);

    void Fun_152_14(INetData data)
    {
        var used = data.Read<MarryUpUseFireworksMsg_152_14>();
        // This answer updates how often fireworks may be or were used; the effect itself arrives
        // separately as 152_15.
        if (Accepted(used.code)) Mode.UpdateFireTimes(used);
    }

    void Fun_152_15(INetData data) => Mode.UseFireworks(data.Read<MarryUpFireworksEffectMsg_152_15>());
    void Fun_152_16(INetData data) => Mode.UpdateFireInfo(data.Read<MarryUpFireworksInfoMsg_152_16>());
    void Fun_152_17(INetData data) => Mode.UpdateHot(data.Read<MarryUpHotUpdateMsg_152_17>());
    /// <summary>
    /// Bubbles are shown by the mode of another battle map and not by MarryMode, though catching
    /// one in 152_19 is reported to MarryMode.
    /// </summary>
    void Fun_152_18(INetData data) => RobberTreasureBattleMode.Instance.ShowBubble(data.Read<MarryUpBubbleMsg_152_18>().list);

    void Fun_152_19(INetData data)
    {
        var caught = data.Read<MarryUpBubbleCatchMsg_152_19>();
        if (Accepted(caught.code)) Mode.UpdateBabble(caught);
    }

    void Fun_152_20(INetData data)
    {
        // Nothing in the message is used: its coming is the signal to ask whether the ritual shall
        // begin, and a yes sends 152_21.
        data.Read<MarryUpPushRitualReadyMsg_152_20>();
        // The question holds only on the wedding map and while the wedding is in its started
        // state, since it has no meaning after leaving or at the end.
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("MarryMode_1600"), ConfirmCommands.OK_CANCEL, Request_152_21)
            .While(static () => MapParser.Instance.IsMarryMap && Mode.MarryWeddingStateMsg.state == MarryMode.WeddingState_Start);
    }

    void Fun_152_21(INetData data)
    {
        if (Accepted(data.Read<MarryUpStartWeddingRitualMsg_152_21>().code)) MessageManager.Show(Word("MarryControl_800"));
    }

    void Fun_152_22(INetData data)
    {
        data.Read<MarryUpWeddingStartNotifyMsg_152_22>();
        Mode.MarryStart();
    }

    void Fun_152_23(INetData data)
    {
        var wish = data.Read<MarryUpBarrageMsg_152_23>();
        // A refused wish stops here and reaches neither the moving line of words nor the chat.
        if (!Accepted(wish.code)) return;
        // The words are prepared once and used in both places. The queue gets the name through
        // ChatText.Name, while the chat gets the plain name as a field of its own.
        string words = ChatText.FromPlayer(wish.barrage);
        MainView.barrageQueue.Enqueue($"{ChatText.Name(wish.senderName)}:{words}");
        ChatMode.Instance.AddMsg(wish.roleId, wish.senderName, (byte)wish.turnLvl, wish.senderSex, wish.senderJob, wish.senderLvl, wish.senderVip, words,
            ChatType.Now, 0, wish.senderCustomIcon);
    }

    /// <summary>A reminder that the wedding's state gives anyway.</summary>
    void Fun_152_24(INetData data) => data.Read<MarryUpRemindMsg_152_24>();

    // ---- married life

    void Fun_152_25(INetData data) => Accepted(data.Read<MarryUpOathMsg_152_25>().code);
    void Fun_152_26(INetData data) => Mode.UpdateRingInfo(data.Read<MarryUpRingInfoMsg_152_26>());

    void Fun_152_27(INetData data)
    {
        var fed = data.Read<MarryUpAdvanceMsg_152_27>();
        // Feeding the ring and its breakthrough in 152_28 have separate updates in the mode, each
        // run only for an accepted answer.
        if (Accepted(fed.code)) Mode.UpdateRingAdvance(fed);
    }

    void Fun_152_28(INetData data)
    {
        var risen = data.Read<MarryUpBreakThroughMsg_152_28>();
        if (Accepted(risen.code)) Mode.UpdateRingBreak(risen);
    }

    void Fun_152_29(INetData data) => Mode.UpdateWishInfo(data.Read<MarryUpBestWishInfoMsg_152_29>());
    /// <summary>
    /// The offer's answer carries nothing into the mode here; the wish's own data comes through
    /// 152_29.
    /// </summary>
    void Fun_152_30(INetData data) => Accepted(data.Read<MarryUpOfferMsg_152_30>().code);

    void Fun_152_31(INetData data)
    {
        var bought = data.Read<MarryUpPurchaseMsg_152_31>();
        if (Accepted(bought.code)) Mode.UpdateWishTimes(bought);
    }

    void Fun_152_32(INetData data)
    {
        var asked = data.Read<MarryUpBestWishMsg_152_32>();
        if (Accepted(asked.code)) Mode.UpdateWish(asked);
    }

    void Fun_152_33(INetData data)
    {
        var risen = data.Read<MarryUpUpgradeMsg_152_33>();
        if (Accepted(risen.code)) Mode.UpdateWishUp(risen);
    }

    void Fun_152_34(INetData data)
    {
        var answered = data.Read<MarryUpSubAnswerMsg_152_34>();
        if (Accepted(answered.code)) Mode.UpdateAsk(answered);
    }

    void Fun_152_35(INetData data)
    {
        // A yes sends 152_31, the purchase. The question goes once the player is single again or
        // wishInfo.isOur is no longer 0, as there is then nothing left to ask.
        if (Accepted(data.Read<MarryUpPushPurchaseNumMsg_152_35>().code))
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("MarryControl_700"), ConfirmCommands.OK_CANCEL, Request_152_31)
                .While(static () => IsTaken && Mode.wishInfo.isOur == 0);
    }

    void Fun_152_36(INetData data) => Mode.UpdateBoxInfo(data.Read<MarryUpCrystalBoxInfoMsg_152_36>());

    void Fun_152_37(INetData data)
    {
        var bought = data.Read<MarryUpPurchaseBoxMsg_152_37>();
        // The message appears only for a purchase made in the player's own way. The state of the
        // box is not changed here but by 152_36.
        if (Accepted(bought.code) && bought.way == MarryMode.ByPlayer) MessageManager.Show(Word("MarryControl_600"));
    }

    void Fun_152_38(INetData data) => Accepted(data.Read<MarryUpAskOthersMsg_152_38>().code);

    void Fun_152_39(INetData data)
    {
        var taken = data.Read<MarryUpReceiveRewardMsg_152_39>();
        // One handler serves both gifts of the love box, the one for buying and the daily one; the
        // mode gets the whole answer.
        if (Accepted(taken.code)) Mode.UpdateGetBox(taken);
    }

    void Fun_152_40(INetData data)
    {
        var told = data.Read<MarryUpMarryAmpMsg_152_40>();
        // Only the map's number is passed on, and only when the answer is accepted.
        if (Accepted(told.code)) Mode.UpdateMap(told.mapId);
    }
}
