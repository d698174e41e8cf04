/*
 * Declares the plunder controller with an empty body, resting on BaseControl.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class LootControl : BaseControl<LootControl>;
