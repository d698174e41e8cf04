/*
 * Sends request 8_88 and passes each answer to StarBossModel and BossRemindMode.
 */
namespace Realm.Game.Modules.Bosses.Stars;

/// <summary>The fallen stars.</summary>
[MadeAtFirstUse]
public sealed class StarBossControl : BaseControl<StarBossControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_8_88, Fun_8_88);

    public void RequestStarBossInfo() => Send(Module_8.write_8_88());

    void Fun_8_88(INetData data)
    {
        // The model is updated first, so that BossRemindMode is told only once the new data is in
        // place.
        StarBossModel.Instance.UpdateStarBossInfo(data.Read<DungeonStarSpaceBossMsg_8_88>());
        BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.StarBoss);
    }
}
