/*
 * Declares a view with no members of its own.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class heroExpeditionView : BaseView<heroExpeditionView>;
