/*
 * Follows a guild founded by the player through two upgrades, an appointment that shortens the
 * second wait, and the leader's daily salary. Each stage pays for or unlocks the next, so the
 * order counts: the fund is filled first, then level 2 is begun, and level 3 only after the wait
 * has passed. The hall is closed and opened again around jumps in time, and the variable hall is
 * then set anew.
 */
namespace Realm.Journeys.Guilds;

/// <summary>Diamonds fill the fund, the fund pays two upgrades, a blessing shortens the wait, and a larger guild has more places and posts. Its leader is paid once a day.</summary>
public sealed class RaiseGuild : GuildJourney
{
    const uint Diamonds = 900001;

    protected override void Play()
    {
        Begin(level: 14);
        Give(Diamonds, 500);
        Found("Larks");
        Close<GuildView>();
        LetIn("Ysolde");

        var hall = OpenHall();
        Expect(() => hall.Text("main/left/guild_info/grid/4/left/labelLeft"), "2/8");
        // Each gift must arrive before the next is made: the fund has to reach 1000, then 2000,
        // then 3000.
        for (int sum = 1; sum <= 3; sum++)
        {
            hall["main/left/guild_info/grid/5/right/btnRight"].Tap();
            Asked("diamonds").Ok();
            Until(() => Guild.MyGuildInfo!.other.fund >= 1000 * sum, "the fund grows");
        }
        hall.Button("Upgrade").Tap();
        var upgrade = Opened<GuildUpgradeView>();
        Picture("the next level can be paid");
        upgrade.Button("Begin the upgrade").Tap();
        Toast("The upgrade has begun");
        Expect(() => upgrade.Text("tanchuang1/level/value"), "2");
        Close<GuildUpgradeView>();
        // Level 2 raises the places from 8 to 12, while the members are still the leader and
        // Ysolde.
        Expect(() => hall.Text("main/left/guild_info/grid/4/left/labelLeft"), "2/12");

        // Read before the appointment, because the blessing shows only as an earlier end than this
        // one.
        uint ends = Guild.levelUpTime;
        OpenPosts(hall);
        Appoint(hall, 4, "Ysolde");
        Until(() => Guild.levelUpTime < ends, "the Saintess blesses the upgrade");
        Close<GuildView>();
        Pass(TimeSpan.FromMinutes(10));
        hall = OpenHall();
        hall.Button("Upgrade").Tap();
        upgrade = Opened<GuildUpgradeView>();
        upgrade.Button("Begin the upgrade").Tap();
        Expect(() => upgrade.Text("tanchuang1/level/value"), "3");
        Close<GuildUpgradeView>();
        hall.Button("Shop & posts").Tap();
        See("5/5", hall["mall"].Row("Sky Iron"));
        Picture("the shop has more to offer");
        OpenPosts(hall);
        Until(() => hall.Text("salary/list/sv_/grid/22/name") == "Vacant", "another post is open in each group");
        Picture("eight posts in the groups");

        Order("merit 100");
        OpenPost(hall, 1);
        // Taken before the button is tapped, so that the payment can be seen as a rise.
        ulong gold = Me.gold;
        hall.Button("Take the salary").Tap();
        See("Today's salary is yours", hall);
        Until(() => Me.gold > gold, "the salary is paid");
        Picture("paid");
        Press(Key.Escape);
        Wait(1);
        Close<GuildView>();

        // A new day must offer the salary again; the merit is ordered afresh before looking.
        Order("day");
        Order("merit 100");
        hall = OpenHall();
        OpenPosts(hall);
        OpenPost(hall, 1);
        See("Take the salary", hall);
    }
}
