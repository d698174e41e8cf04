namespace Realm.Game.Modules.Wars;

public class WorldServerModel : BaseMode<WorldServerModel>
{
    public bool ServerCanPK;
    public void TryCreateHeadStone() { }
    public void OnSetPKMode() { }
    public void OnEnterScene() { }
}
