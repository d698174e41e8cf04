namespace Realm.Game.Modules.Dungeons;

public class CopyMode : BaseMode<CopyMode>
{
    public void UpdateCostItemNum(bool changed) { }
}
