/*
 * Forbids checks the whole list before anything changes, so one bad line refuses it all. The drops
 * of the chosen pieces are then summed by goods and passed to Collect, which moves salvage into
 * the hero's Bar and adds what full bars pay. Recycle removes the pieces from the bag's list
 * directly, so it must itself tell the client and the world. The gains are granted last, when the
 * places are free.
 */
namespace Realm.Practice.Features;

/// <summary>Pieces of the bag are turned into the drop that their row names. Salvage fills a bar, which pays whenever it is full.</summary>
sealed class Recycling : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotRecyclable = 41421, Gone = 41422, IsClosed = 41423, NothingChosen = 41428;
    }

    const uint Function = 520, BarSetting = 1034;
    const int VipRight = 24, Percent = 100;

    sealed class Bar
    {
        public ushort Value { get; set; }
    }

    protected override void Register()
    {
        On<Request_14_5>(Recycle);
        On<Request_14_59>((hero, _) => SendBar(hero));
        When<Entered>(entered => SendBar(entered.Hero));
    }

    static void SendBar(Hero hero) => hero.Send(Reply_14.write_14_59(hero.State<Bar>().Value));

    ushort Forbids(Hero hero, Request_14_5 wish)
    {
        if (!hero.HasOpen(Function)) return Refused.IsClosed;
        if (wish.list.Count == 0) return Refused.NothingChosen;
        // A piece named twice would pass the checks below both times and be paid for twice.
        if (wish.list.DistinctBy(line => line.key).Count() < wish.list.Count) return Refused.Gone;
        foreach (var line in wish.list)
        {
            // The count must match the piece as it is now, so a list made before a change is
            // refused.
            if (hero.Goods.Bag.Find(line.key) is not { } item || line.val != item.Count) return Refused.Gone;
            if (DropOf(item) == null) return Refused.NotRecyclable;
        }
        return ResultCodes.Done;
    }

    SysDrop? DropOf(Item item) =>
        Rules.Row<SysEquipVo>(item.GoodsId) is { destroy: > 0 } row ? Rules.Row<SysDrop>((uint)row.destroy) : null;

    void Recycle(Hero hero, Request_14_5 wish)
    {
        if (Forbids(hero, wish) is var code and not ResultCodes.Done)
        {
            hero.Send(Reply_14.write_14_5(code, []));
            return;
        }
        var pieces = wish.list.ConvertAll(line => hero.Goods.Bag.Find(line.key)!);
        var gains = Collect(hero, [.. pieces.SelectMany(piece => DropOf(piece)!.drop_list)
            .GroupBy(row => (uint)row[0], (id, rows) => new Goods(id, (ulong)rows.Sum(row => (long)row[1])))]);

        // The page lets the pieces fly on the reply, so they must leave the bag after it.
        SendBar(hero);
        hero.Send(Reply_14.write_14_5(ResultCodes.Done, Goods.Records(gains)));
        hero.Goods.Bag.Items.RemoveAll(pieces.Contains);
        hero.Send(Reply_5.write_5_2(Store.Bag, 0, pieces.ConvertAll(piece => piece.Id)));
        foreach (var piece in pieces) World.Tell(new GoodsChanged(hero, piece.GoodsId, -piece.Count));
        hero.Goods.Grant(gains);
    }

    /// <summary>Takes the salvage out of the gains, and puts in what the bar pays for it.</summary>
    List<Goods> Collect(Hero hero, List<Goods> gains)
    {
        // The length must be above 0 because it divides below. Without a setting or any salvage
        // the gains come back unchanged.
        if (Rules.Row<SysMiscClient>(BarSetting)?.num is not [[var salvage, > 0 and var length, var reward, var count, ..], ..]
            || gains.Find(gain => gain.Id == salvage) is not { } found) return gains;
        var right = Rules.Rows<SysVipDroitVo>().FirstOrDefault(one => one.type == VipRight && one.vip == Chapters.VipOf(hero));
        // The value counts hundredths of a percent, and the first division keeps whole percents:
        // 500 gives 1.05, and having no right gives 1.
        float factor = uint.Parse(right?.value ?? "0") / Percent / (float)Percent + 1;
        // With 80 in a bar of 100, 50 salvage at 1.05 count as 52, so 132 pays one bar and leaves
        // 32.
        var (bars, rest) = Math.DivRem(hero.State<Bar>().Value + (ulong)(float)(found.Count * factor), length);
        hero.State<Bar>().Value = (ushort)rest;
        gains.Remove(found);
        if (bars > 0) gains.Add(new(reward, bars * count));
        return gains;
    }
}
