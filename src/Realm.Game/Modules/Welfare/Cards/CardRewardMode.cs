namespace Realm.Game.Modules.Welfare.Cards;

/// <summary>The card draw that is going on.</summary>
public sealed class CardRewardMode : BaseMode<CardRewardMode>
{
    public const int UPDATE_INFO = 1, GET_REWARD = 2;

    /// <summary>The item that was used for it; 0 while no draw is open.</summary>
    public uint goodsId;
    /// <summary>What the cards hold, in the order in which they will come.</summary>
    public List<PGoodsSimple> goodsList = [];
    /// <summary>The card that was turned last.</summary>
    public DrawCardDrawMsg_147_2 curGet = new();

    public void UpdateInfo(DrawCardStartMsg_147_1 msg)
    {
        goodsList = msg.goodsList;
        DataUpdate(UPDATE_INFO);
    }

    public void UpdageGetReward(DrawCardDrawMsg_147_2 msg)
    {
        curGet = msg;
        DataUpdate(GET_REWARD);
    }

    public void Over()
    {
        if (CardRewardView.Instance.IsOpened) CardRewardView.Instance.CloseView();
    }
}
