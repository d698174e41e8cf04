namespace Realm.Game.Modules.Guild;

public class GuildAssistMode : BaseMode<GuildAssistMode>
{
    public const int UPDATE_HHHD_STATE = 3;
}
