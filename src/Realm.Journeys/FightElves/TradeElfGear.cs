/*
 * Bert receives a robe, shows it in the world chat and offers it at the auction; the hero opens
 * the link, finds the lot and buys it. Bert acts by messages and the hero by the screen, so the
 * ids in Bert's answers tie the two sides together.
 */
using Realm.Journeys.Auction;

namespace Realm.Journeys.FightElves;

/// <summary>A player shows a piece of elf gear in the chat and puts it up for auction; another one looks at it, and buys it.</summary>
public sealed class TradeElfGear : AuctionJourney
{
    const uint Robe = 126010211;
    const string Title = "Gleaming Breeze Robe";

    protected override void Play()
    {
        Begin(level: 40);
        var bert = Join("Bert");
        Order("level 40");
        Order($"tradable {Robe} 1");
        Order($"give {Diamond} 500");
        // This is the id of Bert's own piece, not of its kind; the chat link and the sale both
        // need it.
        uint his = Hears<GoodsInfoMsg_5_1>(bert, news => news.goodsInfo.Exists(IsIt)).goodsInfo.Find(IsIt)!.id;
        TurnDownOffers();

        bert.Send(Module_10.write_10_50(his, (byte)ChatType.World));
        new UIHand(ChatSmallView.Instance.gameObject!).Tap("btn_chat");
        var chat = Opened<ChatView>();
        TapLink(chat["go_root/chat/TXT"], Title);
        See("Breeze, 1 star", Opened<ElfEquipTipsView>());
        Picture("what Bert shows");
        Close<ElfEquipTipsView>();
        Close<ChatView>("btn_close");

        bert.Send(Module_71.write_71_4(his, 1, 0));
        Require(Hears<AuctionHouseSaleMsg_71_4>(bert).code == 0);
        bert.Send(Module_71.write_71_2());
        // The lot has an id of its own, known once Bert asks for his booth after the sale.
        ulong lot = Hears<AuctionHouseBoothMsg_71_2>(bert).items.Find(one => one.goodsId == Robe)!.id;
        long had = Owned(Robe);
        var house = OpenHouse();
        house[Market].Row("Companions").Tap();
        house[Market].Row("Elf gear").Tap();
        // The lots are searched after the waiting view has gone, when the list for the chosen row
        // can be there.
        Until(() => !WaitingView.Instance.IsOpened);
        Lot(house, Market, one => one.id == lot).Button("Buy now").Tap();
        Picture("elf gear at the auction");
        Confirm("Robe");
        // Compared with the earlier count, as the hero may own such a robe already.
        Until(() => Owned(Robe) == had + 1);

        static bool IsIt(PGoods goods) => goods.goodsId == Robe;
    }
}
