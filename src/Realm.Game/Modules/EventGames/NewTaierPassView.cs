/*
 * Declares a pass view that adds no members of its own.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class NewTaierPassView : BaseView<NewTaierPassView>;
