namespace Realm.Game.Modules.Strengthening;

public class AlchemyMode : BaseMode<AlchemyMode>
{
    public void ChangeCheckState() { }
}
