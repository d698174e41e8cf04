/*
 * Adds no members to BaseView and is marked Unbuilt.
 */
namespace Realm.Game.Modules.Achievements;

[Unbuilt]
public class RankView : BaseView<RankView>;
