namespace Realm.Game.Modules.Growth;

public class YuLingModel : BaseMode<YuLingModel>
{
    public void UpdateBagItems(List<PGoods> goods) { }
}
