/*
 * Follows a deed from an empty place in the equipment to the stall, into the bag, onto the hero
 * and back. The same place is tapped three times and answers by its state: with a guide while
 * empty, with the deed's details while worn. A sign-in between wearing and taking off shows that
 * the deed stays on.
 */
namespace Realm.Journeys.Pets;

/// <summary>An empty place leads to the sprites' stall; the deed that is bought there is used from the bag, helps, and is
/// taken off again. A week later the stall is gone.</summary>
public sealed class HireSprite : Journey
{
    const uint Diamonds = 900001, DeedOfZephyr = 120011;
    const string Place = "Background/left/L/";

    protected override void Play()
    {
        Begin(level: 20);
        Give(Diamonds, 500);
        var bag = Open<GoodsView>("btn_beibao");
        Opened<EquipList>().Tap(Place + "100");
        Opened<GoodsGuideToGetView>().Row("Sprites' Stall").Button("Go").Tap();
        var stall = Opened<SpriteDeedView>();
        See("The stall closes in 6d", stall);
        Picture("the sprites' stall");
        // Read before the deed is bought, so that the later rise can be put down to wearing it.
        ulong power = Me.fightPoint;
        stall.Row("Zephyr").Button("Buy").DoubleTap();
        Until(() => GoodsMode.Instance.GetGoodsNum(DeedOfZephyr) == 1, "one deed lies in the bag");
        Close<SpriteDeedView>();

        bag = Open<GoodsView>("btn_beibao");
        bag.Goods(DeedOfZephyr).Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
        Until(() => SpriteDeedDModel.Instance.msg.deedList.Exists(worn => worn.deed.goodsId == DeedOfZephyr));
        Until(() => Me.fightPoint > power, "the sprite helps");
        Wait(1);
        Picture("the deed is worn");
        Close<GoodsView>();
        Screen["topleft/globalBuff"].Tap("buffIcon");
        See("Zephyr's Breeze", Screen["topleft/globalBuff"]);
        Press(Key.Escape);

        SignInAnew();
        bag = Open<GoodsView>("btn_beibao");
        Opened<EquipList>().Tap(Place + "100");
        Opened<GoodsDetailView>().Button("Take off").Tap();
        Until(() => SpriteDeedDModel.Instance.msg.deedList.Count == 0);
        // Taking the deed off returns it to the bag rather than using it up.
        Expect(() => GoodsMode.Instance.GetGoodsNum(DeedOfZephyr), 1);
        Close<GoodsView>();

        // The stall had six days and some hours at most to go, so seven days away outlast it.
        Away(TimeSpan.FromDays(7));
        Open<GoodsView>("btn_beibao");
        Opened<EquipList>().Tap(Place + "100");
        Require(!Opened<GoodsGuideToGetView>().Says("Sprites' Stall"), "nobody is sent to a stall that is gone");
    }
}
