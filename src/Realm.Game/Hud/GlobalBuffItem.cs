/*
 * Fills one row of the buff list from a BuffData and keeps its countdown running. SetInfo is the
 * entry: it picks by id between three bonuses, whose text is fixed, and a buff of the tables,
 * which has a name, a description and an end. Step then rewrites the time label while such a buff
 * runs down. Rows are used again for other entries, so what SetInfo stores in buffId decides
 * whether Step may touch the label. A click goes out through indexchange, and the owner of the
 * list answers with SetImageActive.
 */
using System.Globalization;

namespace Realm.Game.Hud;

/// <summary>A row of the buff list: what it is, how long it lasts, and on a click what it does.</summary>
public sealed class GlobalBuffItem : Component
{
    public delegate void IndexOnclick(int index);

    /// <summary>Entries that are no buffs of the tables.</summary>
    public const uint WorldBonus = 999999, TeamBonus = 999998, JobBonus = 999996;
    /// <summary>
    /// Compared with == further down, so an endless entry must carry exactly this value and not
    /// merely a large one.
    /// </summary>
    public const double Never = float.MaxValue;

    const int ExperienceIcon = 95300, JobIcon = 95301, RateOfMember = 5;

    [Child("")]              UIWidgetContainer row;
    [Child("sp_icon")]       UISprite icon;
    [Child("lab_num")]       UILabel lab_num;
    [Child("lab_name")]      UILabel lab_name;
    [Child("lab_time")]      UILabel lab_time;
    [Child("desc")]          UIWidgetContainer wc_bg;
    [Child("desc/lab_desc")] UILabel lab_desc;

    public uint buffId;
    public int item_index;
    public IndexOnclick? indexchange;
    SysBuffVo? buffVO;
    double endTime, lastUpdateTime;
    int shownSeconds;

    protected override void Created()
    {
        // Binding comes first, because it fills the fields that the next lines use.
        Binder.Bind(this, Owner, nameof(GlobalBuffItem));
        row.onClick = _ => indexchange?.Invoke(item_index);
        wc_bg.onClick = _ => SetImageActive(false);
    }

    public void SetImageActive(bool active) => wc_bg.Owner.Active = active;

    public void SetInfo(BuffData buff)
    {
        SetImageActive(false);
        // A job bonus is kept under the id of the team bonus, which Step passes over. The endTime
        // of an earlier buff in this row therefore can't overwrite its label. The switch reads
        // buff.id and still tells the two apart.
        buffId = buff.id == JobBonus ? TeamBonus : buff.id;
        switch (buff.id)
        {
            case WorldBonus: ShowBonus("GlobalBuffItem_800", ExperienceIcon, WorldText()); break;
            case TeamBonus: ShowBonus("GlobalBuffItem_900", ExperienceIcon, TeamText(buff.pBuff.val)); break;
            case JobBonus: ShowBonus("GlobalBuffItem_1100", JobIcon, JobText()); break;
            default: ShowBuff(buff); break;
        }
        (lab_num.Owner.Active, lab_num.text) = (buff.pBuff.overlap > 1, buff.pBuff.overlap.ToString());
    }

    void ShowBonus(string kind, int iconId, string description)
    {
        (lab_name.text, lab_time.text, lab_desc.text) = (Word("GlobalBuffItem.Bonus"), Word(kind), description);
        icon.SetSkillIcon(iconId);
    }

    static string WorldText()
    {
        uint own = RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.world_level);
        long level = own != 0 ? own : RoleMode.Instance.WorldLv;
        // The rate comes in hundredths of a percent: 1250 gives "12.5%". Fifteen digits cut off
        // the rounding tail of the multiplication, and the invariant culture keeps the point.
        string percent = (RoleMode.Instance.WorldLvExpAddPercent * 0.01).ToString("G15", CultureInfo.InvariantCulture) + "%";
        return Word(own != 0 ? "GlobalBuffItem_700" : "GlobalBuffItem_600", level, Math.Max(level - MeVo.instance.Level, 0), percent);
    }

    /// <summary>
    /// Whole division turns the rate into a head count: a rate of 10 gives 10 / 5 + 1 = 3 members.
    /// </summary>
    static string TeamText(uint rate) => Word("GlobalBuffItem_1000", rate / RateOfMember + 1, rate);

    static string JobText() => ChangeJobTaskModel.Instance.GetNowLevelBuffAdd_ForArray() is [var lowest, var highest, var bonus, ..]
        ? Word("GlobalBuffItem_1200", lowest, highest, bonus / 100) : "";

    void ShowBuff(BuffData buff)
    {
        buffVO = buff.buffVo;
        endTime = buffVO is { last_type: 2 } ? Never : buff.endTime;
        lab_name.text = buffVO?.name ?? "";
        lab_desc.text = buffVO == null ? "" : $"[c=gold]{buffVO.name}:[-]\n{buffVO.desc}";
        icon.SetSkillIcon(buffVO?.res.ToString() ?? "");
        if (endTime == Never) lab_time.text = Word("GlobalBuffItem_500");
        else ShowTime();
    }

    /// <summary>
    /// Rounded to the nearest second, so 0.4 s already counts as 0. The clamp comes before the
    /// cast, since a huge or past end time would not fit the range.
    /// </summary>
    int SecondsLeft => (int)Math.Clamp(Math.Round(endTime - Platform.Clocks.Real), 0, int.MaxValue);

    protected override void Step()
    {
        if (buffId is 0 or TeamBonus or WorldBonus || endTime == Never || SecondsLeft == shownSeconds) return;
        // Zero is written at once, while other values wait until a second of game time has passed
        // since the last writing.
        if (SecondsLeft == 0 || Platform.Clocks.Game - lastUpdateTime >= 1) ShowTime();
    }

    void ShowTime()
    {
        (shownSeconds, lastUpdateTime) = (SecondsLeft, Platform.Clocks.Game);
        lab_time.text = shownSeconds == 0 ? TimeUtil.GetTimeMmss(0) : TimeUtil.GetTimeHhmmss(shownSeconds);
    }
}
