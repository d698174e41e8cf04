/*
 * Offers the gold token for sale and shows what it unlocks. Opening hides the inner reward panel,
 * fills both grids from the data tables and sets the state of the purchase. Later events of
 * TaierPassMode refresh only that state, since the tables do not change with a purchase. BuyToken
 * merely starts the payment; the button changes once isLuxuly is true and the mode has reported
 * it.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The gold token: what it brings, all that it opens, and its purchase. It stands in the page of the levels.</summary>
public sealed class BuyGoldTokenView : BaseView<BuyGoldTokenView>
{
    const uint DescriptionSetting = 1149;

    [Child("buyBtn")]                      Button buyBtn;
    [Child("price")]                       UILabel price;
    [Child("showReward")]                  Button show_reward;
    [Child("mask")]                        Button closeBtn;
    [Child("Grid")]                        UIGrid grid_desc;
    [Child("show_reward")]                 SceneObject rewardShowView;
    [Child("show_reward/mask")]            Button closeShowViewBtn;
    [Child("show_reward/Scroll View/Grid")] UIGrid gird;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        gameObject!.ClosesOnEscape(CloseView, buyBtn.PressByKey);
        // The inner panel has its own way to close, which hides it and leaves the view open.
        rewardShowView.ClosesOnEscape(() => rewardShowView.Active = false);
        buyBtn.onClick = _ => BuyToken();
        show_reward.onClick = _ => ShowRewardView();
        closeBtn.onClick = OnClickClose;
        closeShowViewBtn.onClick = _ => rewardShowView.Active = false;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void DataUpdated(object sender, int code) => SetBtnState();

    public override void HandleAfterOpenView()
    {
        // The panel may still be active from the last time, so each opening starts with it hidden.
        rewardShowView.Active = false;
        InitReward();
        InitDescLab();
        SetBtnState();
    }

    public void ShowRewardView() => rewardShowView.Active = true;

    /// <summary>
    /// Takes the first special reward of each level, so [[501, 2], [502, 1]] gives 501 with a count
    /// of 2. Level 0 is left out, as are levels whose first entry has fewer than two numbers,
    /// because RewardItem reads both.
    /// </summary>
    void InitReward() => gird.Fill<RewardItem, uint[]>(
        [.. BaseDataMgr.instance.GetDataListByType<SysGiftPassportLevel>().Where(row => row.level != 0 && row.special is [{ Length: >= 2 }, ..]).Select(row => row.special[0])]);

    /// <summary>Rows of the setting; what stands between % and @ matters.</summary>
    void InitDescLab() => grid_desc.Fill<DescItem, string>(
        [.. (BaseDataMgr.instance.GetDataById<SysMiscClient>(DescriptionSetting)?.character ?? []).Where(row => row.Length > 0)
            .Select(row => row[0].Replace("%", "[c=gold]").Replace("@", "[-]"))]);

    void SetBtnState()
    {
        price.text = PassParts.TokenPriceText;
        // Once the token is owned the button is disabled and the price disappears.
        buyBtn.isEnabled = price.Owner.Active = !Mode.isLuxuly;
        buyBtn.text = Word(Mode.isLuxuly ? "CityTokenView_1700" : "CityTokenView_1600");
    }

    /// <summary>The server tells when it is paid for.</summary>
    static void BuyToken()
    {
        // Without a price above 0 no payment is started.
        if (PassParts.TokenPrice > 0) PayUtils.GoToPay(PayUtils.PAY_GOLDTOKEN, PassParts.TokenPrice, "1", Word("CityTokenView_1800"), true);
    }

    sealed class RewardItem : UIEntry<uint[]>
    {
        [Child("item")] ItemContainer item;

        /// <summary>
        /// Goods, then count; the filter in InitReward guarantees that both are there.
        /// </summary>
        protected override void Show() => item.Show(data[0], data[1]);
    }

    sealed class DescItem : UIEntry<string>
    {
        [Child("label")] UILabel label;

        /// <summary>
        /// The marks are already replaced by InitDescLab: "%5@ more" arrives as "[c=gold]5[-]
        /// more", so a % without its @ leaves the colour open.
        /// </summary>
        protected override void Show() => label.text = data;
    }
}
