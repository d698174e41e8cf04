using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Realm.Engine.Assets;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;

namespace Realm.Desktop.Sound;

/// <summary>Sound through the system's own output. Without one the game goes on in silence, and its sounds still end in time.</summary>
sealed unsafe class DesktopSpeaker : ISpeaker, IDisposable
{
    static SoundMixer? sounding;

    readonly SoundMixer mixer = new();
    readonly float[] unheard = new float[SoundMixer.Rate / 5 * 2];
    readonly AudioStream stream;
    readonly bool heard;
    long lastSilence = Stopwatch.GetTimestamp();

    public DesktopSpeaker()
    {
        QuietAlsa();
        string[] said = RaylibLog.Listen(Raylib.InitAudioDevice);
        heard = Raylib.IsAudioDeviceReady();
        if (!heard)
        {
            Log.Info("No sound device: the game is silent");
            return;
        }
        Log.Info($"Sound: {said.FirstOrDefault(line => line.Contains("Backend"))?.Split(':')[^1].Trim() ?? "on"}");
        stream = Raylib.LoadAudioStream(SoundMixer.Rate, 32, 2);
        sounding = mixer;
        Raylib.SetAudioStreamCallback(stream, &Fill);
        // A stream in the middle between left and right comes out at eleven sixteenths of its strength.
        Raylib.SetAudioStreamVolume(stream, 16 / 11f);
        Raylib.PlayAudioStream(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var output = new Span<float>(buffer, (int)frames * 2);
        if (sounding is { } mixer) mixer.Mix(output);
        else output.Clear();
    }

    /// <summary>Called each turn; only silence needs it.</summary>
    public void Poll()
    {
        if (heard) return;
        long now = Stopwatch.GetTimestamp();
        int frames = (int)Math.Min(unheard.Length / 2, Stopwatch.GetElapsedTime(lastSilence, now).TotalSeconds * SoundMixer.Rate);
        if (frames < SoundMixer.Rate / 100) return;
        lastSilence = now;
        mixer.Mix(unheard.AsSpan(0, frames * 2));
    }

    public int Play(SoundData sound, float volume, bool loop) => mixer.Play(sound, volume, loop);
    public void Stop(int voice) => mixer.Stop(voice);
    public void SetVolume(int voice, float volume) => mixer.SetVolume(voice, volume);
    public void SetPaused(int voice, bool paused) => mixer.SetPaused(voice, paused);
    public bool IsPlaying(int voice) => mixer.IsPlaying(voice);

    /// <summary>On a machine without a sound card, Linux's sound library writes dozens of lines to the console.</summary>
    static void QuietAlsa()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out nint alsa)) return;
        if (NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    public void Dispose()
    {
        if (heard)
        {
            Raylib.StopAudioStream(stream);
            Raylib.UnloadAudioStream(stream);
        }
        sounding = null;
        if (heard) Raylib.CloseAudioDevice();
    }
}
