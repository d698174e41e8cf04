namespace Realm.Game.App;

/// <summary>What every Control, Mode, window and row needs. It is open in the whole game: write <c>Word("Bag.Title")</c>.</summary>
public static class Everyday
{
    public static void Send(ByteStream request) => AppNet.gameNet.send(request);

    /// <summary>Whether the result code of a reply says yes; a refusal is shown to the player.</summary>
    public static bool Accepted(int code)
    {
        if (code != 0) ErrorCodeManager.ShowError((ushort)code);
        return code == 0;
    }

    /// <summary>A text of the language table, with values in the place of {0}, {1} and so on.</summary>
    public static string Word(string key, params ReadOnlySpan<object?> values) => StringUtils.Fill(LanguageManager.GetWord(key), values);
}
