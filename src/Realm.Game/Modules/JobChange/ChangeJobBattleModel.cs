namespace Realm.Game.Modules.JobChange;

[Unbuilt]
public class ChangeJobBattleModel : BaseMode<ChangeJobBattleModel>
{
    public bool isAutoCallBoss;

    public void UpdateSuccInfo() => DataUpdate(1);
    public void UpdateFailInfo() => DataUpdate(2);
}
