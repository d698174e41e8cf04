namespace Realm.Game.Modules.Strengthening;

/// <summary>
/// Where equipment can grow now: for each tab of <see cref="AlchemyView"/>, and there for each set. It is worked out when it is asked for
/// after a change.
/// </summary>
public sealed class AlchemyMode : BaseMode<AlchemyMode>
{
    /// <summary>The red dots were worked out anew, or somebody wants them looked at again.</summary>
    public const int CheckHhhd = 1;

    const int TopQuality = 3, StarDigits = 100;

    public bool StrengthShowTip, RefineShowTip, UpEquipTips, AwakenTips, UpQualityTips;

    bool _ShowTips, _isShowRefineQiPao;

    /// <summary>What was worked out last may be wrong by now.</summary>
    public bool CheackShowTips { get; private set; } = true;
    public bool NeedReCheckRefine { get; set; }

    // By set.
    public readonly Dictionary<byte, bool> StrengthHHHd = [], RefineHHHd = [], showEquip1Tips = [], showAwakenTips = [], UpQualityHHHd = [];

    public override bool ShowTips
    {
        get
        {
            if (!CheackShowTips) return _ShowTips;
            CheackShowTips = false;
            StrengthShowTip = CheckStrengthShowTip(false);
            RefineShowTip = CheckRefineShowTip(false);
            UpEquipTips = CheckUpEquipTips();
            UpQualityTips = CheckUpQualityShowTip(false);
            AwakenTips = CheckAwakenTips();
            _ShowTips = StrengthShowTip || RefineShowTip || UpEquipTips || UpQualityTips || AwakenTips || CheckPolishShowTip(false);
            DataUpdate(CheckHhhd);
            return _ShowTips;
        }
        set => _ShowTips = value;
    }

    public void ChangeCheckState() => CheackShowTips = true;

    // ---- tabs

    public bool CheckStrengthShowTip(bool skip) => OpenLevelLimitManager.CheckOpenState(Function.Strengthen)
        && Scan(RoleMode.Instance.dicEquipPos, StrengthHHHd,
            static (set, slot) => StrengthenMode.Instance.CheckEquiptStengethenShowTip(slot, set));

    public bool CheckRefineShowTip(bool skip) => OpenLevelLimitManager.CheckOpenState(Function.Refine)
        && Scan(RoleMode.Instance.dicEquipPos, RefineHHHd,
            static (set, slot) => set <= MeVo.instance.ChangeJobLevel && Instance.CheckEquiptRefineShowTip(set, slot));

    public bool CheckUpQualityShowTip(bool skip) => OpenLevelLimitManager.CheckOpenState(Function.EquipQuality)
        && Scan(RoleMode.Instance.dicEquipt, UpQualityHHHd, static (set, piece) => Instance.CheckUpQualityTip(set, piece));

    public bool CheckUpEquipTips() => OpenLevelLimitManager.CheckOpenState(Function.EquipSynthesis)
        && Scan(RoleMode.Instance.dicEquipt, showEquip1Tips, static (_, piece) => EquipSynthesisView.CanGrow(piece));

    public bool CheckAwakenTips() => OpenLevelLimitManager.CheckOpenState(Function.EquipAwaken)
        && Scan(RoleMode.Instance.dicEquipt, showAwakenTips, static (_, piece) => awakenMode.Instance.CanGrow(piece));

    static bool Scan<T>(Dictionary<byte, List<T>> sets, Dictionary<byte, bool> dots, Func<byte, T, bool> canGrow)
    {
        bool any = false;
        foreach (var (set, all) in sets)
        {
            bool found = false;
            foreach (var one in all)
                if (found = canGrow(set, one)) break;
            dots[set] = found;
            any |= found;
        }
        return any;
    }

    public bool CheckForgeShowTip(bool skip) => ForgeMode.Instance.ShowTips;
    public bool CheckPolishShowTip(bool skip) => false;
    public bool CheckEquipPolishShowTip(PGoods item) => false;

    // ---- one slot, one piece

    /// <summary>Past the last level the table answers with the last one.</summary>
    public bool CheckEquiptRefineShowTip(byte set, PEquipPos equipPos) =>
        RefineMode.GetSysRefine(equipPos.pos, equipPos.refine + 1u, set) is { } row && equipPos.refine < row.star % StarDigits
        && MeVo.instance.Level >= row.lvl && MeVo.instance.magicCrystal >= row.goodsnum1 && MeVo.instance.gold >= row.goodsnum2;

    public bool CheckUpQualityTip(byte set, PGoods equip)
    {
        if (equip.EquipRow is not { } vo) return false;
        int type = QualityOf(equip);
        if (type == TopQuality) return false;
        bool isFirst = true;
        foreach (var suit in SuitsFor(vo))
        {
            if (suit.type <= type) continue;
            if (isFirst && suit.color_front is [var lowest, ..] && vo.color < lowest) return false;
            isFirst = false;
            if (GoodsMode.Instance.getGoodsCountInBag(suit.item_id) != 0) return true;
        }
        return false;
    }

    /// <summary>Whether this material would raise the quality of something that the player wears.</summary>
    public bool CheckUpQualityItemTip(uint item_id) =>
        item_id != 0 && BaseDataMgr.instance.GetItem<SysEquipSuit>(row => row.item_id == item_id) is { } suit
        && suit.job == MeVo.instance.job && RoleMode.Instance.getEquipByPos((uint)suit.pos, suit.transfer) is { } worn
        && (worn.trans == 0 || QualityOf(worn) < suit.type);

    ILookup<uint, SysEquipSuit> Suits => field ??= BaseDataMgr.instance.GetDataListByType<SysEquipSuit>()
        .Where(suit => suit.item_id != 0).ToLookup(suit => SuitKey(suit.pos, suit.job, suit.transfer));

    // One number: code for a tuple as the key would have to be compiled when the window first opens.
    static uint SuitKey(int pos, int job, int transfer) => (uint)((transfer * 100 + job) * 100 + pos);

    /// <summary>The qualities into which seals can raise a piece.</summary>
    public IEnumerable<SysEquipSuit> SuitsFor(SysEquipVo vo) => Suits[SuitKey(vo.pos, vo.job, vo.transfer)];

    static int QualityOf(PGoods piece) => BaseDataMgr.instance.GetDataById<SysEquipSuit>(piece.trans)?.type ?? 0;

    // ---- the bubble of refining, which nothing lights any more

    public bool checkRefineQiPqoTips()
    {
        if (!OpenLevelLimitManager.CheckOpenState(Function.RefineBubble)) return false;
        if (!NeedReCheckRefine) return _isShowRefineQiPao;
        NeedReCheckRefine = false;
        return _isShowRefineQiPao = RoleMode.Instance.dicEquipPos.Values.Any(slots => slots.Exists(CheckEquiptRefineShowQiPao));
    }

    public bool CheckEquiptRefineShowQiPao(PEquipPos equipPos) => false;
}
