namespace Realm.Practice.Features;

/// <summary>
/// The looks that heroes collect, their stars, and the suits made of them. The suit in use covers what a hero was born with and what it
/// fights in; <see cref="Equipment"/> asks for it.
/// </summary>
public sealed partial class Wardrobe : PracticeFeature
{
    public static class Refused
    {
        public const ushort TooYoung = 47201, NotOwned = 47202, OwnedAlready = 47203, OfOthers = 47204, AtTop = 47205, NoSuchSuit = 47206;
    }

    /// <summary>Values of <see cref="SysWardrobe.type"/>.</summary>
    public static class Part
    {
        public const byte Head = 1, Body = 2, Weapon = 3, Hair = 4, Glasses = 5, Mask = 6, Bubble = 7;
    }

    const uint Function = 655, Collector = 4, Never = 0, Longest = 366 * 24 * 3600;
    const int Costume = 52, OfWardrobe = 1, LooksOfCollector = 10;
    const byte FirstSuit = 1, LastSuit = 4;
    /// <summary>Keys of 4/10. Those of weapon and clothes stand with <see cref="Equipment"/>.</summary>
    const byte HeadChange = 31, GlassesChange = 36, MaskChange = 37, HairChange = 40;

    sealed class Look
    {
        /// <summary>When it runs out; 0 is never.</summary>
        public uint Ends { get; set; }
        public uint Stars { get; set; }
    }

    sealed class Closet
    {
        /// <summary>Those that have run out stay here, with the stars that were paid for: they come back with the look, or with the right date.</summary>
        public SortedDictionary<uint, Look> Owned { get; set; } = [];
        /// <summary>The look of each part, by the number of the suit.</summary>
        public SortedDictionary<byte, SortedDictionary<byte, uint>> Suits { get; set; } = [];
        public byte Worn { get; set; } = FirstSuit;
    }

    sealed class Watch
    {
        /// <summary>Spares the look into the saved state of heroes who own nothing that runs out.</summary>
        public bool IsIdle { get; set; }
        /// <summary>What the hero owned a second ago.</summary>
        public List<uint> Owned { get; set; } = [];
    }

    SysWardrobe[] collection = [];

    protected override void Register()
    {
        collection = [.. Rules.Rows<SysWardrobe>().Where(row => row is { show: 1, type: >= Part.Head and <= Part.Bubble })];
        On<Request_72_1>((hero, _) => Send(hero));
        On<Request_72_2>(Save);
        On<Request_72_3>((hero, wish) => hero.Send(Reply_72.write_72_3(Wear(hero, wish.suitId), wish.suitId)));
        On<Request_72_5>((hero, wish) => hero.Send(Reply_72.write_72_5(AddStar(hero, wish.id))));
        Other<Bag>().AddUse(Costume, OfWardrobe, Activate);
        Other<Loot>().AddFinds(Finds);
        Every(1, TellExpired);
        Order("look ID [SECONDS]", "puts a look into the wardrobe, for ever or for a time", (hero, words) =>
        {
            var row = Rules.Row<SysWardrobe>(uint.Parse(words[0])) ?? throw new ArgumentException($"There is no look {words[0]}.");
            Add(hero, row, words.Length > 1 ? uint.Parse(words[1]) : Never);
            Send(hero);
        });
        Order("looks", "puts every look that fits into the wardrobe", (hero, _) =>
        {
            foreach (var row in collection.Where(row => Fits(hero, row))) Add(hero, row, Never);
            Send(hero);
        });
    }

    static bool Fits(Hero hero, SysWardrobe row) =>
        (row.role == 0 || row.role == hero.Character.Job) && (row.sex == 0 || row.sex == hero.Character.Sex);

    // ---- what is owned

    bool IsValid(Look look) => look.Ends == Never || World.IsAhead(look.Ends, Longest);

    bool Owns(Hero hero, uint id) => hero.State<Closet>().Owned.TryGetValue(id, out var look) && IsValid(look);

    /// <summary>The look of a part in the suit in use; 0 shows what is below it.</summary>
    public uint Worn(Hero hero, byte part)
    {
        if (hero.IsWanderer) return Fancied(hero, part);
        var closet = hero.State<Closet>();
        return closet.Suits.GetValueOrDefault(closet.Worn)?.GetValueOrDefault(part) is { } id and not 0 && Owns(hero, id) ? id : 0;
    }

    void Send(Hero hero)
    {
        var closet = hero.State<Closet>();
        var owned = closet.Owned.Where(look => IsValid(look.Value)).Select(look => Record(look.Key, look.Value)).ToList();
        var me = hero.Character;
        // The client takes them for the bare head and the usual hair, and lists neither.
        owned.AddRange(new[] { me.Head, me.Hair }.Where(id => id != 0).Select(id => new PWardrobeItem { id = id, isDefault = 1 }));
        var groups = owned.GroupBy(look => Rules.Row<SysWardrobe>(look.id)?.type ?? 0, (part, looks) =>
            new PWardrobe { type = (byte)part, wardrobeList = [.. looks] }).Where(group => group.type != 0);
        hero.Send(Reply_72.write_72_1([.. groups], closet.Worn, [.. closet.Suits.Keys.Select(suit => Record(hero, suit))]));
    }

    static PWardrobeItem Record(uint id, Look look) => new() { id = id, expireTime = look.Ends, star = look.Stars };

    PWardrobeSuit Record(Hero hero, byte number)
    {
        var suit = hero.State<Closet>().Suits[number];
        uint Of(byte part) => suit.GetValueOrDefault(part) is var id && Owns(hero, id) ? id : 0;
        return new()
        {
            id = number, head = Of(Part.Head), fashion = Of(Part.Body), weapon = Of(Part.Weapon), glasses = Of(Part.Glasses), mouth = Of(Part.Mask),
            bubble = Of(Part.Bubble), hair = Of(Part.Hair),
        };
    }

    // ---- getting looks and stars

    ushort Activate(ItemUse use)
    {
        var hero = use.Hero;
        if (use.Count != 1 || !uint.TryParse(use.Row.other, out uint id) || Rules.Row<SysWardrobe>(id) is not { } row) return ResultCodes.NotOffered;
        uint seconds = uint.TryParse(use.Row.value, out uint lasts) ? lasts : Never;
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : !Fits(hero, row) ? Refused.OfOthers
            : Owns(hero, id) && (seconds == Never || hero.State<Closet>().Owned[id].Ends == Never) ? Refused.OwnedAlready
            : hero.Goods.Check([use.Item.Some(1)], []);
        if (code != ResultCodes.Done) return code;
        // Before the change of the bag: the client looks for what can be activated when that comes.
        Add(hero, row, seconds);
        Tell(hero, row);
        return use.Spend();
    }

    void Add(Hero hero, SysWardrobe row, uint seconds)
    {
        var owned = hero.State<Closet>().Owned;
        // Whoever gets one again puts it on anew: the client has taken it out of the suits.
        if (!Owns(hero, row.id))
            foreach (var suit in hero.State<Closet>().Suits.Values)
                foreach (var (part, _) in suit.Where(look => look.Value == row.id).ToList()) suit[part] = 0;
        if (!owned.TryGetValue(row.id, out var look)) owned[row.id] = look = new();
        look.Ends = seconds == Never ? Never : World.Prolong(look.Ends, seconds, Longest);
        hero.Visit<Watch>().IsIdle = false;
        hero.Remeasure();
        if (owned.Count(one => IsValid(one.Value)) >= LooksOfCollector && !Other<Titles>().Owns(hero, Collector)) Other<Titles>().Grant(hero, Collector);
    }

    /// <summary>Hangs a look into the wardrobe for ever, unless it is there.</summary>
    public void Give(Hero hero, uint id)
    {
        if (!Owns(hero, id) && Rules.Row<SysWardrobe>(id) is { } row) Add(hero, row, Never);
    }

    /// <summary>Gives a hero a look for ever, and puts it on in the suit in use.</summary>
    public void Dress(Hero hero, uint id)
    {
        if (hero.IsWanderer || Rules.Row<SysWardrobe>(id) is not { } row) return;
        Add(hero, row, Never);
        var closet = hero.State<Closet>();
        if (!closet.Suits.TryGetValue(closet.Worn, out var suit)) closet.Suits[closet.Worn] = suit = [];
        suit[(byte)row.type] = id;
        Send(hero);
        Show(hero);
    }

    void Tell(Hero hero, SysWardrobe row) =>
        hero.Send(Reply_72.write_72_4((byte)row.type, [Record(row.id, hero.State<Closet>().Owned[row.id])]));

    ushort AddStar(Hero hero, uint id)
    {
        if (!Owns(hero, id) || Rules.Row<SysWardrobe>(id) is not { } row) return Refused.NotOwned;
        var look = hero.State<Closet>().Owned[id];
        if (Rules.Rows<SysWardrobeStar>().FirstOrDefault(star => star.wardrobe_id == id && star.star == look.Stars + 1) is not { } next)
            return Refused.AtTop;
        ushort code = hero.Goods.Take(new Goods((uint)next.item, (ulong)next.num));
        if (code != ResultCodes.Done) return code;
        look.Stars++;
        hero.Remeasure();
        Tell(hero, row);
        return code;
    }

    /// <summary>The client takes looks away only when it hears of all that are left.</summary>
    void TellExpired()
    {
        foreach (var hero in World.Heroes.Playing.Where(hero => !hero.Visit<Watch>().IsIdle))
        {
            var (owned, watch) = (hero.State<Closet>().Owned, hero.Visit<Watch>());
            List<uint> now = [.. owned.Where(look => IsValid(look.Value)).Select(look => look.Key)];
            bool hasLost = watch.Owned.Except(now).Any();
            (watch.Owned, watch.IsIdle) = (now, now.TrueForAll(id => owned[id].Ends == Never));
            if (!hasLost) continue;
            hero.Remeasure();
            Send(hero);
            Show(hero);
        }
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (var (id, look) in hero.State<Closet>().Owned.Where(look => IsValid(look.Value)))
        {
            sum.Add(Rules.Row<SysWardrobe>(id)?.attribute ?? []);
            // The row of a star holds what all its stars give.
            if (look.Stars > 0) sum.Add(Rules.Rows<SysWardrobeStar>().First(star => star.wardrobe_id == id && star.star == look.Stars).attribute);
        }
    }

    // ---- suits

    void Save(Hero hero, Request_72_2 wish)
    {
        SortedDictionary<byte, uint> suit = new()
        {
            [Part.Head] = wish.head == hero.Character.Head ? 0 : wish.head, [Part.Body] = wish.fashion, [Part.Weapon] = wish.weapon,
            [Part.Glasses] = wish.glasses, [Part.Mask] = wish.mouth, [Part.Bubble] = wish.bubble,
            [Part.Hair] = wish.hair == hero.Character.Hair ? 0 : wish.hair,
        };
        ushort code = !hero.HasOpen(Function) ? Refused.TooYoung : wish.suitId is < FirstSuit or > LastSuit ? Refused.NoSuchSuit
            : suit.All(look => look.Value == 0 || Owns(hero, look.Value) && Rules.Row<SysWardrobe>(look.Value)?.type == look.Key) ? ResultCodes.Done
            : Refused.NotOwned;
        if (code == ResultCodes.Done)
        {
            var closet = hero.State<Closet>();
            (closet.Suits[wish.suitId], closet.Worn) = (suit, wish.suitId);
            Show(hero);
        }
        hero.Send(Reply_72.write_72_2(code, wish.suitId, code == ResultCodes.Done ? [Record(hero, wish.suitId)] : []));
    }

    ushort Wear(Hero hero, byte number)
    {
        if (!hero.State<Closet>().Suits.ContainsKey(number)) return Refused.NoSuchSuit;
        hero.State<Closet>().Worn = number;
        Show(hero);
        return ResultCodes.Done;
    }

    /// <summary>Tells everybody who sees the hero. 0 would mean the face and hair of its job, so its own are named.</summary>
    void Show(Hero hero)
    {
        Other<Equipment>().ShowLook(hero);
        hero.Show(HeadChange, Or(hero, Part.Head, hero.Character.Head));
        hero.Show(HairChange, Or(hero, Part.Hair, hero.Character.Hair));
        hero.Show(GlassesChange, Or(hero, Part.Glasses, hero.Character.Glasses));
        hero.Show(MaskChange, Or(hero, Part.Mask, hero.Character.Mouth));
    }

    uint Or(Hero hero, byte part, uint own) => Worn(hero, part) is not 0 and var look ? look : own;

    (uint Head, uint Hair, uint Glasses, uint Mouth) Face(Hero hero, uint head, uint hair, uint glasses, uint mouth) =>
        (Or(hero, Part.Head, head), Or(hero, Part.Hair, hair), Or(hero, Part.Glasses, glasses), Or(hero, Part.Mask, mouth));

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.head, record.hair, record.glasses, record.mouth) = Face(hero, record.head, record.hair, record.glasses, record.mouth);

    protected internal override void Describe(Hero hero, PMapRole record) =>
        (record.head, record.hair, record.glasses, record.mouth) = Face(hero, record.head, record.hair, record.glasses, record.mouth);

    protected internal override void Describe(Hero hero, PLoginInfo record)
    {
        (record.head, record.hair, record.glasses, record.mouth) = Face(hero, record.head, record.hair, record.glasses, record.mouth);
        (record.fashionId, record.weaponId) = (Or(hero, Part.Body, record.fashionId), Or(hero, Part.Weapon, record.weaponId));
    }
}
