namespace Realm.Game.Ui;

/// <summary>A question about some goods that the player may ask never to see again, until the program ends.</summary>
public sealed class ConfirmView4 : GoodsDialog<ConfirmView4>
{
    /// <summary>More cells than this are drawn smaller, so that they fit side by side.</summary>
    const float CellsInRow = 4;

    public override string url => "UI/Confirm/ConfirmView4.assetbundle";

    [Child("go_goods")]                UIGrid grid_;
    [Child("go_mode")]                 SceneObject mode;
    [Child("notTips/ckb_danxuan_gou")] UIToggle ckb_danxuan_gou;

    uint[][] goodsid = [];
    string cmd = "";
    ClickCallback? okFun, cancelFun;

    /// <param name="goodsid">Rows of goods id and count.</param>
    /// <param name="cmd">The name by which the question is remembered.</param>
    public void OpenView(uint[][] goodsid, string cmd, ClickCallback? okFun, ClickCallback? cancelFun)
    {
        if (SystemSettingMode.NotTipsList.Contains(cmd))
        {
            okFun?.Invoke();
            return;
        }
        (this.goodsid, this.cmd, this.okFun, this.cancelFun) = (goodsid, cmd, okFun, cancelFun);
        OpenView();
    }

    public override void HandleAfterOpenView() => UpdateInfoView();

    public void UpdateInfoView()
    {
        ckb_danxuan_gou.value = false;
        for (int i = 0; i < Math.Max(goodsid.Length, grid_.Owner.ChildCount); i++)
        {
            var cell = grid_.Owner.Find(i.ToString()) ?? mode.Clone(grid_.Owner);
            (cell.Name, cell.Active) = (i.ToString(), i < goodsid.Length && goodsid[i].Length > 1);
            if (!cell.Active) continue;
            cell.GetOrAdd<ItemContainer>().Show(goodsid[i][0], goodsid[i][1]);
            ViewManager.FindIn<UILabel>(cell, "caption")?.text = GoodsConst.GetItemName(goodsid[i][0], false);
        }
        grid_.Owner.LocalScale = new(CellsInRow / Math.Max(CellsInRow, goodsid.Length));
        grid_.Reposition();
    }

    protected override void OnClickConfirm(SceneObject sender)
    {
        okFun?.Invoke();
        if (okFun != null && ckb_danxuan_gou.value) SystemSettingMode.NotTipsList.Add(cmd);
        CloseView();
    }

    /// <summary>The cross and Escape are a no as well.</summary>
    public override void OnClickClose(object? go)
    {
        cancelFun?.Invoke();
        CloseView();
    }
}
