namespace Realm.Game.Modules.Guild;

public class GuildMode : BaseMode<GuildMode>
{
    public void GetGuildAnimalInfo() { }
    public static (string icon, string name) GetGuildNameIcon(string name) =>
        name.IndexOf('#') is >= 0 and var mark ? (name[..mark], name[(mark + 1)..]) : ("0", name);
}
