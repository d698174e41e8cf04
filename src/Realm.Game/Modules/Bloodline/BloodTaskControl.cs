namespace Realm.Game.Modules.Bloodline;

public class BloodTaskControl : BaseControl<BloodTaskControl>;
