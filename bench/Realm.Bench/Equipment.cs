/*
 * Times two costs of equipment in the running game: opening the comparison of two tips, and asking
 * three red-dot checks to search a full bag. Both measurements enter the town first, then build
 * their goods with Piece. The comparison goes through Middle, which times only the work and leaves
 * closing the window to an untimed callback. The dots first fill the worn sets and the bag, since
 * the checks read them from shared game state.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>The tips, which are read hundreds of times, and the red dots of equipment.</summary>
public static class EquipmentWork
{
    const int Rounds = 21;
    const uint Celestial = 102100501, Oathbound = 102100401, Suit = 1101;

    [Bench("equip-compare", "the comparison of two full tips, opened again: the call and its frame", Milliseconds = 16)]
    public static (double Milliseconds, long Bytes) MeasureComparison()
    {
        Town.Enter();
        return Middle(() =>
        {
            EquiptTipsCompareView.Instance.OpenView(Piece(5001, Celestial), Piece(5002, Oathbound), 1);
            Platform.Frame();
        }, after: round =>
        {
            // Round 0 may need longer to build the view. Later rounds must find it ready after
            // their single timed frame, or the time would describe an unfinished window.
            if (round > 0 && !EquiptTipsView.Instance.isInited) throw new InvalidOperationException("The tips took more than a frame.");
            for (int frame = 0; frame < 30; frame++) Platform.Frame();
            EquiptTipsCompareView.Instance.CloseView();
            Platform.Frame();
        });
    }

    [Bench("equip-dots", "the red dots of star gear, inherited pieces and star stages over a full bag", Milliseconds = 1)]
    public static (double Milliseconds, long Bytes) MeasureDots()
    {
        Town.Enter();
        Town.world.Console.Run("level 40");
        for (int frame = 0; frame < 30; frame++) Platform.Frame();
        if (!Game.Hud.OpenLevelLimitManager.CheckOpenState(Game.Common.Consts.Function.StarMarks))
            throw new InvalidOperationException("Star gear is shut, so its dot would cost nothing.");
        // Nothing in the bag is better than what is worn, so every piece is looked at.
        List<PGoods> star = [.. Enumerable.Range(1, 7).Select(place => Piece(6000 + (uint)place, 112000100 + (uint)place, place))];
        List<PGoods> inherited =
            [.. Enumerable.Range(1, 12).Select(place => Piece(6100 + (uint)place, 103100010 + 100 * (uint)place, place))];
        RoleMode.Instance.UpdateEquipsInfo(star, EquipSetMode.StarSet);
        RoleMode.Instance.UpdateEquipsInfo(inherited, EquipSetMode.InheritedSet);
        List<PGoods> kinds = [.. star, .. inherited];
        // Nineteen kinds repeat through the bag, so slot 19 holds the first star piece again. Ids
        // from 7000 stay apart from the worn 6001 to 6112.
        GoodsMode.Instance.UpdateGoodsInfo([.. Enumerable.Range(0, GoodsMode.CapacityMax)
            .Select(i => Piece(7000 + (uint)i, kinds[i % kinds.Count].goodsId, kinds[i % kinds.Count].pos))]);
        return Median.Of(Rounds, () =>
        {
            StarEquipMode.Instance.needCheckTime = EquipStarMode.Instance.NeedCheckEquipStar = true;
            // The single | evaluates all three checks whatever the first one gives.
            if (StarEquipMode.Instance.ShowTips | ChuanShiEquipMode.Instance.ChuanShiEuipHHHD() | EquipStarMode.Instance.CanUp)
                throw new InvalidOperationException("A red dot has ended its search early.");
        });
    }

    /// <summary>
    /// The goods id must exist in the configuration, because a missing entry throws here.
    /// </summary>
    static PGoods Piece(uint id, uint goodsId, int place = 1) => new()
    {
        id = id, goodsId = goodsId, count = 1, pos = (byte)place, trans = Suit, bind = 1,
        type = (ushort)Game.Config.BaseDataMgr.instance.getEquipVo(goodsId)!.type,
        equip = [new() { pos = (byte)place, wingLvl = 1, appraiseAttr = [new() { type = 1, val = 500 }, new() { type = 34, val = 30 }] }],
    };

    static (double Milliseconds, long Bytes) Middle(Action work, Action<int>? after = null)
    {
        List<(double Milliseconds, long Bytes)> rounds = [];
        for (int round = 0; round < Rounds; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            work();
            rounds.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before));
            after?.Invoke(round);
        }
        // Tuples sort by time first, so the bytes belong to the round with the middle time and are
        // not a median themselves.
        return rounds.Order().ElementAt(Rounds / 2);
    }
}
