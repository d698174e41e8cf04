using Realm.Journeys.Bag;

namespace Realm.Journeys.Events;

/// <summary>Steps that the journeys of treasure maps share.</summary>
public abstract class TreasureJourney : BagJourney
{
    protected const uint Map = 100021;
    internal const string Spade = "MainTipsView/WabaoTips";
    protected const string Unhurt = "hp 99999999";

    /// <summary>The way may lead past champions, who are no part of the treasure: their blows are mended first.</summary>
    protected void Read()
    {
        Order(Unhurt);
        var bag = OpenBag();
        // A purse among the finds asks to be opened.
        if (AutoUseMoneyItem.Instance.IsOpened) Close<AutoUseMoneyItem>();
        Use(bag, Map);
        Toast("The cross is in");
    }

    /// <summary>The hero walks by itself.</summary>
    protected void DigAtCross()
    {
        Until(() => Stands() && Screen.Shows(Spade), "the hero stands on the cross", seconds: 200);
        Screen.Tap(Spade);
    }

    /// <summary>Digs, and takes out what the order has put there, without waiting for the wheel.</summary>
    protected void DigUp(int kind, string name)
    {
        Order($"find {kind}");
        DigAtCross();
        Order(Unhurt);
        Opened<DiggerView>().Button("Take it out").Tap();
        See(name, Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
    }

    /// <summary>Clicks what was dug up, and once more where a passer-by stands in front of it.</summary>
    protected void Touch<T>(string name) where T : BaseView<T>, new()
    {
        for (int tries = 0; tries < 5 && !BaseView<T>.Instance.IsOpened; tries++)
        {
            if (SeeOtherInfoAlert.Instance.IsOpened) Close<SeeOtherInfoAlert>();
            Click(name);
            Wait(1.5f);
        }
    }
}
