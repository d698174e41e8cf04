namespace Realm.Game.Modules.Arena;

// The seven grades, and how their names are written.
partial class ArenaMainView
{
    public enum Dan { QingTong = 1, BaiYin, HuangJin, BoJin, ZuanShi, DaShi, WangZhe }

    /// <summary>A price, and the row that it was worked out from.</summary>
    public sealed class PriceVO(SysPriceVo? vo, uint price)
    {
        public uint price = price;
        public SysPriceVo? vo = vo;
    }

    /// <summary>How a grade is shown; <c>IsChange</c> is a name that runs from one colour into another.</summary>
    public sealed record DanVo(bool IsChange, Color32 colorTog, Color32 colorButtom, Color32 colorEffect, string name, string Icon)
    {
        public void WriteTo(UILabel label)
        {
            (label.text, label.effect, label.effectColor) = (name, LabelEffect.Outline, colorEffect);
            (label.applyGradient, label.gradientTop, label.gradientBottom) = (IsChange, colorTog, colorButtom);
            label.color = IsChange ? Color32.White : colorTog;
        }
    }

    static readonly DanVo none = new(true, default, default, default, "", "");

    /// <summary>Each with the upper colour, the lower one where there are two, and that of the outline.</summary>
    static readonly (string Icon, uint Top, uint? Bottom, uint Edge)[] grades =
    [
        ("yingyong", 0xFFD39B, null, 0xB9542E), ("buqu", 0xEAFFD5, null, 0x317A15), ("rongyao", 0xFFE56B, null, 0x963919),
        ("huagui", 0xD2FBFF, 0x61EAF8, 0x1274D0), ("cuican", 0xFFE6FB, 0xC044C5, 0xA424C5), ("chaofan", 0xFFFED9, 0xFB65A1, 0xB1239B),
        ("zuiqiang", 0xFFEFA4, 0xFB902B, 0xC4631A),
    ];

    /// <summary>A grade that there is not has an empty name and no icon.</summary>
    public static DanVo GetDanInfo(uint dan)
    {
        if (dan is < (uint)Dan.QingTong or > (uint)Dan.WangZhe) return none;
        var (icon, top, bottom, edge) = grades[(int)dan.Less(1)];
        return new(bottom != null, Color32.Rgb(top), Color32.Rgb(bottom ?? top), Color32.Rgb(edge), Word($"ArenaMainView_{1700 + 100 * dan}"), icon);
    }
}
