namespace Realm.Game.Modules.Festivals;

public class CarnivalModel : BaseMode<CarnivalModel>
{
    public void OpenCanBuyTips() { }
}
