/*
 * Shows the clock and the kill count during a run, then a success or failure panel with its own
 * countdown. The model's codes arrive in DataUpdatedWithParam, which opens a panel and starts its
 * counter; Update lowers it with each beat of time. Clicks, keys and an expired counter end in
 * OnExitClick, which closes the window and asks to quit the dungeon, and continuing also hands
 * OpenMaterialView to MapMode. CloseView puts the counters back to None, which means not running.
 */
namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>Clock and kills in a material dungeon, and its two endings, each of which leads out after ten seconds.</summary>
public sealed class MaterialsCopyBattleView : CountingBattleView<MaterialsCopyBattleView>
{
    const int None = -1, ResultSeconds = 10, RewardCells = 7, ReopensFromLevel = 80, NameStart = 2;

    /// <summary>
    /// Return would otherwise quit the dungeon in the middle of a fight, as OnReturn leads to
    /// OnContinueClick.
    /// </summary>
    public override bool IgnoresKeys => !ShowsResult;

    [Child("panel/info/cur")]          UILabel killed;
    [Child("panel/info/max")]          UILabel monsters;
    [Child("panel/info/mon_wave")]     SceneObject wave;
    [Child("fail/button_exit")]        Button btn_exit;
    [Child("fail/button_reTry")]       Button btn_retry;
    [Child("success/reward")]          UIGrid rewards;
    [Child("success/button_continue")] Button btn_continue;

    readonly SecondBeat time = new(byRealTime: false);
    int timeLeft = None, successGoOnTimeLeft = None, failExitTimeLeft = None, AllMonCount;
    /// <summary>The window that continuing leads back to.</summary>
    int UIGuideConstId = Function.MaterialDungeon;

    public override void Init()
    {
        base.Init();
        btn_exit.onClick = OnExitClick;
        btn_retry.onClick = btn_continue.onClick = OnContinueClick;
        wave.Active = fail.Active = success.Active = false;
        rewards.arrangement = GridArrangement.HorizontalCentered;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MaterialCopyModel.Instance, DataUpdatedWithParam);
        CopyClearManager.Instance.handlListWithParam += UpdateNum;
    }

    public override void HandleAfterOpenView()
    {
        fail.Active = success.Active = false;
        AllMonCount = MapParser.Instance.MonsterNum;
        (killed.text, monsters.text) = (Digits(CopyClearManager.Instance.KilledMonsters), Digits(AllMonCount));
        string name = MapParser.Instance.GetMapName(MapParser.Instance.MapId);
        // The start of the map's name tells which dungeon this is; the length is tested first
        // because the slice would throw on a shorter name.
        UIGuideConstId = name.Length >= NameStart && name[..NameStart] == Word("MaterialsCopyBattleView_300")
            ? Function.MaterialDungeon : Function.WingMaterialDungeon;
        ShowTime(MapParser.Instance.MapVo?.duration ?? 0);
    }

    public void DataUpdatedWithParam(object sender, int code)
    {
        switch (code)
        {
            // Success also takes back a failure shown before it and clears that counter, or the
            // old one could reach 0 first and leave early.
            case MaterialCopyModel.UpdateResultSucc:
                (successGoOnTimeLeft, success.Active, failExitTimeLeft, fail.Active) = (ResultSeconds, true, None, false);
                btn_continue.text = Word("MaterialsCopyBattleView_400") + ResultSeconds + Word("MaterialsCopyBattleView_500");
                time.Restart();
                break;
            // A defeat is told more than once, and a death after the last blow takes nothing away.
            case MaterialCopyModel.UpdateResultFail when !ShowsResult:
                (failExitTimeLeft, fail.Active) = (ResultSeconds, true);
                btn_exit.text = Word("MaterialsCopyBattleView_600") + ResultSeconds + Word("MaterialsCopyBattleView_700");
                time.Restart();
                break;
            case MaterialCopyModel.UpdateReward: UpdateRewards(); break;
            case MaterialCopyModel.UpdateWave: wave.Active = true; break;
        }
    }

    public override void Update()
    {
        if (!time.IsDue()) return;
        // Tested before the counters are lowered, so 0 stays on the button for one beat and the
        // next one leaves. None is -1 and does not match.
        if (failExitTimeLeft == 0 || successGoOnTimeLeft == 0)
        {
            OnContinueClick(null);
            return;
        }
        if (failExitTimeLeft > 0)
            btn_exit.text = Word("MaterialsCopyBattleView_800") + --failExitTimeLeft + Word("MaterialsCopyBattleView_900");
        if (successGoOnTimeLeft > 0)
            btn_continue.text = Word("MaterialsCopyBattleView_1000") + --successGoOnTimeLeft + Word("MaterialsCopyBattleView_1100");
        timeLeft = MapMode.EndTimestamp - ServerTime.Instance.Timestamp;
        // A remainder below 0 or above the duration is not drawn: with a duration of 600, 601 is
        // passed over and the clock keeps its last value. A missing map row makes the comparison
        // false too.
        if (timeLeft >= 0 && timeLeft <= MapParser.Instance.MapVo?.duration) ShowTime(timeLeft);
    }

    public override void OnEscape() => OnExitClick(null);
    public override void OnReturn() => OnContinueClick(null);

    public override void CloseView()
    {
        base.CloseView();
        // Closing may come before the window was built or after its object is gone; the grid is
        // touched in neither case.
        if (isInited && gameObject != null) ClearRewardGrid();
        timeLeft = successGoOnTimeLeft = failExitTimeLeft = None;
    }

    public override void CancelUpdateHandler()
    {
        CopyClearManager.Instance.handlListWithParam -= UpdateNum;
        base.CancelUpdateHandler();
    }

    // ---- drawing

    public void UpdateNum(int num) => killed.text = Digits(num);
    public void UpdateRewards() => GoodsCells.Show(rewards.Owner, 0, RewardCells, MaterialCopyModel.Instance.m_msgReward.reward);
    public void ClearRewardGrid() => GoodsCells.Show(rewards.Owner, 0, RewardCells, []);

    // ---- clicks

    public void OnExitClick(SceneObject? go)
    {
        fail.Active = success.Active = false;
        CloseView();
        CopyMode.Instance.ApplyQuitCopy();
    }

    public void OnContinueClick(SceneObject? go)
    {
        OnExitClick(go);
        // Set on continuing alone: the exit button leaves without a window to come back to.
        MapMode.Instance.changeMapFunc = OpenMaterialView;
    }

    [OutlivesWindow]
    public void OpenMaterialView()
    {
        // Runs after this window has closed, so it relies on UIGuideConstId, which CloseView
        // leaves alone. Below level 80 it only closes what is open.
        ViewManager.CloseAllView();
        if (MeVo.instance.Level >= ReopensFromLevel) UIGuideConst.openByUIGuideID2(UIGuideConstId);
    }
}
