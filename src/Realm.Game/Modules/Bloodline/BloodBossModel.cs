namespace Realm.Game.Modules.Bloodline;

public class BloodBossModel : BaseMode<BloodBossModel>;
