/*
 * Fights on the meadow until the message for five slimes comes, follows it to the reward and
 * claims that, then claims the rest. After a new sign-in it checks that claim and progress are
 * kept. The inherited Message is null while none is on the screen, so the waits allow for null.
 */
namespace Realm.Journeys.Achievements;

/// <summary>Slimes are burst until a message says so. It leads to the reward, which is paid once and stays paid.</summary>
public sealed class FirstAchievement : AchievementJourney
{
    const uint SmallHealthPotion = 1001;

    static long Potions => GoodsMode.Instance.GetGoodsNum(SmallHealthPotion);

    protected override void Play()
    {
        Begin(map: Maps.Sunmeadow);
        // Without a message the comparison is null == true, which is false, and the fight goes on.
        Fight(() => Message?.Says("Slime Trouble") == true);
        Wait(0.5);
        Picture("a message slides in");
        Message!.Tap("container/enter");

        var window = Opened<AchievementView>();
        var row = window["overview/rightView1"].Row("Burst 5 slimes");
        Require(window.Shows("menu/tog_view/tips") && window.Shows("overview/itemKindView/2/tips"));
        Picture("the window opens where the reward waits");
        long potions = Potions;
        row.Button("Claim").Tap();
        Expect(() => Potions, potions + 3);
        Wait(0.8);
        Picture("the points float up");
        // The mark of this group has to go with its reward, while the one on the menu is awaited
        // only after Claim all.
        Require(!window.Shows("overview/itemKindView/2/tips"));

        // The way to the meadow was one too.
        window.Button("Claim all").Tap();
        Until(() => !window.Shows("menu/tog_view/tips"));
        Close<AchievementView>();

        Travel(Maps.Town);
        SignInAnew();
        // What was announced before must not be announced again after the sign-in.
        Never(() => Message != null);
        window = OpenAchievements();
        window["overview/itemKindView"].Button("Beasts").Tap();
        Require(window["overview/rightView1"].Row("Burst 5 slimes").Says("Claimed"));
        // The same slimes count towards the next goal: a text such as 5/25 passes, 0/25 does not.
        Require(!window["overview/rightView1"].Row("Burst 25 slimes").Text("slider").StartsWith("0/"));
        Picture("claim and progress are kept");
    }
}
