namespace Realm.Game.Modules.Forging;

public class Equip1Control : BaseControl<Equip1Control>
{
    public void AutoEquipDestory() { }
}
