namespace Realm.Game.Combat;

/// <summary>Sells inspiration where the map offers it.</summary>
public class GuWuBattleView : BattleNodeView<GuWuBattleView>;
