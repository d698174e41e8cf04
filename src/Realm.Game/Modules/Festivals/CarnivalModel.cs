/*
 * Gives the carnival a model whose one method does nothing.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class CarnivalModel : BaseMode<CarnivalModel>
{
    public void OpenCanBuyTips() { }
}
