namespace Realm.Game.Modules.EventGames.Pass;

[Unbuilt]
public class TaierPassMode : BaseMode<TaierPassMode>
{
    public List<uint> act_list = [100020, 100021, 100022, 100023, 100024, 100025, 100026, 100027, 100028];
    public bool isShowReward;
    public bool CanGetPassportLevelReward;
    public bool GetOpenAct() => false;
    public bool isFirstOpen() => false;
}
