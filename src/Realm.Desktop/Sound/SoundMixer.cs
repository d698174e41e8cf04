using Realm.Engine.Assets;

namespace Realm.Desktop.Sound;

/// <summary>
/// Adds up all sounding voices. Every change of loudness, start and end is a short slope, since a step is heard as a click.
/// The game's thread gives orders while the sound card's thread asks for samples.
/// </summary>
sealed class SoundMixer
{
    public const int Rate = 48000;
    /// <summary>More at once is noise; then the faintest voice that does not repeat makes room.</summary>
    public const int MostVoices = 48;
    /// <summary>Change of loudness per sample: from silence to full in 5 ms.</summary>
    const float Slope = 1f / (0.005f * Rate);

    sealed class Voice
    {
        public required int Id;
        public required SoundData Sound;
        public required bool Loop;
        public double At;                       // in frames of the sound
        public float Volume;                    // as it was asked for
        public float Loudness;                  // as it is right now
        public bool Paused, Stopping;
    }

    readonly Lock door = new();
    readonly List<Voice> voices = [];
    int last;

    public int Play(SoundData sound, float volume, bool loop)
    {
        if (sound.Samples.Length == 0 || sound.Channels is not (1 or 2) || sound.Rate <= 0) return 0;
        lock (door)
        {
            if (voices.Count >= MostVoices) MakeRoom();
            voices.Add(new() { Id = ++last, Sound = sound, Loop = loop, Volume = Limit(volume) });
            return last;
        }
    }

    void MakeRoom()
    {
        Voice? faintest = null;
        foreach (var voice in voices)
            if (!voice.Loop && (faintest == null || voice.Volume < faintest.Volume)) faintest = voice;
        if (faintest != null) voices.Remove(faintest);
    }

    public void Stop(int id) => Change(id, static (voice, _) => voice.Stopping = true, 0);
    public void SetVolume(int id, float volume) => Change(id, static (voice, volume) => voice.Volume = Limit(volume), volume);
    public void SetPaused(int id, bool paused) => Change(id, static (voice, paused) => voice.Paused = paused, paused);

    void Change<T>(int id, Action<Voice, T> change, T value)
    {
        lock (door)
            foreach (var voice in voices)
                if (voice.Id == id) change(voice, value);
    }

    /// <summary>Until it ends or is stopped; also while it is paused.</summary>
    public bool IsPlaying(int id)
    {
        lock (door)
            foreach (var voice in voices)
                if (voice.Id == id) return !voice.Stopping;
        return false;
    }

    static float Limit(float volume) => float.IsFinite(volume) ? Math.Clamp(volume, 0, 4) : 0;

    /// <summary>Fills the next samples, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (door)
            for (int i = voices.Count - 1; i >= 0; i--)
                if (!Mix(voices[i], output)) voices.RemoveAt(i);
        // Loud moments bend gently instead of breaking off.
        foreach (ref float sample in output)
        {
            float size = MathF.Abs(sample);
            if (size > 0.8f) sample = MathF.CopySign(0.8f + 0.2f * MathF.Tanh((size - 0.8f) * 5 * 0.5f), sample);
        }
    }

    /// <summary>Answers whether the voice goes on.</summary>
    static bool Mix(Voice voice, Span<float> output)
    {
        var samples = voice.Sound.Samples;
        int channels = voice.Sound.Channels, frames = samples.Length / channels, right = channels - 1;
        double step = (double)voice.Sound.Rate / Rate;
        // The last slope begins before the end, so that a sound cut off at full strength ends softly as well.
        double lastSlope = voice.Loop ? double.MaxValue : frames - step / Slope * 0.4;
        for (int i = 0; i < output.Length; i += 2)
        {
            float target = voice.Stopping || voice.Paused || voice.At >= lastSlope ? 0 : voice.Volume;
            float rise = voice.At >= lastSlope ? Slope * 2.5f : Slope;
            voice.Loudness = voice.Loudness < target ? Math.Min(target, voice.Loudness + rise) : Math.Max(target, voice.Loudness - rise * Math.Max(1, voice.Volume));
            if (voice.Loudness == 0 && target == 0)
            {
                if (voice.Stopping) return false;
                if (voice.Paused) return true;
            }
            int frame = (int)voice.At;
            if (frame >= frames)
            {
                if (!voice.Loop) return false;
                voice.At -= frames;
                frame = (int)voice.At;
            }
            int next = frame + 1 < frames ? frame + 1 : voice.Loop ? 0 : frame;
            float part = (float)(voice.At - frame);
            float a = samples[frame * channels], b = samples[frame * channels + right];
            output[i] += (a + (samples[next * channels] - a) * part) * voice.Loudness;
            output[i + 1] += (b + (samples[next * channels + right] - b) * part) * voice.Loudness;
            voice.At += step;
        }
        return true;
    }
}
