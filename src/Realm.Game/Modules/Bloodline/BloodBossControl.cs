namespace Realm.Game.Modules.Bloodline;

public class BloodBossControl : BaseControl<BloodBossControl>;
