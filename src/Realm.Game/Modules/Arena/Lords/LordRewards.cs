namespace Realm.Game.Modules.Arena.Lords;

/// <summary>What the tables say of rewards at the lords' challenge, today.</summary>
static class LordRewards
{
    const uint OwnRealm = 1, AllRealms = 2, AuctionOfLords = 1;
    const int Sunday = 7, DayOfSundaySpoils = 3;

    static bool IsCrossDay => WorldServerModel.Instance.IsActOpenDay(ChallengeTheLordsModel.CrossServer, true);

    /// <param name="wholeWeek">Where several realms meet, also the bands of other weekdays.</param>
    public static List<SysChallengeLordRewardGuildVo> Bands(bool wholeWeek)
    {
        uint day = (uint)TimeUtil.GetCurWeekDay(), kind = IsCrossDay ? AllRealms : OwnRealm;
        return BaseDataMgr.instance.GetDataListByType<SysChallengeLordRewardGuildVo>().FindAll(row => row.rotation is [var of, ..] && of == kind
            && (wholeWeek && kind == AllRealms || row.rotation is [_, var from, var to, ..] && from <= day && day <= to));
    }

    /// <summary>The goods that a guild wins for its auction. On the realm's third day they are Sunday's.</summary>
    public static List<SysGuildAuction> Spoils(int? weekday = null)
    {
        int age = LoginMode.Instance.serverOpenedDay, day = weekday ?? (age == DayOfSundaySpoils ? Sunday : TimeUtil.GetCurWeekDay());
        return BaseDataMgr.instance.GetDataListByType<SysGuildAuction>().FindAll(row => row.type == AuctionOfLords
            && row.server_day is [var from, var to, ..] && from <= age && age <= to && row.rotation.Contains((uint)day));
    }

    /// <summary>The places of a band.</summary>
    public static string Places(uint[] band, bool joinsEqual = true) =>
        band is [var first, var last, ..] && (joinsEqual || first != last) ? $"{first} - {last}" : $"{band.FirstOrDefault()}";

    public static IEnumerable<(uint Goods, ulong Count)> Goods(IEnumerable<uint> drops) =>
        BaseDataMgr.instance.GetDropItemDic(drops).Select(static pair => (pair.Key, pair.Value));

    public static IEnumerable<(uint Goods, ulong Count)> Goods(SysGuildAuction row) => DropGoods.Of(row.award_show);
}
