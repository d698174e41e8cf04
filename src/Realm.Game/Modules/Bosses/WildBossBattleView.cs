namespace Realm.Game.Modules.Bosses;

/// <summary>The fight for a boss in the open country; not offered yet.</summary>
[Unbuilt]
public class WildBossBattleView : BattleNodeView<WildBossBattleView>
{
    ulong attacked;
    int kind;

    public static ulong attackId { get => Instance.attacked; set => Instance.attacked = value; }
    public static int attackType { get => Instance.kind; set => Instance.kind = value; }

    public void ChangeAttTarget(RoleDisplay role) { }
}
