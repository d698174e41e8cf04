/*
 * Shakes both trees of the recharge panel and checks costs, gains and the counts that are left.
 * Gold and diamonds are compared with one reading from the start, so the sums add up over the
 * shakes. OpenTrees brings the panel to the right page, and Shake presses one tree's button
 * without waiting for a result; Play checks it afterwards.
 */
namespace Realm.Journeys.Recharges;

/// <summary>The golden tree is shaken for nothing, then for diamonds, and then the pearl tree. After four hours a shake is free again.</summary>
public sealed class ShakeTrees : Journey
{
    const uint Diamonds = 900001, Pearls = 900007;
    const string Gold = "node4/left/", Pearl = "node4/right/";

    protected override void Play()
    {
        Begin(level: 16);
        Give(Diamonds, 100);
        var panel = OpenTrees();
        Require(panel.Shows("menu/3/tips") && panel.Text(Gold + "oneCost/label") == "Free", "the first shake is free");
        var (gold, diamonds) = (Me.gold, Me.diamond);
        Shake(panel, Gold);
        // 3000 gold came and the diamonds are unchanged, so this shake was free.
        Expect(() => (Me.gold, Me.diamond), (gold + 3000, diamonds));
        See("until a free shake", panel);
        // The free shake leaves 10/10 standing, and the mark on the menu goes with it.
        Require(panel.Text(Gold + "times/times").Contains("10/10") && !panel.Shows("menu/3/tips"), "it does not count");
        Picture("gold falls");

        Shake(panel, Gold);
        Asked("That was the free shake").Ok();
        // Both shakes together: 3000 + 3000 gold, and 3 diamonds for the second.
        Expect(() => (Me.gold, Me.diamond), (gold + 6000, diamonds - 3));
        Expect(() => panel.Text(Gold + "canGet/label"), "3,500");
        long pearls = Owned(Pearls);
        Shake(panel, Pearl);
        // The 13 diamonds are 3 for gold and 10 for pearls.
        Expect(() => (Owned(Pearls), Me.diamond), (pearls + 20, diamonds - 13));
        Picture("pearls, too");
        Close<LeiChongView>();

        SignInAnew();
        panel = OpenTrees();
        // One paid shake was made on each tree, so 10 has become 9 and 5 has become 4.
        Require(panel.Text(Gold + "times/times").Contains("9/10") && panel.Text(Pearl + "times/times").Contains("4/5"), "all is kept");
        Close<LeiChongView>();
        Away(TimeSpan.FromHours(4));
        panel = OpenTrees();
        Expect(() => panel.Text(Gold + "oneCost/label"), "Free");
        Close<LeiChongView>();
    }

    UIHand OpenTrees()
    {
        var panel = Open<LeiChongView>("btn_leichong");
        panel.Button("Money Tree").Tap();
        Wait(0.5);
        return panel;
    }

    /// <summary>
    /// The tree is a path with its closing slash, as the button's name is put straight behind it. A
    /// caller must answer the question that follows the first paid shake.
    /// </summary>
    void Shake(UIHand panel, string tree)
    {
        Wait(0.7);
        panel.Tap(tree + "btn_one");
    }
}
