namespace Realm.Game.Modules.JobChange;

public class ChangeJobBattleModel : BaseMode<ChangeJobBattleModel>
{
    public bool isAutoCallBoss;

    public void UpdateSuccInfo() => DataUpdate(1);
    public void UpdateFailInfo() => DataUpdate(2);
}
