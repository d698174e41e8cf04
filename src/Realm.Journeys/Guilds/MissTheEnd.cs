namespace Realm.Journeys.Guilds;

/// <summary>The line breaks in a fight, and all is over before the player is back: it reads the result all the same, and comes out.</summary>
public sealed class MissTheEnd : GuildJourney
{
    const uint TitansRest = 38101, StarfallFields = 16001, HedgeGarden = 16002, DrownedMarket = 16003;

    protected override void Play()
    {
        Begin(level: 46);
        JoinGuild();
        Close<GuildView>();

        Order("activity 144 12");
        Travel(TitansRest);
        Fight(() => GuildBossMode.Instance.myFamilyMember > 0 && GuildBossMode.Instance.rankList.Exists(one => one.damage > 3000), "blows count");
        BeLate("activity 144 0");
        Until(() => GuildBossMode.Instance.CurResultData != null, "the result of the fight");
        Wait(1);
        Picture("the beast went home");
        Arrive(Maps.Town);

        Travel(StarfallFields);
        Order("star 500");
        BeLate("star end");
        var result = Opened<StarCraftOverView>();
        Picture("the battle is over");
        See("Claimed", result);
        result["btnclose"].Tap();
        Arrive(Maps.Town);

        Travel(HedgeGarden);
        Order("royale 5000");
        BeLate("royale end");
        Wait(3);
        Picture("the round is over");
        Arrive(DrownedMarket);
        Picture("the next round");
    }

    /// <summary>Its line breaks. While it loads the map again, this comes to its end.</summary>
    void BeLate(string end)
    {
        CutLink();
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the connection comes back");
        Order(end);
        Until(Stands, "the player stands in the world again");
    }
}
