namespace Realm.Game.Modules.Growth;

/// <summary>Explains a soul. For now the detail window shows it, or a line names one that is no item.</summary>
[Unbuilt]
public class YuLingItemTip : BaseView<YuLingItemTip>
{
    public void InitOpenView(uint goodsid, uint id, bool canUse)
    {
        if (BaseDataMgr.instance.getGoodsVo(goodsid) != null) TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsid));
        else if (BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsid) is { } soul)
            TextTipsView.Instance.openView(GoodsConst.GetItemColorName(soul.name, (int)soul.color), PopupRule.B_ManualRule);
    }
}
