namespace Realm.Game.Ui.Tips;

/// <summary>
/// What the two windows about an activity share. Each opens with a layout of its own, unless another window has written its block
/// into itself and given it that object.
/// </summary>
public abstract class ActivitySheet<T> : BaseView<T> where T : class, new()
{
    /// <summary>In the place of opening hours: it is open all day.</summary>
    const string AllDay = "0";

    public override ViewLayer layerType => gameObject is { } own && !ViewTree.Holds(own) ? ViewLayer.NoneLayer : ViewLayer.HighLayer;
    public override bool IsLazyUI => true;
    public override bool waiting => false;

    protected SysDailyActivityVo? CurDailyActivityVo;
    protected SysCrontabActivity? CurCrontabActivityVo;
    protected string m_name = "", m_desc = "", m_iconID = "", m_info = "", m_rewards = "";
    protected int m_taskID, m_each, m_limit;

    /// <summary>Without a cross it is a fixed part of another window, and goes only with that.</summary>
    protected bool IsDocked => FindChild("btn_close") == null;
    protected bool IsAllDay => m_info == AllDay;
    protected SysGuideLimitVo? Rule => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>((uint)m_taskID);

    public void openViewByVO(SysDailyActivityVo vo, float clickX = 0, float clickY = 0)
    {
        (CurDailyActivityVo, CurCrontabActivityVo) = (vo, null);
        (m_name, m_desc, m_iconID, m_info, m_rewards, m_taskID, m_each) = (vo.name, vo.des, vo.icon, vo.info, vo.rewards, vo.id, vo.each);
        m_limit = ExperienceMode.Instance.Infos.GetValueOrDefault((uint)vo.unikey) is { totalTimes: > 0 and var total } ? total : vo.limit;
        OpenView();
    }

    public void openViewByVO(SysCrontabActivity vo, float clickX = 0, float clickY = 0)
    {
        (CurDailyActivityVo, CurCrontabActivityVo) = (null, vo);
        (m_name, m_desc, m_iconID, m_info, m_rewards) = (vo.name, vo.des, vo.icon, vo.instruction, vo.rewards);
        (m_taskID, m_each, m_limit) = ((int)vo.id, vo.each, 0);
        OpenView();
    }

    // Inside another window it has no layer, and would not get the keys.
    public override void Init()
    {
        if (!IsDocked) gameObject!.ClosesOnEscape(CloseView, OnReturn);
    }

    protected void ShowRewards(UIScrollView list, UIGrid grid)
    {
        grid.Fill<GoodsKindItem, int>(StringUtils.GetStringToInt(m_rewards));
        list.ResetPosition();
    }
}

/// <summary>A kind of goods in a list, without a count.</summary>
public sealed class GoodsKindItem : UIEntry<int>
{
    [Child("item")] ItemContainer item;

    protected override void Show() => item.Show((uint)data);
}
