namespace Realm.Journeys.Lords;

/// <summary>The court stays open behind the shop. Then the player falls in one duel for a score, and runs out of time in the next.</summary>
public sealed class FailToPlunder : LordsJourney
{
    const string Clock = "topright/monster_model/monster_time";

    protected override void Play()
    {
        Begin(level: 40);
        var hall = FellLord(OpenCourt());

        // The way to the shop closes all windows but this one.
        hall.Button("Plunder").Tap();
        Opened<LootView>();
        new UIHand(MoneyView.Instance.gameObject!).Tap("lingshi");
        Opened<MallMainView>();
        Wait(1);
        Picture("the shop before the court");
        Close<MallMainView>();
        string time = hall.Text(Clock);
        Until(() => hall.Text(Clock) != time, "its clock goes on");
        Picture("back at court");
        Press(Key.Escape);
        Closed<ChallengeTheLordsView>();

        hall = OpenCourt();
        uint before = Score;
        hall.Button("Plunder").Tap();
        Plunder(Opened<LootView>());
        Picture("nothing lies over the duel");
        Require(ChallengeTheLordsView.Instance.gameObject is not { ActiveInTree: true });
        Order("kill");
        Opened<LootResultView>();
        Wait(1);
        Picture("beaten");
        Require(LootModel.Instance.m_lootResult == 0);
        hall = LeaveDuel();
        Until(() => Score < before, "the winner has taken some of the score");
        Wait(1);
        Picture("plundering rests");

        Pass(TimeSpan.FromMinutes(2.1));
        before = Score;
        hall.Button("Plunder").Tap();
        Plunder(Opened<LootView>());
        Screen.Named("btn_daguai").Tap();
        Until(() =>
        {
            if (Me.CurHp < Me.Hp / 2) Order("hp 99999999");
            return LootResultView.Instance.IsOpened;
        }, "two minutes are over", seconds: 130);
        Wait(1);
        Picture("out of time");
        Require(LootModel.Instance.m_lootResult == 0);
        LeaveDuel();
        // The first may have taken all that there was.
        Until(() => Score < before || before == 0, "that is a defeat, too");
    }
}
