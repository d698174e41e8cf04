/*
 * Takes the experience quest from its offer through ten rings to the tally and its payment. Ring
 * is the state that the waits follow: offered, accepted, turned into the tally, and null at the
 * end. The new sign-in falls between the rings and the tally, so the second half runs on what was
 * kept.
 */
namespace Realm.Journeys.Daily;

/// <summary>The window of the experience quest accepts a ring, and after the tenth takes the tally.</summary>
public sealed class HandInTally : HubJourney
{
    const uint ExpQuest = 532, Tally = 306099, Voucher = 100238, Tea = 100049;

    /// <summary>
    /// Looked up again at each read, so that a wait sees the quest change. It is null when no quest
    /// of this type is held.
    /// </summary>
    static TaskVo? Ring => Quests.GetTaskVoByType(TaskType.Exp);

    protected override void Play()
    {
        BeginAt(100120, level: 14, Maps.Emberwood);
        Give(Voucher, 10);
        ClickQuest();
        Opened<NeedLevelUpPanel>().Row("Garrick's Tally").Button("Go").Tap();
        var window = Opened<ExpTaskView>();
        Expect(() => window.Text("times"), "0/10");
        Picture("the first ring");
        window.Button("Set out").Tap();
        Until(() => Ring is { IsOffered: false, taskCountInfo.accept: 1 }, "the ring is accepted");

        // Vouchers do the ten rings.
        QuickFinish.Request(TaskType.Exp, QuickFinish.AllRounds);
        Until(() => Ring?.TaskId == Tally, "the tally is due");
        Expect(() => ExperienceMode.Instance.CurLivenessValue, (ushort)30);
        SignInAnew();
        ClickQuest(TaskType.Exp);
        Talk("Woodcutter Garrick");
        Until(() => Ring is { IsOffered: false }, "Garrick has asked for the tally");
        // The talk may have opened the window already; the quest is clicked only if it has not.
        if (!ExpTaskView.Instance.IsOpened) ClickQuest(TaskType.Exp);
        window = Opened<ExpTaskView>();
        Expect(() => window.Text("times"), "10/10");
        Picture("the last ring");
        window.Button("Hand in").Tap();
        Until(() => Ring == null && Owned(Tea) > 0, "the tally has paid");
        Require(ExperienceMode.Instance.Infos[ExpQuest] is { count: 10, isReward: 1 });
    }
}
