namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Server traffic of the guild's secret area: exploring it, what was found there, and the rankings of its event.</summary>
[MadeAtFirstUse]
public sealed class GuildSecretAreaNewControl : BaseControl<GuildSecretAreaNewControl>
{
    /// <summary>What is done with an adventure, unless it is the number of goods that are bought from a lucky bag.</summary>
    public const uint CarryOut = 0, CallForHelp = 1;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_177_1, Fun_177_1);
        AppNet.main.addCMD(CMD.CMD_177_2, Fun_177_2);
        AppNet.main.addCMD(CMD.CMD_177_3, Fun_177_3);
        AppNet.main.addCMD(CMD.CMD_177_4, Fun_177_4);
        AppNet.main.addCMD(CMD.CMD_177_5, Fun_177_5);
        AppNet.main.addCMD(CMD.CMD_177_6, Fun_177_6);
        AppNet.main.addCMD(CMD.CMD_177_7, Fun_177_7);
        AppNet.main.addCMD(CMD.CMD_177_8, Fun_177_8);
        AppNet.main.addCMD(CMD.CMD_177_9, Fun_177_9);
    }

    // ---- requests

    public void Sen177_1() => Send(Module_177.write_177_1());

    /// <summary>Explores.</summary>
    public void Sen177_2() => Ask(Module_177.write_177_2());

    /// <param name="arg">0 carries the adventure out, or shares a lucky bag; 1 calls for help; a goods id buys from the bag.</param>
    public void Sen177_3(uint id, uint arg) => Ask(Module_177.write_177_3(id, arg));

    public void Sen177_4() => Send(Module_177.write_177_4());
    public void Sen177_5() => Send(Module_177.write_177_5());
    public void Sen177_6() => Send(Module_177.write_177_6());

    /// <summary>Who has hurt the guild's boss how much.</summary>
    public void Sen177_8(uint id) => Send(Module_177.write_177_8(id));

    public void Sen177_9() => Fetch(Module_177.write_177_9());

    // ---- answers

    void Fun_177_1(INetData data) => GuildSecretAreaNewMode.Instance.UpdateInfo(data.Read<GuildMysteryInfoMsg_177_1>());

    void Fun_177_2(INetData data)
    {
        var reply = data.Read<GuildMysteryExploreMsg_177_2>();
        if (Accepted(reply.code)) GuildSecretAreaNewMode.Instance.UpdateGuildAdventureInfo(reply);
    }

    void Fun_177_3(INetData data)
    {
        var reply = data.Read<GuildMysteryDoMsg_177_3>();
        if (Accepted(reply.code)) GuildSecretAreaNewMode.Instance.UpdateAuctionInfo(reply);
    }

    void Fun_177_4(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildMysteryRoleRank(data.Read<GuildMysteryRoleRankMsg_177_4>());
    void Fun_177_5(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildMysteryGuildRank(data.Read<GuildMysteryGuildRankMsg_177_5>());
    void Fun_177_6(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildMysteryGuildInRank(data.Read<GuildMysteryGuildInRankMsg_177_6>());
    void Fun_177_7(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildAdventureSomeInfo(data.Read<GuildMysteryAdventureUpdateMsg_177_7>());
    void Fun_177_8(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildEliteBossMsg(data.Read<GuildMysteryUpdateGuildEliteBossMsg_177_8>());
    void Fun_177_9(INetData data) => GuildSecretAreaNewMode.Instance.UpdateGuildMysteryLog(data.Read<GuildMysteryLogMsg_177_9>());
}
