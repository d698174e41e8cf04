/*
 * Looks at goods first and uses them afterwards, since using them takes them out of the bag. The
 * loop turns the models of mount, pet and costume, the letter shows an icon instead, and the
 * parcel opens a second detail over the first. Then parcel, bridle and letter are used, and the
 * costume, the mount and the title must arrive.
 */
namespace Realm.Journeys.Bag;

/// <summary>
/// A mount, a pet, a title and a costume are seen beside their texts; a cell in a text opens a second detail.
/// The parcel opens, the bridle brings its mount, and the letter grants its title.
/// </summary>
public sealed class LookAtGoods : BagJourney
{
    const uint Bridle = 7002, Basket = 7003, Letter = 7004, Parcel = 7009, Garb = 7005, Moonlight = 2;

    protected override void Play()
    {
        Begin(Job.Knight, level: 30);
        foreach (uint goods in new[] { Bridle, Basket, Letter, Parcel }) Give(goods, 1);
        var bag = Open<GoodsView>("btn_beibao");

        foreach (var (goods, name) in new[] { (Bridle, "Moonlight's Bridle"), (Basket, "Teal's Basket"), (Parcel, "Tailor's Parcel") })
        {
            bag.Goods(goods).Tap();
            var shown = Opened<GoodsDetailView>();
            See(name, shown["ImageView"]);
            // Single fails unless there is exactly one model, so a figure left from the item
            // before would be noticed here.
            var figure = GoodsDetailView.Instance.FindChild("ImageView/model")!.Children.Single();
            var before = figure.LocalRotation;
            shown.Drag("ImageView/spin", new(-70, 0));
            Require(figure.LocalRotation != before);
            Picture($"{name} is turned");
            Close<GoodsDetailView>("close");
            // The figure has to go with its window, or each look would leave one more behind.
            Require(!figure.Alive());
        }

        bag.Goods(Letter).Tap();
        var detail = Opened<GoodsDetailView>();
        Require(detail.Shows("ImageView/title/titleIcon") && !detail.Shows("ImageView/model"));
        Picture("a title");
        Close<GoodsDetailView>();

        bag.Goods(Parcel).Tap();
        Opened<GoodsDetailView>().Goods(Garb).Tap();
        See("Garb of the White Order", Opened<GoodsDetail2View>());
        Picture("what the parcel holds, over it");
        // The upper detail is closed before the lower one, and the bag beneath must outlast both.
        Close<GoodsDetail2View>();
        Close<GoodsDetailView>();
        Require(GoodsView.Instance.IsOpened);

        Use(bag, Parcel);
        // Receive also closes the window of gains, which leaves the bag free for the next tap.
        Receive("Garb of the White Order", "the parcel held what fits a knight");
        Use(bag, Bridle);
        Expect(() => Owned(Bridle), 0);
        Until(() => MountMode.Instance.IsHasMount(Moonlight), "its mount has come");
        Use(bag, Letter);
        Expect(() => (Owned(Parcel), Owned(Garb), Owned(Bridle), Owned(Letter)), (0, 1, 0, 0));
        Opened<TitlePutOnView>();
        Picture("the letter grants its title");
    }
}
