/*
 * Takes what the player writes, speaks or rolls and passes it to ChatMode. Typed text comes in at
 * SendMsgOnClick, which masks and checks it; the loudspeaker window comes in at sendLaBaMsg. Both
 * end in DoSend, which uploads a recording first if there is one, and then in DoRealSend, which
 * applies the rules of the channel and remembers the text for the arrow keys. The state they share
 * is sendMessage, the channel and partner of the moment, from which Begin makes a separate message
 * for sending. InitInput has to run before the buttons and faces are used.
 */
namespace Realm.Game.Modules.Chat;

// Writing a message, and sending it. Each message keeps the channel and the partner that it began with.
public partial class ChatView
{
    /// <summary>A world line longer than this may not be as much like the last one as that.</summary>
    const int LongestRepeat = 4;
    /// <summary>
    /// Compared with what Leven gives for the new text and the last world line; from 0.8 up the
    /// line is refused. Four characters pass unchecked, five are compared.
    /// </summary>
    const float MostAlike = 0.8f;
    const int SecondsBetweenGuildRolls = 10, SecondsBetweenWorldRolls = 30, MostRemembered = 100;
    const string LoudspeakerIcon = "900144";
    /// <summary>Faces for a call leave its line in sight.</summary>
    static readonly Vector3 AboveComposer = new(0, 262, 0);

    [Child("go_root/chat/bottom")]                   ChatBar bar;
    [Child("go_root/chat/bottom/inp_msg")]           UIInput msgInput;
    [Child("go_root/chat/bottom/btn_roll")]          Button btn_roll;
    [Child("go_root/chat/bottom/btn_shout")]         Button btn_shout;
    [Child("go_root/chat/bottom/btn_hongbao")]       Button btn_hongbao;
    [Child("go_root/chat/bottom/labaGoods")]         SceneObject labaGoodsContainer;
    [Child("go_root/chat/bottom/labaGoods/lab_num")] UILabel labaNumText;
    [Child("go_root/labaView")]                      SceneObject labaView;
    [Child("go_root/labaView/input")]                UIInput input;
    [Child("go_root/labaView/cost")]                 Cost labaCost;
    [Child("go_root/labaView/btn_send")]             Button btn_sendLaba;
    [Child("go_root/labaView/btn_close")]            Button btn_closeLaba;

    /// <summary>The channel of the open tab, and the partner whom the friends window has chosen.</summary>
    public SendMesVo sendMessage = new() { sendChatType = (byte)ChatType.World };
    /// <summary>For scripts: the tabs leave the channel alone.</summary>
    public bool lockSendChannel;

    /// <summary>Where the layout has the faces.</summary>
    Vector3 facesPlace;
    /// <summary>
    /// Oldest first, at most MostRemembered lines. After a line is remembered, curHistoryIndex
    /// equals the count, one past the newest, so the first step up lands on the newest.
    /// </summary>
    readonly List<string> sendHistoryList = [];
    int curHistoryIndex;
    ChatInputType lastInputType, currInputType;

    /// <summary>
    /// Counted in the bag at each use, so a check sees the number of that moment.
    /// </summary>
    static uint Loudspeakers => GoodsMode.Instance.getGoodsCountInBag(ChatConfig.Loudspeaker);

    void InitInput()
    {
        // The channel is passed as a function and not as a value, because SetSendChannel changes
        // it later.
        BindInputBar(bar, () => sendMessage.Channel, SendMsgOnClick);
        // Read before EmotionFuncOnClick moves the faces. Read after that, it could already hold
        // the shift of AboveComposer, which would then be added twice.
        facesPlace = emotionPkgView.LocalPosition;
        btn_roll.onClick = OnRollClick;
        btn_shout.onClick = OpenComposer;
        btn_hongbao.onClick = HongBaoOnClick;
        btn_sendLaba.onClick = sendLaBaMsg;
        btn_closeLaba.onClick = _ => labaView.Active = false;
        labaView.ClosesOnEscape(btn_closeLaba.PressByKey, btn_sendLaba.PressByKey);
        labaGoodsContainer.Find("item")?.Get<UISprite>()?.SetItemIcon(LoudspeakerIcon);
    }

    // ---- the bar

    public void InputType(ChatInputType type)
    {
        // Without this return, a second call with the loudspeaker type would store that type as
        // lastInputType, and SetSendChannel could no longer go back to text or sound. The first
        // call finds NONE and stores its own type as the last one.
        if (type == currInputType) return;
        (lastInputType, currInputType) = (currInputType == ChatInputType.NONE ? type : currInputType, type);
        bar.ShowMode(type);
        labaGoodsContainer.Active = type == ChatInputType.INPUT_TYPE_LABA;
        LabaGoodsUpdateNum();
    }

    public void SoundOnClick(SceneObject go) => InputType(ChatInputType.INPUT_TYPE_SOUND);
    public override void KeyboardOnClick(SceneObject go) => InputType(ChatInputType.INPUT_TYPE_TEXT);

    public void LabaGoodsUpdateNum() => labaNumText.text = $"{Loudspeakers}";

    public void InitSendChannel() => lockSendChannel = false;

    public void SetSendChannel(ChatType channel)
    {
        // The system tab borrows the loudspeaker bar, as nothing can be sent on that channel
        // itself. Another tab brings back the type used before it, but leaves text or sound alone
        // if one of these is in use.
        if (channel == ChatType.System) InputType(ChatInputType.INPUT_TYPE_LABA);
        else if (currInputType == ChatInputType.INPUT_TYPE_LABA) InputType(lastInputType);
        sendMessage.sendChatType = (byte)channel;
        setUIByChannel();
    }

    public void setUIByChannel()
    {
        var channel = sendMessage.Channel;
        // A private talk takes place in the friends window, so the list, the buttons and the
        // prompt stay as the tab before left them.
        if (channel == ChatType.SiLiao)
        {
            FriendView.Instance.OpenView();
            return;
        }
        ShowMsgs(true);
        btn_roll.Owner.Active = channel is ChatType.World or ChatType.Guild;
        // Uses the roll button's state, which the line before has just set for this channel. In
        // the other order it would follow the previous tab.
        btn_hongbao.Owner.Active = btn_roll.Owner.Active && OpenLevelLimitManager.CheckOpenState(Function.RedPackets);
        bar.prompt.text = Word(channel switch
        {
            ChatType.System => "ChatView_3000",
            ChatType.LaBa => "ChatView.ShoutPrompt",
            _ => "ChatView_8000",
        });
    }

    public override void EmotionFuncOnClick(SceneObject go)
    {
        if (ChatMode.Instance.CurChatType == ChatType.Now)
        {
            MessageManager.Show(Word("ChatView_10100"));
            return;
        }
        setGNViewVisible(false, false);
        base.EmotionFuncOnClick(go);
        // Set anew from facesPlace at each opening, so the shift neither adds up nor remains once
        // the composer is closed.
        emotionPkgView.LocalPosition = facesPlace + (labaView.Active ? AboveComposer : Vector3.Zero);
    }

    public override void EmotionOnClick(SceneObject go)
    {
        // With the composer open, the face goes into its input and not into the bar behind it. On
        // the private channel the faces just close and nothing is written.
        if (labaView.Active)
        {
            emotionPkgView.Active = false;
            ChatBar.AddFace(input, go.Name);
        }
        else if (sendMessage.Channel == ChatType.SiLiao) emotionPkgView.Active = false;
        else base.EmotionOnClick(go);
    }

    // ---- what was sent before

    void UpdateUpArrowHandle(object sender, int code)
    {
        if (code == ChatMode.UPDATE_UPARROW) SetInputText(true);
    }

    void UpdateDownArrowHandle(object sender, int code)
    {
        if (code == ChatMode.UPDATE_DOWNARROW) SetInputText(false);
    }

    public void SetInputText(bool upArrow)
    {
        // The arrow events reach this view also when the player is not typing; without focus they
        // must not overwrite the bar.
        if (!msgInput.isSelected || sendHistoryList.Count == 0) return;
        // With three lines the index is 3 after sending. Up gives 2, the newest, then 1, then 0,
        // where it stays. Down stops at 2, so it does not lead back to an empty bar.
        curHistoryIndex = Math.Clamp(curHistoryIndex + (upArrow ? -1 : 1), 0, sendHistoryList.Count - 1);
        bar.Write(sendHistoryList[curHistoryIndex]);
    }

    public void SetLastSendMsg()
    {
        if (bar.Alive()) bar.Write(Platform.Preferences.GetString(ChatMode.LastChatKey));
    }

    public void WriteOwnId()
    {
        if (bar.Alive()) msgInput.value = $"{MeVo.instance.Id}";
    }

    // ---- sending

    public void SetPrivateChatObject(string? name, ulong roleId) =>
        (sendMessage.privateChatName, sendMessage.privateChatRoleId) = (name, roleId);

    /// <summary>
    /// A new object each time: the upload of a recording ends in a callback, and by then the player
    /// may have changed the tab or the partner in sendMessage.
    /// </summary>
    SendMesVo Begin(ChatType channel) => new()
    {
        sendChatType = (byte)channel, privateChatName = sendMessage.privateChatName, privateChatRoleId = sendMessage.privateChatRoleId,
    };

    public void SendMsgOnClick(object? sender)
    {
        if (bar.TakeText() is not { } typed) return;
        // Masking comes first, so the checks below judge the text as it would be sent, stars
        // included.
        var (channel, text) = (sendMessage.Channel, FilterContent(typed));
        // The first check that fails shows its message and ends the attempt; DoSend is reached
        // when none of them does.
        if (channel == ChatType.SiLiao && string.IsNullOrEmpty(sendMessage.privateChatName)) MessageManager.Show(Word("ChatMode_400"));
        else if (ChatFilterUtil.isAdvertisement(text)) MessageManager.ShowError(Word("ChatView_9200"));
        else if (channel == ChatType.World && text.Length > LongestRepeat
            && StringUtils.Leven(text, ChatMode.Instance.prveWorldTalkContent) >= MostAlike)
            MessageManager.ShowError(Word("ChatView_9300"));
        else if (channel == ChatType.LaBa && Loudspeakers == 0) GoodsGuideToGetView.Instance.OpenTheView(ChatConfig.Loudspeaker);
        else DoSend(text, null, 0);
    }

    /// <summary>Sends on the channel of the open tab.</summary>
    public void DoSend(string content, byte[]? sound, byte soundLen) => DoSend(Begin(sendMessage.Channel), content, sound, soundLen);

    /// <summary>Sends on any channel; the open tab keeps its own.</summary>
    public void DoSend(ChatType channel, string content) => DoSend(Begin(channel), content, null, 0);

    /// <summary>
    /// Sends the content as it is given: masking is up to the callers, as in SendMsgOnClick and
    /// SendMasked.
    /// </summary>
    void DoSend(SendMesVo message, string content, byte[]? sound, byte soundLen)
    {
        // A recording counts when it has both bytes and a length. Empty content is allowed with
        // one, and without one it ends the method silently.
        bool spoken = sound is { Length: > 0 } && soundLen > 0;
        if (content == "" && !spoken) return;
        if (message.Channel == ChatType.WorldServer && !OpenLevelLimitManager.CheckOpenState(Function.WorldServerChat, isShowTips: true)) return;
        // This request goes out in addition to the message itself, which still passes through
        // DoRealSend.
        if (message.Channel == ChatType.Now) MarryControl.Instance.Request_152_23(content);
        message.content = content;
        if (!spoken)
        {
            DoRealSend(message, true);
            return;
        }
        (message.sound, message.soundLen) = (sound, soundLen);
        // The message waits for the upload, as it needs the key under which the recording is
        // stored. On an error nothing is sent or remembered.
        ChatMode.Instance.PostSound(message.sendChatType, sound!, message.privateChatName, (result, _, key) =>
        {
            if (result == ChatMode.SOUND_RESULT_ERR)
            {
                Log.Warning($"A recording could not be sent: {key}");
                MessageManager.ShowError(Word("ChatView_300"));
                return;
            }
            // Must be set before DoRealSend, where Dispatch tells a recording from a text by this
            // key.
            message.soundKey = key;
            DoRealSend(message, true);
        });
    }

    /// <summary>
    /// With history false, the text is sent but not kept for the arrow keys.
    /// </summary>
    public void DoRealSend(SendMesVo message, bool history)
    {
        switch (message.Channel)
        {
            // These five channels share one time of the last recording; guild, team and private
            // talk have their own.
            case ChatType.World or ChatType.TeamSiLiao or ChatType.WorldServer or ChatType.Now or ChatType.GuildAssist:
                Dispatch(ref _lastWorldSoundTime);
                break;
            case ChatType.Guild: Dispatch(ref _lastGuildSoundTime); break;
            case ChatType.Team or ChatType.RedPacketReplay:
                if (TeamMode.Instance.MyTeamInfo == null) MessageManager.ShowError(Word("ChatView_100"));
                else Dispatch(ref _lastTeamSoundTime);
                break;
            case ChatType.LaBa:
                // Asked again here because sendLaBaMsg comes without the check in SendMsgOnClick,
                // and the number may have changed since.
                if (Loudspeakers == 0) MessageManager.Show(Word("ChatView_9000"));
                else sendToServer(message);
                break;
            case ChatType.SiLiao: Dispatch(ref _lastPrivateSoundTime); break;
            default: Log.Error($"Nothing can be sent on the channel {message.sendChatType}"); break;
        }
        // The callback of an upload can come when the window is gone, so the faces are tested
        // before they are touched.
        if (emotionPkgView.Alive()) emotionPkgView.Active = false;
        // What follows runs for a refused message too, for example a team line without a team, so
        // its text can be fetched again with the up arrow.
        if (!history || message.content == "") return;
        // Just a repeat of the newest line is left out: "a", "a" is kept once, but "a", "b", "a"
        // three times.
        if (sendHistoryList.LastOrDefault() != message.content) sendHistoryList.Add(message.content);
        if (sendHistoryList.Count > MostRemembered) sendHistoryList.RemoveAt(0);
        // Has to follow the adding and the removing, to point past the newest line again.
        curHistoryIndex = sendHistoryList.Count;

        // The time is passed by reference so that the field of the channel group itself is
        // changed. A message without a sound key leaves it as it was.
        void Dispatch(ref double lastSoundTime)
        {
            if (!string.IsNullOrEmpty(message.soundKey)) lastSoundTime = Platform.Clocks.Game;
            if (message.Channel == ChatType.SiLiao) ChatMode.Instance.SendPrivateMsg(message);
            else sendToServer(message);
        }
    }

    public void sendToServer(SendMesVo message) => ChatMode.Instance.SendPublicMsg(message);

    void OpenComposer(SceneObject go)
    {
        (labaView.Active, input.isSelected) = (true, true);
        labaCost.Show(ChatConfig.Loudspeaker, 1);
    }

    public void sendLaBaMsg(SceneObject go)
    {
        string text = input.value.Trim();
        // The input is emptied and closed when there is a text and a loudspeaker to pay for it.
        // Otherwise both stay, so that the player can try again, and the methods below show the
        // reason.
        if (text != "" && Loudspeakers > 0) (input.value, labaView.Active) = ("", false);
        SendMasked(ChatType.LaBa, text);
    }

    public void sendMarrySeek(string text) => SendMasked(ChatType.World, text);
    /// <summary>
    /// Goes straight to DoSend, so an empty text ends without the message that SendMasked would
    /// show.
    /// </summary>
    public void sendGuildAssistSeek(string text) => DoSend(ChatType.GuildAssist, text);

    void SendMasked(ChatType channel, string text)
    {
        if (text == "") MessageManager.Show(Word("ChatView_5900"));
        else DoSend(channel, FilterContent(text));
    }

    public void OnRollClick(SceneObject go)
    {
        var mode = ChatMode.Instance;
        // The channel comes from ChatMode and not from sendMessage. On channels other than guild
        // and world a click does nothing.
        if (mode.CurChatType == ChatType.Guild) Roll(mode.prevRollGuildTime + SecondsBetweenGuildRolls, "ChatView_5200");
        else if (mode.CurChatType == ChatType.World) Roll(mode.prevRollWorldTime + SecondsBetweenWorldRolls, "ChatView_5300");

        void Roll(int from, string refusal)
        {
            // After a guild roll at 1000, the next is free from 1010: at 1004 the refusal names 6
            // seconds, at 1010 nothing is left and the roll goes out. The time of the last roll is
            // read here but not written.
            if (from - ServerTime.Instance.Timestamp is > 0 and var left) MessageManager.Show(Word(refusal, left));
            else mode.SendRoll(mode.CurChatType);
        }
    }

    public void HongBaoOnClick(SceneObject go)
    {
        if (ChatMode.Instance.CheckCanInteractive(true))
            RedPacketView.Instance.OpenView(sendMessage.Channel == ChatType.World ? RedPacketType.World : RedPacketType.Family);
    }
}
