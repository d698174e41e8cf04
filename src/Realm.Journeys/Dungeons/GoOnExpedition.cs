/*
 * Walks through the expedition page, its rankings, two layers and the sweeps, then signs in anew
 * and compares. The sweeps need the layer passed before them, and the last part needs the layer
 * lost before them, since it expects to stand at layer 2 again. OpenPage and Challenge are shared
 * by the parts before and after the sign-in.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

/// <summary>Leaders and rankings, a layer passed, the next lost twice, and sweeps for free and for diamonds. All of it is kept.</summary>
public sealed class GoOnExpedition : HubJourney
{
    const uint FirstLayer = 23301, Diamonds = 900001;

    protected override void Play()
    {
        Begin(level: 30);
        Give(Diamonds, 50);
        var page = OpenPage();
        Until(() => page.Text("ranking/rank/3/name") != "-", "three leaders are named");
        Picture("the first layer");
        page.Tap("ranking/rank/1/btn_info");
        See("Total power", Opened<heroExpeditionRoleInfoView>());
        Close<heroExpeditionRoleInfoView>();
        page.Tap("ranking/btn_info");
        var ranking = Opened<heroExpeditionRankingView>();
        See("Thessaly", ranking);
        ranking.Button("Overall").Tap();
        // Under this tab the field has to hold a plain whole number. A text such as 1:20 does not
        // parse and keeps the wait going.
        Until(() => int.TryParse(ranking.Text("info/sv_/grid/0/time"), out _), "the layers are counted");
        Close<heroExpeditionRankingView>();

        // The list is moved away first, so that the button has a way to go back before the
        // challenge.
        page.Scroll("togs/sv_", -30);
        page.Button("Back to my layer").Tap();
        Challenge(page);
        Arrive(FirstLayer);
        Picture("the desert");
        Fight(() => heroExpeditionResultView.Instance.IsOpened);
        See("Arena Medals", Opened<heroExpeditionResultView>());
        Picture("the layer is passed");
        Until(() => Me.mapId == FirstLayer + 1, "the countdown leads on");
        Arrive(FirstLayer + 1);
        Order("kill");
        Wait(1);
        Opened<heroExpeditionResultView>().Button("Try again").Tap();
        Closed<heroExpeditionResultView>();
        Wait(1);
        Arrive(FirstLayer + 1);
        // The map is the same before and after the retry. Only the closed result window and the
        // living hero tell that it has begun anew.
        Require(!Hero.IsDie);
        Order("kill");
        Opened<heroExpeditionResultView>();
        Picture("the next is lost");
        Until(() => Me.mapId == Maps.Town, "the countdown leads out", 15);

        Opened<heroExpeditionView>().Button("Free sweep (2/2)").Tap();
        var diamonds = Me.diamond;
        // Each text is what the button must read before its tap: two free sweeps left, then one,
        // then the paid one.
        foreach (string sweep in (string[])["Free sweep (2/2)", "Free sweep (1/2)", "Sweep"])
        {
            var window = Opened<heroExpeditionSweepingView>();
            Expect(() => window.Text("btn_go/label"), sweep);
            window.Tap("btn_go");
            Opened<CommonNewItemsAlertView>();
            Wait(1);
            Close<CommonNewItemsAlertView>();
        }
        // The passed layer gave 15 medals and each sweep 5, so 30 in all. Only the third sweep
        // costs diamonds, 10 of them, and the next is priced at 20.
        Require(Me.diamond == diamonds - 10 && Me.arenaCoin == 15 + 3 * 5);

        SignInAnew();
        page = OpenPage();
        See("layer 2", page["ranking"]);
        Expect(() => page.Text("reward/sweeping/cost"), "20");
        Picture("all is kept");
        // A way to grow leads to its own window, and not back to the page.
        Challenge(page);
        Arrive(FirstLayer + 1);
        Order("kill");
        Wait(1);
        Opened<heroExpeditionResultView>().Tap("FailView/go_award/grid_/0");
        Opened<SkillMainView>();
        Closed<heroExpeditionResultView>();
    }

    UIHand OpenPage()
    {
        OpenHub().Tap("left/ckb_copy");
        return Opened<heroExpeditionView>();
    }

    void Challenge(UIHand page)
    {
        page.Button("Challenge").Tap();
        // The question is answered only when the hero stands outside the wild map; on it, the
        // challenge goes on at once.
        if (!MapParser.Instance.IsWildMap) Asked("").Ok();
    }
}
