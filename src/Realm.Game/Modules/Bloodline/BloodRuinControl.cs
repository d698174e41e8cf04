/*
 * Takes all its behaviour from BaseControl and adds none itself.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodRuinControl : BaseControl<BloodRuinControl>;
