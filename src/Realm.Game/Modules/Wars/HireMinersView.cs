/*
 * An empty view marked Unbuilt; its behaviour comes from BaseView.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class HireMinersView : BaseView<HireMinersView>;
