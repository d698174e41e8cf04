namespace Realm.Game.Ui.Tips;

/// <summary>Describes an activity: when it is open, what it asks and what it gives.</summary>
public sealed class ActivityTipsView : ActivitySheet<ActivityTipsView>
{
    /// <summary>This one gives its points in steps, which a client setting lists; they take a line more.</summary>
    const int PaidInSteps = ActivityId.MonsterHunt;
    const uint StepsSetting = 1129;
    /// <summary>Inks for parchment.</summary>
    const string Caption = "[925d3c]", Value = "[402d27]";

    public override string url => "UI/Tips/ActivityTipsView.assetbundle";

    [Child("icon")]             UISprite icon;
    [Child("lab_name")]         UILabel lab_name;
    [Child("lab_level")]        UILabel lab_level;
    [Child("lab_times")]        UILabel lab_times;
    [Child("lab_activeReward")] UILabel lab_activeReward;
    [Child("lab_time")]         UILabel lab_time;
    [Child("lab_Desc")]         UILabel lab_Desc;
    [Child("lab/sv_")]          UIScrollView sv_;
    [Child("lab/sv_/grid_")]    UIGrid grid_;
    [Child("info")]             Button btn_info;
    [Child("join")]             Button btn_join;

    /// <summary>Where the layout has the line of the hours, and the way to the next line.</summary>
    Vector3 timePlace, line;

    public override void Init()
    {
        base.Init();
        (timePlace, line) = (lab_time.Owner.LocalPosition, lab_Desc.Owner.LocalPosition - lab_time.Owner.LocalPosition);
        btn_join.onClick = OnClickJoin;
        btn_info.onClick = OnClickInfo;
    }

    public override void HandleAfterOpenView()
    {
        lab_name.text = m_name;
        lab_time.text = Caption + (IsAllDay ? Word("ActivityTipsView_100") : $"{Word("ActivityTipsView_200")} {Value}{m_info}");
        lab_level.text = Rule is { lvl: not 0 and var level } ? Word("ActivityTipsView_300", level) : Word("ActivityTipsView_500");
        ShowPoints();
        ShowAttempts();
        lab_Desc.text = Word("ActivityTipsView_1300", m_desc);
        icon.SetCommon(m_iconID);
        ShowRewards(sv_, grid_);
    }

    void ShowPoints()
    {
        bool inSteps = m_taskID == PaidInSteps;
        uint[] steps = Misc.Row(StepsSetting);
        string points = inSteps ? Word("ActivityTipsView_900", string.Join(", ", steps.Select(step => $"{step:#,0}"))) + Word("ActivityTipsView_1000", m_each)
            : Value + (m_each == 0 ? Word("ActivityTipsView.NoPoints") : Word("ActivityTipsView_1100", m_each));
        lab_activeReward.text = $"{Caption}{Word("ActivityTipsView_400")} {points}";
        lab_time.Owner.LocalPosition = inSteps ? timePlace + line : timePlace;
        lab_Desc.Owner.LocalPosition = lab_time.Owner.LocalPosition + line;
    }

    void ShowAttempts()
    {
        int num = Math.Max(0, m_limit - (ExperienceMode.Instance.Infos.GetValueOrDefault((uint)m_taskID)?.count ?? 0));
        lab_times.text = CurCrontabActivityVo != null ? Word("ActivityTipsView_1200")
            : $"{Caption}{Word("ActivityTipsView_700")} {Value}{(m_limit != 0 ? $"{num}/{m_limit}" : Word("ActivityTipsView_600"))}";
        // Where no more can be had today, the way there would lead to nothing.
        bool isDone = CurDailyActivityVo is { can_add: 0 } && m_limit != 0 && num == 0;
        bool isOver = CurCrontabActivityVo is { } timed && ExperienceMode.GetActivityState(timed.key) == ExperienceMode.Over;
        (btn_join.isEnabled, btn_join.text) = (!isDone && !isOver, Word(isOver ? "ExperienceItem_3100" : isDone ? "ExperienceItem_3400" : "ActivityTipsView.Join"));
    }

    void OnClickJoin(SceneObject go)
    {
        // The way there is free at any time, and nothing at its end would tell why all is quiet.
        if (CurCrontabActivityVo is { } timed && ExperienceMode.GetActivityState(timed.key) != ExperienceMode.Running)
            MessageManager.Show(Word("ActivityTipsView.NotNow", m_info));
        ExperienceMode.Instance.OpenExperieItem(m_taskID);
        if (!IsDocked) CloseView();
    }

    void OnClickInfo(SceneObject go)
    {
        if (CurCrontabActivityVo is { } timed) ActivityTips.Instance.openViewByVO(timed);
        else if (CurDailyActivityVo is { } daily) ActivityTips.Instance.openViewByVO(daily);
    }

    public override void OnReturn() => btn_join.PressByKey();
}
