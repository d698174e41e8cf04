/*
 * Shows price, effect and goods of the next inspiration and sends the purchase. Opening draws what
 * the model already holds and asks the server for the current state; when the model reports a new
 * count, Show draws all three parts again. The window keeps no state of its own: count and limit
 * come from ChallengeTheLordsModel, and a purchase closes it without waiting for the answer.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Sells inspiration for the lords' challenge: what it costs, what it does, and what comes with it.</summary>
public sealed class InspireView : BaseView<InspireView>
{
    const int FirstPrice = 50, NextPrice = 100, RateOfInspiration = 10;

    public override string url => "UI/ChallengeTheLords/InspireView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("title/lab_title")]         UILabel lab_title;
    [Child("btns/btn_Inspire")]        Button btn_Inspire;
    [Child("lab_desc")]                UILabel lab_desc;
    [Child("lab_attr")]                UILabel lab_attr;
    [Child("lab_times")]               UILabel lab_times;
    [Child("go_cost/lab_costK")]       UILabel lab_costK;
    [Child("go_cost/sp_icon")]         UISprite sp_icon;
    [Child("go_cost/lab_costV")]       UILabel lab_costV;
    [Child("go_award/lab_awardK")]     UILabel lab_awardK;
    [Child("go_award/list/sv_/grid_")] UIGrid grid_;
    [Child("temp_goods")]              SceneObject temp_goods;

    static ChallengeTheLordsModel Model => ChallengeTheLordsModel.Instance;

    public override void Init()
    {
        // This cell is only the pattern handed to GoodsCells.Fill, so it must not be seen itself.
        temp_goods.Active = false;
        btn_Inspire.onClick = OnInspire;
    }

    public override void DisposeLangText()
    {
        (lab_title.text, lab_costK.text, lab_awardK.text) = (Word("InspireView_100"), Word("InspireView_200"), Word("InspireView_300"));
        // Without a configuration row the description stays empty.
        lab_desc.text = Model.CacheCfg?.embrave_desc ?? "";
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ChallengeTheLordsControl.Instance.GetRankInfo(1);
        Show();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChallengeTheLordsModel.UPDATE_INSPIRENUM) Show();
    }

    void Show()
    {
        ShowCostInfo();
        ShowAttrInfo();
        ShowAwardInfo();
    }

    public void ShowAwardInfo() => GoodsCells.Fill(grid_, temp_goods, GoodsCells.Of(Model.CacheCfg?.embrave_award));

    public void ShowCostInfo()
    {
        int price = Model.inspireNum == 0 ? FirstPrice : NextPrice;
        // Too few diamonds only change how the price is marked; whether the button works depends
        // on the count alone, below.
        lab_costV.text = GoodsMode.Instance.IsEnough(GoodsConst.DIAM_GOODS_ID, price) ? $"{price}" : $"[c=bad]{price}";
        sp_icon.SetItemIcon(GoodsConst.DIAM_GOODS_ID);
        btn_Inspire.isEnabled = Model.inspireNum < Model.inspireMaxNum;
    }

    public void ShowAttrInfo()
    {
        // The total so far, not the gain of the next purchase: a count of 3 gives 30.
        lab_attr.text = Word("InspireView_400", Model.inspireNum * RateOfInspiration);
        lab_times.text = Word("InspireView_500", Model.inspireMaxNum.Less(Model.inspireNum));
    }

    void OnInspire(SceneObject go)
    {
        // No price goes along with the request.
        ChallengeTheLordsControl.Instance.SendInspireInfo();
        CloseView();
    }
}
