/*
 * Keeps the bag's dictionaries and counts in step with the server's lists and tells other features
 * what changed. UpdateGoodsInfo takes new states and DeleteGoods takes bare numbers; both change
 * the bag through AddGoods and RemoveGoods, so AllDic, the dictionaries by kind, CountDic and
 * RubbishNum move together. While walking a list they gather a Touched value and an array of
 * flags, which checkOtherModeUpdate and UpdateTickets read after the walk, so a long list causes
 * one round of these checks. AwaitWhole must come before the list that it concerns, since
 * UpdateGoodsInfo ends the wait as it reads it.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Bag;

// How the bag follows the server, and whom a change concerns.
public sealed partial class GoodsMode
{
    // Places among the flags that say which kinds changed.
    const int MaterialFlag = 2, GemFlag = 3, GrowthFlag = 6, DebrisFlag = 8, FlagCount = 11;

    /// <summary>Single goods that changed, for the features that count them.</summary>
    [Flags]
    enum Touched { None, BossTicket = 1, LeaderTicket = 2, DungeonTicket = 4, Talent = 8 }

    public void UpdateCanUseGoodsId(List<uint> list) => CanUseGoodsList = list;
    /// <summary>
    /// This and the three below change no bag data; they only pass a key to DataUpdate.
    /// </summary>
    public void UpdateStarEquip() => DataUpdate(UPDATE_STER_EQUIP);
    public void UpdateElfEquip() => DataUpdate(UPDATE_ELF_EQUIP);
    public void UpdateBadgeEquip() => DataUpdate(UPDATE_BADGE_EQUIP);
    public void UpdateChuanSEquip() => DataUpdate(UPDATE_CHUANS_EQUIP);

    /// <summary>Told of every record that comes, changes or goes. Does nothing: a script can put itself here.</summary>
    public void Trace(string text) { }

    static void Trace(string key, PGoods goods) => Instance.Trace($"{LanguageManager.GetWord(key)}{goods.id} pos:{goods.pos}");

    public void AddGoods(PGoods goods)
    {
        int held = AllDic.TryGetValue(goods.id, out var old) ? old.count : 0;
        // Only the difference is added, so a record that is already held is not counted twice:
        // with 10 counted and a record going from 3 to 5, the sum becomes 12.
        CountDic[goods.goodsId] = CountDic.GetValueOrDefault(goods.goodsId) + goods.count - held;
        AllDic[goods.id] = goods;
        Mark(BagCategory.All);
        switch (Kind(goods))
        {
            case GoodsType.Book:
                BookDic[goods.id] = goods;
                // Books leave here and so stay out of GoodsDic, whose size IsFull and IsAlmostFull
                // compare with the capacity: a book takes no room.
                return;
            case GoodsType.Debris or GoodsType.BossHunPo:
                DebrisDic[goods.id] = goods;
                Mark(BagCategory.Debris);
                // ShowDebrisTips repeats its last answer until this is set.
                reCheckDebrisTips = true;
                Mark(BagCategory.Item);
                break;
            case GoodsType.Equip:
                EquipDic[goods.id] = goods;
                Mark(BagCategory.Equip);
                // Steps the number instead of walking EquipDic; CheckRubbishEquip makes the full
                // count.
                if (canCheckRubbishEquip && VoUtils.IsRubbishEquip(goods)) RubbishNum++;
                break;
            default:
                Mark(BagCategory.Item);
                break;
        }
        GoodsDic[goods.id] = goods;
    }

    public void RemoveGoods(uint id)
    {
        // An unknown number changes nothing, so a removal can be repeated.
        if (!AllDic.Remove(id, out var goods)) return;
        reposOf.Remove(id);
        int counted = CountDic.GetValueOrDefault(goods.goodsId);
        // A sum smaller than what the record held is logged, then cut off at 0: 3 counted and 5
        // held leaves 0, not -2.
        if (counted < goods.count) MyDebug.LogError($"bag: {goods.goodsId} was counted {counted} times, yet {id} held {goods.count}");
        CountDic[goods.goodsId] = Math.Max(0, counted - goods.count);
        Mark(BagCategory.All);
        // For a book this finds nothing, since AddGoods keeps books out of it.
        GoodsDic.Remove(id);
        switch (Kind(goods))
        {
            case GoodsType.Book:
                BookDic.Remove(id);
                break;
            case GoodsType.Debris or GoodsType.BossHunPo:
                DebrisDic.Remove(id);
                Mark(BagCategory.Debris);
                reCheckDebrisTips = true;
                Mark(BagCategory.Item);
                break;
            case GoodsType.Equip:
                EquipDic.Remove(id);
                Mark(BagCategory.Equip);
                if (canCheckRubbishEquip && VoUtils.IsRubbishEquip(goods)) RubbishNum = Math.Max(0, RubbishNum - 1);
                break;
            default:
                Mark(BagCategory.Item);
                break;
        }
    }

    void Mark(BagCategory category) => NeedUpdatePosDic[category] = true;

    /// <summary>
    /// Takes in what the server lists: each record is the new state of its number, and a count of 0 says that it is gone.
    /// </summary>
    public void UpdateGoodsInfo(List<PGoods> goodsInfo, byte repos = GOODS_REPOS)
    {
        // awaited.Remove also ends the wait, so one request makes one list count as whole. While
        // isSort is set, a list of GOODS_REPOS counts as whole too. An empty whole list empties
        // its store.
        if (awaited.Remove(repos) || isSort && repos == GOODS_REPOS) DropUnlisted(goodsInfo, repos);
        if (!canCheckRubbishEquip)
        {
            // Set before the loop, so pieces of this first list already step RubbishNum. The
            // delayed CheckRubbishEquip assigns a full count over that, so nothing is counted
            // twice.
            canCheckRubbishEquip = true;
            Platform.Timers.After(2, CheckRubbishEquip, Main.Session);
        }
        goodsUpdate++;
        GoodsView.Instance.UpdateBagUseInfo();
        var touched = Touched.None;
        bool[] flags = new bool[FlagCount];
        foreach (var goods in goodsInfo)
        {
            var item = ItemRules.RowOf(goods);
            touched |= Tickets(goods.goodsId);
            if (item?.Kind == ItemKind.Talent) touched |= Touched.Talent;
            if (AllDic.TryGetValue(goods.id, out var old))
            {
                // A changed record is taken out and put in again, which corrects the sums and
                // dictionaries together: a stack going from 5 to 8 first takes 5 off, then adds 8.
                // With a count of 0 it stays out.
                RemoveGoods(goods.id);
                if (goods.count != 0)
                {
                    AddGoods(goods);
                    // A stack that shrank or kept its count is not offered for use.
                    if (old.count < goods.count && !isSort) ShowMindUseItem(item, goods);
                }
                else DataUpdateWithParam(UPDATE_GOODS, goods.id);
                Trace("GoodsMode_200", goods);
            }
            else if (goods.count != 0)
            {
                AddGoods(goods);
                Trace("GoodsMode_300", goods);
                if (!isSort) Welcome(item, goods);
            }
            // Must follow AddGoods, because RemoveGoods has just forgotten the store of a changed
            // record, and DropUnlisted relies on it.
            if (goods.count != 0) reposOf[goods.id] = repos;
            // Records with a count of 0 set their flag too, since a loss can change the same
            // checks as a gain.
            UpdateFlagsFunc(Kind(goods), flags, goods);
        }
        // Comes after the loop, so that OfferLevelCards finds the new cards in the bag.
        UpdateLevelCards(goodsInfo);
        ExchangeMode.Instance.UpdateActivityHHHd();
        BloodMode.Instance.UpdateTalentTips(touched.HasFlag(Touched.Talent));
        BloodMode.Instance.CanUpdateTalentSkill(-1);
        UpdateTickets(touched);
        StarEquipMode.Instance.needCheckTime = true;
        checkOtherModeUpdate(flags);
        DataUpdate(UPDATE_GOODS);
        CheckCanUseGoods();
        FightElfMode.Instance.needCheckStrengthen = true;
        FightElfMode.Instance.needChecnCombine = true;
        FightElfMode.Instance.needCheckStone = true;
        MountMode.Instance.OnGoodsChanged();
        SkillMode.Instance.ChangeCheckState();
        SynthesisMode.Instance.OnGoodsChanged();
        TeilTavernModel.Instance.OnGoodsUpdate();
        ClosetMode.Instance.OnGoodsUpdate();
        // One request after the loop serves all new pieces. UpdateEquipFight hands each to
        // CheckBetterEquip when its answer comes, then takes it out of newEquip.
        if (newEquip.Count > 0) UpdateAllEquipFight(false);
    }

    /// <summary>The next list of this store is all of it: what was spent while the line was cut must not stay.</summary>
    public void AwaitWhole(byte repos) => awaited.Add(repos);

    /// <summary>For who keeps a store of its own: whether this is the whole of it, which was asked for.</summary>
    public bool TakeWhole(byte repos) => awaited.Remove(repos);

    /// <summary>A whole list replaces its own store, and no other.</summary>
    void DropUnlisted(List<PGoods> whole, byte repos)
    {
        // A record with a count of 0 still counts as listed; the loop in UpdateGoodsInfo removes
        // it and tells of it.
        HashSet<uint> listed = [.. whole.Select(goods => goods.id)];
        // Walks a copy of the keys, since RemoveGoods changes AllDic. A record with no store noted
        // is taken to belong to GOODS_REPOS.
        foreach (uint id in AllDic.Keys.ToArray())
            if (reposOf.GetValueOrDefault(id, GOODS_REPOS) == repos && !listed.Contains(id)) RemoveGoods(id);
    }

    /// <summary>Something new: perhaps better than what is worn, perhaps to be used at once.</summary>
    void Welcome(SysItemVo? item, PGoods goods)
    {
        if (GoodsConst.IsEquip(goods.goodsId))
            switch ((EquipType?)EquipRow(goods)?.type)
            {
                // Common pieces wait until the server has worked out the power with them on; the
                // other types are checked at once. A piece without a row matches no case.
                case EquipType.Common: newEquip.Add(goods); break;
                case EquipType.WingEquip: EquipPutOnMode.Instance.CheckBetterWingEquip(goods); break;
                case EquipType.BloodEquip: EquipPutOnMode.Instance.CheckBetterBloodEquip(goods); break;
                case EquipType.StarEquip: EquipPutOnMode.Instance.CheckBetterStarEquip(goods); break;
                case EquipType.ElfEquip: EquipPutOnMode.Instance.CheckBetterElfEquip(goods); break;
                case EquipType.Badge: EquipPutOnMode.Instance.CheckBetterBadgeEquip(goods); break;
            }
        else if (GoodsConst.IsMonsterBook(goods.goodsId) && item?.subtype != 2) MonsterBookPutOnMode.Instance.CheckIsBetterBook(goods);
        // Equipment comes through here too, but ShowMindUseItem turns it away, as it does goods
        // without a row.
        ShowMindUseItem(item, goods);
    }

    public void DeleteGoods(List<uint> ids, byte repos)
    {
        goodsUpdate++;
        // The store only decides whether the list is heeded; the numbers are looked up among all
        // records.
        if (repos is not (GOODS_REPOS or CHIP_REPOS or GEM_BAG_REPOS or EQUIP_BAG_REPOS or GEM_BOOK_REPOS) || ids.Count == 0) return;
        var touched = Touched.None;
        bool[] flags = new bool[FlagCount];
        bool removed = false;
        foreach (uint id in ids)
        {
            // The list carries only numbers, so the record is fetched before it is removed. A
            // number listed twice is skipped the second time.
            if (!AllDic.TryGetValue(id, out var goods)) continue;
            touched |= Tickets(goods.goodsId);
            Trace("GoodsMode_400", goods);
            RemoveGoods(id);
            UpdateFlagsFunc(Kind(goods), flags, goods);
            removed = true;
            DataUpdateWithParam(UPDATE_GOODS, id);
        }
        if (removed)
        {
            DataUpdate(UPDATE_GOODS);
            checkOtherModeUpdate(flags);
            CheckCanUseGoods();
        }
        // From here on the steps run even if no listed number was known.
        MountMode.Instance.OnGoodsChanged();
        UpdateTickets(touched);
        SynthesisMode.Instance.OnGoodsChanged();
        TeilTavernModel.Instance.OnGoodsUpdate();
        ClosetMode.Instance.OnGoodsUpdate();
    }

    void UpdateFlagsFunc(GoodsType kind, bool[] flags, PGoods goods)
    {
        // Kinds that share a place share what follows: Equip and Other both set 6, which makes
        // wings, mounts and pets check their tips again. A kind not named here sets nothing.
        int? flag = kind switch
        {
            GoodsType.Material => MaterialFlag,
            GoodsType.Gem => GemFlag,
            GoodsType.Medicine => 4,
            GoodsType.GiftBag or GoodsType.Recovery or GoodsType.Consumable => 5,
            GoodsType.Other or GoodsType.Equip => GrowthFlag,
            GoodsType.BossHunPo => 7,
            GoodsType.Debris => DebrisFlag,
            GoodsType.WingEquip => 9,
            GoodsType.Book => 10,
            _ => null,
        };
        if (flag is { } place) flags[place] = true;
    }

    /// <summary>
    /// Joined with | because one id may match more than one ticket.
    /// </summary>
    static Touched Tickets(uint goodsId) =>
        (goodsId == DarkBossModel.Instance.GetCostGoodId() ? Touched.BossTicket : 0) |
        (goodsId == WorldLeaderMode.Instance.GetGoodsId() ? Touched.LeaderTicket : 0) |
        (goodsId == GoodsConst.ExpCopyItem ? Touched.DungeonTicket : 0);

    static void UpdateTickets(Touched touched)
    {
        // All three are called each time, with false for a ticket that was not touched.
        DarkBossModel.Instance.UpdateCostItemNum(touched.HasFlag(Touched.BossTicket));
        WorldLeaderMode.Instance.UpdateCostItemNum(touched.HasFlag(Touched.LeaderTicket));
        CopyMode.Instance.UpdateCostItemNum(touched.HasFlag(Touched.DungeonTicket));
    }

    void checkOtherModeUpdate(bool[] flags)
    {
        // However many records set a flag, it acts once: ten gems in one list raise a single
        // UPDATE_RUNE.
        if (flags[GemFlag]) DataUpdate(UPDATE_RUNE);
        if (flags[MaterialFlag])
        {
            ForgeMode.Instance.CalulateHHHD();
            DataUpdate(UPDATE_GRID);
        }
        if (flags[GrowthFlag])
        {
            WingMode.Instance.NeedReCheckTips = true;
            MountMode.Instance.NeedReCheckTips = true;
            PetMode.Instance.NeedReCheckTips = true;
            AlchemyMode.Instance.ChangeCheckState();
            GodHeadMode.Instance.UpdateSublimeHhhds();
        }
        if (flags[DebrisFlag]) WingMode.Instance.NeedReCheckTips = true;
    }
}
