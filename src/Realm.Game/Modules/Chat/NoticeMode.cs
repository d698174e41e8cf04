namespace Realm.Game.Modules.Chat;

/// <summary>The notices and rumours that wait for the notice strip.</summary>
public sealed class NoticeMode : BaseMode<NoticeMode>
{
    public const int UPDATE_NOTICE = 1;             // an item was queued
    /// <summary>Of each kind; the oldest makes room.</summary>
    public const int MAX_NOTICE_COUNT = 10;

    readonly List<NoticeItemVO> _noticeList = [], _rumorList = [];

    public List<NoticeItemVO> noticeList => _noticeList;
    public List<NoticeItemVO> rumorList => _rumorList;
    public int AllSize => _noticeList.Count + _rumorList.Count;

    public void AddNotice(NoticeType type, string content)
    {
        var list = type == NoticeType.Notice ? _noticeList : _rumorList;
        if (list.Count >= MAX_NOTICE_COUNT) list.RemoveAt(0);
        list.Add(new(type, content));
        DataUpdate(UPDATE_NOTICE);
    }

    /// <summary>Takes the next one: notices before rumours, the oldest first.</summary>
    public NoticeItemVO? GetNotice()
    {
        var list = _noticeList.Count > 0 ? _noticeList : _rumorList;
        if (list is not [var first, ..]) return null;
        list.RemoveAt(0);
        return first;
    }

    public void ClearList()
    {
        _noticeList.Clear();
        _rumorList.Clear();
    }
}
