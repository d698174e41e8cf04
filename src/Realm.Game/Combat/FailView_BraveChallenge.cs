/*
 * Adds no members of its own to what BaseView gives it.
 */
namespace Realm.Game.Combat;

[Unbuilt]
public class FailView_BraveChallenge : BaseView<FailView_BraveChallenge>;
