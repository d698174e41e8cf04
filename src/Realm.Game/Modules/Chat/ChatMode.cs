namespace Realm.Game.Modules.Chat;

public class ChatMode : BaseMode<ChatMode>
{
    public void SendStrangerInfo() => AppNet.gameNet.send(Module_10.write_10_22());
    public void RequestBlockList() => AppNet.gameNet.send(Module_10.write_10_35());
    public void ClearCache() { }
    /// <summary>Words that may not be said, and those that may not be part of a name.</summary>
    public static string[] FilterString = [], FilterStringName = [];
}
