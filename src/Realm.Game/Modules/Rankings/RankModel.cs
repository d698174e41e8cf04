namespace Realm.Game.Modules.Rankings;

/// <summary>The rankings that the server has sent, by their type.</summary>
public sealed class RankModel : BaseMode<RankModel>
{
    public const int UPDATE_RANK = 255;

    readonly Dictionary<ushort, RankInfoMsg_20_1> rankings = [];

    public RankInfoMsg_20_1 GetDataByType(ushort type) => rankings.GetValueOrDefault(type) ?? new();

    public void SetRanking(RankInfoMsg_20_1 ranking)
    {
        rankings[ranking.type] = ranking;
        DataUpdate(UPDATE_RANK);
    }
}
