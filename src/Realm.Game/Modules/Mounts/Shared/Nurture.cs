namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>What mounts and wings have in common: items that are fed up to a cap, and sums of attributes.</summary>
public static class Nurture
{
    public const uint WingAptitude = 100302, WingGrowth = 100303, MountAptitude = 100403, MountGrowth = 100404;

    const string DoubleEffect = "30003";
    static readonly Vector3 DoublePlace = new(0, 0, 60);

    public static uint Held(long goodsId) => GoodsMode.Instance.getGoodsCountInBag((uint)goodsId);

    /// <summary>[attribute, what one item adds]</summary>
    public static int[][] GainsOf(long goodsId) => Pairs(BaseDataMgr.instance.getGoodsVo((uint)goodsId)?.attr);

    /// <summary>A growth item lists [what must be reached, cap] in rising order. Its first cap also holds below its first step.</summary>
    public static int CapOf(uint goodsId, int reached) => Pairs(BaseDataMgr.instance.getGoodsVo(goodsId)?.other) is [var first, ..] steps
        ? (steps.LastOrDefault(step => step[0] <= reached) ?? first)[1] : 0;

    static int[][] Pairs(string? text) =>
        text?.StartsWith("[[") == true ? Array.FindAll(StringUtils.GetArrayStringToInt2(text), pair => pair.Length >= 2) : [];

    public static List<PKeyValue> Listed(uint[][]? pairs) =>
        [.. (pairs ?? []).Where(pair => pair.Length >= 2).Select(pair => new PKeyValue { key = pair[0], val = pair[1] })];

    public static void Sum(this Dictionary<int, int> sum, IEnumerable<PKeyValue> pairs)
    {
        foreach (var pair in pairs) sum[(int)pair.key] = sum.GetValueOrDefault((int)pair.key) + (int)pair.val;
    }

    public static void SumFed(this Dictionary<int, int> sum, long goodsId, uint count)
    {
        foreach (var gain in GainsOf(goodsId)) sum[gain[0]] = sum.GetValueOrDefault(gain[0]) + gain[1] * (int)count;
    }

    public static uint PowerOf(IReadOnlyDictionary<int, int> attributes) =>
        GoodsConst.CalcFightPoint(attributes, VoUtils.getAttType(MeVo.instance.job), MeVo.instance.Level, true);

    /// <summary>The two items are paired by the places of their attributes, so they list them in the same order.</summary>
    public static Dictionary<uint, ItemSAttr> Contributions(uint aptitudeItem, uint talent, uint growthItem, uint grow)
    {
        (uint Id, uint Fed, int[][] Gains)[] items =
            [(aptitudeItem, talent, GainsOf(aptitudeItem)), (growthItem, grow, GainsOf(growthItem))];
        Dictionary<uint, ItemSAttr> all = [];
        foreach (var (_, fed, gains) in items)
            foreach (var (place, gain) in gains.Index())
            {
                all.TryAdd((uint)gain[0], new()
                {
                    pkv = [.. from item in items where place < item.Gains.Length
                              select new PKeyValue { key = item.Id, val = (uint)item.Gains[place][1] }],
                });
                all[(uint)gain[0]].value += fed * (uint)gain[1];
            }
        return all;
    }

    /// <summary>Uses so many, whichever stacks they lie in.</summary>
    public static void Feed(uint goodsId, long count) =>
        GoodsControl.Instance.UseGoodsMany(GoodsMode.Instance.GetIdByGoodsId(goodsId), (ushort)Math.Min(count, ushort.MaxValue));

    public static void WhereToGet(long goodsId) => GoodsGuideToGetView.Instance.OpenTheView((uint)goodsId);

    public static void Explain(uint goodsId) =>
        GoodsDetailView.Instance.OpenView(Vector3.Zero, GoodsConst.BuildEquipPGoodsInfo(goodsId, 0, 0, 0, null), isNoBag: true);

    public static void ShowDoubleGain()
    {
        MessageManager.Show(Word("Nurture.Double"));
        EffectMgr.Instance.CreateUIEffect(DoubleEffect, Vector3.Zero, createdCallBack: static effect =>
        {
            effect?.LocalPosition = DoublePlace;
            effect?.SetLayer(Layers.TopUI);
        });
    }
}
