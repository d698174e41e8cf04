/*
 * Carries the traffic of the tower between the network and MysteriousPlacesMode. NetListener ties
 * each of the three commands to a handler that reads the message and passes the mode the part it
 * keeps. The windows send their requests here but listen to the mode, so an answer reaches them as
 * an update code and not as a return value.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>Server traffic of the mysterious places.</summary>
[MadeAtFirstUse]
public sealed class MysteriousPlacesControl : BaseControl<MysteriousPlacesControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_8_77, Fun_8_77);
        AppNet.main.addCMD(CMD.CMD_8_78, Fun_8_78);
        AppNet.main.addCMD(CMD.CMD_8_84, Fun_8_84);
    }

    /// <summary>Calling it after the login is what makes the Control.</summary>
    public void Init() { }

    public void Request_8_78() => Send(Module_8.write_8_78());
    public void Send_8_84() => Send(Module_8.write_8_84());

    void Fun_8_77(INetData data) => MysteriousPlacesMode.Instance.UpdateMsg_8_77(data.Read<DungeonMysteriousPlaceMsg_8_77>().layer);

    void Fun_8_78(INetData data) =>
        MysteriousPlacesMode.Instance.UpdateMsg_8_78(data.Read<DungeonMysteriousPlaceRankMsg_8_78>().rankList);

    void Fun_8_84(INetData data) => MysteriousPlacesMode.Instance.UdpateTime(data.Read<DungeonMysteriousPlaceMagicMsg_8_84>());
}
