namespace Realm.Game.Combat;

/// <summary>What a story dungeon asks for.</summary>
[Unbuilt]
public class PassConditionView : BattleNodeView<PassConditionView>;
