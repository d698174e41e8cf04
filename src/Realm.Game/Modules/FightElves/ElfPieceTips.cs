/*
 * Fills the parts of the tips that elf gear and elf stones share: buttons, fight points, polish
 * lines and the wait before an auction. A derived page says through CanUse and CanTakeOff which
 * buttons appear and handles their clicks. InitInfo and ShowMore both read pgoods, which must be
 * set before the page is filled.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>What the tips of an elf's gear and of its stones have in common.</summary>
public abstract class ElfPieceTips<T> : PieceTips<T> where T : class, new()
{
    [Child("info/lab_parts")]            protected UILabel lab_parts;
    [Child("panel/table/polish")]        SceneObject polish;
    [Child("panel/table/polish/lab_value")] UILabel lines;
    [Child("panel/table/time")]          SceneObject go_time;
    [Child("panel/table/time/time")]     Countdown time;
    [Child("Grid/auction")]              Button auction;
    [Child("close")]                     Button close;

    protected Action? putOnCallBack;

    /// <summary>What others show in the chat is not the player's to sell.</summary>
    bool IsOwn => GoodsMode.Instance.AllDic.TryGetValue(pgoods.id, out var held) && held.goodsId == pgoods.goodsId;

    protected abstract bool CanUse { get; }
    protected abstract bool CanTakeOff { get; }
    protected abstract void OnUseClick(SceneObject go);
    protected abstract void OnUnUseBtnClick(SceneObject go);

    public override void Init()
    {
        base.Init();
        (use.onClick, unUse.onClick, auction.onClick, close.onClick) = (OnUseClick, OnUnUseBtnClick, OnAuctionClick, OnClickClose);
    }

    protected override void InitInfo(SysEquipVo row)
    {
        base.InitInfo(row);
        (use.Owner.Active, unUse.Owner.Active, auction.Owner.Active) = (CanUse, CanTakeOff, pgoods.canAuction != 0 && IsOwn);
        // Counts the attributes of the row alone; the special1 lines are not part of the sum.
        lab_fightPoint.text = Word("EquiptTipsView_3900") + CommonPart.Amount(GoodsConst.CalcFightPoint(PlayerConst.GetPKeyValueBySysVo(row.attribute)));
    }

    protected override void ShowMore(SysEquipVo row)
    {
        InitPolishAttr(row);
        // canAuction is both a switch and a time. 0 hides the auction button; with 1600 at time
        // 1000 the player's own piece has the button, and a countdown of 600 seconds beside it.
        bool waits = pgoods.canAuction > ServerTime.Instance.Timestamp;
        go_time.Active = waits;
        if (waits) time.Until(pgoods.canAuction, () =>
        {
            go_time.Active = false;
            // The hidden countdown leaves a gap until the frame is arranged again.
            frame!.Arrange();
        });
    }

    /// <summary>Those of its row: what it has been polished to stands on the page for that.</summary>
    void InitPolishAttr(SysEquipVo row)
    {
        polish.Active = row.special1.Length > 0;
        lines.text = string.Join('\n', EquipFacts.Pairs(row.special1)
            .Select(line => $"{EquipFacts.AttributeName(line[0])}: {VoUtils.GetAttr(line[1], line[0])}"));
    }

    public void OnAuctionClick(SceneObject go)
    {
        // Read before the views close, so that the id does not depend on what closing does to this
        // page.
        uint id = pgoods.id;
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, id);
    }
}
