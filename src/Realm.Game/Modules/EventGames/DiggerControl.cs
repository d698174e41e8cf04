/*
 * Declares a controller that adds no members to its base class.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class DiggerControl : BaseControl<DiggerControl>;
