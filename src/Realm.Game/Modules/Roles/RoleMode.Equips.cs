/*
 * Keeps the equipment of the player, and of the player looked at last, and answers questions about
 * it. Messages come in through the Update methods and deleteEquip, which merge them by goods id or
 * slot and then notify through DataUpdate or GoodsMode. Set numbers of messages go through Key on
 * the way in, while the question methods expect numbers from 0. Changes of worn pieces can also
 * announce a completed suit and rebuild the player's equipment skills. Some lists are taken over
 * from the messages without copying, so a message must not be changed afterwards.
 */
namespace Realm.Game.Modules.Roles;

// What the player wears, set by set. Replies count sets from 1, these collections from 0.
public sealed partial class RoleMode
{
    /// <summary>
    /// Values of repos, the store that a message speaks of. GetCurEquipSetList also accepts Star,
    /// Elf and Inherited in place of a set number.
    /// </summary>
    const byte Worn = 2, Star = 25, Elf = 26, Inherited = 28, Badge = 31;
    const int WeaponSlot = 1;
    const int BadgeSuit = 7;
    const int BadgeFunction = 639, SecondSlotsFunction = 530;

    int allLevels;
    public static int StrengtheAllLvl { get => Instance.allLevels; set => Instance.allLevels = value; }

    public byte curSet;
    public readonly Dictionary<byte, List<PGoods>> dicEquipt = [];
    public readonly Dictionary<byte, List<PEquipPos>> dicEquipPos = [];
    public readonly Dictionary<byte, List<PGoods>> dicBadgeEquipt = [];
    public readonly List<PGoods> starEquip = [];
    public readonly List<PGoods> elfEquip = [];
    public readonly List<PGoods> ChuanSEquip = [];
    public readonly Dictionary<int, bool> equip2PosOpenDic = [];
    /// <summary>
    /// The sum of stren for each set. UpdateEquipInfo rebuilds it together with StrengtheAllLvl,
    /// which is the sum over all sets.
    /// </summary>
    public readonly Dictionary<byte, int> dicStrengtheLvl = [];
    public bool m_isWeapon;

    // The same of the player who was looked at last.
    public readonly Dictionary<byte, List<PGoods>> otherDicEquipt = [];
    public readonly Dictionary<byte, List<PEquipPos>> otherDicEquipPos = [];
    public readonly Dictionary<byte, List<PGoods>> otherDicBadgeEquipt = [];
    public readonly Dictionary<byte, List<PGoods>> otherDeedList = [];
    public readonly Dictionary<byte, List<PGoods>> otherGuarderList = [];
    public List<PGoods> otherDicChuanSEquipt = [];
    public readonly List<PGoods> otherBloodList = [];
    public readonly List<PGoods> otherStarList = [];

    /// <summary>
    /// Turns set 1 of a message into key 0. Set 0 wraps round to 255 instead of raising an
    /// overflow.
    /// </summary>
    static byte Key(byte set) => unchecked((byte)(set - 1));

    public void SGetEquipPosList() => Send(Module_14.write_14_2(0, 0));

    // ---- what the server told

    public void UpdateEquipInfo(SmeltGetEquipInfoMsg_14_2 msg)
    {
        // A set that is not known yet takes over the list of the message. For a known one, the
        // slots in the message replace those with the same pos, and the others stay.
        if (dicEquipPos.TryGetValue(Key(msg.set), out var slots))
            foreach (var slot in msg.info)
            {
                int old = slots.FindIndex(held => held.pos == slot.pos);
                if (old >= 0) slots.RemoveAt(old);
                slots.Add(slot);
            }
        else dicEquipPos.Add(Key(msg.set), msg.info);

        // The sums are counted anew from all sets, because a replaced slot no longer tells what it
        // added before. Levels 3 and 5 in set 0 and 4 in set 1 give 8 and 4, and 12 for all.
        StrengtheAllLvl = 0;
        dicStrengtheLvl.Clear();
        foreach (var (set, all) in dicEquipPos)
        {
            int sum = 0;
            foreach (var slot in all) sum += slot.stren;
            dicStrengtheLvl.Add(set, sum);
            StrengtheAllLvl += sum;
        }
        DataUpdate(UPDATE_EQUIP);
    }

    public void UpdateEquipsInfo(List<PGoods> equipsInfo, byte repos)
    {
        // Handles three stores and ignores the others. The lists are merged before GoodsMode
        // notifies, so its listeners read the new state.
        switch (repos)
        {
            case Inherited:
                Merge(ChuanSEquip, equipsInfo, repos);
                GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_CHUANS_EQUIP);
                break;
            case Elf:
                Merge(elfEquip, equipsInfo, repos);
                GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_ELF_EQUIP);
                RecheckElves();
                break;
            case Star:
                Merge(starEquip, equipsInfo, repos);
                GoodsMode.Instance.DataUpdate(GoodsMode.UPDATE_STER_EQUIP);
                break;
        }
    }

    static void Merge(List<PGoods> held, List<PGoods> changed, byte repos)
    {
        // What went while the line was cut is not in it.
        if (GoodsMode.Instance.TakeWhole(repos)) held.Clear();
        // An empty list takes the pieces as they come, since there is nothing to replace.
        if (held.Count == 0)
        {
            held.AddRange(changed);
            return;
        }
        foreach (var goods in changed)
        {
            int old = held.FindIndex(one => one.id == goods.id);
            if (old >= 0) held.RemoveAt(old);
            // A count of 0 means that the piece is gone: the old entry has been dropped and
            // nothing takes its place. A changed piece moves to the end of the list.
            if (goods.count != 0) held.Add(goods);
        }
    }

    static void RecheckElves()
    {
        FightElfMode.Instance.needCheckStrengthen = true;
        FightElfMode.Instance.needCheckSkillUp = true;
        FightElfMode.Instance.needChecnCombine = true;
    }

    public void deleteEquip(GoodsDeleteMsg_5_2 msg)
    {
        // A set that is not known gives an empty list, so nothing is removed but the listeners are
        // still told. A store that is not known gives null and ends the call without a notice.
        var held = msg.repos switch
        {
            Worn => dicEquipt.GetValueOrDefault(Key(msg.set)) ?? [],
            Badge => dicBadgeEquipt.GetValueOrDefault(Key(msg.set)) ?? [],
            Star => starEquip,
            Elf => elfEquip,
            Inherited => ChuanSEquip,
            _ => null,
        };
        if (held == null) return;
        held.RemoveAll(goods => msg.id.Contains(goods.id));
        if (msg.repos == Elf) RecheckElves();
        // A piece that is taken off takes its skill along.
        if (msg.repos is Worn or Inherited) UpdateEquipSkillList();
        else DataUpdate(UPDATE_EQUIP);
    }

    public void UpdateRoleEquipt(GoodsNormalEquipInfoMsg_5_56 msg)
    {
        msg.goodsInfo.StableSort(CompareByIdFunc);
        // Stays 0 when a set arrives for the first time, so clothes that were already worn do not
        // announce their suit.
        uint checkSuitId = 0;
        if (dicEquipt.TryGetValue(Key(msg.set), out var held))
            foreach (var goods in msg.goodsInfo)
            {
                int at = held.FindIndex(one => one.id == goods.id);
                // A piece that has just become part of a suit counts like a new one.
                checkSuitId = at < 0 || held[at].trans == 0 ? goods.trans : 0;
                if (at >= 0) held.RemoveAt(at);
                held.Add(goods);
            }
        else dicEquipt.Add(Key(msg.set), msg.goodsInfo);
        // Must follow the merge, because it counts the pieces that dicEquipt now holds.
        CheckSuitAction(checkSuitId);
        UpdateEquipSkillList();
        EquipStarMode.Instance.NeedCheckEquipStar = true;
        DataUpdate(UPDATE_EQUIP);
    }

    public void UpdateBadgeEquipt(GoodsMagicJewelryInfoMsg_5_63 msg)
    {
        msg.goodsInfo.StableSort(CompareByIdFunc);
        uint checkSuitId = 0;
        // Becomes true when a held piece comes back with the same id and the same goodsId, which
        // means that only its values have changed. From then on the message yields suit id 0, and
        // no suit is announced for it.
        bool refreshed = false;
        if (dicBadgeEquipt.TryGetValue(Key(msg.set), out var held))
            foreach (var goods in msg.goodsInfo)
            {
                int at = held.FindIndex(one => one.id == goods.id);
                if (at >= 0)
                {
                    refreshed |= held[at].goodsId == goods.goodsId;
                    held.RemoveAt(at);
                }
                held.Add(goods);
                checkSuitId = refreshed ? 0 : (uint)(BaseDataMgr.instance.getEquipVo(goods.goodsId)?.suit_id ?? 0);
            }
        else dicBadgeEquipt.Add(Key(msg.set), msg.goodsInfo);
        SynthesisMode.Instance.OnGoodsChanged();
        // Counts what is worn, so it follows the merge, and it takes the set number from 0 and not
        // the one of the message.
        CheckBadgeSuitAction(checkSuitId, Key(msg.set));
        DataUpdate(UPDATE_EQUIP);
        GoodsMode.Instance.UpdateBadgeEquip();
    }

    public static int CompareByIdFunc(PGoods left, PGoods right) => left.id.CompareTo(right.id);

    public void UpdateOtherEquips(List<PNormalEquip> equipList)
    {
        // Emptied first, because the next player may have fewer sets and would otherwise show some
        // of the previous player's.
        otherDicBadgeEquipt.Clear();
        otherDicEquipt.Clear();
        otherDicEquipPos.Clear();
        otherDeedList.Clear();
        otherGuarderList.Clear();
        foreach (var set in equipList)
        {
            // Assigned by index, so a set number that occurs twice keeps its last entry, where Add
            // would throw.
            otherDicBadgeEquipt[Key(set.set)] = set.magicJewelry;
            otherDicEquipt[Key(set.set)] = set.goodsList;
            otherDicEquipPos[Key(set.set)] = set.equipPos;
            otherDeedList[Key(set.set)] = set.deed;
            otherGuarderList[Key(set.set)] = set.guarder;
        }
        DataUpdate(UPDATE_OTHER_EQUIP);
    }

    public void UpdateChuanSEquip(List<PGoods> goodsList) => otherDicChuanSEquipt = goodsList;

    // ---- what follows from what is worn

    /// <summary>Tells the player that a suit has become stronger.</summary>
    public void CheckSuitAction(uint checkSuitId)
    {
        // Id 0 means that no piece calls for a check; an id without a row ends here too.
        if (checkSuitId == 0 || BaseDataMgr.instance.GetDataById<SysEquipSuit>(checkSuitId) is not { } suit) return;
        // Counts the pieces in the set numbered suit.transfer whose own suit has the same
        // transfer. Pieces of different suits with one transfer therefore count together.
        int count = 0;
        foreach (var goods in dicEquipt.GetValueOrDefault((byte)suit.transfer) ?? [])
            if (goods.trans != 0 && BaseDataMgr.instance.GetDataById<SysEquipSuit>(goods.trans)?.transfer == suit.transfer) count++;
        // Only an exact step is announced: with steps 2, 4 and 6, four pieces are told and five
        // are not. Passing this test also proves that suit_num has a last element to show.
        if (!suit.suit_num.Contains(count)) return;
        if (DelayShows == DelayShowsType.none) EquipSuitEnoughTipsView.Instance.OpenView(suit.name, count, suit.suit_num[^1]);
        else if (DelayShows == DelayShowsType.SynthesisTips)
            SynthesisTips.Instance.closedCallback += () =>
            {
                // Runs when SynthesisTips closes. It shows the count taken when the piece arrived
                // and then ends the delay, so that later suits are announced at once.
                EquipSuitEnoughTipsView.Instance.OpenView(suit.name, count, suit.suit_num[^1]);
                DelayShows = DelayShowsType.none;
            };
    }

    public void CheckBadgeSuitAction(uint checkSuitId, byte set)
    {
        if (checkSuitId == 0) return;
        if (BaseDataMgr.instance.GetItem<SysSuitAttVo>(suit => suit.type == BadgeSuit && suit.suit == checkSuitId) is not { } suit) return;
        var worn = dicBadgeEquipt.GetValueOrDefault(set) ?? [];
        // Goes through the pieces the suit is made of, not through the worn badges, so two equal
        // badges count once. The first number of each row is the goodsId; empty rows are skipped.
        int count = suit.compose.Count(piece => piece.Length > 0 && worn.Exists(goods => goods.goodsId == piece[0]));
        // Unlike CheckSuitAction, this announces the complete suit and no steps on the way.
        if (count != suit.num) return;
        float delay = 0;
        if (SynthesisView.Instance.IsOpened)
        {
            FightVUpView.vpT = 2;
            // An open synthesis window gets 1.5 seconds before the tip appears; otherwise the
            // delay is 0.
            delay = 1.5f;
        }
        Platform.Timers.After(delay, () => EquipSuitEnoughTipsView.Instance.OpenView(suit.name, count, (int)suit.num), Main.Session);
    }

    /// <summary>
    /// Notifies UPDATE_EQUIP itself, which is why deleteEquip does so only on its other branch. The
    /// skills come from all worn sets and the inherited pieces, not from badges, stars or elves.
    /// </summary>
    public void UpdateEquipSkillList()
    {
        var skills = MeVo.instance.equipSkillList;
        // Remembered before the list is cleared, so that the figure's passive skills are also set
        // up anew when the last skill goes. With none before and none after, the figure is left
        // alone.
        bool hadSkills = skills.Count > 0;
        skills.Clear();
        foreach (var set in dicEquipt.Values) Collect(set);
        Collect(ChuanSEquip);
        DataUpdate(UPDATE_EQUIP);
        if (hadSkills || skills.Count > 0) AppMap.Instance.me?.InitPassiveSkill();

        void Collect(List<PGoods> worn)
        {
            foreach (var goods in worn)
                if (VoUtils.GetEquiptSkillID(goods) is > 0 and var skill) skills.Add((uint)skill);
        }
    }

    public void UpdateEquip2PosOpenDic()
    {
        equip2PosOpenDic.Clear();
        // A slot is open from its level on: with lvl 100, level 99 gives false and 100 gives true.
        // The result holds for the level at the time of the call, so it has to be rebuilt after a
        // change.
        foreach (var slot in BaseDataMgr.instance.GetDataListByType<SysEquipOpenTwo>())
            equip2PosOpenDic[(int)slot.id] = MeVo.instance.Level >= slot.lvl;
    }

    // ---- questions

    /// <summary>The pieces of a set; for most kinds the list that is kept here, to be read only.</summary>
    public List<PGoods> GetCurEquipSetList(byte set, bool sort = false, bool isRoleEquip = false, bool isBadgeEquip = false)
    {
        // The flags go before the number: isRoleEquip wins over isBadgeEquip, and Star, Elf and
        // Inherited are recognised only if both are false. Inherited gives a copy; the other known
        // kinds give the list kept here.
        var list = (isRoleEquip, isBadgeEquip, set) switch
        {
            (true, _, _) => dicEquipt.GetValueOrDefault(set) ?? [],
            (_, true, _) => dicBadgeEquipt.GetValueOrDefault(set) ?? [],
            (_, _, Inherited) => [.. ChuanSEquip],
            (_, _, Elf) => elfEquip,
            (_, _, Star) => starEquip,
            _ => [],
        };
        // Sorts in place, so except for Inherited the order of the kept list changes as well.
        if (sort) list.StableSort(GameUtils.SortEquipListByPos);
        return list;
    }

    public List<PEquipPos> GetEquipsInfo(byte set) => dicEquipPos.GetValueOrDefault(set) ?? [];

    /// <summary>
    /// The two ways of finding nothing differ: an unknown set gives a blank PEquipPos, while a
    /// known set without that slot gives null.
    /// </summary>
    public PEquipPos? GetEquipPos(byte set, byte pos) =>
        dicEquipPos.TryGetValue(set, out var slots) ? slots.Find(slot => slot.pos == pos) : new PEquipPos();

    /// <summary>
    /// Searches the worn sets first, then the inherited pieces, then the badges. Star and elf
    /// pieces are not searched.
    /// </summary>
    public PGoods? getEquipById(uint id)
    {
        foreach (var set in dicEquipt.Values)
            if (set.Find(goods => goods.id == id) is { } worn) return worn;
        if (ChuanSEquip.Find(goods => goods.id == id) is { } inherited) return inherited;
        foreach (var set in dicBadgeEquipt.Values)
            if (set.Find(goods => goods.id == id) is { } badge) return badge;
        return null;
    }

    public PGoods? getEquipByPos(uint pos, int set) => dicEquipt.GetValueOrDefault((byte)set)?.Find(goods => goods.pos == pos);
    public PGoods? getBadgeEquipByPos(uint pos, int set) => dicBadgeEquipt.GetValueOrDefault((byte)set)?.Find(goods => goods.pos == pos);
    public PGoods? getChuanSEquipByPos(uint pos) => ChuanSEquip.Find(goods => goods.pos == pos);

    /// <summary>
    /// Looks at set 0 alone and leaves out fashion and pieces without equip data. The result is a
    /// new list, which the caller may change.
    /// </summary>
    public List<PGoods> getCommonEquipList() =>
        dicEquipt.GetValueOrDefault((byte)0)?.FindAll(goods =>
            !GoodsConst.isFashion(goods.goodsId) && goods.equip is [var equip, ..] && GoodsConst.IsCommonEquip(equip.pos)) ?? [];

    /// <summary>Whether a badge would be better than the one that is worn in its place.</summary>
    public bool IsShowUptipsByBadge(PGoods goods)
    {
        if (!GoodsConst.IsEquip(goods.goodsId) || BaseDataMgr.instance.getEquipVo(goods.goodsId) is not { } equip) return false;
        // An empty place makes every badge an improvement. Otherwise the power must be greater,
        // and equal power is not enough; a badge without equip data counts as 0.
        return getBadgeEquipByPos((uint)equip.pos, equip.transfer) is not { } worn || Power(worn) < Power(goods);

        static uint Power(PGoods goods) => goods.equip is [var equip, ..] ? equip.fightPoint : 0;
    }

    public bool IsBadgeOpened(bool showLog) => OpenLevelLimitManager.CheckOpenState(BadgeFunction, showLog);
    public bool Equip2OpenState(bool showLog) => OpenLevelLimitManager.CheckOpenState(SecondSlotsFunction, showLog);
    /// <summary>
    /// A position without an entry counts as open, so only those listed in SysEquipOpenTwo can be
    /// closed.
    /// </summary>
    public bool IsEquip2PosOpened(int pos) => equip2PosOpenDic.GetValueOrDefault(pos, true);
    public int Equip2PosOpenLv(int pos) => (int)(BaseDataMgr.instance.GetDataById<SysEquipOpenTwo>(pos)?.lvl ?? 0);
    public bool IsWeapon() => true;
    public static bool Check(List<PGoods> equipsInfo) => equipsInfo.Count > 6;

    /// <summary>The goods whose weapon the player shows.</summary>
    public uint GetWeaponId()
    {
        if (getChuanSEquipByPos(WeaponSlot) is { } inherited) return inherited.goodsId;
        // An inherited weapon has gone first. After that the search runs from the set of the
        // current job change level down to 0: at level 2, a set 2 without a weapon falls back to
        // set 1, then to set 0. With no weapon anywhere the result is 0.
        for (int set = MeVo.instance.ChangeJobLevel; set >= 0; set--)
            if (getEquipByPos(WeaponSlot, set) is { } worn) return worn.goodsId;
        return 0;
    }
}
