namespace Realm.Game.Modules.Welfare.Cards;

/// <summary>Server traffic of card draws.</summary>
public sealed class CardRewardControl : BaseControl<CardRewardControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_147_1, Fun_147_1);
        AppNet.main.addCMD(CMD.CMD_147_2, Fun_147_2);
        AppNet.main.addCMD(CMD.CMD_147_3, Fun_147_3);
    }

    /// <summary>Begins a draw with an item of the bag. Without an answer there is nothing to turn.</summary>
    public void Request147_1(uint id) => Ask(Module_147.write_147_1(id), refused: CardRewardMode.Instance.Over);

    /// <param name="refused">The card may be turned again.</param>
    public void Request147_2(uint id, byte pos, Action? refused = null) => Ask(Module_147.write_147_2(id, pos), refused: refused);

    /// <summary>Ends the draw; the answer closes its window.</summary>
    public void Request147_3(uint id) => Ask(Module_147.write_147_3(id));

    void Fun_147_1(INetData data)
    {
        var reply = data.Read<DrawCardStartMsg_147_1>();
        if (Accepted(reply.code)) CardRewardMode.Instance.UpdateInfo(reply);
    }

    void Fun_147_2(INetData data)
    {
        var reply = data.Read<DrawCardDrawMsg_147_2>();
        if (Accepted(reply.code)) CardRewardMode.Instance.UpdageGetReward(reply);
    }

    void Fun_147_3(INetData data) => CardRewardMode.Instance.Over();
}
