using System.Globalization;
using System.Text.RegularExpressions;

namespace Realm.Game.Modules.Friends;

/// <summary>A private conversation, the oldest line first.</summary>
public sealed class PrivChatVo
{
    public ulong roleId;
    public List<PrivChatRecord> contentList = [];
}

/// <summary>One line of a private conversation.</summary>
public sealed partial class PrivChatRecord
{
    const char Separator = '\b';

    public int time;
    /// <summary>Seconds of a voice line; 0 for a text.</summary>
    public byte soundLen;
    /// <summary>The text as it was typed, or the id of the recording.</summary>
    public string content = "";
    public bool isSelf, isRead;
    public uint bubble;

    /// <summary>As the log holds it. Whatever could end a field or a line is written as an escape.</summary>
    internal string ToLine()
    {
        string text = content.Replace(@"\", @"\\").Replace("\n", @"\n").Replace("\r", @"\r").Replace("\b", @"\b");
        return FormattableString.Invariant($"{(isSelf ? 1 : 0)}{time}{Separator}{text}{Separator}{soundLen}{Separator}{bubble}");
    }

    /// <returns>Nothing for a line that is damaged.</returns>
    internal static PrivChatRecord? FromLine(string line)
    {
        var record = new PrivChatRecord { isSelf = line.StartsWith('1'), isRead = true };
        if (line.Split(Separator) is not [['0' or '1', .. var stamp], var text, var seconds, .. { Length: <= 1 } rest]
            || !int.TryParse(stamp, CultureInfo.InvariantCulture, out record.time) || !byte.TryParse(seconds, out record.soundLen)
            || rest is [var look] && !uint.TryParse(look, out record.bubble)) return null;
        record.content = Escape().Replace(text, found => found.ValueSpan[1] switch { 'n' => "\n", 'r' => "\r", 'b' => "\b", _ => @"\" });
        return record;
    }

    [GeneratedRegex(@"\\[\\nrb]")]
    private static partial Regex Escape();
}
