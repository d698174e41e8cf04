namespace Realm.Practice.Features;

/// <summary>One pet of a hero.</summary>
public sealed class Pet
{
    /// <summary>A lock that was never set is open, but the client draws attention to it.</summary>
    public const byte Unlocked = 0, LockNeverSet = 1, Locked = 2;

    public ulong Id { get; set; }
    public uint Kind { get; set; }
    public string Name { get; set; } = "";
    public uint Level { get; set; } = 1;
    public ushort Star { get; set; } = 1;
    public ushort Awakened { get; set; }
    public uint Devoured { get; set; }
    public uint DevourExp { get; set; }
    public byte Lock { get; set; } = LockNeverSet;
}

/// <summary>All that a hero has of pets. Features of this folder keep their parts here, too.</summary>
public sealed class Kennel
{
    public List<Pet> Pets { get; set; } = [];

    /// <summary>Who stands where: places 1 to 5, the first one leads.</summary>
    public SortedDictionary<byte, ulong> LineUp { get; set; } = [];

    /// <summary>The cards that it holds, and what has been fed towards the next one, by their kinds.</summary>
    public SortedDictionary<uint, uint> Cards { get; set; } = [];
    public SortedDictionary<uint, uint> CardProgress { get; set; } = [];

    /// <summary>The skill that all pets share.</summary>
    public ushort MagicLevel { get; set; }
    public uint MagicExp { get; set; }

    /// <summary>The scores of both lotteries, by their types.</summary>
    public SortedDictionary<byte, uint> Scores { get; set; } = [];

    public Pet? Find(ulong id) => Pets.Find(pet => pet.Id == id);
    public bool IsPlaced(ulong id) => LineUp.ContainsValue(id);
}

/// <summary>
/// The pets of heroes: who has which, what they can do, and what their masters gain by them. Whatever changes a pet in another
/// class ends with <see cref="Changed"/>.
/// </summary>
public sealed class Pets : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOwned = 42101, NoRoom = 42102, InLineUp = 42103, IsLocked = 42104, AtTop = 42105, StarTooLow = 42106,
            NotAwake = 42107, NotEnoughPets = 42108, NotOpen = 42109;
    }

    /// <summary>Above all heroes and everybody else on a map.</summary>
    const ulong FirstId = 2_000_000_000;
    const uint AllAttributes = 329, Whole = 10_000, Speed = 4000;
    /// <summary>What a pet gets back at each breath, in ten thousandths of its HP.</summary>
    const uint Recovery = 245, FivePercent = 500, TenPercent = 1000;
    /// <summary>A master gains so much of what each pet of its line-up can do.</summary>
    const uint PercentForMaster = 10;
    const byte List = 0, News = 1;
    const int LongestName = 12;

    static readonly AchievementGroup TakenIn = new(2, 6);

    sealed class Births
    {
        public ulong Last { get; set; } = FirstId;
    }

    /// <summary>Pets that have fallen in a fight, until they come back.</summary>
    public sealed class Fallen
    {
        public const uint Rest = 15;

        public Dictionary<ulong, uint> Until { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_21_1>((hero, _) => SendAll(hero));
        On<Request_21_11>(Rename);
        On<Request_21_28>(SetLock);
        When<Entered>(entered => SendAll(entered.Hero));
        When<PetGained>(news => Other<Achievements>().Add(news.Hero, TakenIn));
        foreach (PracticeFeature feature in (PracticeFeature[])[this, Other<PetCards>(), Other<PetGear>()])
            Other<PowerSources>().Count(feature, PowerSource.Pets);
        Order("pet KIND [LEVEL] [STAR] [AWAKENED]", "gives a pet, by the number of its kind", (hero, words) =>
        {
            uint[] numbers = Array.ConvertAll(words, uint.Parse);
            uint Word(int index, uint other) => numbers.Length > index ? numbers[index] : other;
            if (Rules.Row<SysPetBase>(Word(0, 0)) is not { kind: 1 } kind) throw new ArgumentException($"There is no pet {Word(0, 0)}.");
            Give(hero, kind.id, pet => (pet.Level, pet.Star, pet.Awakened) = (Math.Clamp(Word(1, 1), 1, kind.lvl_max),
                (ushort)Math.Clamp(Word(2, 1), 1, kind.star_max), (ushort)Math.Min(Word(3, 0), kind.awaken_max)));
        });
    }

    readonly List<Action<Hero, Pet, SortedDictionary<uint, uint>>> shares = [];

    /// <summary>Lets a feature add to what a pet can do.</summary>
    public void AddToPets(Action<Hero, Pet, SortedDictionary<uint, uint>> share) => shares.Add(share);

    public static Kennel Of(Hero hero) => hero.State<Kennel>();
    public static Pet? Leader(Hero hero) => Of(hero).LineUp.TryGetValue(1, out ulong id) ? Of(hero).Find(id) : null;
    public static IEnumerable<Pet> LineUp(Hero hero) => Of(hero).LineUp.Values.Select(id => Of(hero).Find(id)!);
    public uint Most => Rules.Row<SysPetOther>(1)?.pet_num ?? 0;
    public bool HasRoom(Hero hero, int more = 1) => Of(hero).Pets.Count + more <= Most;

    // ---- coming and going

    /// <summary>A hero's new pet, whether there is room or not: ask <see cref="HasRoom"/> first. Its first one leads the line-up.</summary>
    public Pet Give(Hero hero, uint kind, Action<Pet>? grown = null)
    {
        var row = Rules.Row<SysPetBase>(kind)!;
        var pet = new Pet { Id = ++World.State<Births>().Last, Kind = kind, Name = row.name, Star = (ushort)row.star[0][0] };
        grown?.Invoke(pet);
        var own = Of(hero);
        own.Pets.Add(pet);
        bool first = own.Pets.Count == 1;
        if (first) own.LineUp[1] = pet.Id;
        hero.Send(Reply_21.write_21_1(News, Places(hero), [Record(hero, pet)]));
        World.Tell(new PetGained(hero, pet));
        if (first) LineUpChanged(hero);
        return pet;
    }

    /// <summary>Why these pets may not be given up; 0 when they may. A pet of the line-up and a locked one stay.</summary>
    public static ushort ForbidsGiving(Hero hero, IEnumerable<ulong> ids)
    {
        HashSet<ulong> seen = [];
        foreach (ulong id in ids)
            if (!seen.Add(id) || Of(hero).Find(id) is not { } pet) return Refused.NotOwned;
            else if (Of(hero).IsPlaced(id)) return Refused.InLineUp;
            else if (pet.Lock == Pet.Locked) return Refused.IsLocked;
        return ResultCodes.Done;
    }

    /// <summary>Pets that are used up. The reply that tells of it is the caller's.</summary>
    public static void Take(Hero hero, IEnumerable<ulong> ids)
    {
        var gone = ids.ToHashSet();
        Of(hero).Pets.RemoveAll(pet => gone.Contains(pet.Id));
    }

    // ---- changes

    /// <summary>A pet has grown: its master gains too. With <paramref name="tells"/> the client hears its new attributes, 21/18.</summary>
    public void Changed(Hero hero, Pet pet, bool tells = false)
    {
        if (tells)
        {
            var now = Record(hero, pet);
            hero.Send(Reply_21.write_21_18(pet.Id, now.hp, now.fightPoint, now.attr));
        }
        if (!Of(hero).IsPlaced(pet.Id)) return;
        hero.Send(Reply_4.write_4_68(pet.Id, Strength(hero, pet)));
        hero.Remeasure();
    }

    /// <summary>All pets of the line-up have grown at once.</summary>
    public void AllChanged(Hero hero)
    {
        foreach (var pet in LineUp(hero)) hero.Send(Reply_4.write_4_68(pet.Id, Strength(hero, pet)));
        hero.Remeasure();
    }

    /// <summary>Other pets stand beside the hero now.</summary>
    public void LineUpChanged(Hero hero)
    {
        hero.Remeasure();
        World.Tell(new LineUpChanged(hero));
    }

    void Rename(Hero hero, Request_21_11 wish)
    {
        string name = wish.newName.Trim();
        ushort code = Of(hero).Find(wish.id) == null ? Refused.NotOwned
            : name.Length is 0 or > LongestName || name.Any(char.IsControl) ? Characters.Refused.NameNotAllowed
            : ResultCodes.Done;
        if (code == ResultCodes.Done) Of(hero).Find(wish.id)!.Name = name;
        hero.Send(Reply_21.write_21_11(code, wish.id, name));
        if (code == ResultCodes.Done && Leader(hero)?.Id == wish.id) World.Tell(new LineUpChanged(hero));
    }

    static void SetLock(Hero hero, Request_21_28 wish)
    {
        var pet = Of(hero).Find(wish.id);
        ushort code = pet == null ? Refused.NotOwned : wish.isLock is not (Pet.Unlocked or Pet.Locked) ? ResultCodes.NotOffered : ResultCodes.Done;
        if (code == ResultCodes.Done) pet!.Lock = wish.isLock;
        hero.Send(Reply_21.write_21_28(code, wish.id, pet?.Lock ?? 0));
    }

    // ---- records

    public static List<PKeyValue64> Places(Hero hero) =>
        [.. Of(hero).LineUp.Select(place => new PKeyValue64 { key = place.Key, val = place.Value })];

    /// <summary>Those of the line-up first: clients look for them as soon as they have the first part.</summary>
    void SendAll(Hero hero)
    {
        List<PPet> all = [.. Of(hero).Pets.OrderBy(pet => !Of(hero).LineUp.ContainsValue(pet.Id)).Select(pet => Record(hero, pet))];
        hero.SendInParts(all, part => Reply_21.write_21_1(part.Count == 0 || part[0] == all[0] ? List : News, Places(hero), part));
    }

    /// <summary>For how many seconds a pet that has fallen still stays away.</summary>
    public uint RestOf(Hero hero, ulong id) => Math.Min(World.SecondsTo(hero.State<Fallen>().Until.GetValueOrDefault(id), Fallen.Rest), Fallen.Rest);

    public PPet Record(Hero hero, Pet pet)
    {
        var (own, fights) = (AttributesOf(hero, pet), Strength(hero, pet));
        return new()
        {
            id = pet.Id, petId = pet.Kind, name = pet.Name, level = pet.Level, star = pet.Star, awakeLevel = pet.Awakened,
            devourLevel = pet.Devoured, devourExp = pet.DevourExp, isLock = pet.Lock, fightState = Leader(hero) == pet ? (byte)1 : (byte)0,
            reviveTime = RestOf(hero, pet.Id) is > 0 and var rest ? World.Timestamp + rest : 0, hp = fights.Find(pair => pair.key == Attr.Hp)!.val,
            attr = own, fightAttr = fights, fightPoint = PowerOf(own),
            skills = [.. SkillsOf(pet).Select((skill, index) => new PKvt { key = skill, val = (uint)index + 1 })],
        };
    }

    public PMapPet Seen(Hero hero, Pet pet)
    {
        var strength = Strength(hero, pet);
        ulong hp = strength.Find(pair => pair.key == Attr.Hp)!.val;
        return new()
        {
            id = pet.Id, petId = pet.Kind, name = pet.Name, level = pet.Level, star = pet.Star, awakeLevel = pet.Awakened,
            devourLevel = (ushort)pet.Devoured, hp = hp, hpFull = hp, attr = strength, skills = SkillsOf(pet),
        };
    }

    /// <summary>By its star, its devour level and its awakening.</summary>
    List<uint> SkillsOf(Pet pet) =>
    [
        .. new[]
        {
            Row<SysPetStar>(pet, pet.Star)?.skill, Row<SysPetDevour>(pet, pet.Devoured)?.skill, Row<SysPetAwaken>(pet, pet.Awakened)?.skill,
        }.SelectMany(skills => skills is [var first, ..] ? [first] : Array.Empty<uint>()),
    ];

    /// <summary>The row of a table that has one for each level of each pet.</summary>
    public T? Row<T>(Pet pet, uint level) where T : class => Rules.Row<T>(pet.Kind * 100 + level);

    /// <summary>What a pet is worth by itself: its birth by its star and awakening, and what levels and devouring add.</summary>
    public List<PKeyValue> AttributesOf(Pet pet)
    {
        SortedDictionary<uint, uint> sum = [];
        void Add(uint id, uint value) => sum[id] = sum.GetValueOrDefault(id) + value;

        var awakening = Row<SysPetAwaken>(pet, pet.Awakened)?.attribute ?? [];
        uint raised = awakening.LastOrDefault(pair => pair[0] == AllAttributes)?[1] ?? 0, star = Row<SysPetStar>(pet, pet.Star)?.star ?? Whole;
        foreach (var pair in Rules.Row<SysPetBase>(pet.Kind)?.attribute ?? [])
            Add(pair[0], (uint)((raised / (float)Whole + 1) * (pair[1] * (star / (float)Whole))));
        foreach (var pair in awakening.Where(pair => pair[0] != AllAttributes)) Add(pair[0], pair[1]);
        foreach (var pair in Row<SysPetLevelValue>(pet, pet.Level)?.attribute ?? []) Add(pair[0], pair[1]);
        foreach (var pair in Row<SysPetDevour>(pet, pet.Devoured)?.attribute ?? []) Add(pair[0], pair[1]);
        return [.. sum.Select(pair => new PKeyValue { key = pair.Key, val = pair.Value })];
    }

    /// <summary>The same with what its master has given it.</summary>
    List<PKeyValue> AttributesOf(Hero hero, Pet pet)
    {
        SortedDictionary<uint, uint> sum = [];
        foreach (var pair in AttributesOf(pet)) sum[pair.key] = pair.val;
        foreach (var share in shares) share(hero, pet, sum);
        return [.. sum.Select(pair => new PKeyValue { key = pair.Key, val = pair.Value })];
    }

    /// <summary>Its attributes for the fight, with what all pets of a hero have learned together.</summary>
    List<PKeyValue> Strength(Hero hero, Pet pet)
    {
        ulong shared = Rules.Row<SysPetMagicSkill>(Of(hero).MagicLevel)?.buff ?? 0;
        var fights = AttributesOf(hero, pet).ConvertAll(pair => new PKeyValue { key = pair.key, val = (uint)(pair.val + pair.val * shared / Whole) });
        // No pet runs off red ground, which would cost it a third of its health.
        fights.AddRange([new() { key = Attr.Speed, val = Speed }, new() { key = Recovery, val = FivePercent },
            new() { key = Attr.MostHurt, val = TenPercent }]);
        return fights;
    }

    uint PowerOf(List<PKeyValue> attributes)
    {
        var sum = new Attributes();
        foreach (var pair in attributes) sum.Add(pair.key, pair.val);
        return (uint)sum.Weigh(Rules);
    }

    // ---- what it counts for

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (var pet in LineUp(hero))
            foreach (var pair in AttributesOf(hero, pet)) sum.Add(pair.key, pair.val * PercentForMaster / 100);
        sum.Add(Rules.Row<SysPetMagicSkill>(Of(hero).MagicLevel)?.attribute ?? []);
    }
}

public sealed record PetGained(Hero Hero, Pet Pet) : WorldEvent;

/// <summary>Another pet leads, or one came or went, or the leader has another name.</summary>
public sealed record LineUpChanged(Hero Hero) : WorldEvent;
