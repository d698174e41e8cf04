/*
 * Adds no members to BaseControl and is marked Unbuilt.
 */
namespace Realm.Game.Modules.Achievements;

[Unbuilt]
public class RankControl : BaseControl<RankControl>;
