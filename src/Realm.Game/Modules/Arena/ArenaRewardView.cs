/*
 * Shows arena rewards on two pages that share one grid: the daily pay of each grade and the
 * season's pay by ladder place. CurType chooses the page, and Redraw must follow each change of
 * it, since it rewinds the scroll, fills the header and rebuilds the rows. The reward tables are
 * read once in Init, while the player's own grade, place and score are read from ArenaMode at each
 * redraw. UpdateItems turns either table into Band rows, which BandItem draws.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>What each grade pays a day, and what the places of the season's ranking pay at its end.</summary>
public sealed class ArenaRewardView : BaseView<ArenaRewardView>
{
    const int Daily = 0, Season = 1, RowsInView = 3;
    const float ScrollDelay = 0.1f;

    public override bool IsLazyUI => true;

    [Child("Background/background")]      Button background;
    [Child("btn_close")]                  Button btn_close;
    [Child("title/label")]                UILabel titleName;
    [Child("EveryDayReward")]             SceneObject EveryDayReward;
    [Child("EveryDayReward/pos")]         UILabel MeLastPos;
    [Child("EveryDayReward/reward")]      UILabel MeLastReward;
    [Child("EveryDayReward/reward/icon")] UISprite MeLastRewardIcon;
    [Child("SeasonReward")]               SceneObject SeasonReward;
    [Child("SeasonReward/pos")]           UILabel MePos;
    [Child("SeasonReward/time")]          UILabel EndTime;
    [Child("btn_Chagne")]                 Button btn_Chagne;
    [Child("RankListPanel")]              UIScrollView sc;
    [Child("RankListPanel/Grid")]         UIGrid grid;

    /// <summary>
    /// One row of either page. Grade is set on the daily page and Places on the season page, never
    /// both. First is the best place that a season row covers; it is 0 for the top row and for all
    /// daily rows.
    /// </summary>
    sealed record Band(SysArenaRank? Grade, SysFightReward? Places, int First, bool Mine);

    List<SysFightReward> FightRewardVoList = [];
    List<SysArenaRank> ArenaRankVoList = [];

    public int CurType { get; set; }

    static ArenaMode Mode => ArenaMode.Instance;

    public void OpenView(int type)
    {
        // Set before opening, because HandleAfterOpenView draws whichever page CurType names.
        CurType = Daily;
        OpenView();
    }

    public override void Init()
    {
        FightRewardVoList = BaseDataMgr.instance.GetDataListByType<SysFightReward>();
        // The highest id comes first, so the list runs from the top grade down. ChangeViewInfo
        // also relies on this when it takes the first row for a player without a last grade.
        ArenaRankVoList = [.. BaseDataMgr.instance.GetDataListByType<SysArenaRank>().OrderByDescending(row => row.id)];
        background.onClick = btn_close.onClick = _ => CloseView();
        btn_Chagne.onClick = OnChange;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void AfterInit()
    {
        base.AfterInit();
        // The places are told on the ladder; a script may show them here, too.
        btn_Chagne.Owner.Active = false;
    }

    public override void HandleAfterOpenView() => Redraw();

    public void OnChange(SceneObject go)
    {
        CurType = CurType == Daily ? Season : Daily;
        Redraw();
    }

    void Redraw()
    {
        sc.ResetPosition();
        ChangeViewInfo();
        UpdateItems();
    }

    public void ChangeViewInfo()
    {
        bool season = CurType != Daily;
        (EveryDayReward.Active, SeasonReward.Active) = (!season, season);
        btn_Chagne.text = Word(season ? "ArenaRewardView_200" : "ArenaRewardView_100");
        titleName.text = Word(season ? "ArenaRewardView_400" : "ArenaRewardView_300");
        if (season)
        {
            // Place 0 means that the player is not on the ladder.
            MePos.text = Mode.MePos == 0 ? "--" : $"{Mode.MePos}";
            ShowSeasonTime();
            return;
        }
        byte last = Mode.myArenaVo.LastDan;
        if (last == 0) MeLastPos.text = "--";
        else ArenaMainView.GetDanInfo(last).WriteTo(MeLastPos);
        // Without a grade from last season the first row, the one with the highest id, lends its
        // icon, and the amount below is written as 0.
        var grade = last == 0 ? ArenaRankVoList.FirstOrDefault() : ArenaRankVoList.Find(row => row.id == last);
        // A missing row, an empty reward list or goods id 0 ends here, and the icon and amount
        // keep what they showed before.
        if (DropGoods.Of(grade?.daily_award ?? 0).FirstOrDefault() is not (not 0, var count) reward) return;
        MeLastRewardIcon.SetItemIcon(GoodsConst.GetIcon(reward.Goods));
        MeLastReward.text = last == 0 ? "0" : CommonPart.Amount(count);
    }

    /// <summary>
    /// The subtraction is done in long so that a season already over gives a negative number
    /// instead of wrapping round. Max then makes it 0: an end at 100 with the clock at 160 gives
    /// -60, shown as zero time left.
    /// </summary>
    public void ShowSeasonTime() =>
        EndTime.text = TimeUtil.GetTimeDdHhmmss2((int)Math.Max(0, (long)Mode.myArenaVo.seasonTime - ServerTime.Instance.Timestamp));

    public void UpdateItems()
    {
        List<Band> bands = CurType == Daily
            ? ArenaRankVoList.ConvertAll(grade => new Band(grade, null, 0, grade.id == Mode.myArenaVo.dan))
            : [.. FightRewardVoList.Select((row, place) =>
            {
                // Each row stores only its last place, so the first one comes from the row before;
                // this needs the table in ascending order of rank. With ranks 1, 3 and 10 the rows
                // start at 0, 2 and 4, and a player in place 5 belongs to the third, 4 to 10.
                int first = place == 0 ? 0 : FightRewardVoList[place - 1].rank + 1;
                return new Band(null, row, first, Mode.MePos != 0 && first <= Mode.MePos && Mode.MePos <= row.rank);
            })];
        grid.Fill<BandItem, Band>(bands);
        // Finds the row to scroll to. No own row gives -1, which becomes 0. The upper bound keeps
        // the last three rows filling the view: of 10 bands, own row 9 scrolls to 7. The inner Max
        // stops that bound from falling below 0 with fewer than three rows, for which Clamp would
        // throw.
        int own = Math.Clamp(bands.FindIndex(band => band.Mine), 0, Math.Max(0, bands.Count - RowsInView));
        Opening.After(ScrollDelay, () => grid.Owner.GetOrAdd<UIList>().ScrollTo(own));
    }

    sealed class BandItem : UIEntry<Band>
    {
        [Child("Item1")]         SceneObject daily;
        [Child("Item1/posIcon")] UISprite gradeIcon;
        [Child("Item1/pos")]     UILabel grade;
        [Child("Item1/num")]     UILabel score;
        [Child("Item1/reward")]  RewardRow dailyReward;
        [Child("Item1/tips")]    SceneObject isMine;
        [Child("Item2")]         SceneObject season;
        [Child("Item2/pos")]     UILabel places;
        [Child("Item2/reward")]  RewardRow seasonReward;
        [Child("Item2/tips")]    SceneObject isMyPlace;

        /// <summary>
        /// The prefab holds both layouts, and rows may be reused between pages, so both are
        /// switched on or off at each fill.
        /// </summary>
        protected override void Show()
        {
            (daily.Active, season.Active) = (data.Grade != null, data.Places != null);
            (isMine.Active, isMyPlace.Active) = (data.Mine, data.Mine);
            if (data.Grade is { } row)
            {
                var info = ArenaMainView.GetDanInfo(row.id);
                gradeIcon.spriteName = info.Icon;
                info.WriteTo(grade);
                score.text = $"{Mode.MeScore}/{row.rank_score}";
                dailyReward.Show(DropGoods.Of(row.daily_award));
            }
            else if (data.Places is { } band)
            {
                // First is 0 only for the top row, whose text names its last place alone; the
                // others name a range, such as 4 and 10.
                places.text = data.First == 0 ? Word("ArenaRewardView_500", band.rank) : Word("ArenaRewardView_600", data.First, band.rank);
                seasonReward.Show(DropGoods.Of((uint)band.rank_award));
            }
        }
    }
}
