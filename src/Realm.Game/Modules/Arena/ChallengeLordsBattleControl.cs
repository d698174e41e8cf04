/*
 * Adds no members of its own to what BaseControl provides.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeLordsBattleControl : BaseControl<ChallengeLordsBattleControl>;
