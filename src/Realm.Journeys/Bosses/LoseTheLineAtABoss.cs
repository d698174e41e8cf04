using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

/// <summary>
/// The line breaks in the fight for a leader of the world, and others bring it down. Whoever is back too late finds the share in a letter; whoever
/// loads the map again meanwhile reads the result there.
/// </summary>
public sealed class LoseTheLineAtABoss : BossJourney
{
    protected override void Play()
    {
        Begin(level: 36);
        var bert = Join("Bert");
        Level(36);
        Order("veteran");
        bert.Travel(Bay);
        SetOut(Bay, attempts: "3/3");
        Fight(() => WorldLeaderMode.Instance.battleInfo.myDamage > 0);
        LoseTheLine();
        bert.Order("boss fall");
        Reconnected();
        Expect(() => MapParser.Instance.MapId, Maps.Town);
        Until(() => MainBottomView.Instance.BallonToolTip.FindChild("grid/NewMailTips") is { ActiveInTree: true }, "a letter has come");
        Wait(0.5);
        Screen.Named("NewMailTips").Tap();
        var letters = Opened<FriendView>();
        letters["mail/left/mails/content"].Row("Wreckers' Bay").Tap();
        See("You fought for it, too", letters);
        Picture("a letter from the bay");
        Close<FriendView>();

        Order($"boss wake {Bay}");
        Wait(2);
        bert.Travel(Bay);
        SetOut(Bay, attempts: "2/3");
        Fight(() => WorldLeaderMode.Instance.battleInfo.myDamage > 0);
        LoseTheLine();
        Until(() => AppNet.main.connected && MapMode.Instance.IsChangingScene, "the connection comes back");
        bert.Order("boss fall");
        Until(() => SuccessView.Instance.IsOpened, "the result is told after all", seconds: 60);
        Wait(1);
        See("Bert", Opened<SuccessView>());
        Picture("the result on arrival");
        GoOn(() => MapParser.Instance.MapId == Bay);
        See("1/3", OpenLeaders());
    }

    /// <summary>Bert keeps his.</summary>
    void LoseTheLine()
    {
        ChatControl.Instance.SenGM("cut");
        Until(() => !AppNet.main.connected, "the loss of the connection is noticed");
    }
}
