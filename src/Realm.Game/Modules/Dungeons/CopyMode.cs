namespace Realm.Game.Modules.Dungeons;

/// <summary>A jump id with its data; 0 or less is none.</summary>
public record struct AfterExitCopyOpenPanel(int PanelId, object? PanelData);

/// <summary>What several windows need to know of dungeons, and the requests that all dungeons share.</summary>
public partial class CopyMode : BaseMode<CopyMode>
{
    public const int UPDATE_ALLSTARS_REWARD = 1;
    /// <summary>A story dungeon has shown its ways out.</summary>
    public const int COPY_CLEARED = 2;
    public const int UPDATE_EXP = 3, UPDATE_EXP_OVER = 4, UPDATE_EXP_BATTLE_INFO = 5, UPDATE_EXP_COPY_MONSTER_NUM = 6;
    /// <summary>The experience dungeon does not pay a second time.</summary>
    public const int EXP_DOUBLE_REFUSED = 7;

    /// <summary>The group of the experience dungeon, where attempts are bought.</summary>
    public const uint ExpGroup = 3;
    const uint Ticket = 100069;
    const int Normal = 1, Elite = 2, Hard = 3;
    const uint Kills = 1, Experience = 2, Rate = 3;
    /// <summary>Two panels are not brought up for the young.</summary>
    const int LatePanel = 280, OtherLatePanel = 62, LateLevel = 54;

    public bool IsRunOpenCopy { get; set; }
    public bool openCopyViewFlag, autoChangeFlag, openCopyById;
    public uint autoChangeToNextMapId;
    /// <summary>The group whose box of stars was claimed last.</summary>
    public uint RewardGroupid { get; set; }
    public List<PAllstarInfo> AllStarAwardInfo = [];
    public DungeonExpDungeonMsg_8_69 expCopyInfo = new();
    public DungeonExpDungeonProgressMsg_8_70 expBattleInfo = new();
    public DungeonExpDungeonResultMsg_8_72 expSuccessInfo = new();
    /// <summary>What opens when the next map stands.</summary>
    public AfterExitCopyOpenPanel AfterExitCopyOpenPanelStruct { get; set; }
    /// <summary>Tickets in the bag, when they were last counted.</summary>
    public uint CostItemNum;

    public byte expTimes => expSuccessInfo.times;

    public bool isCopyMap(SysMapVo? map) => map is { type: MapTypeConst.COPY_MAP, subtype: Normal or Elite or Hard };
    public bool isEliteCopy(SysMapVo? map) => map is { type: MapTypeConst.COPY_MAP, subtype: Elite };
    public bool isHardCopy(SysMapVo? map) => map is { type: MapTypeConst.COPY_MAP, subtype: Hard };

    // ---- requests

    /// <summary>Leaves with whatever lies about. The answer is an ordinary change of maps.</summary>
    public void ApplyQuitCopy(bool fixedPos = false, uint map = 0, ushort transX = 0, ushort transY = 0)
    {
        if (TransPowerMode.Instance.IsHook)
        {
            MessageManager.Show(Word("CopyMode_200"));
            return;
        }
        MapControl.Instance.PickDropItems();
        Send(Module_8.write_8_4(fixedPos, map, transX, transY));
    }

    /// <summary>The clock of a dungeon that others play too does not wait.</summary>
    public void PauseCopy()
    {
        if (!MapParser.Instance.NeedSyn) Send(Module_8.write_8_6());
    }

    public void ResumeCopy() => Send(Module_8.write_8_7());
    /// <summary>The player is ready for the wave.</summary>
    public void StartCopyMonsterBorn() => Send(Module_8.write_8_44());
    public void RequestResult(byte result) => Send(Module_4.write_4_42(result));
    public void NotifyGetGoldItem(uint gold, uint goodsId) => Send(Module_8.write_8_32(gold, goodsId));

    // ---- changes

    public void SetAfterExitCopyOpenPanel(int panelId, object? data)
    {
        if (panelId is not (LatePanel or OtherLatePanel) || MeVo.instance.Level >= LateLevel)
            AfterExitCopyOpenPanelStruct = new(panelId, data);
    }

    public void UpdateExpCopyTimes(DungeonExpDungeonMsg_8_69 msg)
    {
        expCopyInfo = msg;
        DataUpdate(UPDATE_EXP);
    }

    public void UpdateCopyTimes(DungeonBuyEnterCountMsg_8_63 msg)
    {
        if (msg.group != ExpGroup) return;
        (expCopyInfo.buyTimes, expCopyInfo.remainTimes) = (msg.buy, msg.remain);
        DataUpdate(UPDATE_EXP);
    }

    public void UpdateExpBattleInfo(DungeonExpDungeonProgressMsg_8_70 msg)
    {
        expBattleInfo = msg;
        DataUpdate(UPDATE_EXP_BATTLE_INFO);
    }

    public void UpdateExpBattleInfo(DungeonExpDungeonProgressUpdateMsg_8_71 msg)
    {
        foreach (var change in msg.update)
            switch (change.key)
            {
                case Kills:
                    expBattleInfo.killMon = (ushort)change.val;
                    DataUpdate(UPDATE_EXP_COPY_MONSTER_NUM);
                    break;
                case Experience: expBattleInfo.totalExp = change.val; break;
                case Rate: expBattleInfo.expRate = (ushort)change.val; break;
            }
        DataUpdate(UPDATE_EXP_BATTLE_INFO);
    }

    public void UpdateExpSuccess(DungeonExpDungeonResultMsg_8_72 msg)
    {
        expSuccessInfo = msg;
        DataUpdate(UPDATE_EXP_OVER);
    }

    /// <param name="update">Tickets were among the goods that changed.</param>
    public void UpdateCostItemNum(bool update)
    {
        if (!update) return;
        uint count = (uint)GoodsMode.Instance.getGoodsCountInBag(Ticket);
        if (count != CostItemNum) ExperienceMode.Instance.isShowed = false;
        CostItemNum = count;
    }
}
