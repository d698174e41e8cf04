namespace Realm.Game.Modules.Bloodline;

public class BloodMode : BaseMode<BloodMode>;
