/*
 * Makes one thing on the synthesis page without knowing beforehand what the bag allows. The red
 * dots are followed twice, first to a kind and then to a recipe within it, and the gains window
 * proves that something was made.
 */
namespace Realm.Journeys.Forging;

/// <summary>The red dots lead to something for which the bag holds everything.</summary>
public sealed class TrySynthesis : WorkshopJourney, IFirstUse
{
    const int Rows = 8;

    public int Opens => 1001;

    protected override void Play()
    {
        OpenBag().Tap("menu/tog_market");
        var page = Opened<SynthesisView>();
        string kind = Dotted("right/grid");
        page.Tap(kind);
        page.Tap(Dotted(kind + "/grid"));
        page.Tap("synthesis/btn_ok");
        Opened<CommonNewItemsAlertView>();
        Picture("the first thing that is made");
        Close<CommonNewItemsAlertView>();
        Close<GoodsView>();

        // Gives the path of the first row with a dot, such as "right/grid/2", and then
        // "right/grid/2/grid/0" within it.
        string Dotted(string list) => Enumerable.Range(0, Rows).Select(row => $"{list}/{row}").FirstOrDefault(row => page.Shows(row + "/hhhd"))
            ?? throw new JourneyException($"nothing can be made; there is {page.Reading()}");
    }
}
