namespace Realm.Game.Modules.Bosses.Guests;

/// <summary>The guests of honour, whom a VIP level invites.</summary>
[MadeAtFirstUse]
public sealed class VIPBossControl : BaseControl<VIPBossControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_8_79, Fun_8_79);

    public void RequestBossInfo() => Send(Module_8.write_8_79());

    void Fun_8_79(INetData data) => VIPBossMode.Instance.UpdateBossInfo(data.Read<DungeonVipBossInfoMsg_8_79>().list);
}
