/*
 * Sends the requests of the monster atlas and passes the answers on to MonsterAtlasMode, which
 * keeps the data and raises the events. It also listens to two commands of the bag, so that the
 * hint for new cards follows what is gained and lost. Upgrade and dissolve answers carry a code
 * and reach the mode only if Accepted agrees; the full list and the activation are passed on
 * directly.
 */
namespace Realm.Game.Modules.MonsterAtlas;

/// <summary>Server traffic of the monster atlas. A card is activated by using it: that answer has no request here.</summary>
[MadeAtFirstUse]
public sealed class MonsterAtlasControl : BaseControl<MonsterAtlasControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_2, Fun_5_2);
        AppNet.main.addCMD(CMD.CMD_159_1, Fun_159_1);
        AppNet.main.addCMD(CMD.CMD_159_2, Fun_159_2);
        AppNet.main.addCMD(CMD.CMD_159_3, Fun_159_3);
        AppNet.main.addCMD(CMD.CMD_159_4, Fun_159_4);
    }

    // ---- requests

    public void Send_159_1() => Send(Module_159.write_159_1());
    public void Send_159_2(uint id) => Ask(Module_159.write_159_2(id));
    public void Send_159_3(List<uint> id) => Ask(Module_159.write_159_3(id));

    // ---- answers

    // The bag has heard of it before.
    void Fun_5_1(INetData data)
    {
        var reply = data.Read<GoodsInfoMsg_5_1>();
        // Cards are consumables, so other goods cannot change the hint and are passed over.
        if (reply.repos == GoodsMode.GOODS_REPOS && reply.goodsInfo.Exists(goods => goods.type == (int)GoodsType.Consumable))
            MonsterAtlasMode.Instance.UpdateTips();
    }

    void Fun_5_2(INetData data)
    {
        // Only the repository is looked at, so any removal from it leads to a recheck. UpdateTips
        // reads the bag itself, which must have dropped the goods by then.
        if (data.Read<GoodsDeleteMsg_5_2>().repos == GoodsMode.GOODS_REPOS) MonsterAtlasMode.Instance.UpdateTips();
    }

    void Fun_159_1(INetData data) => MonsterAtlasMode.Instance.UpdateMonsterAtlasData(data.Read<IllustratedHandbookInfoMsg_159_1>());

    void Fun_159_2(INetData data)
    {
        var reply = data.Read<IllustratedHandbookUpgradeMsg_159_2>();
        // A refused upgrade leaves records and essence as they were, and no event is raised.
        if (Accepted(reply.code)) MonsterAtlasMode.Instance.UpdateMonsterAtlas(reply);
    }

    void Fun_159_3(INetData data)
    {
        var reply = data.Read<IllustratedHandbookDecomposeMsg_159_3>();
        if (Accepted(reply.code)) MonsterAtlasMode.Instance.UpdateReMoveMonsterAtlas(reply);
    }

    void Fun_159_4(INetData data) =>
        MonsterAtlasMode.Instance.UpdateActionMonsterAtlas(data.Read<IllustratedHandbookActivationMsg_159_4>());
}
