/*
 * Lets the player choose among the prayers, with the price, the reward and the count left for
 * each. Init builds one Prayer per node, and its constructor binds the children and reads both
 * amounts from the price table. Opening the view marks the prayers as seen in GuildMode and fills
 * in the counts. A click runs through Question to GuildMode.Pray; the counts are drawn again only
 * when UPDATE_QIFU comes back.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>Three prayers for the guild, each for another kind of money. They bring merit.</summary>
public sealed class GuildQifuView : BaseView<GuildQifuView>
{
    const int ForGold = 1, ForBoundDiamonds = 2;

    public override string url => "UI/Guild/GuildQifu.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;
    public override int panelID => Function.GuildPrayer;

    [Child("info/1")] SceneObject first;
    [Child("info/2")] SceneObject second;
    [Child("info/3")] SceneObject third;

    List<Prayer> prayers = [];

    static GuildMode Mode => GuildMode.Instance;

    /// <summary>
    /// Types start at 1 and the list at 0, so type 3 reads entry 2. A missing row or a short list
    /// gives 0.
    /// </summary>
    static uint At(uint row, int type) => BaseDataMgr.instance.GetDataById<SysPriceVo>(row)?.diam.ElementAtOrDefault(type - 1) ?? 0;

    public override void Init() => prayers = [new(first, 1), new(second, 2), new(third, 3)];

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Mode.SeePrayers();
        ShowCounts();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildMode.UPDATE_QIFU) ShowCounts();
    }

    void ShowCounts()
    {
        foreach (var prayer in prayers) prayer.ShowCount();
    }

    /// <summary>One of the three.</summary>
    sealed class Prayer
    {
        [Child("tip")]      UILabel tip;
        [Child("item")]     ItemContainer item;
        [Child("btn_ok")]   Button btn_ok;
        [Child("icon1")]    UISprite icon1;

        readonly byte type;
        readonly uint price;

        public Prayer(SceneObject node, byte type)
        {
            (this.type, price) = (type, At(GuildMode.MONEYID_QIFU_CONSUME, type));
            // Fills the Child fields, so it must run before item, btn_ok and icon1 are used below.
            Binder.Bind(this, node, nameof(GuildQifuView));
            item!.Show(GoodsConst.GUILD_DEVOTE, At(GuildMode.MONEYID_QIFU_GET, type));
            btn_ok!.text = $"{price:N0}";
            icon1!.spriteName = StoreShopConst.getMoneyIconByMoneyType((int)(type switch
            {
                ForGold => StoreShopConst.MoneyType.Gold,
                ForBoundDiamonds => StoreShopConst.MoneyType.Diam_Bind,
                _ => StoreShopConst.MoneyType.Diamond,
            }));
            btn_ok.onClick = _ => Question();
        }

        public void ShowCount()
        {
            var info = Mode.GetPrayInfoByType(type);
            int most = info?.maxPrayTimes ?? 0;
            // With 3 allowed and 1 used this reads 2/3. Before the server has told it reads 0/0
            // and the button is off; Max keeps the number from falling below zero.
            tip.text = Word("GuildQifuView_200") + $"[d2ceb3]{Math.Max(most - (info?.prayTimes ?? 0), 0)}/{most}[-]";
            btn_ok.isEnabled = Mode.CanPrayByType(type);
        }

        /// <summary>
        /// Gold asks only when the player has too little: at a price of 5000, 4999 asks and 5000
        /// prays at once. Bound diamonds go through the question whatever the player owns, and the
        /// third kind prays without one. Both questions get Pray as their callback.
        /// </summary>
        void Question()
        {
            if (type == ForGold && MeVo.instance.gold < price)
                ConfirmMgr.Instance.ShowCommonAlert2(Word("CostGold"), ConfirmCommands.COSTVALUABLEGOLD, Pray);
            else if (type == ForBoundDiamonds)
                ConfirmMgr.Instance.ShowCommonAlert2(Word("GuildQifuView_100", price), ConfirmCommands.SHENSHOU_QIFU, Pray, Word("ConfirmView.Ok"), null, Word("ConfirmView.Cancel"));
            else Pray();
        }

        void Pray() => Mode.Pray(type);
    }
}
