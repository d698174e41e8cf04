namespace Realm.Game.Modules.Dungeons.Babel;

/// <summary>The Tower of Babel as the server last told it.</summary>
public sealed class BabelTowerMode : BaseMode<BabelTowerMode>
{
    public const int UPDATE_1 = 1, Update_Result = 2, UPDATE_RIGHT_DOOR = 3;

    public uint bossId = 110009;
    public BabelTowerInfoMsg_128_1 info = new();
    /// <summary>What came of the last door.</summary>
    public BabelTowerTransferResultMsg_128_3? msg128_3;
    public List<byte> rightDoor = [];
    /// <summary>The floor whose doors they are.</summary>
    public uint floorOfDoors { get; private set; }

    public bool IsBossDead => info.killBoss == 1;

    public void UpdateInfo(BabelTowerInfoMsg_128_1 msg)
    {
        info = msg;
        // A dungeon has a clock of its own.
        if (MapParser.Instance.MapVo?.type != MapTypeConst.COPY_MAP) MapMode.EndTimestamp = (int)msg.endTime;
        DataUpdate(UPDATE_1);
    }

    public void UpdateResult(BabelTowerTransferResultMsg_128_3 msg)
    {
        msg128_3 = msg;
        DataUpdate(Update_Result);
    }

    public void UdpateRightDoor(BabelTowerSelectHistoryMsg_128_4 msg)
    {
        (rightDoor, floorOfDoors) = (msg.list, MapParser.Instance.MapId);
        DataUpdate(UPDATE_RIGHT_DOOR);
    }
}
