/*
 * Plays a clip through Platform.Speaker, at once or after a delay, and keeps two handles: timer
 * while the start is pending, voice once it has begun, 0 in either for none. Play calls Stop
 * first, so a restart drops the earlier sound or pending start.
 */
namespace Realm.Game.Resources;

/// <summary>One sound at a time.</summary>
public sealed class SoundPlayer
{
    int voice, timer;
    float volumn = 1;
    bool mute;

    /// <summary>Whose voice it is; 0 for everything else.</summary>
    public uint npcId;
    public string soundId = "", filename = "";

    public SoundData? Clip { get; set; }
    public bool Loop { get; set; }
    /// <summary>Seconds from <see cref="Play"/> to the sound.</summary>
    public float Delay { get; set; }

    public float Volumn
    {
        get => volumn;
        set
        {
            volumn = value;
            Platform.Speaker.SetVolume(voice, Heard);
        }
    }

    public bool Mute
    {
        get => mute;
        set
        {
            mute = value;
            Platform.Speaker.SetVolume(voice, Heard);
        }
    }

    float Heard => mute ? 0 : volumn;

    /// <summary>It sounds, or will after its delay.</summary>
    public bool IsPlaying => timer != 0 || voice != 0 && Platform.Speaker.IsPlaying(voice);

    public void Play()
    {
        Stop();
        // Clip, Loop and the volume are read when DelayPlay runs, so changes made during the delay
        // still count.
        if (Delay > 0) timer = Platform.Timers.After(Delay, DelayPlay);
        else DelayPlay();
    }

    void DelayPlay()
    {
        timer = 0;
        if (Clip != null) voice = Platform.Speaker.Play(Clip, Heard, Loop);
    }

    public void Stop()
    {
        Platform.Timers.Cancel(timer);
        Platform.Speaker.Stop(voice);
        timer = voice = 0;
    }

    /// <summary>
    /// Reaches only a voice: a start still waiting on the timer goes ahead.
    /// </summary>
    public void Pause() => Platform.Speaker.SetPaused(voice, true);

    public void Dispose()
    {
        Stop();
        Clip = null;
        npcId = 0;
    }
}
