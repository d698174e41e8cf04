/*
 * Holds two plain flags and answers false to both its queries.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TaierPassMode : BaseMode<TaierPassMode>
{
    public bool isShowReward;
    public bool CanGetPassportLevelReward;
    public bool GetOpenAct() => false;
    public bool isFirstOpen() => false;
}
