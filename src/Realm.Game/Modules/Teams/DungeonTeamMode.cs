/*
 * Takes the success or failure of a battle without acting on it.
 */
namespace Realm.Game.Modules.Teams;

[Unbuilt]
public class DungeonTeamMode : BaseMode<DungeonTeamMode>
{
    public void BattleSuccess(GoodsRewardPopUpMsg_5_21 msg) { }
    public void BattleFail() { }
}
