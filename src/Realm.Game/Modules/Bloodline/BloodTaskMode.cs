namespace Realm.Game.Modules.Bloodline;

public class BloodTaskMode : BaseMode<BloodTaskMode>
{
    public int TeamTaksTimes => 0;
}
