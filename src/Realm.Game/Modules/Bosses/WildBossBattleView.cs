namespace Realm.Game.Modules.Bosses;

/// <summary>The fight for a boss in the open country; not offered yet.</summary>
[Unbuilt]
public class WildBossBattleView : BattleNodeView<WildBossBattleView>
{
    public static ulong attackId;
    public static int attackType;

    public void ChangeAttTarget(RoleDisplay role) { }
}
