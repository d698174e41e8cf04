namespace Realm.Game.Modules.Mounts;

public class WingMode : BaseMode<WingMode>
{
    /// <summary>Whether a wing glows. No wing has awakened.</summary>
    public bool getWingAwakenEffectId(uint wingId, byte star) => false;
}
