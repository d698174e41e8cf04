/*
 * Opens when StarCraftMode.UpdateResult receives the end of the battle, and draws its figures from
 * the score and rank messages stored in that mode. Opening fills the window once and starts a
 * countdown, which Update lowers at each beat. A press of btn_go or the end of the countdown sends
 * the claim through StarCraftControl. The accepted answer returns as UPDATE_GET, which disables
 * the button and stops the countdown. Closing also takes the player back to the first city map.
 */
namespace Realm.Game.Modules.Wars.Battles.Star;

/// <summary>The end of a star battle: the player's place and chest, and how everybody has done. The chest is claimed by itself after some seconds.</summary>
public class StarCraftOverView : BaseView<StarCraftOverView>
{
    /// <summary>
    /// Idle lies outside the values the countdown passes through, so a stopped countdown cannot be
    /// mistaken for a running one.
    /// </summary>
    const int ClaimSeconds = 6, Idle = -1;

    public override string url => "UI/StarCraft/StarCraftOverView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;

    [Child("my/name")]              UILabel myName;
    [Child("my/num")]               UILabel myNum;
    [Child("my/rank")]              UISprite myRank;
    [Child("my/job")]               UILabel myJob;
    [Child("my/lvl")]               UILabel myLvl;
    [Child("my/score")]             UILabel myScore;
    [Child("name")]                 UILabel itemName;
    [Child("item")]                 ItemContainer item;
    [Child("btn_go")]               Button btn_go;
    [Child("rank/scrollview/grid")] UIGrid grid;
    [Child("btnclose")]             Button btnclose;

    readonly SecondBeat time = new(byRealTime: false);
    float downTime = ClaimSeconds;

    static StarCraftMode Mode => StarCraftMode.Instance;

    public override void Init()
    {
        btn_go.onClick = static _ => StarCraftControl.Instance.Request6();
        btnclose.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    /// <summary>
    /// Countdown and button are set anew at each opening, because an earlier claim leaves them idle
    /// and disabled.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        downTime = ClaimSeconds;
        btn_go.isEnabled = true;
        btn_go.text = $"{Word("StarCraftOverView_300")}{ClaimSeconds})";
    }

    /// <summary>
    /// Only the accepted claim matters here. Rank and score updates that arrive while the window is
    /// open do not redraw it.
    /// </summary>
    public override void DataUpdated(object sender, int code)
    {
        if (code != StarCraftMode.UPDATE_GET) return;
        btn_go.isEnabled = false;
        btn_go.text = Word("StarCraftOverView_200");
        downTime = Idle;
    }

    public override void OnClickClose(object? go)
    {
        CloseView();
        MapMode.Instance.changeScene(MapTypeConst.FirstCityMap);
    }

    public override void OnEscape() => btnclose.PressByKey();
    public override void OnReturn() => btn_go.PressByKey();

    public void UpdateInfo()
    {
        uint score = Mode.score?.myScore ?? 0;
        myName.SetLiteral(MeVo.instance.Name ?? "");
        myJob.text = PlayerConst.GetJobName(MeVo.instance.job, MeVo.instance.ChangeJobLevel);
        myScore.text = $"{score:N0}";
        ShowPlace(Mode.rank?.myRank ?? 0, myRank, myNum);
        // Below the first goal GoalOf gives -1, for which ElementAtOrDefault yields null; title
        // and item name then stay empty and the item shown is 0.
        var goal = Mode.ScoreList.ElementAtOrDefault(Mode.GoalOf(score));
        myLvl.text = goal?.title ?? "";
        itemName.text = BaseDataMgr.instance.GetDataById<SysItemVo>(goal?.drop ?? 0)?.name ?? "";
        item.Show(goal?.drop ?? 0, 1);
        grid.Fill<RankLine, PBattleRank>(Mode.rank?.battleRanks ?? []);
    }

    /// <summary>The first three have a medal in place of the number.</summary>
    static void ShowPlace(uint place, UISprite medal, UILabel number)
    {
        // The cast to byte loses nothing, as the place is at most 3 here.
        string sprite = place <= 3 ? UIUtils.GetRankSpriteName((byte)place) : "";
        medal.Owner.Active = sprite != "";
        if (sprite != "") medal.spriteName = sprite;
        number.text = sprite != "" ? "" : $"{place}";
    }

    public override void Update()
    {
        // From 6 the beats show 5, 4, 3, 2 and 1; the sixth reaches 0 and claims. Idle is set
        // before the request, so the countdown sends it once.
        if (downTime == Idle || !time.IsDue()) return;
        if (--downTime > 0)
        {
            btn_go.text = $"{Word("StarCraftOverView_500")}{downTime})";
            return;
        }
        downTime = Idle;
        btn_go.text = Word("StarCraftOverView_400");
        StarCraftControl.Instance.Request6();
    }

    sealed class RankLine : UIEntry<PBattleRank>
    {
        [Child("name")]  UILabel name;
        [Child("rank")]  UISprite rank;
        [Child("num")]   UILabel num;
        [Child("job")]   UILabel job;
        [Child("score")] UILabel score;
        [Child("lvl")]   UILabel lvl;
        [Child("mine")]  SceneObject mine;

        protected override void Show()
        {
            // The first extra number is the score; a line without extras counts as 0.
            uint points = data.extra.ElementAtOrDefault(0);
            name.SetLiteral(data.name);
            ShowPlace(data.rank, rank, num);
            // The standings tell the first job only; whoever has fought is still here.
            job.text = PlayerConst.GetJobName(data.job, AppMap.Instance.GetPlayer($"{data.id}")?.PlayerVo?.ChangeJobLevel ?? 0);
            score.text = $"{points:N0}";
            lvl.text = Mode.ScoreList.ElementAtOrDefault(Mode.GoalOf(points))?.title ?? "";
            mine.Active = data.id == MeVo.instance.Id;
        }
    }
}
