/*
 * Offers a check of a book that does nothing when called.
 */
namespace Realm.Game.Modules.MonsterAtlas;

[Unbuilt]
public class MonsterBookPutOnMode : BaseMode<MonsterBookPutOnMode>
{
    public void CheckIsBetterBook(PGoods goods) { }
}
