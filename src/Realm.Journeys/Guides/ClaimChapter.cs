/*
 * Claims the six targets of the first chapter, completes it, follows the guide to the VIP gift and
 * buys it, comparing gold, diamonds and power with values read beforehand. After a restart the
 * second chapter must be there and the gift still bought. Last, the link is cut during a claim,
 * and the reward must have been paid exactly once.
 */
namespace Realm.Journeys.Guides;

/// <summary>The targets are claimed, then the chapter; the VIP level rises, new targets come, and its gift is bought.</summary>
public sealed class ClaimChapter : Journey
{
    const uint BoundDiamondsFromChapter = 60, GiftPrice = 20;

    protected override void Play()
    {
        Begin(level: 6);
        var window = Open<ChapterView>("btn_vip");
        See("Chapter 1: The Dark Lamp", window);
        See("Opens when 3 other targets are claimed", window);
        Picture("the first chapter");
        uint gold = (uint)Me.gold;
        window.Row("Reach level 3").Button("Claim").Tap();
        Expect(() => (uint)Me.gold, gold + 300);
        window.Row("Reach level 9").Button("Go").Tap();
        Opened<GoodsGuideToGetView>();
        Close<GoodsGuideToGetView>();

        Level(9);
        Order("chapter");
        // As after a monster's blood is caught.
        ChapterOpenView.Instance.OpenView();
        Opened<ChapterOpenView>().Button("Targets").Tap();
        window = Opened<ChapterView>();
        // The target for level 3 is claimed already, so the first turn must show 2/6. The tap goes
        // to the first row each time, so a claimed target has to leave that place to the next.
        for (int claimed = 2; claimed <= 6; claimed++)
        {
            window.Tap("go/task/scrollview/grid/0/btn");
            Expect(() => window.Text("go/slider/value"), $"{claimed}/6");
        }
        Picture("all targets are claimed");
        var (power, diamonds) = (Me.fightPoint, Me.bindingDiamond);
        window.Button("Complete the chapter").Tap();
        See("You are now VIP 1", window);
        Picture("the new level is celebrated");
        Require(Me.fightPoint > power && Me.bindingDiamond > diamonds, "the chapter has brought nothing");
        Order("guides on");
        window.Tap("mask");
        GuideSays("unlocks a gift");
        ObeyGuide();
        GuideSays("on this page");
        ObeyGuide();
        Opened<ChapterView>().Button("Buy").Tap();
        Opened<CommonNewItemsAlertView>();
        // 60 from the chapter less 20 for the gift leaves 40. The balance is exact, so the player
        // must own no bound diamonds before the chapter.
        Expect(() => Me.bindingDiamond, BoundDiamondsFromChapter - GiftPrice);

        Restart();
        window = Open<ChapterView>("btn_vip");
        See("Chapter 2: Under Emberwood", window);
        Picture("the second chapter");
        window.Button("VIP gifts").Tap();
        See("Bought", window);
        Close<ChapterView>();

        // The link breaks as a target is claimed: it is paid once, or still waits.
        Order("chapter");
        gold = (uint)Me.gold;
        Open<ChapterView>("btn_vip").Row("Reach level 13").Button("Claim").Tap();
        CutLink();
        Reconnected();
        Close<ChapterView>();
        window = Open<ChapterView>("btn_vip");
        // With none claimed, the claim was lost with the link and is made again. Otherwise it got
        // through, and either way the gold must rise by 1000 once.
        if (ChapterMode.Instance.overNum == 0) window.Row("Reach level 13").Button("Claim").Tap();
        Expect(() => (uint)Me.gold, gold + 1000);
    }
}
