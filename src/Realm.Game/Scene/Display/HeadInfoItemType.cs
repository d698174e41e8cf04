namespace Realm.Game.Scene.Display;

/// <summary>What a number over an actor means.</summary>
public enum HeadInfoItemType
{
    TypeNormal, TypePetTalentHp, TypePetTalentMp, TypePetTalentUnbeatable, MonsterAddAttr, MonsterReduAttr, MonsterCrit, Attr, HP, Crit,
    ElemFire, ElemIce, ElemThunder, ElemShield, Shield, Miss, MP, Exp, Gold, Pet, PetCrit, MY,
    None = 9999,
}
