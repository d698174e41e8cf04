/*
 * Recalculating here changes no state and announces nothing.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class ForgeMode : BaseMode<ForgeMode>
{
    public void CalulateHHHD() { }
    public const int UPDATE_FORGE_INFO = 1;
}
