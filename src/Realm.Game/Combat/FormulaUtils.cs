/*
 * Computes how a value grows with a level, by a power or in a straight formula.
 */
namespace Realm.Game.Combat;

/// <summary>How values and costs grow with a level; for scripts.</summary>
public static class FormulaUtils
{
    public static int strength(int @base, int level, double ratio) => (int)Math.Floor(@base * Math.Pow(ratio, level));
    public static int xianshu(int baseCost, int level, double ratio) => strength(baseCost, level, ratio);
    public static int f(int lv) => lv + 4;
    /// <summary>
    /// An int ratio picks this overload, a double the power: strength(100, 10, 5) is 100 + 10 * 5 *
    /// 14 / 100 = 107.
    /// </summary>
    public static int strength(int baseValue, int lv, int ratio) => (int)MathF.Floor(baseValue + lv * ratio * f(lv) * 0.01f);
    public static int stregthCost(int baseCost, int lv) => baseCost * f(lv);
}
