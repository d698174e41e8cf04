namespace Realm.Game.App;

/// <summary>What every Control, Mode, window and row needs. It is open in the whole game: write <c>Word("Bag.Title")</c>.</summary>
public static class Everyday
{
    public static void Send(ByteStream request) => AppNet.gameNet.send(request);

    /// <summary>Sends a request for what a window is about to show; the waiting view stands until it is there.</summary>
    /// <param name="reply">The message that answers, if it has another code than the request.</param>
    public static void Fetch(ByteStream request, uint reply = 0) => AppNet.main.SendAndWait(request, null, null, waits: true, reply);

    /// <summary>
    /// Sends what a tap orders. The same request is dropped while the first is out, and for 0.6 seconds the spot takes no second tap,
    /// whatever its button has become: a double tap never pays twice. Different rows may be tapped one after the other.
    /// </summary>
    /// <param name="accepted">Runs when the answer to this very request has been handled. What the tap wanted travels along in it.</param>
    /// <param name="refused">The same, when the answer's result code says no. Neither runs after the link was lost, or after a logout.</param>
    /// <param name="waits">The waiting view stands until the answer is there.</param>
    /// <param name="reply">The message that answers, if it has another code than the request.</param>
    /// <returns>Whether the request is on its way.</returns>
    public static bool Ask(ByteStream request, Action? accepted = null, Action? refused = null, bool waits = false, uint reply = 0) =>
        AppNet.main.Ask(request, accepted, refused, waits, reply);

    /// <summary>Whether the result code of a reply says yes; a refusal is shown to the player.</summary>
    public static bool Accepted(int code)
    {
        if (code != 0) ErrorCodeManager.ShowError((ushort)code);
        return code == 0;
    }

    /// <summary>A text of the language table, with values in the place of {0}, {1} and so on.</summary>
    public static string Word(string key, params ReadOnlySpan<object?> values) => StringUtils.Say(LanguageManager.GetWord(key), values);
}
