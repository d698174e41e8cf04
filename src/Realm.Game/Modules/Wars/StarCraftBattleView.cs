namespace Realm.Game.Modules.Wars;

/// <summary>The score of the battlefield.</summary>
[Unbuilt]
public class StarCraftBattleView : BattleNodeView<StarCraftBattleView>;
