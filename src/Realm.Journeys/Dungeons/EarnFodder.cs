/*
 * Takes one material level through its three ways of being cleared and checks the oats after each.
 * The total grows by two each time, from 2 to 4 to 6, so every later check relies on the earlier
 * runs. After a new sign-in the same figures are compared again, and then the cooldown is refused
 * and waited out.
 */
namespace Realm.Journeys.Dungeons;

/// <summary>A material dungeon is fought, then fought for the player, then swept; goods, counts and cooldown are kept.</summary>
public sealed class EarnFodder : DungeonJourney
{
    protected override void Play()
    {
        Begin(level: 28);
        Give(900001, 100);
        var window = OpenPastures();
        window["lvlTog/grid/0"].Tap();
        Expect(() => window.Text("enter_num/score_need"), "2");
        Picture("the levels of the pastures");
        window.Button("Enter").Tap();
        PassGate(OatField);

        var panel = Opened<MaterialsCopyBattleView>();
        Expect(() => panel.Text("panel/info/max"), "t_0t_9");
        // The counter is a text of digit names, not a number. Both sides have two digits, so
        // ordinal order equals numeric order: "t_0t_6" passes, "t_0t_4" does not.
        Fight(() => string.CompareOrdinal(panel.Text("panel/info/cur"), "t_0t_5") >= 0);
        Require(panel.Text("panel/time/fen") == "t_0t_4");
        Picture("clock and kills");
        Fight(() => panel.Shows("success"));
        Expect(() => Owned(Oats), 2);
        Wait(1);
        Picture("the pay");
        panel["success/button_continue"].Tap();
        Arrive(Maps.Town);

        window = OpenPastures();
        window["lvlTog/grid/0"].Tap();
        See("Auto-challenge", window);
        window["btn_go"].Tap();
        // The bar has begun for the first level, whichever is chosen when it is full.
        window["lvlTog/grid/1"].Tap();
        Expect(() => Owned(Oats), 4);
        window["lvlTog/grid/0"].Tap();
        // Read just before the sweep, so that the 20 diamonds can be measured now and again after
        // the sign-in.
        var diamonds = Me.diamond;
        window.Button("Sweep").Tap();
        Asked("20 diamonds").Ok();
        Expect(() => Owned(Oats), 6);
        Until(() => window.Text("time").StartsWith("00:04"));
        Picture("a sweep is paid, and the next has to wait");

        SignInAnew();
        window = OpenPastures();
        window["lvlTog/grid/0"].Tap();
        Until(() => window.Text("time").StartsWith("00:04"));
        Require((Owned(Oats), Owned(SparringPass), Me.diamond, window.Text("enter_num/score_need")) == (6, 3, diamonds - 20, "1"));
        window.Button("Sweep").Tap();
        Toast("not ready yet");
        // The clock showed 00:04 at its start, so five minutes outlast it.
        Pass(TimeSpan.FromMinutes(5));
        Until(() => window.Shows("cost_num") && window.Text("drop_list/multiple") == "×2");
    }
}
