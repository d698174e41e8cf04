namespace Realm.Journeys.MainScreen;

/// <summary>A hero of level 60, for whom all is open, stands in town, fights in the field, and sits at the guild's fire: nothing lies over the hero.</summary>
public sealed class StayCalm : Guilds.GuildJourney
{
    protected override void Play()
    {
        Begin(level: 60);
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder["btn_apply"].Tap();
        Opened<GuildView>();
        Close<GuildView>();
        Look("in town");

        Travel(Maps.Emberwood);
        Wait(2);
        Screen.Named("btn_daguai").Tap();
        Wait(6);
        Look("in a fight");

        Away(TimeSpan.FromHours(8));
        OpenHall().Button("Banner Green").Tap();
        Arrive(GuildMode.guildMapId);
        Until(() => CampfireBattleView.Instance.IsOpened, "the fire burns");
        // Somebody soon offers to share power, right over the hero.
        Wait(4);
        Picture("around the fire");
    }

    void Look(string where)
    {
        Wait(4);
        Picture(where);
        foreach (float height in (float[])[0.3f, 0.9f, 1.8f])
            Require(Obstacle(Pixel(Hero.Position + new Vector3(0, height, 0), Layers.Default)) == null);
    }
}
