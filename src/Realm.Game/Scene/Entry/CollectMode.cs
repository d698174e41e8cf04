namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class CollectMode : BaseMode<CollectMode>
{
    /// <summary>What was being gathered is gone.</summary>
    public const int COLLECT_OUT = 41;

    public bool IsCollecting => false;
    public void CollectIn(BaseRoleVo vo, CollectType type) { }
    public void CollectOut() { }
    public void CollectOut(uint id) => DataUpdateWithParam(COLLECT_OUT, id);
}
