/*
 * Sends the requests of the shop, the payments and their gifts, and receives the answers.
 * NetListener ties each command to a handler, which reads the message and mostly hands it to
 * MallMode, where the state is kept and the views are told. Purchases and claims carry a code that
 * goes through Accepted first, and a refused one leaves MallMode unchanged. Some handlers also
 * close the waiting window or report to the platform's SDK.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Shop;

/// <summary>Server traffic of the shop, of payments and of the gifts that follow them.</summary>
public sealed class MallControl : BaseControl<MallControl>
{
    /// <summary>
    /// The activity type that belongs to this shop. MallMode filters by it again, because one
    /// answer can mix several types.
    /// </summary>
    internal const int PayActivity = 1;
    const string GreenText = "[00cc2d]";

    /// <summary>
    /// A new answer needs its line here as well as a handler, or the handler is never called.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_45_1, Fun_45_1);
        AppNet.main.addCMD(CMD.CMD_45_3, Fun_45_3);
        AppNet.main.addCMD(CMD.CMD_45_5, Fun_45_5);
        AppNet.main.addCMD(CMD.CMD_45_6, Fun_45_6);
        AppNet.main.addCMD(CMD.CMD_15_1, Fun_15_1);
        AppNet.main.addCMD(CMD.CMD_15_2, Fun_15_2);
        AppNet.main.addCMD(CMD.CMD_15_3, Fun_15_3);
        AppNet.main.addCMD(CMD.CMD_15_4, Fun_15_4);
        AppNet.main.addCMD(CMD.CMD_15_5, Fun_15_5);
        AppNet.main.addCMD(CMD.CMD_29_9, Fun_29_9);
        AppNet.main.addCMD(CMD.CMD_29_10, Fun_29_10);
        AppNet.main.addCMD(CMD.CMD_45_31, Fun_45_31);
        AppNet.main.addCMD(CMD.CMD_45_32, Fun_45_32);
        AppNet.main.addCMD(CMD.CMD_45_35, Fun_45_35);
        AppNet.main.addCMD(CMD.CMD_29_76, Fun_29_76);
        AppNet.main.addCMD(CMD.CMD_29_77, Fun_29_77);
        AppNet.main.addCMD(CMD.CMD_15_10, Fun_15_10);
        AppNet.main.addCMD(CMD.CMD_15_11, Fun_15_11);
        AppNet.main.addCMD(CMD.CMD_15_12, Fun_15_12);
        AppNet.main.addCMD(CMD.CMD_29_14, Fun_29_14);
        AppNet.main.addCMD(CMD.CMD_29_15, Func_29_15);
        AppNet.main.addCMD(CMD.CMD_29_16, Fun_29_16);
        AppNet.main.addCMD(CMD.CMD_5_64, FUN_5_64);
    }

    // ---- requests

    /// <summary>Asks for all that the shop shows, and for the store's codes.</summary>
    public void Init()
    {
        MallMode.Instance.ApplyMallDiscountGoodsMsg();
        // Each page is asked for separately, and Fun_15_2 takes the answers one at a time. A page
        // whose limits are to be known from the start must be in this list.
        foreach (byte page in (ReadOnlySpan<byte>)[1, 2, 3, 4, 7, 8, 99, 6, 11, 12, 13, 14, 15, 21, 22, 23, 24])
            MallMode.Instance.ApplyLimitInfo(page, true);
        MallMode.Instance.ApplyGoodsCode();
    }

    public void Send_5_64(uint goodsId) => Send(Module_5.write_5_64(goodsId));
    public void RequestFirstPayInfo() => Send(Module_29.write_29_9());
    /// <param name="type">The level whose gift is claimed.</param>
    public void GetFirstPayReward(byte type) => Ask(Module_29.write_29_10(type), waits: true);
    public void Request_29_14() => Send(Module_29.write_29_14());
    /// <summary>
    /// The answer repeats the id and the index, by which MallMode finds the step to mark as
    /// claimed.
    /// </summary>
    public void Request_29_16(uint id, byte index) => Ask(Module_29.write_29_16(id, index));
    public void Send29_76() => Send(Module_29.write_29_76());
    /// <summary>
    /// The answer repeats both values, and MallMode marks a part as claimed only if its key and its
    /// day both match.
    /// </summary>
    public void Send29_77(byte id, byte day) => Ask(Module_29.write_29_77(id, day));

    // ---- answers: goods and the shop

    void FUN_5_64(INetData data)
    {
        var reply = data.Read<GoodsVirtualGoodsDailyGetMsg_5_64>();
        MallMode.Instance.UpdateMsg_5_64(reply.goodsId, reply.num);
    }

    void Fun_15_1(INetData data)
    {
        var reply = data.Read<MallBuyGoodsMsg_15_1>();
        if (Accepted(reply.code)) MallMode.Instance.updateBuyGoods(reply);
    }

    void Fun_15_2(INetData data)
    {
        MallMode.Instance.updateLimitInfo(data.Read<MallLimitInfoMsg_15_2>());
        // One page is enough to go on: the others may follow.
        WaitingView.Instance.CloseView();
    }

    void Fun_15_3(INetData data)
    {
        var reply = data.Read<MallGiveGoodsMsg_15_3>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("MallControl_200"));
        MallMode.Instance.updateGiftGoods(reply);
    }

    /// <summary>
    /// The friend's name goes through Literal because labels read bracketed codes, such as the
    /// green one passed beside it, as markup.
    /// </summary>
    void Fun_15_4(INetData data) =>
        MessageManager.Show(Word("MallControl_100", GreenText, UILabel.Literal(data.Read<MallNoticeGiveMsg_15_4>().friendName)));

    void Fun_15_5(INetData data)
    {
        var reply = data.Read<MallPushGoodsMsg_15_5>();
        var mode = MallMode.Instance;
        (mode.PushGoodsID, mode.PushGoodsPage) = (reply.id, reply.page);
        // The server sends a remaining time, which is stored as a moment on the game clock: at
        // clock 100 a countdown of 30 becomes 130. Readers must subtract the current clock to get
        // what is left.
        mode.PushGoodsCountdown = (float)(Platform.Clocks.Game + reply.countdown);
    }

    void Fun_15_10(INetData data) => MallMode.Instance.UpdateMallDiscountGoodsMsg(data.Read<MallDiscountGoodsMsg_15_10>());

    void Fun_15_11(INetData data)
    {
        var reply = data.Read<MallDiscountGoodsBuyMsg_15_11>();
        if (Accepted(reply.code)) MallMode.Instance.UpdateMallDiscountGoodsBuyMsg(reply);
    }

    /// <summary>
    /// Limits for a lifetime go to an overload of the method that takes the page limits.
    /// </summary>
    void Fun_15_12(INetData data) => MallMode.Instance.updateLimitInfo(data.Read<MallALifetimeForPurchasingMsg_15_12>());

    // ---- answers: gifts for payments

    void Fun_29_9(INetData data)
    {
        var reply = data.Read<GiftVipPayInfoMsg_29_9>();
        VIPModel.Instance.UpdateVipAwardl(reply.vipIds);
        // This answer names no level already rewarded, so 0 is passed. With state 3 MallMode then
        // picks the first gift whose level is above 0; with any other state it picks the first
        // gift of the table.
        MallMode.Instance.updateFirstPayInfo(reply.firstPayState, 0);
    }

    void Fun_29_10(INetData data)
    {
        // The waiting window is closed before the code is looked at, so that a refusal does not
        // leave the player stuck behind it.
        WaitingView.Instance.CloseView();
        if (Accepted(data.Read<GiftGetVipPayRewardMsg_29_10>().code)) MallMode.Instance.FirstPayRewardSucc();
    }

    void Fun_29_14(INetData data)
    {
        // MallMode empties its list before it takes over an answer, so one without any activity of
        // this type must be dropped here or it would erase the rewards already known.
        var reply = data.Read<GiftPayActivityInfoMsg_29_14>();
        // The festivals send lists of their own under this code.
        if (reply.info.Exists(activity => activity.type == PayActivity)) MallMode.Instance.UpdateMsg_29_14(reply);
    }

    /// <summary>
    /// This only updates activities and steps that an earlier 29_14 delivered; unknown ids are
    /// passed over.
    /// </summary>
    void Func_29_15(INetData data) => MallMode.Instance.UpdateMsg_29_15(data.Read<GiftUpdatePayActivityInfoMsg_29_15>());

    void Fun_29_16(INetData data)
    {
        var reply = data.Read<GiftGetPayActivityRewardMsg_29_16>();
        if (Accepted(reply.code)) MallMode.Instance.UpdateMsg_29_16(reply.id, reply.index);
    }

    void Fun_29_76(INetData data)
    {
        WaitingView.Instance.CloseView();
        // MallMode sorts the parts and works out when the rest open. If day 1 is the last one
        // open, day 2 follows at the next midnight and day 3 a midnight later.
        MallMode.Instance.UpdateInitalInfo(data.Read<GiftInitalChargeMsg_29_76>());
    }

    void Fun_29_77(INetData data)
    {
        WaitingView.Instance.CloseView();
        var reply = data.Read<GiftInitalChargeRewardMsg_29_77>();
        if (!Accepted(reply.code)) return;
        Main.MySDKManager?.extFunc("first purchase", "");
        MallMode.Instance.UpdateInitalReward(reply.id, reply.day);
    }

    // ---- answers: payments

    void Fun_45_1(INetData data)
    {
        ushort code = data.Read<PayIosVerifyMsg_45_1>().code;
        // The payment manager is told the code before it is judged, so it hears of refusals as
        // well as successes.
        IOSPaymentManager.Answered(code);
        // A refused order stays marked, and is confirmed again.
        if (Accepted(code) && GameConst.IsYingYongBao()) LocalVarManager.SetBool(PayUtils.NeedsConfirming, false);
    }

    void Fun_45_3(INetData data) => MallMode.Instance.updatePayInfo(data.Read<PayPayGoodsInfoMsg_45_3>());

    void Fun_45_5(INetData data)
    {
        var reply = data.Read<PayPayCodeMsg_45_5>();
        MallMode.Instance.updateGoodsCode(reply.info1, reply.info2);
    }

    void Fun_45_6(INetData data) => MallMode.Instance.GetPayOrderInfo(data.Read<PayGioneePayOrderMsg_45_6>());

    void Fun_45_31(INetData data)
    {
        var reply = data.Read<PPMsg_45_31>();
        // The result is dropped on purpose, since the report below is sent either way; the call is
        // made only for what Accepted itself does with the code.
        Accepted(reply.code);
        // The store must hear of a refusal, too.
        Main.MySDKManager?.PayFeedback(new JsonObject
        {
            ["productId"] = reply.productId, ["code"] = reply.code.ToString(CultureInfo.InvariantCulture),
        }.ToJsonString());
    }

    void Fun_45_32(INetData data)
    {
        MessageManager.Show(Word("MallControl_300", data.Read<PayPayResultMsg_45_32>().diam));
        if (GameConst.IsHW_a()) Main.MySDKManager?.extFunc("Purchase", "");
    }

    /// <summary>
    /// Once the message says that the player has paid, MallMode also closes the recommendation for
    /// the first payment.
    /// </summary>
    void Fun_45_35(INetData data) => MallMode.Instance.UpdateFirstPayMsg(data.Read<PayFirstPayInfoMsg_45_35>());
}
