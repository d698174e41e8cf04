namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class RefineMode : BaseMode<RefineMode>
{
    /// <summary>The attributes that refining adds to a piece in its slot.</summary>
    public Dictionary<int, int> GetAttrAddByPGoods(uint equipId, byte equipPos) => [];
}
