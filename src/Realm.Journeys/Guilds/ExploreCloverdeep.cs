using Realm.Game.Combat.Result;

namespace Realm.Journeys.Guilds;

/// <summary>
/// A member explores the guild's secret area: it opens a chest, beats a monster and is led back to the page, and has a guildmate beat an elite boss.
/// What it has found and how often it may explore is the same after a new sign-in.
/// </summary>
public sealed class ExploreCloverdeep : GuildJourney
{
    const uint Grove = 50010;

    static GuildSecretAreaNewMode Area => GuildSecretAreaNewMode.Instance;
    static int Count(AdventureType kind) => Area.personalAdventure.Concat(Area.newAdventure).Count(find => find.Kind == kind);
    static bool Has(AdventureType kind) => Count(kind) > 0;

    protected override void Play()
    {
        Begin(level: 30);
        Join();
        Order("activity 651 0");
        Until(() => !Area.ActivityIsOpen, "the event is over");
        var hall = OpenPage();
        Picture("the way into the grove");
        hall.Button("Explore").Tap();
        Until(() => Area.remainTimes == 9, "the hero has explored");
        Require(Area.newAdventure.Count == 1, "something was found");
        foreach (string find in (string[])["chest", "beast", "elite"]) Order($"grove {find}");
        Until(() => Has(AdventureType.treasure) && Has(AdventureType.commonBoss) && Has(AdventureType.eliteBoss));
        Picture("what was found");

        uint gold = Me.gold;
        hall.Row("Forgotten chest").Button("Open").Tap();
        Until(() => Me.gold > gold, "the chest is open");
        Wait(1);
        Press(Key.Escape);

        hall.Row("Mosscap").Button("Challenge").Tap();
        var challenge = Opened<GuildChallengeView>();
        Picture("a monster in the clover");
        challenge.Button("Challenge").Tap();
        Arrive(Grove);
        Fight(() => SuccessView_general.Instance.IsOpened);
        Wait(1.5);
        Picture("it is beaten");
        Until(() => !MapParser.Instance.Is2_42 && !MapMode.Instance.IsChangingScene, "outside again");
        Until(() => GuildSecretAreaNewView.Instance.IsOpened, "led back to the page");
        Require(Area.ChallengeGuildAdventure == null, "the fight is forgotten");

        hall = Opened<GuildView>();
        // The exploration may have found one, too.
        int elites = Count(AdventureType.eliteBoss);
        hall.Row("Brambleback").Button("Call for help").Tap();
        Opened<GuildChallengeView>().Button("Call for help").Tap();
        Toast("Your guild has heard you");
        Until(() => Count(AdventureType.eliteBoss) < elites, "a guildmate has beaten it");
        byte left = Area.remainTimes;
        SignInAnew();
        Expect(() => Area.remainTimes, left);
    }

    void Join()
    {
        JoinGuild();
        Close<GuildView>();
    }

    UIHand OpenPage()
    {
        var hall = OpenHall();
        hall.Button("Activities").Tap();
        hall.Button("Secret area").Tap();
        Until(() => GuildSecretAreaNewView.Instance.IsOpened);
        return hall;
    }
}
