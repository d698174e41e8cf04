/*
 * Connects the ranking messages of the server with RankModel. NetListener registers a handler for
 * each of the three answers, and the request methods send the questions. Lists and the worship
 * state go to the model, while an accepted worship is answered with a message.
 */
namespace Realm.Game.Modules.Rankings;

/// <summary>Server traffic of the rankings.</summary>
public sealed class RankControl : BaseControl<RankControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_20_1, Func_20_1);
        AppNet.main.addCMD(CMD.CMD_20_2, Func_20_2);
        AppNet.main.addCMD(CMD.CMD_20_3, Func_20_3);
    }

    // ---- requests

    public void Request_20_1(ushort rankID) => Send(Module_20.write_20_1(rankID));

    /// <summary>Honours the strongest.</summary>
    public void DoRankWorkShip() => Ask(Module_20.write_20_3());

    // ---- answers

    void Func_20_1(INetData data)
    {
        var reply = data.Read<RankInfoMsg_20_1>();
        // A refused answer leaves the model's ranking as it was.
        if (Accepted(reply.code)) RankModel.Instance.UpdateMsg_20_1(reply);
    }

    /// <summary>
    /// Carries the worship state itself, with no reply code to test first.
    /// </summary>
    void Func_20_2(INetData data) => RankModel.Instance.UpdateRankWorkShipInfo(data.Read<RankWorshipInfoMsg_20_2>().isWorship);

    void Func_20_3(INetData data)
    {
        if (Accepted(data.Read<RankWorshipMsg_20_3>().code)) MessageManager.Show(Word("RankControl_100"));
    }
}
