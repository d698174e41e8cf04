namespace Realm.Practice.Features;

/// <summary>Once a day a member says that it is here: it brings merit, and the guild as much for its fund.</summary>
sealed class GuildRollCall : PracticeFeature
{
    const uint MaySign = 1;
    const uint Merit = 10, Activity = 5;
    const ushort SignedToday = 43160;

    sealed class Roll
    {
        public bool IsSigned { get; set; }
    }

    Guilds Guilds => Other<Guilds>();

    protected override void Register()
    {
        Guilds.AddState(MaySign, hero => Guilds.GuildOf(hero) != 0 && !hero.Today<Roll>().IsSigned ? 1u : 0);
        On<Request_31_78>((hero, _) => hero.Send(Reply_31.write_31_78(Sign(hero))));
    }

    ushort Sign(Hero hero)
    {
        if (Guilds.GuildOf(hero) == 0) return Guilds.Refused.NoGuild;
        if (hero.Today<Roll>().IsSigned) return SignedToday;
        hero.Today<Roll>().IsSigned = true;
        Guilds.Contribute(hero, Merit, Merit, Activity);
        Bag.ShowGains(hero, [new Goods(Money.Merit, Merit)], RewardPopUp.Lines);
        return ResultCodes.Done;
    }
}
