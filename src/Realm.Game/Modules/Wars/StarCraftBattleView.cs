namespace Realm.Game.Modules.Wars;

/// <summary>The score of the battlefield.</summary>
public class StarCraftBattleView : BattleNodeView<StarCraftBattleView>;
