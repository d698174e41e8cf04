namespace Realm.Game.Modules.Achievements.Pages;

/// <summary>What every row of an achievement shows: its name, what it asks for and what it gives.</summary>
public abstract class AchievementRow<T> : UIEntry<T>
{
    [Child("name")]          UILabel name;
    [Child("desc")]          UILabel desc;
    [Child("reward/reward")] UILabel points;
    [Child("att")]           ItemContainer goods;
    [Child("att/att")]       UILabel goodsCount;

    protected int NameWidth => name.width;

    protected void ShowTexts(SysAchievementVo vo)
    {
        name.text = vo.name;
        desc.text = vo.dec;
        if (vo.title != 0 && BaseDataMgr.instance.GetDataById<SysTitleVo>(vo.title) is { } title)
            desc.text = Word("AchievementItem.WithTitle", vo.dec, title.name);
        points.text = vo.reward.ToString();
        goods.SetActive(vo.item_reward is [_, _, ..]);
        if (vo.item_reward is not [var goodsId, var count, ..]) return;
        goods.Show(goodsId);
        goodsCount.text = $"{count:#,0}";
    }
}

/// <param name="Claim">Gets the id when the row's button is clicked.</param>
public sealed record AchievementOffer(SysAchievementVo Achievement, Action<uint> Claim);

/// <summary>An achievement with its progress, and the button that claims it.</summary>
public sealed class AchievementItem : AchievementRow<AchievementOffer>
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

    uint shownId;

    protected override void Init() => btnGet.onClick = OnClickClaim;

    protected override void Show() => Show(data.Achievement);

    public void Show(SysAchievementVo vo)
    {
        shownId = (uint)vo.id;
        ShowTexts(vo);
        ribbon?.width = NameWidth + RibbonMargin;

        var state = AchievementMode.Instance.StateOf(vo);
        ready.Active = btnGet.Owner.Active = state == AchievementState.Claimable;
        isGet.Active = state == AchievementState.Claimed;
        open.Active = state == AchievementState.InProgress;

        var (count, goal) = (vo.type, vo.subtype) == BestGear ? (0, 1) : (AchievementMode.Instance.CountOf(vo), vo.condition);
        slider.ShowProgress(state == AchievementState.InProgress ? count : goal, goal);
    }

    void OnClickClaim(SceneObject go) => data.Claim(shownId);
}

/// <summary>An achievement with the time at which it was reached.</summary>
public sealed class RecentAchievementItem : AchievementRow<PKeyValue>
{
    [Child("time")] UILabel time;

    protected override void Show()
    {
        ShowTexts(AchievementMode.Find(data.key)!);
        time.text = TimeUtil.GetSaidTime(data.val);
    }
}
