using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>
/// What follows a hero's first payment: the welcome gift, which opens in three parts at three midnights, and the gift of the VIP
/// level 0. What is not claimed waits.
/// </summary>
sealed class WelcomeGift : PracticeFeature
{
    const byte Gift = 1, Claimable = 1, Claimed = 2;
    const byte Unpaid = 1, Waits = 2, Taken = 3;

    sealed class Progress
    {
        /// <summary>The day of the first payment; 0 before it.</summary>
        public int FirstDay { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
        public bool HasVipGift { get; set; }
    }

    protected override void Register()
    {
        On<Request_29_9>((hero, _) => SendVipGift(hero));
        On<Request_29_10>((hero, wish) =>
        {
            ushort code = ClaimVipGift(hero, wish.type);
            hero.Send(Reply_29.write_29_10(wish.type, code));
            if (code == ResultCodes.Done) SendVipGift(hero);
        });
        On<Request_29_76>((hero, _) => SendParts(hero));
        On<Request_29_77>((hero, wish) => hero.Send(Reply_29.write_29_77(Claim(hero, wish.id, wish.day), wish.id, wish.day)));
        When<Entered>(entered => SendNotice(entered.Hero, 0));
        When<DayChanged>(day =>
        {
            if (!HasPaid(day.Hero)) return;
            day.Hero.State<Progress>().FirstDay = World.Since(day.Hero.State<Progress>().FirstDay);
            SendParts(day.Hero);
        });
        When<Paid>(payment =>
        {
            if (HasPaid(payment.Hero) || !payment.IsRecharge) return;
            payment.Hero.State<Progress>().FirstDay = World.Day;
            SendParts(payment.Hero);
            SendVipGift(payment.Hero);
            SendNotice(payment.Hero, 0);
        });
        Order("notice SECONDS", "counts down on the button of the welcome gift", (hero, words) => SendNotice(hero, World.Timestamp + uint.Parse(words[0])));
    }

    static bool HasPaid(Hero hero) => hero.State<Progress>().FirstDay != 0;

    /// <summary>The client points at the gift until the first payment. Nothing runs out, so nothing counts down by itself.</summary>
    static void SendNotice(Hero hero, uint end) => hero.Send(Reply_45.write_45_35(end, HasPaid(hero)));

    // ---- the three parts

    IEnumerable<SysInitialCharge> Open(Hero hero) => !HasPaid(hero) ? []
        : Rules.Rows<SysInitialCharge>().Where(part => part.id == Gift && part.day <= World.Day - hero.State<Progress>().FirstDay + 1);

    void SendParts(Hero hero) => hero.Send(Reply_29.write_29_76([.. Open(hero).Select(part => new PKvt
    {
        key = Gift, val = (uint)part.day, type = hero.State<Progress>().Claimed.Contains((byte)part.day) ? Claimed : Claimable,
    })]));

    ushort Claim(Hero hero, byte id, byte day)
    {
        if (id != Gift || Open(hero).FirstOrDefault(part => part.day == day) is not { goods: [var drop, ..] }) return Refused.NotYet;
        if (hero.State<Progress>().Claimed.Contains(day)) return Refused.ClaimedAlready;
        Goods[] gains = Boxes.Holds(hero, drop);
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        hero.State<Progress>().Claimed.Add(day);
        Bag.ShowGains(hero, gains);
        return code;
    }

    // ---- the gift of the VIP level 0; those of the others are bought

    static void SendVipGift(Hero hero) => hero.Send(Reply_29.write_29_9(
        !HasPaid(hero) ? Unpaid : hero.State<Progress>().HasVipGift ? Taken : Waits, []));

    ushort ClaimVipGift(Hero hero, byte level)
    {
        if (level != 0 || !HasPaid(hero)) return Refused.NotYet;
        if (hero.State<Progress>().HasVipGift) return Refused.ClaimedAlready;
        ushort code = hero.Goods.Give(Rules.Row<SysVipGiftVo>(level)!.reward.Chunk(2).Select(pair => new Goods(pair[0], pair[1])));
        if (code == ResultCodes.Done) hero.State<Progress>().HasVipGift = true;
        return code;
    }
}
