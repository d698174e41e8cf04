/*
 * Passes the festival states of message 29_118 on to NewYearActivityMode, and sends the requests
 * for festival data and recharge rewards.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewYearActivityControl : BaseControl<NewYearActivityControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_29_118, Fun_29_118);

    void Fun_29_118(INetData data) => NewYearActivityMode.Instance.Update_29_118(data.Read<GiftActStateMsg_29_118>().actState);

    /// <summary>
    /// Sends six requests without waiting for replies in between. The states of 29_118 are not
    /// among them.
    /// </summary>
    public void Request_NewYearActivityInfo()
    {
        Send(Module_29.write_29_14());
        Send(Module_154.write_154_1());
        Send(Module_29.write_29_111());
        Send(Module_29.write_29_109());
        Send(Module_29.write_29_112());
        Send(Module_29.write_29_116());
    }

    /// <summary>Claims a reward for recharges.</summary>
    public void Request_29_16(uint id, byte index) => Ask(Module_29.write_29_16(id, index));
}
