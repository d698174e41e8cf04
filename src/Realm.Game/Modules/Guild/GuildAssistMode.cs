/*
 * Holds the code that tells listeners of a changed HHHD state.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildAssistMode : BaseMode<GuildAssistMode>
{
    public const int UPDATE_HHHD_STATE = 3;
}
