namespace Realm.Game.Modules.Bloodline;

public class BloodTaskBattleModel : BaseMode<BloodTaskBattleModel>;
