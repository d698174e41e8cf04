namespace Realm.Game.Modules.Settings;

public class MPAutomaticKillMode : BaseMode<MPAutomaticKillMode>
{
    public bool isMyCopyMap { get; set; }
}
