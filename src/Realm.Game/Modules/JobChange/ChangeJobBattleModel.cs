namespace Realm.Game.Modules.JobChange;

public class ChangeJobBattleModel : BaseMode<ChangeJobBattleModel>
{
    public bool isAutoCallBoss;
}
