namespace Realm.Game.Modules.MonsterAtlas;

/// <summary>The cards that the player has activated, and the essence that raises them.</summary>
public sealed class MonsterAtlasMode : BaseMode<MonsterAtlasMode>
{
    public const int UPDATE_AllDATAINFO = 1;
    public const int UPDATE_UPLVL = 2;
    public const int UPDATE_REMOVE = 3;
    public const int UPDATE_ACTION = 4;

    const byte CardSubtype = 19;

    // ---- data

    /// <summary>Of all active cards together.</summary>
    public ulong Power { get; private set; }
    public uint essence { get; private set; }
    public List<PHandbook> Atlaslist { get; private set; } = [];
    /// <summary>The goods whose cards are active: more of them are only worth their essence.</summary>
    public List<uint> AtlasGoodsIdlist { get; } = [];
    /// <summary>What the last answer has raised.</summary>
    public List<PHandbook> updateAtlaslist { get; private set; } = [];
    public PHandbook? ActionAtlas { get; private set; }
    /// <summary>The bag's stacks that are chosen to be dissolved, and the essence that they would leave.</summary>
    public List<uint> selectId { get; } = [];
    public uint generateEssence { get; set; }

    bool _ShowMonsterAtlasTips;

    // ---- questions

    /// <summary>A card lies in the bag that the atlas does not have.</summary>
    public bool ShowMonsterAtlasTips
    {
        get => _ShowMonsterAtlasTips && OpenLevelLimitManager.CheckOpenState(Function.MonsterAtlas);
        set => _ShowMonsterAtlasTips = value;
    }

    public override bool ShowTips => ShowMonsterAtlasTips;

    public static List<SysBossManual> Cards => BaseDataMgr.instance.GetDataListByType<SysBossManual>();
    static SysBossManual? Find(uint id) => BaseDataMgr.instance.GetDataById<SysBossManual>(id);

    /// <summary>The cards in the bag, active or not.</summary>
    public static List<PGoods> BagCards => GoodsMode.Instance.GetPGoodsByTypeNew(GoodsType.Consumable, CardSubtype);

    /// <summary>Rows of an attribute and its value at each level, from 1 on.</summary>
    public static uint[][] AttributesOf(SysBossManual card) =>
        card.attr is [var rows, ..] ? Array.FindAll(rows, row => row.Length > 1) : [];

    /// <summary>The essence that the next level takes, as the bar shows it.</summary>
    public static uint CostOf(SysBossManual card, int level) => level >= 0 && level < card.exp.Length ? card.exp[level] : 0;

    public PHandbook? RecordOf(uint id) => Atlaslist.Find(record => record.id == id);

    public string GetFrameByColor(uint color) => color switch
    {
        20 => "k_lv",
        30 => "k_lan",
        40 => "k_zi",
        50 => "k_cheng",
        60 => "k_hong",
        _ => "",
    };

    public bool UpdateToggleTips(uint type) => ShowMonsterAtlasTips
        && BagCards.Exists(goods => IsNew(goods) && Cards.Exists(card => card.type == type && card.item == goods.goodsId));

    bool IsNew(PGoods goods) => !AtlasGoodsIdlist.Contains(goods.goodsId);

    // ---- changes

    // Raises no event: whoever opens the window reads what is there.
    public void UpdateMonsterAtlasData(IllustratedHandbookInfoMsg_159_1 msg)
    {
        (Power, essence, Atlaslist) = (0, msg.essence, msg.list);
        AtlasGoodsIdlist.Clear();
        foreach (var record in Atlaslist) Count(record);
        UpdateTips();
    }

    void Count(PHandbook record)
    {
        Power += record.fightpoint;
        if (Find(record.id) is { } card) AtlasGoodsIdlist.Add(card.item);
    }

    public void UpdateMonsterAtlas(IllustratedHandbookUpgradeMsg_159_2 msg)
    {
        (essence, updateAtlaslist) = (msg.essence, msg.list);
        foreach (var record in updateAtlaslist) Replace(record);
        MessageManager.Show(Word("MonsterAtlasMode_100"));
        DataUpdate(UPDATE_UPLVL);
    }

    /// <summary>False for a card that is not active.</summary>
    bool Replace(PHandbook record)
    {
        int place = Atlaslist.FindIndex(known => known.id == record.id);
        if (place < 0) return false;
        Power = Power.Less(Atlaslist[place].fightpoint) + record.fightpoint;
        Atlaslist[place] = record;
        return true;
    }

    public void UpdateReMoveMonsterAtlas(IllustratedHandbookDecomposeMsg_159_3 msg)
    {
        MessageManager.Show(Word("MonsterAtlasMode_200", msg.essence.Less(essence)));
        selectId.Clear();
        (generateEssence, essence) = (0, msg.essence);
        DataUpdate(UPDATE_REMOVE);
    }

    public void UpdateActionMonsterAtlas(IllustratedHandbookActivationMsg_159_4 msg)
    {
        ActionAtlas = msg.handbook;
        if (ActionAtlas.id != 0 && !Replace(ActionAtlas))
        {
            Atlaslist.Add(ActionAtlas);
            Count(ActionAtlas);
        }
        MessageManager.Show(Word("MonsterAtlasMode_300"));
        UpdateTips();
        DataUpdate(UPDATE_ACTION);
    }

    /// <summary>Also after a card was sold: then nothing waits any more.</summary>
    public void UpdateTips() => ShowMonsterAtlasTips = BagCards.Exists(IsNew);
}
