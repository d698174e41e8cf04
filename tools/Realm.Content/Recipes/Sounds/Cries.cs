/*
 * Builds wordless cries for two heroes by formant synthesis. All yields an address and a function
 * for each line of the two tables, and the sound is made only when that function is called. Cry
 * then sends a buzz and noise through three resonant filters for each syllable. Their state passes
 * from one sample to the next, so the samples must be asked for in order of time.
 */
namespace Realm.Content.Recipes.Sounds;

/// <summary>What heroes cry in a fight: no words, only vowels with the melody of a mood.</summary>
static class Cries
{
    const int Rate = 22050;
    const float Gap = 0.04f, Breath = 0.07f;

    /// <summary>The length of a syllable, and the pitch at the start, the middle and the end of the cry, as parts of the voice's.</summary>
    sealed record Mood(float Seconds, float Start, float Middle, float End, float Hoarse);

    /// <summary>
    /// The moods stand above the tables because static fields are set in the order of the text; a
    /// table further up would hold null. Pain at the mage's pitch of 235 starts at 376 Hz, passes
    /// 341 and falls towards 223.
    /// </summary>
    static readonly Mood Calm = new(0.2f, 1, 1.1f, 0.95f, 0.1f), Bold = new(0.2f, 1.05f, 1.35f, 1.2f, 0.2f),
        Effort = new(0.15f, 1.3f, 1.4f, 1.05f, 0.35f), Pain = new(0.22f, 1.6f, 1.45f, 0.95f, 0.45f),
        Fear = new(0.42f, 1.4f, 1.9f, 1.25f, 0.3f), Joy = new(0.16f, 1.1f, 1.45f, 1.75f, 0.08f), Sigh = new(0.6f, 1.2f, 0.95f, 0.7f, 0.6f);

    /// <summary>The lines of a voice in the order of their numbers; a blank parts two lines, a dash two syllables.</summary>
    static readonly (Mood Mood, string Lines)[] OfMage =
    [
        (Calm, "hu-u o-e"), (Bold, "ha-ia"), (Effort, "he hu"), (Bold, "he-i o-ha"), (Pain, "au ah"), (Fear, "aia oa-a"),
        (Joy, "ha-ha ho-ho ie-a a-ha"), (Calm, "hi-ia"), (Sigh, "ou"), (Bold, "ho-e ia-ho"), (Joy, "uau o-ho u-hu-u"),
    ];

    static readonly (Mood Mood, string Lines)[] OfRanger =
    [
        (Bold, "he-o ho-a i-a"), (Effort, "hu he"), (Bold, "ha-e ho-i"), (Joy, "he-he ha-ha ie-a a-ho ia-hu ho-e-i"), (Sigh, "au"),
        (Pain, "uo ah eu"), (Sigh, "aao"), (Effort, "ha ho hi hai hea hoa ia"), (Bold, "hia ha-i he-ia ho-ia hu-a ia-ha"),
    ];

    public static IEnumerable<(string Address, Func<Track> Make)> All =>
        Voice("Magic", 20001, OfMage, pitch: 235, throat: 1.14f).Concat(Voice("Assassin", 30001, OfRanger, pitch: 175, throat: 1.04f));

    /// <summary>
    /// Numbers run on across the moods, so a line put in the middle moves the addresses of all
    /// behind it: "he" is the mage's fourth line and gets Speech/Magic/20004.
    /// </summary>
    static IEnumerable<(string, Func<Track>)> Voice(string folder, int first, (Mood Mood, string Lines)[] all, float pitch, float throat) =>
        all.SelectMany(mood => mood.Lines.Split(' '), (mood, line) => (Func<Track>)(() => Cry(line, mood.Mood, pitch, throat)))
            .Select((make, i) => ($"Speech/{folder}/{first + i}", make));

    /// <summary>The three resonances that make a vowel.</summary>
    static Vector3 Vowel(char letter) => letter switch
    {
        'a' => new(760, 1200, 2600),
        'e' => new(500, 1850, 2550),
        'i' => new(310, 2250, 2950),
        'o' => new(500, 860, 2500),
        _ => new(330, 780, 2350),
    };

    static Track Cry(string line, Mood mood, float pitch, float throat)
    {
        string[] syllables = line.Split('-');
        float step = mood.Seconds + Breath + Gap, whole = step * syllables.Length;
        var track = new Track(whole + 0.25f, Rate);
        foreach (var (i, syllable) in syllables.Index())
        {
            // An h is breath and gives no vowel, so a syllable needs another letter as well. "aia"
            // gives three shapes and reaches the i at half its length.
            Vector3[] vowels = [.. syllable.Where(letter => letter != 'h').Select(letter => Vowel(letter) * throat)];
            float start = i * step, length = step - Gap, onset = syllable[0] == 'h' ? Breath : 0.01f, phase = 0;
            Vector3 low = default, band = default;
            track.Add(start, length, t =>
            {
                float part = (start + t) / whole * 2, glide = t / length * (vowels.Length - 1);
                float tune = part < 1 ? float.Lerp(mood.Start, mood.Middle, part) : float.Lerp(mood.Middle, mood.End, part - 1);
                // Adding up the phase lets the pitch drift without jumps, but each call must stand
                // for exactly one sample of Rate.
                phase = (phase + pitch * tune * (1 + 0.02f * MathF.Sin(t * 38) + 0.03f * track.Noise()) / Rate) % 1;
                // The buzz fades in over 0.03 seconds around the onset: after an h there is only
                // noise until 0.055 seconds, and the buzz is full at 0.085.
                float voiced = Math.Clamp((t - onset) / 0.03f + 0.5f, 0, 1);
                float air = (1 - 2 * phase) * voiced + track.Noise() * float.Lerp(0.5f, mood.Hoarse, voiced);
                var mouth = Vector3.Lerp(vowels[(int)glide], vowels[Math.Min((int)glide + 1, vowels.Length - 1)], glide % 1);
                var push = 2 * Vector3.Sin(mouth * (MathF.PI / Rate));
                // The band needs the new low, so the order matters. The highest resonance, 2950 *
                // 1.14 = 3363 Hz, stays below a sixth of Rate, the usual bound for this kind of
                // filter.
                low += push * band;
                band += push * (new Vector3(air) - low - new Vector3(0.16f, 0.11f, 0.09f) * band);
                return Vector3.Dot(band, new(1, 0.7f, 0.3f)) * Voices.Hold(t, length, 0.025f, length * 0.45f);
            });
        }
        return track.Room(0.12f);
    }
}
