namespace Realm.Game.Combat;

/// <summary>What clears a story dungeon. Once that is done it counts down, and takes the player on through the gate.</summary>
public sealed class PassConditionView : BattleNodeView<PassConditionView>
{
    const int Seconds = 10, NoCountdown = -1;

    [Child("bg")]               Button btn;
    [Child("bg/effectParent")]  EffectSlot effectParent;
    [Child("condition")]        UILabel condition;
    [Child("Tips")]             SceneObject Tips;
    [Child("Tips/revive/time")] UILabel TipsTime;

    readonly SecondBeat time = new(byRealTime: false);
    int leaveTime = NoCountdown;

    /// <summary>It counts the seconds until it takes the player on, which are fewer than the dungeon would give.</summary>
    public bool LeadsOn => IsOpened && leaveTime > 0;

    static string Condition => MapParser.Instance.MapVo?.through_desc ?? "";

    public override void Init()
    {
        btn.onClick = OnClick;
        Tips.Active = false;
    }

    public override void RegisterUpdateHandler() => Listen(CopyMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        leaveTime = NoCountdown;
        condition.text = Condition;
        // The panel opens anew after each story, also after one that was told at the clear.
        if (MapParser.Instance.IsStoryCopy()
            && CopyClearManager.Instance is { HasOvered: true, IsStartOverEffect: false, DelayClearAction: null } clear
            && clear.overMapId == MapParser.Instance.MapId) OnClearCopy();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is CopyMode && code == CopyMode.COPY_CLEARED) OnClearCopy();
    }

    void OnClearCopy()
    {
        time.Restart();
        UpdateRevivelabTime(leaveTime = Seconds);
        Tips.Active = true;
        loadBordEffect(true);
        BattleView.Instance.timeBarView?.SetActive(false);
        condition.text = Condition + ColorConst.Green1Text(Word("PassConditionView_100"));
    }

    void loadBordEffect(bool show) => effectParent.Show(EffectId.UI_BORD_EFFECT, show);

    void UpdateRevivelabTime(int t) => TipsTime.text = $"fh_{t / 10}fh_{t % 10}";

    public override void Update()
    {
        // Nobody is sent out in the middle of a story.
        if (leaveTime <= 0 || MapMode.InStory || !time.IsDue()) return;
        if (leaveTime > 1)
        {
            UpdateRevivelabTime(--leaveTime);
            return;
        }
        (leaveTime, Tips.Active) = (NoCountdown, false);
        if (AppMap.Instance.FindMapPoint() is { } gate) gate.GoThrough(OnChangeMapOver);
        else CopyMode.Instance.ApplyQuitCopy();
    }

    void OnClick(SceneObject go) => AppMap.Instance.WalkThroughGate(OnChangeMapOver);

    static void OnChangeMapOver() => TaskModel.Instance.AutoFindTask(false);

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        (leaveTime, Tips.Active) = (NoCountdown, false);
        loadBordEffect(false);
    }
}
