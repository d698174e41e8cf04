namespace Realm.Game.Modules.Guild;

public class GuildMode : BaseMode<GuildMode>
{
    public bool NeedReCheckTips { get; set; }
    public void OnFuncWillChange() { }
    public void NotifyGuildIdChanged() { }
    public void GetGuildBaseInfo(ulong guildId) { }
    public void RequestPrayInfo() { }
    public uint Devotion { get; set; }
}
