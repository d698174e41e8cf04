/*
 * Gives each hero an invitation code and rewards both sides when it is used. Codes are not stored:
 * CodeOf computes them from the id, and Enter finds the host by computing them for the heroes of
 * the world. Join writes the link on both sides, By for the guest and Guests for the host, and is
 * reached from Enter or from a friendship with a wanderer. The host's targets are counted from
 * Guests whenever they are sent or claimed, so a guest's new level makes the host's list go out
 * again.
 */
namespace Realm.Practice.Features;

/// <summary>Every hero has a code. Who enters a friend's gets a present, and the friend is rewarded for how many did.</summary>
public sealed class Invitations : PracticeFeature
{
    public static class Refused
    {
        public const ushort Unknown = 48901, Own = 48902, EnteredBefore = 48903;
    }

    /// <summary>
    /// Changing the letters, their order or the length changes every hero's code. There are 31
    /// letters, so 887,503,681 codes.
    /// </summary>
    const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ2345678";
    const int Length = 6;
    const byte NotYet = 0, Claimable = 1, Taken = 2;
    const uint GrownFriends = 1;
    const ushort NeighbourLevel = 8;

    static readonly Goods[] forGuests = [new(Money.BoundDiamonds, 30), new(1022, 2)];

    sealed class Invited
    {
        /// <summary>
        /// The host's id; 0 as long as the hero has none, which is what allows one to be set.
        /// </summary>
        public ulong By { get; set; }
        public SortedSet<ulong> Guests { get; set; } = [];
        public SortedSet<uint> Claimed { get; set; } = [];
    }

    protected override void Register()
    {
        When<Entered>(entered => SendAll(entered.Hero));
        When<LevelChanged>(grown =>
        {
            // A guest's level can complete a target of the host, so it is the host who gets the
            // news.
            if (World.Heroes.Find(grown.Hero.State<Invited>().By) is { } host) SendTargets(host);
            // Tests for crossing the level, so a jump from 7 to 10 still sends the letter, and
            // later levels do not repeat it.
            if (World.TellsStory && grown.Before < NeighbourLevel && grown.Hero.Level >= NeighbourLevel) Invite(grown.Hero);
        });
        When<Befriended>(friends =>
        {
            // Either of the two may be the wanderer, so both orders are tried; at most one fits.
            // The wanderer becomes the guest, and no present is given for it.
            foreach (var (guest, host) in (ReadOnlySpan<(Hero, Hero)>)[(friends.Hero, friends.Other), (friends.Other, friends.Hero)])
                if (guest.IsWanderer && !host.IsWanderer && guest.State<Invited>().By == 0) Join(guest, host);
        });
        On<Request_89_3>((hero, wish) => hero.Send(Reply_89.write_89_3(Claim(hero, wish.targetId), wish.targetId)));
        On<Request_89_4>((hero, wish) => hero.Send(Reply_89.write_89_4(Enter(hero, wish.inviteCode))));
        Order("invite", "has Corvin write to you with his invitation code", (hero, _) => Invite(hero));
    }

    /// <summary>The same number for the same hero, and no other's: the factor has no divisor in common with the number of codes.</summary>
    public static string CodeOf(Hero hero)
    {
        ulong codes = 1;
        for (int i = 0; i < Length; i++) codes *= (ulong)Letters.Length;
        // The id is reduced first, which keeps the product far below the limit of a ulong. Codes
        // differ for ids below the number of codes.
        ulong rest = hero.Id % codes * 48_611 % codes;
        var code = new char[Length];
        // Writes the number in base 31, lowest digit first: id 1 gives 48,611, with the digits 3,
        // 18, 19, 1, 0, 0, and so DUVBAA.
        for (int i = 0; i < Length; i++, rest /= (ulong)Letters.Length) code[i] = Letters[(int)(rest % (ulong)Letters.Length)];
        return new(code);
    }

    void Invite(Hero hero)
    {
        // Needs a wanderer of this name in the world, as the letter carries that hero's real code;
        // otherwise none is sent.
        if (World.Heroes.Find("Corvin") is not { IsWanderer: true } corvin) return;
        Other<Mail>().Send(hero, "Bring a friend",
            $"Hello {Mail.Name(hero)},|They give you a present if you tell them who brought you here. Say that it was me: my code is [c=gold]{CodeOf(corvin)}[-]."
            + "|Enter it in Rewards, under Bring a friend. You have a code of your own there, too.|Corvin");
    }

    // ---- codes

    ushort Enter(Hero hero, string code)
    {
        if (!hero.HasOpen(Functions.Rewards)) return RechargeRewards.Refused.NotYet;
        if (hero.State<Invited>().By != 0) return Refused.EnteredBefore;
        // Blanks around the code and the case of its letters do not matter.
        var host = World.Heroes.All.FirstOrDefault(other => string.Equals(CodeOf(other), code.Trim(), StringComparison.OrdinalIgnoreCase));
        if (host == null) return Refused.Unknown;
        if (host == hero) return Refused.Own;
        // Goods come before the link: if they cannot be given, By stays 0 and the code can be
        // entered again.
        ushort result = hero.Goods.Give(forGuests);
        if (result != ResultCodes.Done) return result;
        Join(hero, host);
        Bag.ShowGains(hero, forGuests, RewardPopUp.Lines);
        return result;
    }

    void Join(Hero guest, Hero host)
    {
        // Both sides must be written before the two messages, which read them. Callers check that
        // By is still 0.
        guest.State<Invited>().By = host.Id;
        host.State<Invited>().Guests.Add(guest.Id);
        SendCode(guest);
        SendTargets(host);
        if (!host.IsWanderer) Other<Bulletins>().Post(host, Bulletins.Chronicle, $"{Mail.Name(guest)} has entered your invitation code.");
    }

    // ---- targets

    uint CountFor(Hero hero, SysInviteCodeReward target) => (uint)hero.State<Invited>().Guests.Count(id =>
        World.Heroes.Find(id) is { } guest && (target.type != GrownFriends || guest.Level >= target.condition[1]));

    /// <summary>
    /// The first condition is the number of guests; the second is read only for type 1, as their
    /// lowest level. With 3 and 20, such a target needs three guests of level 20 or more.
    /// </summary>
    byte StateOf(Hero hero, SysInviteCodeReward target) =>
        hero.State<Invited>().Claimed.Contains(target.id) ? Taken : CountFor(hero, target) >= target.condition[0] ? Claimable : NotYet;

    ushort Claim(Hero hero, uint id)
    {
        // A target that is not in the tables gets the same answer as one that is not reached.
        if (!hero.HasOpen(Functions.Rewards) || Rules.Row<SysInviteCodeReward>(id) is not { } target || StateOf(hero, target) == NotYet)
            return RechargeRewards.Refused.NotYet;
        if (StateOf(hero, target) == Taken) return RechargeRewards.Refused.ClaimedAlready;
        var gains = Goods.From(target.reward);
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        hero.State<Invited>().Claimed.Add(id);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    // ---- what the client is told, and never asks for

    void SendAll(Hero hero)
    {
        SendCode(hero);
        SendTargets(hero);
    }

    /// <summary>
    /// Without a host to be found, the name is sent as an empty text.
    /// </summary>
    void SendCode(Hero hero) => hero.Send(Reply_89.write_89_1(
        CodeOf(hero), hero.State<Invited>().By, World.Heroes.Find(hero.State<Invited>().By)?.Name ?? "", Goods.Records(forGuests)));

    /// <summary>
    /// Progress is capped at the goal: five guests for a target of three are shown as 3 of 3.
    /// </summary>
    void SendTargets(Hero hero) => hero.Send(Reply_89.write_89_2([.. Rules.Rows<SysInviteCodeReward>().Select(target => new PInviteCodeTarget
    {
        targetId = target.id, n = Math.Min(CountFor(hero, target), target.condition[0]), sum = target.condition[0], state = StateOf(hero, target),
    })]));
}
