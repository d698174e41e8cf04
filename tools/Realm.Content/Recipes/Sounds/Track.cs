namespace Realm.Content.Recipes.Sounds;

/// <summary>Samples to play and sing into, on two channels. Times are in seconds, loudness 1 is the most.</summary>
sealed class Track
{
    public int Rate { get; }
    readonly float[] left, right;
    readonly Random random = new(7);

    public Track(float seconds, int rate = 44100)
    {
        Rate = rate;
        left = new float[(int)(seconds * rate)];
        right = new float[left.Length];
    }

    /// <summary>Adds a voice: its value at each moment since its start, until it ends.</summary>
    /// <param name="side">−1 left, 1 right.</param>
    /// <param name="around">What sounds beyond the end goes on at the beginning, so that a loop has no seam.</param>
    public Track Add(float at, float length, Func<float, float> voice, float loud = 1, float side = 0, bool around = false) =>
        Add(at, Sing(length, voice), loud, side, around);

    /// <summary>A voice alone, to be added as often as it is needed.</summary>
    public float[] Sing(float length, Func<float, float> voice)
    {
        var sung = new float[(int)(length * Rate)];
        for (int i = 0; i < sung.Length; i++) sung[i] = voice((float)i / Rate);
        return sung;
    }

    public Track Add(float at, float[] sung, float loud = 1, float side = 0, bool around = false)
    {
        float l = loud * MathF.Sqrt((1 - side) / 2) * 1.41f, r = loud * MathF.Sqrt((1 + side) / 2) * 1.41f;
        int to = (int)(at * Rate);
        foreach (float value in sung)
        {
            if (to >= left.Length)
            {
                if (!around) break;
                to %= left.Length;
            }
            left[to] += value * l;
            right[to++] += value * r;
        }
        return this;
    }

    public float Noise() => random.NextSingle() * 2 - 1;

    /// <summary>A room: echoes that blend into a soft tail.</summary>
    public Track Room(float amount, float size = 1, bool around = false)
    {
        foreach (var (channel, spread) in new[] { (left, 0), (right, 23) })
        {
            var wet = new float[channel.Length];
            // Four combs make the tail, two all-passes make it dense. A loop is run through twice: the second time the room is full.
            foreach (int delay in new[] { 1557, 1617, 1491, 1422 })
            {
                int long1 = (int)((delay + spread) * size * Rate / 44100f);
                var line = new float[long1];
                float soft = 0;
                for (int pass = around ? 0 : 1; pass < 2; pass++)
                    for (int i = 0, at = 0; i < channel.Length; i++, at = at + 1 == long1 ? 0 : at + 1)
                    {
                        float old = line[at];
                        soft = old * 0.7f + soft * 0.3f;
                        line[at] = channel[i] + soft * 0.80f;
                        if (pass == 1) wet[i] += old * 0.25f;
                    }
            }
            foreach (int delay in new[] { 225, 556 })
            {
                int long1 = (int)((delay + spread) * Rate / 44100f);
                var line = new float[long1];
                for (int i = 0, at = 0; i < wet.Length; i++, at = at + 1 == long1 ? 0 : at + 1)
                {
                    float old = line[at];
                    line[at] = wet[i] + old * 0.5f;
                    wet[i] = old - wet[i] * 0.5f;
                }
            }
            for (int i = 0; i < channel.Length; i++) channel[i] += wet[i] * amount;
        }
        return this;
    }

    /// <summary>Brings the loudest moment to a level; what would stick out is rounded off.</summary>
    public SoundData Finish(string name, float peak = 0.8f, bool mono = false, bool fade = true)
    {
        float most = 0.0001f;
        for (int i = 0; i < left.Length; i++) most = MathF.Max(most, MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        float gain = peak / MathF.Tanh(1.15f), into = 1.15f / most;
        int end = fade ? (int)(0.02f * Rate) : 0;
        float Sample(float value, int i) => MathF.Tanh(value * into) * gain * (left.Length - i < end ? (left.Length - i) / (float)end : 1);
        var samples = new float[mono ? left.Length : left.Length * 2];
        for (int i = 0; i < left.Length; i++)
            if (mono) samples[i] = Sample((left[i] + right[i]) / 2, i);
            else (samples[i * 2], samples[i * 2 + 1]) = (Sample(left[i], i), Sample(right[i], i));
        return new(name, Rate, mono ? 1 : 2, samples);
    }
}
