/*
 * Shows the festival monster's remaining visits, its closing time and its possible rewards, and
 * takes the player to its map. NewYearActivityMode holds the server's answer in cacheMsg_monster,
 * which is null until there is one, and UPDATE_Monster_Info draws that part again through
 * ShowInfo. The rewards are filled once per opening, and the clock is repeated by ShowEndTime.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The festival monster: how often one may still go there, what its score brings, and the way there, alone or with the team.</summary>
public sealed class NewYear_MonsterView : BaseView<NewYear_MonsterView>
{
    public override int panelID => Function.FestivalMonster;
    public override bool IsLazyUI => true;

    [Child("time/lab_endTime")]            UILabel lab_time;
    [Child("btn_go")]                      Button btn_go;
    [Child("list/sv_")]                    UIScrollView sv_;
    [Child("list/sv_/grid_")]              UIGrid grid_;
    [Child("lab_desc")]                    UILabel lab_desc;
    [Child("go_times/lab_timesK")]         UILabel lab_timesK;
    [Child("go_nextTime/lab_nextTimeV")]   UILabel lab_nextTimeV;

    CentredStrip strip = null!;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init()
    {
        btn_go.onClick = OnGoBtnClick;
        strip = new(sv_, grid_);
    }

    /// <summary>
    /// Takes the description from the festival row for this page with type 1; without such a row
    /// the label is empty.
    /// </summary>
    public override void DisposeLangText() =>
        lab_desc.text = Mode.GetCfg(static row => row is { guide_id: Function.FestivalMonster, type: 1 })?.desc ?? "";

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        Opening.Repeat(1, 1, 0, ShowEndTime);
        ShowEndTime();
        ShowInfo();
        ShowAwardList(Mode.GetNewYearMonsterAward());
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == NewYearActivityMode.UPDATE_Monster_Info) ShowInfo();
    }

    public void ShowEndTime() => lab_time.text = Word("NewYear_MonsterView_400", Countdown.Clock(Mode.GetNewYearMonsterRemainTime()));

    public void ShowInfo()
    {
        var monster = Mode.cacheMsg_monster;
        // No answer yet and no visits left both disable the button. The next line tells them
        // apart, with a text of its own for null, for visits left and for none left.
        btn_go.isEnabled = monster is { remainTimes: not 0 };
        btn_go.text = Word(monster == null ? "NewYear_MonsterView_1400" : btn_go.isEnabled ? "NewYear_MonsterView_1000" : "NewYear_MonsterView_1100");
        lab_timesK.text = monster == null ? Word("NewYear_MonsterView_1200", 0) : Word("NewYear_MonsterView_900", monster.remainTimes);
        lab_nextTimeV.text = monster == null ? Word("NewYear_MonsterView_1300") : "";
    }

    public void ShowAwardList(List<uint>? list)
    {
        strip.Reset();
        // The rewards are bare goods ids, so each is given a count of 1 to suit the cell. A null
        // list leaves the strip empty.
        strip.Fill<GoodsCell, (uint, ulong)>([.. (list ?? []).Select(static goods => (goods, 1ul))]);
        if (strip.CanMove) strip.MoveTo(strip.MaxX);
    }

    public void OnGoBtnClick(SceneObject go)
    {
        uint map = Mode.GetMonsterActSceneId();
        // Without a map there is nowhere to go, and the click has no effect.
        if (map == 0) return;
        // A player without a team goes alone after confirming. A leader sends the request for the
        // team with no question asked, and other members are refused, because the leader decides
        // where the team goes.
        if (TeamMode.Instance.MyTeamInfo == null)
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("NewYear_MonsterView_100"), ConfirmCommands.SELECT_ONE,
                () => MapMode.Instance.changeScene(map), "", null, "");
        else if (TeamMode.Instance.IsLeader()) TeamControl.Instance.IntoMap(map, 0);
        else MessageManager.ShowError(Word("NewYear_MonsterView_200"));
    }
}
