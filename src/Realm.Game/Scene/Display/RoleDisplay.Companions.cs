namespace Realm.Game.Scene.Display;

// Pets and others who walk at a player's side.
public partial class RoleDisplay
{
    public readonly List<PetDisplay> PetList = [];
    public GuarderDisplay? guarderDisplay;

    public PetDisplay? petDisplay => PetList.Count > 0 ? PetList[0] : null;
    public PetDisplay? StroyPetDisplay => petDisplay;
    /// <summary>The first pet, whichever id is asked for.</summary>
    public PetDisplay? GetPetDisplay(ulong id) => petDisplay;

    public void ResetPet(bool needInitSkill) { } // TODO
    public void RevivePet(PetVo petVo) { } // TODO
    public void DisposePet() { } // TODO
    public bool IsMyFollowPet(ulong id) => false; // TODO
    public bool ContainsPet(BaseDisplay? actor) => actor is PetDisplay pet && PetList.Contains(pet);
    public void CreateDeedSpriteDisplay() { } // TODO
    public void CreateGuarderDisplay() { } // TODO
    public void ChangeDeedId(ulong deedId) { } // TODO
    public void ChangeGuarderId(uint id) { } // TODO
}
