namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>How far the player has come on the heroes' expedition. Its layers are numbered from 1, without gaps.</summary>
public sealed class heroExpeditionMode : BaseMode<heroExpeditionMode>
{
    /// <summary>With the state of one layer.</summary>
    public const int UPDATE_INFO = 1;
    public const int UPDATE_MAXPASS = 2, UPDATE_RESULT = 3, UPDATE_MOPUP = 4;
    public const byte Passed = 0;

    const uint SweepPrices = 1108;
    const int PlacesOfSet = 5;

    SysMiscClient? miscClient;
    /// <summary>How many places for the equipment of pets the passed layers open.</summary>
    public int curUnlockEquip;
    int _maxPass;

    public static List<SysEctypeTower> Layers => BaseDataMgr.instance.GetDataListByType<SysEctypeTower>();
    public SysMiscClient? PayMiscClient => miscClient ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(SweepPrices);

    public int MaxPass
    {
        get => _maxPass;
        set
        {
            _maxPass = value;
            curUnlockEquip = Layers.FindLast(layer => layer.id <= value && layer.open_type != 0)?.open_type ?? curUnlockEquip;
        }
    }

    /// <summary>The first layer from this one on that opens such a place.</summary>
    public static SysEctypeTower? NextUnlock(int from) => Layers.Find(layer => layer.id >= from && layer.open_type != 0);

    /// <summary>The icon of what such a place takes; there are five for each set.</summary>
    public static string UnlockIcon(int number) => $"petpos{(number - 1) % PlacesOfSet + 1}";

    public void UpdateInfo(DungeonEctypeTowerInfoMsg_8_89 msg) => DataUpdateWithParam(UPDATE_INFO, msg);

    public void UpdateMaxPoss(ushort maxPass)
    {
        MaxPass = maxPass;
        DataUpdate(UPDATE_MAXPASS);
    }

    public void UpdateResult(DungeonEctypeTowerResultMsg_8_91 msg)
    {
        if (msg.result == Passed) MaxPass = msg.layer;
        heroExpeditionResultView.Instance.OpenView(msg);
    }

    public void UpdateMopUp() => DataUpdate(UPDATE_MOPUP);
}
