namespace Realm.Game.Modules.Auction;

/// <summary>Server traffic of the auction house.</summary>
public sealed class AuctionControl : BaseControl<AuctionControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_71_1, Fun_71_1);
        AppNet.main.addCMD(CMD.CMD_71_2, Fun_71_2);
        AppNet.main.addCMD(CMD.CMD_71_3, Fun_71_3);
        AppNet.main.addCMD(CMD.CMD_71_4, Fun_71_4);
        AppNet.main.addCMD(CMD.CMD_71_5, Fun_71_5);
        AppNet.main.addCMD(CMD.CMD_71_8, Fun_71_8);
        AppNet.main.addCMD(CMD.CMD_71_36, Fun_71_36);
        AppNet.main.addCMD(CMD.CMD_71_37, Fun_71_37);
        AppNet.main.addCMD(CMD.CMD_71_38, Fun_71_38);
        AppNet.main.addCMD(CMD.CMD_71_39, Fun_71_39);
        AppNet.main.addCMD(CMD.CMD_71_40, Fun_71_40);
    }

    // ---- requests

    /// <summary>A page of the market; 0 stands for all of a kind. On the wire the job goes before the grade.</summary>
    public void GetAuctionInfo(byte type, byte subtype, byte grade, byte job, byte page) =>
        Fetch(Module_71.write_71_1(type, subtype, job, grade, page));

    public void GetStallInfo() => Send(Module_71.write_71_2());

    /// <summary>The lots that concern the player, the one with this id first.</summary>
    public void GetSellItemInfo(ulong focusId, ushort page) => Fetch(Module_71.write_71_3(focusId, page));

    /// <param name="kind">0 for the market, 1 for the guild.</param>
    public void Sell(uint id, uint count, byte kind) => Ask(Module_71.write_71_4(id, count, kind));

    /// <param name="isFixedPrice">0 for a bid, 1 for the buy-out. The server knows the price.</param>
    public void Buy(ulong id, byte isFixedPrice) => Ask(Module_71.write_71_5(id, isFixedPrice));

    public void GetAuctionRecord() => Send(Module_71.write_71_8());

    /// <param name="type">The type and the job as two digits; large types wrap to one byte.</param>
    public void GetSubtypeInfo(byte type) => Fetch(Module_71.write_71_36(type));

    public void GetItemInfoById(ulong id) => Send(Module_71.write_71_37(id));
    public void Focus(List<PAuctionHouseFocus> focus) => Send(Module_71.write_71_39(focus));

    // ---- answers

    void Fun_71_1(INetData data)
    {
        var reply = data.Read<AuctionHouseInfoMsg_71_1>();
        AuctionMode.Instance.UpdateInfo(reply.page, reply.pageSum, reply.items);
    }

    void Fun_71_2(INetData data) => AuctionMode.Instance.UpdateMyStallInfo(data.Read<AuctionHouseBoothMsg_71_2>().items);

    void Fun_71_3(INetData data)
    {
        var reply = data.Read<AuctionHouseBadeMsg_71_3>();
        AuctionMode.Instance.UpdateHouseBade(reply.page, reply.pageSum, reply.items);
    }

    void Fun_71_4(INetData data)
    {
        if (!Accepted(data.Read<AuctionHouseSaleMsg_71_4>().code)) return;
        MessageManager.Show(Word("AuctionControl_100"));
        AuctionMode.Instance.SellSuccess();
    }

    void Fun_71_5(INetData data)
    {
        var reply = data.Read<AuctionHouseBidMsg_71_5>();
        WaitingView.Instance.CloseView();
        // The page first shows the lots as they now stand.
        if (reply.code != 0) AuctionMode.Instance.AuctionItemErrorUpdate();
        if (Accepted(reply.code)) AuctionMode.Instance.BuySuccess(reply);
    }

    void Fun_71_8(INetData data)
    {
        var reply = data.Read<AuctionHouseTradeLogMsg_71_8>();
        AuctionMode.Instance.UpdateRecordInfo(reply.saleLog, reply.buyLog);
    }

    void Fun_71_36(INetData data) => AuctionMode.Instance.UpdateSubtypeInfo(data.Read<AuctionHouseSubtypeInfoMsg_71_36>().subtypeInfo);

    void Fun_71_37(INetData data)
    {
        var reply = data.Read<AuctionHouseAuctionDetailMsg_71_37>();
        if (reply.code != 0) AuctionMode.Instance.AuctionItemErrorUpdate();
        if (Accepted(reply.code)) AuctionMode.Instance.UpdateItemInfo(reply.items);
    }

    void Fun_71_38(INetData data) => AuctionMode.Instance.FocusList = data.Read<AuctionHouseAuctionFocusInfoMsg_71_38>().list;

    void Fun_71_39(INetData data) =>
        AuctionMode.Instance.UpdateAuctionHouseFocusInfo(data.Read<AuctionHouseAuctionFocusSetMsg_71_39>().focus);

    void Fun_71_40(INetData data) =>
        AuctionMode.Instance.ShowAuctionHouseFocusTips(data.Read<AuctionHouseAuctionFocusNoticeMsg_71_40>());
}
