namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class MPAutomaticKillMode : BaseMode<MPAutomaticKillMode>
{
    public bool isMyCopyMap { get; set; }
}
