/*
 * Holds the steps that the journeys through the auction house share: opening it, turning its
 * pages, finding a lot, paying, selling and fetching letters. OpenHouse goes on through Turn and
 * PutUp through Sell, while Lot returns a row whose button the caller taps. Confirm and Sell
 * expect that the tap before them has opened their dialog.
 */
using Realm.Journeys.Friends;

namespace Realm.Journeys.Auction;

public abstract class AuctionJourney : FriendsJourney
{
    protected const uint Diamond = 900001, Ember = 110001;
    protected const string Market = "auctionView", Bids = "myAuctionView", Stall = "boothView", Following = "focusOnView";
    const string List = "/list/MyBiddingView";

    protected UIHand OpenHouse(int page = 0)
    {
        // An achievement is announced across the button.
        Until(() => !AchievementMessageView.Instance.IsOpened);
        var house = Open<AuctionView>("btn_auction");
        Wait(0.5);
        Turn(house, page);
        return house;
    }

    /// <summary>
    /// The page is an index in the menu: the journeys use 0 for the market, 1 for the stall, 3 for
    /// followed goods and 4 for bids.
    /// </summary>
    protected void Turn(UIHand house, int page)
    {
        Until(() => !WaitingView.Instance.IsOpened);
        house.Tap($"menu/{page}");
        Until(() => !WaitingView.Instance.IsOpened);
        Wait(0.5);
    }

    /// <summary>Scrolls down a list of lots until one is found, and hands over its row.</summary>
    protected UIHand Lot(UIHand house, string page, Predicate<PAuctionHouse> wanted)
    {
        AuctionItemView? row = null;
        Until(() =>
        {
            // A row without data is passed over, and so is one whose buy button lies outside the
            // visible part of the list, where a tap would miss it. After each miss the list moves
            // on a step.
            row = house.Node(page + List).AllBelow<AuctionItemView>().Find(one => one.Data is { } lot && wanted(lot)
                && house.Node(page + List).Get<UIScrollView>()!.Shows(one.btn_buy!.Owner.Position));
            if (row != null) return true;
            house.Scroll(page + List, -1);
            Wait(0.4);
            return false;
        }, "the lot is found", seconds: 120);
        Wait(0.5);
        return new(row!.Owner);
    }

    protected void Confirm(string words)
    {
        var dialog = Opened<AuctionBuyView>();
        See(words, dialog);
        Wait(0.4);
        dialog.Button("Pay").Tap();
        Closed<AuctionBuyView>();
    }

    /// <summary>Sells so many embers of the bag.</summary>
    protected void PutUp(UIHand house, int count)
    {
        house[Stall].Goods(Ember).Tap();
        Sell(count);
        See($"{count}", house[Stall]);
    }

    protected void Sell(int count)
    {
        var sale = Opened<AuctionSellTipsView>();
        Wait(0.4);
        sale.Type("num", $"{count}");
        Picture($"{count} are to be sold");
        sale.Button("To the market").Tap();
        Toast("Your goods are on sale");
        Closed<AuctionSellTipsView>();
    }

    /// <summary>Opens a letter of the auction house and takes what it holds.</summary>
    protected void TakeLetter(string title)
    {
        var window = OpenFriends();
        window.Tap("toggles/ckb_mail");
        window["mail/left/mails/content"].Row(title).Tap();
        Picture($"the letter: {title}");
        window.Tap("mail/right1/btn_queding");
        Wait(1);
        Close<FriendView>();
    }
}
