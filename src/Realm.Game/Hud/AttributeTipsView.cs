namespace Realm.Game.Hud;

public class AttributeTipsView : BaseView<AttributeTipsView>
{
    /// <summary>Forgets the changes that are still to be shown.</summary>
    public void Stop() { }
    public void Start() { }
}
