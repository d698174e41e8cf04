namespace Realm.Game.Modules.Guild.War;

/// <summary>Server traffic of the war between guilds: applying, betting, cheering, and the fight for the totems.</summary>
public sealed class FamilyWarControl : BaseControl<FamilyWarControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_55_1, Func_55_1);
        AppNet.main.addCMD(CMD.CMD_55_2, Func_55_2);
        AppNet.main.addCMD(CMD.CMD_55_3, Func_55_3);
        AppNet.main.addCMD(CMD.CMD_55_4, Fun_55_4);
        AppNet.main.addCMD(CMD.CMD_55_5, Fun_55_5);
        AppNet.main.addCMD(CMD.CMD_55_8, Func_55_8);
        AppNet.main.addCMD(CMD.CMD_55_9, Func_55_9);
        AppNet.main.addCMD(CMD.CMD_55_10, Func_55_10);
        AppNet.main.addCMD(CMD.CMD_55_11, Func_55_11);
        AppNet.main.addCMD(CMD.CMD_55_12, Func_55_12);
    }

    /// <summary>Nothing to do: to be asked for is enough to listen.</summary>
    public void Init() { }

    // ---- requests

    public void Request_55_1() => Send(Module_55.write_55_1());

    /// <summary>Applies for the player's guild.</summary>
    public void Request_55_2() => Ask(Module_55.write_55_2());

    /// <summary>The player has come to the totem. There is no answer.</summary>
    public void Request_55_6() => Send(Module_55.write_55_6());

    /// <summary>The player has left the totem. There is no answer.</summary>
    public void Request_55_7() => Send(Module_55.write_55_7());

    public void Request_55_8() => Send(Module_55.write_55_8());
    public void Request_55_9() => Send(Module_55.write_55_9());
    public void Request_55_10() => Send(Module_55.write_55_10());

    /// <param name="win">The side that wins: 1 the player's guild, 2 its opponent.</param>
    public void Request_55_11(byte win) => Ask(Module_55.write_55_11(win));

    /// <summary>Cheers for the guilds that are in the war.</summary>
    public void Request_55_12() => Ask(Module_55.write_55_12());

    // ---- answers

    void Func_55_1(INetData data) => FamilyWarModel.Instance.UpdateMsg_55_1(data.Read<GuildWarStateMsg_55_1>());

    void Func_55_2(INetData data)
    {
        var reply = data.Read<GuildWarApplyMsg_55_2>();
        if (!Accepted(reply.code)) return;
        FamilyWarModel.Instance.UpdateMsg_55_2(reply);
        MessageManager.Show(Word("FamilyWarControl_100"));
    }

    void Func_55_3(INetData data) => FamilyWarModel.Instance.UpdateWarInfo(data.Read<GuildWarLiveInfoMsg_55_3>());
    void Fun_55_4(INetData data) => FamilyWarModel.Instance.UpdateSingleWarInfo(data.Read<GuildWarLiveUpdateMsg_55_4>());
    void Fun_55_5(INetData data) => FamilyWarModel.Instance.UpdateResult(data.Read<GuildWarResultMsg_55_5>());
    void Func_55_8(INetData data) => FamilyWarModel.Instance.UpdateMsg_55_8(data.Read<GuildWarApplyListMsg_55_8>());
    void Func_55_9(INetData data) => FamilyWarModel.Instance.UpdateMsg_55_9(data.Read<GuildWarApplyGuildMsg_55_9>());
    void Func_55_10(INetData data) => FamilyWarModel.Instance.UpdateMsg_55_10(data.Read<GuildWarRankMsg_55_10>());

    void Func_55_11(INetData data)
    {
        var reply = data.Read<GuildWarBetMsg_55_11>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("FamilyWarControl_200"));
        FamilyWarModel.Instance.UpdateMsg_55_11(reply);
    }

    void Func_55_12(INetData data)
    {
        if (!Accepted(data.Read<GuildWarCheerOnMsg_55_12>().code)) return;
        MessageManager.Show(Word("FamilyWarControl_300"));
        FamilyWarModel.Instance.UpdateMsg_55_12();
    }
}
