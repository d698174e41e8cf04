namespace Realm.Game.Modules.Wardrobe;

[Unbuilt]
public class ClosetMode : BaseMode<ClosetMode>
{
    public const int ON_UPDATE_INFO = 1, ACTIVE_FASHION = 4;

    public bool IsInWardrobe(uint id) => false;
    public void OnGoodsUpdate() { }
    /// <summary>The first piece for a part of the body that shows this model in this colour.</summary>
    public SysWardrobe? GetWardrobe(uint model, uint print, int type)
    {
        foreach (var row in BaseDataMgr.instance.GetTable(nameof(SysWardrobe)).Values)
            if (row is SysWardrobe piece && piece.type == type && piece.model == model && piece.print == print) return piece;
        return null;
    }
    public bool HasActiveHHHD() => false;
    public bool HasUpStarHHHD() => false;
}
