namespace Realm.Game.Modules.Bosses;

public class DarkBossBattleModel : BaseMode<DarkBossBattleModel>
{
    /// <summary>Nobody fights for a boss yet.</summary>
    public void UpdateBattlePlayers(ulong id, bool isRemove) { }
}
