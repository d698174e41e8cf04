namespace Realm.Game.Modules.Dungeons;

/// <summary>The challenge of the brave.</summary>
public class BraveChallengeView : BaseView<BraveChallengeView>;
