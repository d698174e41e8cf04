/*
 * Sends request 8_88 and, at the answer, tells BossRemindMode that star boss data came, without
 * reading the message.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class StarBossControl : BaseControl<StarBossControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_8_88, static _ => BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.StarBoss));

    public void RequestStarBossInfo() => Send(Module_8.write_8_88());
}
