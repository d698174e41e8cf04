namespace Realm.Game.Modules.EventGames;

public class TaierPassMode : BaseMode<TaierPassMode>
{
    public bool isShowReward;
}
