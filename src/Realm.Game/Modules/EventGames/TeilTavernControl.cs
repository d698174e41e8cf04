namespace Realm.Game.Modules.EventGames;

/// <summary>Server traffic of the activities that the server lists by id: the tavern's, the carnival's and those of the battle pass.</summary>
[MadeAtFirstUse]
public sealed class TeilTavernControl : BaseControl<TeilTavernControl>
{
    const uint FirstId = 100011, LastId = 100018;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_175_1, Fun_175_1);
        AppNet.main.addCMD(CMD.CMD_175_2, Fun_175_2);
        AppNet.main.addCMD(CMD.CMD_175_3, Fun_175_3);
        AppNet.main.addCMD(CMD.CMD_175_4, Fun_175_4);
        AppNet.main.addCMD(CMD.CMD_175_5, Fun_175_5);
        AppNet.main.addCMD(CMD.CMD_175_6, Fun_175_6);
    }

    /// <summary>At each sign-in and each new level, which may open some.</summary>
    public void Init()
    {
        Request_175_1();
        for (uint id = FirstId; id <= LastId; id++) Request_175_2(id);
        foreach (uint id in TaierPassMode.Instance.act_list)
            if (id != (uint)ActType.TaierPass) Request_175_2(id);
    }

    public void Request_175_1() => Send(Module_175.write_175_1());
    public void Request_175_2(uint id) => Send(Module_175.write_175_2(id));

    /// <summary>Buys so many of an entry, or claims it. A second tap waits for the answer to the first.</summary>
    public void Request_175_3(uint id, uint index, uint num, Action? accepted = null) => Ask(Module_175.write_175_3(id, index, num), accepted);

    public void Fun_175_1(INetData receiveData) => TeilTavernModel.Instance.UpdateMsg_175_1(receiveData.Read<ActInfoMsg_175_1>());
    public void Fun_175_2(INetData receiveData) => TeilTavernModel.Instance.UpdateMsg_175_2(receiveData.Read<ActDetailMsg_175_2>());
    /// <summary>What it changes comes with 175/4.</summary>
    public void Fun_175_3(INetData receiveData) => Accepted(receiveData.Read<ActRewardMsg_175_3>().code);
    public void Fun_175_4(INetData receiveData) => TeilTavernModel.Instance.UpdateMsg_175_4(receiveData.Read<ActUpdateMsg_175_4>());
    public void Fun_175_5(INetData receiveData) => TeilTavernModel.Instance.UpdateMsg_175_5(receiveData.Read<ActDelMsg_175_5>());
    public void Fun_175_6(INetData receiveData) => TeilTavernModel.Instance.UpdateMsg_175_6(receiveData.Read<ActRedPointMsg_175_6>());
}
