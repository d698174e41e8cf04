namespace Realm.Game.Modules.EventGames;

public class DiggerModle : BaseMode<DiggerModle>
{
    public static bool IsTreasureMap(uint goodsId) => goodsId is 100019 or 100020;
}
