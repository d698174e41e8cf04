namespace Realm.Game.Scene.Entry;

public class CollectMode : BaseMode<CollectMode>
{
    public bool IsCollecting => false; // TODO
    public void CollectIn(BaseRoleVo vo, CollectType type) { } // TODO
    public void CollectOut() { } // TODO
    public void CollectOut(ulong id) { } // TODO
}
