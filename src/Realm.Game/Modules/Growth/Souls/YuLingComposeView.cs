namespace Realm.Game.Modules.Growth.Souls;

/// <summary>Asks whether the ticked souls shall become spirit power, and says how much.</summary>
public sealed class YuLingComposeView : BaseView<YuLingComposeView>
{
    public override string url => "UI/YuLingView/YuLingCompose.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => false;

    [Child("text")]        UILabel text;
    [Child("money")]       UILabel m_money;
    [Child("btn_cancel")]  Button btn_cancel;
    [Child("btn_confirm")] Button btn_confirm;

    List<PGoods> cards = [];

    /// <param name="cards">What is shown here is what will be resolved, whatever else changes meanwhile.</param>
    public void InitOpenView(List<PGoods> cards)
    {
        this.cards = cards;
        OpenView();
    }

    public override void Init()
    {
        btn_cancel.onClick = OnClickClose;
        btn_confirm.onClick = OnConfirm;
    }

    public override void HandleAfterOpenView()
    {
        text.text = Word("YuLingComposeView.Question", cards.Count);
        m_money.text = cards.Sum(card => (long)(YuLingModel.Soul(card.goodsId)?.destroy ?? 0)).ToString("N0");
    }

    public override void OnReturn() => btn_confirm.PressByKey();

    void OnConfirm(SceneObject sender)
    {
        YuLingControl.Instance.ResolveItem(cards.ConvertAll(card => new PKeyValue { key = card.id, val = 1 }));
        CloseView();
    }
}
