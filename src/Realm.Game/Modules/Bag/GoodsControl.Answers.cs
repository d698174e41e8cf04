/*
 * Turns the server's answers about the bag into changes of the models and into words for the
 * player. NetListener binds a handler to its command; it reads its message, usually lets Accepted
 * judge the code, and only then updates models and windows. The handlers for used goods choose
 * their text by the record chosen in GoodsView and by what RememberUse stored with the request.
 * Rewards of a use go on to showNewItemGet.
 */
namespace Realm.Game.Modules.Bag;

public sealed partial class GoodsControl
{
    static void Say(string key) => MessageManager.Show(LanguageManager.GetWord(key));

    void Fun_5_1(INetData data)
    {
        var msg = data.Read<GoodsInfoMsg_5_1>();
        // The first listing of the bag counts as seen, so its records are not taken for new ones.
        // While HasGoodsInfo is still empty, Changenum stays 1 and the next listing is treated the
        // same way.
        if (msg.repos == GoodsMode.GOODS_REPOS && Changenum == 1)
        {
            foreach (var goods in msg.goodsInfo) HasGoodsInfo.Add(goods.id);
            if (HasGoodsInfo.Count > 0) Changenum = 2;
        }
        switch (msg.repos)
        {
            case GoodsMode.GOODS_REPOS or GoodsMode.GEM_BAG_REPOS or GoodsMode.EQUIP_BAG_REPOS or GoodsMode.GEM_BOOK_REPOS:
                GoodsMode.Instance.UpdateGoodsInfo(msg.goodsInfo, msg.repos);
                // The details come after the model, because they ask GoodsMode whether it holds
                // the record before they offer buttons.
                GoodsDetailView.Instance.Follow(msg.goodsInfo);
                // From now on what comes in is news.
                if (msg.repos == GoodsMode.GOODS_REPOS) isFirstUpdateGoodsInfo = false;
                break;
            case GoodsConst.REPOS_Wing: WingMode.Instance.UpdataWingEquip(msg.goodsInfo); break;
            case GoodsConst.REPOS_Mount: MountMode.Instance.UpdataMountEquip(msg.goodsInfo); break;
            case GoodsConst.REPOS_YULING: YuLingModel.Instance.UpdateBagItems(msg.goodsInfo); break;
            case GoodsConst.REPOS_PETEQUIPBAG: PetEquiptMode.Instance.UpdataPetEquipBag(msg.goodsInfo, msg.page); break;
        }
        // These run whichever store was listed, and after the switch, when the models have already
        // taken the new records.
        Equip1Control.Instance.AutoEquipDestory();
        RoleTitleMode.Instance.UpdateMedicineTips();
        BloodMode.Instance.UpdateGoodsChanged();
        MagicExchangeMode.Instance.OnGoodsUpdate();
        SynthesisMode.Instance.OnGoodsChanged();
    }

    void Fun_5_2(INetData data)
    {
        var msg = data.Read<GoodsDeleteMsg_5_2>();
        GoodsMode.Instance.UpdateEquip();
        switch (msg.repos)
        {
            case GoodsConst.REPOS_Wing: WingMode.Instance.RemoveEquipInfo(msg.id); break;
            case GoodsConst.REPOS_Mount: MountMode.Instance.RemoveEquipInfo(msg.id); break;
            case GoodsConst.REPOS_PETEQUIPBAG: PetEquiptMode.Instance.RemoveEquipInfo(msg.id); break;
            // Only the first id of the list counts here, together with its set; an empty list
            // changes nothing. The return skips the common deletion below and leaves
            // NeedCheckEquipStar as it was.
            case GoodsConst.REPOS_FIGHTELF_STONE:
                if (msg.id is [var stone, ..]) FightElfMode.Instance.UpdateFightElfStone(msg.set, stone);
                return;
        }
        // Wings, mounts and pet equipment come through here too, after their own model. The
        // details window hears only of deletions outside the warehouses.
        if (WarehouseMode.Holds(msg.repos)) WarehouseMode.Instance.DeleteGoods(msg.repos, msg.id);
        else
        {
            GoodsMode.Instance.DeleteGoods(msg.id, msg.repos);
            MagicExchangeMode.Instance.OnGoodsUpdate();
            GoodsDetailView.Instance.Forget(msg.id);
        }
        EquipStarMode.Instance.NeedCheckEquipStar = true;
    }

    void Fun_5_3(INetData data)
    {
        var msg = data.Read<GoodsUseMsg_5_3>();
        if (!Accepted(msg.code))
        {
            DiggerModle.Instance.ForgetRequests();
            return;
        }
        var item = BaseDataMgr.instance.GetDataById<SysItemVo>(msg.goodsId);
        bool silent = item?.Kind == ItemKind.UsedInSilence;
        bool shown = GoodsView.Instance.currentGoods?.id == msg.id;
        // For these items, when chosen in the bag, the answer ends without a message, a reward
        // window or UseEatGoods. Used from elsewhere, they go on below.
        if (shown && (DiggerModle.list_DiggerId.Contains(msg.goodsId) || silent)) return;
        // The flying icon stands in for the message, as the other branches are skipped. If the
        // record is not the chosen one, UseEatGoods and the rewards still follow.
        if (msg.goodsId is GoodsConst.BloodRuinInspireItem or GoodsConst.BraveInspireItem)
        {
            FlyBuffIcon(item);
            if (shown) return;
        }
        else if (shown && GoodsMode.Instance.currentGoodsGoodsid == DungeonTicket)
            MessageManager.Show(Word("GoodsControl_1600", GoodsMode.Instance.currentGoodsUseCount));
        else if (shown) Say("Goods.UseSuccess");
        else if (msg.goodsId == DungeonTicket) MessageManager.Show(Word("GoodsControl_1600", 1));
        else if (!silent) MessageManager.Show(Word("GoodsControl_1300", item?.name));
        UseEatGoods(msg.id);
        showNewItemGet(msg.rewardGoods);
    }

    /// <summary>The icon of the buff that an item gives flies to the skill bar.</summary>
    static void FlyBuffIcon(SysItemVo? item)
    {
        // The text holds the buff's id in brackets: "[12]" gives 12, while "[12,3]" or an empty
        // text does not parse and nothing flies.
        if (uint.TryParse(item?.other?.Trim('[', ']'), out uint buff) && BaseDataMgr.instance.GetSysBuffVo(buff, 1) is { } vo)
            RewardItemMoveToTarget(vo.res.ToString(System.Globalization.CultureInfo.InvariantCulture),
                GameUtils.ItemsMoveToTargetType.skill);
    }

    /// <summary>
    /// Answer to the use of several at once. With no record chosen in the bag the text names the
    /// item; with one chosen it depends on the goods id that RememberUse stored.
    /// </summary>
    void Fun_5_4(INetData data)
    {
        var msg = data.Read<GoodsBatchUseMsg_5_4>();
        if (!Accepted(msg.code)) return;
        var current = GoodsView.Instance.currentGoods;
        var item = BaseDataMgr.instance.GetDataById<SysItemVo>(current?.goodsId ?? msg.goodsId);
        bool silent = item?.Kind == ItemKind.UsedInSilence;
        if (current == null)
        {
            if (!silent) MessageManager.Show(Word("GoodsControl_1300", item?.name));
            showNewItemGet(msg.rewardGoods);
            return;
        }
        // When the answer is about another record than the chosen one, nothing is said or shown,
        // but the choice is cleared all the same.
        if (!silent && current.id == msg.id)
        {
            Say(GoodsMode.Instance.currentGoodsGoodsid == GoodsConst.ON_HOOK_TIME ? "GoodsControl_1500" : "Goods.UseSuccess");
            showNewItemGet(msg.rewardGoods);
        }
        GoodsView.Instance.currentGoods = null;
    }

    void Fun_5_5(INetData data)
    {
        if (!Accepted(data.Read<GoodsSaleMsg_5_5>().code)) return;
        GoodsSellView.Instance.updateSellCount();
        Say("GoodsControl_200");
    }

    void Fun_5_8(INetData data)
    {
        if (Accepted(data.Read<GoodsCombineMsg_5_8>().code))
        {
            Say("GoodsControl_400");
            GoodsMode.Instance.DataUpdate(GoodsMode.UPDATA_COMBINE);
        }
    }

    void Fun_5_12(INetData data)
    {
        var msg = data.Read<GoodsBuyQuicklyMsg_5_12>();
        if (Accepted(msg.code)) GoodsMode.Instance.UpdateQuickBuyInfo(msg);
    }

    /// <summary>
    /// The count goes to the store that it belongs to. Only the bag's own count becomes capacity,
    /// from which ReqUnLockBag works out how many cells are still closed.
    /// </summary>
    void Fun_5_16(INetData data)
    {
        var msg = data.Read<GoodsOpenPosMsg_5_16>();
        if (!Accepted(msg.code)) return;
        if (WarehouseMode.Holds(msg.repos)) WarehouseMode.Instance.UpdateWarehoseCount(msg.repos, msg.count);
        if (msg.repos != GoodsMode.GOODS_REPOS) return;
        bagCD = msg.bagCd;
        GoodsMode.Instance.capacity = msg.count;
        GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_BAG_COUNT);
    }

    void Fun_5_17(INetData data)
    {
        // ReqSort raised both flags. They fall before the code is looked at, so that a refused
        // tidying does not leave them raised; the code itself matters only while the bag is open.
        GetItemView.CanNotOpen = false;
        GoodsMode.Instance.isSort = false;
        if (GoodsView.Instance.IsOpened) Accepted(data.Read<GoodsTidyMsg_5_17>().code);
    }

    void Fun_5_25(INetData data)
    {
        if (Accepted(data.Read<GoodsOpenAsOneWishGiftMsg_5_25>().code)) SelectGiftView.Instance.CloseView();
    }

    void Fun_5_26(INetData data)
    {
        var msg = data.Read<GoodsShowWishGiftGoodsMsg_5_26>();
        if (Accepted(msg.code)) SelectGiftView.Instance.OpenView(msg.list);
    }

    void Fun_5_28(INetData data)
    {
        var msg = data.Read<GoodsTreasurePopUpMsg_5_28>();
        var view = CommonGetTreasureView.Instance;
        // The type picks the kind of treasure and the id the piece. A type outside 2 to 13 shows
        // nothing.
        switch (msg.type)
        {
            case 2: view.ShowMount(msg.id, 0); break;
            case 3: view.ShowWing(msg.id); break;
            case 4: view.ShowGuardSprite(msg.id); break;
            case 5: view.ShowFashion(msg.id); break;
            case 6: view.ShowShenBing(msg.id); break;
            case 7: view.ShowElfN(msg.id); break;
            case 8: view.ShowHoly(msg.id); break;
            case 9: view.ShowDancer(msg.id); break;
            case 10: view.ShowSpellbook(msg.id); break;
            case 11: view.ShowAmulet(msg.id); break;
            case 12: view.ShowTitle(msg.id); break;
            case 13: view.ShowGuarder(msg.id); break;
        }
    }

    void Fun_5_32(INetData data)
    {
        if (Accepted(data.Read<GoodsGetDrawGiftGoodsMsg_5_32>().code)) Say("GoodsMode_700");
    }

    void Fun_5_33(INetData data)
    {
        const ushort Busy = 500;
        var msg = data.Read<GoodsCalcFightMsg_5_33>();
        // Busy is tested first, so such an answer never reaches Accepted and the fight values stay
        // as they were.
        if (msg.code != Busy && Accepted(msg.code)) GoodsMode.Instance.UpdateEquipFight(msg);
    }

    void Fun_5_35(INetData data)
    {
        // Only the first id is announced; an absent or empty list does not match and opens
        // nothing.
        if (data.Read<GoodsExpireUseTipsMsg_5_35>().goodsId is not [var goodsId, ..]) return;
        GoodsConst.GetNameColor(goodsId, out string name, out string color);
        name = ColorUtils.GetColorText(color, name);
        ConfirmMgr.Instance.ShowOkAlert(Word("GoodsControl_2300", name), "OK", null, "");
    }

    void Fun_5_42(INetData data) => Accepted(data.Read<GoodsTreasureChestMsg_5_42>().code);

    void Fun_5_46(INetData data)
    {
        if (Accepted(data.Read<GoodsRemoveAuctionMsg_5_46>().code)) AuctionMode.Instance.UpdateSellFromBag();
    }

    void Fun_5_47(INetData data) =>
        Changed(data.Read<GoodsStarEquipPutonMsg_5_47>().code, GoodsMode.Instance.UpdateStarEquip, "GoodsControl_2200");
    void Fun_5_48(INetData data) =>
        Changed(data.Read<GoodsStarEquipTakeoffMsg_5_48>().code, GoodsMode.Instance.UpdateStarEquip, "GoodsControl_2100");
    void Fun_5_49(INetData data) => GoodsMode.Instance.UpdateCanUseGoodsId(data.Read<GoodsCantUseListMsg_5_49>().list);
    void Fun_5_50(INetData data) =>
        Changed(data.Read<GoodsElfEquipPutonMsg_5_50>().code, GoodsMode.Instance.UpdateElfEquip, "GoodsControl_2000");

    void Fun_5_51(INetData data) => Changed(data.Read<GoodsElfEquipTakeoffMsg_5_51>().code, static () =>
    {
        GoodsMode.Instance.UpdateElfEquip();
        GoodsMode.Instance.UpdateChuanSEquip();
    }, "GoodsControl_1900");

    void Fun_5_56(INetData data) => RoleMode.Instance.UpdateRoleEquipt(data.Read<GoodsNormalEquipInfoMsg_5_56>());
    void Fun_5_61(INetData data) =>
        Changed(data.Read<GoodsMagicJewelryPutonMsg_5_61>().code, GoodsMode.Instance.UpdateBadgeEquip, "GoodsControl_1800");
    void Fun_5_62(INetData data) =>
        Changed(data.Read<GoodsMagicJewelryTakeoffMsg_5_62>().code, GoodsMode.Instance.UpdateBadgeEquip, "GoodsControl_1700");
    void Fun_5_63(INetData data) => RoleMode.Instance.UpdateBadgeEquipt(data.Read<GoodsMagicJewelryInfoMsg_5_63>());

    /// <summary>
    /// The common end of putting on and taking off: a refusal stops before the update, and the
    /// message comes once the models are refreshed.
    /// </summary>
    static void Changed(ushort code, Action update, string key)
    {
        if (!Accepted(code)) return;
        update();
        Say(key);
    }
}
