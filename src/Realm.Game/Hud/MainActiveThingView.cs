/*
 * Shows an offer of one item with its name and price, and sends the purchase when the button is
 * clicked. The public fields for type and price are read while the view opens, so they must be set
 * before that. Closing stops the floating icon, and the next opening starts it afresh.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>A card that offers one item for diamonds.</summary>
public sealed class MainActiveThingView : BaseView<MainActiveThingView>
{
    public enum Type { LevelCard }

    const uint LevelCardItem = 100039;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]                          Button mask;
    [Child("name")]                          UILabel itemName;
    [Child("item/icon")]                     TweenPosition iconTween;
    [Child("itemcontainer")]                 ItemContainer cell;
    [Child("itemcontainer/tips")]            UILabel tips;
    [Child("point")]                         UILabel point;
    [Child("btn_FirstDay")]                  Button buy;
    [Child("btn_FirstDay/label")]            UILabel price;
    [Child("btn_FirstDay/diam")]             SceneObject diamond;
    [Child("btn_FirstDay/wordtips")]         UILabel wordTips;
    [Child("btn_FirstDay/wordtips/modeldi")] SceneObject backing;

    public Type type = Type.LevelCard;
    public uint firstdaydiamcost = 1;

    /// <summary>For scripts: the game itself never shows the card.</summary>
    public void OpenView(Type type, bool isAutoClose) { }

    public override void Init()
    {
        cell.Owner.Active = false;
        tips.text = Word("MainActiveThingView_1200");
        mask.onClick = OnClickClose;
        buy.onClick = OnClickBuy;
        gameObject!.ClosesOnEscape(CloseView, buy.PressByKey);
    }

    public override void HandleAfterOpenView()
    {
        bool isLevelCard = type == Type.LevelCard;
        point.text = wordTips.text = "";
        FloatIcon(isLevelCard);
        (buy.isEnabled, backing.Active, cell.Owner.Active) = (true, !isLevelCard, isLevelCard);
        // Another type ends here, with its cell hidden and the point and tip texts emptied; name
        // and price keep what they had.
        if (!isLevelCard) return;
        diamond.Active = true;
        price.text = Word("MainActiveThingView_1300", firstdaydiamcost);
        itemName.text = BaseDataMgr.instance.getGoodsVo(LevelCardItem)?.name ?? "";
        cell.Show(LevelCardItem);
    }

    void FloatIcon(bool on)
    {
        // The tween is wound back before the place is set, so the icon starts from zero wherever
        // the last run left it.
        iconTween.ResetToBeginning();
        (iconTween.Owner.LocalPosition, iconTween.Enabled) = (Vector3.Zero, on);
    }

    void OnClickBuy(SceneObject go)
    {
        if (type != Type.LevelCard) return;
        // Only the item's id is sent. The price on the button is for display, and changing
        // firstdaydiamcost doesn't change the request.
        MallMode.Instance.ApplyMallDiscountGoodsBuyMsg(LevelCardItem);
        // Closes at once, without waiting for an answer.
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        FloatIcon(false);
        base.HandleBeforeCloseView();
    }
}
