using Realm.Engine.Motion;

namespace Realm.Game.Modules.Chat;

/// <summary>Records the player's voice, and plays recordings one after the other. All other sounds are silent meanwhile.</summary>
public sealed class ChatSpeakSender : Singleton<ChatSpeakSender>
{
    readonly List<byte[]> cachedDatas = [];
    readonly List<TweenAlpha?> cachedProgresses = [];
    /// <summary>The wave on the button of the recording that plays.</summary>
    TweenAlpha? _lastProgress;
    bool recording, playing;

    public bool GetRecording() => recording;

    /// <summary>Without a microphone nothing is recorded: ask <see cref="GetRecording"/>. Stopping hands the sound to the chat.</summary>
    public void DoRecording(bool on)
    {
        if (on == recording) return;
        if (on)
        {
            recording = Platform.Microphone.Start();
            Hush();
        }
        else USpeakOnSerializeAudio(0, "");
    }

    /// <summary>Ends a recording; what it has heard is the caller's to use or to drop.</summary>
    public byte[] TakeRecording()
    {
        if (!recording) return [];
        recording = false;
        Hush();
        return Platform.Microphone.Stop();
    }

    public void USpeakOnSerializeAudio(int length, string word) => USpeakOnSerializeAudio(TakeRecording(), word);
    public void USpeakOnSerializeAudio(byte[] bytes, string word) => ChatView.Instance.SetSoundData(bytes, "");

    /// <param name="cover">It breaks into one that is playing; otherwise it waits for its turn.</param>
    public void PlaySound(byte[] data, bool cover, TweenAlpha? progress)
    {
        if (!cover && playing)
        {
            cachedDatas.Add(data);
            cachedProgresses.Add(progress);
            return;
        }
        playing = true;
        Hush();
        ShowWave(progress);
        SoundMgr.Instance.PlaySound(data, StopPlayCallback);
    }

    public void StopPlayCallback()
    {
        if (cachedDatas is [var data, ..])
        {
            var progress = cachedProgresses[0];
            cachedDatas.RemoveAt(0);
            cachedProgresses.RemoveAt(0);
            PlaySound(data, true, progress);
            return;
        }
        playing = false;
        Hush();
        ShowWave(null);
    }

    void Hush() => SoundMgr.Instance.Mute = recording || playing;

    void ShowWave(TweenAlpha? wave)
    {
        if (_lastProgress.Alive())
        {
            _lastProgress.Enabled = false;
            _lastProgress.Get<UIWidget>()?.alpha = 1;
        }
        _lastProgress = wave;
        if (wave.Alive()) wave.Restart();
    }

    /// <summary>At logout: the next character hears nothing of it.</summary>
    public void ClearData()
    {
        TakeRecording();
        cachedDatas.Clear();
        cachedProgresses.Clear();
        if (!playing) return;
        SoundMgr.Instance.StopSound();
        StopPlayCallback();
    }
}
