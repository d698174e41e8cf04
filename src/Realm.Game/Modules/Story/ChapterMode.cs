/*
 * Keeps chapter progress as plain data beside its update codes, with no logic of its own. The info
 * object and the sysInfoList are fixed; only their contents can change.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class ChapterMode : BaseMode<ChapterMode>
{
    public const int UPDATE_INFO = 1;
    public const int UPDATE_CHAPTER = 3;
    public const int UPDATE_GET_REWARD = 4;
    public const int UPDATE_SKILL = 5;

    public readonly ChapterInfoMsg_150_1 info = new();
    /// <summary>Chapters that are finished.</summary>
    public int overNum;
    /// <summary>Rewards that wait.</summary>
    public int canGetNum;
    public bool canGet;
    public List<SysChapterVo> sysInfoList { get; } = [];
    public bool needUpdateChapter;
}
