namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class ExchangeMode : BaseMode<ExchangeMode>
{
    public void UpdateActivityHHHd() { }
}
