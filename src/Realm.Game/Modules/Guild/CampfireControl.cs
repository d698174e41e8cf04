/*
 * Declares a control with no members beyond those of BaseControl.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class CampfireControl : BaseControl<CampfireControl>;
