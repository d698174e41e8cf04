namespace Realm.Game.Modules.Festivals;

public class NewServerActivityMode : BaseMode<NewServerActivityMode>
{
    public bool IsOver(uint activity) => false;
}
