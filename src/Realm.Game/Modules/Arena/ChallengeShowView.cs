/*
 * Adds no members of its own to what BaseView provides.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeShowView : BaseView<ChallengeShowView>;
