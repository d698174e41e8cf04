/*
 * Lets one body of detail code serve two windows that differ in wording: the shared code asks
 * Texts for a key and never names a window. The arguments are matched by position and are all
 * strings, so a swapped pair would compile and show the wrong words. The last one is a colour tag
 * put in front of headings, not a key.
 */
namespace Realm.Game.Modules.Bag.Details;

/// <summary>The keys under which one of the two detail windows finds its words, and the colour of its headings.</summary>
public sealed record DetailTexts(string RecycleRefused, string RecycleQuestion, string Used, string SuitJob, string BoxJob, string Type,
    string Box, string Item, string Level, string Price, string PriceTooHigh, string OutputShop, string OutputLevel, string SourceShop,
    string SuitStage, string HeadingColor)
{
    public static readonly DetailTexts First = new("GoodsDetailView_2500", "GoodsDetailView_2400", "GoodsDetailView_2600",
        "GoodsDetailView_2700", "GoodsDetailView_2800", "GoodsDetailView_2900", "GoodsDetailView_3000", "GoodsDetailView_3100",
        "GoodsDetailView_3200", "GoodsDetailView_3300", "GoodsDetailView_3400", "GoodsDetailView_3500", "GoodsDetailView_3600",
        "GoodsDetailView_3700", "GoodsDetailView_3800", "[efc31a]");

    /// <summary>
    /// Keeps the order of First: the refusal to recycle comes before the question, although its key
    /// has the higher number.
    /// </summary>
    public static readonly DetailTexts Second = new("GoodsDetail2View_200", "GoodsDetail2View_100", "GoodsDetail2View_300",
        "GoodsDetail2View_400", "GoodsDetail2View_500", "GoodsDetail2View_600", "GoodsDetail2View_700", "GoodsDetail2View_800",
        "GoodsDetail2View_900", "GoodsDetail2View_1000", "GoodsDetail2View_1100", "GoodsDetail2View_1200", "GoodsDetail2View_1300",
        "GoodsDetail2View_1400", "GoodsDetail2View_1500", "[E49E7C]");
}
