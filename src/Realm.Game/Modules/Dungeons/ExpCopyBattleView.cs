/*
 * Shows the running fight in the experience dungeon from CopyMode's battle record. Opening clears
 * the labels and then fills them; after that, model events drive UpdateInfo for kills and grade,
 * UpdateSuccess for the end and UpdateAct for the player's streak. The grade is kept in curLevel
 * so that only a rise is stamped, while the streak lives on a repeating timer held in vpId.
 * Closing drops the cached table row and stops a pending leave.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Dungeons;

/// <summary>The fight in the experience dungeon: kills, grade and streak. Its result and the contract have files of their own.</summary>
public sealed partial class ExpCopyBattleView : FoldingBattleView<ExpCopyBattleView>
{
    /// <summary>The first visit, at which the reward is doubled for nothing.</summary>
    const uint FreeMap = 32201;
    const uint VipBonus = 13;
    const float actTime = 7, StreakTick = 0.2f, StampScale = 3, StampTime = 0.2f;
    const int StreakTicks = 37;

    [Child("container/container/wave/label")]      UILabel kills;
    [Child("container/container/expadd/label")]    UILabel worldBonus;
    [Child("container/container/award/label")]     UILabel gained;
    [Child("container/container/award/icon")]      UISprite gainIcon;
    [Child("container/container/VipExpAdd/label")] UILabel vipBonus;
    [Child("container/container/tips")]            UILabel tips;
    [Child("container/container/level")]           UISprite grade;
    [Child("container/container/exp")]             UISprite gradeBar;
    [Child("actGo")]                               SceneObject streak;
    [Child("actGo/actNum")]                        UILabel streakCount;
    [Child("actTime")]                             UISprite streakBar;
    [Child("btn_exp")]                             SceneObject btn_exp;

    /// <summary>
    /// The row of the current map, looked up once and dropped on closing, because the next visit
    /// may be to another map.
    /// </summary>
    SysExpDungeonVo? curVo;
    TweenScale? ts;
    int vpId, actNum;
    float curActTime;
    /// <summary>How many thresholds the kills have reached: the higher the better.</summary>
    int curLevel;

    /// <summary>The kills that each grade takes, the best first.</summary>
    static int[] Thresholds => StringUtils.GetArrayStringToInt(MapParser.Instance.MapVo?.evaluation ?? "");
    /// <summary>
    /// The stored value is in hundredths of a percent: 250 reads as 2.5%.
    /// </summary>
    static string WorldBonus => $"{RoleMode.Instance.WorldLvExpAddPercent / 100f}%";

    public override void Init()
    {
        base.Init();
        gainIcon.SetItemIcon(GoodsConst.GetIconByGoodsId(GoodsConst.EXP_GOODS_ID));
        InitResult();
        btn_exp.Active = false;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(CopyMode.Instance, DataUpdate);
        Listen(RoleMode.Instance, DataUpdate);
        Listen(RoleMode.Instance, DataUpdateWithParamHandler);
    }

    public override void HandleAfterOpenView()
    {
        // Must come before UpdateInfo, since it would wipe the figures just shown. It also sets
        // curLevel to 0, so a grade already reached is stamped on opening.
        ClearData();
        UpdateInfo();
        UpdateBtnPigState();
    }

    void DataUpdate(object sender, int code)
    {
        // Both models report to this handler with plain numbers, so the sender is matched together
        // with the code.
        switch (sender, code)
        {
            case (CopyMode, CopyMode.UPDATE_EXP_BATTLE_INFO): UpdateInfo(); break;
            case (CopyMode, CopyMode.UPDATE_EXP_OVER): UpdateSuccess(); break;
            case (CopyMode, CopyMode.EXP_DOUBLE_REFUSED): TakeBackDouble(); break;
            case (RoleMode, RoleMode.PLAYER_UPGRADE_INFO or RoleMode.UPDATE_GoodsVirtual): UpdateBtnPigState(); break;
        }
    }

    void DataUpdateWithParamHandler(object sender, int code, object? param)
    {
        // Only the player's own kills feed the streak. The pattern needs a boxed ulong; an id
        // boxed as another number type would not match.
        if (code == RoleMode.UPDATE_MONSTER_ANGER && param is ulong killer && killer == MeVo.instance.Id) UpdateAct();
    }

    public override void HandleBeforeCloseView()
    {
        curVo = null;
        if (HasLeft) CopyMode.Instance.expBattleInfo = new();
        StopLeaving();
        if (!isOpen) OnClickFold(null);
        base.HandleBeforeCloseView();
    }

    /// <summary>The floor for the player's level.</summary>
    public SysExpDungeonVo? GetCurVo() => BaseDataMgr.instance.GetItem<SysExpDungeonVo>(floor =>
        floor is { id: not FreeMap, level: [var lowest, var highest, ..] } && MeVo.instance.Level >= lowest
        && MeVo.instance.Level <= highest);

    void ClearData()
    {
        kills.text = gained.text = "0";
        vipBonus.text = worldBonus.text = "0%";
        // Cancelled before vpId is set to 0 on the next line; the other way round the id would be
        // lost and the old timer would go on.
        Platform.Timers.Cancel(vpId);
        (curLevel, actNum, curActTime, vpId, streakBar.fillAmount) = (0, 0, 0, 0, 0);
        streak.Active = success.Active = false;
    }

    // ---- kills and grade

    void UpdateInfo()
    {
        curVo ??= BaseDataMgr.instance.GetDataById<SysExpDungeonVo>(MapParser.Instance.MapId);
        var progress = CopyMode.Instance.expBattleInfo;
        (worldBonus.text, vipBonus.text) = (WorldBonus, $"{VIPModel.Instance.GetRight(VipBonus) / 100}%");
        (gained.text, kills.text) = (VoUtils.GetStringValue(progress.totalExp).Grouped(), $"{progress.killMon:#,0}");

        int[] steps = Thresholds;
        // Thresholds run from best to worst, so the first one met is the best. With 100, 60, 30
        // and 70 kills the index is 1 and the level 3 - 1 = 2. No match gives -1 and so level 0.
        int reached = Array.FindIndex(steps, step => progress.killMon >= step) is >= 0 and var best ? steps.Length - best : 0;
        // Compared with the old curLevel, so this must stand before the assignment. ShowNextGrade
        // needs the new one and comes after it.
        if (reached > curLevel) Stamp(grade.Owner);
        curLevel = reached;
        ShowNextGrade(steps, progress.killMon);
        grade.spriteName = $"degnji_{curLevel}";
        grade.MakePixelPerfect();
    }

    void ShowNextGrade(int[] steps, int killed)
    {
        // Rewards are read with the same index from the end as thresholds, so fewer rewards than
        // thresholds would run out of range. Then the hint and the bar are left empty.
        if (steps.Length == 0 || curVo is not { reward: var rewards } || rewards.Length < steps.Length)
        {
            (tips.text, gradeBar.fillAmount) = ("", 0);
            return;
        }
        // At the best grade there is no next threshold to index, so the bar is full and the top
        // reward is named.
        if (curLevel == steps.Length)
        {
            (tips.text, gradeBar.fillAmount) = (Word("ExpCopyBattleView_2000", rewards[0].ToString("N0")), 1);
            return;
        }
        // With thresholds 100, 60, 30 and 70 kills at level 2, next is 100 and last is 60: 30
        // kills are missing and the bar stands at 10 / 40 = 0.25. Equal thresholds would divide by
        // zero, so they give 0.
        int next = steps[^(curLevel + 1)], last = curLevel == 0 ? 0 : steps[^curLevel];
        tips.text = Word(curLevel == 0 ? "ExpCopyBattleView_2100" : "ExpCopyBattleView_2200", next - killed, rewards[^(curLevel + 1)].ToString("N0"));
        gradeBar.fillAmount = next > last ? (float)(killed - last) / (next - last) : 0;
    }

    static void Stamp(SceneObject mark)
    {
        mark.LocalScale = new(StampScale);
        TweenScale.Begin(mark, StampTime, Vector3.One);
    }

    // ---- the streak

    void UpdateAct()
    {
        streak.Active = true;
        streakCount.text = $"{++actNum}";
        // A pop still running is left to finish, so quick kills do not keep throwing the number
        // back to double size.
        if (ts is not { Enabled: true })
        {
            streakCount.Owner.LocalScale = new(2);
            ts = TweenScale.Begin(streakCount.Owner, 0.1f, Vector3.One);
        }
        (curActTime, streakBar.fillAmount) = (actTime, 1);
        // Each kill gives the full 7 seconds again. Without cancelling, the old timer would drain
        // the same curActTime alongside the new one.
        Platform.Timers.Cancel(vpId);
        // At 0.2 seconds a tick, 35 ticks use up the 7 seconds; 37 leave two to spare if float
        // rounding keeps a remainder.
        vpId = Opening.Repeat(StreakTick, StreakTick, StreakTicks, WearStreak);
    }

    void WearStreak()
    {
        curActTime -= StreakTick;
        streakBar.fillAmount = curActTime / actTime;
        // With actNum back at 0, the next kill shows 1.
        if (curActTime <= 0) (streak.Active, actNum) = (false, 0);
    }
}
