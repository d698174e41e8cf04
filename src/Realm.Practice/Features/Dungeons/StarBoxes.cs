namespace Realm.Practice.Features;

/// <summary>A won dungeon earns up to three stars, by the strength that is left. The stars of a row of dungeons open its boxes.</summary>
sealed class StarBoxes : PracticeFeature
{
    static class Refused
    {
        public const ushort TooFewStars = 40821, Empty = 40822;
    }

    const ulong MostStars = 3;

    sealed class Stars
    {
        public SortedDictionary<uint, int> ByMap { get; set; } = [];
        /// <summary>By node of the tree, its boxes counted from 1.</summary>
        public SortedDictionary<uint, List<byte>> Claimed { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_8_26>((hero, wish) => hero.Send(Reply_8.write_8_26(Claim(hero, wish.groupid, wish.type), wish.groupid, wish.type)));
        On<Request_8_28>((hero, _) => hero.Send(Reply_8.write_8_28(
            [.. hero.State<Stars>().Claimed.Select(node => new PAllstarInfo { groupid = node.Key, info = node.Value })])));
        When<DungeonWon>(won =>
        {
            var (hero, best) = (won.Hero, won.Hero.State<Stars>().ByMap);
            int earned = (int)Math.Min(MostStars, 1 + MostStars * hero.Character.Hp / hero.HpFull);
            best[won.Place.Map] = Math.Max(earned, best.GetValueOrDefault(won.Place.Map));
        });
    }

    ushort Claim(Hero hero, uint group, byte box)
    {
        // "[[{stars,[goods,count,…]},…],…]", a list for each job.
        var node = Rules.Row<SysDungeonTreeVo>(group);
        string? text = node?.allstars.Split("],[").ElementAtOrDefault(hero.Character.Job - 1)?.Split("},{").ElementAtOrDefault(box - 1);
        if (text == null || ItemUse.Numbers(text.Trim('[', ']', '{', '}')) is not [var needed, .. var goods]) return ResultCodes.NotOffered;
        var stars = hero.State<Stars>();
        var claimed = stars.Claimed.GetValueOrDefault(group) ?? [];
        ushort code = claimed.Contains(box) ? Refused.Empty
            : ItemUse.Numbers(node!.list).Sum(stars.ByMap.GetValueOrDefault) < needed ? Refused.TooFewStars
            : hero.Goods.Give(Goods.From(goods.Chunk(2)));
        if (code == ResultCodes.Done) stars.Claimed[group] = [.. claimed, box];
        return code;
    }
}
