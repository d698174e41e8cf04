/*
 * Counts the player's score from damage during the fight and shows the goods of the band it lies
 * in. Both UpdateScore methods change m_curScore first and touch the labels only once the view is
 * built, so blows struck earlier are kept and HandleAfterOpenView shows them. Inspiration comes
 * from ChallengeTheLordsModel, at opening and on UPDATE_INSPIRENUM.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>The fight against a lord: what the player has scored in it, what that pays, and the way to inspiration.</summary>
public sealed class ChallengeLordsBattleView : FoldingBattleView<ChallengeLordsBattleView>
{
    const float DamagePerPoint = 100;
    const int RateOfInspiration = 10, FirstPrice = 50, NextPrice = 100, UsualMost = 5;

    [Child("container/container/score")]                     UILabel m_score;
    [Child("container/container/inspire_btn")]               Button m_inpireBtn;
    [Child("container/container/inspire_btn/inspire_count")] UILabel m_damageAdd;
    [Child("container/container/inspire_btn/label (1)")]     UILabel m_inspireCost;
    [Child("container/container/inspire_btn/disable")]       SceneObject soldOut;
    [Child("container/container/list/sv_")]                  UIScrollView sv_;
    [Child("container/container/list/sv_/grid_")]            UIGrid grid_;
    [Child("container/container/temp_goods")]                SceneObject temp_goods;
    [Child("container/container/none")]                      SceneObject none;

    /// <summary>
    /// Kept with its fraction and cut to a whole number for show: two blows of 250 damage make 2.5
    /// and then 5, shown as 2 and 5.
    /// </summary>
    float m_curScore;
    List<SysChallengeLordRewardFightVo> awardList = [];

    static ChallengeTheLordsModel Model => ChallengeTheLordsModel.Instance;

    public override bool TryOpen(BattleView battle)
    {
        // When the base refuses to open, the quest panel must stay as it is.
        if (!base.TryOpen(battle)) return false;
        // Quests wait outside.
        if (MainLeftView.Instance.IsOpened) MainLeftView.Instance.CloseView();
        return true;
    }

    public override void Init()
    {
        base.Init();
        temp_goods.Active = false;
        m_inpireBtn.onClick = _ => InspireView.Instance.OpenView();
    }

    public override void AfterInit()
    {
        base.AfterInit();
        awardList = BaseDataMgr.instance.GetDataListByType<SysChallengeLordRewardFightVo>();
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // It may open after the first blow.
        m_score.text = $"{(long)m_curScore:N0}";
        // Calls the overload that takes a band, which draws without comparing, as there is no
        // earlier score to compare with.
        ShowAward(BandOf((long)m_curScore));
        ShowInspireInfo();
        // The answer runs through the model's UpdateRankInfo, which also sets the inspiration
        // numbers and so refreshes them here.
        ChallengeTheLordsControl.Instance.GetRankInfo(2);
    }

    public override void HandleBeforeCloseView()
    {
        // These two windows belong to the fight and must not outlive this view.
        DamageinfoView.Instance.CloseView();
        InspireView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChallengeTheLordsModel.UPDATE_INSPIRENUM) ShowInspireInfo();
    }

    // ---- the score

    /// <summary>A blow at the lord.</summary>
    public void UpdateScore(long damage)
    {
        float old = m_curScore;
        m_curScore = damage / DamagePerPoint + old;
        // The score is already counted here; before the view is built there are no labels to write
        // to.
        if (!isInited) return;
        m_score.text = $"{(long)m_curScore:N0}";
        ShowAward((long)old, (long)m_curScore);
    }

    /// <summary>A new fight begins.</summary>
    public void UpdateScore(ChallengeLordPersonalScoreMsg_127_10 msg)
    {
        // The message's contents are not read: its arrival is the sign to start from 0.
        m_curScore = 0;
        if (!isInited) return;
        m_score.text = "0";
        ShowAward(0, 0);
    }

    /// <summary>
    /// Both ends belong to the band: one of 0 to 99 holds 99 but not 100. The first matching row
    /// wins, rows with fewer than two numbers are passed over, and a score outside the bands gives
    /// null.
    /// </summary>
    SysChallengeLordRewardFightVo? BandOf(long score) => awardList.Find(row => row.damage is [var low, var high, ..] && low <= score && score <= high);

    /// <summary>The goods change only with the band that the score has reached.</summary>
    public void ShowAward(long old, long score)
    {
        var band = BandOf(score);
        // The pair (0, 0) forces a draw, since at a new start the band of 0 equals itself and the
        // goods of the last fight would stay. Otherwise a blow within the same band leaves the
        // goods and their scroll position alone.
        if ((old, score) == (0, 0) || BandOf(old) != band) ShowAward(band);
    }

    void ShowAward(SysChallengeLordRewardFightVo? band)
    {
        sv_.ResetPosition();
        // Without a band the grid is filled from an empty list, and the none sign takes its place.
        GoodsCells.Fill(grid_, temp_goods, LordRewards.Goods(band?.show ?? []));
        none.Active = band == null;
    }

    // ---- inspiration

    public void ShowInspireInfo() => ShowInspiration(Model.inspireNum, Model.inspireMaxNum);

    /// <summary>For scripts.</summary>
    public uint InspireCurNum { set => ShowInspiration(value, UsualMost); }

    /// <summary>
    /// The model's path passes the server's maximum, the setter for scripts passes UsualMost.
    /// </summary>
    void ShowInspiration(uint count, uint most)
    {
        if (!isInited) return;
        // A count of 3 shows 30%. The price is 50 while the count is 0 and 100 from then on.
        m_damageAdd.text = $"{count * RateOfInspiration}%";
        m_inspireCost.text = $"{(count == 0 ? FirstPrice : NextPrice)}";
        soldOut.Active = count == most;
    }
}
