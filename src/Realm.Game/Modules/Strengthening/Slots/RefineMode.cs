namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>The levels of refining. They belong to a slot of a set, whatever is worn there.</summary>
public sealed class RefineMode : BaseMode<RefineMode>
{
    public const int UPDATE_PART_INFO = 2;          // a slot was refined; with the reply
    public const int RefineUpdate = 100;

    public byte UPDATE_ADD_RATE = 1;                // a new list of rates
    public bool AutoBuyItem;
    public List<PKeyValue>? ListAddRate;

    SlotLevels<SysRefine> Levels => field ??= new(row => (row.pos, row.transfer, row.star));

    public static SysRefine? GetSysRefine(uint pos, uint star, uint set) => Instance.Levels.Find(pos, star, set);

    public void UpdateRefineInfo(SmeltRefineMsg_14_3 msg)
    {
        DataUpdateWithParam(UPDATE_PART_INFO, msg);
        AlchemyMode.Instance.ChangeCheckState();
    }

    public void UpdateAddRateList(List<PKeyValue> list)
    {
        ListAddRate = list;
        DataUpdate(UPDATE_ADD_RATE);
    }

    /// <summary>Refining strengthens the slot, and adds nothing to the piece in it.</summary>
    public Dictionary<int, int> GetAttrAddByPGoods(uint equipId, PEquipPos equipPos) => [];

    public uint GetRate(uint star) => 0;
    public uint GetCostMoney(uint star) => 0;
    public List<PKeyValue>? GetItemCost(uint star) => null;
    public double GetEquipStrenPowerAdd(PGoods pGoods) => 0;
}
