/*
 * Marked Unbuilt, it adds nothing to what BaseView does.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class KingWarView : BaseView<KingWarView>;
