/*
 * Stores voice recordings in memory and serves them through a web page. Each hero who enters is
 * sent a token and the page's address; "add" stores a sound and returns its id, and "get" returns
 * the sound for an id. The id then travels in a chat line, and Chat asks IsRecordingOf before it
 * passes the line on. Whistle makes a tune in code and stores it the same way.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text.Json;

namespace Realm.Practice.Features;

/// <summary>The voice server: it keeps the newest recordings in memory, for heroes who show the token of their sign-in.</summary>
sealed class Voices : PracticeFeature
{
    const string Path = "/voice";
    /// <summary>
    /// MostBytes is 20 * 8000 * 2 = 320,000, four seconds more than the longest length a chat line
    /// may state.
    /// </summary>
    const int Rate = 8000, LongestSeconds = 16, MostBytes = (LongestSeconds + 4) * Rate * sizeof(short), MostKept = 200;

    static readonly PageAnswer Forbidden = new(403, "text/plain", "wrong token"u8.ToArray());
    static readonly PageAnswer Unfit = new(400, "text/plain", "no recording"u8.ToArray());

    sealed class Pass { public string Token { get; } = RandomNumberGenerator.GetHexString(32); }

    /// <summary>
    /// Keeps the order of adding, so index 0 is the oldest.
    /// </summary>
    readonly OrderedDictionary<string, (ulong Speaker, byte[] Sound)> recordings = [];

    protected override void Register()
    {
        When<Entered>(entered => entered.Hero.Send(Reply_10.write_10_20(entered.Hero.Visit<Pass>().Token, World.SiteAddress + Path)));
        World.Site.Page(Path, Serve);
    }

    /// <summary>
    /// False also for a recording that newer ones have pushed out, and for somebody else's.
    /// </summary>
    public bool IsRecordingOf(Hero hero, string id, byte seconds) =>
        seconds is > 0 and <= LongestSeconds && recordings.TryGetValue(id, out var recording) && recording.Speaker == hero.Id;

    PageAnswer Serve(PageRequest request)
    {
        // Only heroes who are playing are searched, so a token is of no use once its hero has
        // left.
        if (World.Heroes.Playing.FirstOrDefault(one => one.Visit<Pass>().Token == request["token"]) is not { } hero) return Forbidden;
        // The order of the arms matters: the first refuses an "add" in another hero's name, so the
        // second need not ask. An empty or too large body falls through to Unfit.
        return request["cmd"] switch
        {
            "add" when request["role_id"] != $"{hero.Id}" => Forbidden,
            "add" when request.Body.Length is > 0 and <= MostBytes =>
                PageAnswer.Text(JsonSerializer.Serialize(new { sound_id = Keep(hero, request.Body) }), "application/json"),
            "get" => recordings.TryGetValue(request["sound_id"], out var recording)
                ? PageAnswer.Bytes(recording.Sound) : PageAnswer.NotFound,
            _ => Unfit,
        };
    }

    /// <summary>The id cannot be guessed: a whisper is for those who were told it.</summary>
    string Keep(Hero speaker, byte[] sound)
    {
        string id = RandomNumberGenerator.GetHexString(24);
        recordings.Add(id, (speaker.Id, sound));
        if (recordings.Count > MostKept) recordings.RemoveAt(0);
        return id;
    }

    /// <summary>Wanderers have no words, but they whistle a tune.</summary>
    public string Whistle(Hero hero, int seconds)
    {
        // Steps above the lowest note; 12 doubles the pitch, from 523 to 1046.
        int[] semitones = [0, 4, 7, 12, 9, 7, 4, 7];
        const double Lowest = 523, Loudness = 7000;
        var samples = new short[seconds * Rate];
        // Two seconds are 16,000 samples, so each of the 8 notes gets 2,000. A remainder would
        // stay silent at the end.
        int length = samples.Length / semitones.Length;
        // The first sine swells each note from zero and back, so that notes join without a click;
        // the second is the tone. The peak of 7000 fits a short.
        for (int i = 0; i < length * semitones.Length; i++)
            samples[i] = (short)(Loudness * Math.Sin(Math.PI * (i % length) / length)
                * Math.Sin(Math.Tau * Lowest * Math.Pow(2, semitones[i / length] / 12.0) * i / Rate));
        return Keep(hero, MemoryMarshal.AsBytes(samples.AsSpan()).ToArray());
    }
}
