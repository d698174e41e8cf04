/*
 * Opens a training map to its owner for a key and lets invited friends in while the time lasts.
 * Open checks the wish, takes the key if no time is left, sends the owner off and invites the
 * friends; a friend's answer comes back through Follow. GoTo notes the owner's id in Destination,
 * and GladeRules uses that id as the crowd, which brings owner and guests together. The end time
 * and the guest list lie in the owner's Glade state. Wanderers are asked through AskWanderers and
 * come by Visit instead of Follow.
 */
namespace Realm.Practice.Features;

/// <summary>Private maps for training. A key opens one for half an hour, to its owner and the friends who are invited.</summary>
sealed class Glades : PracticeFeature
{
    static class Refused
    {
        public const ushort Closed = 40882, Full = 40883, NoFriend = 40884, NotTheOwner = 40885, NotFromHere = 40886, NoKey = 40887;
    }

    const uint Map = 24099, Key = 100044, Seconds = 30 * 60;
    const int MostGuests = 4;

    sealed class Glade
    {
        public uint Ends { get; set; }
        public SortedSet<ulong> Invited { get; set; } = [];
    }

    /// <summary>
    /// Written by GoTo before the journey and read by CrowdOf, so admission and remaining time
    /// depend on the owner named here, not on the hero who travels.
    /// </summary>
    sealed class Destination
    {
        /// <summary>The owner of the glade that the hero is in, or on its way to.</summary>
        public ulong Owner { get; set; }
    }

    sealed class GladeRules(PracticeWorld world) : TrainingRules(world)
    {
        Glades All => World.Feature<Glades>();

        public override uint SecondsFor(Hero hero) => All.SecondsLeft(World.Heroes.Find(CrowdOf(hero)));
        protected override ulong ExpAMinute(Hero hero) => Wages.Experience(hero.Level);

        public override ulong CrowdOf(Hero hero) => hero.State<Destination>().Owner;
        public override bool TakesBack(Hero hero) => SecondsFor(hero) > 0;
        public override ushort Admit(Hero hero, SysMapVo map) => TakesBack(hero) ? base.Admit(hero, map) : Glades.Refused.Closed;

        // Only now: its client forgets whose map it is on with each arrival.
        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            hero.Send(Reply_8.write_8_55(hero.Id == Place.Crowd ? (byte)1 : (byte)0));
            World.Feature<Camps>().Tell(hero);
            var owner = World.Heroes.Find(Place.Crowd)!;
            // The owner's arrival is the moment to ask, because a wanderer's yes counts only while
            // the owner stands in the glade.
            if (owner == hero) All.AskWanderers(hero, hero.State<Glade>().Invited);
            else if (owner.IsWanderer && owner.Place != Place) World.Feature<Wanderers>().Visit(owner, Place);
        }

        public override void Left(Hero hero)
        {
            base.Left(hero);
            if (Place.Heroes.Count > 0) return;
            // Runs once the last hero is gone. It walks over a copy, so that sending a guest home
            // may change the list.
            foreach (var guest in Place.Wanderers.ToArray()) World.Feature<Wanderers>().SendHome(guest);
        }
    }

    protected override void Register()
    {
        On<Request_8_52>((hero, wish) => hero.Send(Reply_8.write_8_52(Open(hero, [.. wish.friendIds.Distinct()]))));
        On<Request_8_54>((hero, wish) => hero.Send(Reply_8.write_8_54(Follow(hero, World.Heroes.Find(wish.id)))));
        Order("glade WANDERER", "lets a wanderer invite the heroes to its glade", (hero, words) =>
        {
            if (World.Heroes.Find(words[0]) is not { IsWanderer: true } host) throw new ArgumentException($"{words[0]} is no wanderer.");
            // Starts a fresh half hour and empties the guest list, even if the wanderer's glade
            // was still open.
            Unlock(host);
            Invite(host, [hero]);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Map ? new GladeRules(World) : null;

    /// <summary>
    /// An owner who is not found is treated like one whose glade ended at time 0.
    /// </summary>
    uint SecondsLeft(Hero? owner) => World.SecondsTo(owner?.State<Glade>().Ends ?? 0, Seconds);

    /// <summary>Why a hero cannot set out just now.</summary>
    ushort Hindrance(Hero hero) => hero.Dead || hero.Place is not { Rules.IsDungeon: false } ? Refused.NotFromHere
        : hero.Level < Rules.Row<SysMapVo>(Map)!.lvl ? MapRules.Refused.TooWeak
        : ResultCodes.Done;

    ushort Open(Hero hero, List<ulong> ids)
    {
        List<Hero> friends = [.. Other<Friends>().FriendsOf(hero).Where(friend => friend.IsOnline && ids.Contains(friend.Id))];
        // The ids are distinct, so a smaller count means that at least one of them is no friend or
        // is offline. One such id refuses the whole wish.
        if (friends.Count < ids.Count) return Refused.NoFriend;
        if (friends.Count > MostGuests) return Refused.Full;
        bool isThere = hero.Place is { Map: Map };
        if (isThere && hero.Place!.Crowd != hero.Id) return Refused.NotTheOwner;
        if (!isThere && Hindrance(hero) is not ResultCodes.Done and var code) return code;
        // A glade that is still open takes no second key.
        bool needsKey = !isThere && SecondsLeft(hero) == 0;
        if (needsKey && hero.Goods.Count(Key) == 0) return Refused.NoKey;
        // Asked only for two or more friends, and before the key is taken, so that a refusal here
        // costs no key.
        if (friends.Count > 1 && Calls.Begin(hero, CallKind.Glade) is not ResultCodes.Done and var pause) return pause;
        if (needsKey)
        {
            hero.Goods.Settle([new(Key)]);
            Unlock(hero);
        }
        if (isThere) AskWanderers(hero, ids);
        else GoTo(hero, hero);
        Invite(hero, friends);
        return ResultCodes.Done;
    }

    /// <summary>
    /// Ends and Invited are replaced together: invitations to an earlier glade do not open the next
    /// one.
    /// </summary>
    void Unlock(Hero owner) => (owner.State<Glade>().Ends, owner.State<Glade>().Invited) = (World.Timestamp + Seconds, []);

    static void Invite(Hero owner, List<Hero> friends)
    {
        foreach (var friend in friends)
        {
            owner.State<Glade>().Invited.Add(friend.Id);
            friend.Send(Reply_8.write_8_53(owner.Id, owner.Name));
        }
    }

    void AskWanderers(Hero owner, IEnumerable<ulong> ids)
    {
        foreach (var guest in ids.Select(World.Heroes.Find).OfType<Hero>())
            guest.Ask(yes =>
            {
                // Checked when the answer comes, not when the question is put: by then the owner
                // may have left, the guest may be inside already or the glade may be full.
                if (yes && owner.Place is { Map: Map } glade && glade.Crowd == owner.Id && guest.Place != glade && HasRoom(owner))
                    Other<Wanderers>().Visit(guest, glade);
            });
    }

    /// <summary>
    /// The owner takes no room, so four others fit in. Heroes who have no place yet are counted by
    /// their destination, which keeps room for those still on their way.
    /// </summary>
    bool HasRoom(Hero owner) => World.Heroes.All.Count(other => other != owner && other.IsOnline && other.Character.Map == Map
        && (other.Place?.Crowd ?? other.State<Destination>().Owner) == owner.Id) < MostGuests;

    ushort Follow(Hero hero, Hero? owner)
    {
        // Following does not use up the invitation, so a guest who left can come again until the
        // time runs out.
        if (owner == null || SecondsLeft(owner) == 0 || !owner.State<Glade>().Invited.Contains(hero.Id)) return Refused.Closed;
        if (Hindrance(hero) is not ResultCodes.Done and var code) return code;
        if (!HasRoom(owner)) return Refused.Full;
        GoTo(hero, owner);
        return ResultCodes.Done;
    }

    void GoTo(Hero hero, Hero owner)
    {
        // Must come before Travel: the rules of the map find the owner, and with it the time left,
        // through this id.
        hero.State<Destination>().Owner = owner.Id;
        Other<Maps>().Travel(hero, Map);
    }
}
