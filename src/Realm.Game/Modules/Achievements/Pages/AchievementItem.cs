namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>What every row of an achievement shows: its name, what it asks for and what it gives.</summary>
public abstract class AchievementRow<T> : UIEntry<T>
{
    [Child("name")]          UILabel name;
    [Child("desc")]          UILabel desc;
    [Child("reward/reward")] UILabel points;
    [Child("att")]           ItemContainer goods;

    protected int NameWidth => name.width;

    protected void InitSysAchievementVo(SysAchievementVo vo)
    {
        name.text = vo.name;
        desc.text = vo.dec;
        if (vo.title != 0 && BaseDataMgr.instance.GetDataById<SysTitleVo>(vo.title) is { } title)
            desc.text = Word("AchievementItem.WithTitle", vo.dec, title.name);
        points.text = vo.reward.ToString();
        goods.SetActive(vo.item_reward is [_, _, ..]);
        if (vo.item_reward is [var goodsId, var count, ..]) goods.Show(goodsId, count);
    }
}

/// <summary>An achievement with its progress, and the button that claims it.</summary>
public sealed class AchievementItem : AchievementRow<SysAchievementVo>
{
    /// <summary>The count of this group is a quality, not an amount: it is reached or not.</summary>
    static readonly (int Type, int Subtype) BestGear = (3, 18);
    const int RibbonMargin = 38;

    [Child("ready")]  SceneObject ready;
    [Child("item")]   UISprite? ribbon;     // only on the history page
    [Child("slider")] UISlider slider;
    [Child("btnGet")] Button btnGet;
    [Child("isGet")]  SceneObject isGet;
    [Child("open")]   SceneObject open;

    protected override void Init() => btnGet.onClick = OnClickClaim;

    protected override void Show()
    {
        InitSysAchievementVo(data);
        ribbon?.width = NameWidth + RibbonMargin;

        var state = AchievementMode.Instance.StateOf(data);
        ready.Active = btnGet.Owner.Active = state == AchievementState.Claimable;
        isGet.Active = state == AchievementState.Claimed;
        open.Active = state == AchievementState.InProgress;

        var (count, goal) = (data.type, data.subtype) == BestGear ? (0, 1) : (AchievementMode.Instance.CountOf(data), data.condition);
        slider.ShowProgress(state == AchievementState.InProgress ? count : goal, goal);
    }

    void OnClickClaim(SceneObject go) => AchievementControl.Instance.GetReward((uint)data.id);
}

/// <summary>An achievement with the time at which it was reached.</summary>
public sealed class RecentAchievementItem : AchievementRow<RecentAchievement>
{
    [Child("time")] UILabel time;

    protected override void Show()
    {
        InitSysAchievementVo(data.Achievement);
        time.text = TimeUtil.GetTimeYyyymmddHhmmss(data.Time);
    }
}
