namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>How the last fight for old blood has ended, and which quest comes next.</summary>
public sealed class BloodTaskBattleModel : BaseMode<BloodTaskBattleModel>
{
    public const int SUCCESS = 4, FAIL = 5;

    const float ShowSuccussTime = 2, ShowFAILTime = 0;

    public List<PGoodsSimple> rewards = [];
    /// <summary>0 for none.</summary>
    public ushort nextTask;

    public void UpdatenextTask(ushort n) => nextTask = n;

    public void BattleSuccess(GoodsRewardPopUpMsg_5_21 msg)
    {
        rewards = msg.reward;
        Main.Session.After(ShowSuccussTime, () => DataUpdate(SUCCESS));
    }

    public void BattleFail() => Main.Session.After(ShowFAILTime, () => DataUpdate(FAIL));
}
