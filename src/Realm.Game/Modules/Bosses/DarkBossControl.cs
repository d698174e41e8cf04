namespace Realm.Game.Modules.Bosses;

public class DarkBossControl : BaseControl<DarkBossControl>
{
    public void CheckRedPointNeed() => AppNet.gameNet.send(Module_157.write_157_1());
    public void RequestAssistCount() => AppNet.gameNet.send(Module_157.write_157_7());
}
