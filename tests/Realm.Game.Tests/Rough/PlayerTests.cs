using Realm.Practice.Features;
using Realm.Practice.Saving;
using Realm.Practice.World;

namespace Realm.Game.Tests.Rough;

/// <summary>
/// Two players ask for whatever comes to their minds, now and then with a full bag, and again and again the world is struck down and goes on from
/// what it had saved, some evenings with a wrong date. Nothing comes from nothing, nothing gets lost, and nobody does what a player may not.
/// </summary>
public sealed class PlayerTests : PracticeTest
{
    const int MinutesForOne = 60, RequestsASecond = 8, MinutesOfAWorld = 5;
    const ushort HighLevel = 80;
    /// <summary>One request in so many comes after a journey, or after something that the player did not do.</summary>
    const int Journeys = 40, Strokes = 15;
    /// <summary>What is free is free a few times a day, but not so often.</summary>
    const int NeverFree = 12;
    const int ThingsToKeep = 14, Supplies = 15;
    /// <summary>For one minute in so many, nothing else finds room in a bag.</summary>
    const int BagsFull = 4;
    const uint Filler = 2008, Flag = 3020104;
    const double PauseBetweenGuilds = 610;
    const int Login = 1, Today = 2025;

    /// <summary>The years that the machine believes in. With a flat battery it is the year 2000.</summary>
    static readonly int[] years = [Today, Today, Today, 2000, 2035];

    /// <summary>A wanderer may agree to part, which costs something, and the assistant runs errands for money.</summary>
    static readonly string[] spenders = ["Couples.Rolls", "Daily.Assistant.Errands"];

    /// <summary>By these, goods and money pass between players. One request in four is one of them.</summary>
    static readonly uint[] trades =
        [CMD.CMD_71_4, CMD.CMD_71_5, CMD.CMD_31_52, CMD.CMD_31_70, CMD.CMD_12_4, CMD.CMD_54_2, CMD.CMD_54_5, CMD.CMD_5_22, CMD.CMD_5_23];

    /// <summary>These only carry goods from one place to another. The storage of a guild is paid in score.</summary>
    static readonly HashSet<uint> carriers = [CMD.CMD_5_22, CMD.CMD_5_23, CMD.CMD_12_4, CMD.CMD_71_4, CMD.CMD_31_52, CMD.CMD_31_70];

    /// <summary>Of a list, these do what can be done, and refuse the rest. And whoever may have no nest with eggs is rid of it.</summary>
    static readonly HashSet<uint> halfRefused = [CMD.CMD_37_4, CMD.CMD_21_17];

    /// <summary>
    /// Everybody may use, sell and melt down what they have, open cells for it, shop, read letters, claim what they have earned, praise, give
    /// flowers, fly, rise again, and take another name or picture.
    /// </summary>
    static readonly HashSet<uint> openToAll =
    [
        CMD.CMD_5_3, CMD.CMD_5_4, CMD.CMD_5_5, CMD.CMD_5_31, CMD.CMD_14_20, CMD.CMD_14_57, CMD.CMD_14_63, CMD.CMD_14_66, CMD.CMD_21_17,
        CMD.CMD_5_16, CMD.CMD_15_1, CMD.CMD_12_4, CMD.CMD_37_2, CMD.CMD_37_4, CMD.CMD_150_2, CMD.CMD_3_69, CMD.CMD_52_3, CMD.CMD_4_48, CMD.CMD_3_20,
        CMD.CMD_3_7, CMD.CMD_11_6,
    ];

    static readonly uint[] goods =
        [.. Rules.Rows<SysItemVo>().Select(row => (uint)row.id), .. Rules.Rows<SysEquipVo>().Select(row => (uint)row.id)];
    static readonly uint[] auctioned = [.. Rules.Rows<SysAuctionVo>().Select(row => row.id)];
    static readonly uint[] stored = [.. Rules.Rows<SysItemVo>().Where(row => row.can_warehouse > 0).Select(row => (uint)row.id)];
    static readonly uint[] maps = [.. Rules.Rows<SysMapVo>().Select(row => (uint)row.id)];

    readonly Ledger ledger = new(goods => Rules.Row<SysAuctionVo>(goods)?.is_pearl == true ? Money.Pearls : Money.Diamonds);
    readonly Random chance = new(Rough.Seed);
    readonly MessageShape[] shapes =
    [
        .. Messages.Schema.All.Where(shape => shape is { Kind: ShapeKind.Request, IsSpare: false, Module: not Login, Code: not CMD.CMD_10_57 }
            && Handlers.Tables.ContainsKey(shape.Code)),
    ];
    readonly Asker[] askers;
    readonly Dictionary<string, string> faults = [];
    RandomOrders fate = null!;
    int asked, guildsFounded;

    sealed class Asker(string name, RandomRequests wishes)
    {
        public string Name => name;
        public RandomRequests Wishes => wishes;
        public Player Player { get; set; } = null!;
        public Hero Hero => Player.Hero;
        public string Purse => $"hero/{Hero.Id}/{Ledger.Purse}";
    }

    public PlayerTests()
    {
        askers = [new("Mira", new(Rules, chance)), new("Bert", new(Rules, chance))];
        // What the game's windows were ever told is as good a beginning as any.
        foreach (string reply in CaseFile.All().SelectMany(OddReplies.In).Distinct())
            foreach (var asker in askers) asker.Wishes.Hear(MessageText.Parse(reply)[0].Body.ToArray());
    }

    protected override ISaveFile SaveFile => ledger;

    [Fact]
    public void Whatever_two_players_ask_for_adds_up()
    {
        Begin(HighLevel);
        Befriend();
        for (int minute = 1; minute <= MinutesForOne * Rough.Share; minute++)
        {
            Supply();
            for (int i = 0; i < 60 * RequestsASecond; i++)
            {
                LetTimePass();
                if (chance.Next(Strokes) == 0 && fate.Next() is var order) Try($"the order '{order}'", () => World.Console.Run(order));
                var asker = One(askers);
                if (chance.Next(Journeys) == 0) Travel(asker);
                Judge(asker, NextWish());
            }
            foreach (string odd in Belongings.Faults(World, ledger)) Fault(odd, $"minute {minute}");
            if (minute % MinutesOfAWorld == 0 && !HasComeBack()) break;
            Rough.Tell($"minute {minute}, {asked} requests, {askers[0].Wishes.KindsGranted} kinds granted, {faults.Count} faults");
        }
        Conclude();
    }

    [Fact]
    public void Who_is_too_young_for_a_function_neither_pays_nor_gets_anything()
    {
        Begin(level: 1);
        for (int minute = 1; minute <= MinutesForOne / 4 * Rough.Share; minute++)
        {
            Supply();
            for (int i = 0; i < 60 * RequestsASecond; i++)
            {
                LetTimePass();
                var (asker, shape) = (One(askers), One(shapes));
                asker.Hero.Character.Level = 1;
                var (request, _) = Ask(asker, shape);
                if (!openToAll.Contains(shape.Code) && ledger.Changes.Find(change => change.Place == asker.Purse) is { } change)
                    Fault($"{shape.Module}/{shape.Command} is open to the youngest", $"{request}: {change}");
            }
        }
        Conclude();
    }

    void Conclude() => Assert.True(faults.Count == 0,
        $"seed {Rough.Seed}, {faults.Count} faults:\n{string.Join('\n', faults.Select(fault => $"{fault.Key}: {fault.Value}"))}");

    /// <param name="what">Told once.</param>
    void Fault(string what, string where)
    {
        if (faults.TryAdd(what, where)) Rough.Tell($"{what}: {where}");
    }

    void Try(string what, Action deed)
    {
        try { deed(); }
        catch (Exception failure) { Fault($"{failure.GetType().Name} {failure.StackTrace?.Split('\n')[0].Trim()}", $"{what}\n{failure}"); }
    }

    MessageShape NextWish()
    {
        var wish = chance.Next(4) == 0 ? Messages.Request(One(trades))! : One(shapes);
        // Who has left a guild must wait for the next.
        return wish.Code == CMD.CMD_31_4 && chance.Next(20) > 0 ? NextWish() : wish;
    }

    T One<T>(T[] all) => all[chance.Next(all.Length)];

    // ---- the players

    void Begin(ushort level)
    {
        fate = new(World, chance);
        foreach (var asker in askers) asker.Player = Enter(asker.Name);
        if (level > 1)
            foreach (string order in (string[])[$"level {level}", "quest end", "vip 12"]) Order(order);
        foreach (uint money in (uint[])[Money.Diamonds, Money.BoundDiamonds, Money.Gold, Money.Pearls, GuildStorage.Score])
            Order($"give {money} 1000000");
        ulong[] people = [.. World.Heroes.All.Where(hero => hero.Session != null || chance.Next(10) == 0).Select(hero => hero.Id)];
        foreach (var asker in askers)
        {
            asker.Player.GoTo(Town);
            asker.Wishes.People = [.. askers.Select(one => one.Hero.Id), .. people];
        }
    }

    /// <summary>They are friends, and in a guild of their own, until they want it otherwise.</summary>
    void Befriend()
    {
        var (mira, bert, guilds) = (askers[0], askers[1], World.Feature<Guilds>());
        if (guilds.Of(mira.Hero) is not { } common || !Guilds.IsFounded(common) || guilds.Of(bert.Hero) != common)
        {
            foreach (var asker in askers)
                if (guilds.GuildOf(asker.Hero) != 0) Succeed(asker, Module_31.write_31_4());
            World.Advance(PauseBetweenGuilds);
            Succeed(mira, Module_31.write_31_1($"Lions {++guildsFounded}", Flag, ""));
            Succeed(bert, Module_31.write_31_11(guilds.GuildOf(mira.Hero)));
            Succeed(mira, Module_31.write_31_13(bert.Hero.Id, true));
        }
        if (Friends.AreFriends(mira.Hero, bert.Hero)) return;
        Succeed(mira, Module_10.write_10_37(bert.Hero.Id));
        Succeed(bert, Module_10.write_10_37(mira.Hero.Id));
        // He may have asked her already.
        mira.Player.Ask(Module_7.write_7_4(bert.Hero.Id, 0));
        Succeed(bert, Module_7.write_7_2(mira.Hero.Id));
        Succeed(mira, Module_7.write_7_4(bert.Hero.Id, 1));
    }

    /// <summary>Whatever the test builds on must not be refused, or it would test less than it says.</summary>
    void Succeed(Asker asker, ByteStream request)
    {
        string text = MessageText.Print(ShapeKind.Request, request.AsSpan());
        uint? code = Ask(asker, text);
        Assert.True(code == 0, $"seed {Rough.Seed}: {asker.Name}'s {text} is refused: {code}");
    }

    void Order(string order) => Assert.True(World.Console.TryRun(order, out string answer), $"seed {Rough.Seed}: {order}: {answer}");

    /// <summary>Some of what they carry is replaced by other things: some for any use, some for the storage of a guild, and some to be sold.</summary>
    void Supply()
    {
        foreach (var asker in askers)
            World.Step("Supplies", () =>
            {
                var own = asker.Hero.Goods;
                while (own.Bag.Items.Count > ThingsToKeep && One(own.Bag.Items.ToArray()) is var old) own.Take(old.Some(old.Count));
                for (int i = 0; i < Supplies; i += 3)
                {
                    own.Give(new Goods(One(goods), (ulong)chance.Next(1, 30)));
                    own.Give(new Goods(One(stored), (ulong)chance.Next(1, 5)));
                    own.Give(new Goods(One(auctioned), (ulong)chance.Next(1, 5)) { Bound = false, CanAuction = true });
                }
                if (chance.Next(BagsFull) == 0) own.Give(new Goods(Filler, (ulong)(Rules.Row<SysItemVo>(Filler)!.max_stack * own.Bag.FreeCells().Count())));
                asker.Wishes.Things = [.. own.Bag.Items.SelectMany(item => (ulong[])[item.Id, item.Id, item.GoodsId])];
            });
    }

    void Travel(Asker asker)
    {
        var client = asker.Player.Client;
        client.Send(Module_4.write_4_1(One(maps), 0, 0, 0));
        client.Send(Module_4.write_4_2());
        client.Send(Module_4.write_4_3());
    }

    /// <summary>Asks for something, and remembers what came of it.</summary>
    /// <returns>The request as text, and its result; none where nothing was answered.</returns>
    (string Request, uint? Code) Ask(Asker asker, MessageShape shape)
    {
        if (!asker.Player.Client.Wire.IsOpen) asker.Player = Enter(asker.Name);
        string request = MessageText.Print(ShapeKind.Request, asker.Wishes.Make(shape).AsSpan());
        uint? code = Ask(asker, request);
        if (code != null || ledger.Written.Count > 0) asker.Wishes.Answered(code ?? 0);
        return (request, code);
    }

    uint? Ask(Asker asker, string request)
    {
        var client = asker.Player.Client;
        var body = MessageText.Parse(request)[0].Body;
        client.Replies();
        ledger.Forget();
        asked++;
        Try(request, () => client.Send(body));
        uint? result = null;
        foreach (byte[] reply in client.Replies())
        {
            uint code = (uint)(reply[0] << 8 | reply[1]);
            if (reply.AsSpan(0, 2).SequenceEqual(body.AsSpan()[..2])) result ??= Messages.ResultOf(code, new ByteStream(reply) { Position = 2 });
            asker.Wishes.Hear(reply);
        }
        return result;
    }

    // ---- what must add up

    void Judge(Asker asker, MessageShape shape)
    {
        // Nobody gives to a storage without a look into it, and before the first look it is empty.
        if (shape.Code is CMD.CMD_31_52 or CMD.CMD_31_70) asker.Player.Ask(Module_31.write_31_51());
        var (request, code) = Ask(asker, shape);
        List<Ledger.Change> changes = [.. ledger.Changes];
        void Check(bool isFault, string what)
        {
            if (isFault) Fault($"{shape.Module}/{shape.Command} {what}", $"{request}, answered {code}: {string.Join(' ', changes)}");
        }
        Check(code is > 0 && !halfRefused.Contains(shape.Code) && changes.Exists(change => change.Place == asker.Purse), "is refused, and done");
        Check(changes.Exists(change => change is { Count: < 0, IsOwned: true } && change.Place != asker.Purse), "takes from somebody else");
        var kinds = changes.Where(change => change.Goods != GuildStorage.Score).GroupBy(change => change.Goods);
        Check(carriers.Contains(shape.Code) && kinds.Any(kind => kind.Sum(change => change.Count) != 0), "does not leave as much as there was");
        int times = 0;
        for (; times < NeverFree && IsFree(asker); times++) Ask(asker, request);
        Check(times == NeverFree, "gives without end");
    }

    /// <summary>The last request has only given, and taken nothing.</summary>
    bool IsFree(Asker asker) =>
        ledger.Changes.Exists(change => change.Place == asker.Purse) && ledger.Changes.TrueForAll(change => change.Count > 0);

    void LetTimePass()
    {
        ledger.Forget();
        Try("time", () => World.Together(() => World.Advance(1.0 / RequestsASecond)));
        // What lay at auction is sold, or comes back.
        var sums = ledger.Changes.GroupBy(change => change.Goods).ToDictionary(kind => kind.Key, kind => kind.Sum(change => change.Count));
        if (sums.Any(sum => sum.Value < 0 && !Money.Is(sum.Key)) && !sums.Any(sum => sum.Value > 0))
            Fault("time loses something", $"{string.Join(' ', ledger.Changes)}, with {string.Join(' ', ledger.Written)}");
        if (ledger.Changes.Find(change => change is { Count: < 0, IsOwned: true }) is { } loss
            && !ledger.Written.Any(document => spenders.Any(document.EndsWith)))
            Fault("time takes something", $"{loss}, with {string.Join(' ', ledger.Written)}");
    }

    /// <summary>On an evening with a wrong date somebody only looks in, and the next day all is there that was there before.</summary>
    void LetEveningPass(int year)
    {
        var before = ledger.Lists();
        foreach (int evening in (int[])[year, Today])
        {
            GoOnIn(evening);
            foreach (var asker in askers) Enter(asker.Name).GoTo(Town);
            Wait(10);
        }
        World.SaveAll();
        var after = ledger.Lists();
        foreach (var (list, count) in before)
            if (after.GetValueOrDefault(list) < count) Fault($"an evening in {year} takes from {list[(list.LastIndexOf('/') + 1)..]}", $"{list}: {count}, then {after.GetValueOrDefault(list)}");
    }

    /// <summary>A test's machine begins each time at noon; the players go on from when they were.</summary>
    void GoOnIn(int year)
    {
        var time = World.Now.TimeOfDay;
        Restart(year);
        // Midnight may lie between.
        if ((time - World.Now.TimeOfDay + TimeSpan.FromDays(1)).TotalHours % 24 is > 0 and < 12) Order($"clock {time:hh\\:mm\\:ss}");
    }

    /// <summary>Where nobody can go on, what was found before still counts.</summary>
    bool HasComeBack()
    {
        try
        {
            StrikeDown();
            return true;
        }
        catch (Exception failure)
        {
            Fault("the world does not go on after a restart", $"{failure}");
            return false;
        }
    }

    /// <summary>What a crash would lose has changed without a word to the world.</summary>
    void StrikeDown()
    {
        ledger.Forget();
        World.SaveAll();
        foreach (string late in ledger.Written) Fault($"{late[(late.LastIndexOf('/') + 1)..]} has changed and was not saved", late);
        // Whoever has played with a wrong date puts it right.
        int year = World.Now.Year == Today ? One(years) : Today;
        if (year != Today) LetEveningPass(year);
        GoOnIn(year);
        Begin(HighLevel);
        Befriend();
    }
}
