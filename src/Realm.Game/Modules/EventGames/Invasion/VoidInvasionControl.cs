/*
 * Turns the server's 140 messages into changes of the invaders on the map and of the attempts in
 * VoidInvasionMode. NetListener has to run before any of them can arrive. The first brings a list
 * of invaders, the next two change a single one, and the fourth brings the attempts, which
 * SendInitRequest asks for.
 */
using System.Globalization;

namespace Realm.Game.Modules.EventGames.Invasion;

public sealed class VoidInvasionControl : BaseControl<VoidInvasionControl>
{
    /// <summary>
    /// An invader in this state is taken off the map, whether it comes in the list or in a single
    /// update.
    /// </summary>
    const byte Gone = 2;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_140_1, Fun_140_1);
        AppNet.main.addCMD(CMD.CMD_140_2, Fun_140_2);
        AppNet.main.addCMD(CMD.CMD_140_3, Fun_140_3);
        AppNet.main.addCMD(CMD.CMD_140_4, Fun_140_4);
    }

    public void SendInitRequest() => Send(Module_140.write_140_4());

    void Fun_140_1(INetData data)
    {
        var list = data.Read<InvasionNpcInfoMsg_140_1>().npcList;
        // An empty list means that no invader is left. FindAll makes a list of its own, so
        // disposing can shrink the scene's list while the loop runs.
        if (list.Count == 0)
        {
            // Disposing takes it out of the scene's list.
            foreach (var npc in AppMap.Instance.serverNpcList.FindAll(npc => npc.isInvasionNpc)) npc.Dispose();
            return;
        }
        foreach (var npc in list)
            if (npc.state == Gone) NpcMgr.Instance.RemoveNpc(Name(npc.id));
            else NpcMgr.Instance.addInvasionNpc(npc.id, TileConstant.ToPiexls(npc.x), TileConstant.ToPiexls(npc.y), npc.state, npc.isBoss, npc.cd);
    }

    void Fun_140_2(INetData data)
    {
        var msg = data.Read<InvasionNpcUpdateMsg_140_2>();
        if (msg.state == Gone) NpcMgr.Instance.RemoveNpc(Name(msg.id));
        else NpcMgr.Instance.UpdateInvasionNpc(Name(msg.id), msg.state, msg.isBoss);
    }

    void Fun_140_3(INetData data)
    {
        var msg = data.Read<InvasionNpcCdMsg_140_3>();
        NpcMgr.Instance.UpdateInvasionNpcCD(Name(msg.id), msg.cd);
    }

    void Fun_140_4(INetData data) => VoidInvasionMode.Instance.UpdateCount(data.Read<InvasionTimeInfoMsg_140_4>());

    /// <summary>
    /// Invaders are looked up by their id as plain digits, so 1203 is "1203" under any regional
    /// setting; every removal and update must use this same form.
    /// </summary>
    static string Name(ushort id) => id.ToString(CultureInfo.InvariantCulture);
}
