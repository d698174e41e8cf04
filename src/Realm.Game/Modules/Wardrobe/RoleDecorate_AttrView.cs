/*
 * Lists the summed attributes of one wardrobe function. OpenView keeps the function's number in
 * showId, and HandleAfterOpenView picks the source of the sum by it and fills the grid.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>What all looks of a page add up to, owned or worn.</summary>
public sealed class RoleDecorate_AttrView : BaseView<RoleDecorate_AttrView>
{
    public override bool IsLazyUI => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]              Button mask;
    [Child("go_root/btn_close")] Button btn_close;
    [Child("go_root/sv_")]       UIScrollView sv_;
    [Child("go_root/sv_/grid")]  UIGrid grid_attr;

    int showId;

    /// <param name="param">The function of the page.</param>
    public override void OpenView(object? param)
    {
        // A param that is not a number leaves showId as it was, so the function asked for last is
        // used again.
        if (int.TryParse(param?.ToString(), out int page)) showId = page;
        OpenView();
    }

    public override void Init() => mask.onClick = btn_close.onClick = OnClickClose;

    public override void HandleAfterOpenView()
    {
        Dictionary<int, int>? sum = showId switch
        {
            Function.Decorations1 => VoUtils.RevertFormatAttr(ClosetMode.Instance.GetTotalProp()),
            Function.Decorations2 => MountMode.AllAttr(),
            Function.Decorations3 => WingMode.AllAttr(),
            Function.Decorations4 => VoUtils.RevertFormatAttr(GetTitleAttrDic()),
            _ => null,
        };
        // A function without a sum of its own, such as Decorations5, closes the view again.
        if (sum == null)
        {
            CloseView();
            return;
        }
        sv_.ResetPosition();
        AttrRow.Fill(grid_attr, sum.Select(pair => (pair.Key, (long)pair.Value, 0L)));
    }

    /// <summary>
    /// Merges the attributes of each title in titleList into one dictionary. An id without a row is
    /// skipped, and without titles the result is empty.
    /// </summary>
    public static Dictionary<uint, uint> GetTitleAttrDic()
    {
        Dictionary<uint, uint> sum = [];
        foreach (uint id in RoleMode.Instance.titleList)
            if (BaseDataMgr.instance.GetDataById<SysTitleVo>(id) is { } title) VoUtils.MergeAttrByArr(StringUtils.GetArrayStringToUInt2(title.attr), sum);
        return sum;
    }
}
