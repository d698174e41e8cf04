namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class AlchemyMode : BaseMode<AlchemyMode>
{
    public void ChangeCheckState() { }
}
