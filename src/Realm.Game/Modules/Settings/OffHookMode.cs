namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class OffHookMode : BaseMode<OffHookMode>
{
    public const int UPDATE_INFO = 1;
    /// <summary>The account of the time that the hero hunts while the player is away.</summary>
    public RoleOffHookInfoMsg_3_57 info = new();
}
