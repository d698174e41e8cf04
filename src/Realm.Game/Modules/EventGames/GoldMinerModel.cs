namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class GoldMinerModel : BaseMode<GoldMinerModel>
{
    public int MyRemainTime;
    public uint MinerSum;
    /// <summary>How often one can still be rewarded for help today.</summary>
    public int HelpRewardTimes;
    public List<PKeyValue> RewardList = [];
}
