namespace Realm.Game.Combat;

public class BattleView : BaseView<BattleView>
{
    public void InitDropInfo() { } // TODO
    public void OnChangeScene() { } // TODO
    public void PlayMonsterBornStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO
    public void PlayMonsterDeadStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO
}
