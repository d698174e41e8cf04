namespace Realm.Game.Modules.Bloodline;

public class BloodRuinControl : BaseControl<BloodRuinControl>;
