/*
 * Fills an entry from a daily activity's row and the player's progress. InitData(vo) copies the
 * row into the shared fields and ends in InitData(), which calls UpdateLiveness for the gain, the
 * attempts and the button. Some activities count their attempts in their own feature's mode, the
 * others in the progress record. The plus button is set up by SetAddTimes, refreshed by
 * updateAddTips and answered by OnClickAdd.
 */
namespace Realm.Game.Modules.Daily.Hub;

// An entry for a daily activity. Each step may overwrite the button that the one before has set.
public sealed partial class ExperienceItem
{
    const uint HuntSteps = 1129, ArenaPrices = 1042, ArenaRight = 10;
    const int PlusSize = 52;

    /// <summary>Attempts a day; 0 is as many as one likes.</summary>
    uint m_limitNum;
    /// <summary>The activity whose tickets the plus button uses; 0 is none.</summary>
    uint curDailyActivityId;

    PLiveness? Progress => Mode.Infos.GetValueOrDefault(m_taskID);
    /// <summary>
    /// False for a timed activity too, because m_taskDailyVo is null then.
    /// </summary>
    bool MayHaveDot => m_isOpen && m_taskDailyVo is { hd: 1 };

    public void InitData(SysDailyActivityVo vo)
    {
        (m_taskDailyVo, m_taskLimitVo, m_taskID, m_isOpen) = (vo, null, (uint)vo.id, ExperienceMode.CheckIsOpen(vo));
        (m_strName, m_icon, m_color, m_jb) = (vo.name, vo.icon, vo.color, vo.jb);
        // A progress record decides the limit, even with a total of 0, which then reads as
        // unlimited. The table's limit counts only without a record, and a negative one becomes 0.
        m_limitNum = Progress?.totalTimes ?? (uint)Math.Max(0, vo.limit);
        (guildtips.Active, addDot.Active, add.Owner.Active) = (false, false, SetAddTimes(vo));
        // Empty without a guide rule; the day part is added only when the day is not 0. InitData()
        // shows this label only while the activity is locked.
        lvl.text = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(m_taskID) is not { } rule ? ""
            : (rule.day != 0 ? Word("ExperienceItem_1500", rule.day) : "") + VoUtils.GetLevelString(rule.lvl, false)[0]
            + Word("ExperienceItem_1600");
        // Must come last: it draws from the fields set above, and its call of UpdateLiveness needs
        // m_limitNum.
        InitData();
    }

    public PRewardFind? GetFindBaskInfo(SysDailyActivityVo vo) => Mode.GetFindBackNetData((uint)vo.find_id);

    public void UpdateLiveness()
    {
        // The default button, for both kinds. ShowAttempts may replace it, and a waiting prize is
        // checked last, so it wins over used-up attempts. A timed activity stops after these lines
        // and gets its button from UpdateBtn.
        SetBtnState(isAction: true, Word("ExperienceItem_1900"));
        (btnDot.Active, dot.Active) = (false, m_isOpen);
        if (m_taskDailyVo is not { } vo) return;
        if (vo.id == ActivityId.OfflineTraining)
        {
            ShowOfflineTime();
            return;
        }
        uint used = Progress?.count ?? 0;
        gain.text = GainOf(vo, used);
        ShowAttempts(vo, used);
        if (Progress is not { isReward: 1 }) return;
        SetBtnState(isAction: true, Word("ExperienceItem_2300"));
        btnDot.Active = true;
    }

    static string GainOf(SysDailyActivityVo vo, uint used)
    {
        // The monster hunt takes its gain from a row of steps, with the index held at the last
        // one: with three steps, 0 used gives the first and 5 used gives the third. A missing or
        // empty row gives no text.
        if (vo.each == 0) return "";
        if (vo.id != ActivityId.MonsterHunt) return Mode.CheckIsMax(vo) ? Word("ExperienceItem_600") : Word("ExperienceItem_400", vo.each);
        if (Mode.CheckIsMax(vo)) return Word("ExperienceItem_500");
        return Misc.Row(HuntSteps) is [_, ..] steps
            ? Word("ExperienceItem_200", vo.each, steps[Math.Min(used, steps.Length - 1)]) : "";
    }

    void ShowOfflineTime()
    {
        // The countdown takes the place of attempts and gain, until the next InitData() switches
        // the three labels back.
        SetBtnState(isAction: true, "", "btn_AddS", PlusSize, PlusSize);
        (attempts.Owner.Active, gain.Owner.Active, countdown.Owner.Active) = (false, false, true);
        countdown.text = Word("LevelingPlace_100", "", TimeUtil.GetTimeHhmmss((int)OffHookMode.Instance.info.remainTime));
    }

    void ShowAttempts(SysDailyActivityVo vo, uint used)
    {
        // The two dungeon kinds pass remainExp or remainGold as the attempts used, which SetRemain
        // subtracts from the limit. Activities without a branch of their own pass the count of
        // their progress record.
        var dungeons = DailyDungeonMode.Instance;
        if (dungeons.IsExpDungeon(m_taskID)) SetRemain(dungeons.remainExp, Progress, m_taskID);
        else if (dungeons.IsGoldDungeon(m_taskID)) SetRemain(dungeons.remainGold, Progress, m_taskID);
        else if (vo.id == ActivityId.TrainingCamp)
        {
            // The camp shows liveness and time where others show attempts. SetRemain is not
            // called, so the dot depends on the time alone.
            attempts.text = Word("ExperienceItem_2100", HangUpMode.Instance.liveness);
            gain.text = Word("ExperienceItem_2200", TimeUtil.GetTimeHhmmss2((int)HangUpMode.Instance.time));
            dot.Active = MayHaveDot && HangUpMode.Instance.time != 0;
        }
        else if (vo.id == ActivityId.BloodTeamTask)
        {
            // More tasks done than the maximum read as none left: 5 allowed and 7 done give max(0,
            // -2), shown as 0 of 5.
            int most = BloodTaskMode.Instance.TeamTaskMaxNum, left = Math.Max(0, most - BloodTaskMode.Instance.TeamTaksNum);
            (attempts.text, dot.Active) = (Word("ExperienceItem_2000", left, most), MayHaveDot && left > 0);
        }
        else SetRemain(used, Progress, m_taskID);
    }

    /// <param name="remain">The attempts that are used.</param>
    public void SetRemain(uint remain, PLiveness? p, uint m_taskID)
    {
        // The cast to long keeps the unsigned subtraction from wrapping: a limit of 3 with 5 used
        // gives -2, shown as 0/3.
        string left = m_limitNum != 0 ? $"{Math.Max(0, (long)m_limitNum - remain)}/{m_limitNum}" : Word("ExperienceItem_300");
        attempts.text = $"{Word("ExperienceItem_3200")}[129f31]{left}";
        // With a limit of 0 the comparison is false for any count, so an unlimited activity gets
        // no dot here.
        dot.Active = MayHaveDot && remain < m_limitNum;
        // More attempts than the limit do not read as used up: the server has allowed them.
        if (m_limitNum == 0 || remain != m_limitNum || m_taskID == ActivityId.MonsterHunt) return;
        // Materials that can still be swept keep a button with another word; otherwise words
        // replace the button and the entry turns grey.
        bool sweeps = m_taskID == ActivityId.Materials && MaterialCopyModel.Instance.CheaskMopUpTimes();
        SetBtnState(isAction: sweeps, Word(sweeps ? "ExperienceItem_3300" : "ExperienceItem_3400"));
    }

    // ---- more attempts

    /// <summary>Answers whether the plus button shows.</summary>
    public bool SetAddTimes(SysDailyActivityVo vo)
    {
        // HasTickets and updateAddTips depend on this id, so it is set before HasTickets is read.
        // The arena gets 0 and still shows its plus button, because it sells attempts and uses no
        // tickets.
        curDailyActivityId = vo.id is ActivityId.DarkBoss or ActivityId.ExpDungeon ? (uint)vo.id : 0;
        return vo.id == ActivityId.Arena || HasTickets;
    }

    bool HasTickets => curDailyActivityId switch
    {
        ActivityId.DarkBoss => DarkBossModel.Instance.CostItemNum != 0,
        ActivityId.ExpDungeon => CopyMode.Instance.CostItemNum != 0,
        _ => false,
    };

    public void updateAddTips()
    {
        // An id of 0 is left alone, which keeps the arena's plus button visible. InitData starts
        // with addDot off, so the dot lights only when Step gets here.
        if (curDailyActivityId != 0) add.Owner.Active = addDot.Active = HasTickets;
    }

    void OnClickAdd(SceneObject go)
    {
        if (m_taskID == ActivityId.Arena)
            ConfirmView3.Instance.InitOpenView((int)ArenaMode.Instance.myArenaVo.buyTimes, ArenaPrices, ArenaRight, null, null,
                ActivityId.Arena);
        else if (m_taskID == ActivityId.DarkBoss) UseTicket(DarkBossModel.Instance.GetCostGoodId());
        else if (BaseDataMgr.instance.getGoodsVo(GoodsConst.ExpCopyItem) is { direction: not 0 } ticket)
        {
            // Reached only when the item has a row with a direction; otherwise the click does
            // nothing. The guide is opened before the ticket is used.
            UIGuideConst.openByUIGuideID((int)ticket.direction, GoodsConst.ExpCopyItem);
            UseTicket(GoodsConst.ExpCopyItem);
        }
    }

    static void UseTicket(uint goodsId)
    {
        // An id of 0 means that the bag has no such item, and the window that leads to getting it
        // opens. Otherwise one is used from the stack found.
        if (GoodsMode.Instance.GetIdByGoodsId(goodsId) is not 0 and var stack) GoodsControl.Instance.UseGoodsMany(stack, 1);
        else GoodsGuideToGetView.Instance.OpenTheView(goodsId);
    }
}
