namespace Realm.Game.Combat;

/// <summary>What a story dungeon asks for.</summary>
public class PassConditionView : BattleNodeView<PassConditionView>;
