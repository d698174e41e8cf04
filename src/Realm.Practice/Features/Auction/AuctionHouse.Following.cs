namespace Realm.Practice.Features;

// What heroes look for: they hear as soon as it is put up.
public sealed partial class AuctionHouse
{
    const uint Equipment = 1, WingGear = 2, Gems = 4;

    sealed class Following
    {
        public List<PAuctionHouseFocus> Wishes { get; set; } = [];
    }

    void RegisterFollowing()
    {
        When<Entered>(entered => entered.Hero.Send(WishesOf(entered.Hero)));
        On<Request_71_39>((hero, wish) =>
        {
            var known = hero.State<Following>().Wishes;
            foreach (var entry in wish.focus)
            {
                known.RemoveAll(old => (old.type, old.filter, old.job) == (entry.type, entry.filter, entry.job));
                // No more is kept than there is to follow.
                entry.goodsList = [.. entry.goodsList.Distinct().Where(id => Rules.Row<SysAuctionVo>(id)?.type == entry.type)];
                entry.subtypeList = [.. entry.subtypeList.Distinct().Where(kind => Rules.Rows<SysAuctionVo>().Any(row => row.type == entry.type && row.subtype == kind))];
                if (entry.subtypeList.Count + entry.goodsList.Count > 0) known.Add(entry);
            }
            WishesOf(hero);
            hero.Send(Reply_71.write_71_39(wish.focus));
        });
    }

    /// <summary>Clients take them as one list: what no longer fits into a frame is forgotten, the oldest first.</summary>
    static ByteStream WishesOf(Hero hero)
    {
        var wishes = hero.State<Following>().Wishes;
        ByteStream list;
        while ((list = Reply_71.write_71_38(wishes)).Length > Frames.LongestReply) wishes.RemoveAt(0);
        return list;
    }

    void TellFollowers(Lot lot)
    {
        foreach (var hero in World.Heroes.Playing)
            if (hero.Id != lot.Seller && MayBuy(hero, lot) && Follows(hero, Rules.Row<SysAuctionVo>(lot.GoodsId)!))
                hero.Send(Reply_71.write_71_40(lot.GoodsId, lot.Id, lot.Guild == 0 ? Market : ForGuild));
    }

    static bool Follows(Hero hero, SysAuctionVo row) => hero.State<Following>().Wishes.Exists(wish => IsMet(wish, row));

    /// <summary>Slots are followed by job and set, or by grade; all else by its goods.</summary>
    static bool IsMet(PAuctionHouseFocus wish, SysAuctionVo row) => wish.type == row.type && row.type switch
    {
        Equipment => wish.subtypeList.Contains((byte)row.subtype) && wish.job == row.jobs && wish.filter == row.filter,
        WingGear => wish.subtypeList.Contains((byte)row.subtype) && (wish.filter == 0 || wish.filter == row.filter),
        _ => wish.goodsList.Contains(row.id),
    };
}
