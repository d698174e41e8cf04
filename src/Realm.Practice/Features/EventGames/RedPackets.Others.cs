/*
 * Turns recharges into free red packets and has wanderers join in. Register calls
 * RegisterRecharges and RegisterWanderers last, when the circles of world and guild have been
 * added. A recharge makes a packet for the world, which its buyer holds until handing it out by
 * request, and one for the guild, which hangs at once. Timers let wanderers take shares and hang
 * up packets of their own. All these packets lie in the same store as the paid ones and pass
 * through the same Make, Hang and Take.
 */
namespace Realm.Practice.Features;

// Packets that nobody pays diamonds for: whoever recharges has one to hang up, and gives its guild another. And what wanderers do.
public sealed partial class RedPackets
{
    const uint Share = 10, LeastFree = 30, MostFree = 1000;
    /// <summary>
    /// Neither number of shares may exceed LeastFree, since Split throws when there is less money
    /// than shares.
    /// </summary>
    const int FreeShares = 10, MostMates = 30, SentPage = 20;
    /// <summary>
    /// Any other channel in a request is read as the guild's.
    /// </summary>
    const byte ToWorld = 0;

    const double SecondsToReach = 6, SecondsBetween = 1500;
    /// <summary>
    /// A quarter of this in bound diamonds or fifty times this in gold, so 50 or 10000 a packet.
    /// </summary>
    const uint WanderersMoney = 200;
    const int WanderersShares = 8;

    static readonly string[] Wishes =
    [
        "May your boots never leak!", "I found a purse and its owner said: share it.", "To absent friends, and to those who are quick.",
        "My pet has had its birthday.", "Good hunting, everybody!", "The dragon said I could keep it.",
    ];

    /// <summary>
    /// Lives in memory and not in the world's state, so a new instance begins at 0 again.
    /// </summary>
    int turn;

    // ---- recharges

    void RegisterRecharges()
    {
        When<Paid>(payment =>
        {
            if (payment.IsRecharge && payment.Hero.HasOpen(Function)) Thank(payment.Hero, payment.Product.Diamonds);
        });
        // Before its first map a client has no place for the reminder.
        When<MapEntered>(entered => Remind(entered.Hero));
        On<Request_113_6>((hero, ask) =>
        {
            // The sender finds its packet even while still holding it; others only once it hangs
            // in their own circle.
            var packet = Packets.Find(one => one.Id == ask.packetId && (one.Sender == hero.Id || MayLookInto(hero, one)));
            hero.Send(Reply_113.write_113_6(1, 1, ask.packetId, packet?.Best ?? 0, (byte)(packet?.Taken.Count ?? 0),
                (byte)(packet == null ? 0 : packet.Shares),
                [
                    .. (packet?.Taken ?? []).Select(share => new PRecvPacketRole
                    {
                        roleId = share.Hero, job = share.Job, name = NameOf(share.Hero, share.Name), diam = share.Money, time = share.Time,
                    }),
                ]));
        });
        On<Request_113_7>((hero, ask) =>
        {
            var sent = Packets.FindAll(one => one.Sender == hero.Id && one.Hung != 0 && one.Recharge != 0 && one.Type == (ask.channel == ToWorld ? ForWorld : ForGuild));
            int page = Math.Max((int)ask.page, 1);
            // The number of pages is rounded up, so 41 packets make 3. The id settles the order of
            // packets hung up in the same second.
            hero.Send(Reply_113.write_113_7(ask.channel, (byte)page, (byte)Math.Min(byte.MaxValue, (sent.Count + SentPage - 1) / SentPage),
                [
                    .. sent.OrderByDescending(one => one.Hung).ThenByDescending(one => one.Id).Skip((page - 1) * SentPage).Take(SentPage).Select(one => new PSendPayRedPacket
                    {
                        packetId = one.Id, money = one.Money, packetNum = (ushort)one.Shares, recvNum = (ushort)one.Taken.Count,
                        time = one.Hung,
                    }),
                ]));
        });
    }

    sealed class Reminded
    {
        public bool Done { get; set; }
    }

    void Thank(Hero hero, uint diamonds)
    {
        // A tenth within limits: 98 diamonds give 30, 6480 give 648 and 20000 give 1000.
        uint money = Math.Clamp(diamonds / Share, LeastFree, MostFree);
        // Only made, not hung: Hung stays 0 until the hero hands it out through HandOutHeld.
        Make(hero, ForWorld, BoundDiamonds, money, FreeShares, "It is on me!").Recharge = diamonds;
        // Cleared because there is something new to remind of, even if this visit has had its
        // reminder.
        hero.Visit<Reminded>().Done = false;
        Remind(hero);
        // Without a guild there is only the packet for the world. A member who is alone still
        // makes one share, as Split throws for none.
        if (circles[ForGuild](hero) is not { } guild) return;
        // Nobody takes a share of an own packet.
        int mates = Math.Clamp(Other<Guilds>().MembersOf(guild).Count() - 1, 1, MostMates);
        var packet = Make(hero, ForGuild, BoundDiamonds, money, mates, "For my guild!");
        packet.Recharge = diamonds;
        Hang(packet, guild);
    }

    void Remind(Hero hero)
    {
        if (hero.Place == null || hero.Visit<Reminded>().Done || !Packets.Exists(one => one.Sender == hero.Id && one.Hung == 0)) return;
        // Set before the delayed sending, so that another call in between does not send a second
        // reminder.
        hero.Visit<Reminded>().Done = true;
        World.After(1, () => hero.Send(Reply_54.write_54_7([ForWorld])));
    }

    // ---- wanderers

    void RegisterWanderers()
    {
        Every(SecondsToReach, () =>
        {
            // Each round takes one share at most from a packet.
            foreach (var packet in Packets.FindAll(one => one.Hung != 0 && one.Left.Count > 0)) LetWanderersTake(packet);
        });
        Every(SecondsBetween, () =>
        {
            // FallsFor keeps wanderers' packets from falling for heroes still in their story, so
            // at least one player must be past it.
            if (World.TellsStory && World.Heroes.Playing.Any(hero => hero.HasOpen(Function) && Other<Quests>().StoryIsOver(hero))) Treat(People(), ForWorld);
        });
        World.Console.Add("redpacket [guild]", "has a wanderer hang up a red packet, for everybody or for a player's guild", words =>
        {
            bool isGuilds = words is ["guild", ..];
            var people = isGuilds ? World.Heroes.Playing.Select(hero => Other<Guilds>().Company(hero).ToList()).FirstOrDefault(company => company.Count > 0) : People();
            return people != null && Treat(people, isGuilds ? ForGuild : ForWorld) ? "It hangs there." : throw new ArgumentException("Nobody is there who could hang one up.");
        });
    }

    List<Hero> People() => [.. World.Heroes.Wanderers.Where(one => one.Temper == Temper.Accepts)];

    /// <summary>They take turns.</summary>
    bool Treat(List<Hero> people, byte type)
    {
        // Also keeps the remainder below from dividing by zero.
        if (people.Count == 0) return false;
        var sender = people[turn % people.Count];
        // Arguments are evaluated from left to right, so turn rises only after money and sender
        // are chosen. Turn 0 gives 50 bound diamonds, turn 1 gives 10000 gold. It rises even if
        // Hang returns null, so the next try has another sender.
        return Hang(sender, type, turn % 2 == 0 ? BoundDiamonds : Gold, turn % 2 == 0 ? WanderersMoney / 4 : WanderersMoney * 50, WanderersShares,
            Wishes[turn++ % Wishes.Length]) != null;
    }

    /// <summary>The last share of a wanderer's packet waits for a player.</summary>
    void LetWanderersTake(HungPacket packet)
    {
        // A sender who can no longer be found counts as a player, so wanderers may then take the
        // last share too.
        bool isPlayers = World.Heroes.Find(packet.Sender) is not { IsWanderer: true };
        if (!isPlayers && packet.Left.Count == 1) return;
        var near = World.Heroes.Wanderers.Where(one => one.IsOnline && MayTake(one, packet) == ResultCodes.Done).ToList();
        if (near.Count == 0) return;
        // Take lists a wanderer among the takers but grants it nothing.
        if (Take(near[World.Chance.Next(near.Count)], packet) == ResultCodes.Done) TellIfOver(packet);
    }

    /// <summary>Nothing falls into a story, unless another player sends it.</summary>
    bool FallsFor(Hero hero, HungPacket packet) => World.Heroes.Find(packet.Sender) is not { IsWanderer: true } || Other<Quests>().StoryIsOver(hero);
}
