namespace Realm.Game.Modules.Pets;

/// <summary>The ways into pets and deeds.</summary>
public sealed class PetJumps : Jumps
{
    [Jump(Function.PetAdvance, Function.PetLotto, Function.PetLineUp, Function.PetLineUpWithTips, Function.PetEquip,
        Function.PetEquipStrengthen, Function.PetEquipTreasure, Function.PetDevour, Function.PetCombine, Function.PetAwaken)]
    void Page() => PetView.Instance.OpenView(Id switch
    {
        Function.PetLotto => PetView.OpenType.Lotto,
        Function.PetLineUp or Function.PetLineUpWithTips => PetView.OpenType.Embattle,
        Function.PetEquip => PetView.OpenType.equipt,
        Function.PetEquipStrengthen => PetView.OpenType.equipt_strengthening,
        Function.PetEquipTreasure => PetView.OpenType.equipt_treasure,
        Function.PetDevour => PetView.OpenType.devour,
        Function.PetCombine => PetView.OpenType.combine,
        Function.PetAwaken => PetView.OpenType.awake,
        _ => PetView.OpenType.Advance,
    }, 0, Id == Function.PetLineUpWithTips);

    /// <summary>It is given a pet, or a stone that awakens one.</summary>
    [Jump(Function.Pets)]
    void Pets()
    {
        ulong shown = TryNumber<ulong>() ?? 0;
        PetView.Instance.OpenView(PetView.IsStone(shown) ? PetView.OpenType.awake : PetView.OpenType.Advance, shown, false);
    }

    [Jump(Function.GetPet)]
    void GetPet() => PetGetView.Instance.OpenView();

    /// <summary>The stall is there in the first days only; after that the bag offers one of its sprites.</summary>
    [Jump(Function.SpriteDeed)]
    void SpriteDeed()
    {
        const int DaysOfStall = 7;
        if (LoginMode.Instance.serverOpenedDay > DaysOfStall) GoodsView.Instance.OpenSpriteDeed();
        else SpriteDeedView.Instance.OpenView();
    }
}
