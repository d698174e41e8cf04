/*
 * Keeps the contacts of heroes and answers the client's requests about them. Register ties
 * requests and world events to the methods here. An application runs from Apply, which stores it
 * with the one who is asked, to Decide, which takes it away and may write the friendship into the
 * circles of both; Part and Forget undo that through Drop. Methods that change a friendship also
 * tell the clients concerned. Blocking is read from the chat and only hides a friend, so the
 * stored friendships and the list shown can differ.
 */
namespace Realm.Practice.Features;

/// <summary>Two heroes have become friends.</summary>
public sealed record Befriended(Hero Hero, Hero Other) : WorldEvent;

/// <summary>
/// Friendships, applications and recent contacts. The black list is the chat's list of blocked players; a blocked friend stays
/// one, but is not listed as such.
/// </summary>
public sealed partial class Friends : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoSuchPlayer = 40701, Oneself = 40702, AlreadyFriends = 40703, ListIsFull = 40704, OtherListIsFull = 40705,
            AlreadyAsked = 40706, Blocked = 40707, NotWanted = 40708, NotAsked = 40709, NoFriend = 40710, AlreadyGiven = 40711,
            NothingWaits = 40712, EnoughForToday = 40713, Betrothed = 40714;
    }

    public const ushort MostFriends = 200, MostApplicants = 50;

    const int MostRecent = 20, MostFound = 20;
    /// <summary>In place of a role: all of them.</summary>
    const ulong Everybody = 0;
    /// <summary>The lists and operations of 7/25.</summary>
    const byte FriendList = 1, RecentList = 2, BlackList = 3, Added = 1, Changed = 2, Removed = 3;

    /// <summary>
    /// A friendship stands in the circles of both heroes with the same intimacy, so whatever
    /// changes one side must change the other. The remaining lists belong to one side: who applied
    /// to this hero, whom this hero talked with, whose gifts wait for this hero.
    /// </summary>
    sealed class Circle
    {
        /// <summary>The intimacy with each friend.</summary>
        public SortedDictionary<ulong, uint> Friends { get; set; } = [];
        /// <summary>
        /// In the order of arrival and without doubles, because Apply looks for the id before it
        /// adds one.
        /// </summary>
        public List<ulong> Applicants { get; set; } = [];
        /// <summary>The latest first.</summary>
        public List<ulong> Recent { get; set; } = [];
        /// <summary>Friends whose vigour has not been collected.</summary>
        public SortedSet<ulong> Gifts { get; set; } = [];
    }

    static Circle Of(Hero hero) => hero.State<Circle>();

    protected override void Register()
    {
        On<Request_7_1>((hero, _) => SendLists(hero));
        // Find may give null here; Apply turns that into NoSuchPlayer.
        On<Request_7_2>((hero, request) => hero.Send(Reply_7.write_7_2(Apply(hero, World.Heroes.Find(request.roleId)))));
        On<Request_7_4>(Answer);
        On<Request_7_6>((hero, request) => hero.Send(Reply_7.write_7_6(Part(hero, request.roleId), request.roleId)));
        On<Request_7_10>((hero, request) => hero.Send(Reply_7.write_7_10(Apply(hero, World.Heroes.Find(request.name)))));
        On<Request_7_18>((hero, _) => SendNearby(hero));
        // Spaces alone are trimmed to nothing, and Search then finds nobody: an empty text would
        // otherwise match every name at position 0. With "an", Anna (position 0) comes before
        // Hanna (position 1), and of two equal positions the shorter name wins.
        On<Request_7_19>((hero, request) => Search(hero, request.name.Trim()));
        On<Request_7_20>((hero, _) => SendApplicants(hero));
        On<Request_7_24>(ExchangeVigour);
        When<Entered>(entered => TellPresence(entered.Hero));
        When<Left>(left => TellPresence(left.Hero));
        When<LevelChanged>(grown => TellLevel(grown.Hero));
        When<Renamed>(renamed => TellAnew(renamed.Hero));
        When<DayChanged>(day => BeginDay(day.Hero));
        When<Whispered>(words => NoteTalk(words.From, words.To));
        When<BlockChanged>(change => ShowBlock(change.Hero, change.Other, change.Blocked));
        When<Deleted>(deleted => Forget(deleted.Id));
        When<Started>(_ => Other<Chat>().AddToCard((asker, other, card) => card.relationStatus = AreFriends(asker, other)));
        Order("befriend NAME", "has somebody ask to be a friend", ApplyByOrder);
    }

    /// <summary>
    /// Looking at one side is enough, as friendships are entered on both sides together.
    /// </summary>
    public static bool AreFriends(Hero hero, Hero other) => Of(hero).Friends.ContainsKey(other.Id);
    /// <summary>
    /// Zero for strangers and also for new friends, so it cannot tell whether two heroes are
    /// friends; ask AreFriends for that.
    /// </summary>
    public static uint Intimacy(Hero hero, Hero other) => Of(hero).Friends.GetValueOrDefault(other.Id);
    public IEnumerable<Hero> FriendsOf(Hero hero) => Known(Of(hero).Friends.Keys);

    /// <summary>Raises the intimacy of two friends; others stay as they are to each other.</summary>
    public void GrowCloser(Hero hero, Hero other, uint by)
    {
        if (!AreFriends(hero, other) || by == 0) return;
        // Reads one side and writes the sum to both, which keeps them equal: 12 raised by 3
        // becomes 15 in both circles.
        uint intimacy = Of(hero).Friends[other.Id] = Of(other).Friends[hero.Id] = Intimacy(hero, other) + by;
        hero.Send(Reply_7.write_7_14(other.Id, intimacy));
        other.Send(Reply_7.write_7_14(hero.Id, intimacy));
    }

    /// <summary>Who is engaged to somebody is their friend, too, however many they have.</summary>
    public void Unite(Hero hero, Hero other)
    {
        // Friends already keep their intimacy; going on would set it back to zero.
        if (AreFriends(hero, other)) return;
        (Of(hero).Friends[other.Id], Of(other).Friends[hero.Id]) = (0, 0);
        // Both directions are cleaned up, since either may have applied to the other and the
        // friendship has settled it.
        foreach (var (one, friend) in (ReadOnlySpan<(Hero, Hero)>)[(hero, other), (other, hero)])
        {
            Of(one).Applicants.Remove(friend.Id);
            Tell(one, FriendList, Added, friend);
            SendCount(one);
        }
        World.Tell(new Befriended(hero, other));
    }

    /// <summary>
    /// Ids for which no hero is found are left out and the order of the rest is kept, so the result
    /// can be shorter than the stored list.
    /// </summary>
    List<Hero> Known(IEnumerable<ulong> ids) => [.. ids.Select(World.Heroes.Find).OfType<Hero>()];

    // ---- becoming friends

    /// <summary>A wanderer answers after a moment; anybody else finds the application in their list, also after a sign-in.</summary>
    public ushort Apply(Hero hero, Hero? other)
    {
        if (other == null) return Refused.NoSuchPlayer;
        // The first obstacle that applies is the one reported: oneself, then a block by the
        // applicant, then a block by the other, then what Obstacle finds.
        ushort code = other == hero ? Refused.Oneself : Chat.HasBlocked(hero, other) ? Refused.Blocked : Chat.HasBlocked(other, hero) ? Refused.NotWanted
            : Obstacle(hero, other);
        if (code != ResultCodes.Done) return code;
        // A wanderer's answer does not outlive a restart, so it may be asked again.
        if (Of(other).Applicants.Contains(hero.Id) && !(other.IsWanderer && other.IsOnline)) return Refused.AlreadyAsked;
        // A full list of applicants is reported as NotWanted, the same code as a block by the
        // other side.
        if (Of(other).Applicants.Count >= MostApplicants) return Refused.NotWanted;
        // A wanderer may be asked again while the old application is still listed; it is not
        // entered twice.
        if (!Of(other).Applicants.Contains(hero.Id)) Of(other).Applicants.Add(hero.Id);
        other.Send(Reply_7.write_7_3(Application(hero)));
        // The answer goes through Decide like that of a player. If the application has been
        // settled or withdrawn by then, Decide finds nothing to remove and no friendship comes of
        // it.
        other.Ask(yes =>
        {
            // The applicant may have been deleted between the question and the answer.
            if (World.Heroes.Find(hero.Id) != null) Decide(other, hero.Id, yes);
        });
        // Done means that the application was delivered, not that the two are friends.
        return ResultCodes.Done;
    }

    /// <summary>
    /// Seen from the first hero: with 200 friends of its own it hears ListIsFull, and
    /// OtherListIsFull only if its own list has room. Decide asks again, because either list may
    /// have filled up since the application.
    /// </summary>
    static ushort Obstacle(Hero hero, Hero other) => AreFriends(hero, other) ? Refused.AlreadyFriends
        : Of(hero).Friends.Count >= MostFriends ? Refused.ListIsFull
        : Of(other).Friends.Count >= MostFriends ? Refused.OtherListIsFull : ResultCodes.Done;

    void ApplyByOrder(Hero hero, string[] words)
    {
        var applicant = World.Heroes.Find(string.Join(' ', words)) ?? throw new ArgumentException("Nobody has this name.");
        if (Apply(applicant, hero) != ResultCodes.Done) throw new ArgumentException("They are friends already, or cannot be.");
    }

    void Answer(Hero hero, Request_7_4 request)
    {
        // The ids are copied first, because Decide removes each from the very list that is being
        // walked.
        foreach (ulong id in request.roleId == Everybody ? Of(hero).Applicants.ToArray() : [request.roleId])
            Decide(hero, id, request.answer != 0);
    }

    void Decide(Hero hero, ulong applicant, bool yes)
    {
        // The application is used up whatever the answer, even if an obstacle then prevents the
        // friendship. Somebody who never applied and an applicant no longer found both end as
        // null, and so as NotAsked.
        var other = Of(hero).Applicants.Remove(applicant) ? World.Heroes.Find(applicant) : null;
        ushort code = other == null ? Refused.NotAsked : yes ? Obstacle(hero, other) : ResultCodes.Done;
        hero.Send(Reply_7.write_7_4(code, applicant, other?.IsOnline ?? false));
        if (other == null) return;
        bool friends = yes && code == ResultCodes.Done;
        // Must come before the messages below: Info reads the friendship, the intimacy and the
        // vigour status from the circles.
        if (friends) (Of(hero).Friends[other.Id], Of(other).Friends[hero.Id]) = (0, 0);
        other.Send(Reply_7.write_7_5(friends ? (byte)1 : (byte)0, Info(other, hero)));
        if (!friends) return;
        // The client has made the new friend's record from the application, which knows nothing of vigour.
        Tell(hero, FriendList, Changed, other);
        // The two may have applied to each other. The second application is pointless now, and the
        // other's client gets its list without it.
        if (Of(other).Applicants.Remove(hero.Id)) other.Send(Reply_7.write_7_20(Applications(other)));
        foreach (var (one, friend) in (ReadOnlySpan<(Hero, Hero)>)[(hero, other), (other, hero)])
        {
            SendCount(one);
            Other<Bulletins>().Post(one, Bulletins.Chronicle, $"You and {Mail.Name(friend)} have become friends.");
        }
        // Told last, when both circles hold the friendship, so that listeners find it complete.
        World.Tell(new Befriended(hero, other));
    }

    ushort Part(Hero hero, ulong friend)
    {
        // A betrothed couple stays befriended here. The hero is offered to leave the partner
        // instead, and neither circle is touched.
        if (Other<Couples>().Of(hero)?.PartnerOf(hero.Id) == friend)
        {
            Other<Couples>().OfferToLeave(hero);
            return Refused.Betrothed;
        }
        if (!Drop(hero, friend)) return Refused.NoFriend;
        // The other side is dropped and told only if that hero is still found; the hero who parts
        // learns it from the reply to the request.
        if (World.Heroes.Find(friend) is { } other && Drop(other, hero.Id)) other.Send(Reply_7.write_7_8(hero.Id));
        return ResultCodes.Done;
    }

    /// <summary>
    /// Clears one side only, so callers see to the other. Vigour not yet collected from this friend
    /// is lost. What was given today stays noted, so parting and making up on the same day does not
    /// allow a second gift.
    /// </summary>
    static bool Drop(Hero hero, ulong friend)
    {
        if (!Of(hero).Friends.Remove(friend)) return false;
        Of(hero).Gifts.Remove(friend);
        SendCount(hero);
        return true;
    }

    /// <summary>
    /// The deleted hero is known by id only, so the others' circles are searched for it. Drop
    /// covers friendship and gifts; applications and recent contacts are removed separately, as
    /// they exist without a friendship.
    /// </summary>
    void Forget(ulong id)
    {
        foreach (var hero in World.Heroes.All)
        {
            if (Drop(hero, id)) hero.Send(Reply_7.write_7_8(id));
            Of(hero).Applicants.Remove(id);
            Of(hero).Recent.Remove(id);
        }
    }

    // ---- what others do

    static void NoteTalk(Hero from, Hero to)
    {
        // Each moves to the front of the other's list, without doubles: after a talk with 3, the
        // list 5, 8, 3 becomes 3, 5, 8. Taking one less than MostRecent leaves room for the new
        // first entry.
        foreach (var (hero, other) in (ReadOnlySpan<(Hero, Hero)>)[(from, to), (to, from)])
            Of(hero).Recent = [other.Id, .. Of(hero).Recent.Where(id => id != other.Id).Take(MostRecent - 1)];
    }

    void ShowBlock(Hero hero, Hero other, bool blocked)
    {
        Tell(hero, BlackList, blocked ? Added : Removed, other);
        // Only the shown list changes. The entry in Friends stays, which is why lifting the block
        // can bring the friend back with the old intimacy.
        if (AreFriends(hero, other)) Tell(hero, FriendList, blocked ? Removed : Added, other);
        if (!blocked) return;
        // Unlike the friendship, the recent contact is really removed, and lifting the block does
        // not restore it.
        if (Of(hero).Recent.Remove(other.Id)) Tell(hero, RecentList, Removed, other);
        // Applications in either direction end with a block, and whoever loses one gets the
        // shortened list.
        foreach (var (asked, applicant) in (ReadOnlySpan<(Hero, Hero)>)[(hero, other), (other, hero)])
            if (Of(asked).Applicants.Remove(applicant.Id)) asked.Send(Reply_7.write_7_20(Applications(asked)));
    }

    void TellPresence(Hero hero)
    {
        // The lists of the others decide, not those of this hero: recent contacts and blocks can
        // exist on one side only.
        foreach (var other in World.Heroes.Playing)
            if (AreFriends(other, hero) || Of(other).Recent.Contains(hero.Id) || Chat.HasBlocked(other, hero))
                other.Send(Reply_7.write_7_9(hero.Id, hero.IsOnline ? (byte)1 : (byte)0));
    }

    /// <summary>Wherever a client keeps its record.</summary>
    void TellAnew(Hero hero)
    {
        foreach (var other in World.Heroes.Playing)
        {
            // A blocked friend is shown in the black list alone, so the friend list must not be
            // told of a change to it.
            if (Chat.HasBlocked(other, hero)) Tell(other, BlackList, Changed, hero);
            else if (AreFriends(other, hero)) Tell(other, FriendList, Changed, hero);
            // Not an alternative to the above: somebody can be a recent contact and a friend at
            // once, and each list has its own record.
            if (Of(other).Recent.Contains(hero.Id)) Tell(other, RecentList, Changed, hero);
        }
    }

    void TellLevel(Hero hero)
    {
        foreach (var friend in FriendsOf(hero)) friend.Send(Reply_7.write_7_12(hero.Id, hero.Level));
    }

    // ---- what the client is told

    void SendLists(Hero hero)
    {
        hero.Send(Reply_7.write_7_1([], Listed(Of(hero).Friends.Keys), Listed(Of(hero).Recent),
            [.. Known(Other<Chat>().Blocked(hero)).Select(other => Info(hero, other))]));
        // The lists above leave out blocked friends, but the count includes them.
        SendCount(hero);

        List<PRelationInfo> Listed(IEnumerable<ulong> ids) =>
            [.. Known(ids).Where(other => !Chat.HasBlocked(hero, other)).Select(other => Info(hero, other))];
    }

    /// <summary>The client asks this at every sign-in, having emptied its contacts; for the lists it asks only at the first.</summary>
    void SendApplicants(Hero hero)
    {
        hero.Send(Reply_7.write_7_20(Applications(hero)));
        SendLists(hero);
    }

    /// <summary>
    /// Counts the stored friendships, which is also what Obstacle holds against MostFriends.
    /// </summary>
    static void SendCount(Hero hero) => hero.Send(Reply_7.write_7_17((ushort)Of(hero).Friends.Count, MostFriends));

    /// <summary>
    /// The record is built at the moment of the call, so circles have to be changed before this is
    /// used.
    /// </summary>
    static void Tell(Hero hero, byte list, byte operation, Hero other) =>
        hero.Send(Reply_7.write_7_25(ResultCodes.Done, list, operation, [Info(hero, other)]));

    void SendNearby(Hero hero) => hero.Send(Reply_7.write_7_18(
        [.. World.Heroes.All.Where(other => other != hero && other.IsOnline && other.Character.Map == hero.Character.Map).Select(Near)]));

    /// <summary>By any part of a name: the field is too short for a long one. Those that begin so come first.</summary>
    void Search(Hero hero, string part) => hero.Send(Reply_7.write_7_19(ResultCodes.Done,
    [
        .. World.Heroes.All.Select(other => (Hero: other, At: other.Name.IndexOf(part, StringComparison.OrdinalIgnoreCase)))
            .Where(found => part.Length > 0 && found.At >= 0 && found.Hero != hero)
            .OrderBy(found => (found.At, found.Hero.Name.Length)).Take(MostFound).Select(found => Near(found.Hero)),
    ]));

    /// <summary>Somebody as this hero's lists show them.</summary>
    public static PRelationInfo Info(Hero hero, Hero other)
    {
        // The record depends on who looks. If B has sent vigour to A and nothing came back, A may
        // see B with Collect, while B sees A with nothing to do.
        var (whole, me) = (other.Whole(), other.Character);
        return new()
        {
            roleId = other.Id, name = me.Name, job = me.Job, lvl = me.Level, sex = me.Sex, mapid = me.Map, lastLogoutTime = me.LastSeen,
            isOnline = other.IsOnline ? (byte)1 : (byte)0, vip = whole.vip, intimate = Intimacy(hero, other),
            fightpoint = other.Attributes.Power, customIcon = whole.customIcon, vigourStatus = VigourStatus(hero, other),
            turnLvl = whole.turnLvl, relationStatus = AreFriends(hero, other),
        };
    }

    List<PRelationApply> Applications(Hero hero) => [.. Known(Of(hero).Applicants).Select(Application)];

    static PRelationApply Application(Hero hero)
    {
        var near = Near(hero);
        return new()
        {
            roleId = near.roleId, name = near.name, job = near.job, lvl = near.lvl, sex = near.sex, fightpoint = near.fightpoint,
            vip = near.vip, guildName = near.guildName, customIcon = near.customIcon, turnLvl = JobChanges.Of(hero),
        };
    }

    internal static PRelationNear Near(Hero hero)
    {
        var whole = hero.Whole();
        return new()
        {
            roleId = hero.Id, name = whole.name, job = whole.job, lvl = whole.level, sex = whole.sex, fightpoint = hero.Attributes.Power,
            vip = whole.vip, guildName = whole.guildName, customIcon = whole.customIcon,
        };
    }
}
