namespace Realm.Game.Modules.Settings;

/// <summary>The player's settings.</summary>
[Unbuilt]
public class SystemSettingMode : BaseMode<SystemSettingMode>
{
    /// <summary>Questions about goods that are taken as answered with yes, until the program ends.</summary>
    public static readonly List<string> NotTipsList = [];

    public override void InitMode() => AppMap.Instance.RegistEvent(this);

    public void OnHeroLvChanged(int oldLv, int newLv) { }
    /// <summary>Whether goods on the ground are picked up without being asked for.</summary>
    public bool SysAutoPickCheck(uint goodsId) => true;
    readonly Dictionary<uint, uint> systemSettings = [];

    /// <summary>A story has taken the music away.</summary>
    public bool isClosedSceneVolumn { get; set; }

    /// <summary>A number that the server keeps for this character; 0 when there is none.</summary>
    public uint GetSystemSetting(uint key) => systemSettings.GetValueOrDefault(key);

    public void UpdateAllSetting(SettingGetAllMsg_11_1 msg)
    {
        foreach (var (key, value) in msg.key.Zip(msg.val)) systemSettings[key] = value;
    }

    public void SaveSystemSetting(uint key, uint value)
    {
        systemSettings[key] = value;
        Send(Module_11.write_11_2(key, value));
    }

    /// <summary>Other players who are shown at once.</summary>
    public uint sysMaxPlayerNumInScene { get; set; } = 50;

    // What is hidden on others.
    public bool sysScreenTitle { get; set; }
    public bool sysScreenWing { get; set; }
    public bool sysScreenMonster { get; set; }
    public bool sysScreenPet { get; set; }
    public bool sysScreenRide { get; set; }
    public bool sysScreenDress { get; set; }
    public bool sysScreenGuarder { get; set; }
    public bool sysScreenPlayerEffect { get; set; }
    /// <summary>The effects of the scenery.</summary>
    public bool sysScreenSceneEffect { get; set; }

    /// <summary>The player comes back to life without being asked.</summary>
    public bool AutoRevive { get; set; }
    

    // How the picture and the automatic fight are
    public const uint GAME_QUALITY_FILTER = 0, GAME_QUALITY_GOOD = 1, GAME_QUALITY_BAD = 2;
    public uint GameQuality { get; set; } = GAME_QUALITY_GOOD;
    /// <summary>Hits do not shake the picture.</summary>
    public bool CritShake { get; set; }
    public bool sysAutoKillElite { get; set; }
    public bool sysAutomaticallyAI { get; set; }
    

    /// <summary>Whether the automatic fight may use a skill.</summary>
    public bool GetSkillSettingById(uint id) => BaseDataMgr.instance.GetSysSkillBaseVo(id) is { position: not 10 };

    public void GetAllSystemSetting() => Send(Module_11.write_11_1());
    public void SetDefaultSysSettingOnBeforRoleEnterScene() { }

    /// <summary>Why the lines of the map are asked for.</summary>
    public const uint OwnLine = 1, ChooseLine = 2;
    public uint m_type;
    public uint My_instance { get; set; }
    public List<uint> MyMap_instance { get; set; } = [];

    public void RequestMyMap_instance(uint instance) => Send(Module_4.write_4_33(MeVo.instance.mapId, instance));

    public void RequestMy_instance(uint type)
    {
        m_type = type;
        Send(Module_4.write_4_32());
    }

    /// <summary>The volume of the music, while a story has silenced it.</summary>
    float volumn;

    public void CloseSceneVolumn()
    {
        // Twice in a row would remember the silence.
        if (isClosedSceneVolumn) return;
        (volumn, isClosedSceneVolumn) = (SoundMgr.Instance.SceneVolumn, true);
        SoundMgr.Instance.SceneVolumn = 0;
    }

    public void OpenSceneVolumn()
    {
        if (!isClosedSceneVolumn) return;
        isClosedSceneVolumn = false;
        SoundMgr.Instance.SceneVolumn = volumn;
    }
    public IReadOnlyDictionary<uint, uint> AllSeting => systemSettings;
}
