/*
 * Decides which portraits a hero owns, may unlock or has yet to earn, and which one it shows.
 * Unlocked portraits and the worn one are hero state, while Offers belongs to the visit and
 * mirrors what the client was told. Events lead to Offer, which announces new chances; SendList
 * sends everything and rebuilds Offers. Unlock and Frame add to the album, PutOn picks from what
 * is owned, and Describe puts the choice into the records.
 */
namespace Realm.Practice.Features;

/// <summary>The portraits that a hero has unlocked, and the one that it shows. This world keeps no photos.</summary>
public sealed class Portraits : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotMet = 41161, Locked = 41162, Owned = 41163;
    }

    /// <summary>
    /// The type decides how Meets reads the need of a head: a stage, goods and their count, an
    /// achievement, or order and rank of a title.
    /// </summary>
    const uint Free = 0, ByJobChange = 1, ByGoods = 2, ByAchievement = 3, ByTitle = 4;
    const byte Locked = 0, Activated = 1, Offered = 2;
    const int Sundry = 18, Sketch = 43;

    sealed class Album
    {
        public SortedSet<uint> Unlocked { get; set; } = [];
        /// <summary>
        /// Holds the print of a head as text, whereas Unlocked holds ids.
        /// </summary>
        public string Worn { get; set; } = "";
    }

    /// <summary>Those of which the client knows that they may be unlocked.</summary>
    sealed class Offers : HashSet<uint>;

    IEnumerable<SysHeadVo> Heads => Rules.Rows<SysHeadVo>();

    protected override void Register()
    {
        // PutOn runs before WornBy is read, so a refusal is answered with the portrait still worn.
        On<Request_11_4>((hero, wish) => hero.Send(Reply_11.write_11_4(PutOn(hero, wish.icon), WornBy(hero))));
        On<Request_11_5>((hero, _) => SendList(hero));
        On<Request_11_6>((hero, wish) => hero.Send(Reply_11.write_11_6(Unlock(hero, wish.customIconId), wish.customIconId)));
        Other<Bag>().AddUse(Sundry, Sketch, Frame);
        When<GoodsChanged>(change => Offer(change.Hero, head => head.type == ByGoods && head.need[0] == change.GoodsId));
        When<JobChanged>(news => Offer(news.Hero, head => head.type == ByJobChange));
        When<AchievementReached>(news => Offer(news.Hero, head => head.type == ByAchievement));
        When<Promoted>(news => Offer(news.Hero, head => head.type == ByTitle));
    }

    /// <summary>As records carry it: the number of its picture, or nothing for the head of job and sex.</summary>
    public static string WornBy(Hero hero) => hero.State<Album>().Worn;

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.customIcon = WornBy(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.customIcon = WornBy(hero);
    protected internal override void Describe(Hero hero, PLoginInfo record) => record.customIcon = WornBy(hero);

    /// <summary>
    /// Free heads are owned without an entry in the album.
    /// </summary>
    static bool Owns(Hero hero, SysHeadVo head) => head.type == Free || hero.State<Album>().Unlocked.Contains(head.id);

    /// <summary>
    /// A need with too few numbers counts as not met. Free heads end there too, but callers ask
    /// Owns first.
    /// </summary>
    static bool Meets(Hero hero, SysHeadVo head) => (head.type, head.need) switch
    {
        (ByJobChange, [var stage, ..]) => hero.Whole().turnLvl >= stage,
        (ByGoods, [var goods, var count, ..]) => hero.Goods.Count(goods) >= count,
        (ByAchievement, [var id, ..]) => Achievements.HasReached(hero, id),
        (ByTitle, [var order, var rank, ..]) => PowerTitles.TitleOf(hero) >= PowerTitles.NumberOf(order, rank),
        _ => false,
    };

    void SendList(Hero hero)
    {
        List<PHeadActivation> list = [];
        // The list replaces all that the client knew, so the offers are collected afresh with it.
        hero.Visit<Offers>().Clear();
        foreach (var head in Heads)
        {
            // Owning goes first; otherwise a head whose condition still holds would be offered
            // again after it was unlocked.
            byte state = Owns(hero, head) ? Activated : Meets(hero, head) ? Offered : Locked;
            if (state == Offered) hero.Visit<Offers>().Add(head.id);
            list.Add(new() { id = head.id, print = (ushort)head.print, isActivation = state });
        }
        hero.Send(Reply_11.write_11_5(ResultCodes.Done, list));
    }

    void Offer(Hero hero, Func<SysHeadVo, bool> concerned)
    {
        // Goods can also dwindle: if a head needs 10 and was offered, a drop to 9 makes the offer
        // void and the whole list goes out.
        var heads = Heads.Where(head => concerned(head) && !Owns(hero, head)).ToList();
        // Only the whole list takes an offer back.
        if (heads.Exists(head => hero.Visit<Offers>().Contains(head.id) && !Meets(hero, head))) SendList(hero);
        // Add is true only for an id not yet in the set, so an offer is told once, and not again
        // after SendList has just included it.
        foreach (var head in heads)
            if (Meets(hero, head) && hero.Visit<Offers>().Add(head.id)) hero.Send(Reply_11.write_11_7(ResultCodes.Done, (ushort)head.id));
    }

    ushort Unlock(Hero hero, uint id)
    {
        if (Rules.Row<SysHeadVo>(id) is not { } head) return ResultCodes.NotOffered;
        // Only heads of the goods type cost something: the goods and count in their need are
        // taken. The others are unlocked by meeting the condition.
        ushort code = Owns(hero, head) ? Refused.Owned
            : !Meets(hero, head) ? Refused.NotMet
            : head.type == ByGoods ? hero.Goods.Take(Goods.From([head.need]))
            : ResultCodes.Done;
        if (code == ResultCodes.Done) hero.State<Album>().Unlocked.Add(id);
        return code;
    }

    /// <summary>A sketch holds one portrait for each job, and is kept by who has that already.</summary>
    ushort Frame(ItemUse use)
    {
        // Jobs count from 1 and the numbers from 0, so job 2 gets the second number. One use
        // unlocks one portrait, hence no more than one sketch at a time.
        if (Rules.Row<SysHeadVo>(ItemUse.Numbers(use.Row.other).ElementAtOrDefault(use.Hero.Character.Job - 1)) is not { } head || use.Count > 1)
            return ResultCodes.NotOffered;
        ushort code = Owns(use.Hero, head) ? Refused.Owned : use.Spend();
        if (code != ResultCodes.Done) return code;
        use.Hero.State<Album>().Unlocked.Add(head.id);
        SendList(use.Hero);
        return code;
    }

    ushort PutOn(Hero hero, string icon)
    {
        // The client names the picture, not the id, so the text is compared with the print of each
        // head, and one owned head with that print is enough.
        if (icon != "" && !Heads.Any(head => $"{head.print}" == icon && Owns(hero, head))) return Refused.Locked;
        hero.State<Album>().Worn = icon;
        return ResultCodes.Done;
    }
}
