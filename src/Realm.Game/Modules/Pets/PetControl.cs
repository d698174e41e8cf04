namespace Realm.Game.Modules.Pets;

public class PetControl : BaseControl<PetControl>
{
    public void requset1() { }
}
