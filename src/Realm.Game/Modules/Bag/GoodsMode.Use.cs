namespace Realm.Game.Modules.Bag;

// What happens when the player uses an item, and when the game suggests it.
public sealed partial class GoodsMode
{
    /// <summary>Seconds of hunting while away that hourglasses fill up to.</summary>
    public double AllTime = 72000;

    const double SecondsOfHourglass = 5 * 3600;

    /// <summary>
    /// From which levels a card is offered: to who signs in with it, and as soon as it comes. On the very level that it needs, reaching that
    /// has offered it before.
    /// </summary>
    static readonly (uint Card, int OnArrival, int WhenNew)[] LevelCards =
    [
        (GoodsConst.LEVEL_UP_GOODS3, 149, 149), (GoodsConst.LEVEL_UP_GOODS2, 130, 131), (GoodsConst.LEVEL_UP_GOODS1, 100, 101),
        (GoodsConst.LEVEL_UP_GOODS, 60, 61),
    ];

    /// <summary>What a rule leaves to do: nothing, closing the window that asked, or trying the next rule.</summary>
    enum Then { Stay, Close, GoOn }

    /// <summary>A wish to use something, as the rules and their questions need it.</summary>
    sealed record Use(PGoods Goods, SysItemVo Item, Action? Close)
    {
        public void SendOne() => GoodsControl.Instance.UseGoods(Goods.id, "", waits: true);
    }

    /// <summary>Uses so many of a stack, or says why not. The first rule that knows the item decides.</summary>
    /// <param name="combimeGoodId">Not 0: the items are to be combined into this, so many times.</param>
    /// <param name="btn">Takes no touch until the server has answered.</param>
    /// <param name="OnCloseClick">Closes the window that asked.</param>
    public void UseGoods(PGoods p, int currentUseCount, bool CanMerge, uint combimeGoodId, Button? btn, Action? OnCloseClick, Vector3 pos)
    {
        GoodsView.Instance.currentGoods = p;
        var then = getGoodsCountInBag(p.goodsId) == 0 ? Refuse("GoodsMode_1000") : Then.GoOn;
        if (then == Then.GoOn && BaseDataMgr.instance.getGoodsVo(p.goodsId) is { } item)
        {
            var use = new Use(p, item, OnCloseClick);
            then = UseSpecial(use, pos);
            if (then == Then.GoOn) then = item.type == (int)GoodsType.GiftBag ? UseBox(use) : UseMapOrDrawGift(use);
            if (then == Then.GoOn) then = Combine(use, combimeGoodId, currentUseCount);
            if (then == Then.GoOn && !item.can_use) then = Refuse("GoodsDetailView_700");
            if (then == Then.GoOn) then = item.direction != 0 ? FollowDirection(use) : UseCounted(use, currentUseCount);
            if (then == Then.GoOn) use.SendOne();
        }
        if (then != Then.Stay) OnCloseClick?.Invoke();
    }

    static Then Refuse(string key)
    {
        MessageManager.Show(Word(key));
        return Then.Close;
    }

    Then UseSpecial(Use use, Vector3 pos)
    {
        var (goods, item) = (use.Goods, use.Item);
        if (MeVo.instance.Level < item.lvl) MessageManager.ShowError(Word("GoodsDetailView_500", item.lvl));
        else if (item.Kind == ItemKind.SpriteDeed) SpriteDeedControl.Instance.Request_5_59(goods.id, pos);
        else if (item.Kind == ItemKind.ChooseOneBox) GoodsSelectTipsView.Instance.OpenView(goods.goodsId, goods.id);
        else if (IsInspiredBy(goods.goodsId)) return Refuse("GoodsMode_1100");
        else if (item.id == GoodsConst.Goods_301001 && PetMode.Instance.MagicSkillInfo.level == 0
                 && GetGoodsNum(GoodsConst.Goods_301002) == 0)
            PetMagicSkillTipsView.Instance.OpenView();
        else return Then.GoOn;
        return Then.Close;
    }

    static bool IsInspiredBy(uint goodsId)
    {
        if (goodsId is not (GoodsConst.BloodRuinInspireItem or GoodsConst.BraveInspireItem)) return false;
        long given = goodsId == GoodsConst.BloodRuinInspireItem ? BuffMode.BUFFID_BLOOD : BuffMode.BUFFID_FIGHTER;
        return MeVo.instance.Buffer.Any(buff => buff.id == given && VoUtils.IsGlobalBuff(buff.pBuff));
    }

    static Then UseBox(Use use)
    {
        var (goods, item) = (use.Goods, use.Item);
        switch (item.Kind)
        {
            case ItemKind.Package:
                AskToUnpack(use);
                return Then.Stay;
            case ItemKind.CardDraw:
                ViewManager.CloseAllView();
                CardRewardView.Instance.OpenView();
                CardRewardControl.Instance.Request147_1(goods.id);
                CardRewardMode.Instance.goodsId = goods.id;
                return Then.Close;
            case ItemKind.WishGift:
                SelectGiftView.Instance.RequestGiftContent(goods.goodsId, goods.id, item.name);
                return Then.Close;
            case ItemKind.GuildBox when MeVo.instance.guildId == 0:
                ConfirmMgr.Instance.ShowOkAlertClose(Word("GoodsMode_1300"), "OK", FindGuild, Word("GoodsMode_1400"));
                return Then.Close;
            default:
                return Then.GoOn;
        }
    }

    static void AskToUnpack(Use use)
    {
        var (inside, count) = ItemRules.Numbers(use.Item.value) is [var id, var number, ..] ? (id, number) : (0, 0);
        string name = GoodsConst.GetItemColorName(use.Item.name, use.Item.color);
        string question = Word("GoodsMode_1200", GoodsConst.GetItemName(inside, true), count, name);
        ConfirmMgr.Instance.ShowOkCancelAlert2(question, "OK_CANCEL", () =>
        {
            use.SendOne();
            use.Close?.Invoke();
        });
    }

    static void FindGuild()
    {
        ViewManager.CloseAllView();
        UIGuideConst.openByUIGuideID(Function.Guild);
    }

    static Then UseMapOrDrawGift(Use use)
    {
        uint goodsId = use.Goods.goodsId;
        if (goodsId == ItemRules.DrawGift) GoodsControl.Instance.UseDrawGift(use.Goods.id);
        else if (goodsId is not (GoodsConst.WabaoItemId or GoodsConst.WabaoRareId)) return Then.GoOn;
        else if (DiggerModle.Instance.listDiggerPosCountsId(goodsId)) DiggerModle.Instance.AutoWabao(goodsId);
        else
        {
            // Using the map brings its place, and the player sets out at once.
            if (goodsId == GoodsConst.WabaoRareId) DiggerModle.Instance.isFirstRequest_high = true;
            else DiggerModle.Instance.isFirstRequest_low = true;
            return Then.GoOn;
        }
        return Then.Close;
    }

    Then Combine(Use use, uint target, int times)
    {
        if (target == 0 || use.Item.Kind == ItemKind.Talent) return Then.GoOn;
        if (times < 1) return Refuse("GoodsMode.TooFewToCombine");
        GoodsControl.Instance.combineGoods(target, (ushort)Math.Min(times, ushort.MaxValue), use.Goods.bind == 1);
        mergeGoodsId = use.Goods.goodsId;
        return Then.Close;
    }

    /// <summary>The item leads to a function of the game; tickets are spent on the way.</summary>
    static Then FollowDirection(Use use)
    {
        var (goodsId, function) = (use.Goods.goodsId, use.Item.direction);
        if (OpenLevelLimitManager.CheckOpenState(function, isShowTips: true))
        {
            if (MapParser.Instance.IsAllCopyType && BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function) is { start_npc: not 0 })
            {
                MessageManager.Show(Word("GoodsMode_1600"));
                return Then.Stay;
            }
            ViewManager.CloseAllView();
            if (function == Function.PetLineUp)
                UIGuideConst.openByUIGuideID(function, goodsId is GoodsConst.Goods_301001 or GoodsConst.Goods_301002);
            else
            {
                if (goodsId == WorldLeaderMode.Instance.GetGoodsId() || goodsId == DarkBossModel.Instance.GetCostGoodId()) use.SendOne();
                UIGuideConst.openByUIGuideID(function, goodsId);
            }
        }
        return goodsId == GoodsConst.ExpCopyItem ? Then.GoOn : Then.Close;
    }

    Then UseCounted(Use use, int wanted)
    {
        var goods = use.Goods;
        // The stack may have shrunk since the count was chosen.
        int count = Math.Min(wanted, GetPGoodsById(goods.id)?.count ?? 0);
        if (count >= 2) GoodsControl.Instance.UseGoodsMany(goods.id, (ushort)(goods.canAuction == 1 ? 1 : count));
        if (count != 1) return Then.Close;
        return goods.goodsId == GoodsConst.SUN_MEDICINE || GoodsConst.IsAutoEatGoodsId(goods.goodsId) ? Drink(use) : AskForPrice(use);
    }

    static Then Drink(Use use)
    {
        var me = MeVo.instance;
        uint goodsId = use.Goods.goodsId;
        bool elixir = goodsId == GoodsConst.SUN_MEDICINE;
        if (BaseDataMgr.instance.GetMapVo(me.mapId) is { is_blood: 0 })
            return Refuse(elixir ? "GoodsMindUseView_100" : "GoodsMindUseView_200");
        if (SkillMode.Instance.IsUseEatCDByGoodsID(goodsId)) return Then.Close;
        if (!elixir) SkillMode.Instance.UseRecoverItem(goodsId, false);
        else if (me.CurHp < me.Hp)
        {
            GoodsControl.Instance.CopyUseGoods(use.Goods.id, goodsId);
            use.SendOne();
            SkillMode.Instance.SetUseEatCDByGoodsID(goodsId);
        }
        return Then.Close;
    }

    /// <summary>Some boxes cost diamonds to open. Who has too few hears it from the server.</summary>
    static Then AskForPrice(Use use)
    {
        if (ItemRules.Numbers(use.Item.need_goods) is not [GoodsConst.DIAM_GOODS_ID, var price, ..] || MeVo.instance.diamond < price)
            return Then.GoOn;
        ConfirmMgr.Instance.ShowCommonAlert(Word("GoodsMode_1500", price, use.Item.name), "OK_CANCEL", use.SendOne, "", null, "");
        return Then.Close;
    }

    /// <summary>Of hourglasses, no more than fill the time; of anything else, as many as asked.</summary>
    public int IsItemUpUseCount(SysItemVo sysItemVo, int count)
    {
        if (sysItemVo.id != GoodsConst.ON_HOOK_TIME) return count;
        double needed = Math.Ceiling((AllTime - (OffHookMode.Instance.info?.remainTime ?? 0)) / SecondsOfHourglass);
        return Math.Max(1, Math.Min((int)needed, GetGoodsNum(GoodsConst.ON_HOOK_TIME)));
    }

    public void UpdateQuickBuyInfo(GoodsBuyQuicklyMsg_5_12 msg) => DataUpdate(UPDATE_QUICK_BUY);

    // ---- red dots

    /// <summary>The red dot of the bag. The first item that asks to be used decides alone.</summary>
    public void CheckCanUseGoods()
    {
        bool can = false;
        foreach (var goods in AllDic.Values)
        {
            if (ItemRules.RowOf(goods) is not { } item || item.lvl > MeVo.instance.Level) continue;
            if (item.mind_use != 0)
            {
                can = ShouldBeUsed(item);
                break;
            }
            if (item.id == GoodsConst.RandomBoxGoodsId) can = GetGoodsNum(GoodsConst.Goods_100006) != 0;
        }
        if (can == goodsCanUseTip) return;
        goodsCanUseTip = can;
        DataUpdate(UPDATE_GOODS_CANUSE);
    }

    /// <summary>Whether an item that asks to be used would do something now.</summary>
    public bool ShouldBeUsed(SysItemVo item) =>
        ItemRules.Numbers(item.need_goods) is [var goods, var count, ..] ? getGoodsCountInBag(goods) >= count
        : item.Kind == ItemKind.AtlasCard ? OpenLevelLimitManager.CheckOpenState(Function.MonsterAtlas)
        : item.id != GoodsConst.Goods_301001 || PetMode.Instance.Is301001EnoughToUpdate301002();

    // ---- the prompt to use what has just come

    public bool IsReachMinMindUseNum(SysItemVo goodsVos) =>
        goodsVos.mind_use_num < 2 || getGoodsCountInBag((uint)goodsVos.id) >= goodsVos.mind_use_num;

    public void ShowMindUseItem(SysItemVo? goodsVo, PGoods goods)
    {
        if (goodsVo == null || GoodsConst.IsEquip(goods.goodsId)) return;
        if (goodsVo.Kind == ItemKind.UselessInDungeons && MapParser.Instance.IsAllCopyType) return;
        bool asks = goodsVo.mind_use == 1 && MeVo.instance.Level >= goodsVo.lvl && IsReachMinMindUseNum(goodsVo);
        if (!asks && goods.canAuction == 0) return;
        if (goods.goodsId == GoodsConst.Wing_JJ && MeVo.instance.ChangeJobLevel == 0) return;
        if (GoodsMindUseView.Instance.IsOpened) GoodsMindUseView.Instance.pgoods.Add(goods);
        else GoodsMindUseView.Instance.OpenView(goods);
        GetShowMindUseItemOnLoad(goods);
    }

    /// <summary>These two do nothing: a script can put itself here, to keep prompts for the end of a change of maps.</summary>
    public void GetShowMindUseItemOnLoad(PGoods goods) { }
    public void ShowMindUseItemOnLoad() { }

    /// <summary>A level card has come.</summary>
    public void UpdateLevelCards(List<PGoods> list)
    {
        if (list.Exists(static goods => goods.goodsId is >= GoodsConst.LEVEL_UP_GOODS and <= GoodsConst.LEVEL_UP_GOODS3)) OfferLevelCards(onArrival: false);
    }

    /// <summary>All level cards that the player may use, the best first, beside what is offered already.</summary>
    /// <param name="onArrival">The hero has signed in; otherwise a card has come.</param>
    public void OfferLevelCards(bool onArrival)
    {
        var queue = GoodsMindUseView.Instance.pgoods;
        int offered = queue.Count;
        foreach (var (card, atSignIn, whenNew) in LevelCards)
            foreach (var stack in GetSameGoodsIdListByGoodsId(card))
                if (MeVo.instance.Level >= (onArrival ? atSignIn : whenNew) && !queue.Exists(queued => queued.id == stack.id)) queue.Add(stack);
        if (queue.Count > offered) GoodsMindUseView.Instance.OpenListView();
    }
}
