namespace Realm.Game.Modules.Bosses;

/// <summary>The bosses of a map and whom they belong to.</summary>
[Unbuilt]
public class DarkBossBattleView : BattleNodeView<DarkBossBattleView>
{
    public void ChangeAttTarget(RoleDisplay role) { }
}
