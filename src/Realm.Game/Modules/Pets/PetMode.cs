namespace Realm.Game.Modules.Pets;

public class PetMode : BaseMode<PetMode>
{
    /// <summary>The pet skill that the player uses; 0 = none.</summary>
    public uint skillId => 0;
}
