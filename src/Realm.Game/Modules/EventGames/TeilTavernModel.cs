namespace Realm.Game.Modules.EventGames;

public class TeilTavernModel : BaseMode<TeilTavernModel>
{
    public void OnHeroMoneyUpdate() { }
    public void OnGoodsUpdate() { }
}
