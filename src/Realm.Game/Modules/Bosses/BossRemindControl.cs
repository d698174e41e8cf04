namespace Realm.Game.Modules.Bosses;

public class BossRemindControl : BaseControl<BossRemindControl>
{
    public void OnRoleLvChange(int oldLv, int newLv, bool checkGuildBoss, bool checkZazeDoor) { }
    public void OnFightPointChange(ulong old, ulong now) { }
}
