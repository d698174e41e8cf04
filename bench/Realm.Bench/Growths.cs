/*
 * Plays two hours of monster hunting for one growth at a time and prints how soon and how far the
 * hero's power rises. Measure makes a world with the same date and random seed for each growth and
 * level, so no growth inherits goods from another. Tell brings the hero to its starting point by
 * console orders, then alternates Hunt, which brings in goods, with the growth's Spend. Requests
 * go out through the client as protocol messages, while results are read straight from the Hero in
 * the world. Visit has to come before Hunt, because rewards need the hero's Place.
 */
using Realm.Core;
using Realm.Engine.Packages;
using Realm.Engine.Resources;
using Realm.Journeys;
using Realm.Practice;
using Realm.Practice.Features;
using Realm.Practice.World;
using Realm.Protocol;
using Realm.Tables;

namespace Realm.Bench;

/// <summary>
/// What ordinary play grows: a hero beats monsters of its level, picks up all that they leave, and spends it on one growth as soon as it can.
/// Tells after how many minutes the first step comes and what a whole evening gives, so that growths can be set beside each other.
/// </summary>
static class Growths
{
    /// <summary>
    /// Every 20th kill is a leader and every 300th a boss. Kinds is how many of the monsters
    /// nearest in level take turns, so the table must hold at least that many rows wherever the
    /// turn can reach.
    /// </summary>
    const int Evening = 120, Field = 10002, OfLeaders = 20, OfBosses = 300, Kinds = 12;
    /// <summary>
    /// Hunt throws away whatever in the bag has a goods id below this, once a minute.
    /// </summary>
    const uint LastTrophy = 3000;
    const byte Cards = 21;

    /// <param name="Begin">Orders that put a hero before its first step, where more than goods is needed.</param>
    /// <param name="Spend">Asks for whatever can be had.</param>
    sealed record Growth(string Name, int From, string Begin, Action<Player> Spend);

    sealed class Player
    {
        readonly PracticeClient client;

        public Player(PracticeWorld world, string name)
        {
            (World, client) = (world, new(world));
            // The hero is looked up by name right after these two requests, so both must have been
            // dealt with by the time Send returns.
            client.Send(Module_1.write_1_1(name, "", 0, "", "", 0, [], 0));
            client.Send(Module_1.write_1_3(name, 1, 1, 0, 0, 0, 0, 0, 1, ""));
            Hero = world.Heroes.Find(name)!;
        }

        public PracticeWorld World { get; }
        public Hero Hero { get; }
        public List<Item> Bag => Hero.Goods.Bag.Items;

        public void Ask(params ByteStream[] requests)
        {
            foreach (var request in requests) client.Send(request);
        }

        /// <summary>Everything of a kind that lies in the bag.</summary>
        public void Use(Func<SysItemVo, bool> fits)
        {
            // The matches are copied first, because using an item can change the bag under the
            // loop. Items without a SysItemVo row are passed over. The request carries a 16-bit
            // count: of a stack of 70,000 it asks for 65,535, and the rest waits for the next
            // call.
            foreach (var item in Bag.Where(item => World.Rules.Row<SysItemVo>(item.GoodsId) is { } row && fits(row)).ToList())
                Ask(Module_5.write_5_4(item.Id, (ushort)Math.Min(item.Count, ushort.MaxValue)));
        }

        public void Visit(uint map)
        {
            // The three requests go in this order, the map first. Their replies are fetched and
            // dropped, since Hunt only looks for drops.
            Ask(Module_4.write_4_1(map, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3());
            client.Replies();
        }

        /// <summary>A minute at the wage of the hero's level, with a leader now and then, and a boss once in a long while.</summary>
        public void Hunt(ref int kills)
        {
            // The wage is experience for one minute, so the number of kills in a minute follows
            // from what each kill yields. The last kill may overshoot the wage.
            ulong wage = Wages.Experience(Hero.Level), learned = 0;
            while (learned < wage)
            {
                // The boss is tested first because 300 is also a multiple of 20: kill 300 would
                // otherwise count as a leader. Kills 20, 40 and so on up to 280 give leaders.
                int quality = ++kills % OfBosses == 0 ? Beast.Boss : kills % OfLeaders == 0 ? Beast.Elite : Beast.Common;
                // Only kinds of type 1 whose first gold value is above zero count. They are sorted
                // by distance from the hero's level, and the kill number picks one of the nearest
                // twelve. Leaders come at multiples of 20, so they use places 8, 4 and 0 in turn;
                // 300 divides by 12, so a boss is always the nearest one.
                var kind = World.Rules.Rows<SysMonsterVo>().Where(row => row.quality == quality && row.type == 1 && row.gold is [> 0, ..])
                    .OrderBy(row => Math.Abs(row.lvl - Hero.Level)).ElementAt(kills % Kinds);
                var beast = new Beast(0, kind, new(kind.id, 10, 9, 0, 0));
                // Cleared before the kill, so that what stands there afterwards is the yield of
                // this kill alone.
                Hero.Character.Exp = 0;
                World.Step("a kill", () =>
                {
                    World.Feature<Loot>().Reward(Hero, beast, Hero.Place!);
                    World.Tell(new Killed(Hero, beast, Hero.Place!));
                });
                // A kill that gives nothing still counts as 1, or the loop might never reach the
                // wage.
                learned += Math.Max(1, Hero.Character.Exp);
            }
            Hero.Character.Exp = 0;
            // A reply starts with its module and command bytes, here 8 and 58, and the message
            // itself begins at the third byte. Each drop it lists is asked for by id, because the
            // loot on the ground is not in the bag yet.
            foreach (byte[] reply in client.Replies())
                if (reply is [8, 58, ..] && Messages.Read<DungeonPrivateDropMsg_8_58>(new ByteStream(reply[2..])) is { } drops)
                    Ask(Module_8.write_8_59(drops.list.ConvertAll(drop => drop.id)));
            // This comes after the pick-up, so gear found in this minute is included. Dividing by
            // a million leaves the leading digits of the id: 102,000,101 gives 102 and fits. Gear
            // without a destroy value stays in the bag.
            var spares = Bag.FindAll(item => item.GoodsId / 1_000_000 is >= 101 and <= 103 && World.Rules.Row<SysEquipVo>(item.GoodsId) is { destroy: > 0 });
            if (spares.Count > 0) Ask(Module_14.write_14_5(spares.ConvertAll(item => new PKeyValue { key = item.Id, val = item.Count })));
            // Whole stacks go, without any payment, from a copy of the list because Take changes
            // the bag.
            foreach (var trophy in Bag.Where(item => item.GoodsId < LastTrophy).ToList()) Hero.Goods.Take(trophy.Some(trophy.Count));
        }
    }

    static readonly byte[] slots = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

    /// <summary>
    /// Tell leaves out a growth whose From is above the level, and runs the orders in Begin, parted
    /// by semicolons, once. A Spend runs many times and may ask for more than the hero can pay:
    /// only a rise in power counts, so a refused request costs nothing in the result.
    /// </summary>
    static readonly Growth[] growths =
    [
        new("Mounts", 21, "", hero => hero.Ask([Module_68.write_68_12(1001), .. ((uint[])[100401, 100402, 100405]).Select(food => Module_68.write_68_2(food, 1)),
            Module_68.write_68_6(), Module_68.write_68_4()])),
        new("Strengthening", 26, "", hero => hero.Ask([.. slots.Select(slot => Module_14.write_14_1(1, slot, []))])),
        new("Wings", 28, "", hero => hero.Ask(Module_51.write_51_14(), Module_51.write_51_3(), Module_51.write_51_4())),
        new("Forge", 28, "", hero => hero.Ask([.. slots.Select(slot => Module_14.write_14_49(slot, 1))])),
        new("Wardrobe", 29, "look 1001", hero => hero.Ask(Module_72.write_72_5(1001))),
        new("Refining", 30, "", hero => hero.Ask([.. slots.Select(slot => Module_14.write_14_3(1, slot))])),
        new("A pet", 18, "pet 1", hero =>
        {
            // Items of type 5 are used first, so that whatever pets they bring are already in the
            // list read below.
            hero.Use(row => row.type == 5);
            // This is the kennel's own list, not a copy, and the loop below relies on seeing it
            // shrink. Taking the first pet needs at least one, which is why this growth begins
            // with the order "pet 1".
            var pets = hero.Hero.State<Kennel>().Pets;
            ulong first = pets[0].Id;
            hero.Ask(Module_21.write_21_2(first, 1), Module_21.write_21_3(first));
            // As few of the others as will do.
            List<ulong> spares = [.. pets.Where(pet => pet.Id != first).Select(pet => pet.Id)];
            // With four pets there are three spares. The request is tried with one spare, then
            // two, then three. As soon as one is accepted the pets are no longer more than the
            // spares, and the loop ends.
            for (int count = 1; count <= spares.Count && pets.Count > spares.Count; count++) hero.Ask(Module_21.write_21_4(first, spares[..count], false));
        }),
        new("Bestiary", 33, "", hero =>
        {
            hero.Use(row => row is { type: 6, subtype: 19 });
            // Ids from 159,000 to 159,999 fit. The items used above come first, so that cards out
            // of them are in the bag by now.
            hero.Ask(Module_159.write_159_3([.. hero.Bag.Where(item => item.GoodsId / 1000 == 159).Select(item => item.Id)]));
            foreach (var card in hero.World.Rules.Rows<SysBossManual>()) hero.Ask(Module_159.write_159_2(card.id));
        }),
        new("Monster books", 33, "", hero =>
        {
            // The list is live: the first loop walks a copy, and the second looks at cards[0]
            // afresh for each grid, so a card that has been used up is not offered again.
            var cards = hero.Hero.Goods[Cards].Items;
            foreach (var card in cards.ToList()) hero.Ask(Module_129.write_129_4(card.Id));
            foreach (uint grid in hero.World.Rules.Rows<SysMonsterBookBase>().Select(card => card.bookgrid).Distinct())
                if (cards.Count > 0) hero.Ask(Module_129.write_129_2([cards[0].Id], (ushort)grid), Module_129.write_129_3((ushort)grid));
        }),
        new("Fight elf", 38, "", hero =>
        {
            foreach (var piece in hero.Bag.Where(item => item.GoodsId / 1_000_000 == 126).ToList()) hero.Ask(Module_5.write_5_50(piece.Id));
            // The bag is searched again for each of the six places, because the piece offered to
            // the place before may be gone.
            for (byte place = 1; place <= 6; place++)
                if (hero.Bag.Find(item => item.GoodsId / 1_000_000 == 126) is { } spare) hero.Ask(Module_14.write_14_60(place, [spare.Id]));
        }),
        new("Bloodline", 42, "", hero =>
        {
            hero.Use(row => row.id is 100613 or 100614);
            hero.Ask(Module_137.write_137_2());
            foreach (var row in hero.World.Rules.Rows<SysBlood>().Where(row => row.soul != 0)) hero.Ask(Module_137.write_137_5(row.soul));
        }),
        new("Artifacts", 44, "blood 10", hero =>
        {
            // Ids 100,621 to 100,659 fit. The bag is read anew for each type, so type 100 has the
            // first claim and later types get what is left.
            foreach (uint type in (uint[])[100, 200, 300, 400])
                foreach (var item in hero.Bag.Where(item => item.GoodsId is > 100620 and < 100660).ToList())
                    hero.Ask(Module_137.write_137_7(type, item.GoodsId, 1), Module_137.write_137_15(type));
        }),
        new("Blood gear", 46, "ruin 5;bloodgear 1", hero => hero.Ask([.. slots.Select(Module_14.write_14_53)])),
        new("Element souls", 49, "floor 15", hero =>
        {
            var souls = hero.Hero.Goods[Store.Souls].Items;
            // Each soul is offered to all four places of its type. The copy is needed because an
            // accepted soul can leave the store during the loop.
            foreach (var soul in souls.ToList())
                if (hero.World.Rules.Row<SysEleSoul>(soul.GoodsId) is { } row)
                    for (byte place = 1; place <= 4; place++) hero.Ask(Module_148.write_148_5((uint)row.type, soul.Id, place, false));
            // Looks at what the places have left over: three souls are kept for later, while four
            // or more are all handed in together.
            if (souls.Count > 3) hero.Ask(Module_148.write_148_7([.. souls.Select(soul => new PKeyValue { key = soul.Id, val = soul.Count })]));
            hero.Ask(Module_148.write_148_3());
        }),
        new("Titles, medicines", 12, "floor 10", hero =>
        {
            hero.Ask(Module_132.write_132_2());
            // Ids 117,011 to 117,016 fit. The key here is the goods id, where the furnace and the
            // souls send the id of the single item.
            foreach (var dose in hero.Bag.Where(item => item.GoodsId is > 117010 and < 117017).ToList())
                hero.Ask(Module_132.write_132_11([new PKeyValue { key = dose.GoodsId, val = dose.Count }]));
        }),
        new("Furnace", 33, "", hero => hero.Ask(Module_164.write_164_2(
            [.. hero.Bag.Where(item => item.GoodsId / 100 == 81).Select(book => new PKeyValue { key = book.Id, val = book.Count })]))),
    ];

    [Bench("growths", "what an evening of ordinary play grows; add a level and a name", OnlyByName = true)]
    static bool Measure(string[] words)
    {
        var files = new PackageFiles(PackageFiles.FindInstall());
        byte[] Bytes(string address) => files.Open(address).Load<FileData>().Bytes;
        var rules = WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData"));
        // The first word is a level and must be a number; the second is part of a growth's name in
        // any case. "40 wings" measures only Wings at level 40, and no words at all measure five
        // levels.
        foreach (int level in words is [var only, ..] ? [int.Parse(only)] : (int[])[20, 30, 40, 50, 60])
        {
            Console.WriteLine($"level {level}: after how many minutes the first step comes, and the power of an evening of {Evening}");
            foreach (var growth in growths)
                if (growth.From <= level && (words is not [_, var name, ..] || growth.Name.Contains(name, StringComparison.OrdinalIgnoreCase)))
                    Tell(new(DateTimeOffset.UnixEpoch.AddYears(50), rules: rules) { Chance = new Random(1) }, growth, level);
        }
        return true;
    }

    static void Tell(PracticeWorld world, Growth growth, int level)
    {
        var player = new Player(world, "Bench");
        // The level is set before the growth's own orders. An empty Begin splits into nothing,
        // while "ruin 5;bloodgear 1" gives two orders.
        foreach (string order in (string[])[$"level {level}", .. growth.Begin.Split(';', StringSplitOptions.RemoveEmptyEntries)]) world.Console.Run(order);
        player.Visit(Field);
        // What belongs to other growths would fill the bag within the hour.
        player.Hero.Goods.Bag.Cells = byte.MaxValue;
        // Whatever the hero can have before the first kill is taken now, so that it belongs to the
        // starting power and not to the growth.
        growth.Spend(player);
        ulong begun = player.Hero.Attributes.Power, first = 0;
        int minutes = 0, kills = 0, steps = 0;
        for (int minute = 1; minute <= Evening; minute++)
        {
            player.Hunt(ref kills);
            // Spends until a round no longer raises the power. From 1,000 to 1,040 and then no
            // further makes two rounds and one step. Steps therefore count rounds that helped, not
            // single requests.
            for (ulong before = 0; before < player.Hero.Attributes.Power;)
            {
                before = player.Hero.Attributes.Power;
                growth.Spend(player);
                if (player.Hero.Attributes.Power > before) steps++;
            }
            // Only the first minute with a gain gets past this line, so first holds all that was
            // gained by the end of that minute.
            if (minutes != 0 || player.Hero.Attributes.Power <= begun) continue;
            (minutes, first) = (minute, player.Hero.Attributes.Power - begun);
        }
        // Minutes are counted from 1, so 0 is free to mean that no step ever came.
        Console.WriteLine($"  {growth.Name,-18}{(minutes == 0 ? "never" : minutes),6} min  +{first,-8:#,0}{steps,5} times in an evening, +{player.Hero.Attributes.Power - begun,-9:#,0}"
            + $"of {begun:#,0}; {player.Hero.Goods.Count(Money.Gold):#,0} gold left, {kills} kills");
    }
}
