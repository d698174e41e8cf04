/*
 * Holds the player's dungeon attempts, the dungeon list and the last sweep, and decides which
 * dungeons are open. Requests go out through Module_8 writers; the Update methods with a body
 * store a message first and then raise an UPDATE code, so listeners read fresh values from the
 * properties. A sweep result also starts ShowReward, which sums the goods over several coroutine
 * steps and passes them to ShowGains. The rules for opening a dungeon rest on GetStarNum and the
 * map table.
 */
using System.Collections;

namespace Realm.Game.Modules.Dungeons;

/// <summary>The offer to double what a daily dungeon has paid.</summary>
public sealed class RewardConfigVo(string rewardName, uint priceID, uint goodsID)
{
    /// <summary>This price is that of ten; the others say how much a diamond buys.</summary>
    public const uint PriceOfTen = 4703;

    public string rewardName = rewardName;
    public uint priceID = priceID, goodsID = goodsID;

    /// <summary>
    /// A missing price row, an empty diam list or a first price of 0 gives 0, which also keeps the
    /// division from meeting a zero. With a price of 5 and a reward of 100, PriceOfTen costs 100 /
    /// 10 * 5 = 50, and the other kinds cost 100 / 5 = 20. MathF.Round takes halves to the even
    /// number, so 2.5 becomes 2.
    /// </summary>
    public uint GetDoublePrice(uint rewardGetAll) => BaseDataMgr.instance.GetSysPriceVos(priceID)?.diam is [> 0 and var price, ..]
        ? (uint)MathF.Round(priceID == PriceOfTen ? rewardGetAll / 10f * price : (float)rewardGetAll / price) : 0;
}

/// <summary>Attempts and sweeps, and which dungeons are open to the player.</summary>
public partial class CopyPointMode : BaseMode<CopyPointMode>
{
    public const int UPDATE_COPYS_INFO = 1, UPDATE_FAST_FIGHT_AWARDS = 2, UPDATE_COPY_INFO = 3, UPDATE_SUPER_HARD_COUNT = 4;
    /// <summary>In the place of a map, in a sweep.</summary>
    public const uint SweepBloodRuin = 1;

    const uint Material = 100001;
    const uint ExperiencePrice = 4701, GoldPrice = 4702, HintNode = 101;

    uint _normalRemainTimes, _superRemainTimes, _hardRemainTimes;
    ushort _normalAddTimes, _surperAddTimes, _hardAddTimes;
    List<PDungeonMapInfo> _copyPointsInfo = [];
    DungeonMopUpMsg_8_15? _fastFightAwards;

    public uint NormalRemainTimes => _normalRemainTimes;
    public uint SuperRemainTimes => _superRemainTimes;
    public uint HardRemainTimes => _hardRemainTimes;
    public uint NormalAddTimes => _normalAddTimes;
    public uint SuperAddTimes => _surperAddTimes;
    public uint HardAddTimes => _hardAddTimes;
    public List<PDungeonMapInfo> copyPointsInfo => _copyPointsInfo;
    public DungeonMopUpMsg_8_15? fastFightAwards => _fastFightAwards;
    /// <summary>The dungeon that the window of sweeps works on, and how often it is to be swept.</summary>
    public uint selectedCopyPoint { get; set; } = 20001;
    public int fightNum { get; set; }
    public bool bCopyInfoComplete;
    public int ResetNum;
    SysDungeonTreeVo? DungeonTreeVo;
    uint[]? mapId;

    /// <summary>
    /// Built on first read and then kept. GetDungeonCopyReward picks entries by index, so
    /// experience must stay first and gold second.
    /// </summary>
    public RewardConfigVo[] rewardConfigList => field ??=
    [
        new(Word("CopyPointMode_100"), ExperiencePrice, GoodsConst.EXP_GOODS_ID), new(Word("CopyPointMode_200"), GoldPrice, GoodsConst.GOLD_GOODS_ID),
        new(Word("CopyPointMode_300"), RewardConfigVo.PriceOfTen, Material),
    ];

    // ---- requests

    public void DungeonMapInfo(uint mapid) => Send(Module_8.write_8_2(mapid));
    public void ApplyCopyInfo(uint subWordlId = 0) => Send(Module_8.write_8_3(subWordlId));
    public void ApplyFastFight(uint copyPointId, byte fightNum, bool auto) => Send(Module_8.write_8_15(copyPointId, fightNum, auto));
    public void GetDoubleReward(uint mapid, byte multiple) => Send(Module_8.write_8_16(mapid, multiple));
    public void ActiveGirl(uint subworldId) => Send(Module_8.write_8_19(subworldId));
    public void ResetCopyCount(uint mapid) => Send(Module_8.write_8_25(mapid));
    public void AddCopyTimes(byte way, uint type) => Send(Module_8.write_8_63(way, type));

    // ---- left to scripts; every rule about stars asks here

    public PDungeonMapInfo? GetPointInfo(uint mapid) => null;
    public int GetStarNum(uint copyPointId) => 0;
    public int GetTimes(uint copyPointId) => 0;
    public void UpdateCopyInfo(PDungeonMapInfo? msg) { }
    public void UpdateTimes(DungeonBuyEnterCountMsg_8_63 msg) { }

    // ---- questions

    static SysMapVo? Map(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId);
    /// <summary>
    /// A null list is read as an empty string. uint.Parse throws on a piece that is not a whole
    /// number, so a bad table entry stops the caller.
    /// </summary>
    static uint[] Ids(string? list) => Array.ConvertAll(StringUtils.GetValueListFromString(list ?? ""), uint.Parse);

    /// <summary>
    /// One star is enough by itself, since &amp;&amp; binds tighter than ||. Without a star, the
    /// quest, the level and the earlier maps must all agree.
    /// </summary>
    public bool IsOpendCopy(uint mapId) => GetStarNum(mapId) > 0 || takePreTask(mapId) && lvEnough(mapId) && preMapFinished(mapId);

    /// <summary>
    /// Quest 0 asks for nothing. Otherwise the current main quest must be exactly this one and be
    /// accepted; holding a different one does not count. A map without a row fails the pattern and
    /// gives false.
    /// </summary>
    public bool takePreTask(uint mapId) => Map(mapId) is { pre_taskid: var quest }
        && (quest == 0 || TaskModel.Instance.CurrentMainTaskVo is { Statu: TaskStatu.StatuAccepted } held && held.TaskId == quest);

    /// <summary>
    /// Without a map row the right side is null, and a comparison with null is false.
    /// </summary>
    public bool lvEnough(uint mapId) => MeVo.instance.Level >= Map(mapId)?.lvl;
    /// <summary>
    /// Each earlier map needs at least one star; an empty list passes.
    /// </summary>
    public bool preMapFinished(uint mapId) => Array.TrueForAll(Ids(Map(mapId)?.pre_mapid), before => GetStarNum(before) >= 1);

    /// <summary>Some dungeon of the first chapter can still be played.</summary>
    public bool ShowCopyPointTips()
    {
        DungeonTreeVo ??= BaseDataMgr.instance.GetSysDungeonTree(HintNode);
        // The ids are parsed on the first call and kept in mapId, so later calls only test level
        // and attempts again. At level 10 a map counts as playable while GetTimes is 10 or less,
        // because 11 minus the times must stay above 0.
        foreach (uint map in mapId ??= Ids(DungeonTreeVo?.list))
            if (lvEnough(map) && MeVo.instance.Level + 1 - GetTimes(map) > 0) return true;
        return false;
    }

    /// <summary>
    /// Experience is asked before gold. Other maps get null, so callers must be ready for no offer.
    /// </summary>
    public RewardConfigVo? GetDungeonCopyReward(uint mapId) =>
        DailyDungeonMode.Instance.IsExpDungeon(mapId) ? rewardConfigList[0]
        : DailyDungeonMode.Instance.IsGoldDungeon(mapId) ? rewardConfigList[1] : null;

    // ---- changes

    public void UpdateSuperHardCount(DungeonDungeonCountMsg_8_13 msg)
    {
        (_normalRemainTimes, _superRemainTimes, _hardRemainTimes) = (msg.normalRemain, msg.superRemain, msg.hardRemain);
        (_normalAddTimes, _surperAddTimes, _hardAddTimes) = (msg.normalBuy, msg.superBuy, msg.hardBuy);
        // Raised after all six counters are set, so a listener never sees new remaining attempts
        // beside old bought ones.
        DataUpdate(UPDATE_SUPER_HARD_COUNT);
    }

    /// <summary>
    /// The list is taken over from the message without copying. While it is empty,
    /// getSectionIdByProgress stops at the first section.
    /// </summary>
    public void UpdateCopysInfo(DungeonGroupInfoMsg_8_3 copysInfo)
    {
        _copyPointsInfo = copysInfo.group;
        DataUpdate(UPDATE_COPYS_INFO);
    }

    /// <summary>
    /// The waiting window is opened before the coroutine starts because ShowReward closes it at its
    /// end. Whoever starts ShowReward elsewhere gets that closing too.
    /// </summary>
    public void UpdateFastFightAward(DungeonMopUpMsg_8_15 msg)
    {
        _fastFightAwards = msg;
        DataUpdate(UPDATE_FAST_FIGHT_AWARDS);
        WaitingView.Instance.OpenView(true, null);
        CoroutineManager.StartCoroutine(ShowReward(msg));
    }

    // ---- what a sweep has brought

    /// <summary>Gold and experience first, then each kind of goods once, bound as the first of them is.</summary>
    public IEnumerator ShowReward(DungeonMopUpMsg_8_15 msg)
    {
        // The two seeded entries fix gold and experience at the front, as the dictionary keeps the
        // order of insertion. They also let the sums below index both ids without a check.
        OrderedDictionary<uint, PGoodsSimple> sums = new() { [GoodsConst.GOLD_GOODS_ID] = new() { id = GoodsConst.GOLD_GOODS_ID }, [GoodsConst.EXP_GOODS_ID] = new() { id = GoodsConst.EXP_GOODS_ID } };
        msg.extraReward.ForEach(Add);
        yield return null;
        foreach (var reward in msg.reward)
        {
            // Experience and gold given as numbers join those given as goods: 100 in exp and 20 in
            // goods of that id show as one entry of 120.
            sums[GoodsConst.EXP_GOODS_ID].count += reward.exp;
            sums[GoodsConst.GOLD_GOODS_ID].count += reward.gold;
            reward.goods.ForEach(Add);
        }
        yield return null;
        WaitingView.Instance.CloseView();
        // The seeded entries are dropped if nothing was added to them. Other goods stay even with
        // a count of 0.
        ShowGains(sums.Values.Where(goods => goods.count != 0 || goods.id is not (GoodsConst.GOLD_GOODS_ID or GoodsConst.EXP_GOODS_ID)));

        void Add(PGoodsSimple goods)
        {
            // A new record is made for each id, so adding up does not change the goods of the
            // message. When the id is already there TryAdd fails and only the count grows: 3 and
            // then 2 make 5, with the bind of the first.
            if (!sums.TryAdd(goods.id, new() { id = goods.id, count = goods.count, bind = goods.bind }))
                sums[goods.id].count += goods.count;
        }
    }

    /// <summary>The gold and experience of a reward show only within goods of their kind.</summary>
    public void ShowSweepReward(List<PDungeonReward> reward) => ShowGains(
        from one in reward
        from goods in one.goods
        let more = goods.id switch { GoodsConst.GOLD_GOODS_ID => one.gold, GoodsConst.EXP_GOODS_ID => one.exp, _ => 0ul }
        select new PGoodsSimple { id = goods.id, count = goods.count + more, bind = goods.bind });

    /// <summary>
    /// The sequence is walked here, so lazy queries from the callers run at this point. addComplete
    /// follows the last goods, and is called for an empty sequence too.
    /// </summary>
    public static void ShowGains(IEnumerable<PGoodsSimple> gains)
    {
        foreach (var goods in gains) CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count, goods.bind, false, false);
        CommonNewItemsAlertView.Instance.addComplete();
    }
}
