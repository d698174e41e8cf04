/*
 * Captures 16-bit mono sound on a background thread and hands it over as bytes when the recording
 * stops. Start opens the device and gives its handle to Listen, which alone reads and closes it
 * from then on. Stop raises a flag, waits for that thread and only then empties the shared stream,
 * so the stream needs no lock.
 */
using System.Runtime.InteropServices;
using Realm.Engine.Devices;

namespace Realm.Desktop.Sound;

/// <summary>Records on Linux, through the system's sound library. The device is open only from start to stop.</summary>
sealed unsafe partial class AlsaMicrophone(string device = "default") : IMicrophone
{
    const string Library = "libasound.so.2";
    const int Capture = 1, NonBlocking = 1, Signed16LittleEndian = 2, Interleaved = 3, NothingYet = -11;
    const uint BufferMicroseconds = 500_000;
    const int PauseMilliseconds = 10;

    readonly MemoryStream heard = new();
    Thread? listener;
    volatile bool stops;

    public bool Start()
    {
        // Ends a recording that still runs and drops its sound, so that two listeners never share
        // the stream.
        Stop();
        if (!NativeLibrary.TryLoad(Library, out _) || snd_pcm_open(out nint pcm, device, Capture, NonBlocking) < 0) return false;
        if (snd_pcm_set_params(pcm, Signed16LittleEndian, Interleaved, 1, IMicrophone.Rate, 1, BufferMicroseconds) < 0
            || snd_pcm_start(pcm) < 0)
        {
            snd_pcm_close(pcm);
            return false;
        }
        // Stop has just left this true; it must be false before the thread starts, or Listen would
        // end at once.
        stops = false;
        listener = new Thread(() => Listen(pcm)) { Name = "microphone", IsBackground = true };
        listener.Start();
        return true;
    }

    void Listen(nint pcm)
    {
        const int Samples = IMicrophone.Rate / 10;
        short* buffer = stackalloc short[Samples];
        // The limit is checked before each read, so the last piece may go past it by up to a tenth
        // of a second.
        while (!stops && heard.Length < IMicrophone.MostBytes)
        {
            nint count = snd_pcm_readi(pcm, buffer, Samples);
            if (count > 0) heard.Write(new ReadOnlySpan<byte>(buffer, (int)count * sizeof(short)));
            else if (count is 0 or NothingYet) Thread.Sleep(PauseMilliseconds);
            // An overrun loses a moment; a device that is gone ends the recording.
            else if (snd_pcm_recover(pcm, (int)count, 1) < 0 || snd_pcm_start(pcm) < 0) break;
        }
        snd_pcm_close(pcm);
    }

    public byte[] Stop()
    {
        stops = true;
        // After this the listener writes no more and has closed the device.
        listener?.Join();
        listener = null;
        byte[] sound = heard.ToArray();
        heard.SetLength(0);
        return sound;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int snd_pcm_open(out nint pcm, string name, int stream, int mode);

    [LibraryImport(Library)]
    private static partial int snd_pcm_set_params(nint pcm, int format, int access, uint channels, uint rate, int resample, uint latency);

    [LibraryImport(Library)] private static partial int snd_pcm_start(nint pcm);
    [LibraryImport(Library)] private static partial nint snd_pcm_readi(nint pcm, short* buffer, nuint frames);
    [LibraryImport(Library)] private static partial int snd_pcm_recover(nint pcm, int error, int silent);
    [LibraryImport(Library)] private static partial int snd_pcm_close(nint pcm);
}
