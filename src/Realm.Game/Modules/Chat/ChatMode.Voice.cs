/*
 * Uploads the player's recordings and fetches those of others. PostSound sends one and reports the
 * id that the server gave it. GetSound plays from CachSoundDic or puts a wish into
 * GettingSoundList; doGetSound fetches the first wish, and its callback plays the result and calls
 * doGetSound again until the list is empty. isFetching keeps a second download from starting
 * meanwhile. deleteSound withdraws a recording from both collections.
 */
using System.Collections;
using System.Text.Json;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Chat;

// Recordings go to the voice server and come from it, one at a time.
public sealed partial class ChatMode
{
    public const int SOUND_RESULT_OK = 0, SOUND_RESULT_ERR = 1;
    public const double VoiceTimeOut = 10;

    /// <param name="key">The id of the recording, or why an upload failed.</param>
    public delegate void OperationSoundCallback(int result, byte[]? data, string key);

    /// <summary>
    /// Keyed by the id of the recording; an entry stays until deleteSound is called for its line.
    /// </summary>
    public readonly Dictionary<string, byte[]> CachSoundDic = [];
    /// <summary>The first is being fetched.</summary>
    public readonly List<ChatSoundGetVo> GettingSoundList = [];
    public string SoundUrl = "http://localhost/voice", Token = "";
    /// <summary>
    /// Needed beside the list, because deleteSound can remove the wish while its request still
    /// runs.
    /// </summary>
    bool isFetching;

    /// <summary>The server names the address, and must not name a file of this machine.</summary>
    bool HasVoiceServer => Uri.TryCreate(SoundUrl, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";

    public bool IsFetchedOrOnItsWay(string soundId) =>
        CachSoundDic.ContainsKey(soundId) || GettingSoundList.Exists(wanted => wanted.key == soundId);

    /// <summary>
    /// Each way out calls back with the recording itself, so the caller still has it after a
    /// failure. Without a voice server the callback runs before this method returns.
    /// </summary>
    public void PostSound(byte chatType, byte[] data, string? privateName, OperationSoundCallback callback)
    {
        if (!HasVoiceServer)
        {
            callback(SOUND_RESULT_ERR, data, "there is no voice server");
            return;
        }
        string address = LoginMode.Instance.GetSoundPostUrl(SoundUrl, Token, chatType, 0, 0, privateName ?? "");
        SoundUploadProgressView.Instance.OpenView(address, data, request =>
        {
            if (request.Error != null) callback(SOUND_RESULT_ERR, data, WithoutToken(request.Error));
            else if (SoundIdIn(request.Text) is { Length: > 0 } id) callback(SOUND_RESULT_OK, data, id);
            else callback(SOUND_RESULT_ERR, data, "the answer names no recording");
        });
    }

    /// <summary>
    /// {"sound_id":"a1"} gives "a1"; text that is not JSON, a root that is no object, or an id that
    /// is no string gives null.
    /// </summary>
    static string? SoundIdIn(string answer)
    {
        try
        {
            using var json = JsonDocument.Parse(answer);
            return json.RootElement is { ValueKind: JsonValueKind.Object } root && root.TryGetProperty("sound_id", out var id)
                && id.ValueKind == JsonValueKind.String ? id.GetString() : null;
        }
        catch (JsonException) { return null; }
    }

    /// <summary>
    /// An error text may quote the address, which holds the token plain or escaped, so both forms
    /// are replaced. Replace throws on an empty search text, hence the test.
    /// </summary>
    string WithoutToken(string text) => Token == "" ? text : text.Replace(Token, "…").Replace(Uri.EscapeDataString(Token), "…");

    /// <summary>Plays a recording, as soon as it is here.</summary>
    public void GetSound(Button? btnSound, string? soundId, bool cover, TweenAlpha? progress)
    {
        if (soundId == null) return;
        if (CachSoundDic.TryGetValue(soundId, out byte[]? data)) ChatView.Instance.PlaySound(data, cover, progress);
        else if (!IsFetchedOrOnItsWay(soundId))
        {
            // A second wish for the same id is not added, so the cover and progress of the first
            // one count.
            GettingSoundList.Add(new(soundId, cover, progress, btnSound));
            doGetSound();
        }
    }

    public void doGetSound()
    {
        if (isFetching || GettingSoundList is not [var wanted, ..]) return;
        isFetching = true;
        ShowWaiting(wanted.btnSound, true);
        RealGetSound(wanted.key, (result, data, key) =>
        {
            // Must be reset before doGetSound is called below, which would otherwise return at
            // once and leave the rest of the list waiting.
            isFetching = false;
            ShowWaiting(wanted.btnSound, false);
            // Its line may have left the channel meanwhile, and then nobody wants it any more.
            if (GettingSoundList.Remove(wanted))
            {
                if (result == SOUND_RESULT_OK) ReceiveSound(key, data!, wanted.playCover, wanted.progress);
                else MessageManager.ShowError(Word("ChatMode_300"));
            }
            doGetSound();
        });
    }

    static void ShowWaiting(Button? button, bool waits)
    {
        // The button is null for recordings that play by themselves, and may be gone by the time
        // the download ends.
        if (!button.Alive()) return;
        button.isEnabled = !waits;
        button.Owner.Find("waiting")?.Active = waits;
    }

    public void RealGetSound(string key, OperationSoundCallback callback) =>
        Platform.Tasks.Start(IEnumeratorGetSound(key, callback), Main.Session);

    IEnumerator IEnumeratorGetSound(string key, OperationSoundCallback callback)
    {
        // Suspends before the check, so the first step never calls back, even when there is no
        // voice server.
        yield return null;
        if (!HasVoiceServer)
        {
            callback(SOUND_RESULT_ERR, null, key);
            yield break;
        }
        using var request = WebRequest.Get(LoginMode.Instance.GetSoundGetUrl(SoundUrl, Token, key), 0, VoiceTimeOut);
        yield return request;
        if (request.Error != null) Log.Warning($"A recording could not be fetched: {WithoutToken(request.Error)}");
        callback(request.Error == null ? SOUND_RESULT_OK : SOUND_RESULT_ERR, request.Error == null ? request.Bytes : null, key);
    }

    public void ReceiveSound(string key, byte[] data, bool cover, TweenAlpha? progress)
    {
        // Does nothing after doGetSound, which has already removed its wish; it matters for a
        // caller that brings the data by another way.
        GettingSoundList.RemoveAll(wanted => wanted.key == key);
        CachSoundDic[key] = data;
        ChatView.Instance.PlaySound(data, cover, progress);
    }

    public void deleteSound(ChatVo line)
    {
        if (line.sound is not { Length: > 0 } id) return;
        // A download that is already running is not stopped; its callback finds the wish gone and
        // drops the data.
        GettingSoundList.RemoveAll(wanted => wanted.key == id);
        CachSoundDic.Remove(id);
    }

    /// <summary>
    /// Plays by itself only what others have said, and only in channels where the setting allows
    /// it.
    /// </summary>
    public void CheckPlayMsg(ChatVo line)
    {
        if (line is { sound.Length: > 0, IsMine: false } && SystemSettingMode.Instance.IsAutoVoice(line.chatType))
            GetSound(null, line.sound, false, null);
    }
}
