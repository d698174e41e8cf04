namespace Realm.Journeys.Bosses;

/// <summary>The player asks to hear of a boss. Out in the fields a card says that it is back, and leads there; after a new sign-in it is told first.</summary>
public sealed class HearOfABoss : BossJourney
{
    const uint Barnacle = 17001, FirstVisit = 17051;

    protected override void Play()
    {
        Begin(level: 34);
        var page = OpenLeaders();
        page.Button("Reminders").Tap();
        var settings = Opened<BossResurgenceRemindSettingView>();
        settings.Row("Old Barnacle")["btn_"].Tap();
        Picture("whom to follow");
        settings.Button("Tell me of these").Tap();
        Until(() => BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.WorldLeader, Barnacle), "the player follows it");
        Close<DungeonBossView>();

        Travel(Maps.Sunmeadow);
        Order($"boss wake {Barnacle}");
        var card = Opened<BossResurgenceRemindView>();
        See("Old Barnacle", card);
        Wait(1);
        Picture("it is back");
        card.Button("To the fight").Tap();
        Arrive(FirstVisit);
        Travel(Maps.Sunmeadow);

        SignInAnew();
        See("Old Barnacle", Opened<BossResurgenceRemindView>());
        Picture("the first that one hears");
        Until(() => !BossResurgenceRemindView.Instance.IsOpened, "the card goes by itself", seconds: 30);
        OpenLeaders().Button("Reminders").Tap();
        Require(Opened<BossResurgenceRemindSettingView>().Row("Old Barnacle").Shows("btn_/flag"), "the choice is kept");
    }
}
