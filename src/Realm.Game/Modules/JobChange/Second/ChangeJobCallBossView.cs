/*
 * Lets the player call a boss at once and choose whether further calls happen automatically.
 * Costs, drops and the cooldown are read from ChangeJobTaskModel; UpdateView draws them on opening
 * and whenever the call times change, and Update keeps the cooldown current. The choice travels
 * with the call in OnCall, while closing sends something only if the box is unticked.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>Calls a boss to the altar, now or whenever one can come.</summary>
public sealed class ChangeJobCallBossView : BaseView<ChangeJobCallBossView>
{
    const float CellSize = 0.8f;

    public override string url => "UI/ChangeJob/ChangeJobCallBossView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child("tanchuang1/btn_close")]               Button btn_close;
    [Child("tanchuang1/mask")]                    Button mask;
    [Child("tanchuang1/btn_queding")]             Button btn_queding;
    [Child("tanchuang1/btn_queding/sp_icon")]     UISprite sp_icon;
    [Child("tanchuang1/btn_queding/cost")]        UILabel singleCost;
    [Child("tanchuang1/sp_icon2")]                UISprite sp_icon2;
    [Child("tanchuang1/notTips/tog_danxuan_gou")] UIToggle tog_danxuan_gou;
    [Child("tanchuang1/notTips/label_money")]     UILabel totalCost;
    [Child("tanchuang1/tip/time")]                UILabel countDown;
    [Child("tanchuang1/Grid")]                    UIGrid grid;

    /// <summary>
    /// The cooldown last written to the label. Null equals no number, so UpdateView sets it to
    /// force a redraw.
    /// </summary>
    int? shownCD;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void Init()
    {
        mask.onClick = btn_close.onClick = OnCloseView;
        btn_queding.onClick = OnCall;
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Brings the box to the stored choice without reporting it as a change made by the player.
        tog_danxuan_gou.Set(ChangeJobBattleModel.Instance.isAutoCallBoss, notify: false);
        UpdateView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChangeJobTaskModel.UPDATE_CALLTIMES) UpdateView();
    }

    void UpdateView()
    {
        shownCD = null;
        UpdateCD();
        (singleCost.text, totalCost.text) = (CommonPart.Amount((ulong)Model.GetSingleCost()), Word("ChangeJobCallBossView.All", Model.GetRemainCost()));
        List<(uint, ulong)> drop = DropGoods.Of((uint)Model.GetSingleDrop());
        grid.Fill<GoodsCell, (uint, ulong)>(drop);
        grid.Owner.LocalScale = new(CellSize, CellSize, 1);
        int money = VoUtils.GetMoneyIcon(Model.GetCallMoneyType());
        sp_icon.SetItemIcon(money);
        sp_icon2.SetItemIcon(money);
    }

    public override void Update()
    {
        base.Update();
        UpdateCD();
    }

    void UpdateCD()
    {
        // Below zero means that a call is possible. At 0 the label still shows the time and the
        // button stays locked, until the next value comes.
        int cd = Model.GetBossCallCD();
        if (cd == shownCD) return;
        shownCD = cd;
        countDown.text = cd < 0 ? Word("ChangeJobCallBossView_200") : Word("ChangeJobCallBossView_100", cd);
        btn_queding.isEnabled = cd < 0;
    }

    void OnCall(SceneObject go)
    {
        // Read before anything is sent, so that the request and the stored choice carry the same
        // value. The call itself goes out first, then the choice about later ones.
        bool isAuto = tog_danxuan_gou.value;
        ChangeJobTaskControl.Instance.Request8_97();
        ChangeJobTaskControl.Instance.Request8_100(isAuto);
        ChangeJobBattleModel.Instance.isAutoCallBoss = isAuto;
        CloseView();
    }

    void OnCloseView(SceneObject go)
    {
        // An unticked box is reported as a refusal even though nothing is called. A ticked one
        // sends nothing here, since the wish for automatic calls goes out only with OnCall.
        if (!tog_danxuan_gou.value) ChangeJobTaskControl.Instance.Request8_100(false);
        CloseView();
    }
}
