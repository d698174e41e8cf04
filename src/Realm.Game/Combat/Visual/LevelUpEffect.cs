namespace Realm.Game.Combat.Visual;

/// <summary>The banner of a new level.</summary>
public class LevelUpEffect : BaseView<LevelUpEffect>;
