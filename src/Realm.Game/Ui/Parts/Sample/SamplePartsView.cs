/*
 * Fills a window with fixed example values, so that the look and the calls of the shared UI parts
 * can be checked together. Init wires the handlers and adds the two pages to the host.
 * HandleAfterOpenView then gives the parts their contents and opens the ranking page by its type,
 * which relies on Init having added it. The stepper, the cost and the upgrade button work as a
 * chain: a new count rewrites the cost, and the button asks that same cost before it plays its
 * burst.
 */
namespace Realm.Game.Ui.Parts.Sample;

/// <summary>Every common part once, for <c>realm show SamplePartsView</c>. Nothing in the game opens it.</summary>
public sealed class SamplePartsView : BaseView<SamplePartsView>
{
    const uint Potion = 1002, Chest = 1021, Ore = 2001, Crystal = 2005, Feather = 2006, Ruby = 3013, Egg = 5002;
    const int Price = 2500, MostBought = 99, AwakenLevel = 60, Grades = 9, OfferSeconds = 9000, Letters = 12;

    public override string url => "UI/Sample/SamplePartsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("hero/model")]              TurningModel model;
    [Child("hero/attributes")]         AttributeList attributes;
    [Child("goods/large")]             ItemContainer large;
    [Child("goods/large/dot")]         RedDot largeDot;
    [Child("goods/usual")]             ItemContainer usual;
    [Child("goods/small")]             ItemContainer small;
    [Child("goods/rewards")]           RewardRow rewards;
    [Child("goods/taken")]             RewardRow taken;
    [Child("goods/material1")]         Cost ore;
    [Child("goods/material2")]         Cost crystals;
    [Child("goods/material3")]         Cost feathers;
    [Child("goods/stepper")]           CountStepper stepper;
    [Child("goods/cost")]              Cost cost;
    [Child("goods/btn_awaken")]        LockButton btnAwaken;
    [Child("goods/btn_upgrade")]       LockButton btnUpgrade;
    [Child("goods/btn_upgrade/burst")] EffectSlot burst;
    [Child("tab_ranking")]             UIToggle tabRanking;
    [Child("tab_letters")]             UIToggle tabLetters;
    [Child("tab_letters/dot")]         RedDot lettersDot;
    [Child("pages")]                   PageHost pages;
    [Child("grades")]                  DropDown grades;
    [Child("time")]                    Countdown time;
    [Child("none/note")]               EmptyNote note;

    public override void Init()
    {
        stepper.onChange = ShowPrice;
        btnUpgrade.onClick = OnClickUpgrade;
        // The first page is named by its type because it is a window with its own bundle; the
        // second is handed over as an object, since it lives inside its host.
        pages.Add<SampleRankingPage>(tabRanking);
        pages.Add(tabLetters, new SampleLettersPage());
    }

    public override void HandleAfterOpenView()
    {
        model.ShowMe();
        // The two lists hold the same ids in the same order, and between them show three cases: 8
        // falls from 415 to 390, 7 stays at 12, and the others rise.
        attributes.Show(now: [[1, 12400], [4, 860], [8, 415], [11, 1250], [7, 12]],
            next: [[1, 13650], [4, 925], [8, 390], [11, 1400], [7, 12]]);
        large.Show(Egg);
        largeDot.Follow(GoodsMode.Instance, () => GoodsMode.Instance.GetGoodsNum(Ore) > 0);
        usual.Show(Ruby, 3);
        small.Show(Potion, 120);
        rewards.Show([(GoodsConst.GOLD_GOODS_ID, 250_000), (GoodsConst.DIAM_GOODS_ID, 60), (Chest, 1), (Crystal, 8), (Potion, 20)]);
        rewards.Reveal();
        taken.Show([(Ore, 30), (Feather, 5), (Ruby, 1)], taken: true);
        ore.Show(Ore, 40);
        crystals.Show(Crystal, 12);
        feathers.Show(Feather, 5);
        stepper.Show(4, MostBought);
        // Sets the price for the count the stepper now holds, so that the cost does not depend on
        // onChange being raised by Show. With a count of 4 it is 4 * 2500 = 10000 gold.
        ShowPrice(stepper.Value);
        // At level 59 the button gets the text with 60 filled in; from level 60 on it gets null
        // instead of a reason.
        btnAwaken.Lock(MeVo.instance.Level < AwakenLevel ? Word("SampleParts.Locked", AwakenLevel) : null);
        lettersDot.Show(Letters);
        pages.Open<SampleRankingPage>();
        // The second argument of Range is a count, not an end, so the list runs from grade 1 to
        // grade 9.
        grades.Show([.. Enumerable.Range(1, Grades).Select(grade => Word("SampleParts.Grade", grade))], chosen: 2);
        time.For(OfferSeconds, CloseView);
        note.Show(true);
    }

    /// <summary>
    /// The count is widened before it is multiplied, so the product is worked out in 64 bits; the
    /// largest count offered, 99, gives 247500.
    /// </summary>
    void ShowPrice(int count) => cost.Show(GoodsConst.GOLD_GOODS_ID, (ulong)count * Price);

    void OnClickUpgrade(SceneObject sender)
    {
        // The check goes by the price that ShowPrice wrote last. Only the effect depends on it:
        // nothing is bought or taken away here.
        if (cost.Check()) burst.Play("10008", seconds: 1);
    }
}

/// <summary>A page that is a window with a layout of its own.</summary>
public sealed class SampleRankingPage : BaseView<SampleRankingPage>
{
    public override string url => "UI/Sample/SampleRankingPage.assetbundle";
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool waiting => false;

    [Child("list/grid")] UIGrid grid;

    public override void HandleAfterOpenView() =>
        grid.Fill<Row, string>(["Mirelle", "Bertram", "Isolde", "Aldric", "Fenwick", "Rosalind", "Tobias", "Wren"]);

    sealed class Row : UIEntry<string>
    {
        [Child("")] RankRow row;

        protected override void Show()
        {
            // The index starts at 0 and the rank at 1. Power falls by 4413 a row, from 61449 to
            // 30558 in the eighth, and the guild number by 2, from 44 to 30. A row counts as the
            // player's own only if the names are equal.
            row.Show(index + 1, data, (ulong)(61_449 - index * 4_413), Word("SampleParts.Guild", 44 - index * 2),
                mine: data == MeVo.instance.Name);
            // Job runs 1, 2, 3 and starts again, while sex alternates 2, 1, so neighbouring rows
            // differ in both and six rows go by before a pair repeats.
            row.ShowHead(job: (byte)(index % 3 + 1), sex: (byte)(2 - index % 2));
        }
    }
}

/// <summary>A page that is written into its host.</summary>
public sealed class SampleLettersPage : SimpleView
{
    [Child("list/grid")] UIList list;

    /// <summary>
    /// With a count of 0 there is no row to fill, so the callback can be empty.
    /// </summary>
    public override void OnRegiest() => list.Fill(0, static (_, _) => { });
}
