/*
 * Carries the vault's traffic between the views and TeilTreasureModel. NetListener ties each
 * answer to its handler; the views send the requests, and the model changes when an answer comes,
 * not when a request goes out. It then notifies the views that listen to it.
 */
namespace Realm.Game.Modules.EventGames.Vault;

[MadeAtFirstUse]
public sealed class TeilTreasureControl : BaseControl<TeilTreasureControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_165_1, Fun_165_1);
        AppNet.main.addCMD(CMD.CMD_165_2, Fun_165_2);
        AppNet.main.addCMD(CMD.CMD_165_3, Fun_165_3);
        AppNet.main.addCMD(CMD.CMD_165_4, Fun_165_4);
        AppNet.main.addCMD(CMD.CMD_165_5, Fun_165_5);
    }

    /// <summary>After each sign-in.</summary>
    public void Init() => Request_165_1();

    public void Request_165_1() => Send(Module_165.write_165_1());
    public void Request_165_2() => Ask(Module_165.write_165_2());
    public void Request_165_3() => Ask(Module_165.write_165_3());
    public void Request_165_4(uint boxId) => Ask(Module_165.write_165_4(boxId));
    public void Request_165_5(uint eventId) => Ask(Module_165.write_165_5(eventId));

    /// <summary>
    /// The whole state is replaced by this message, while the later answers alter single fields of
    /// it.
    /// </summary>
    void Fun_165_1(INetData data) => TeilTreasureModel.Instance.UpdateMsg_165_1(data.Read<TeilTreasureInfoMsg_165_1>());

    // That it is open comes with the next state.
    void Fun_165_2(INetData data) => Accepted(data.Read<TeilTreasureOpenMsg_165_2>().code);

    void Fun_165_3(INetData data)
    {
        // The answer brings no new state, so the model marks the player as joined itself.
        if (Accepted(data.Read<TeilTreasureJoinMsg_165_3>().code)) TeilTreasureModel.Instance.UpdateMsg_165_3();
    }

    void Fun_165_4(INetData data)
    {
        var msg = data.Read<TeilTreasureRewardMsg_165_4>();
        // A box is named by the points it needs, the same id that BoxState compares with the
        // score.
        if (Accepted(msg.code)) TeilTreasureModel.Instance.UpdateMsg_165_4(msg.boxId);
    }

    void Fun_165_5(INetData data)
    {
        var msg = data.Read<TeilTreasureGetScoreMsg_165_5>();
        // The score replaces the old one and is not added to it.
        if (Accepted(msg.code)) TeilTreasureModel.Instance.UpdateMsg_165_5(msg.eventId, msg.score);
    }
}
