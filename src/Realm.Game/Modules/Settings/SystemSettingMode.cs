namespace Realm.Game.Modules.Settings;

/// <summary>The player's settings: a copy of the table of numbers that the server keeps for each character.</summary>
public sealed partial class SystemSettingMode : BaseMode<SystemSettingMode>
{
    public const int ShowButtonUpdate = 1, UpdateHookReward = 10, UpdateHookTime = 11;
    public const int UPDATE_SCREEN_TITLE = 20, UPDATE_SCREEN_WING = 21, UPDATE_SCREEN_MONSTER = 22, UPDATE_SCREEN_PET = 23;
    public const int UPDATE_SCREEN_SCENE_EFFECT = 24, UPDATE_SCREEN_MOUNT = 25, UPDATE_SCREEN_FISHION = 26, UPDATE_SCREEN_GUARDER = 30;
    public const int UPDATE_EQUIPCOLLECTCOLOR = 27, UPDATE_EQUIPCOLLECTGRADE = 28, UPDATE_AUTOCOLLECTEQUIP = 29;

    /// <summary>Effects of hits show while the picture is smooth, always, or never.</summary>
    public const uint GAME_QUALITY_FILTER = 0, GAME_QUALITY_GOOD = 1, GAME_QUALITY_BAD = 2;
    public const uint MostPlayers = 50, FullVolume = 100;
    public const float Auto_REVIVE_TIME = 5, Auto_REVIVE_MONEY = 50;
    public const int Auto_BUY_NUMBER = 100;

    const uint UsualMusic = 50, UsualEffects = 70;
    const byte WorldChat = 1, GuildChat = 3, TeamChat = 4, PrivateChat = 7;

    /// <summary>Questions about goods that are taken as answered with yes, until the program ends.</summary>
    [OutlivesLogout]
    public static readonly List<string> NotTipsList = [];

    // ---- data

    public Dictionary<uint, uint> AllSeting { get; } = [];

    public uint GameQuality { get; set => field = Math.Min(value, GAME_QUALITY_BAD); } = GAME_QUALITY_GOOD;
    /// <summary>Other players who are shown at once.</summary>
    public uint sysMaxPlayerNumInScene { get; set => field = Math.Min(value, MostPlayers); } = MostPlayers;
    public uint sysAutoDestroyGrade { get; set => field = Math.Min(value, (uint)GoodsConst.MAX_STAGE); }

    // These last until the player signs out.
    public bool AutoRevive { get; set; }
    public float AutoEatHpPer { get; set; } = GameConst.DefaultAutoEatHpPer / 100f;
    public float AutoEatMpPer { get; set; } = GameConst.DefaultAutoEatMpPer / 100f;
    public bool WorldVoice, GuildVoice, TeamVoice, PrivateVoice;
    public bool HideMainViewChat { get; set; } = true;
    /// <summary>Seconds that the hero may still hunt while the player is away.</summary>
    public uint m_OnhookTime;
    /// <summary>A summary of such a hunt that waits to be shown.</summary>
    public RoleOffHookRewardMsg_3_57? m_OnhookReward;

    /// <summary>A story has taken the music away.</summary>
    public bool isClosedSceneVolumn { get; set; }
    /// <summary>The volume of the music meanwhile.</summary>
    uint volumn;

    public bool ShowButton
    {
        get;
        set
        {
            field = value;
            DataUpdate(ShowButtonUpdate);
        }
    } = true;

    public bool HidePlayer
    {
        get;
        set
        {
            field = value;
            if (value) AppMap.Instance.HideOtherPlayer();
            else AppMap.Instance.ShowOtherPlayer(true);
        }
    }

    public uint SceneVolumn
    {
        get => isClosedSceneVolumn ? volumn : Percent(SoundMgr.Instance.SceneVolumn);
        set
        {
            if (isClosedSceneVolumn) volumn = Math.Min(value, FullVolume);
            else SoundMgr.Instance.SceneVolumn = (float)value / FullVolume;
        }
    }

    public uint EffectVolumn
    {
        get => Percent(SoundMgr.Instance.EffectVolumn);
        set => SoundMgr.Instance.EffectVolumn = (float)value / FullVolume;
    }

    public override void InitMode() => AppMap.Instance.RegistEvent(this);

    // ---- questions

    /// <summary>Where players fight or feast together, they must see each other.</summary>
    public bool HidePlayerInMap => HidePlayer && MapParser.Instance is
        { IsPVPMap: false, isBraveDuel: false, IsGuildPreBattleMap: false, IsCrystal: false, IsMarryMap: false, IsPartyMap: false };

    /// <summary>0 when the key is not there.</summary>
    public uint GetSystemSetting(uint key) => AllSeting.GetValueOrDefault(key);
    public uint GetSystemSetting(SettingType key) => GetSystemSetting((uint)key);

    public bool IsAutoVoice(byte chatType) => chatType switch
    {
        WorldChat => WorldVoice,
        GuildChat => GuildVoice,
        TeamChat => TeamVoice,
        PrivateChat => PrivateVoice,
        _ => false,
    };

    bool Holds(SettingType key) => AllSeting.ContainsKey((uint)key);
    /// <summary>Rounded: a hundredth is no exact number, and 53 would come back as 52.</summary>
    static uint Percent(float volume) => (uint)MathF.Round(volume * FullVolume);

    // ---- changes

    public void GetAllSystemSetting() => Send(Module_11.write_11_1());

    /// <summary>What holds until the character's own settings come. Nothing is sent.</summary>
    public void SetDefaultSysSettingOnBeforRoleEnterScene()
    {
        GameQuality = GAME_QUALITY_GOOD;
        if (!HasSwitches)
        {
            SetDefaultBoolValue();
            foreach (var key in (SettingType[])[SettingType.sectionEffectVolumn, SettingType.sectionSceneVolumn,
                         SettingType.maxPlayerNumInScene])
                AllSeting.TryAdd((uint)key, 0);
            foreach (var (key, value) in UsualCollecting) AllSeting.TryAdd((uint)key, value);
        }
        SetDefaultVolumn();
        sysMaxPlayerNumInScene = MostPlayers;
    }

    public void SetDefaultBoolValue()
    {
        AllSeting.TryAdd((uint)SettingType.settingBoolType, 0);
        AllSeting.TryAdd((uint)SettingType.settingBoolType1, 0);
        sysAutoPickBlue = sysAutoPickWhite = sysAutoPickEat = sysAutoPickGold = sysAutoPickOther = sysAutoBookPick = true;
        sysHasSceneVolumn = sysHasEffectVolumn = true;
    }

    public void SetDefaultVolumn() => (SceneVolumn, EffectVolumn) = (UsualMusic, UsualEffects);

    /// <summary>The server's table. What a new character lacks is filled in and saved.</summary>
    public void OnSettingAll(List<uint> keys, List<uint> values)
    {
        AllSeting.Clear();
        foreach (var (key, value) in keys.Zip(values)) AllSeting[key] = value;
        if (!HasSwitches)
        {
            SetDefaultBoolValue();
            SaveAsItIs(SettingType.settingBoolType);
            SaveAsItIs(SettingType.settingBoolType1);
            SetDefaultVolumn();
            SaveSystemSetting(SettingType.sectionEffectVolumn, EffectVolumn);
            SaveSystemSetting(SettingType.sectionSceneVolumn, SceneVolumn);
            SaveSystemSetting(SettingType.maxPlayerNumInScene, MostPlayers);
        }
        foreach (var (key, value) in UsualCollecting)
            if (!Holds(key)) SaveSystemSetting(key, value);
        SetDefaultOnSystemSettingReply();
    }

    public void SetDefaultOnSystemSettingReply()
    {
        GameQuality = GetSystemSetting(SettingType.sectionGameQuality);
        sysMaxPlayerNumInScene = GetSystemSetting(SettingType.maxPlayerNumInScene);
        SceneVolumn = GetSystemSetting(SettingType.sectionSceneVolumn);
        EffectVolumn = GetSystemSetting(SettingType.sectionEffectVolumn);
        sysAutoDestroyGrade = GetSystemSetting(SettingType.autoDestroyGrade);
        SoundMgr.Instance.Mute = Has(SettingBoolType.muteVolumn);
        CollectEquipColor = GetSystemSetting(SettingType.collectEquipColor);
        CollectEquipGrade = GetSystemSetting(SettingType.collectEquipGrade);
        AutoCollectEquip = GetSystemSetting(SettingType.autoCollectEquip) == 1;
        DataUpdate(UPDATE_AUTOCOLLECTEQUIP);
        TellWhatIsHidden();
        DataUpdate(UPDATE_EQUIPCOLLECTCOLOR);
        DataUpdate(UPDATE_EQUIPCOLLECTGRADE);
    }

    void TellWhatIsHidden()
    {
        foreach (int code in (ReadOnlySpan<int>)[UPDATE_SCREEN_TITLE, UPDATE_SCREEN_WING, UPDATE_SCREEN_MONSTER, UPDATE_SCREEN_PET,
                     UPDATE_SCREEN_GUARDER, UPDATE_SCREEN_SCENE_EFFECT, UPDATE_SCREEN_MOUNT, UPDATE_SCREEN_FISHION])
            DataUpdate(code);
    }

    /// <summary>The only way by which a value reaches the server. Its answer is not waited for.</summary>
    public void SaveSystemSetting(uint key, uint value)
    {
        AllSeting[key] = value;
        Send(Module_11.write_11_2(key, value));
    }

    public void SaveSystemSetting(SettingType key, uint value) => SaveSystemSetting((uint)key, value);
    void SaveAsItIs(SettingType key) => SaveSystemSetting(key, GetSystemSetting(key));

    /// <summary>Everything that the settings window shows, changed or not.</summary>
    public void SaveSystemSettingToServer()
    {
        SaveSystemSetting(SettingType.sectionGameQuality, GameQuality);
        SaveSystemSetting(SettingType.maxPlayerNumInScene, sysMaxPlayerNumInScene);
        SaveSystemSetting(SettingType.sectionSceneVolumn, SceneVolumn);
        SaveSystemSetting(SettingType.sectionEffectVolumn, EffectVolumn);
        SaveSystemSetting(SettingType.autoDestroyGrade, sysAutoDestroyGrade);
        SaveAsItIs(SettingType.settingBoolType);
        SaveAsItIs(SettingType.settingBoolType1);
        SaveSkillSetting();
    }

    public void CloseSceneVolumn()
    {
        (volumn, isClosedSceneVolumn) = (SceneVolumn, true);
        SoundMgr.Instance.SceneVolumn = 0;
    }

    public void OpenSceneVolumn()
    {
        if (!isClosedSceneVolumn) return;
        isClosedSceneVolumn = false;
        SceneVolumn = volumn;
    }

    public void SetHookTime(uint seconds)
    {
        m_OnhookTime = seconds;
        DataUpdate(UpdateHookTime);
    }
}
