/*
 * Stands in for the window, renderer, speaker, microphone and input devices without touching any
 * hardware. Settable properties play the part of the outside world, while requests are kept for
 * reading back: the addresses opened, the last frame, the voices still sounding. The speaker
 * measures sounds against Platform.Clocks.Real, so they end only as that clock moves on. Input has
 * to be put into Next before Read, which hands it over and empties it.
 */
namespace Realm.Engine.Devices;

/// <summary>A window that nobody sees; tests set its size.</summary>
public sealed class NoWindow : IWindow
{
    public int Width { get; set; } = 1440;
    public int Height { get; set; } = 810;
    public bool Focused { get; set; } = true;
    public bool Minimised { get; set; }
    public bool CloseAsked { get; set; }
    public bool FullScreen { get; set; }
    public string Title { get; set; } = "";
    public List<string> OpenedAddresses { get; } = [];
    public void OpenAddress(string address) => OpenedAddresses.Add(address);
}

/// <summary>Keeps the last frame, so that a test can look at what would be drawn.</summary>
public sealed class NoRenderer : IRenderer
{
    public FrameDraw? Last { get; private set; }
    public void Draw(FrameDraw frame) => Last = frame;
    public bool ShowsPictures => false;
    public void SceneChanged(SceneObject scenery) { }
    public void SceneReady() { }
    public PictureData? Capture() => null;
}

/// <summary>Silence that knows what would be heard now: sounds end in time here, too.</summary>
public sealed class NoSpeaker : ISpeaker
{
    readonly Dictionary<int, (SoundData Sound, double End)> voices = [];
    int last;

    public IEnumerable<SoundData> Voices => voices.Values.Where(static voice => IsHeard(voice.End)).Select(static voice => voice.Sound);

    public int Play(SoundData sound, float volume, bool loop)
    {
        // Voices that ran out stay in the table until a later Play or their own Stop, which is why
        // Voices and IsPlaying test the end themselves. Removing from a Dictionary while
        // enumerating it is allowed in modern .NET; adding is not.
        foreach (var (old, voice) in voices)
            if (!IsHeard(voice.End)) voices.Remove(old);
        // A sound of 2 seconds played at 10 is heard until just before 12; a looped one lasts
        // until Stop. The first number given out is 1.
        voices[++last] = (sound, loop ? double.MaxValue : Platform.Clocks.Real + sound.Seconds);
        return last;
    }

    static bool IsHeard(double end) => end > Platform.Clocks.Real;

    public void Stop(int voice) => voices.Remove(voice);
    public void SetVolume(int voice, float volume) { }
    public void SetPaused(int voice, bool paused) { }
    public bool IsPlaying(int voice) => voices.TryGetValue(voice, out var playing) && IsHeard(playing.End);
}

public sealed class NoMicrophone : IMicrophone
{
    public bool Start() => false;
    public byte[] Stop() => [];
}

/// <summary>Hands over what a test (or a scripted tour) put in.</summary>
public sealed class NoDevices : IDevices
{
    public InputFrame Next { get; } = new();
    public string Clipboard { get; set; } = "";

    public void Read(InputFrame into)
    {
        // The lists below are appended to, so what the last frame left must go first.
        into.Clear();
        into.Pointer = Next.Pointer;
        into.PointerInside = Next.PointerInside;
        into.Buttons.AddRange(Next.Buttons);
        into.Keys.AddRange(Next.Keys);
        into.PadButtons.AddRange(Next.PadButtons);
        (into.Text, into.Wheel, into.LeftStick, into.RightStick) = (Next.Text, Next.Wheel, Next.LeftStick, Next.RightStick);
        // The entries were copied above, so emptying Next leaves the caller's frame whole and
        // delivers each key stroke once.
        Next.Clear();
    }
}
