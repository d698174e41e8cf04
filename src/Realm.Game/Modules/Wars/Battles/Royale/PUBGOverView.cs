/*
 * Shows the prize of a finished round and then moves the player on. Opening it picks the rank or
 * the score page by Mode.IsFinal and starts a countdown of 15 seconds; the button, the keys and
 * the end of the count all lead to Exit. Exit revives the fallen and changes the map, using the
 * round that PUBGMode still holds.
 */
namespace Realm.Game.Modules.Wars.Battles.Royale;

/// <summary>What a round has brought. It leads on by itself: to the next round, or after the final back to town.</summary>
public class PUBGOverView : BaseView<PUBGOverView>
{
    const int Seconds = 15, Idle = -1;
    const uint InTown = 3;

    public override string url => "UI/PUBG/PUBGOverView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("button_exit")]                  Button button_exit;
    [Child("rankReward")]                   SceneObject rankReward;
    [Child("rankReward/rankReward/grid")]   UIGrid rankGrid;
    [Child("rankReward/tips")]              UILabel rankTips;
    [Child("scoreReward")]                  SceneObject scoreReward;
    [Child("scoreReward/scoreReward/grid")] UIGrid scoreGrid;
    [Child("scoreReward/tips")]             UILabel scoreTips;

    readonly SecondBeat time = new(byRealTime: false);
    int exitTime = Idle;

    static PUBGMode Mode => PUBGMode.Instance;

    public override void Init() => button_exit.onClick = _ => Exit();

    public override void HandleAfterOpenView()
    {
        exitTime = Seconds;
        (rankReward.Active, scoreReward.Active) = (Mode.IsFinal, !Mode.IsFinal);
        if (Mode.IsFinal)
        {
            SetRankReward();
            // IsFinal is true only with a known battle, so battleInfo cannot be null here.
            rankTips.text = Word("PUBGOverView_100", Mode.battleInfo!.myRank);
        }
        else
        {
            SetScoreReward();
            scoreTips.text = Word("PUBGOverView_200", Mode.battleInfo?.myScore ?? 0);
        }
    }

    public override void OnEscape() => button_exit.PressByKey();
    public override void OnReturn() => button_exit.PressByKey();

    /// <summary>
    /// Takes the first row whose place is not better than the player's: with rows 1, 3 and 10, rank
    /// 2 gets row 3. This needs rows in ascending order; no match gives drop 0.
    /// </summary>
    public void SetRankReward() => Show(rankGrid, Mode.RankList.Find(static row => row.id >= (Mode.battleInfo?.myRank ?? 0))?.drop ?? 0);
    /// <summary>
    /// Takes the last goal reached: with 100, 500 and 1000, a score of 700 gets 500.
    /// </summary>
    public void SetScoreReward() => Show(scoreGrid, Mode.GoalList.FindLast(static row => row.id <= (Mode.battleInfo?.myScore ?? 0))?.drop ?? 0);

    /// <summary>For scripts, as the next: what the star battlefield pays.</summary>
    public ulong[][]? GetRankReward(SysStarCraftRankReward? vo) => vo == null ? null : BaseDataMgr.instance.GetDropVo(vo.drop)?.drop_list;
    public ulong[][]? GetScoreReward(SysStarCraftGoalReward? vo) => vo == null ? null : BaseDataMgr.instance.GetDropVo(vo.drop)?.drop_list;

    static void Show(UIGrid grid, uint drop) => GoodsCells.Fill(grid, null, DropGoods.Of(drop));

    public override void Update()
    {
        if (exitTime == Idle || !time.IsDue()) return;
        if (exitTime == 0) Exit();
        else button_exit.text = $"{Word("PUBGOverView_300")}{exitTime--}s)";
    }

    public void Exit()
    {
        // Stopped first, so that Update cannot leave a second time.
        exitTime = Idle;
        CloseView();
        if (AppMap.Instance.me is { IsDie: true })
        {
            if (ReviveView.Instance.IsOpened) ReviveView.Instance.CloseView();
            RoleMode.Instance.ReLife(InTown);
        }
        // The check for the dead is switched off, since the revival was requested only a moment
        // ago. After round 1 the way leads to round 2.
        if (Mode.IsFinal) MapMode.Instance.changeScene(MapTypeConst.FirstCityMap, func: PUBGView.OpenAgain, needCheckDie: false);
        else PUBGMode.GoTo((Mode.battleInfo?.round ?? 0) + 1, false);
    }
}
