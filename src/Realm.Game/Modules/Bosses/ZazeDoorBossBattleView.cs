namespace Realm.Game.Modules.Bosses;

/// <summary>Who holds the boss at the gate, and who attacks them.</summary>
[Unbuilt]
public class ZazeDoorBossBattleView : BattleNodeView<ZazeDoorBossBattleView>;
