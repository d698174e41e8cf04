namespace Realm.Game.Modules.Auction;

[Unbuilt]
public class AuctionView : BaseView<AuctionView>
{
    /// <summary>On a page, with a stack of the bag chosen.</summary>
    public void OpenAuctionView(int typeIndex, uint goodsId) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
