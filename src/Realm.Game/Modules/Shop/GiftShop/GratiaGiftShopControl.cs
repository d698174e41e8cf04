namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>Server traffic of the gift shop.</summary>
[MadeAtFirstUse]
public sealed class GratiaGiftShopControl : BaseControl<GratiaGiftShopControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_141, Fun_29_141);
        AppNet.main.addCMD(CMD.CMD_29_142, Fun_29_142);
    }

    public void Sen_29_141() => Send(Module_29.write_29_141());
    /// <summary>Buys so many of a gift, or claims the one that was paid for.</summary>
    public void Sen_29_142(uint id, uint type, ushort num) => Ask(Module_29.write_29_142(id, type, num));

    void Fun_29_141(INetData data) => GratiaGiftShopMode.Instance.UpdateLimitShop(data.Read<GiftOpenServerGiftInfoMsg_29_141>());

    void Fun_29_142(INetData data)
    {
        var reply = data.Read<GiftOpenServerGiftBuyMsg_29_142>();
        if (Accepted(reply.code)) GratiaGiftShopMode.Instance.UpdateLimitShopBuy(reply);
    }
}
