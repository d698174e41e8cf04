namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class BossRemindMode : BaseMode<BossRemindMode>
{
    /// <summary>The player wants to be reminded of a boss; 0 stands for any of its type.</summary>
    public bool GetFouceState(byte type, uint boss) => false;
    public void OnBossInfoInit(byte type) { }
}
