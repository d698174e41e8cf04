/*
 * Pays a present for binding the account and a row of presents for invited friends, both kept in a
 * GiftList that does the checking and paying. The binding state is sent on arrival, the
 * invitations only on request. Inviting and claiming are two steps: Count stores the names in the
 * hero's Account, and a later claim compares the size of that set with the gift's type.
 */
namespace Realm.Practice.Features;

/// <summary>For editions whose channel knows the player: a present for binding the account, and some for friends who were invited.</summary>
sealed class FriendInvites : PracticeFeature
{
    const ushort AllInvitedBefore = 2940;
    const byte NotTaken = 1, Taken = 2;
    const int MostFriends = 500;

    sealed class Account
    {
        public bool TookBinding { get; set; }
        public SortedSet<string> Friends { get; set; } = new(StringComparer.Ordinal);
        public SortedSet<byte> Claimed { get; set; } = [];
    }

    GiftList Binding => field ??= new(Rules, 1000006);
    GiftList Invitations => field ??= new(Rules, 1000010);

    protected override void Register()
    {
        When<Entered>(entered => entered.Hero.Send(Reply_29.write_29_46(ResultCodes.Done, StateOf(entered.Hero))));
        On<Request_29_46>((hero, _) =>
        {
            // GiftList.Claim notes a payment by adding the place to a set, while the account keeps
            // only a flag. So the flag becomes a set with place 1 or none, and what is in it
            // afterwards becomes the flag again; a claim that fails leaves it false.
            SortedSet<byte> taken = hero.State<Account>().TookBinding ? [1] : [];
            ushort code = Binding.Claim(hero, 1, taken, _ => true);
            hero.State<Account>().TookBinding = taken.Count > 0;
            hero.Send(Reply_29.write_29_46(code, StateOf(hero)));
        });
        On<Request_29_48>((hero, wish) => hero.Send(Reply_29.write_29_48(Count(hero, wish.fbUidList), wish.fbUidList)));
        On<Request_29_49>((hero, _) => Send(hero));
        On<Request_29_50>((hero, wish) =>
        {
            // The client names a gift by its type, GiftList by its place from 1. For an unknown
            // type FindIndex gives -1, so the place is 0, which Claim refuses.
            int place = Array.FindIndex(Invitations.All, gift => gift.type == wish.id) + 1;
            hero.Send(Reply_29.write_29_50(Invitations.Claim(
                hero, (byte)place, hero.State<Account>().Claimed, gift => hero.State<Account>().Friends.Count >= gift.type), wish.id));
        });
    }

    static byte StateOf(Hero hero) => hero.State<Account>().TookBinding ? Taken : NotTaken;

    static ushort Count(Hero hero, List<string> names)
    {
        var friends = hero.State<Account>().Friends;
        int before = friends.Count;
        // Names known already do not raise the count, and neither do any beyond the limit: with
        // 499 friends and three new names, only the first is kept.
        foreach (string name in names)
            if (friends.Count < MostFriends) friends.Add(name);
        if (friends.Count == before) return AllInvitedBefore;
        return ResultCodes.Done;
    }

    void Send(Hero hero) => hero.Send(Reply_29.write_29_49([.. Invitations.All.Select((gift, at) => new PInviteGoods
    {
        id = (ushort)gift.type, goodsList = Goods.Records(GiftList.For(hero, gift)), state = hero.State<Account>().Claimed.Contains((byte)(at + 1)) ? (byte)0 : (byte)1,
    })], (ushort)hero.State<Account>().Friends.Count));
}
