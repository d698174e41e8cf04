/*
 * Lists the players' arena scores page by page, with a button that switches between the running
 * season and the last one. Setting CurType starts again at page 1 and asks ArenaMode for it;
 * scrolling to the end asks again through requestData. The data arrives in ArenaMode, whose two
 * score events make UpdateArenaMainView redraw the header and the rows. Paging state (CurPage,
 * CurPageSum, isReset) lives in ArenaMode and not in this window.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Everybody's score, in this season or the last one.</summary>
public sealed class ArenaDanRankView : BaseView<ArenaDanRankView>
{
    const int Current = 0, Last = 1;

    public override bool IsLazyUI => true;

    [Child("Background/background")] Button background;
    [Child("btn_close")]             Button btn_close;
    [Child("title/label")]           UILabel titleName;
    [Child("btn_Chagne")]            Button btn_Chagne;
    [Child("mePos")]                 UILabel mePos;
    [Child("meScore")]               UILabel meScore;
    [Child("time")]                  UILabel time;
    [Child("time/desc")]             UILabel timeCaption;
    [Child("RankListPanel")]         UIScrollView list;
    [Child("RankListPanel/Grid")]    UIGrid grid;
    [Child("None")]                  EmptyNote none;
    [Child("ts")]                    SceneObject hint;

    int _curtype;

    static ArenaMode Mode => ArenaMode.Instance;

    public int CurType
    {
        get => _curtype;
        set
        {
            // Any value is stored, but only 0 and 1 fetch something. The page has to go back to 1
            // before the fetch, or the new list would be asked for from where the old one stood.
            _curtype = value;
            if (value is not (Current or Last)) return;
            (Mode.CurPage, Mode.isReset) = (1, true);
            FetchPage();
        }
    }

    void FetchPage()
    {
        if (CurType == Last) Mode.ApplyArenaLastRankingInfo();
        else Mode.ApplyArenaRankingInfo();
    }

    public void OpenView(int type)
    {
        // The list is asked for before the window opens. HandleAfterOpenView draws the header from
        // what Mode holds by then, and the score event draws it again with the rows.
        CurType = Current;
        OpenView();
    }

    public override void Init()
    {
        hint.Active = false;
        background.onClick = btn_close.onClick = _ => CloseView();
        btn_Chagne.onClick = OnChange;
        list.onReachedEnd = requestData;
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateArenaMainView);
    public override void HandleAfterOpenView() => ChangeViewInfo();

    public void OnChange(SceneObject go)
    {
        // Switches between the two: 0 becomes 1, and 1 becomes 0. The scroll position goes back
        // too, as it belonged to the other list.
        CurType = CurType < Last ? Last : Current;
        list.ResetPosition();
    }

    public void UpdateArenaMainView(object sender, int code)
    {
        // Mode raises other codes as well; only those of the two score lists concern this window.
        if (code is not (ArenaMode.UPDATE_HeroesScoreRank or ArenaMode.UPDATE_HeroesScoreRankLast)) return;
        ChangeViewInfo();
        UpdateItems();
    }

    public void ChangeViewInfo()
    {
        bool last = CurType != Current;
        titleName.text = Word(last ? "ArenaDanRankView_400" : "ArenaDanRankView_300");
        btn_Chagne.text = Word(last ? "ArenaDanRankView_200" : "ArenaDanRankView_100");
        timeCaption.text = Word(last ? "ArenaDanRankView_600" : "ArenaDanRankView_500");
        // Zero stands for having no place or no score, and is written as two dashes.
        var (pos, score) = last ? (Mode.LastMePos, Mode.LastMeScore) : (Mode.MePos, Mode.MeScore);
        (mePos.text, meScore.text) = (pos == 0 ? "--" : $"{pos}", score == 0 ? "--" : CommonPart.Amount(score));
        // Reckoned in long, so that an end already past comes out negative: an end at 100 and a
        // clock at 160 give -60, and the text for a finished season is shown.
        long left = (long)Mode.myArenaVo.seasonTime - ServerTime.Instance.Timestamp;
        time.text = last ? Mode.LastEndTime == 0 ? "--" : $"{TimeUtil.GetTimeMMDD(Mode.LastStartTime)} - {TimeUtil.GetTimeMMDD(Mode.LastEndTime)}"
            : left <= 0 ? Word("ArenaDanRankView_700") : TimeUtil.GetTimeDdHhmmss2((int)left);
    }

    public void UpdateItems()
    {
        grid.Fill<ScoreItem, PHeroesScoreRank>(Mode.HeroesScoreRankList);
        none.text = Word(CurType == Last ? "ArenaDanRankView.NoSeason" : "ArenaDanRankView.Empty");
        none.Show(Mode.HeroesScoreRankList.Count == 0);
    }

    /// <summary>The list has been scrolled to its end.</summary>
    public void requestData()
    {
        // Nothing is asked for unless isReset is set and pages remain: on page 3 of 3 the scroll
        // has no effect.
        if (!Mode.isReset || Mode.CurPage >= Mode.CurPageSum) return;
        FetchPage();
    }

    sealed class ScoreItem : UIEntry<PHeroesScoreRank>
    {
        [Child("")]     RankRow row;
        [Child("Icon")] UISprite icon;
        [Child("Dan")]  UILabel grade;

        protected override void Show()
        {
            row.Show((int)data.pos, ArenaMode.GetChallengerName(1, data.id, data.name), data.score, mine: data.id == MeVo.instance.Id);
            // The field rank holds a grade here, while the place in the list is pos. A value
            // outside 1 to 7 gives an empty name and no icon.
            var info = ArenaMainView.GetDanInfo(data.rank);
            icon.spriteName = info.Icon;
            info.WriteTo(grade);
        }
    }
}
