namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>Server traffic of plundering: who can be, the duels, and what came of them.</summary>
public sealed class LootControl : BaseControl<LootControl>
{
    static LootModel Model => LootModel.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_127_2, Func_127_2);
        AppNet.main.addCMD(CMD.CMD_127_3, Func_127_3);
        AppNet.main.addCMD(CMD.CMD_127_4, Func_127_4);
        AppNet.main.addCMD(CMD.CMD_127_8, Func_127_8);
        AppNet.main.addCMD(CMD.CMD_127_13, Func_127_13);
        AppNet.main.addCMD(CMD.CMD_127_14, Func_127_14);
        AppNet.main.addCMD(CMD.CMD_127_15, Func_127_15);
    }

    // ---- requests

    public void Request_127_2() => Send(Module_127.write_127_2());
    public void Request_127_3(ulong roleId) => Ask(Module_127.write_127_3(roleId), waits: true);

    /// <param name="isWin">1 won, 0 lost. Only the first report of a duel counts.</param>
    public void SendLootInfo(byte isWin)
    {
        if (!Model.Report(isWin)) return;
        Send(Module_127.write_127_4(Model.vsPlayerAttr.Id, isWin));
    }

    public void GetLootRecordInfo() => Send(Module_127.write_127_8());
    public void Request_127_13() => Send(Module_127.write_127_13());
    public void Request_127_15() => Send(Module_127.write_127_15());

    // ---- answers

    void Func_127_2(INetData data)
    {
        var msg = data.Read<ChallengeLordSnatchInfoMsg_127_2>();
        if (Accepted(msg.code)) Model.UpdateLootInfo(msg);
    }

    void Func_127_3(INetData data)
    {
        var msg = data.Read<ChallengeLordSnatchDoMsg_127_3>();
        if (Accepted(msg.code) && msg.vsInfo is [var foe, ..]) Model.UpdateChallengerInfo(foe);
    }

    void Func_127_4(INetData data)
    {
        var msg = data.Read<ChallengeLordSnatchResultMsg_127_4>();
        if (!Accepted(msg.code)) return;
        // The server may have ended the duel first: its clock stands still, and nobody reports any more.
        Model.Report(msg.isWin);
        Model.m_lootResult = msg.isWin;
        AppMap.Instance.StopAllDisplay();
        LootResultView.Instance.OpenView(msg.isWin, msg.score);
    }

    void Func_127_8(INetData data)
    {
        var msg = data.Read<ChallengeLordSnatchLogMsg_127_8>();
        if (Accepted(msg.code)) Model.UpdateMsg_127_8(msg);
    }

    void Func_127_13(INetData data) => Model.UpdateMsg_127_13(data.Read<ChallengeLordNewestSnatchLogMsg_127_13>());

    /// <summary>The challenge is over. In a dungeon the result waits for a while.</summary>
    void Func_127_14(INetData data)
    {
        var msg = data.Read<ChallengeLordResultMsg_127_14>();
        if (MapParser.Instance.IsWildMap) ChallengeLeaderCompleteView.Instance.OpenView(msg);
        else (Model.time, Model.resultInfo) = (ServerTime.Instance.Timestamp, msg);
    }

    void Func_127_15(INetData data) => Model.UpdateMsg_127_15(data.Read<ChallengeLordGuildMemberRankMsg_127_15>());
}
