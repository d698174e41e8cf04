namespace Realm.Game.Modules.MonsterAtlas;

public class MonsterBookPutOnMode : BaseMode<MonsterBookPutOnMode>
{
    public void CheckIsBetterBook(PGoods goods) { }
}
