/*
 * Lets friends send each other a daily gift of vigour and collect it. ExchangeVigour takes a
 * request for one friend or for everybody and runs GiveTo or CollectFrom on each of them; a gift
 * waits as the giver's id in the receiver's Gifts, while Exchanged holds what a hero gave and
 * collected today. VigourStatus reads both to tell the client what may be done next, so it has to
 * be asked after a change, not before.
 */
namespace Realm.Practice.Features;

// Once a day a hero may send each friend some vigour, which costs the giver nothing and brings the two closer.
public sealed partial class Friends
{
    public const ushort GiftOfVigour = 5;
    public const int GiftsADay = 20;

    const uint IntimacyOfGift = 5;
    const byte NothingToDo = 0, Collect = 1, Give = 2;

    sealed class Exchanged
    {
        public SortedSet<ulong> GivenTo { get; set; } = [];
        public int Collected { get; set; }
    }

    /// <summary>A gift that cannot be collected before tomorrow does not stand in the way of giving.</summary>
    static byte VigourStatus(Hero hero, Hero other) => !AreFriends(hero, other) ? NothingToDo
        : Of(hero).Gifts.Contains(other.Id) && hero.Today<Exchanged>().Collected < GiftsADay ? Collect
        : hero.Today<Exchanged>().GivenTo.Contains(other.Id) ? NothingToDo : Give;

    void ExchangeVigour(Hero hero, Request_7_24 request)
    {
        byte wish = request.vigourStatus;
        var friends = FriendsOf(hero).Where(friend => request.roleId == Everybody || friend.Id == request.roleId).ToList();
        // Without a matching friend this code is what the client hears. Otherwise it is the last
        // failure, except that EnoughForToday stays once it is met.
        ushort refusal = Refused.NoFriend;
        bool done = false;
        foreach (var friend in friends)
        {
            ushort code = wish == Collect ? CollectFrom(hero, friend) : wish == Give ? GiveTo(hero, friend) : ResultCodes.NotOffered;
            if (code == ResultCodes.Done) hero.Send(Reply_7.write_7_24(code, friend.Id, wish, VigourStatus(hero, friend), []));
            else if (refusal != Refused.EnoughForToday) refusal = code;
            done |= code == ResultCodes.Done;
        }
        if (!done) hero.Send(Reply_7.write_7_24(refusal, request.roleId, wish, NothingToDo, []));
        // At the limit VigourStatus no longer offers Collect, so the friends whose gifts still
        // wait are sent again with their new status.
        if (wish != Collect || hero.Today<Exchanged>().Collected < GiftsADay) return;
        foreach (var friend in Known(Of(hero).Gifts)) Tell(hero, FriendList, Changed, friend);
    }

    ushort CollectFrom(Hero hero, Hero friend)
    {
        if (!Of(hero).Gifts.Contains(friend.Id)) return Refused.NothingWaits;
        if (hero.Today<Exchanged>().Collected >= GiftsADay) return Refused.EnoughForToday;
        Of(hero).Gifts.Remove(friend.Id);
        hero.Today<Exchanged>().Collected++;
        Other<Vigour>().Add(hero, GiftOfVigour);
        return ResultCodes.Done;
    }

    ushort GiveTo(Hero hero, Hero friend)
    {
        // Add is false for a friend who was given something today. This also ends the chain of
        // return gifts: the second GiveTo by the same hero stops here.
        if (!hero.Today<Exchanged>().GivenTo.Add(friend.Id)) return Refused.AlreadyGiven;
        Of(friend).Gifts.Add(hero.Id);
        uint intimacy = Of(hero).Friends[friend.Id] = Of(friend).Friends[hero.Id] = Intimacy(hero, friend) + IntimacyOfGift;
        hero.Send(Reply_7.write_7_14(friend.Id, intimacy));
        Tell(friend, FriendList, Changed, hero);
        // Even those who refuse everything else return a gift.
        friend.Ask(_ =>
        {
            // The answer may come after the friendship has ended, and GiveTo would write the
            // entries in Friends anew.
            if (AreFriends(friend, hero)) GiveTo(friend, hero);
        });
        return ResultCodes.Done;
    }

    void BeginDay(Hero hero)
    {
        List<PRelationInfo> friends = [.. FriendsOf(hero).Select(friend => Info(hero, friend))];
        if (friends.Count > 0) hero.Send(Reply_7.write_7_25(ResultCodes.Done, FriendList, Changed, friends));
    }
}
