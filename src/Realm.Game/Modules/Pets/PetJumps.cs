namespace Realm.Game.Modules.Pets;

/// <summary>The ways into pets and deeds.</summary>
public sealed class PetJumps : Jumps
{
    [Jump(Function.PetAdvance, Function.PetLotto, Function.PetLineUp, Function.PetLineUpWithTips, Function.PetEquip,
        Function.PetEquipStrengthen, Function.PetEquipTreasure, Function.PetDevour, Function.PetCombine, Function.PetAwaken), Unbuilt]
    void Page() => NotYet();

    [Jump(Function.Pets), Unbuilt]
    void Pets() => NotYet();

    [Jump(Function.GetPet), Unbuilt]
    void GetPet() => NotYet();

    [Jump(Function.SpriteDeed), Unbuilt]
    void SpriteDeed() => NotYet();
}
