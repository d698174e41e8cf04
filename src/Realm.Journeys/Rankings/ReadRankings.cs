/*
 * Raises the hero from level 30 to 31, waits for the rankings to be announced, and then goes
 * through the tabs of one RankView. Olga joins as a second player before the window opens, so that
 * the level list has a row whose card can be opened, and leaves once it is closed. The second
 * sign-in at the end checks that the honour paid earlier is still remembered.
 */
namespace Realm.Journeys.Rankings;

/// <summary>Through the rankings by kind and job, to the strongest, whom one honours once a day, and to a friend's card.</summary>
public sealed class ReadRankings : Journey
{
    protected override void Play()
    {
        Begin(level: 30);
        WatchesFlights = true;
        Order("level 31");
        Until(() => Screen.Shows("funOpen/flyIcon"), "the banner shows");
        Expect(() => Screen.Text("funOpen/container/name"), "Rankings");
        LetFunctionsLand();
        var olga = Join("Olga");
        var window = Open<RankView>("btn_paihang");
        See("Your place", window);
        Picture("by level");
        window.Button("Power").Tap();
        See("Thessaly", window);
        Picture("the strongest");
        // The figure has to exist before the drag, which turns it round for the next picture.
        Until(() => RankView.Instance.Figure != null, "the figure stands there");
        Wait(1);
        window.Drag("go_roleInfo/go_modelPos", new(300, 0));
        Picture("and from behind");
        // Kept from before the bow, because only a rise above it shows that the honour was paid
        // for.
        var gold = Me.gold;
        window.Button("Honour the strongest").Tap();
        Toast("You bow");
        Until(() => Me.gold > gold, "honour is paid");
        See("Once a day", window);

        window.Button("Wings").Tap();
        window.Button("Ranger").Tap();
        See("Saffron", window);
        See("Grade", window);
        Picture("the wings of rangers");
        window.Button("Guilds").Tap();
        See("Order of the Acorn", window);
        See("no place yet", window);
        window.Button("Level").Tap();
        var other = window.Row("Olga");
        other["sp_icon"].Tap();
        See("Olga", Opened<OtherInfoSelectView>());
        Picture("another player's card");
        Close<OtherInfoSelectView>();
        Close<RankView>();
        olga.Leave();

        SignInAnew();
        window = Open<RankView>("btn_paihang");
        window.Button("Power").Tap();
        // Session and window are both new here, so this line cannot be left over from the first
        // visit.
        See("Once a day", window);
    }
}
