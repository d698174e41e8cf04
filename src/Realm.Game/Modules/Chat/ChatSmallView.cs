/*
 * Keeps its own short list of lines and draws those of the page that is centred in the scroller.
 * ShowChatContent takes each new line from ChatMode and starts a short timer, after which
 * delayShowMsg calls ShowMsgs. ChangePage links page, tab and ChatMode.CurChatType, whose setter
 * calls back into it with change false. Init has to run first, since it fills the tables of tabs
 * and rows. BeSlim, Grow and FoldChatAndSound change the layout by differences, so they rely on
 * slim and the background's height to tell its present shape.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>The chat on the main screen: the newest lines, a page for each channel, and buttons to speak into.</summary>
public sealed class ChatSmallView : BaseView<ChatSmallView>
{
    /// <summary>
    /// SlimHeight is LowHeight without the tabs: 112 - 24 = 88.
    /// </summary>
    const int SlimHeight = 88, LowHeight = 112, TallHeight = 304, TabsHeight = 24, SlimmerBy = 58, LineGap = 3, VoiceStep = 44, NewbieStep = 10260;
    const float SecondsShown = 20, RedrawAfter = 0.01f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool waiting => false;

    [Child("background2")]               UISprite background;
    [Child("msg/TXT")]                   UIScrollView scrollView;
    [Child("msg/TXT")]                   UICenterOnChild centerOnChild;
    [Child("msg/zy")]                    ChatItem1 lineTemplate;
    [Child("msg/tog")]                   SceneObject tabs;
    [Child("msg/select")]                SceneObject CurTog;
    [Child("btn_foldChat")]              Button btn_foldChat;
    [Child("btn_chat")]                  Button btn_chat;
    [Child("btn_foldSound")]             Button btn_foldSound;
    [Child("btn_sound/bg")]              UISprite bg;
    [Child("btn_sound/grid/btn_sound1")] Button btn_sound1;
    [Child("btn_sound/grid/btn_sound2")] Button btn_sound2;
    [Child("btn_sound/grid/btn_sound3")] Button btn_sound3;

    /// <summary>The player has just come into the game.</summary>
    public bool firstLogin;
    public ChatSmallViewType openType;

    /// <summary>
    /// Holds lines of all channels together, so a busy channel can push out those of a quiet one.
    /// </summary>
    readonly List<ChatVo> RecMsgList = [];
    /// <summary>The rows of each page, made as they are needed.</summary>
    readonly Dictionary<ChatType, List<ChatItem1>> msgList = [];
    readonly Dictionary<ChatType, SceneObject> msgTogList = [];
    (Button Button, ChatType Channel)[] voices = [];
    /// <summary>
    /// The channel whose voice button was pressed last; its button is the one that stays when the
    /// view is low.
    /// </summary>
    ChatType SoundChatType = ChatType.World;
    SceneObject? _soundBeginView;
    UILabel? _soundBeginLabel;
    /// <summary>
    /// redraw is the id of the pending timer; lineWidth is the template's width as Init found it,
    /// from which the slim width is reckoned.
    /// </summary>
    int redraw, lineWidth;
    bool slim;

    /// <summary>0 while it is not on the screen.</summary>
    public int Height => IsOpened && background.Alive() && gameObject!.Active ? background.height : 0;

    public void OpenView(ChatSmallViewType openType)
    {
        // Set before opening, so that whatever runs while the view opens already sees the new
        // type.
        this.openType = openType;
        OpenView();
    }

    /// <summary>Takes over the hint that shows while the player's voice is recorded.</summary>
    public void Begin(SceneObject? beginView)
    {
        (_soundBeginView, _soundBeginLabel) = (beginView, beginView?.Find("label")?.Get<UILabel>());
        beginView?.Active = false;
    }

    public override void Init()
    {
        (slim, lineWidth) = (false, lineTemplate.Width);
        btn_foldChat.onClick = btn_foldSound.onClick = FoldChatAndSound;
        btn_chat.onClick = background.Owner.GetOrAdd<UIWidgetContainer>().onClick = ChatOnClick;
        centerOnChild.onFinished = OnCenterFinish;
        // Init may run again for a new view, and rows of the earlier one must not be reused.
        msgList.Clear();
        foreach (var tab in tabs.Children)
        {
            // The name of a tab has to be the number of its channel, as does that of its page; any
            // other name makes Parse throw.
            var channel = (ChatType)byte.Parse(tab.Name);
            (msgTogList[channel], msgList[channel]) = (tab, []);
            tab.GetOrAdd<Button>().onClick = _ => ChangePage(channel, true);
        }
        voices = [(btn_sound1, ChatType.World), (btn_sound2, ChatType.Team), (btn_sound3, ChatType.Guild)];
        foreach (var (button, channel) in voices)
        {
            button.onPress = (go, pressed) => OnVoicePress(go, pressed, channel);
            // The label is read when the drag happens, so one that Begin hands over later is used
            // too.
            button.onDrag = (go, delta) => ChatView.Instance.RecordOnDrag(go, delta, _soundBeginLabel);
        }
    }

    public override void RegisterUpdateHandler()
    {
        Listen(ChatMode.Instance, ShowChatContent);
        Listen(CMessageModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Comes before ChangePage, which centres a page only if it is active.
        CheckWorldServer();
        ChangePage(ChatMode.Instance.CurChatType, false);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == CMessageModel.UPDATE_FUNC_CHECKOPEN) CheckWorldServer();
    }

    public void Updatehhhd() => ChatView.Instance.SoundUpdate(_soundBeginView, _soundBeginLabel);

    public override void HandleBeforeCloseView()
    {
        Platform.Timers.Cancel(HideMianChat);
        stopTask();
        base.HandleBeforeCloseView();
    }

    // ---- lines

    public void ShowChatContent(object sender, int code)
    {
        // Listens to every code of ChatMode, so all but a new line are dropped here.
        if (code != ChatMode.UPDATE_MAIN_CHAT_CONTENT || ChatMode.Instance.smallChatVo is not { } line) return;
        // During a guild war view, system lines are not even stored, so they do not appear later
        // either.
        if (line.Channel == ChatType.System && openType == ChatSmallViewType.guildWar) return;
        if (RecMsgList.Count >= ChatConfig.MSG_NUM_MAX_MAINVIEW) RecMsgList.RemoveAt(0);
        RecMsgList.Add(line);
        // A pending redraw is not restarted: a burst of lines is drawn once, and a steady stream
        // cannot put it off.
        if (!Platform.Timers.IsPending(redraw)) redraw = Opening.After(RedrawAfter, delayShowMsg);
    }

    public void ClearMsgList()
    {
        RecMsgList.Clear();
        if (IsOpened) delayShowMsg();
    }

    public void stopTask() => Platform.Timers.Cancel(redraw);

    public void delayShowMsg()
    {
        // Whoever calls directly makes the pending redraw needless.
        stopTask();
        // A channel without a page leaves the strip at the one that it shows.
        if (gameObject != null && byte.TryParse(centerOnChild.centeredObject?.Name, out byte channel)) ShowMsgs((ChatType)channel);
    }

    SceneObject? PageOf(ChatType channel) => scrollView.Owner.Find($"{(byte)channel}");

    /// <summary>The newest line stands at the foot; older ones stack up as far as there is room.</summary>
    public void ShowMsgs(ChatType channel)
    {
        if (PageOf(channel) is not { } page) return;
        // The page for all channels takes each stored line, the others only their own.
        var (rows, lines) = (msgList[channel], RecMsgList.FindAll(line => channel == ChatType.All || line.Channel == channel));
        page.Find("desc")!.Get<UILabel>()!.text = lines.Count > 0 ? ""
            : channel == ChatType.All ? Word("ChatSmallView_300") : Word("ChatSmallView_400", VoUtils.GetChatTypeName((byte)channel));
        // W is the height of the clip region, the room that rows may fill.
        float nextPosY = 0, room = scrollView.panel.baseClipRegion.W;
        int shown = 0;
        // Stops once the rows reach the top, so the last may stick out. With room 60 and rows of
        // 20, nextPosY goes 23, 46, 69 and three are shown.
        for (; shown < lines.Count && nextPosY < room; shown++)
        {
            var line = lines[^(shown + 1)];
            // Prefers the row that already shows this line, then one whose line has left the list,
            // and only then makes a new one; so the number of rows stays bounded.
            var row = rows.Find(one => one.vo == line) ?? rows.Find(one => !lines.Contains(one.vo!)) ?? NewRow(page, rows);
            row.TakeWidth(slim ? lineWidth - SlimmerBy : lineWidth);
            row.UpdateData(line, false);
            row.Owner.LocalPosition = new(0, nextPosY += row.Height + LineGap, 0);
        }
        // Hides rows whose line is gone or too old: of 10 lines with 3 shown, only those at 7, 8
        // and 9 stay.
        foreach (var row in rows) row.Owner.Active = lines.IndexOf(row.vo!) is >= 0 and var at && at >= lines.Count - shown;
    }

    ChatItem1 NewRow(SceneObject page, List<ChatItem1> rows)
    {
        var row = lineTemplate.Owner.Clone(page.Find("lines"));
        row.Find("content")!.GetOrAdd<UIWidgetContainer>().onClick = OnContentClick;
        rows.Add(row.Get<ChatItem1>()!);
        return rows[^1];
    }

    // ---- pages

    /// <param name="change">The chat as a whole goes to this channel.</param>
    public void ChangePage(ChatType channel, bool change)
    {
        if (gameObject == null) return;
        // A hidden page is not centred, and one that is centred already is left alone.
        if (PageOf(channel) is { Active: true } page && centerOnChild.centeredObject != page) centerOnChild.CenterOn(page);
        // While the view is open, the setter calls ChangePage again with change false, which ends
        // the round.
        if (change) ChatMode.Instance.CurChatType = channel;
        delayShowMsg();
        UpdateSelect();
    }

    public void UpdateSelect()
    {
        // Without an active tab for the channel, the marker stays where it was.
        if (msgTogList.TryGetValue(ChatMode.Instance.CurChatType, out var tab) && tab.Active) CurTog.Position = tab.Position;
    }

    /// <summary>A page that was dragged in chooses its channel; one that came for the chat's sake changes nothing.</summary>
    public void OnCenterFinish()
    {
        // The marker stands on the tab of the current channel, so equal positions mean that the
        // page belongs to it already. Each page needs a tab, or the lookup throws.
        if (centerOnChild.centeredObject is { Active: true } page && byte.TryParse(page.Name, out byte number)
            && msgTogList[(ChatType)number].Position != CurTog.Position) ChangePage((ChatType)number, true);
    }

    public void CheckWorldServer() => PageOf(ChatType.WorldServer)!.Active = msgTogList[ChatType.WorldServer].Active =
        OpenLevelLimitManager.CheckOpenState(Function.WorldServerChat);

    // ---- clicks

    public void OnContentClick(SceneObject go)
    {
        // A click that hits no link counts as a click on the chat.
        if (!ChatView.Instance.FollowLink(go)) ChatOnClick(go);
    }

    public void ChatOnClick(SceneObject go)
    {
        // A player without a guild is offered one instead of an empty guild chat.
        if (ChatMode.Instance.CurChatType == ChatType.Guild && MeVo.instance.guildId == 0)
        {
            ChatView.Instance.OfferGuild();
            return;
        }
        ViewManager.CloseAllView();
        StatisLog.SendNewbieStep(NewbieStep);
        if (ChatMode.Instance.CurChatType == ChatType.WorldServer) ChatView.Instance.OpenView(ChatType.WorldServer);
        else ChatControl.Instance.OpenChatUI(false);
    }

    void OnVoicePress(SceneObject go, bool pressed, ChatType channel)
    {
        // Holds the key of the reason why the channel cannot be spoken to, or null; the world
        // channel has none.
        string? refusal = channel == ChatType.Team && TeamMode.Instance.MyTeamInfo is not { list.Count: > 0 } ? "ChatSmallView_100"
            : channel == ChatType.Guild && MeVo.instance.guildId == 0 ? "ChatSmallView_200" : null;
        // A release always counts: the team may have broken up while the player spoke.
        if (pressed && refusal != null)
        {
            MessageManager.Show(Word(refusal));
            return;
        }
        if (pressed) SoundChatType = channel;
        ChatView.Instance.RecordOnPress(go, pressed, _soundBeginView, _soundBeginLabel, channel);
    }

    /// <summary>A narrow screen has no room for its tabs, and less for its lines.</summary>
    public void BeSlim(bool value)
    {
        // Everything below adds or subtracts, so a repeated call with the same value would shift
        // the layout twice.
        if (slim == value || gameObject == null) return;
        slim = value;
        // Negative on the way back, so the same steps undo themselves.
        int less = slim ? SlimmerBy : -SlimmerBy;
        Vector3 aside = new(less / 2f, 0, 0);
        background.width -= less;
        background.Owner.LocalPosition += aside;
        // The region is given by its centre and size. Slim, the centre moves 29 aside and the
        // width loses 58, so one edge stays put; 12 up and 24 taller gives the lines the room of
        // the tabs.
        scrollView.panel.baseClipRegion += new Vector4(aside.X, slim ? TabsHeight / 2 : -TabsHeight / 2, -less, slim ? TabsHeight : -TabsHeight);
        if (centerOnChild.centeredObject is { } page) centerOnChild.CenterOn(page);
        foreach (var channel in msgList.Keys) PageOf(channel)!.Find("lines")!.LocalPosition += aside;
        tabs.Active = CurTog.Active = !slim;
        // A tall view keeps its height. A low one goes from 112 to 88, which takes 24 from the
        // region again, so the lines keep the height they had.
        if (background.height != TallHeight) Grow(slim ? SlimHeight : LowHeight);
        delayShowMsg();
    }

    /// <summary>
    /// Raises the top and leaves the foot in place: from 112 to 304, the region's centre moves by
    /// 96, its height grows by 192, and the parts at the top move by 192.
    /// </summary>
    void Grow(int height)
    {
        int more = height - background.height;
        background.height = height;
        scrollView.panel.baseClipRegion += new Vector4(0, more / 2f, 0, more);
        foreach (var part in (SceneObject[])[tabs, CurTog, btn_foldChat.Owner, btn_chat.Owner])
            part.LocalPosition += new Vector3(0, more, 0);
        btn_chat.Owner.Active = btn_foldSound.Owner.Active = height > SlimHeight;
    }

    /// <summary>Tall, it shows all three voice buttons; low, the one that was used last.</summary>
    public void FoldChatAndSound(SceneObject go)
    {
        // The height itself records whether the view is unfolded, so no other code may set it to
        // 304 without the rest of this layout.
        bool tall = background.height != TallHeight;
        int more = tall ? 1 : -1;
        Grow(tall ? TallHeight : slim ? SlimHeight : LowHeight);
        // Three buttons need two steps of 44, so the fold button moves by 88 and later back.
        btn_foldSound.Owner.LocalPosition += new Vector3(0, more * (voices.Length - 1) * VoiceStep, 0);
        btn_foldChat.Owner.LocalAngles = btn_foldSound.Owner.LocalAngles = new(0, 0, tall ? 180 : 0);
        bg.Owner.Active = tall;
        for (int i = 0; i < voices.Length; i++)
        {
            // Tall, the buttons stand at 0, 44 and 88; low, only the one of SoundChatType shows,
            // at 0.
            var (button, channel) = voices[i];
            (button.Owner.Active, button.Owner.LocalPosition) = (tall || channel == SoundChatType, new(0, tall ? i * VoiceStep : 0, 0));
        }
        // If the view is open, the setter also calls ChangePage, which redraws the lines for the
        // new height.
        ChatMode.Instance.CurChatType = ChatType.All;
    }

    // ---- for scripts

    public void resetBtnSound()
    {
        if (MapMode.Instance.IsChangingScene) return;
        (btn_sound2.Owner.Active, btn_sound3.Owner.Active) = (ChatView.HasTeam, MeVo.instance.guildId != 0);
        // Counts only visible buttons, so no gap stays: without a team, the guild's button moves
        // from 88 to 44.
        int shown = 0;
        foreach (var (button, _) in voices)
            if (button.Owner.Active) button.Owner.LocalPosition = new(0, shown++ * VoiceStep, 0);
    }

    public void ShowMainChat()
    {
        gameObject?.Active = true;
        // An earlier timer would hide the chat before its new 20 seconds are over.
        Platform.Timers.Cancel(HideMianChat);
        Opening.After(SecondsShown, HideMianChat);
    }

    /// <summary>
    /// Hides the object without closing the view; Height then gives 0.
    /// </summary>
    public void HideMianChat() => gameObject?.Active = false;
}
