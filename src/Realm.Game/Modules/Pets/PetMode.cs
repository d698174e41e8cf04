namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class PetMode : BaseMode<PetMode>
{
    public bool NeedReCheckTips { get; set; }
    /// <summary>The pet skill that the player uses; 0 = none.</summary>
    public uint skillId { get; set; }
    public const int UPDATE_GET_HATCH = 14;
    public const int UPDATE_HATCH_INFO = 15;
    public const int UPDATE_GET_FIRST = 16;
    public const int UPDATE_MAIN_DIE = 25;
    public const int UPDATE_MAIN_RELIVE = 26;

    /// <summary>The egg that hatches: its key, the pet, and 0 = none, 1 = ready, otherwise the server time at which it is.</summary>
    public PKvt petHatch = new();

    public List<PetVo> AllPets { get; } = [];
    public List<PetVo?> EmbattlePets { get; } = [];
    public PetMagicSkillMsg_21_21 MagicSkillInfo = new();

    public bool needGetMainInfo = true;
    public bool Is301001EnoughToUpdate301002() => false;
    public bool ShowLvlTips, ShowStarTips, ShowAwakeTips;
    public bool CheckEmbattleTips() => false;
    public bool CheckLottoRedPoint() => false;
}
