/*
 * Declares a control that adds nothing to its base class.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class ChangeNameControl : BaseControl<ChangeNameControl>;
