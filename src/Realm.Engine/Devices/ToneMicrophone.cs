namespace Realm.Engine.Devices;

/// <summary>For tests and tours: it hears a steady tone for as long as it is on.</summary>
public sealed class ToneMicrophone : IMicrophone
{
    const double Pitch = 440, Loudness = 6000;

    double? since;

    public bool IsOn => since != null;

    public bool Start()
    {
        since = Platform.Clocks.Real;
        return true;
    }

    public byte[] Stop()
    {
        var samples = new short[(int)((Platform.Clocks.Real - since ?? 0) * IMicrophone.Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(Loudness * Math.Sin(Math.Tau * Pitch * i / IMicrophone.Rate));
        since = null;
        return System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples.AsSpan()).ToArray();
    }
}
