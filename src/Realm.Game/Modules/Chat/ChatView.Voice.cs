/*
 * Turns a held voice button into a chat message. RecordOnPress starts ChatSpeakSender and notes
 * the target, the start time and the hint; the release, or SoundUpdate at the time limit, stops it
 * and fixes the length; SetSoundData then takes the bytes and hands them to DoSend. _isInSounding
 * tells that a recording runs, while recordedFor stays until the sound arrives. Dragging far
 * enough or closing the window clears both, and a null recordedFor makes SetSoundData drop what
 * comes. A window that records has to keep calling SoundUpdate, or the limit is not applied.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Chat;

// Hold to speak, for every window with a voice button: each brings its own hint.
public partial class ChatView
{
    public const float SoundTotalTime = 15;
    /// <summary>Seconds between two recordings of a channel.</summary>
    public const float worldSoundTimeInterval = 30, guildSoundTimeInterval = 1, teamSoundTimeInterval = 1, privateSoundTimeInterval = 5;
    public const int SOUND_LEVEL = 15;

    /// <summary>
    /// How far the touch must be from where it went down before a drag discards the recording, in
    /// the units of the touch position.
    /// </summary>
    const float CancelDistance = 50;

    /// <summary>
    /// Times of the game clock. In the four last times 0 stands for no recording yet, which
    /// HasRested lets through.
    /// </summary>
    double _soundBeginTime, _lastWorldSoundTime, _lastGuildSoundTime, _lastTeamSoundTime, _lastPrivateSoundTime;
    /// <summary>0 is too short.</summary>
    byte _soundTotalTime;
    bool _isInSounding;
    Vector2 _lastPressPosition;
    /// <summary>Where the recording will go, and the hint that shows meanwhile.</summary>
    SendMesVo? recordedFor;
    SceneObject? recordingHint;

    public void RecordOnPress(SceneObject? go, bool pressed, SceneObject? hintView, UILabel? hintLabel, ChatType sendChatType)
    {
        if (pressed) BeginRecording(hintView, hintLabel, sendChatType);
        else EndRecording();
    }

    void BeginRecording(SceneObject? hintView, UILabel? hintLabel, ChatType channel)
    {
        if (channel == ChatType.LaBa) MessageManager.Show(Word("ChatView_10200"));
        if (channel == ChatType.LaBa || !CheckCanRecord(true, channel)) return;
        ChatSpeakSender.Instance.DoRecording(true);
        // Only after the attempt can the sender tell whether it records. The fields are set below
        // this check, so a failure leaves nothing to undo.
        if (!ChatSpeakSender.Instance.GetRecording())
        {
            MessageManager.ShowError(Word("ChatView.NoMicrophone"));
            return;
        }
        (_isInSounding, _soundBeginTime, _lastPressPosition) = (true, Platform.Clocks.Game, UIEvents.currentTouch.position);
        (recordedFor, recordingHint) = (Begin(channel), hintView);
        hintView?.Active = true;
        setSoundTip(true, hintLabel);
    }

    void EndRecording()
    {
        // Stands before the return below because a drag may already have discarded the recording,
        // and the release must still hide the hint.
        if (recordingHint.Alive()) recordingHint.Active = false;
        if (!_isInSounding) return;
        // Less than a second gives 0. Otherwise the time is capped at 15 and one is added before
        // the fraction is cut: 3.4 seconds become 4, and the cap gives 16. The length is stored
        // before the sender stops, since SetSoundData reads it.
        double seconds = Platform.Clocks.Game - _soundBeginTime;
        (_isInSounding, _soundTotalTime) = (false, seconds < 1 ? (byte)0 : (byte)(Math.Min(seconds, SoundTotalTime) + 1));
        ChatSpeakSender.Instance.DoRecording(false);
    }

    public void RecordOnDrag(SceneObject go, Vector2 delta, UILabel? hintLabel)
    {
        if (!_isInSounding || Vector2.Distance(UIEvents.currentTouch.position, _lastPressPosition) < CancelDistance) return;
        setSoundTip(false, hintLabel);
        Discard();
    }

    /// <summary>The window with this hint goes, and a recording that was begun there with it.</summary>
    public void CancelRecording(SceneObject? hintView)
    {
        // Several windows can record, so closing one must not end what was begun in another.
        // ClearData passes recordingHint itself and therefore gets past this check.
        if (hintView != recordingHint) return;
        // Discard clears _isInSounding first, so EndRecording only hides the hint and computes no
        // length.
        Discard();
        EndRecording();
    }

    void Discard()
    {
        (_isInSounding, recordedFor) = (false, null);
        ChatSpeakSender.Instance.TakeRecording();
    }

    /// <summary>The step of a window that records.</summary>
    public void Update(SceneObject? beginView, UILabel? beginLabel) => SoundUpdate(beginView, beginLabel);

    public void SoundUpdate(SceneObject? hintView, UILabel? hintLabel)
    {
        // Ends the recording as if the button had been let go. The real release later finds
        // _isInSounding false and does no more than hide the hint.
        if (_isInSounding && Platform.Clocks.Game - _soundBeginTime >= SoundTotalTime)
            RecordOnPress(null, false, hintView, hintLabel, recordedFor!.Channel);
    }

    public bool CheckCanRecord(bool showMsg, ChatType channel)
    {
        if (MeVo.instance.Level < SOUND_LEVEL)
        {
            MessageManager.ShowError(Word("ChatView_5400"));
            return false;
        }
        switch (channel)
        {
            case ChatType.World:
                return HasRested(worldSoundTimeInterval, _lastWorldSoundTime, "ChatView_3300", "ChatView_3400", "ChatView_3500");
            case ChatType.Guild:
                return HasRested(guildSoundTimeInterval, _lastGuildSoundTime, "ChatView_3600", "ChatView_3700", "ChatView_3800");
            case ChatType.Team when !HasTeam:
                if (showMsg) MessageManager.ShowError(Word("ChatView_3900"));
                return false;
            case ChatType.Team:
                return HasRested(teamSoundTimeInterval, _lastTeamSoundTime, "ChatView_4000", "ChatView_4100", "ChatView_4200");
            case ChatType.SiLiao when string.IsNullOrEmpty(sendMessage.privateChatName):
                if (showMsg) MessageManager.Show(Word("ChatMode_400"));
                return false;
            case ChatType.SiLiao:
                return HasRested(privateSoundTimeInterval, _lastPrivateSoundTime, "ChatView_4400", "ChatView_4500", "ChatView_4600");
            default: return true;
        }

        bool HasRested(float interval, double last, string first, string second, string third)
        {
            // With an interval of 30, a last time of 100 and the clock at 112.5 this is 17.5, cut
            // to 17. Less than a whole second left counts as rested.
            int left = (int)(interval - Platform.Clocks.Game + last);
            if (last == 0 || left < 1) return true;
            if (showMsg) MessageManager.ShowError($"{Word(first)}{interval}{Word(second)}{left}{Word(third)}");
            return false;
        }
    }

    /// <summary>The player's own, or that of a team dungeon.</summary>
    public static bool HasTeam => TeamCopyMode.Instance.TeamInfo is { teamId: not 0 } || TeamMode.Instance.MyTeamInfo != null;

    public void setSoundTip(bool recording, UILabel? hintLabel) => hintLabel?.text = Word(recording ? "ChatView_3100" : "ChatView_3200");

    /// <summary>The microphone has heard this.</summary>
    public void SetSoundData(byte[] bytes, string text)
    {
        if (recordedFor is not { } message) return;
        // Cleared before the outcome is known, so a failed recording is not kept and a second
        // delivery is ignored.
        recordedFor = null;
        if (_soundTotalTime == 0) MessageManager.ShowError(Word("ChatView_5500"));
        else if (bytes.Length == 0) MessageManager.ShowError(Word("ChatView.NoMicrophone"));
        else DoSend(message, text, bytes, _soundTotalTime);
    }

    public void SoundBack(byte[] bytes)
    {
        if (bytes.Length > 0) ChatSpeakSender.Instance.USpeakOnSerializeAudio(bytes, "");
    }

    public void PlaySound(byte[] bytes, bool cover, TweenAlpha? progress) => ChatSpeakSender.Instance.PlaySound(bytes, cover, progress);
}
