namespace Realm.Game.Modules.Guild;

public class GuildMode : BaseMode<GuildMode>
{
    public void Init() { }
    public void RequestSkillInfo() => AppNet.gameNet.send(Module_31.write_31_36());
}
