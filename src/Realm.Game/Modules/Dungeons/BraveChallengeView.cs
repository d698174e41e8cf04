namespace Realm.Game.Modules.Dungeons;

/// <summary>The challenge of the brave.</summary>
[Unbuilt]
public class BraveChallengeView : BaseView<BraveChallengeView>;
