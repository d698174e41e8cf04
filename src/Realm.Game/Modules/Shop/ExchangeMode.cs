namespace Realm.Game.Modules.Shop;

public class ExchangeMode : BaseMode<ExchangeMode>
{
    public void UpdateActivityHHHd() { }
}
