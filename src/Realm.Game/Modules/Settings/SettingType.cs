namespace Realm.Game.Modules.Settings;

/// <summary>The keys of the settings. Higher ones are skill groups and the marks of guides that have run.</summary>
public enum SettingType : uint
{
    sectionGameQuality, maxPlayerNumInScene, sectionSceneVolumn, sectionEffectVolumn, autoDestroyGrade,
    settingBoolType, settingBoolType1, collectEquipColor, collectEquipGrade, autoCollectEquip,
}

/// <summary>The bits of the first word of switches, from 1 at its low end.</summary>
public enum SettingBoolType
{
    hasSceneVolumn = 1, hasEffectVolumn = 2, autoDestroyWhitePercent = 3, autoDestroyGreenPercent = 4, autoDestroyBluePercent = 5,
    autoDestroyPurplePercent = 6, autoDestroyOrangeSPercent = 7, autoDestroyOrangeSSPercent = 8, autoAccept = 9, autoConfirm = 10,
    autoDecline = 11, autoRevivePercent = 12, screenPlayerEffect = 13, screenWing = 14, screenTitle = 15, screenRide = 16,
    screenPet = 17, criteShake = 18, screenMonster = 19, screenDress = 20, screenSceneEffect = 21, sysAutoPickWhite = 22,
    sysAutoPickBlue = 23, sysAutoPickGold = 24, sysAutoPickEat = 25, sysAutoBookPick = 26, sysAutoPickOther = 27, autoBuyHP = 28,
    autoBuyMP = 29, autoAI = 30, muteVolumn = 31, screenGuarder = 32,
}

/// <summary>The bits of the second word.</summary>
public enum SettingBoolType1 { autoKillElite = 1 }
