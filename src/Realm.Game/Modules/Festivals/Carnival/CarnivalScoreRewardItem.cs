/*
 * Draws one star prize as not reached, waiting or taken, worked out anew in Show from
 * CarnivalModel. A prize for 30 stars waits from MyStar 30 on, until CheckIsCollect finds 30 among
 * the claimed ones.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>A prize for so many stars. A tap claims it when they are there, and explains it before and after.</summary>
public sealed class CarnivalScoreRewardItem : UIEntry<SysCarnivalReward>
{
    const string Shine = "10034";

    [Child("need_score")] UILabel m_scoreNeed;
    [Child("icon")]       ItemContainer m_icon;
    [Child("claim")]      Button m_itemBtn;
    [Child("canCollect")] EffectSlot m_canCollect;
    [Child("get")]        SceneObject m_finishObj;

    protected override void Init() => m_itemBtn.onClick = _ => CarnivalControl.Instance.GetStarReward(data.stars);

    protected override void Show()
    {
        bool taken = CarnivalModel.Instance.CheckIsCollect(data.stars), waits = !taken && CarnivalModel.Instance.MyStar >= data.stars;
        m_scoreNeed.text = $"{data.stars}";
        m_icon.Show(data.goods.ElementAtOrDefault(0), data.goods.ElementAtOrDefault(1));
        m_icon.IsGray = taken;
        // The icon takes clicks exactly when the claim button is hidden, so a tap has one meaning.
        m_icon.SetClickEventViable(!waits);
        m_itemBtn.SetActive(waits);
        m_finishObj.Active = taken;
        m_canCollect.Show(Shine, waits);
    }
}
