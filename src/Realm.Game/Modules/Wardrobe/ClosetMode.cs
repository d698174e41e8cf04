namespace Realm.Game.Modules.Wardrobe;

public class ClosetMode : BaseMode<ClosetMode>
{
    public void OnGoodsUpdate() { }
}
