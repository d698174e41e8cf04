/*
 * Links the guild auction's model to the server. The request methods only send; each answer
 * arrives in its own handler, registered in NetListener, which passes it to GuildAuctionModel, and
 * the model notifies the views or opens the bid window.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Server traffic of the guild's auction. A bid itself goes through the auction house.</summary>
[MadeAtFirstUse]
public sealed class GuildAuctionControl : BaseControl<GuildAuctionControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_162_1, Fun_162_1);
        AppNet.main.addCMD(CMD.CMD_162_2, Fun_162_2);
        AppNet.main.addCMD(CMD.CMD_162_3, Fun_162_3);
    }

    // ---- requests

    /// <param name="type">The kind of auction and the job, as two digits.</param>
    public void GetAuctionItemsInfo(byte type) => Send(Module_162.write_162_1(type));
    public void SendAuctionTradeInfoToServer(byte type, ulong auctionId, byte isFixedPrice) => Send(Module_162.write_162_2(auctionId, isFixedPrice));
    public void Send_162_3(ulong id) => Send(Module_162.write_162_3(id));

    // ---- answers

    void Fun_162_1(INetData data) => GuildAuctionModel.Instance.UpdateAuctionList(data.Read<GuildAuctionInfoMsg_162_1>());

    void Fun_162_2(INetData data)
    {
        var reply = data.Read<GuildAuctionBidMsg_162_2>();
        // Code 0 updates the lot; any other code leaves the model alone and only shows its error
        // text.
        if (reply.code == 0) GuildAuctionModel.Instance.UpdateAuctionItemInfo(reply);
        else MessageManager.Show(ErrorCodeManager.GetErrorDesc(reply.code), MessageManager.ShowType.FAST);
    }

    void Fun_162_3(INetData data)
    {
        var reply = data.Read<GuildAuctionDetailMsg_162_3>();
        // Any code but 0 is reported to AuctionMode first, whatever Accepted then decides. Only
        // accepted lots reach the model, which opens the bid window for the one matching CurItem.
        if (reply.code != 0) AuctionMode.Instance.AuctionItemErrorUpdate();
        if (Accepted(reply.code)) GuildAuctionModel.Instance.UpdateItemInfo(reply.items);
    }
}
