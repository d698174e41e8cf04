namespace Realm.Game.Modules.Pets;

/// <summary>The player's pets as the server last told them: all of them, those in the line-up, the cards, and both lotteries.</summary>
public sealed partial class PetMode : BaseMode<PetMode>
{
    public const int UPDATE_INFO = 1;               // the list of pets
    public const int UPDATE_FORMATION = 2;          // the line-up
    public const int UPDATE_UPLEVEL = 3;
    public const int UPDATE_UPSTAR = 4;             // told twice: the second time with the pet's id
    public const int UPDATE_TRAIN = 5;              // only scripts raise it
    public const int UPDATE_REFINE = 6;             // only scripts raise it
    public const int UPDATE_INHERIT = 7;
    public const int UPDATE_RELEASED = 8;
    public const int UPDATE_RENAME = 9;
    public const int UPDATE_LEARN_SKILL = 10;
    public const int UPDATE_SPECIAL_REFINE = 11;    // a known pet has a new record
    public const int UPDATE_GOTO_FIGHT = 12;
    public const int UPDATE_LOCK_SKILL = 13;
    public const int UPDATE_GET_HATCH = 14;
    public const int UPDATE_HATCH_INFO = 15;
    public const int UPDATE_GET_FIRST = 16;         // the very first pet is on its way
    public const int UPDATE_ATTR = 17;
    public const int UPDATE_FROMATION_OPEN = 18;    // a place in the line-up
    public const int UPDATE_REFINE_ERROR = 19;      // only scripts raise it
    public const int UPDATE_MAGIC = 20;
    public const int UPDATE_LOTTO_INFO = 21;
    public const int UPDATE_LOTTO = 22;
    public const int UPDATE_AWAKEN = 23;
    public const int UPDATE_SCORE = 24;
    public const int UPDATE_MAIN_DIE = 25;          // the leader
    public const int UPDATE_MAIN_RELIVE = 26;
    public const int UPDATE_CARD_INFO = 27;
    public const int UPDATE_CARD_COMBINE = 38;
    public const int UPDATE_CARD_CHANGE = 39;
    public const int UPDATE_DEVOUR = 40;
    public const int UPDATE_LOCK = 41;

    /// <summary>Locks of a pet. One that was never set counts as open, and its button draws attention.</summary>
    public const byte Unlocked = 0, LockNeverSet = 1, Locked = 2;

    /// <summary>Lotteries: pieces of equipment, and pets.</summary>
    public const byte EquipLotto = 1, PetLotto = 2;

    List<PetVo> _allPets = [];
    readonly List<PetVo> _embattlePets = [];

    public List<PetVo> AllPets { get => _allPets; set => _allPets = value; }
    /// <summary>By their places, the leader first; the same records as in <see cref="AllPets"/>.</summary>
    public List<PetVo> EmbattlePets => _embattlePets;
    /// <summary>Places that were opened since the sign-in.</summary>
    public readonly List<byte> OpenFormationPos = [];

    /// <summary>The egg that hatches: its key, the pet, and 0 = none, 1 = ready, otherwise the server time at which it is.</summary>
    public PKvt petHatch = new();

    public PetCardMsg_21_24 cardInfo = new();
    /// <summary>The cards that the player holds, by their kind. Each looks like a pet of its own.</summary>
    public readonly Dictionary<uint, List<PetVo>> cardDic = [];

    public LottoInfoMsg_166_1 lottoInfo = new(), equipInfo = new();
    public PetMagicSkillMsg_21_21 MagicSkillInfo = new();

    /// <summary>The skill that the leader lends to the player; 0 = none.</summary>
    public uint skillId { get; set; }
    public bool needGetMainInfo = true;

    public PetVo? Find(ulong id) => _allPets.Find(pet => pet.Id == id);
    public PetVo? Leader => At(petEquiptType.wind);

    /// <summary>Who stands in a place of the line-up.</summary>
    public PetVo? At(petEquiptType place)
    {
        foreach (var pet in _embattlePets)
            if (pet.petEquiptType == place) return pet;
        return null;
    }

    public PKeyValue GetPk(uint key, uint val) => new() { key = key, val = val };

    /// <summary>The skill of its star that a pet's power has reached; 0 for none.</summary>
    public uint GetPetSkill(PetVo petVo)
    {
        if (petVo.sysPetStar is not { skill: [var first, ..] } || petVo.pPet is not { fightPoint: var power }) return 0;
        if (BaseDataMgr.instance.GetSysSkillBaseVo(first) is not { } skill || power < (ulong)skill.lvl) return 0;
        while (skill.next != 0 && BaseDataMgr.instance.GetSysSkillBaseVo((uint)skill.next) is { } next && power >= (ulong)next.lvl) skill = next;
        return (uint)skill.id;
    }

    /// <summary>Takes over the skill of the leader, and shows it on the skill bar.</summary>
    public void SetRoleSkill()
    {
        skillId = Leader?.sysPetStar is { skill: [var first, ..] } && BaseDataMgr.instance.GetSysSkillBaseVo(first) is { } skill ? (uint)skill.id : 0;
        MainView.Instance.skillView?.SetSkillIcon();
        AppMap.Instance.me?.Initkill();
    }
}
