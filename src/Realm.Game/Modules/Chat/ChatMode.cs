namespace Realm.Game.Modules.Chat;

public class ChatMode : BaseMode<ChatMode>
{
    /// <summary>Words that may not be said, and those that may not be part of a name.</summary>
    public static string[] FilterString = [], FilterStringName = [];

    public ChatType CurChatType;

    public void SendStrangerInfo() => AppNet.gameNet.send(Module_10.write_10_22());
    public void RequestBlockList() => AppNet.gameNet.send(Module_10.write_10_35());
    public void ClearCache() { }

    public int GetUnReadRecord(ChatType channel) => 0;
}
