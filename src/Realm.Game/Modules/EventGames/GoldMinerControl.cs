namespace Realm.Game.Modules.EventGames;

/// <summary>Server traffic of the gold mine: hiring a miner, sending it to dig, and help among members of a guild.</summary>
public sealed class GoldMinerControl : BaseControl<GoldMinerControl>
{
    /// <summary>The way of hiring that the server knows.</summary>
    public const byte ForGold = 1;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_151_7, Fun_151_7);
        AppNet.main.addCMD(CMD.CMD_151_3, Fun_151_3);
        AppNet.main.addCMD(CMD.CMD_151_5, Fun_151_5);
        AppNet.main.addCMD(CMD.CMD_151_6, Fun_151_6);
        AppNet.main.addCMD(CMD.CMD_151_4, Fun_151_4);
        AppNet.main.addCMD(CMD.CMD_151_2, Fun_151_2);
        AppNet.main.addCMD(CMD.CMD_151_1, Fun_151_1);
        AppNet.main.addCMD(CMD.CMD_151_8, Fun_151_8);
    }

    // ---- requests

    public void GetMyMinerInfo() => Send(Module_151.write_151_1());
    public void StartMiner() => Ask(Module_151.write_151_2());
    public void EmployMiners(byte mode) => Ask(Module_151.write_151_3(mode));
    public void RequestGetReward() => Ask(Module_151.write_151_4());
    public void RequestGuildHelp() => Ask(Module_151.write_151_5());
    public void HelpOther(ulong roleId) => Ask(Module_151.write_151_7(roleId));

    // ---- answers

    void Fun_151_1(INetData data)
    {
        var reply = data.Read<MinerInfoMsg_151_1>();
        if (Accepted(reply.code)) GoldMinerModel.Instance.UpdateInfo(reply);
    }

    void Fun_151_2(INetData data)
    {
        var reply = data.Read<MinerDigOreMsg_151_2>();
        if (Accepted(reply.code)) GoldMinerModel.Instance.UpdateStart(reply);
    }

    void Fun_151_3(INetData data)
    {
        var reply = data.Read<MinerUpMinersMsg_151_3>();
        if (Accepted(reply.code)) GoldMinerModel.Instance.UpdateHired(reply);
    }

    /// <summary>Comes by itself when a dig ends, and again when its gold was collected.</summary>
    void Fun_151_4(INetData data)
    {
        var reply = data.Read<MinerRewardMsg_151_4>();
        if (Accepted(reply.code)) GoldMinerModel.Instance.UpdateReward(reply.rewardList);
    }

    /// <summary>Without a name it answers the player's own call for help; otherwise a member of the guild calls.</summary>
    void Fun_151_5(INetData data)
    {
        var reply = data.Read<MinerAssistMsg_151_5>();
        if (!Accepted(reply.code)) return;
        if (reply.roleId != 0) GoldMinerHelpView.Instance.InitOpenView(reply);
        else
        {
            ErrorCodeManager.ShowError(Word("GoldMinerControl_100"));
            GoldMinerModel.Instance.UpdateAid();
        }
    }

    void Fun_151_6(INetData data)
    {
        var reply = data.Read<MinerLeaguerDigOreMsg_151_6>();
        if (Accepted(reply.code) && reply.minerInfo is [var dig, ..]) GoldMinerModel.Instance.UpdateDig(dig);
    }

    void Fun_151_7(INetData data)
    {
        if (Accepted(data.Read<MinerAssistSuccessMsg_151_7>().code)) GoldMinerModel.Instance.UpdateHelped();
    }

    void Fun_151_8(INetData data)
    {
        var reply = data.Read<MinerMinerEndMsg_151_8>();
        if (!Accepted(reply.code)) return;
        // Nobody can help any more.
        if (GoldMinerHelpView.Instance is { IsOpened: true } call && call.msg.roleId == reply.roleId) call.CloseView();
        GoldMinerModel.Instance.TellHelpers();
    }
}
