using NAudio;
using NAudio.Wave;
using Realm.Engine.Devices;
using Realm.Engine.Diagnostics;

namespace Realm.Desktop.Sound;

/// <summary>Records on Windows. The device is open only from start to stop.</summary>
sealed class WindowsMicrophone : IMicrophone
{
    const int BufferMilliseconds = 50;

    WaveInEvent? device;
    MemoryStream heard = new();

    public bool Start()
    {
        Stop();
        if (WaveInEvent.DeviceCount == 0) return false;
        // Each recording has a stream of its own: the last piece of one may come after the next has begun.
        var sound = heard = new();
        var wave = device = new() { WaveFormat = new(IMicrophone.Rate, 16, 1), BufferMilliseconds = BufferMilliseconds };
        wave.DataAvailable += (_, piece) =>
        {
            lock (sound)
                if (sound.Length < IMicrophone.MostBytes) sound.Write(piece.Buffer, 0, piece.BytesRecorded);
        };
        wave.RecordingStopped += (_, _) => wave.Dispose();
        try { wave.StartRecording(); }
        catch (MmException error)
        {
            Log.Warning($"The microphone does not open: {error.Message}");
            wave.Dispose();
            device = null;
        }
        return device != null;
    }

    public byte[] Stop()
    {
        if (device == null) return [];
        try { device.StopRecording(); }
        catch (MmException error) { Log.Warning($"The microphone was lost: {error.Message}"); }
        device = null;
        lock (heard) return heard.ToArray();
    }
}
