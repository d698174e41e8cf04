/*
 * Sends request 156_1 and, at the answer, tells BossRemindMode that gate data came, without
 * reading the message.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class ZazeDoorBossControl : BaseControl<ZazeDoorBossControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_156_1, static _ => BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.ZazeDoor));

    public void Send_156_1() => Send(Module_156.write_156_1());
}
