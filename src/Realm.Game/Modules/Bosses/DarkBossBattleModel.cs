namespace Realm.Game.Modules.Bosses;

public class DarkBossBattleModel : BaseMode<DarkBossBattleModel>
{
    public void UpdateBattleFinish(GoodsRewardPopUpMsg_5_21 msg) { }
}
