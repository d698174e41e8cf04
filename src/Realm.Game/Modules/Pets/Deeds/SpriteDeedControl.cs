namespace Realm.Game.Modules.Pets.Deeds;

/// <summary>Server traffic of the sprite deeds. Which ones are worn changes only with 153/1.</summary>
[MadeAtFirstUse]
public sealed class SpriteDeedControl : BaseControl<SpriteDeedControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_153_1, Fun_153_1);
        AppNet.main.addCMD(CMD.CMD_153_2, Fun_153_2);
        AppNet.main.addCMD(CMD.CMD_5_59, Fun_5_59);
        AppNet.main.addCMD(CMD.CMD_5_60, Fun_5_60);
    }

    // ---- requests

    /// <param name="pos">Where the deed lies on the screen: it flies to its place from there.</param>
    public void Request_5_59(uint id, Vector3 pos)
    {
        Send(Module_5.write_5_59(id));
        SpriteDeedDModel.Instance.RecordDressInfo(id, pos);
    }

    public void Request_5_60(uint id) => Send(Module_5.write_5_60(id));
    public void Request_153_1() => Send(Module_153.write_153_1());

    /// <param name="id">Of the sprite in the wardrobe.</param>
    public void Request_153_2(uint id) => Ask(Module_153.write_153_2(id));

    // ---- answers

    void Fun_153_1(INetData data) => SpriteDeedDModel.Instance.Update_13_1(data.Read<DeedInfoMsg_153_1>());

    void Fun_153_2(INetData data)
    {
        var reply = data.Read<DeedBuyMsg_153_2>();
        if (!Accepted(reply.code)) return;
        SpriteDeedDModel.Instance.Update_153_2(reply);
        MessageManager.Show(Word("SpriteDeedControl_100"));
    }

    void Fun_5_59(INetData data)
    {
        var reply = data.Read<GoodsDeedPutonMsg_5_59>();
        if (!Accepted(reply.code)) return;
        SpriteDeedDModel.Instance.UpdateMsg_5_59(reply.id);
        if (SpriteDeedDModel.Instance.IsRecorded(reply.id) && !GoodsView.Instance.IsOpened) GoodsView.Instance.OpenView();
    }

    void Fun_5_60(INetData data) => Accepted(data.Read<GoodsDeedTakeoffMsg_5_60>().code);
}
