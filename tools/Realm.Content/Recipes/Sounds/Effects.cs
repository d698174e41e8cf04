/*
 * Builds short sound effects by laying the tones and noises of Voices over one another on a Track.
 * All pairs each address with a function, so a sound is made only when that function is called,
 * and on a track of its own. Helpers such as Fanfare, Blade and Coins lay the ground for a family
 * of sounds, and many entries chain more layers onto the result. The order of the chain counts,
 * since layers added behind a call of Room come after it.
 */
using static Realm.Content.Recipes.Sounds.Voices;

namespace Realm.Content.Recipes.Sounds;

/// <summary>Short sounds of windows and fights.</summary>
static class Effects
{
    /// <summary>
    /// Starts the notes step seconds apart but asks for 1.6 seconds of each, whatever the length of
    /// the track, so that they ring into one another. The side goes round through -0.3, 0 and 0.3.
    /// </summary>
    static Track Tune(Track track, Func<float, Func<float, float>> voice, float step, float loud, params string[] notes)
    {
        for (int i = 0; i < notes.Length; i++) track.Add(i * step, 1.6f, voice(Pitch(notes[i])), loud, (i % 3 - 1) * 0.3f);
        return track;
    }

    static Track Wooden(float length, params string[] notes) => Tune(new(length), f => Marimba(f), 0.07f, 0.7f, notes).Room(0.12f, 0.6f);
    /// <summary>
    /// Room runs here before a caller can chain anything on: the Sparkle of UI/3005 comes after it,
    /// while LevelUp sparkles first and calls Room last.
    /// </summary>
    static Track Ringing(float length, float step, params string[] notes) => Tune(new(length), f => Bell(f, 4.5f), step, 0.6f, notes).Room(0.35f);

    /// <summary>High bells at random, like dust in the light.</summary>
    static Track Sparkle(this Track track, float at, float length, int count, float loud = 0.14f)
    {
        // The choice is fixed, not random: (i * 5 + 2) % 7 gives A6, E6, E7, B6, G6, G7, D7 and
        // then begins again. It meets each note because 5 and 7 share no factor; in a scale of
        // five notes it would stay on the third.
        string[] scale = ["E6", "G6", "A6", "B6", "D7", "E7", "G7"];
        for (int i = 0; i < count; i++)
            track.Add(at + length * i / count, 0.6f, Bell(Pitch(scale[(i * 5 + 2) % scale.Length]), 9), loud, i % 2 * 1.2f - 0.6f);
        return track;
    }

    /// <summary>
    /// Times are in seconds here, not in beats. The bell an octave above each horn note keeps its
    /// 1.2 seconds even when the horn is held for only 0.1. Room is left to the callers, which call
    /// it once their last layer is in.
    /// </summary>
    static Track Fanfare(float length, params (float At, string Note, float Length)[] notes)
    {
        var track = new Track(length);
        foreach (var (at, note, hold) in notes)
        {
            track.Add(at, hold, Horn(Pitch(note), hold), 0.32f);
            track.Add(at, 1.2f, Bell(Pitch(note) * 2, 4), 0.16f, 0.3f);
        }
        return track;
    }

    static Track Blade(float length, float low, float high, float loud = 1)
    {
        // The bell starts at a quarter of the length and lasts as long as the wind, so it ends at
        // 1.25 * length. The spare 0.15 seconds cover that up to a length of 0.6; the longest
        // blade here, 0.34, needs 0.085.
        var track = new Track(length + 0.15f);
        track.Add(0, length, Wind(track, low, high, low * 0.7f, length, 0.4f), loud);
        return track.Add(length * 0.25f, length, Bell(high * 0.72f, 16), 0.05f);
    }

    static Track Thud(float length, float low, float noise)
    {
        var track = new Track(length);
        track.Add(0, length, Drum(low, 14), 0.9f);
        // The parameter noise is only the loudness of this burst, which marks the blow for 0.12
        // seconds while the drum has the whole length.
        return track.Add(0, 0.12f, Wind(track, 2400, 900, 300, 0.12f, 0.9f, 0.05f), noise);
    }

    public static readonly (string Address, Func<Track> Make)[] All =
    [
        // Windows.
        ("UI/3001", () => Ringing(1, 0.05f, "E5", "B5").Add(0, 0.3f, Marimba(180, 18), 0.7f)),
        ("UI/3002", () => Wooden(0.5f, "G5", "C6")),
        ("UI/3003", () => Wooden(0.45f, "D5", "A4")),
        ("UI/3004", () => new Track(0.16f).Add(0, 0.15f, Marimba(920, 34), 0.8f).Add(0, 0.06f, Marimba(310, 60), 0.5f)),
        ("UI/3005", () => Ringing(1.6f, 0.06f, "C5", "E5", "G5", "C6", "E6").Sparkle(0.3f, 0.8f, 12).Add(0, 0.25f, Marimba(140, 16), 0.8f)),
        ("UI/3006", () => Ringing(1.2f, 0.055f, "A5", "C6", "E6", "A6")),
        ("UI/3007", () => Ringing(2.2f, 0.11f, "C5", "G5", "C6", "E6", "G6").Sparkle(0.6f, 1, 10)),
        ("UI/3008", () => Wooden(0.9f, "C5", "F5", "A5").Sparkle(0.2f, 0.3f, 4, 0.08f)),
        ("UI/3009", () => Fanfare(1.7f, (0, "G4", 0.14f), (0.14f, "C5", 0.14f), (0.28f, "E5", 0.14f), (0.42f, "G5", 0.7f)).Room(0.3f)),
        ("UI/3010", () => Wooden(0.5f, "E5", "A5")),
        ("UI/3011", () => Fanfare(1.4f, (0, "A4", 0.18f), (0.2f, "D5", 0.7f)).Add(0, 0.5f, Drum(70, 7), 0.8f).Room(0.3f)),
        ("UI/3013", () => Ringing(0.9f, 0.05f, "G5", "D6")),
        ("UI/3014", () =>
        {
            // Wind takes the track as an argument, so the track needs a name before the first Add
            // and the entry can't be one plain chain.
            var track = new Track(0.5f);
            return track.Add(0, 0.16f, Wind(track, 900, 3200, 1800, 0.16f, 0.5f), 0.7f).Add(0.08f, 0.4f, Bell(Pitch("E6"), 9), 0.25f).Room(0.2f);
        }),
        ("UI/3015", () => Ringing(1.6f, 0.08f, "F5", "A5", "C6", "F6").Sparkle(0.3f, 0.8f, 8, 0.1f)),
        ("UI/3017", () => Ringing(1.2f, 0.07f, "C5", "E5", "G5", "C6")),
        ("UI/3020", () => Thud(0.6f, 66, 0.9f)),
        ("UI/3021", () => Thud(0.8f, 54, 1.2f).Add(0.03f, 0.4f, Marimba(260, 14), 0.4f)),
        ("UI/3022", () => Thud(0.9f, 48, 1.1f)),
        ("UI/3023", () => Wooden(0.4f, "C5")), ("UI/3024", () => Wooden(0.4f, "E5")), ("UI/3025", () => Wooden(0.4f, "G5")),
        ("UI/3026", () => Wooden(0.5f, "C6")),
        ("UI/3027", () => Ringing(1.8f, 0.10f, "E5", "G#5", "B5", "E6").Sparkle(0.4f, 1, 10, 0.09f)),
        ("UI/3028", LevelUp), ("UI/131101", LevelUp),
        ("UI/3029", () => Coins(0.7f, 4)), ("UI/3030", () => Coins(0.9f, 6)), ("UI/131112", () => Coins(1.2f, 12)),
        ("UI/131114", () => Coins(1, 8)), ("UI/3031", () => Wooden(0.5f, "A4", "E5")),
        ("UI/131102", () =>
        {
            var track = new Track(1.2f);
            // Nine strokes climb in equal steps of 65 from 520 to 1040, exactly an octave. The
            // last starts at 0.36 seconds, just before the bell at 0.42.
            for (int i = 0; i < 9; i++) track.Add(i * 0.045f, 0.15f, Marimba(520 + i * 65, 26), 0.4f);
            return track.Add(0.42f, 0.8f, Bell(Pitch("C6"), 5), 0.5f).Room(0.25f);
        }),
        ("UI/131103", () => Wooden(0.7f, "E5", "G5", "B5")),
        ("UI/131106", () => Ringing(1.5f, 0.09f, "D5", "F#5", "A5", "D6").Add(0, 0.3f, Marimba(170, 12), 0.6f)),
        ("UI/131107", () => Ringing(1, 0.06f, "G4", "D5", "G5").Add(0, 0.25f, Marimba(220, 18), 0.9f)),
        ("UI/131108", () => Ringing(1.4f, 0.07f, "A5", "D6", "F#6").Sparkle(0.25f, 0.7f, 8, 0.1f)),
        ("UI/131109", () => Ringing(1.9f, 0.09f, "C5", "F5", "A5", "C6", "F6").Sparkle(0.5f, 0.9f, 10)),
        ("UI/131110", () => Fanfare(1.8f, (0, "C5", 0.2f), (0.2f, "C5", 0.1f), (0.3f, "F5", 0.8f)).Sparkle(0.4f, 0.8f, 8, 0.09f).Room(0.3f)),
        ("UI/131113", () => Ringing(1.2f, 0.05f, "E5", "A5", "C#6", "E6")),

        // Fights: swings and shots, spells, hits, monsters, steps.
        ("Skill/4001", () => Blade(0.22f, 700, 3400)), ("Skill/4002", () => Blade(0.34f, 420, 2300, 1.2f)),
        ("Skill/4003", () => Blade(0.30f, 900, 4200)),
        ("Skill/4011", () => new Track(0.7f).Add(0, 0.4f, Slide(420, 1250, 0.35f, 5), 0.4f).Sparkle(0.1f, 0.35f, 6, 0.12f).Room(0.3f)),
        ("Skill/4012", () => Ringing(1, 0.03f, "B6", "E7", "G6", "D7")),
        ("Skill/4013", () =>
        {
            var track = Thud(1.1f, 52, 1.3f);
            return track.Add(0, 0.7f, Wind(track, 5000, 1100, 240, 0.7f, 1.1f, 0.04f), 1.1f).Room(0.3f);
        }),
        ("Skill/4014", () => Ringing(1.6f, 0.10f, "G5", "B5", "D6", "G6").Sparkle(0.3f, 0.9f, 9, 0.08f)),
        ("Skill/4015", () =>
        {
            var track = new Track(0.9f);
            return track.Add(0, 0.8f, Wind(track, 240, 1500, 420, 0.8f, 0.8f, 0.25f), 1.2f).Add(0, 0.5f, Drum(58, 6), 0.6f);
        }),
        ("Skill/4021", () =>
        {
            var track = new Track(0.4f);
            return track.Add(0, 0.3f, Harp(196, 14), 0.8f).Add(0.02f, 0.2f, Wind(track, 2600, 4200, 1800, 0.2f, 0.3f, 0.2f), 0.7f);
        }),
        ("Skill/4022", () => Thud(0.25f, 150, 0.7f)),
        ("Skill/4031",
            () => new Track(0.6f).Add(0, 0.09f, Slide(260, 900, 0.09f, 3), 0.8f).Add(0.08f, 0.3f, Marimba(760, 20), 0.5f)
                .Sparkle(0.09f, 0.3f, 6, 0.12f).Room(0.15f)),
        ("Skill/4032", () => new Track(0.25f).Add(0, 0.2f, Slide(420, 170, 0.18f, 9), 0.8f).Add(0, 0.2f, Drum(110, 20), 0.5f)),
        ("Skill/4033", () =>
        {
            var track = new Track(1.1f);
            // The inner sine of 23 Hz sways the phase of a 78 Hz tone by 1.6 turns, which swings
            // its momentary frequency by about 231 Hz either way and makes it rough. Tanh flattens
            // the peaks and keeps the wave between -1 and 1 before Hold shapes it.
            return track.Add(0, 1,
                t => MathF.Tanh(3 * MathF.Sin(MathF.Tau * (78 * t + 1.6f * MathF.Sin(MathF.Tau * 23 * t)))) * Hold(t, 1, 0.12f, 0.5f), 0.5f)
                .Add(0, 1, Wind(track, 260, 700, 200, 1, 0.9f, 0.3f), 0.9f).Room(0.3f);
        }),
        ("Skill/4034", () => Thud(0.3f, 96, 0.9f)),
        ("Skill/4041", () => { var track = new Track(0.14f); return track.Add(0, 0.12f, Wind(track, 900, 1900, 500, 0.12f, 0.9f, 0.2f), 0.5f); }),
        ("Skill/4042", () => new Track(0.12f).Add(0, 0.1f, Marimba(240, 46), 0.5f)),
        ("Skill/4043", () => new Track(0.25f).Add(0, 0.2f, Slide(260, 560, 0.18f, 8), 0.5f)), ("Skill/4044", () => Thud(0.22f, 88, 0.5f)),
    ];

    /// <summary>
    /// The strings enter with the last horn note at 0.36 seconds and stay until 1.76, well inside
    /// the 2.6 of the track. Two addresses in All share this method, and each call builds its own
    /// track.
    /// </summary>
    static Track LevelUp() => Fanfare(2.6f, (0, "C5", 0.12f), (0.12f, "E5", 0.12f), (0.24f, "G5", 0.12f), (0.36f, "C6", 1.1f))
        .Add(0.36f, 1.4f, Strings(Pitch("C4"), 1.4f), 0.3f).Add(0.36f, 1.4f, Strings(Pitch("G4"), 1.4f), 0.3f).Sparkle(0.45f, 1.4f, 20, 0.12f)
        .Room(0.35f);

    static Track Coins(float length, int count)
    {
        var track = new Track(length);
        for (int i = 0; i < count; i++)
        {
            // The remainder is taken before the sum, so pitches stay from 2100 to 2999: the first
            // coins ring at 2100, 2477, 2854 and 2331. Declared inside the loop, f is a separate
            // variable for each coin's function.
            float f = 2100 + i * 377 % 900;
            // Coins start within the first half of the length and last 0.35 seconds, so they fit
            // when the length is at least 0.7. With 0.7 and 4 coins the last starts at 0.2625 and
            // ends at 0.6125.
            track.Add(
                i * length * 0.5f / count, 0.35f,
                t => (MathF.Sin(MathF.Tau * f * t) + 0.6f * MathF.Sin(MathF.Tau * f * 1.51f * t)) * Die(t, 17, 0.001f), 0.24f,
                i % 2 - 0.5f);
        }
        return track.Room(0.12f, 0.5f);
    }
}
