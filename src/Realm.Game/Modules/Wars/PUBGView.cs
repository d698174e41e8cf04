/*
 * Declares only the type, leaving its behavior to BaseView.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class PUBGView : BaseView<PUBGView>;
