namespace Realm.Game.Modules.Bloodline;

public class BloodTaskBattleControl : BaseControl<BloodTaskBattleControl>
{
    public void Send_8_68() { }
}
