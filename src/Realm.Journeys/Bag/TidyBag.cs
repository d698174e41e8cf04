using Realm.Game.Common.Goods;
using Realm.Game.Modules.Bag.Boxes;
using Realm.Game.Modules.Bag.Details;
using Realm.Tables;

namespace Realm.Journeys.Bag;

/// <summary>Whoever looks into the bag opens the boxes that lie there, and puts cards of monsters that are new into the bestiary.</summary>
public sealed class TidyBag : BagJourney
{
    const uint Chest = 1022, Bundle = 1025, Star = 1026, Pouch = 1031, SlimeCard = 159101, Glasses = 7141, Envelope = 901001;
    /// <summary>Its stones are for the elf: whoever has nothing to do with it leaves them where they are.</summary>
    const uint ElfCasket = 126210;

    /// <summary>The bag is that of a hero with a story.</summary>
    public bool GoesOn { get; init; }

    protected override void Play()
    {
        if (!GoesOn)
        {
            Begin(level: 33);
            GiveQuietly(Chest, 3);
            foreach (uint goods in (uint[])[Bundle, Star, Pouch, SlimeCard, Glasses, Envelope]) GiveQuietly(goods);
        }
        PutOnLooks();
        OpenBoxes();
        Require(Next() == null && Owned(Pouch) + Owned(Glasses) == 0, "nothing waits to be opened or put on");
    }

    void OpenBoxes()
    {
        if (Next() == null) return;
        var bag = LookIn();
        while (Next() is { } goods)
        {
            long owned = Owned(goods.goodsId);
            Use(bag, goods.goodsId);
            Until(() =>
            {
                Answer();
                return Owned(goods.goodsId) < owned;
            }, $"{ItemRules.RowOf(goods)!.name} is used");
            ShutGains();
            if (GoodsDetailView.Instance.IsOpened) Close<GoodsDetailView>();
        }
        Picture("a tidy bag");
        Close<GoodsView>();
    }

    /// <summary>The bag offers to turn pouches into money.</summary>
    UIHand LookIn()
    {
        var bag = OpenBag();
        Wait(1);
        if (AutoUseMoneyItem.Instance.IsOpened) Press(Key.Enter);
        ShutGains();
        return bag;
    }

    void PutOnLooks()
    {
        const int Wardrobe = 654;
        while (OpenLevelLimitManager.CheckOpenState(Wardrobe)
            && GoodsMode.Instance.AllDic.Values.FirstOrDefault(goods => ItemRules.RowOf(goods)?.Kind == ItemKind.Costume) is { } look)
        {
            Use(LookIn(), look.goodsId);
            Opened<RoleDecorateView>().Button("Activate").Tap();
            Until(() => Owned(look.goodsId) == 0, "the look is owned");
            Close<RoleDecorateView>();
            if (GoodsView.Instance.IsOpened) Close<GoodsView>();
        }
    }

    void ShutGains()
    {
        Wait(1);
        if (CommonNewItemsAlertView.Instance.IsOpened) Close<CommonNewItemsAlertView>();
    }

    /// <summary>The first that can be opened without a key or a price, or joins the bestiary.</summary>
    static PGoods? Next() => GoodsMode.Instance.AllDic.Values.FirstOrDefault(goods => ItemRules.RowOf(goods) is { can_use: true } row && row.lvl <= Me.Level
        && (row.Kind == ItemKind.AtlasCard ? IsNew(goods.goodsId)
            : goods.goodsId == ItemRules.DrawGift || row.type == (int)GoodsType.GiftBag && ItemRules.Numbers(row.need_goods).Length == 0 && goods.goodsId != ElfCasket));

    static bool IsNew(uint card) => OpenLevelLimitManager.CheckOpenState(Function.MonsterAtlas)
        && BaseDataMgr.instance.GetDataListByType(nameof(SysBossManual)).OfType<SysBossManual>().FirstOrDefault(row => row.item == card) is { } monster
        && MonsterAtlasMode.Instance.RecordOf(monster.id) == null;

    /// <summary>Takes all that there is, and wishes for more room.</summary>
    void Answer()
    {
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Press(Key.Enter);
        else if (GoodsBatchUseView.Instance.IsOpened) Opened<GoodsBatchUseView>().Named("btn_Use").Tap();
        else if (SelectGiftView.Instance.IsOpened) Opened<SelectGiftView>().Row("Cell Key").Button("Choose").Tap();
        else return;
        Wait(0.5);
    }
}
