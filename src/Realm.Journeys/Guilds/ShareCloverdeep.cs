/*
 * Plays the guild's event from both sides: a lucky bag is shared, bought from and found again in
 * the log and rankings, then the guild's boss is challenged. Area holds the state of the event
 * that the waits look at, while the hall returned by OpenPage serves for the taps. The boss's
 * health is noted before the fight and compared at the very end, after two sign-ins, one during
 * the fight and one outside it.
 */
namespace Realm.Journeys.Guilds;

/// <summary>
/// While the event runs, the player tells its guild of a lucky bag, buys from it, and reads the log and the rankings. It is inspired for the guild's
/// boss and hurts it, also after a new sign-in; the boss stays hurt.
/// </summary>
public sealed class ShareCloverdeep : GuildJourney
{
    const uint Grove = 50010;

    static GuildSecretAreaNewMode Area => GuildSecretAreaNewMode.Instance;
    /// <summary>
    /// Searched anew at each use, so it follows the present list, also after a sign-in; it is null
    /// while the list holds no guild boss.
    /// </summary>
    static PGuildAdventure? Boss => Area.guildAdventure.Find(find => find.Kind == AdventureType.guildEliteBoss);

    protected override void Play()
    {
        Begin(level: 34);
        Order("give 900001 100");
        Order("give 900003 100000");
        JoinGuild();
        Order("activity 651 600");
        Until(() => Area.ActivityIsOpen, "the event runs");
        foreach (string find in (string[])["luckybag", "guildboss"]) Order($"grove {find}");
        // Both finds have to be there, as the bag is opened next and the boss's health is read
        // later without a check for null.
        Until(() => Boss != null && Area.personalAdventure.Count > 0);

        var hall = OpenPage();
        hall.Row("Lucky bag").Button("Look inside").Tap();
        Opened<GuildLuckyBagView>().Button("Share with the guild").Tap();
        Toast("Your guild has been told");
        hall.Button("The guild's").Tap();
        hall.Row("Lucky bag").Button("Look inside").Tap();
        Opened<GuildLuckyBagView>().Button("Buy").Tap();
        Until(() => Area.personalScore > 0, "buying brings points");
        Picture("a lucky bag for all");
        Close<GuildLuckyBagView>();
        hall.Button("Log").Tap();
        See(Me.Name!, Opened<GuildSecretAreaLogView>());
        Picture("what the guild has done");
        Close<GuildSecretAreaLogView>();
        hall.Button("Ranking").Tap();
        var rankings = Opened<GuildSecretArea_RankAwardView>();
        rankings.Button("My guild").Tap();
        Until(() => Area.GuildInRankInfo.Exists(line => line.roleName == Me.Name), "the player is ranked");
        Picture("what members bring");
        Close<GuildSecretArea_RankAwardView>();

        // The mark for the last check; it must be read before the first blow.
        uint full = Boss!.HpLeft;
        hall.Row("Ivy").Button("Challenge").Tap();
        var challenge = Opened<GuildChallengeView1>();
        challenge.Button("Be inspired").Tap();
        Opened<InspireGeneralView>().Button("Buy").Tap();
        // Without a current challenge the left side is null, which does not equal true, so the
        // wait simply goes on.
        Until(() => Area.CurChallengeAdventure?.luckyBag.Exists(bought => bought.val > 0) == true, "the hero is inspired");
        Close<InspireGeneralView>();
        challenge.Button("Challenge").Tap();
        Arrive(Grove);
        Fight(() => Area.GuildEliteBossMsg?.rank.Exists(one => one is { key: 1, type: > 0 }) == true, "the player's part is listed");
        Picture("together against the guild's boss");
        // Signing in during the fight must lead back into it, where the ranking is shown.
        SignInAnew();
        Until(() => Screen.Shows("BattleView/GuildSAreaBattleView/left"), "the ranking of the fight is there after a new sign-in");
        Screen.Button("Leave").Tap();
        Asked("leave").Ok();
        // The scene must have finished changing before the next sign-in, or it would not begin
        // from outside.
        Until(() => !MapParser.Instance.Is2_42 && !MapMode.Instance.IsChangingScene, "outside again");
        SignInAnew();
        Until(() => Boss != null && Boss.HpLeft < full, "it is still hurt");
    }

    UIHand OpenPage()
    {
        var hall = Opened<GuildView>();
        hall.Button("Activities").Tap();
        hall.Button("Secret area").Tap();
        Until(() => GuildSecretAreaNewView.Instance.IsOpened);
        // The hall is returned, not the secret area's window, because the callers find the rows
        // and tabs through it.
        return hall;
    }
}
