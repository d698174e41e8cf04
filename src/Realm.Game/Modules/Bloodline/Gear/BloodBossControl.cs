namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>The blood bosses: which are awake, how often the player may still fight one, and whose the present one is.</summary>
[MadeAtFirstUse]
public sealed class BloodBossControl : BaseControl<BloodBossControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_163_1, Fun_163_1);
        AppNet.main.addCMD(CMD.CMD_163_3, Fun_163_3);
    }

    public void RequestBloodBossInfo() => Send(Module_163.write_163_1());

    void Fun_163_1(INetData data)
    {
        BloodBossModel.Instance.UpdateBloodBossInfo(data.Read<AbyssBossInfoMsg_163_1>());
        BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.BloodBoss);
    }

    void Fun_163_3(INetData data) => BloodBossModel.Instance.UpdateBelonger(data.Read<AbyssBossOwnerInfoMsg_163_3>().roleId);
}
