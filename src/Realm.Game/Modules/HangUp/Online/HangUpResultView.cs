/*
 * Shows how long a stay lasted and what it brought. OpenView(msg) stores the message, and whether
 * its map is a camp, before the window opens, because HandleAfterOpenView fills the labels from
 * both. Each call of Show handles one kind of goods and can only turn the "none" note off, so the
 * note has to be switched on before the first of them.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>What a stay in a camp, or an idle hunt, has brought.</summary>
public sealed class HangUpResultView : GoNotice<HangUpResultView>
{
    const uint BlackGold = 100074;

    public override string url => "UI/HangUp/HangUpResultView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;

    [Child("time")]             UILabel time;
    [Child("time/desc")]        UILabel lab_desc;
    [Child("exp")]              UILabel lab_exp;
    [Child("gold")]             UILabel lab_gold;
    [Child("lab_special_gold")] UILabel lab_special_gold;
    [Child("lab_black_gold")]   UILabel lab_black_gold;
    [Child("none")]             SceneObject none;

    DungeonHookResultMsg_8_81 msg = new();
    bool isHangUp;

    public void OpenView(DungeonHookResultMsg_8_81 msg)
    {
        (this.msg, isHangUp) = (msg, HangUpMode.IsCamp(msg.mapId));
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        lab_desc.text = isHangUp ? Word("HangUpResultView_100") : Word("HangUpResultView_200");
        time.text = TimeUtil.GetRemainTime((int)msg.time);
        none.Active = true;
        Show(lab_exp, GoodsConst.EXP_GOODS_ID);
        Show(lab_gold, GoodsConst.GOLD_GOODS_ID);
        Show(lab_special_gold, GoodsConst.SPECIAL_GOLD_GOODS_ID);
        Show(lab_black_gold, BlackGold);
    }

    /// <summary>Experience adds up; of the rest the last word holds.</summary>
    void Show(UILabel label, uint goodsId)
    {
        // Experience entries of 100 and 50 give 150, while gold entries of 100 and 50 give 50.
        // Goods that are not in the list stay at 0, which hides their label.
        ulong amount = 0;
        foreach (var gain in msg.list)
            if (gain.key == goodsId) amount = goodsId == GoodsConst.EXP_GOODS_ID ? amount + gain.val : gain.val;
        (label.text, label.Owner.Active) = (amount.ToString("N0"), amount != 0);
        label.Owner.Find("icon")!.Get<UISprite>()!.SetItemIcon(GoodsConst.GetIconByGoodsId(goodsId));
        none.Active &= amount == 0;
    }
}
