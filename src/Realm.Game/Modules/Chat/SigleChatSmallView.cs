/*
 * Shows up to ten of the newest lines of one channel and lends its voice button to ChatView.
 * OpenView notes the channel, and ShowMsg fetches its list from ChatMode on opening and again at
 * each change of the main chat content. Recording, links and the full window are left to ChatView,
 * so Update has to drive its SoundUpdate from here. Closing cancels a recording begun here and
 * puts the fields back to their defaults.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>A small box that follows one channel while another window fills the screen. The newest line is on top.</summary>
public sealed class SigleChatSmallView : BaseView<SigleChatSmallView>
{
    const int LowHeight = 108, TallHeight = 309;

    public override string url => "UI/Chat/SigleChatSmallView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IgnoresKeys => true;

    [Child("sp_bg")]          UISprite sp_bg;
    [Child("sp_r")]           UISprite sp_r;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/tab_")]  UITable tab_;
    [Child("temp_chat")]      SceneObject temp_chat;
    [Child("btn_pop")]        Button btn_pop;
    [Child("btn_pop/go_pop")] SceneObject go_pop;
    [Child("btn_sound")]      Button btn_sound;
    [Child("btn_setting")]    Button? btn_setting;
    [Child("go_sound")]       SceneObject go_sound;
    [Child("go_sound/label")] UILabel hint;

    ChatType chatType = ChatType.World;
    List<ChatVo> cacheChat = [];
    /// <summary>
    /// isResetSV is true until lines have been shown once after opening; from then on new lines
    /// leave the scroll position alone.
    /// </summary>
    bool isSmall = true, isResetSV = true;
    /// <summary>
    /// Where in cacheChat the oldest line shown stands.
    /// </summary>
    int fristIndex;

    public void OpenView(ChatType chatType)
    {
        // Set before opening, because ShowMsg reads it as soon as the window is open.
        this.chatType = chatType;
        OpenView();
    }

    public override void Init()
    {
        btn_pop.onClick = OnPopBtnClick;
        btn_setting?.onClick = OnSettingBtnClick;
        btn_sound.onPress = OnSoundBtnClick;
        btn_sound.onDrag = (go, delta) => ChatView.Instance.RecordOnDrag(go, delta, hint);
        sp_bg.Owner.GetOrAdd<UIWidgetContainer>().onClick = _ => ChatView.Instance.OpenView(chatType);
    }

    public override void RegisterUpdateHandler() => Listen(ChatMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        go_sound.Active = false;
        SetSVRect();
        ShowMsg();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChatMode.UPDATE_MAIN_CHAT_CONTENT) ShowMsg();
    }

    public override void Update() => ChatView.Instance.SoundUpdate(go_sound, hint);

    public void ShowMsg()
    {
        if (isResetSV) sv_.ResetPosition();
        cacheChat = ChatMode.Instance.GetChatList(chatType) ?? [];
        int count = Math.Min(cacheChat.Count, ChatConfig.MSG_NUM_MAX_MAINVIEW);
        fristIndex = cacheChat.Count - count;
        // Runs over the existing rows as well as the needed ones: rows are reused, missing ones
        // cloned from the template, and surplus ones hidden.
        for (int i = 0; i < Math.Max(count, tab_.Owner.ChildCount); i++)
        {
            var row = tab_.Owner.Child(i) ?? temp_chat.Clone(tab_.Owner);
            if (row.Active = i < count) OnChatItemShow(row, count - 1 - i);
        }
        if (count > 0) OnCreateOver();
    }

    public void OnChatItemShow(SceneObject go, int index)
    {
        go.Get<ChatItem1>()!.UpdateData(cacheChat[fristIndex + index], true);
        go.Find("content")!.GetOrAdd<UIWidgetContainer>().onClick = OnContentClick;
    }

    public void OnCreateOver()
    {
        isResetSV = false;
        tab_.Reposition();
    }

    /// <summary>It grows upwards.</summary>
    public void SetSVRect()
    {
        // Measured from the present height, so a second call in the same state gives 0 and changes
        // nothing. Growing from 108 to 309 gives 201, shrinking back gives -201.
        int more = (isSmall ? LowHeight : TallHeight) - sp_bg.height;
        sp_bg.height += more;
        sp_r.height += more;
        // The region holds its centre and its size. Moving the centre by half of what the height
        // gains keeps the lower edge in place: for 201 the centre rises 100.5 and the top 201.
        sv_.panel.baseClipRegion += new Vector4(0, more / 2f, 0, more);
        // These two hang from the upper edge, so they move by the whole difference.
        foreach (var part in (SceneObject[])[btn_pop.Owner, tab_.Owner]) part.LocalPosition += new Vector3(0, more, 0);
        go_pop.LocalAngles = new(0, 0, isSmall ? 270 : 90);
    }

    public void OnPopBtnClick(SceneObject go)
    {
        isSmall = !isSmall;
        SetSVRect();
        sv_.ResetPosition();
        tab_.Reposition();
    }

    /// <summary>For scripts.</summary>
    public void OnSettingBtnClick(SceneObject go) { }

    public void OnSoundBtnClick(SceneObject go, bool pressed)
    {
        // Only the press is checked for a guild. The release goes on in either case, so that
        // EndRecording can stop the recording and hide the hint.
        if (pressed && MeVo.instance.guildId == 0) MessageManager.Show(Word("SigleChatSmallView_100"));
        else ChatView.Instance.RecordOnPress(go, pressed, go_sound, hint, ChatType.Guild);
    }

    public void OnContentClick(SceneObject go)
    {
        // A click that FollowLink does not use up opens the full chat at this channel.
        if (!ChatView.Instance.FollowLink(go)) ChatView.Instance.OpenView(chatType);
    }

    public override void HandleBeforeCloseView()
    {
        // Does nothing if the running recording was begun in another window, since the hint then
        // differs.
        ChatView.Instance.CancelRecording(go_sound);
        (chatType, fristIndex, isSmall, isResetSV) = (ChatType.World, 0, true, true);
        base.HandleBeforeCloseView();
    }
}
