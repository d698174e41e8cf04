/*
 * Claims the reward for five slimes and cuts the link right after the tap, so the claim may or may
 * not have gone through. Both outcomes have to end with three potions more than before.
 */
namespace Realm.Journeys.Achievements;

/// <summary>The link breaks as a reward is claimed. Afterwards it is paid once, or still waits.</summary>
public sealed class CutClaim : AchievementJourney
{
    const uint SmallHealthPotion = 1001;

    static long Potions => GoodsMode.Instance.GetGoodsNum(SmallHealthPotion);

    protected override void Play()
    {
        Begin(level: 2);
        // Rewards that wait already are claimed first, so that ShowTips later speaks for the
        // slimes alone.
        OpenAchievements().Button("Claim all").Tap();
        Until(() => !AchievementMode.Instance.ShowTips);
        Close<AchievementView>();
        Order("achieve 2 1 5");
        long potions = Potions;
        var window = OpenAchievements();
        window["overview/itemKindView"].Button("Beasts").Tap();
        window["overview/rightView1"].Row("Burst 5 slimes").Button("Claim").Tap();
        CutLink();
        Reconnected();

        if (AchievementView.Instance.IsOpened) Close<AchievementView>();
        window = OpenAchievements();
        // Set if the claim was lost, clear if it got through.
        if (AchievementMode.Instance.ShowTips) window.Button("Claim all").Tap();
        See("No rewards are waiting", window);
        Expect(() => Potions, potions + 3);
        Picture("the reward was paid once");
    }
}
