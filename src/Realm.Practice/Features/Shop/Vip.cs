namespace Realm.Practice.Features;

/// <summary>
/// VIP experience. There is one VIP level: the chapters of the story and this experience both raise it, and neither lowers it.
/// </summary>
public sealed class Vip : PracticeFeature
{
    static class Refused
    {
        public const ushort OnlyBought = 41511;
    }

    /// <summary>For each diamond of a recharge.</summary>
    public const uint ExperienceADiamond = 10;

    sealed class Standing
    {
        public uint Experience { get; set; }
    }

    protected override void Register()
    {
        On<Request_32_1>((hero, _) => Send(hero));
        On<Request_32_2>((hero, wish) => hero.Send(Reply_32.write_32_2(Refused.OnlyBought, wish.vip)));
        Order("vipexp COUNT", "gives VIP experience", (hero, words) => Learn(hero, uint.Parse(words[0])));
        Order("vip LEVEL", "raises the VIP level", (hero, words) =>
        {
            var row = Rules.Row<SysVipInfoVo>(uint.Parse(words[0])) ?? throw new ArgumentException("There is no such VIP level.");
            uint now = hero.State<Standing>().Experience;
            Learn(hero, Math.Max((uint)row.exp, now) - now);
        });
    }

    /// <summary>Gives VIP experience, and the levels that it reaches.</summary>
    public void Learn(Hero hero, uint experience)
    {
        uint now = hero.State<Standing>().Experience;
        now = hero.State<Standing>().Experience = now + Math.Min(experience, uint.MaxValue - now);
        byte reached = (byte)Rules.Rows<SysVipInfoVo>().Count(level => level.exp <= now);
        if (reached > Chapters.VipOf(hero)) Other<Chapters>().Raise(hero, reached);
        else Send(hero);
    }

    /// <summary>Tells the client, 32/1. A level that a chapter has brought counts as if it had been paid for.</summary>
    internal void Send(Hero hero)
    {
        byte level = Chapters.VipOf(hero);
        uint least = (uint)(Rules.Row<SysVipInfoVo>(level)?.exp ?? 0);
        if (hero.State<Standing>().Experience < least) hero.State<Standing>().Experience = least;
        hero.Send(Reply_32.write_32_1(level, hero.State<Standing>().Experience, VipGifts.BoughtBy(hero)));
    }
}
