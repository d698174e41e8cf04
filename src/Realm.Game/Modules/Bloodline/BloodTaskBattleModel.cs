/*
 * Declares a mode whose two battle result methods have empty bodies.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodTaskBattleModel : BaseMode<BloodTaskBattleModel>
{
    public void BattleSuccess(GoodsRewardPopUpMsg_5_21 msg) { }
    public void BattleFail() { }
}
