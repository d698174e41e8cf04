namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildApplyShortCutMenuView : BaseView<GuildApplyShortCutMenuView>
{
    /// <summary>Hears what the player decided.</summary>
    public Action<VerifyOperActionType>? OperActionToDo;
}
