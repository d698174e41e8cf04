/*
 * Sends contest requests and handles their two answers. An accepted 172_1 stores the opponent in
 * ArenaMode and starts the contest through ContestMode; an accepted 172_2 opens ContestView with
 * the outcome.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Server traffic of contests: duels to which players challenge each other anywhere.</summary>
[MadeAtFirstUse]
public sealed class ContestControl : BaseControl<ContestControl>
{
    const byte Won = 0;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_172_1, Fun_172_1);
        AppNet.main.addCMD(CMD.CMD_172_2, Fun_172_2);
    }

    public void Request172_1(ulong id) => Ask(Module_172.write_172_1(id));

    /// <param name="result">0 won, 1 lost.</param>
    public void Request172_2(uint result)
    {
        // Stays set until the next contest is accepted, which clears it in Fun_172_1.
        ContestMode.Instance.havSend = true;
        Send(Module_172.write_172_2((byte)result));
    }

    void Fun_172_1(INetData data)
    {
        var msg = data.Read<ContestStartMsg_172_1>();
        if (!Accepted(msg.code)) return;
        ContestMode.Instance.havSend = false;
        // Stored before StartChallenge, so that whatever hooks into the start finds the new
        // opponent.
        ArenaMode.Instance.UpdateVserAttr(msg.vsInfo);
        ContestMode.Instance.StartChallenge();
    }

    void Fun_172_2(INetData data)
    {
        var msg = data.Read<ContestResultMsg_172_2>();
        // The outcome shown is the one in the server's answer, not the one passed to Request172_2.
        if (Accepted(msg.code)) ContestView.Instance.OpenView(msg.result == Won);
    }
}
