/*
 * Declares a control class that adds nothing to BaseControl.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class VoidInvasionControl : BaseControl<VoidInvasionControl>;
