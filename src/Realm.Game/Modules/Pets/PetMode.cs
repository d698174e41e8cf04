namespace Realm.Game.Modules.Pets;

public class PetMode : BaseMode<PetMode>
{
    public bool NeedReCheckTips { get; set; }
    /// <summary>The pet skill that the player uses; 0 = none.</summary>
    public uint skillId => 0;
    public const int LEADER_DIED = 25;
    public const int UPDATE_MAIN_RELIVE = 26;

    public List<PetVo> AllPets { get; } = [];
    public List<PetVo?> EmbattlePets { get; } = [];
    public uint MagicSkillLevel => 0;

    public bool needGetMainInfo = true;
}
