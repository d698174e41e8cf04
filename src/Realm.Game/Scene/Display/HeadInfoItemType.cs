namespace Realm.Game.Scene.Display;

/// <summary>What a floating text over an actor tells.</summary>
public enum HeadInfoItemType
{
    TypeNormal = 0,
    TypePetTalentHp = 1,
    TypePetTalentMp = 2,
    TypePetTalentUnbeatable = 3,
    MonsterAddAttr = 4,
    MonsterReduAttr = 5,
    MonsterCrit = 6,
    Attr = 7,
    HP = 8,
    Crit = 9,
    ElemFire = 10,
    ElemIce = 11,
    ElemThunder = 12,
    ElemShield = 13,
    Shield = 14,
    Miss = 15,
    MP = 16,
    Exp = 17,
    Gold = 18,
    Pet = 19,
    PetCrit = 20,
    MY = 21,
    None = 9999,
}
