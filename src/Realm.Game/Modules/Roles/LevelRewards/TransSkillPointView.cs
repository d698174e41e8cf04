/*
 * Trades a share of the experience bar, plus gold, for skill points. Opening draws what is already
 * known and then requests the current offer; DataUpdated redraws when the model reports
 * UpdateTransSkillInfo. UpdateInfo sets the fields that a click depends on: the exchange's type,
 * its gold price, the number left and whether the experience suffices. OnTrans reads them and
 * refuses with a message, sends the exchange or asks for confirmation first.
 */
using System.Globalization;

namespace Realm.Game.Modules.Roles.LevelRewards;

/// <summary>Gives a part of the experience bar, and gold, for skill points.</summary>
public sealed class TransSkillPointView : BaseView<TransSkillPointView>
{
    public const uint SkillPoint = 1000;
    const int FirstLevel = 80;
    const uint LongestPrice = 100_000, ForExchange = 4;
    const float TenThousand = 10_000, Percent = 100;
    static readonly Vector3 Place = new(0, -85, 0);

    public override string url => "UI/Role/TransSkillView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("mask")]          Button mask;
    [Child("ExpCost")]       UILabel ExpCost;
    [Child("ExpHas")]        UILabel ExpHas;
    [Child("PriceCost")]     UILabel PriceCost;
    [Child("PriceCostIcon")] UISprite PriceCostIcon;
    [Child("ItemIcon")]      UISprite ItemIcon;
    [Child("gain")]          UILabel gain;
    [Child("shengyu")]       UILabel shengyu;
    [Child("btn_trans")]     Button btn_trans;

    SysSkillTransExp? Vo;
    bool EnoughExpCost;
    byte type;
    uint consume, Count;

    public override void OpenView()
    {
        if (MeVo.instance.Level >= FirstLevel) base.OpenView();
        else ErrorCodeManager.ShowError(Word("TransSkillPointView_600"));
    }

    public override void Init()
    {
        gameObject!.LocalPosition = Place;
        mask.onClick = OnClickClose;
        btn_trans.onClick = OnTrans;
    }

    public override void RegisterUpdateHandler() => Listen(RoleSkillModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        PriceCostIcon.SetItemIcon(GoodsConst.GetIcon(GoodsConst.GOLD_GOODS_ID));
        ItemIcon.SetItemIcon(GoodsConst.GetIcon(SkillPoint));
        UpdateInfo();
        RoleSkillViewControl.Instance.RequestTransSkillInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == RoleSkillModel.UpdateTransSkillInfo) UpdateInfo();
    }

    void UpdateInfo()
    {
        var me = MeVo.instance;
        Vo = BaseDataMgr.instance.GetDataById<SysSkillTransExp>(me.Level);
        // The table holds the cost in hundredths of a percent, so 250 becomes 2.5. An expFull of 0
        // counts as an empty bar, which avoids a division by zero.
        float cost = (Vo?.consume ?? 0) / Percent, have = me.expFull == 0 ? 0 : me.exp * Percent / me.expFull;
        btn_trans.isEnabled = Vo != null && me.expFull != 0;
        gain.text = Word("TransSkillPointView.Gain", Vo?.trans ?? 0);
        ExpCost.text = cost.ToString(CultureInfo.InvariantCulture) + "%";
        // The unrounded share decides, while the text below shows one decimal; the colour tells
        // whether it is enough, not the printed figure.
        EnoughExpCost = have >= cost;
        ExpHas.text = (EnoughExpCost ? "" : "[c=bad]") + have.ToString("#0.0", CultureInfo.InvariantCulture) + "%";
        btn_trans.onlyRefuses = !EnoughExpCost;
        // Without an offer the price and the number left keep their last values. Before a first
        // offer Count is 0, so OnTrans refuses.
        if (RoleSkillModel.Instance.exchangeKillInfos is not [var offer, ..]) return;

        (Count, consume, type) = (offer.giftCount, offer.consume, offer.type);
        // Up to 100,000 the price is written in full. Above that it is counted in ten thousands:
        // 250,000 is passed on as 25 with the unit's word.
        PriceCost.text = consume <= LongestPrice ? $"{consume:N0}"
            : ShortNumber.Of((consume / TenThousand).ToString(CultureInfo.InvariantCulture), Word("TransSkillPointView_100"));
        btn_trans.onlyRefuses = Count == 0 || !EnoughExpCost;
        shengyu.text = Count != 0 ? Word("TransSkillPointView_200", Count) : Word("TransSkillPointView_300");
    }

    public override void OnReturn() => btn_trans.PressByKey();

    void OnTrans(SceneObject go)
    {
        // The refusals come first, so gold is looked at just for an exchange that can go ahead.
        // When gold is short, Exchange is left to the confirmation.
        if (Count == 0) MessageManager.Show(Word("TransSkillPointView_500"));
        else if (!EnoughExpCost) MessageManager.Show(Word("TransSkillPointView_400"));
        else if (MeVo.instance.gold >= consume) Exchange();
        else ConfirmMgr.Instance.ShowCommonAlert2(Word("CostGold"), ConfirmCommands.COSTVALUABLEGOLD, Exchange);
    }

    void Exchange() => RoleSkillViewControl.Instance.TransSkill(type, consume);

    public override void OnClickClose(object? go)
    {
        CloseView();
        RoleSkillViewControl.Instance.GetMySkillInfo(ForExchange);
    }
}
