/*
 * Sends the dark boss requests and hands the 157_1 answer on to BossRemindMode.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossControl : BaseControl<DarkBossControl>
{
    /// <summary>
    /// The message body is ignored; its arrival alone triggers the call.
    /// </summary>
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_157_1, static _ => BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.DarkBoss));

    public void RequestDarkBossInfo() => Send(Module_157.write_157_1());
    public void CheckRedPointNeed() => RequestDarkBossInfo();
    public void RequestAssistCount() => Send(Module_157.write_157_7());
    public void RequestCanAssist(ulong roleId, uint bossId) { }
}
