using System.Collections;

namespace Realm.Game.Modules.Friends;

// The conversations on the device: a file for each partner. None is replaced before it has been merged or set aside.
public sealed partial class PrivateChatMode
{
    const string SetAsideEnding = ".damaged", DraftEnding = ".new";

    /// <summary>Partners whose log was read, is being read, or was found not to exist.</summary>
    public readonly HashSet<ulong> hasLoadLogRoles = [];
    public readonly HashSet<ulong> loadingLogRoles = [];
    /// <summary>Partners whose log is to be written, in the order in which they changed.</summary>
    public readonly List<ulong> chatChangeRoles = [];

    /// <summary>Counts the savings: a reading that was begun before one brings what is no longer true.</summary>
    int savings;

    public string chatLogDir => AssetManager.persistentDataPath + "/PrivateChat";
    public string chatLogDirMe => $"{chatLogDir}/{MeVo.instance.Id}";
    public string chatLogURL(ulong roleId) => $"{chatLogDirMe}/{roleId}.txt";

    public void CheckChatLogDir() => Directory.CreateDirectory(chatLogDirMe);

    bool HasUnmergedLog(ulong roleId) =>
        hasLoadLogRoles.Contains(roleId) ? loadingLogRoles.Contains(roleId) : File.Exists(chatLogURL(roleId));

    void MarkChanged(ulong roleId)
    {
        if (!chatChangeRoles.Contains(roleId)) chatChangeRoles.Add(roleId);
    }

    // ---- reading

    void BeginReading(ulong roleId)
    {
        if (!hasLoadLogRoles.Add(roleId) || !File.Exists(chatLogURL(roleId))) return;
        if (loadingLogRoles.Count == 0) WaitingView.Instance.OpenView(true, null);
        loadingLogRoles.Add(roleId);
        CoroutineManager.StartCoroutine(LoadChatLog("file://" + chatLogURL(roleId), roleId));
    }

    public IEnumerator LoadChatLog(string url, ulong roleId)
    {
        int begun = savings;
        using var request = WebRequest.Get(url);
        // Never within the call, which may come from the middle of a sort.
        yield return null;
        while (!request.Done) yield return request;
        if (begun == savings) loadingLogRoles.Remove(roleId);
        if (loadingLogRoles.Count == 0) WaitingView.Instance.CloseView();
        if (begun == savings && Merge(roleId, request.Error == null ? request.Text : null))
            dispatchPrivChatUpdateEvent(roleId, UPDATE_PRIVATE_CHAT_MSG_ALL);
    }

    /// <param name="text">Nothing where the log could not be read.</param>
    /// <returns>Whether it held any line.</returns>
    bool Merge(ulong roleId, string? text)
    {
        string[] lines = text?.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries) ?? [];
        List<PrivChatRecord> records = [.. lines.Select(PrivChatRecord.FromLine).OfType<PrivChatRecord>()];
        bool damaged = text == null || records.Count < lines.Length;
        if (damaged) Try("set aside", () => File.Move(chatLogURL(roleId), chatLogURL(roleId) + SetAsideEnding, overwrite: true));
        if (damaged || PrivChatRecordDic.GetValueOrDefault(roleId) is { contentList.Count: > 0 }) MarkChanged(roleId);
        if (records.Count > 0) contentListAddFront(ConversationWith(roleId).contentList, records);
        return records.Count > 0;
    }

    // ---- writing

    /// <param name="all">Otherwise only the conversation that changed first.</param>
    public void CheckWriteChatLog(bool all)
    {
        while (chatChangeRoles.FindIndex(role => !loadingLogRoles.Contains(role)) is >= 0 and var next)
        {
            ulong roleId = chatChangeRoles[next];
            chatChangeRoles.RemoveAt(next);
            if (PrivChatRecordDic.GetValueOrDefault(roleId) is not { contentList: [_, ..] lines }) continue;
            hasLoadLogRoles.Add(roleId);
            Try("written", () =>
            {
                CheckChatLogDir();
                // Whole or not at all, also when the game is ended meanwhile.
                string log = chatLogURL(roleId), draft = log + DraftEnding;
                File.WriteAllText(draft, string.Concat(lines.Select(line => line.ToLine() + "\n")));
                File.Move(draft, log, overwrite: true);
            });
            if (!all) return;
        }
    }

    /// <summary>Writes every line that is not in its log yet, at once: at a logout, at a login and when the game ends.</summary>
    public void SaveLogs()
    {
        foreach (ulong roleId in PrivChatRecordDic.Keys.Where(HasUnmergedLog).ToArray())
        {
            string? text = null;
            Try("read", () => text = File.ReadAllText(chatLogURL(roleId)));
            Merge(roleId, text);
            hasLoadLogRoles.Add(roleId);
            loadingLogRoles.Remove(roleId);
        }
        savings++;
        hasLoadLogRoles.ExceptWith(loadingLogRoles);
        loadingLogRoles.Clear();
        CheckWriteChatLog(all: true);
    }

    static void Try(string what, Action work)
    {
        try { work(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            MyDebug.LogWarning($"A chat log could not be {what}: {error.Message}");
        }
    }
}
