/*
 * Keeps on/off settings as single bits of two words in AllSeting. The properties read through Has
 * and write through Set, which changes the bit and then announces an update code if it was given
 * one. Mute also drives the sound manager, and the elite switch lives in the second word. Two
 * further methods pack the leading switches into one number and unpack them again; bit numbers
 * come from the enums and start at 1.
 */
using Bit = Realm.Game.Modules.Settings.SettingBoolType;

namespace Realm.Game.Modules.Settings;

// The switches: bits of two keys. A change stays in the client until the settings are saved.
public sealed partial class SystemSettingMode
{
    /// <summary>The packed form holds the switches up to this one, the first in its highest bit.</summary>
    const int PackedSwitches = (int)Bit.screenSceneEffect;

    /// <summary>
    /// Only the on/off bit. The volume is a separate setting, which the settings page writes
    /// together with this one.
    /// </summary>
    public bool sysHasSceneVolumn { get => Has(Bit.hasSceneVolumn); set => Set(Bit.hasSceneVolumn, value); }
    public bool sysHasEffectVolumn { get => Has(Bit.hasEffectVolumn); set => Set(Bit.hasEffectVolumn, value); }
    public bool sysAutoDestroyWhite { get => Has(Bit.autoDestroyWhitePercent); set => Set(Bit.autoDestroyWhitePercent, value); }
    public bool sysAutoDestroyGreen { get => Has(Bit.autoDestroyGreenPercent); set => Set(Bit.autoDestroyGreenPercent, value); }
    public bool sysAutoDestroyBlue { get => Has(Bit.autoDestroyBluePercent); set => Set(Bit.autoDestroyBluePercent, value); }
    public bool sysAutoDestroyPurple { get => Has(Bit.autoDestroyPurplePercent); set => Set(Bit.autoDestroyPurplePercent, value); }
    public bool sysAutoDestroyOrangeS { get => Has(Bit.autoDestroyOrangeSPercent); set => Set(Bit.autoDestroyOrangeSPercent, value); }
    public bool sysAutoDestroyOrangeSS { get => Has(Bit.autoDestroyOrangeSSPercent); set => Set(Bit.autoDestroyOrangeSSPercent, value); }
    public bool sysAutoAccept { get => Has(Bit.autoAccept); set => Set(Bit.autoAccept, value); }
    public bool sysAutoConfirm { get => Has(Bit.autoConfirm); set => Set(Bit.autoConfirm, value); }
    public bool sysAutoDecline { get => Has(Bit.autoDecline); set => Set(Bit.autoDecline, value); }
    public bool sysAutoRevive { get => Has(Bit.autoRevivePercent); set => Set(Bit.autoRevivePercent, value); }
    public bool sysScreenPlayerEffect { get => Has(Bit.screenPlayerEffect); set => Set(Bit.screenPlayerEffect, value); }
    public bool sysScreenWing { get => Has(Bit.screenWing); set => Set(Bit.screenWing, value, UPDATE_SCREEN_WING); }
    public bool sysScreenTitle { get => Has(Bit.screenTitle); set => Set(Bit.screenTitle, value, UPDATE_SCREEN_TITLE); }
    public bool sysScreenRide { get => Has(Bit.screenRide); set => Set(Bit.screenRide, value, UPDATE_SCREEN_MOUNT); }
    public bool sysScreenPet { get => Has(Bit.screenPet); set => Set(Bit.screenPet, value, UPDATE_SCREEN_PET); }
    /// <summary>Hits do not shake the picture.</summary>
    public bool CritShake { get => Has(Bit.criteShake); set => Set(Bit.criteShake, value); }
    public bool sysScreenMonster { get => Has(Bit.screenMonster); set => Set(Bit.screenMonster, value, UPDATE_SCREEN_MONSTER); }
    public bool sysScreenDress { get => Has(Bit.screenDress); set => Set(Bit.screenDress, value, UPDATE_SCREEN_FISHION); }
    public bool sysScreenSceneEffect
    {
        get => Has(Bit.screenSceneEffect);
        set => Set(Bit.screenSceneEffect, value, UPDATE_SCREEN_SCENE_EFFECT);
    }
    public bool sysAutoPickWhite
    {
        get => Has(Bit.sysAutoPickWhite);
        // Does nothing until the word of switches is held. SetBit would otherwise store a word
        // built from whatever GetSystemSetting gives for a missing one.
        set { if (HasSwitches) Set(Bit.sysAutoPickWhite, value); }
    }
    public bool sysAutoPickBlue { get => Has(Bit.sysAutoPickBlue); set => Set(Bit.sysAutoPickBlue, value); }
    /// <summary>Only kept and shown: gold is always picked up.</summary>
    public bool sysAutoPickGold { get => Has(Bit.sysAutoPickGold); set => Set(Bit.sysAutoPickGold, value); }
    public bool sysAutoPickEat { get => Has(Bit.sysAutoPickEat); set => Set(Bit.sysAutoPickEat, value); }
    public bool sysAutoBookPick { get => Has(Bit.sysAutoBookPick); set => Set(Bit.sysAutoBookPick, value); }
    public bool sysAutoPickOther { get => Has(Bit.sysAutoPickOther); set => Set(Bit.sysAutoPickOther, value); }
    public bool AutoBuyHp { get => Has(Bit.autoBuyHP); set => Set(Bit.autoBuyHP, value); }
    public bool AutoBuyMp { get => Has(Bit.autoBuyMP); set => Set(Bit.autoBuyMP, value); }
    /// <summary>A hero who stands idle begins to fight.</summary>
    public bool sysAutomaticallyAI { get => Has(Bit.autoAI); set => Set(Bit.autoAI, value); }
    public bool sysScreenGuarder { get => Has(Bit.screenGuarder); set => Set(Bit.screenGuarder, value, UPDATE_SCREEN_GUARDER); }
    public bool sysAutoKillElite
    {
        // The first word is full, as screenGuarder takes its bit 32, so this switch is bit 1 of
        // the second.
        get => GetBoolValue1((int)SettingBoolType1.autoKillElite);
        set => SetBoolValue1((int)SettingBoolType1.autoKillElite, value);
    }

    public bool Mute
    {
        // Asks the sound manager and not the stored bit, so it tells what is in force now.
        get => SoundMgr.Instance.Mute;
        // The inner assignment mutes or unmutes first, then the same value goes into the bit.
        set => Set(Bit.muteVolumn, SoundMgr.Instance.Mute = value);
    }

    bool HasSwitches => Holds(SettingType.settingBoolType);

    public bool GetBoolValue(int index) => UtilsHelper.IsBitOne(GetSystemSetting(SettingType.settingBoolType), index);
    public bool GetBoolValue1(int index) => UtilsHelper.IsBitOne(GetSystemSetting(SettingType.settingBoolType1), index);
    /// <summary>
    /// Writes by number and announces nothing; listeners hear of a change only through a property
    /// that has an update code.
    /// </summary>
    public void SetBoolValue(int index, bool value) => SetBit(SettingType.settingBoolType, index, value);
    public void SetBoolValue1(int index, bool value) => SetBit(SettingType.settingBoolType1, index, value);

    /// <summary>
    /// Records and saves the bit without touching the sound manager. The bit has to be set before
    /// the word is saved, and without a held word there is nothing to add it to.
    /// </summary>
    public void SaveMute(bool state)
    {
        if (!HasSwitches) return;
        Set(Bit.muteVolumn, state);
        SaveAsItIs(SettingType.settingBoolType);
    }

    public uint SaveBoolValueOfAllBoolSetting()
    {
        uint code = 0;
        // Each turn shifts the earlier switches up by one, so after 21 turns the first has moved
        // 20 places. With only hasSceneVolumn on the result is 1048576; with only
        // screenSceneEffect on it is 1.
        for (int bit = 1; bit <= PackedSwitches; bit++) code = code << 1 | (GetBoolValue(bit) ? 1u : 0);
        return code;
    }

    /// <summary>
    /// Writes the switches, in spite of its name, and undoes the packing. Those above
    /// screenSceneEffect, such as the pick switches, are not in the number and keep their state.
    /// </summary>
    public void GetBoolValueOfAllBoolSetting(uint code)
    {
        // The order is mirrored: switch 1 is read from position 21 and switch 21 from position 1,
        // so 1048576 turns on hasSceneVolumn alone.
        for (int bit = 1; bit <= PackedSwitches; bit++) SetBoolValue(bit, UtilsHelper.IsBitOne(code, PackedSwitches + 1 - bit));
        // SetBoolValue is silent, so the listeners are told here, once the whole set is in place.
        TellWhatIsHidden();
    }

    bool Has(Bit bit) => GetBoolValue((int)bit);
    /// <summary>
    /// Reads the whole word, changes one bit and puts the word back, so the other switches in it
    /// survive.
    /// </summary>
    void SetBit(SettingType word, int index, bool on) => AllSeting[(uint)word] = UtilsHelper.SetBit(GetSystemSetting(word), index, on);

    void Set(Bit bit, bool on, int code = 0)
    {
        SetBoolValue((int)bit, on);
        // Comes after the bit is written, so that a listener who reads the switch finds the new
        // value. It is raised even if the value was the same before; code 0 means nobody is told.
        if (code != 0) DataUpdate(code);
    }
}
