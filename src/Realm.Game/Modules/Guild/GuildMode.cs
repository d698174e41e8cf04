namespace Realm.Game.Modules.Guild;

public class GuildMode : BaseMode<GuildMode>
{
    public bool NeedReCheckTips { get; set; }
    public void OnFuncWillChange() { }
    public void NotifyGuildIdChanged() { }
    public void GetGuildBaseInfo(ulong guildId) { }
    public void RequestPrayInfo() { }
    public uint Devotion { get; set; }
    public static string[] GetGuildNameIcon(string name) => name.Split('#', 2) is [var icon, var text] ? [icon, text] : ["0", name];
}
