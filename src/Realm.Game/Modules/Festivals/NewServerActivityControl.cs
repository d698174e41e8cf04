namespace Realm.Game.Modules.Festivals;

public class NewServerActivityControl : BaseControl<NewServerActivityControl>
{
    public void Init() { }
}
