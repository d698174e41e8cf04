/*
 * Sends the bag's requests and keeps the small state that their answers need. NetListener has to
 * run first, as it binds the command numbers to the Fun methods that take the answers. A request
 * may leave notes before it goes out: RememberUse stores what is being used, ReqSort raises flags,
 * and RequestGoodsInfo tells a model to expect a whole store. Potions on some maps go another way:
 * CopyUseGoods notes them and UseEatGoods applies them on the client.
 */
namespace Realm.Game.Modules.Bag;

/// <summary>Server traffic of the bag. Requests change nothing here; the bag changes when the server lists it.</summary>
public sealed partial class GoodsControl : BaseControl<GoodsControl>
{
    const uint SlotKey = GoodsConst.UNLOCKITEM, DungeonTicket = GoodsConst.ExpCopyItem;

    /// <summary>
    /// Record id to goods id of potions in use. CopyUseGoods fills it and UseEatGoods takes entries
    /// out once the server has accepted the use.
    /// </summary>
    readonly Dictionary<uint, uint> m_UseGoodsList = [];

    /// <summary>Records that the player has seen: the others are marked as new.</summary>
    public readonly List<uint> HasGoodsInfo = [];
    /// <summary>
    /// It is 1 until a listing of the bag has filled HasGoodsInfo, then 2; Fun_5_1 makes the step.
    /// </summary>
    public int Changenum = 1;
    public bool isFirstUpdateGoodsInfo = true;
    public uint bagCD;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_2, Fun_5_2);
        AppNet.main.addCMD(CMD.CMD_5_3, Fun_5_3);
        AppNet.main.addCMD(CMD.CMD_5_4, Fun_5_4);
        AppNet.main.addCMD(CMD.CMD_5_5, Fun_5_5);
        AppNet.main.addCMD(CMD.CMD_5_8, Fun_5_8);
        AppNet.main.addCMD(CMD.CMD_5_12, Fun_5_12);
        AppNet.main.addCMD(CMD.CMD_5_16, Fun_5_16);
        AppNet.main.addCMD(CMD.CMD_5_17, Fun_5_17);
        AppNet.main.addCMD(CMD.CMD_5_21, Fun_5_21);
        AppNet.main.addCMD(CMD.CMD_5_25, Fun_5_25);
        AppNet.main.addCMD(CMD.CMD_5_26, Fun_5_26);
        AppNet.main.addCMD(CMD.CMD_5_28, Fun_5_28);
        AppNet.main.addCMD(CMD.CMD_5_32, Fun_5_32);
        AppNet.main.addCMD(CMD.CMD_5_33, Fun_5_33);
        AppNet.main.addCMD(CMD.CMD_5_35, Fun_5_35);
        AppNet.main.addCMD(CMD.CMD_5_46, Fun_5_46);
        AppNet.main.addCMD(CMD.CMD_5_47, Fun_5_47);
        AppNet.main.addCMD(CMD.CMD_5_48, Fun_5_48);
        AppNet.main.addCMD(CMD.CMD_5_49, Fun_5_49);
        AppNet.main.addCMD(CMD.CMD_5_50, Fun_5_50);
        AppNet.main.addCMD(CMD.CMD_5_51, Fun_5_51);
        AppNet.main.addCMD(CMD.CMD_5_56, Fun_5_56);
        AppNet.main.addCMD(CMD.CMD_5_61, Fun_5_61);
        AppNet.main.addCMD(CMD.CMD_5_62, Fun_5_62);
        AppNet.main.addCMD(CMD.CMD_5_63, Fun_5_63);
        AppNet.main.addCMD(CMD.CMD_5_42, Fun_5_42);
    }

    // ---- requests

    public void RequestGoodsInfo(byte repos)
    {
        // After a new connection nobody answers a tidying that was asked for on the old one.
        if (repos == GoodsMode.GOODS_REPOS) GetItemView.CanNotOpen = GoodsMode.Instance.isSort = false;
        // The model is told before the request is sent, so that it already waits when the list
        // arrives. Stores that neither of the first two tests claims belong to GoodsMode.
        if (repos == GoodsConst.REPOS_YULING) YuLingModel.Instance.AwaitWhole();
        else if (WarehouseMode.Holds(repos)) WarehouseMode.Instance.AwaitWhole(repos);
        else GoodsMode.Instance.AwaitWhole(repos);
        Send(Module_5.write_5_1(repos));
    }

    public void UseGoods(uint id, string name, bool waits = false)
    {
        RememberUse(id, 1);
        Ask(Module_5.write_5_3(id, name), waits: waits);
    }

    public void UseGoodsMany(uint id, ushort count)
    {
        RememberUse(id, count);
        Ask(Module_5.write_5_4(id, count), waits: true);
    }

    /// <summary>
    /// The answer's text needs the count and the goods id, so both are stored before the request
    /// goes out; by the time of the answer the record itself may be used up. A second use
    /// overwrites the first.
    /// </summary>
    static void RememberUse(uint id, int count)
    {
        GoodsMode.Instance.currentGoodsUseCount = count;
        GoodsMode.Instance.currentGoodsGoodsid = GoodsMode.Instance.GetGoodsIdInPos(id);
    }

    public void combineGoods(uint goodsId, ushort num, bool isBind) => Ask(Module_5.write_5_8(goodsId, num, isBind));
    public void RequestQuicklyBuy(uint goodsId, ushort num) => Send(Module_5.write_5_12(goodsId, num));
    public void OpenBagItem(int type, byte num) => Send(Module_5.write_5_16((byte)type, num));

    /// <summary>Tidies a store; the server answers with the whole of it.</summary>
    public void ReqSort(int repos)
    {
        // Fun_5_17 lowers both flags when the answer comes, and RequestGoodsInfo does so when the
        // bag is asked for again. Tidying REPOS_STORE leaves isSort alone.
        GetItemView.CanNotOpen = true;
        if (repos != GoodsConst.REPOS_STORE) GoodsMode.Instance.isSort = true;
        Send(Module_5.write_5_17((byte)repos));
    }

    /// <summary>
    /// The message takes the two ids in the opposite order. Both are uint, so the compiler would
    /// not notice a mix-up.
    /// </summary>
    public void SelectGiftOpen(uint goodsId, uint id) => Ask(Module_5.write_5_25(id, goodsId), waits: true);
    public void RequestGiftContent(uint goodsId) => Fetch(Module_5.write_5_26(goodsId));
    public void FixAllEquip() => Send(Module_5.write_5_30(0, GoodsMode.EQUIP_REPOS, 1));
    public void UseDrawGift(uint id) => Send(Module_5.write_5_31(id));
    public void GetDrawGift() => Send(Module_5.write_5_32());
    public void Sen_5_33(byte repos, List<uint> ids) => Send(Module_5.write_5_33(repos, ids));
    public void Sen_5_42(uint id, List<PKeyValue> goods) => Send(Module_5.write_5_42(id, goods));
    public void RemoveAuction(uint id) => Send(Module_5.write_5_46(id));

    public void Sen_5_47(uint id)
    {
        // Only putting on is tied to the function being open; taking off in Sen_5_48 is sent
        // without this check.
        if (OpenLevelLimitManager.CheckOpenState(Function.StarMarks, isShowTips: true)) Send(Module_5.write_5_47(id));
    }

    public void Sen_5_48(uint id) => Send(Module_5.write_5_48(id));
    public void Send_5_49() => Send(Module_5.write_5_49());
    public void Sen_5_50(uint id) => Send(Module_5.write_5_50(id));
    public void Sen_5_51(uint id) => Send(Module_5.write_5_51(id));
    public void Sen_5_56(byte set) => Send(Module_5.write_5_56(set));
    public void Sen_5_61(uint id) => Send(Module_5.write_5_61(id));
    public void Sen_5_62(uint id) => Send(Module_5.write_5_62(id));
    public void Sen_5_63(byte set) => Send(Module_5.write_5_63(set));

    /// <summary>The player clicked a closed cell: offers to open all up to it, as far as there are keys.</summary>
    public void ReqUnLockBag(int pos)
    {
        // Positions count from 1: with 40 open cells, a click on cell 43 needs 3 keys, and cell 40
        // or below is already open.
        int need = pos - GoodsMode.Instance.capacity;
        if (need <= 0) return;
        int have = (int)GoodsMode.Instance.getGoodsCountInBag(SlotKey);
        if (have == 0)
        {
            GoodsGuideToGetView.Instance.OpenTheView(SlotKey, null);
            return;
        }
        string key = BaseDataMgr.instance.GetDataById<SysItemVo>(SlotKey)?.name ?? "";
        string text = have < need
            ? Word("GoodsControl_2600", have, key, have)
            : Word("GoodsControl_2700", need, need, key);
        // With 2 keys for 5 cells the offer names 2 and opens 2; with 9 keys for 5 cells it opens
        // 5. The numbers are those of the moment of asking.
        ConfirmMgr.Instance.ShowOkCancelAlert(text, "OK_CANCEL", () => OpenBagItem(GoodsMode.GOODS_REPOS, (byte)Math.Min(have, need)));
    }

    // ---- potions on maps where the client keeps its own strength

    public void CopyUseGoods(uint id, uint goodid)
    {
        if (!MapParser.Instance.NeedSyn) m_UseGoodsList[id] = goodid;
    }

    /// <summary>
    /// Where NeedSyn holds, the client does not reckon strength itself and old notes are dropped.
    /// Elsewhere the note is taken out even if the goods turn out not to be SUN_MEDICINE, so a use
    /// counts once.
    /// </summary>
    public void UseEatGoods(uint id)
    {
        if (MapParser.Instance.NeedSyn)
        {
            m_UseGoodsList.Clear();
            return;
        }
        if (!m_UseGoodsList.Remove(id, out uint goodsId) || goodsId != GoodsConst.SUN_MEDICINE) return;
        // [attribute, amount, ten-thousandths of the full strength, cooldown]
        if (ItemRules.Numbers(BaseDataMgr.instance.getGoodsVo(goodsId)?.value) is not [_, _, var share, ..]) return;
        var me = MeVo.instance;
        // A share of 2500 with a full strength of 8000 gives 2000; from 7000 that would be 9000,
        // so it stops at 8000. The cast cuts off fractions.
        me.CurHp = Math.Min(me.Hp, me.CurHp + (ulong)(me.Hp * (share / 10000.0)));
    }
}
