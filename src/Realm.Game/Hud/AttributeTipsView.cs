namespace Realm.Game.Hud;

[Unbuilt]
public class AttributeTipsView : BaseView<AttributeTipsView>
{
    /// <summary>Forgets the changes that are still to be shown.</summary>
    public void Stop() { }
    public void Start() { }
}
