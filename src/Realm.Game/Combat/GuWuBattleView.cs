namespace Realm.Game.Combat;

/// <summary>Sells inspiration where the map offers it.</summary>
[Unbuilt]
public class GuWuBattleView : BattleNodeView<GuWuBattleView>;
