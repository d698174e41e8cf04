/*
 * Declares a window type that adds nothing to its base.
 */
namespace Realm.Game.Modules.Bag;

[Unbuilt]
public class SelectGiftView : BaseView<SelectGiftView>;
