namespace Realm.Game.Modules.FightElves;

/// <summary>
/// The fight elf as the server last told of it: six pieces of equipment that <see cref="RoleMode"/> keeps, a strengthening level for each
/// place, star stones of three types, and skills.
/// </summary>
public sealed partial class FightElfMode : BaseMode<FightElfMode>
{
    public const int UPDATE_STRENGTHEN = 1, UPDATE_INFO = 2, UPDATE_EXCHANGE = 3, UPDATE_DESTROY = 4, UPDATE_COMBINE = 5, UPDATE_POLISH = 6,
        UPDATE_PUTON = 7, UPDATE_STONE = 8, UPDATE_FIGHT = 9, UPDATE_SKILL = 10, UPDATE_FIGHTELF_STONE = 11, UPATE_STONE_POS = 12,
        UPDATE_STONE_COMBINE = 13, UPDATE_ATTR = 14;

    /// <summary>What spare pieces are destroyed for, and new ones made of.</summary>
    public const uint Dust = 900053;
    public const byte Set = GoodsConst.REPOS_ELF;
    /// <summary>The power that opens each place.</summary>
    public const uint PowerSetting = 1104;
    public const int Places = 6;

    /// <summary>The sums that the server makes, and the suits that are complete.</summary>
    public SmeltElfAttrInfoMsg_14_77 fightInfo = new();
    /// <summary>The worn stones of each type.</summary>
    public readonly Dictionary<byte, List<PGoods>> stoneDic = [];
    /// <summary>How many slots of each type are open, the most first.</summary>
    public List<PKeyValue> stonePos = [];
    public List<uint> elfSkillList = [];
    /// <summary>Level and experience of each place.</summary>
    public List<PElfEquipPos> info = [];
    public uint EquipStone;
    /// <summary>The most power that the elf has ever had. It opens places, and levels of skills.</summary>
    public uint fightpoint;

    // ---- questions

    /// <summary>The live list of the role, to be read only.</summary>
    public static List<PGoods> Worn => RoleMode.Instance.GetCurEquipSetList(Set);
    /// <summary>A copy in the order of the places.</summary>
    public static List<PGoods> WornByPlace => [.. Worn.OrderBy(static piece => piece.EquipRow?.pos ?? 0)];

    /// <summary>The power that a place needs. One that the settings don't know is open.</summary>
    public static uint PowerOf(int place) => Misc.Num(PowerSetting, column: place - 1);
    public bool IsOpen(int place) => fightpoint >= PowerOf(place);

    public PElfEquipPos? GetEquipPosVo(uint pos) => info.Find(place => place.pos == pos);

    /// <summary>Above level 9 a place rises only while all have reached its ten.</summary>
    public bool CheckCanStrengenth(uint curLvl)
    {
        const uint Free = 10;
        uint lowest = info.Count == 0 ? uint.MaxValue : info.Min(static place => (uint)place.stren);
        return curLvl < Free || lowest / Free >= curLvl / Free;
    }

    /// <summary>How many pieces of each elf type are worn.</summary>
    public List<PKeyValue> GGetPosNum() => [.. Worn.Select(static piece => piece.EquipRow).OfType<SysEquipVo>()
        .GroupBy(static row => row.job, static (job, rows) => new PKeyValue { key = (uint)job, val = (uint)rows.Count() })];

    /// <summary>The effect that shows the elf: as it came, or in the dress of the type of all six pieces.</summary>
    public string Figure
    {
        get
        {
            const uint First = 10518;
            return $"{First + (GGetPosNum() is [{ val: Places } whole] ? whole.key : 0)}";
        }
    }

    /// <summary>The rows of the elf's skills, by their numbers.</summary>
    public List<SysSkillBaseVo> GetCurElfNum()
    {
        elfSkillList.Sort();
        return [.. elfSkillList.Select(static id => BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id)).OfType<SysSkillBaseVo>()];
    }

    /// <summary>The worn stones of a type that belong to a suit, as the sum of their levels.</summary>
    public int LevelsOf(byte type, int suit) => stoneDic.GetValueOrDefault(type)?.Sum(stone =>
        stone.EquipRow is { } row && row.suit_id == suit ? LevelOf(row) : 0) ?? 0;

    /// <summary>The level of a stone stands in its row as a text.</summary>
    public static int LevelOf(SysEquipVo stone) => int.TryParse(stone.name3, out int level) ? level : 0;

    public uint OpenSlots(uint type) => stonePos.Find(open => open.key == type)?.val ?? 0;

    // ---- changes

    public void UdpatePosInfo(SmeltElfEquipInfoMsg_14_61 msg)
    {
        info = msg.info;
        DataUpdate(UPDATE_INFO);
    }

    public void UdpateStrengthen(SmeltElfStrenMsg_14_60 msg)
    {
        if (GetEquipPosVo(msg.pos) is not { } place) info.Add(place = new() { pos = msg.pos });
        (place.stren, place.strenExp) = (msg.stren, msg.strenExp);
        DataUpdate(UPDATE_STRENGTHEN);
    }

    public void UpdateExchenge() => DataUpdate(UPDATE_EXCHANGE);
    public void UpdateDestroy() => DataUpdate(UPDATE_DESTROY);
    public void UpdateCombine(SmeltElfEquipCombineMsg_14_64 msg) => DataUpdate(UPDATE_COMBINE);
    public void UdpateEquip() => DataUpdate(UPDATE_PUTON);

    public void UpdatePolish(SmeltElfEquipPolishMsg_14_67 msg)
    {
        Worn.Find(piece => piece.id == msg.id)?.EquipData?.polishAttrs = msg.polishing;
        DataUpdate(UPDATE_POLISH);
    }

    public void UpateMaxFight(uint fightpoint)
    {
        this.fightpoint = fightpoint;
        DataUpdate(UPDATE_FIGHT);
    }

    /// <summary>Others have such goods, too; whoever shows a count hears of all.</summary>
    public void UpdateStone(GoodsVirtualGoodsUpdateMsg_5_55 msg)
    {
        if (msg.goodsId == Dust) EquipStone = msg.num;
        DataUpdate(UPDATE_STONE);
    }

    public void UpdateSkill(List<uint> elfSkillList)
    {
        (needCheckSkillUp, this.elfSkillList) = (true, elfSkillList);
        DataUpdate(UPDATE_SKILL);
    }

    /// <param name="isWhole">It was asked for: it lists all worn stones of its type, also when there are none. Otherwise it tells of one slot.</param>
    public void UpdateFightElfStone(GoodsStarStoneInfoMsg_5_67 msg, bool isWhole = false)
    {
        if (isWhole || !stoneDic.TryGetValue(msg.set, out var worn)) stoneDic[msg.set] = msg.goodsInfo;
        else if (msg.goodsInfo is [var changed, ..])
        {
            worn.RemoveAll(stone => stone.pos == changed.pos);
            worn.Add(changed);
        }
        StonesChanged();
    }

    /// <summary>A stone has left its slot.</summary>
    public void UpdateFightElfStone(byte set, uint id)
    {
        stoneDic.GetValueOrDefault(set)?.RemoveAll(stone => stone.id == id);
        StonesChanged();
    }

    void StonesChanged()
    {
        needCheckStone = true;
        DataUpdate(UPDATE_FIGHTELF_STONE);
    }

    public void UpdateStonePos(SmeltStarStoneUnlockMsg_14_76 msg)
    {
        stonePos = msg.unlockList;
        stonePos.StableSort(static (a, b) => b.val.CompareTo(a.val));
        DataUpdate(UPATE_STONE_POS);
    }

    public void UpdateAttr(SmeltElfAttrInfoMsg_14_77 msg)
    {
        fightInfo = msg;
        DataUpdate(UPDATE_ATTR);
    }
}
