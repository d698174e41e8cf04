/*
 * Passes message 163_1 on to BossRemindMode as blood boss news without reading its body, and sends
 * the request.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodBossControl : BaseControl<BloodBossControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_163_1, static _ => BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.BloodBoss));

    public void RequestBloodBossInfo() => Send(Module_163.write_163_1());
}
