namespace Realm.Game.Modules.Story.Chapters;

/// <summary>The chapter in progress and its targets. Each chapter that is claimed is a VIP level.</summary>
public sealed class ChapterMode : BaseMode<ChapterMode>
{
    public const int UPDATE_INFO = 1, UPDATE_GET = 2, UPDATE_CHAPTER = 3, UPDATE_GET_REWARD = 4, UPDATE_SKILL = 5, UPDATE_UP_SKILL = 6;
    /// <summary>The states of a target.</summary>
    public const byte UnderWay = 0, Reached = 1, Claimed = 2;
    /// <summary>A skill's id is ten times its base number, and the place of its button.</summary>
    const uint SkillStep = 10, PlaceBeforeSlots = 5;

    /// <summary>The window has been closed once: gifts that are for sale no longer show a dot.</summary>
    public static bool isOpenView { get => Instance.wasOpened; set => Instance.wasOpened = value; }
    bool wasOpened;

    public ChapterInfoMsg_150_1 info = new();
    /// <summary>The chapters that are claimed.</summary>
    public List<byte> overList = [];
    /// <summary>How many targets are claimed, and how many could be.</summary>
    public int overNum, canGetNum;
    /// <summary>The chapter's own reward waits.</summary>
    public bool canGet;
    public readonly List<SysChapterVo> sysInfoList = BaseDataMgr.instance.GetDataListByType<SysChapterVo>();
    public readonly List<SysChapterTargetVo> chapterTargetList = BaseDataMgr.instance.GetDataListByType<SysChapterTargetVo>();
    /// <summary>The skills that lie on the two chapter slots.</summary>
    public readonly List<uint> skillList = [];
    public List<PKeyValue> allSkillList = [];
    public bool needUpdateChapter = true;
    SysChapterVo? _curChapter;

    // ---- questions

    /// <summary>It is looked up again only when somebody asks for that; past the last chapter, that one answer is none.</summary>
    public SysChapterVo? CurChapter
    {
        get
        {
            if (!needUpdateChapter) return _curChapter;
            needUpdateChapter = false;
            return MeVo.instance.vip < sysInfoList.Count ? _curChapter = sysInfoList[MeVo.instance.vip] : null;
        }
    }

    /// <summary>Whether enough other targets are claimed for this one to count.</summary>
    public bool CheckCanGet(ushort id) => overNum >= (chapterTargetList.Find(target => target.id == id)?.task_limit.Length ?? 0);

    public bool CheckTaskIsOver() => CurChapter is not { } chapter || TargetsOf(chapter).Count == overNum;

    public List<SysChapterTargetVo> TargetsOf(SysChapterVo chapter) =>
        chapterTargetList.FindAll(target => target.chapter == chapter.chapter);

    /// <summary>A target that the server has not listed has not begun.</summary>
    public PMainChapter RecordOf(SysChapterTargetVo target) =>
        info.list.Find(record => record.id == target.id) ?? new() { id = (ushort)target.id, max = (ushort)target.progress };

    // ---- changes

    public void UpdateInfo(ChapterInfoMsg_150_1 msg)
    {
        info = msg;
        Recount(UPDATE_INFO);
    }

    public void UpdateGetReward(ChapterGetRewardMsg_150_2 msg)
    {
        if (info.list.Find(record => record.id == msg.id) is not { } claimed) return;
        (claimed.state, claimed.rate) = (Claimed, claimed.max);
        Recount(UPDATE_GET);
    }

    public void UpdateChapter(ChapterUpdateMsg_150_3 msg)
    {
        foreach (var changed in msg.upList)
        {
            if (info.list.Find(record => record.id == changed.id) is { } old) info.list.Remove(old);
            info.list.Add(changed);
        }
        Recount(UPDATE_CHAPTER);
    }

    void Recount(int code)
    {
        overNum = info.list.Count(record => record.state == Claimed);
        canGetNum = info.list.Count(record => record.state == Reached && CheckCanGet(record.id));
        canGet = overNum == info.list.Count && MeVo.instance.vip < sysInfoList.Count;
        DataUpdate(code);
    }

    public void UdpateReward(ChapterHasGotChapterMsg_150_5 msg)
    {
        overList = msg.list;
        DataUpdate(UPDATE_GET_REWARD);
    }

    public void GetReward(ChapterGetChapterRewardMsg_150_6 msg)
    {
        overList.Add(msg.id);
        info.list.Clear();
        (overNum, canGetNum, canGet) = (0, 0, false);
        OpenLevelLimitManager.ClearCloseDic();
        DataUpdate(UPDATE_GET_REWARD);
    }

    public void UpdateSkill(ChapterEquipedSkillsMsg_150_7 msg)
    {
        skillList.Clear();
        if (msg.skillList.Count <= 2)
            skillList.AddRange(msg.skillList.OrderBy(slot => slot.key).Select(slot => slot.val * SkillStep + slot.key + PlaceBeforeSlots));
        DataUpdate(UPDATE_SKILL);
    }

    public void UpdateAllSkill(ChapterOwnSkillsMsg_150_9 msg)
    {
        allSkillList = msg.skillList;
        DataUpdate(UPDATE_UP_SKILL);
    }
}
