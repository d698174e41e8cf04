namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossControl : BaseControl<DarkBossControl>
{
    public void CheckRedPointNeed() => Send(Module_157.write_157_1());
    public void RequestAssistCount() => Send(Module_157.write_157_7());
    public void RequestCanAssist(ulong roleId, uint bossId) { }
}
