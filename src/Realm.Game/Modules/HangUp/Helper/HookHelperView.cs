/*
 * Lists the assistant's activities with their switches, and shows its price or the time it has
 * left. Opening fills the list, the price line and the hire button from HookHelperModel, and the
 * model's events fill them again. Hiring and switching only send requests through
 * HookHelperControl; the page changes when the server's answer has reached the model.
 */
namespace Realm.Game.Modules.HangUp.Helper;

/// <summary>The page of the settings on which the assistant is hired and told what to do.</summary>
public sealed class HookHelperView : BaseView<HookHelperView>
{
    const uint DescribingBuff = 1005101;
    const int Recharge = 41;

    public override int panelID => Function.Assistant;
    public override bool IsLazyUI => true;

    [Child("lab_desc")]       UILabel lab_desc;
    [Child("go_cost")]        Cost go_cost;
    [Child("btn_open")]       Button btn_open;
    [Child("btn_helper")]     Button btn_helper;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    static HookHelperModel Model => HookHelperModel.Instance;

    public override void Init() => (btn_open.onClick, btn_helper.onClick) = (OnBuyBtnClick, _ => RulesView.instance.ShowWindow(panelID));
    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowList(true);
        ShowPrice();
        ShowBtn();
    }

    // The switches also show whether it works at all, so they follow both events.
    public override void DataUpdated(object sender, int code)
    {
        ShowList(false);
        ShowBtn();
        ShowPrice();
    }

    /// <summary>
    /// The scroll position is reset on opening only, so a switch thrown far down the list doesn't
    /// take the player back to the top.
    /// </summary>
    public void ShowList(bool restSV)
    {
        grid_.Fill<EntryItem, SysHelper>(HookHelperModel.All.FindAll(entry => entry.screen != 1));
        if (restSV) sv_.ResetPosition();
    }

    public void ShowPrice()
    {
        string desc = "\n" + BaseDataMgr.instance.GetDataById<SysBuffVo>(DescribingBuff)?.desc;
        lab_desc.text =
            Model.IsOpen() ? Word("HookHelperView_100", TimeUtil.GetTimeDdHh(Model.CD()), desc) : Word("HookHelperView_200", desc);
        // The button follows the price line: without a price there is nothing to pay, and it can't
        // be pressed.
        btn_open.isEnabled = Show(go_cost, HookHelperModel.openPriceId);
    }

    public void ShowBtn() => btn_open.text = Model.IsOpen() ? Word("HookHelperView_300") : Word("HookHelperView_400");

    /// <summary>Hides the line where there is no such price.</summary>
    static bool Show(Cost line, uint priceId)
    {
        var price = BaseDataMgr.instance.GetDataById<SysPriceVo>(priceId);
        // Only the first amount is shown: diam [50, 80] gives 50. An empty list or a missing row
        // hides the line and returns false.
        if (price is { diam: [var amount, ..] }) line.Show(VoUtils.GetMoneyId((uint)price.money), amount);
        return line.Owner.Active = price is { diam.Length: > 0 };
    }

    public void OnBuyBtnClick(SceneObject go)
    {
        // Enough of the currency sends the hire. Too little of a currency other than diamonds
        // leads to ways of getting it, and too few diamonds open the recharge guide and close the
        // settings.
        if (go_cost.IsEnough) HookHelperControl.Instance.Requet_171_2();
        else if (go_cost.GoodsId != GoodsConst.DIAM_GOODS_ID) GoodsGuideToGetView.Instance.OpenTheView(go_cost.GoodsId);
        else
        {
            UIGuideConst.openByUIGuideID2(Recharge);
            SystemSettingNewView.Instance.CloseView();
        }
    }

    sealed class EntryItem : UIEntry<SysHelper>
    {
        [Child("sp_icon")]           UISprite sp_icon;
        [Child("lab_name")]          UILabel lab_name;
        [Child("lab_desc")]          UILabel lab_desc;
        [Child("go_other")]          SceneObject go_other;
        [Child("go_other/go_cost")]  Cost go_cost;
        [Child("go_other/go_award")] RewardRow go_award;
        [Child("btn_state")]         Button btn_state;
        [Child("btn_state/flag_0")]  SceneObject flagOn;
        [Child("btn_state/flag_1")]  SceneObject flagOff;

        protected override void Show()
        {
            (lab_name.text, lab_desc.text) = (data.name, data.desc);
            sp_icon.SetCommon(BaseDataMgr.instance.GetDataById<SysGuideLimitVo>((uint)data.act_icon)?.show_icon ?? "");
            // On needs both the hire and the entry's own switch, so once the hire runs out the
            // entries show off, whatever their stored values.
            flagOn.Active = Model.IsOpen((uint)data.id, false);
            flagOff.Active = btn_state.background!.grey = !flagOn.Active;
            btn_state.onClick = OnClickSwitch;
            // For a priced entry num1 is a drop list and num2 a price; one of them is enough to
            // show the block.
            go_other.Active = data is { type: HookHelperModel.Priced } and not { num1: 0, num2: 0 };
            if (!go_other.Active) return;
            HookHelperView.Show(go_cost, (uint)data.num2);
            ShowAward(DropGoods.Of((uint)data.num1));
        }

        void ShowAward(List<(uint, ulong)> drops) => go_award.Show(drops);

        void OnClickSwitch(SceneObject go)
        {
            // The visible flag is the present state, so the opposite is asked for: off sends 1, on
            // sends 0.
            if (Model.IsOpen()) HookHelperControl.Instance.Request_171_8((byte)data.id, flagOff.Active ? (byte)1 : (byte)0);
            else MessageManager.Show(Word("HookHelperView_500"));
        }
    }
}
