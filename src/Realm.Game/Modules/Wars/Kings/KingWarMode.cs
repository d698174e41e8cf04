namespace Realm.Game.Modules.Wars.Kings;

/// <summary>
/// The war for the crown as the server tells of it. Up to the sixth rank a player works through a card of nine tasks and beats a challenger
/// for the next rank; above that, all contend for popularity, and the most popular is crowned.
/// </summary>
public sealed class KingWarMode : BaseMode<KingWarMode>
{
    public const int UPDATE_KINGINFO = 1, UPDATE_HEGEMONYRECALL = 2, UPDATE_WORSHIP = 3, UPDATE_TASKINFO = 4, UPDATE_INSPIRE = 6,
        UPDATE_CONTENTION = 8, UPDATE_RENOVATEOBJECT = 9, UPDATE_RESULTS = 10, UPDATE_HISTORY = 11, UPDATE_SHOPITEM = 12, UPDATE_BUYITEM = 13,
        UPDATE_GETAWARD = 14, UPDATE_SOMETASKINFO = 15;

    public const byte King = 1, Queen = 2, Princess = 3;
    /// <summary>Above it the player contends for the crown.</summary>
    public const byte LastRankOfCards = 6;

    const uint DuelTicket = 100015, CountdownSeconds = 3;
    const int Lines = 6, Side = 3;

    // ---- the court

    public List<PRoleSurfaceInfo> RoleSurfaceInfoList { get; private set; } = [];
    public bool MeIsKing { get; private set; }
    public ulong QueenId { get; private set; }
    public ulong PrincessId { get; private set; }
    public byte isWorship { get; private set; }
    public ushort popularity { get; private set; }
    /// <summary>The player can worship.</summary>
    public bool KingWorshipTips { get; private set; }

    // ---- the player's way up

    /// <summary>Damage that the player has bought for these duels, in parts per ten thousand.</summary>
    public ushort inspire { get; private set; }
    public byte nobility { get; private set; }
    /// <summary>A duel is won, and its rank waits to be claimed.</summary>
    public bool isResult { get; private set; }
    /// <summary>The card, row by row: each task with its progress.</summary>
    public List<PKeyValue> aptitude { get; private set; } = [];
    /// <summary>Whom the player may challenge by name. Below the contention there is one.</summary>
    public List<PRoleChallenge> challengeObject { get; private set; } = [];
    /// <summary>The numbers of the lines whose reward was claimed: 1 to 3 are the rows, 4 to 6 the columns.</summary>
    public List<byte> accomplish { get; private set; } = [];
    /// <summary>The line, the goods, and in "type" their count.</summary>
    public List<PKvt> taskReward { get; private set; } = [];
    /// <summary>The places on the card, from 1, whose tasks are done.</summary>
    public List<uint> FinishId { get; } = [];
    /// <summary>A line is complete, and its reward not yet claimed.</summary>
    public bool KingTaskRewardTips { get; private set; }
    public ushort taskId { get; private set; }
    public uint taskProgress { get; private set; }
    /// <summary>The line that was claimed last; 0 after a new card.</summary>
    public ushort awardPos { get; private set; }

    // ---- the contention

    public List<PRoleChallenge> contention { get; private set; } = [];
    public PRoleChallenge? MyInfo { get; private set; }
    public uint remainTime { get; private set; }
    public uint cd { get; private set; }
    public List<PKingHeroesHistory> history { get; private set; } = [];

    // ---- a duel

    public PlayerVo? vsPlayerAttr { get; private set; } = new();
    /// <summary>Its result was reported.</summary>
    public bool AutoResult;
    /// <summary>0 won.</summary>
    public byte result { get; private set; }

    // ---- the shop

    /// <summary>How often it was refreshed today.</summary>
    public byte RefreshShopTime { get; private set; }
    public List<PShopItem> items { get; private set; } = [];
    public byte pos { get; private set; }
    public ushort count { get; private set; }

    /// <summary>The tab with which the window opens. It is kept here, for the window itself is made anew each time.</summary>
    public KingWarEnum InitOpenEnum { get; set; }

    // ---- questions

    public bool KingWarTips => GoodsMode.Instance.getGoodsCountInBag(DuelTicket) > 0;

    public override bool ShowTips =>
        (KingTaskRewardTips || KingWorshipTips || KingWarTips || isResult) && OpenLevelLimitManager.CheckOpenState(Function.KingWar);

    public static byte CourtRole(PRoleSurfaceInfo member) => member.other is [var role, ..] ? (byte)role.val : (byte)0;

    /// <summary>How much of a task there is to do; none for one that is unknown, which is never done.</summary>
    public static uint? GoalOf(SysKingTask? task) => task?.condition is [var goal, ..] ? goal : null;

    public static uint RowOf(uint place) => place.Less(1) / Side + 1;
    public static uint ColumnOf(uint place) => place.Less(1) % Side + Side + 1;

    public static bool IsComplete(uint line, List<uint> done) =>
        Enumerable.Range(1, Side * Side).Select(place => (uint)place).Where(place => RowOf(place) == line || ColumnOf(place) == line).All(done.Contains);

    // ---- what the server tells

    public void UpdateKingInfo(KingHegemonyKingInfoMsg_155_1 msg)
    {
        (popularity, isWorship, RoleSurfaceInfoList) = (msg.popularity, msg.isWorship, msg.surfaceInfo);
        MeIsKing = RoleSurfaceInfoList.Exists(member => CourtRole(member) == King && member.id == MeVo.instance.Id);
        (QueenId, PrincessId) = (Holder(Queen), Holder(Princess));
        KingWorshipTips = RoleSurfaceInfoList.Count > 0 && !MeIsKing && isWorship == 0;
        DataUpdate(UPDATE_KINGINFO);
    }

    ulong Holder(byte role) => RoleSurfaceInfoList.Find(member => CourtRole(member) == role)?.id ?? 0;

    public void UpdateHegemonyRecall(KingHegemonyRecallMsg_155_2 msg)
    {
        if (msg.isRecall != 0)
        {
            if (RoleSurfaceInfoList.Find(member => member.id == PrincessId) is { } gone)
            {
                RoleSurfaceInfoList.Remove(gone);
                MessageManager.Show(Word("KingWarMode_300", UILabel.Literal(gone.name)));
            }
            PrincessId = 0;
        }
        else if (msg.recallInfo is [var named, ..])
        {
            PrincessId = named.id;
            RoleSurfaceInfoList.Add(named);
            MessageManager.Show(Word("KingWarMode_100", UILabel.Literal(named.name)));
        }
        else
        {
            MessageManager.Show(Word("KingWarMode_200"));
            return;
        }
        DataUpdate(UPDATE_HEGEMONYRECALL);
    }

    public void UpdateWorship()
    {
        MessageManager.Show(Word("KingWarMode_400"));
        (KingWorshipTips, isWorship) = (false, 1);
        DataUpdate(UPDATE_WORSHIP);
    }

    public void UpdateTaskInfo(KingHegemonyTaskBingoMsg_155_4 msg)
    {
        (inspire, nobility, isResult, remainTime) = (msg.inspire, msg.nobility, msg.isResult == 1, msg.remainTime);
        (aptitude, challengeObject, contention) = (msg.aptitude, msg.challengeObject, msg.contention);
        (accomplish, taskReward) = (msg.accomplish, msg.taskReward);
        MyInfo = FindMe();
        InitFinishId();
        DataUpdate(UPDATE_TASKINFO);
    }

    PRoleChallenge? FindMe() => contention.Find(one => one.roleId == MeVo.instance.Id);

    /// <summary>It may be another card: what was done on the last one does not count.</summary>
    public void InitFinishId()
    {
        FinishId.Clear();
        for (int i = 0; i < aptitude.Count; i++)
            if (IsDone(aptitude[i])) FinishId.Add((uint)i + 1);
        UpdateKingTaskRewardTips();
    }

    static bool IsDone(PKeyValue task) => GoalOf(BaseDataMgr.instance.GetDataById<SysKingTask>(task.key)) is { } goal && task.val >= goal;

    public void UpdateKingTaskRewardTips() => KingTaskRewardTips =
        Enumerable.Range(1, Lines).Any(line => !accomplish.Contains((byte)line) && IsComplete((uint)line, FinishId));

    /// <summary>Raises nothing: the server takes the player to the duel next.</summary>
    public void UpdateVserAttr(PRobot robot)
    {
        VoUtils.SetRobotAttr(robot.attr);
        vsPlayerAttr = ArenaMode.FoeOf(robot);
    }

    public void CountdownArena() => PkStartCountdownControl.StartCountdown(CountdownSeconds, null);

    public void UpdateInspire(KingHegemonyInspireMsg_155_6 msg)
    {
        inspire = msg.inspire;
        DataUpdate(UPDATE_INSPIRE);
    }

    public void UpdateAssault() => MessageManager.Show(Word("KingWarMode_500"));

    public void UpdateContention(KingHegemonyContentionMsg_155_8 msg)
    {
        contention = msg.contention;
        // The list may be cut off above the player.
        MyInfo = FindMe() ?? MyInfo;
        DataUpdate(UPDATE_CONTENTION);
    }

    public void UpdateRenovateObject(KingHegemonyRenovateObjectMsg_155_9 msg)
    {
        (cd, challengeObject) = (msg.cd, msg.challengeObject);
        MessageManager.Show(Word("KingWarMode_600"));
        DataUpdate(UPDATE_RENOVATEOBJECT);
    }

    public void UpdateResults(KingHegemonyChallengeMsg_155_10 msg)
    {
        result = msg.result;
        isResult = result == 0;
        DataUpdate(UPDATE_RESULTS);
        PetMode.Instance.needGetMainInfo = true;
    }

    public void UpdateHeroesHistory(KingHegemonyHistoryPeronalMsg_155_11 msg)
    {
        history = msg.history;
        DataUpdate(UPDATE_HISTORY);
    }

    public void UpdateShopItems(KingHegemonyShopInfoMsg_155_12 msg)
    {
        (RefreshShopTime, items) = (msg.times, msg.items);
        DataUpdate(UPDATE_SHOPITEM);
    }

    public void UpdateBuyItems(KingHegemonyBuyShopGoodsMsg_155_13 msg)
    {
        (pos, count) = (msg.pos, msg.count);
        items.Find(item => item.pos == pos)?.count = count;
        DataUpdate(UPDATE_BUYITEM);
    }

    public void UpdateGetAward(KingHegemonyActivationAwardMsg_155_14 msg)
    {
        awardPos = msg.latticeNumber;
        if (awardPos != 0) accomplish.Add((byte)awardPos);
        else
        {
            accomplish.Clear();
            FinishId.Clear();
            isResult = false;
        }
        UpdateKingTaskRewardTips();
        DataUpdate(UPDATE_GETAWARD);
    }

    public void UpdateSomeTaskInfo(KingHegemonyGainPropMsg_155_15 msg)
    {
        (taskId, taskProgress) = (msg.id, msg.sum);
        int index = aptitude.FindIndex(task => task.key == taskId);
        if (index >= 0)
        {
            aptitude[index].val = taskProgress;
            if (IsDone(aptitude[index]) && !FinishId.Contains((uint)index + 1)) FinishId.Add((uint)index + 1);
        }
        UpdateKingTaskRewardTips();
        DataUpdate(UPDATE_SOMETASKINFO);
    }

    /// <summary>Raises nothing: the new goods come by themselves.</summary>
    public void UpdateRefreshShop(KingHegemonyRefreshShopMsg_155_16 msg)
    {
        RefreshShopTime = msg.times;
        MessageManager.Show(Word("KingWarMode_700"));
    }
}
