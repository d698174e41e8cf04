using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>A gift for each of the first days on which a hero signs in. What is not claimed waits.</summary>
sealed class LoginGifts : PracticeFeature
{
    const uint Function = 302;
    const int List = 1000001;

    sealed class Days
    {
        public int Count { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
    }

    SysGiftVo[] Gifts => field ??= [.. Rules.Rows<SysGiftVo>().Where(gift => gift.id == List)];

    protected override void Register()
    {
        On<Request_29_0>((hero, _) => Send(hero));
        On<Request_29_1>((hero, wish) => hero.Send(Reply_29.write_29_1(Claim(hero, wish.day), wish.day)));
        When<Entered>(entered => Send(entered.Hero));
        When<DayChanged>(day =>
        {
            day.Hero.State<Days>().Count++;
            Send(day.Hero);
        });
    }

    /// <summary>On how many days the hero has been here.</summary>
    public static int DaysOf(Hero hero) => hero.State<Days>().Count;

    // No more days than gifts: each further one would light a red dot that nothing puts out.
    void Send(Hero hero) => hero.Send(Reply_29.write_29_0((byte)Math.Min(DaysOf(hero), Gifts.Length), [.. hero.State<Days>().Claimed]));

    ushort Claim(Hero hero, byte day)
    {
        if (!hero.HasOpen(Function) || day > DaysOf(hero) || Array.Find(Gifts, gift => gift.type == day) is not { } gift) return Refused.NotYet;
        if (hero.State<Days>().Claimed.Contains(day)) return Refused.ClaimedAlready;
        ushort code = Bag.Pay(hero, Goods.From(gift.goods[0]), RewardPopUp.Lines);
        if (code == ResultCodes.Done) hero.State<Days>().Claimed.Add(day);
        return code;
    }
}
