/*
 * Sends strengthening requests and handles their replies. An accepted 14_1 goes to StrengthenMode,
 * which passes it to its listeners; an accepted 14_6 ends here with a message and a sound.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>Server traffic of strengthening. Requests count sets from 1.</summary>
[MadeAtFirstUse]
public sealed class StrengthenControl : BaseControl<StrengthenControl>
{
    /// <summary>The server does not want to say why.</summary>
    const ushort Silent = 20;

    const string Done = "3001";

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_14_1, Fun_14_1);
        AppNet.main.addCMD(CMD.CMD_14_6, Fun_14_6);
    }

    /// <summary>
    /// Sets count from 0 here, so set 0 goes out as 1; pos is sent unchanged.
    /// </summary>
    public void startStren(byte set, byte pos, List<PKeyValue> luckyGoods) => Send(Module_14.write_14_1((byte)(set + 1), pos, luckyGoods));
    public void requestUpgrade(byte pos, byte isAutoBuy) => Ask(Module_14.write_14_6(pos, isAutoBuy));

    void Fun_14_1(INetData data)
    {
        var reply = data.Read<SmeltStrenMsg_14_1>();
        // Silent is tested first, so Accepted is not called for it and the listeners hear nothing
        // of that attempt.
        if (reply.code != Silent && Accepted(reply.code)) StrengthenMode.Instance.UpdateStrengthenInfo(reply);
    }

    void Fun_14_6(INetData data)
    {
        var reply = data.Read<SmeltStrenUpgradeMsg_14_6>();
        if (!Accepted(reply.code)) return;
        MessageManager.Show(Word("AlchemyControl_100"));
        SoundMgr.Instance.PlayUIAudio(Done);
    }
}
