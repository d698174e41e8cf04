namespace Realm.Game.Modules.Pets;

public class PetLogic
{
    public static PetVo CreatePetVo(PMapPet pet, PlayerVo master, PetVo? petVo) => petVo ?? new PetVo(); // TODO
}
