namespace Realm.Game.Modules.Chat;

// The lines of the chosen channel. The scroll view rests at the newest one, and the older ones stack up from there.
public partial class ChatView
{
    /// <summary>So many rows get a new line in one frame; the older lines follow in the next ones.</summary>
    const int RowsAFrame = 5;
    /// <summary>Scrolled up by more than so many rows, the player is reading.</summary>
    const float RowsOfReading = 1.2f;

    static readonly ChatType[] ChannelsOfWorldTab =
        [ChatType.World, ChatType.WorldServer, ChatType.Guild, ChatType.Team, ChatType.SiLiao, ChatType.LaBa];

    [Child("go_root/chat/MsgBackground")] UISprite msgBackground;
    [Child("go_root/chat/TXT")]           UIScrollView scrollView;
    [Child("go_root/chat/TXT/zy")]        ChatItem2 rowTemplate;
    [Child("go_root/chat/empty")]         EmptyNote emptyNote;
    [Child("go_root/chat/previewMsg")]    SceneObject previewMsg;
    [Child("go_root/chat/previewMsg/zy")] ChatItem1 preview;

    readonly Dictionary<ChatType, bool> voTypeDic = new()
    {
        [ChatType.World] = true, [ChatType.TeamSiLiao] = true, [ChatType.Guild] = true, [ChatType.SiLiao] = true,
        [ChatType.Team] = true, [ChatType.LaBa] = true, [ChatType.System] = true,
    };
    /// <summary>All rows; and those that have a line now, the newest first.</summary>
    readonly List<ChatItem2> msgList = [], showItem = [];
    (int Frame, int Rows) filled;
    float MsgItemHeight;
    Vector3? MsgPannelPoint;
    bool hasRowsToFill, isShowPreViewMsg;
    (int Ground, Vector4 Clip) overBar;

    bool IsReading => -scrollView.Owner.LocalPosition.Y > MsgItemHeight * RowsOfReading;

    void InitList()
    {
        msgList.Clear();
        showItem.Clear();
        // The frame that builds the window has work enough.
        filled = (Platform.Clocks.FrameCount, RowsAFrame);
        overBar = (msgBackground.height, scrollView.panel.baseClipRegion);
        msgBackground.Owner.GetOrAdd<UIWidgetContainer>().onClick = MsgBackgroundOnClick;
        scrollView.onDragProgress = () =>
        {
            if (!IsReading) HidePreViewMsg();
        };
        previewMsg.Find("cover")!.GetOrAdd<UIWidgetContainer>().onClick = _ => ScrollToBottom();
    }

    /// <summary>Without the input bar, the list has its room too.</summary>
    void FitList()
    {
        int more = bar.Owner.Active ? 0 : (int)(msgBackground.Owner.LocalPosition.Y - overBar.Ground - BarBottom);
        msgBackground.height = overBar.Ground + more;
        scrollView.panel.baseClipRegion = overBar.Clip + new Vector4(0, -more / 2f, 0, more);
    }

    float BarBottom => bar.Owner.LocalPosition.Y + bar.Get<UIWidget>()!.LocalBounds.Bottom;

    void setChatTypeDic(ChatType channel)
    {
        foreach (var other in ChannelsOfWorldTab) voTypeDic[other] = channel == ChatType.World;
        voTypeDic[channel] = true;
    }

    public List<ChatVo> getMsgList() =>
        ChatMode.Instance.GetChatList(sendMessage.Channel == ChatType.RedPacketReplay ? ChatType.Team : sendMessage.Channel) ?? [];

    public ChatVo? getMsgById(uint id) => getMsgList().Find(line => line.id == id);

    void UpdateMsg(object sender, int code)
    {
        if (code != ChatMode.UPDATE_CHAT_MSG) return;
        ShowMsgs(false);
        LabaGoodsUpdateNum();
        // They are on the screen: their tab must not count them once the player has left it.
        if (ChatMode.Instance.GetUnReadRecord(sendMessage.Channel) > 0) ChatMode.Instance.ReadRecord(sendMessage.Channel);
    }

    public void ShowMsgs(bool scrollToBottom)
    {
        var lines = getMsgList();
        var (wasReading, newest) = (!scrollToBottom && IsReading, showItem.FirstOrDefault()?.vo);
        FillRows(lines);
        float total = 0, added = 0;
        foreach (var row in showItem)
        {
            if (row.vo == newest) added = total;
            total += row.Height;
        }
        var window = scrollView.panel.baseClipRegion;
        // Few lines begin at the top.
        float nextPosY = window.Y + window.W / 2 - (hasRowsToFill ? window.W : Math.Min(total, window.W));
        foreach (var row in showItem) row.Owner.LocalPosition = row.Owner.LocalPosition with { Y = nextPosY += row.Height };
        (MsgItemHeight, MsgPannelPoint) = (showItem.FirstOrDefault()?.Height ?? 0, null);
        emptyNote.Show(showItem.Count == 0 && !hasRowsToFill);
        if (scrollToBottom) ScrollToBottom();
        updateShowItem();
        scrollView.InvalidateBounds();
        if (!wasReading || added == 0) return;
        // What the player reads stays where it is.
        scrollView.MoveRelative(new(0, -added));
        scrollView.RestrictWithinBounds(instant: true);
        if (IsReading) ShowPreViewMsg(lines[^1]);
    }

    /// <summary>A line keeps the row that shows it; a new one takes a row whose line has gone.</summary>
    void FillRows(List<ChatVo> lines)
    {
        showItem.Clear();
        hasRowsToFill = false;
        if (filled.Frame != Platform.Clocks.FrameCount) filled = (Platform.Clocks.FrameCount, 0);
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i];
            if (!voTypeDic.GetValueOrDefault(line.Channel)) continue;
            var row = msgList.Find(one => one.vo == line);
            if (hasRowsToFill = row == null && filled.Rows++ >= RowsAFrame) break;
            row ??= msgList.Find(one => !lines.Contains(one.vo!)) ?? NewRow();
            row.UpdateData(line);
            showItem.Add(row);
        }
        foreach (var row in msgList)
            if (!showItem.Contains(row)) row.Owner.Active = false;
    }

    ChatItem2 NewRow()
    {
        var row = rowTemplate.Owner.Clone(scrollView.Owner);
        row.Find("content")!.GetOrAdd<UIWidgetContainer>().onClick = ContentOnClick;
        row.Find("photo/bg")!.GetOrAdd<Button>().onClick = NameOnClick;
        row.Find("head/name")!.GetOrAdd<UIWidgetContainer>().onClick = NameOnClick;
        msgList.Add(row.Get<ChatItem2>()!);
        return msgList[^1];
    }

    /// <summary>Only rows in view are active, and the two at the ends, by which the scroll view knows its length.</summary>
    void updateShowItem()
    {
        if (MsgPannelPoint == scrollView.Owner.LocalPosition) return;
        MsgPannelPoint = scrollView.Owner.LocalPosition;
        var view = scrollView.panel.finalClipRegion;
        for (int i = 0; i < showItem.Count; i++)
        {
            var row = showItem[i];
            float top = row.Owner.LocalPosition.Y;
            row.Owner.Active = i == 0 || i == showItem.Count - 1 || top > view.Y - view.W / 2 && top - row.Height < view.Y + view.W / 2;
        }
    }

    public void ScrollToBottom()
    {
        scrollView.ResetPosition();
        HidePreViewMsg();
    }

    public void ShowPreViewMsg(ChatVo line)
    {
        previewMsg.Active = isShowPreViewMsg = true;
        preview.UpdateData(line, false);
    }

    public void HidePreViewMsg()
    {
        if (isShowPreViewMsg) previewMsg.Active = isShowPreViewMsg = false;
    }
}
