namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class GoldMinerModel : BaseMode<GoldMinerModel>
{
    public int MyRemainTime;
    public uint MinerSum;
    public List<PKeyValue> RewardList = [];
}
