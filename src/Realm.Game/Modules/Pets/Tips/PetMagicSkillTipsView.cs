/*
 * Shows the icon and name of the book, and on confirming leads the player to a place to get it.
 * OnClickConfirm tries three places in turn: the gift view, the guide for NewServerGift2, and last
 * the mall page that MallMode finds for the book.
 */
namespace Realm.Game.Modules.Pets.Tips;

/// <summary>The pets' magic skill is not learned yet: shows the book that teaches it, and leads to where that is sold.</summary>
public sealed class PetMagicSkillTipsView : BaseView<PetMagicSkillTipsView>
{
    const uint Book = GoodsConst.Goods_301002;

    public override string url => "UI/Pet/PetMagicSkillTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("btn_queding")] Button btn_queding;
    [Child("icon")]        ItemContainer icon;
    [Child("name")]        UILabel lab_name;

    public override void Init() => btn_queding.onClick = OnClickConfirm;
    public override void OnReturn() => btn_queding.PressByKey();

    public override void HandleAfterOpenView()
    {
        // Must come first: MyName is read from the icon once it has been given the book.
        icon.Show(Book);
        lab_name.text = icon.MyName;
    }

    void OnClickConfirm(SceneObject go)
    {
        // Has to happen before the next view opens, since afterwards it would close that one too.
        ViewManager.CloseAllView();
        if (NewServerActivityMode.Instance.ShowGiftTip && OpenLevelLimitManager.CheckOpenState(Function.NewServerGifts))
            NewServerLimitGift_1View.Instance.OpenViewToType(2);
        else if (!VoUtils.IsOverdueGuide(Function.NewServerGift2)) UIGuideConst.openByUIGuideID(Function.NewServerGift2);
        else MallShopView.Instance.OpenView((MallShopView.OpenType)MallMode.Instance.GetLimitGoddsPage(Book), Book);
    }
}
