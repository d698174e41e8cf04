/*
 * Turns short texts of notes and chords into finished pieces of music. Each piece creates a Song,
 * whose Line and Chords read the texts and hand each note to Play, and Play lays the sung note on
 * the song's one Track. The accompaniments Pad, Deep, Broken and Beat are callbacks that Chords
 * calls once for each bar. End comes last, because it runs Room over the whole mix and gives back
 * the Track instead of the Song. All lists the pieces that have a number, while Opening, Film and
 * Darkness are public and called by name.
 */
using static Realm.Content.Recipes.Sounds.Voices;

namespace Realm.Content.Recipes.Sounds;

/// <summary>
/// Music as written lines. A line is notes with their length in beats ("E5:2", one beat without a number), "-" for a rest and
/// bars that must be full; chords name their root and kind and last one bar.
/// </summary>
static class Music
{
    /// <summary>
    /// Takes a pitch and a length in seconds and gives the function that turns time within the note
    /// into a sample.
    /// </summary>
    delegate Func<float, float> Instrument(float pitch, float length);

    const int Rate = 32000;

    /// <summary>
    /// The track lasts exactly as long as its bars, with nothing added for notes that ring past the
    /// end: tempo 76 with 16 bars of 4 beats gives 60 / 76 * 64, about 50.5 seconds.
    /// </summary>
    sealed class Song(float tempo, int beats, int bars)
    {
        public readonly float Beat = 60 / tempo;
        public readonly int Beats = beats;
        public readonly Track Track = new(60 / tempo * beats * bars, Rate);

        /// <summary>A piece says the same notes again and again: each is sung once.</summary>
        readonly Dictionary<(Instrument, float, float), float[]> sung = [];

        /// <summary>
        /// The place is given in beats from the start of the piece, but the length in seconds;
        /// callers that think in beats multiply by Beat first.
        /// </summary>
        public Song Play(float beat, Instrument with, float pitch, float length, float loud, float side = 0)
        {
            // Delegates are equal when method and target are, so a named voice such as Flute
            // shares its notes through the whole piece, while a lambda shares them only with
            // itself. Loudness and side are no part of the key because they are applied when the
            // note is laid on the track.
            if (!sung.TryGetValue((with, pitch, length), out var voice))
                sung[(with, pitch, length)] = voice = Track.Sing(length, with(pitch, length));
            Track.Add(beat * Beat, voice, loud, side, true);
            return this;
        }

        /// <summary>Plays a line from a bar on.</summary>
        public Song Line(int bar, Instrument with, float loud, float side, string notes, float ring = 0, int times = 1)
        {
            float at = bar * Beats;
            for (int again = 0; again < times; again++)
                foreach (string word in notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                {
                    if (word == "|")
                    {
                        // A bar counts as full when the line stands on a multiple of Beats.
                        // Lengths in halves and quarters add up exactly in a float; a sum just
                        // below the bar line would leave a remainder near Beats and be refused.
                        if (MathF.Abs(at % Beats) > 0.001f)
                            throw new FormatException($"bar {bar + (int)(at - bar * Beats) / Beats} of \"{notes}\" is not full");
                        continue;
                    }
                    int colon = word.IndexOf(':');
                    // The invariant culture keeps "1.5" one and a half on machines that write
                    // decimals with a comma.
                    float length = colon < 0 ? 1 : float.Parse(word.AsSpan(colon + 1), System.Globalization.CultureInfo.InvariantCulture);
                    string note = colon < 0 ? word : word[..colon];
                    if (note != "-")
                    {
                        // The ring lengthens only the sound and not the step to the next note, so
                        // notes given a ring overlap.
                        Play(at, with, Pitch(note), length * Beat + ring, loud, side);
                    }
                    at += length;
                }
            // The text does not end in a bar sign, so its last bar is checked here.
            return MathF.Abs(at % Beats) < 0.001f ? this : throw new FormatException($"the last bar of \"{notes}\" is not full");
        }

        /// <summary>Something for each bar's chord: bass, strings, broken chords.</summary>
        public Song Chords(int bar, string chords, Action<Song, int, float[]> play, int times = 1)
        {
            // Each name takes one bar, and "|" only parts names here, without a check. The number
            // of names must therefore fit the bars of the song by hand.
            string[] all = [.. Enumerable.Repeat(chords.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries), times).SelectMany(part => part)];
            for (int i = 0; i < all.Length; i++) play(this, bar + i, Notes(all[i]));
            return this;
        }

        /// <summary>
        /// Gives three frequencies, root first, with the root in octave 3; Pad and Broken rely on
        /// there being three, so the kinds with a seventh leave out the fifth. "Bb" has its root in
        /// two letters and no kind left, which makes it major, and so does any kind not named here.
        /// "Am" gives the root times 1, 1.189 and 1.498.
        /// </summary>
        static float[] Notes(string chord)
        {
            int end = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
            float root = Pitch(chord[..end] + "3");
            int[] steps = chord[end..] switch
            {
                "m" => [0, 3, 7], "7" => [0, 4, 10], "m7" => [0, 3, 10], "maj7" => [0, 4, 11], "sus" => [0, 5, 7], _ => [0, 4, 7],
            };
            return Array.ConvertAll(steps, step => root * MathF.Pow(2, step / 12f));
        }

        public Track End(float room = 0.3f) => Track.Room(room, 1.15f, true);
    }

    /// <summary>
    /// These voices do not use the length they are given, but Play still passes it to Track.Sing
    /// and keeps it in its key.
    /// </summary>
    static readonly Instrument Lute = (f, _) => Harp(f), Strum = (f, _) => Harp(f, 6), Chime = (f, _) => Bell(f, 2),
        Kick = (f, _) => Drum(f, 12), Tom = (f, _) => Drum(f, 22);

    static void Pad(Song song, int bar, float[] chord)
    {
        // The extra 0.6 seconds let each chord overlap the next, so that no hole opens at the bar
        // line.
        float length = song.Beats * song.Beat + 0.6f;
        for (int i = 0; i < 3; i++) song.Play(bar * song.Beats, Strings, chord[i], length, 0.10f, i * 0.5f - 0.5f);
    }

    /// <summary>
    /// Half the frequency puts the root an octave below the pad, for the whole bar.
    /// </summary>
    static void Deep(Song song, int bar, float[] chord) => song.Play(bar * song.Beats, Bass, chord[0] / 2, song.Beats * song.Beat, 0.24f);

    /// <summary>Broken chords: which note of the chord on each half beat; 3 and more are an octave up.</summary>
    static Action<Song, int, float[]> Broken(float loud, float octave, params int[] order) => (song, bar, chord) =>
    {
        // The notes are spread evenly over the bar, so eight of them in four beats fall on the
        // half beats. A 4 means chord[1] at twice its pitch, since 4 % 3 and 4 / 3 are both 1.
        // Keep to 0 to 5, as 6 would triple the pitch; a negative number is a rest.
        for (int i = 0; i < order.Length; i++)
            if (order[i] >= 0)
                song.Play(
                    bar * song.Beats + i * song.Beats / (float)order.Length, Lute, chord[order[i] % 3] * octave * (1 + order[i] / 3), 1.6f,
                    loud, i % 2 * 0.5f - 0.25f);
    };

    /// <summary>
    /// Kind 0 is the kick, 1 the tom and any other number a hiss of wind; At counts beats within
    /// the bar. The chord is ignored, so the names given to Chords only say how many bars the drums
    /// play.
    /// </summary>
    static Action<Song, int, float[]> Beat(float loud, params (float At, int Kind)[] hits) => (song, bar, _) =>
    {
        // The hiss captures the song of this one call, so its key in the store of sung notes
        // differs from bar to bar and each bar makes its own. Its pitch of 0 only fills the key.
        foreach (var (at, kind) in hits)
            if (kind == 0) song.Play(bar * song.Beats + at, Kick, 60, 0.4f, loud);
            else if (kind == 1) song.Play(bar * song.Beats + at, Tom, 150, 0.2f, loud * 0.5f, 0.2f);
            else song.Play(bar * song.Beats + at, (_, _) => Wind(song.Track, 5200, 6400, 5000, 0.07f, 0.9f, 0.1f), 0, 0.07f, loud * 0.30f, -0.3f);
    };

    /// <summary>Sign-in: a harp in the morning, a flute above it.</summary>
    static Track Login()
    {
        // Eight names stand on each side of the bar sign, one for each of the 16 bars; the flute's
        // two lines cover eight bars each.
        const string chords = "C G Am F C G F G | Am Em F C F C Dm G";
        return new Song(76, 4, 16)
            .Chords(0, chords, Pad).Chords(0, chords, Deep).Chords(0, chords, Broken(0.20f, 1, 0, 1, 2, 3, 4, 3, 2, 1))
            .Line(0, Flute, 0.20f, 0.15f,
                "E5:1.5 G5:0.5 C6:2 | B5:1.5 A5:0.5 G5:2 | A5 C6 B5 A5 | G5:1 F5:1 E5:1 D5:1 | E5:1.5 G5:0.5 C6:2 | D6:1.5 C6:0.5 B5:2 | "
                + "A5 G5 F5 A5 | G5:4")
            .Line(8, Flute, 0.20f, 0.15f, "C6:2 B5 A5 | G5:2 E5:2 | F5 G5 A5 C6 | G5:3 E5 | F5 A5 C6 D6 | E6:2 C6:2 | D6 C6 A5 F5 | G5:3 -")
            .Line(8, (f, _) => Bell(f, 2.4f), 0.10f, -0.4f, "E6:4 | G6:4 | A6:4 | E6:4 | F6:4 | G6:4 | F6:4 | D6:4", 0.8f).End(0.4f);
    }

    /// <summary>The town: a dance in three, with a lute and wooden bars.</summary>
    static Track Town()
    {
        const string first = "F C Dm Bb F C Bb C", second = "Bb F Gm Dm Bb F C C";
        Action<Song, int, float[]> swing = (song, bar, chord) =>
        {
            // The bass has the first beat and the whole chord, an octave up, answers on the other
            // two. The 3 is written out and must match the beats of the song below.
            song.Play(bar * 3, Bass, chord[0] / 2, 0.7f, 0.24f);
            foreach (float at in new[] { 1f, 2f })
                for (int i = 0; i < 3; i++) song.Play(bar * 3 + at, Strum, chord[i] * 2, 0.7f, 0.10f, i * 0.3f - 0.3f);
        };
        // The drums are given only the eight names of first but four times over, which fills the
        // 32 bars.
        return new Song(126, 3, 32)
            .Chords(0, $"{first} {first} {second} {first}", swing).Chords(0, $"{first} {first} {second} {first}", Pad)
            .Chords(0, first, Beat(0.22f, (0, 0), (1, 2), (2, 2)), 4)
            .Line(0, (f, _) => Marimba(f, 5), 0.30f, 0.2f, "A5 C6 A5 | G5:2 E5 | F5 A5 D6 | D6:2 Bb5 | C6 A5 F5 | E5 G5 C6 | D6 Bb5 G5 | C6:3", 0.5f)
            .Line(8, Flute, 0.20f, -0.2f, "A5 C6 F6 | E6:2 C6 | D6 F6 D6 | D6:1.5 C6:0.5 Bb5 | A5 C6 F6 | E6 D6 C6 | Bb5 D6 E6 | F6:3")
            .Line(16, Flute, 0.20f, -0.2f, "D6:2 F6 | C6:2 A5 | Bb5 D6 G6 | F6:2 D6 | D6 Bb5 D6 | C6 A5 F5 | G5 A5 Bb5 | C6:3")
            .Line(24,
                (f, _) => Marimba(f, 5), 0.28f, 0.2f,
                "F5 A5 C6 | E6:2 C6 | D6 A5 F5 | Bb5 D6 F6 | F6 C6 A5 | G5 C6 E6 | D6 C6 Bb5 | A5:3", 0.5f)
            .Line(24, Flute, 0.12f, -0.3f, "C6:3 | G5:3 | A5:3 | F5:3 | A5:3 | G5:3 | Bb5:3 | C6:3").End(0.28f);
    }

    /// <summary>The meadow: an easy walk under a wide sky.</summary>
    static Track Meadow()
    {
        const string a = "G D Em C G D C D", b = "Em C G D Em C Am D";
        return new Song(96, 4, 24)
            .Chords(0, $"{a} {b} {a}", Pad).Chords(0, $"{a} {b} {a}", Broken(0.17f, 1, 0, 2, 3, 2, 4, 2, 3, 2))
            .Chords(0, $"{a} {b} {a}", (song, bar, chord) =>
            {
                // The root falls on the first beat and the fifth, more softly, halfway between the
                // third and the fourth. chord[2] is the fifth only because this piece uses plain
                // major and minor chords.
                song.Play(bar * 4, Bass, chord[0] / 2, 1, 0.24f);
                song.Play(bar * 4 + 2.5f, Bass, chord[2] / 2, 0.8f, 0.17f);
            })
            .Chords(4, $"{a} {b} C G C D", Beat(0.24f, (0, 0), (1, 2), (1.5f, 2), (2, 1), (2.5f, 0), (3, 2), (3.5f, 2)))
            .Line(0, Flute, 0.21f, 0.1f,
                "B5:1.5 D6:0.5 B5 G5 | A5:3 - | B5:1.5 G5:0.5 E5 G5 | E5:3 - | B5:1.5 D6:0.5 G6:2 | F#6 E6 D6:2 | C6 E6 D6 C6 | A5:3 -")
            .Line(8,
                (f, _) => Marimba(f, 4), 0.26f, -0.2f,
                "G5 B5 E6 B5 | G5 C6 E6:2 | D6 B5 G5 B5 | A5:4 | G5 B5 E6 G6 | E6:2 C6:2 | C6 E6 A5 C6 | D6:4", 0.5f)
            .Line(16, Flute, 0.21f, 0.1f,
                "D6:2 B5 G5 | A5:1 D6:3 | E6:1.5 D6:0.5 B5 G5 | C6:3 - | D6:2 G6 D6 | F#6:1.5 E6:0.5 D6:2 | E6 D6 C6 A5 | D6:3 -")
            .Line(16, (f, _) => Bell(f, 3), 0.08f, 0.4f, "G6:4 | F#6:4 | G6:4 | E6:4 | G6:4 | A6:4 | G6:4 | F#6:4", 0.8f).End(0.3f);
    }

    /// <summary>The autumn wood: slower, darker, with a horn far away.</summary>
    static Track Grove()
    {
        const string a = "Dm C Bb F Gm Dm A A", b = "Bb F Gm Dm Bb C A A";
        // The drums wait for bar 4, so their text has 12 names, and the horn and bells join at bar
        // 8.
        return new Song(84, 4, 16)
            .Chords(0, $"{a} {b}", Pad).Chords(0, $"{a} {b}", Deep).Chords(0, $"{a} {b}", Broken(0.17f, 1, 0, 1, 3, 2, 4, 2, 3, 1))
            .Chords(4, "Gm Dm A A Bb F Gm Dm Bb C A A", Beat(0.22f, (0, 0), (2, 1), (3, 2), (3.5f, 2)))
            .Line(0, Flute, 0.20f, 0.2f,
                "A5:2 F5 D5 | E5:1.5 G5:0.5 C6:2 | D6:1.5 C6:0.5 Bb5 F5 | A5:4 | Bb5 D6 G5 Bb5 | A5:1.5 F5:0.5 D5:2 | C#5 E5 A5 G5 | E5:3 -")
            .Line(8, Horn, 0.14f, -0.4f, "F4:2 D5:2 | C5:3 A4 | Bb4:2 G4:2 | A4:4 | D5:2 F5:2 | E5:2 G5:2 | E5:4 | C#5:3 -")
            .Line(8,
                (f, _) => Bell(f, 2.6f), 0.09f, 0.4f,
                "D6 F6 Bb5 - | A5 C6 F6 - | G5 Bb5 D6 - | F6 D6 A5 - | F6 D6 Bb5 - | G6 E6 C6 - | A5 C#6 E6 - | A6 E6 C#6 -", 0.8f)
            .End(0.38f);
    }

    /// <summary>The hollow: few notes, much room.</summary>
    static Track Cave()
    {
        const string chords = "Am F Em Am Dm Am F E", second = "Am G F Em Dm F E E";
        return new Song(70, 4, 16)
            .Chords(0, $"{chords} {second}", Pad).Chords(0, $"{chords} {second}", Deep)
            .Chords(0, $"{chords} {second}", (song, bar, chord) =>
            {
                // Chords lie in octave 3, so the factor 4 lifts the chimes two octaves and 8 lifts
                // them three. The highest one sounds only in each second bar, which keeps the
                // pattern from repeating too soon.
                song.Play(bar * 4 + 1, Chime, chord[1] * 4, 2.4f, 0.10f, 0.5f);
                song.Play(bar * 4 + 2.5f, Chime, chord[2] * 4, 2.4f, 0.08f, -0.5f);
                if (bar % 2 == 1) song.Play(bar * 4 + 3.25f, Chime, chord[0] * 8, 2, 0.05f, 0.2f);
            })
            .Chords(0, $"{chords} {second}", Beat(0.20f, (0, 0), (2.5f, 0)))
            .Line(4, Flute, 0.14f, 0,
                "F5:2 A5:2 | E5:4 | C6:2 A5:2 | G#5:3 - | A5:1.5 B5:0.5 C6:2 | B5:2 G5:2 | A5:1.5 G5:0.5 F5:2 | E5:4 | F5:2 D5:2 | "
                + "A5:2 C6:2 | B5:4 | G#5:3 -")
            .End(0.6f);
    }

    /// <summary>A great enemy: drums and low strings that press on.</summary>
    static Track Boss()
    {
        const string chords = "Dm Dm Bb C Dm Dm Gm A", second = "Bb C Dm F Gm Dm A A";
        Action<Song, int, float[]> drive = (song, bar, chord) =>
        {
            // Eight strokes on the half beats stay on the root, except that the fourth and the
            // eighth take the fifth. At tempo 140 a half beat is 0.214 seconds, so strokes of 0.24
            // just touch.
            for (int i = 0; i < 8; i++) song.Play(bar * 4 + i * 0.5f, Strings, chord[i % 4 == 3 ? 2 : 0], 0.24f, 0.24f, i % 2 * 0.3f - 0.15f);
            song.Play(bar * 4, Bass, chord[0] / 2, 0.9f, 0.27f);
        };
        // The 16 chords are played twice for 32 bars. The first eight bars have no melody, then
        // horn and flute take over in lines of eight.
        return new Song(140, 4, 32)
            .Chords(0, $"{chords} {second}", drive, 2)
            .Chords(0, $"{chords} {second}", Beat(0.40f, (0, 0), (0.75f, 0), (1, 1), (1.5f, 2), (2, 0), (2.5f, 0), (3, 1), (3.5f, 2)), 2)
            .Line(8, Horn, 0.20f, 0.1f, "D5:2 F5 E5 | E5:2 G5:2 | F5:1.5 E5:0.5 D5:2 | C5:2 F5:2 | G5:2 Bb5 A5 | A5:2 F5:2 | E5:2 G5:2 | A5:4")
            .Line(16, Horn, 0.20f, 0.1f, "A5:3 G5 | F5:3 E5 | D5:2 F5:2 | E5:4 | A5:3 Bb5 | A5:3 F5 | G5:2 Bb5:2 | A5:4")
            .Line(24, Flute, 0.18f, -0.2f, "F6 D6 Bb5 D6 | G6 E6 C6 E6 | F6 D6 A5 D6 | A6:2 F6:2 | G6 D6 Bb5 D6 | F6 D6 A5 D6 | E6:2 C#6:2 | A6:4")
            .End(0.22f);
    }

    /// <summary>The opening: a lullaby for the lamp, a shadow over it, and a horn for who comes down the road.</summary>
    public static Track Opening()
    {
        // The piece lasts 24 seconds. Drums sound only in bars 3 to 5, counted from 0, and the
        // flute's six bars end where the horn begins at bar 6.
        const string chords = "F C Dm Bb Gm A F F";
        return new Song(80, 4, 8).Chords(0, chords, Pad).Chords(0, chords, Deep).Chords(0, chords, Broken(0.18f, 1, 0, 1, 2, 3, 4, 3, 2, 1))
            .Chords(3, "Bb Gm A", Beat(0.22f, (0, 0), (1.5f, 0), (3, 1)))
            .Line(0, Flute, 0.20f, 0.15f, "A5:1.5 G5:0.5 F5 C6 | G5:3 E5 | F5 A5 D6:2 | D5:2 F5:2 | Bb4:2 D5:2 | C#5:3 -")
            .Line(6, Horn, 0.22f, -0.1f, "C5 F5 A5:2 | F5:3 -").End(0.45f);
    }

    /// <summary>Under the film of the login screen: its shots change with the bars.</summary>
    public static Track Film()
    {
        // Four bars at tempo 96 last exactly 10 seconds, so a change of tempo or bars moves the
        // music against the pictures.
        const string chords = "F Bb C F";
        return new Song(96, 4, 4).Chords(0, chords, Pad).Chords(0, chords, Deep).Chords(0, chords, Broken(0.18f, 1, 0, 1, 2, 3, 4, 3, 2, 1))
            .Chords(1, "Bb C", Beat(0.24f, (0, 0), (1.5f, 0), (2, 1), (3, 1)))
            .Line(0, Horn, 0.24f, -0.1f, "C5:0.5 F5:0.5 A5:2 G5 | D5:0.5 F5:0.5 Bb5:2 A5 | G5 E5 C6 Bb5 | A5:1 F5:3").End(0.4f);
    }

    /// <summary>The light goes out.</summary>
    public static Track Darkness() =>
        new Song(90, 4, 2).Chords(0, "Dm Dm", Pad).Chords(0, "Dm Dm", Deep).Chords(0, "Dm", Beat(0.5f, (0, 0), (0.5f, 0)))
            .Line(0, Chime, 0.16f, 0.2f, "D7:0.5 A6:0.5 F6:0.5 D6:0.5 G#5:2", 1.2f).End(0.6f);

    /// <summary>
    /// Three bars at tempo 120 make 6 seconds, and both lines leave the last beat free for the
    /// sound to die away.
    /// </summary>
    static Track Won() =>
        new Song(120, 4, 3).Chords(0, "F C F", Pad)
            .Line(0, Horn, 0.26f, 0, "C5:0.5 F5:0.5 A5 C6:1 A5:0.5 C6:0.5 | D6:1 C6:0.5 Bb5:0.5 C6:2 | F6:3 -")
            .Line(0, (f, _) => Bell(f, 3), 0.14f, 0.3f, "F6 A6 C7 - | E6 G6 C7 - | F6 A6 C7 -", 0.8f).End(0.3f);

    /// <summary>
    /// Three bars at tempo 72 make 10 seconds. The harp plays to the last beat, and its ring of 1
    /// second is longer than the beat of 0.83 that is left.
    /// </summary>
    static Track Lost() =>
        new Song(72, 4, 3).Chords(0, "Dm Gm Dm", Pad).Line(0, Flute, 0.24f, 0, "A5:1.5 G5:0.5 F5 E5 | D5:2 Bb4:2 | A4:3 -")
            .Line(0, (f, _) => Harp(f, 1.6f), 0.2f, -0.2f, "D4 A4 D5 - | G4 Bb4 D5 - | D4 A4 F4 D4", 1).End(0.45f);

    /// <summary>Pieces that play once end in silence; the others begin anew without a seam.</summary>
    public static readonly (string Id, bool Loops, Func<Track> Make)[] All =
    [
        ("1001", true, Login), ("1004", true, Boss), ("1005", false, Won), ("1006", false, Lost),
        ("1101", true, Town), ("1102", true, Meadow), ("1103", true, Grove), ("1104", true, Cave),
    ];
}
