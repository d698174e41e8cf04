namespace Realm.Game.Modules.Bloodline;

public class BloodTaskBattleControl : BaseControl<BloodTaskBattleControl>;
