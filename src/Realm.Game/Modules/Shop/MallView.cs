/*
 * Declares a shop view that adds no members to BaseView.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallView : BaseView<MallView>;
