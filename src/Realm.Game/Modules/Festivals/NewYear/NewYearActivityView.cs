/*
 * Sets up the festival's window on top of FestivalWindow: Init registers a page for each part, and
 * PartOf says which part an update code of NewYearActivityMode belongs to. The data and the clocks
 * stay in the Mode, which the window only names. Opening the black market also reports back to the
 * Mode that its goods were seen.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>A festival, with a page for each of its parts.</summary>
public sealed class NewYearActivityView : FestivalWindow<NewYearActivityView, NewYearFuncItem>
{
    public override string url => "UI/Activity/NewYearActivityView.assetbundle";
    public override int panelID => Function.Festival;

    protected override IFestivalMode Mode => NewYearActivityMode.Instance;
    protected override uint Type => 1;

    /// <summary>
    /// A part may have several codes: 15 and 16 both lead to the lantern offer. Codes that concern
    /// no single page here, such as the monster's hurt (289) and its offered help (290), give 0.
    /// </summary>
    protected override uint PartOf(int code) => code switch
    {
        NewYearActivityMode.UPDATE_Pay_Gift_Info => Function.FestivalRecharge,
        NewYearActivityMode.UPDATA_Consume_Gift_Info => Function.FestivalSpending,
        NewYearActivityMode.UPDATE_Monster_Info => Function.FestivalMonster,
        NewYearActivityMode.UPDATE_ROBBER_INFO => Function.RobberHunt,
        NewYearActivityMode.UPDATE_THALYERLIGHT_INFO or NewYearActivityMode.UPDATE_THALYERLIGHT_BUY_INFO => Function.LanternOffer,
        NewYearActivityMode.UPDATE_LOGINGIFT_INFO or NewYearActivityMode.UPDATE_LOGINGIFT_GETREWARD_INFO => Function.FestivalLogin,
        NewYearActivityMode.UPDATE_THALYERGIFT_INFO or NewYearActivityMode.UPDATE_THALYERGIFT_BUY_INFO => Function.TributeGifts,
        NewYearActivityMode.UPDATE_BLACKMARKET => Function.BlackMarket,
        _ => 0,
    };

    public override void Init()
    {
        Page<NewYearLoginGift>(Function.FestivalLogin, "NewYear_LoginGift");
        Page<NewYearThayerLight>(Function.LanternOffer, "NewYear_ThayerLight");
        Page<NewYearThayerGiftView>(Function.TributeGifts, "NewYear_ThayerGift");
        Page<NewYear_BlackMarketView>(Function.BlackMarket);
        Page<NewYearRobber>(Function.RobberHunt, "NewYear_Robber");
        Page<NewYear_MonsterView>(Function.FestivalMonster);
        // Recharges and spending share one page class, so the callback must tell the page which of
        // the two it is opened for.
        Page<NewYear_PayAwardView>(Function.FestivalRecharge, open: static page => page.OpenView(Function.FestivalRecharge));
        Page<NewYear_PayAwardView>(Function.FestivalSpending, open: static page => page.OpenView(Function.FestivalSpending));
    }

    public override void OP(uint id, bool open)
    {
        base.OP(id, open);
        // Only opening counts as seen. From then on MarkMarket keeps the dot out, even for new
        // goods, until the flag is set back to false, as Clear does.
        if (open && id == Function.BlackMarket) NewYearActivityMode.Instance.SetBlackMarketClick(true);
    }
}

public sealed class NewYearFuncItem : FestivalFuncItem
{
    protected override string Selected => "[bd682f]";
    protected override string Unselected => "[9f4720]";
}
