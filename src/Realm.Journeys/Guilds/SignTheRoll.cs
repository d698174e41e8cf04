namespace Realm.Journeys.Guilds;

/// <summary>What members do together stands on a page: the roll is signed and the great fire fed, once a day, and the supplies lead to Banner Green.</summary>
public sealed class SignTheRoll : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 9);
        Order("give 900001 100");
        JoinGuild();

        var page = OpenPage();
        Picture("what members do together");
        page.Row("Sign the roll").Button("Sign in").Tap();
        Expect(() => Guild.Devotion, 10u);
        Until(() => page.Row("Sign the roll").Says("Signed in"));
        page.Row("The great fire").Button("Pray").Tap();
        Asked("30 diamonds").Ok();
        Expect(() => Guild.Devotion, 90u);
        Close<CommonNewItemsAlertView>();
        See("(0/1)", page);

        SignInAnew();
        OpenHall();
        page = OpenPage();
        See("Signed in", page.Row("Sign the roll"));
        See("(0/1)", page.Row("The great fire"));
        page.Row("Supplies").Button("Go there").Tap();
        Arrive(GuildMode.guildMapId);
    }

    UIHand OpenPage()
    {
        var hall = Opened<GuildView>();
        hall.Button("Activities").Tap();
        return hall["activity"];
    }
}
