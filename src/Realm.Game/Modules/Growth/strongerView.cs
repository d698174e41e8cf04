/*
 * Compares the player's power with the sum recommended for the level, and lists advice by tab from
 * the SysStrenthenGuide table. Opening the window draws the player and chooses the power tab;
 * after that a toggle calls Choose, and a change in RoleMode redraws only the player. The set of
 * windows lying above decides whether the power label is visible, and when the last one closes the
 * current tab is filled again. Percent and GradeOf are shared with the rows of the power tab, so
 * both judge by the same table.
 */
using System.Globalization;

namespace Realm.Game.Modules.Growth;

/// <summary>
/// The hub's advice: the player's power beside what its level suggests, where it comes from, and where more is to be had.
/// </summary>
public sealed class strongerView : BaseView<strongerView>
{
    const uint Grades = 1052, PowerRows = 1, PlainRows = 2, PowerTab = 1;
    const string Glow = "10457";

    public override bool IsLazyUI => true;
    public override int panelID => Function.GrowStronger;

    [Child("go_roleInfo/head")]         HeadSpriteIcon headSprite;
    [Child("go_roleInfo/lab_lvl")]      UILabel lab_rolelvl;
    [Child("go_roleInfo/lab_name")]     UILabel lab_roleName;
    [Child("go_roleInfo/lab_power")]    UILabel lab_rolePower;
    [Child("go_roleInfo/lab_power/effect")] EffectSlot Effect;
    [Child("go_roleInfo/lab_maxPower")] UILabel lab_MaxPower;
    [Child("go_roleInfo/slider")]       UISlider slider;
    [Child("go_roleInfo/dengji")]       UISprite ui_dengji;
    [Child("go_child/ViewType1")]       SceneObject ViewType1;
    [Child("go_child/ViewType1/list/sv_")]       UIScrollView sc_Type1;
    [Child("go_child/ViewType1/list/sv_/grid_")] UIGrid grid_Type1;
    [Child("go_child/ViewType2")]       SceneObject ViewType2;
    [Child("go_child/ViewType2/list/sv_")]       UIScrollView sc_Type2;
    [Child("go_child/ViewType2/list/sv_/grid_")] UIGrid grid_Type2;
    [Child("go_funcs")]                 SceneObject tabs;

    /// <summary>Windows that lie over the hub.</summary>
    readonly HashSet<IView> above = [];
    uint type = PowerTab;

    static List<SysStrenthenGuide> Guide => BaseDataMgr.instance.GetDataListByType<SysStrenthenGuide>();
    /// <summary>
    /// Both ends of the level range belong to it. A row with fewer than two bounds fits nobody.
    /// </summary>
    static bool IsForMe(SysStrenthenGuide row) =>
        row.lvl_section is [var first, var last, ..] && first <= MeVo.instance.Level && MeVo.instance.Level <= last;

    public override void Init()
    {
        for (int i = 0; i < tabs.ChildCount; i++)
        {
            // Tabs count from 1, as the type of the guide rows does, while the children count from
            // 0.
            uint tab = (uint)i + 1;
            tabs.Children[i].Get<UIToggle>()!.onChange = on =>
            {
                // The toggle that is switched off reports too, and must not choose its tab.
                if (on) Choose(tab);
            };
        }
    }

    public override void RegisterUpdateHandler()
    {
        Listen(ViewMode.Instance, UdpateHandle);
        Listen(RoleMode.Instance, (_, _) => UpdateRoleInfo());
    }

    public override void HandleAfterOpenView()
    {
        // Windows noted during an earlier opening may have closed unheard, and one left in the set
        // would keep the power hidden.
        above.Clear();
        lab_rolePower.Owner.Active = true;
        Effect.Play(Glow);
        UpdateRoleInfo();
        // Set without notice, since Choose follows by hand; it has to run even if this toggle was
        // already on.
        tabs.Children[0].Get<UIToggle>()!.Set(true, notify: false);
        Choose(PowerTab);
    }

    /// <summary>The glow of the own power would shine through a window above.</summary>
    void UdpateHandle(object sender, int code, object? param)
    {
        // Only windows of the middle layer count, and ExperienceView is left out even when it lies
        // there.
        if (param is not IView { layerType: ViewLayer.MiddleLayer } window || window is ExperienceView) return;
        if (code == ViewMode.OPENVIEW) above.Add(window);
        else if (code == ViewMode.CLOSEVIEW) above.Remove(window);
        else return;
        lab_rolePower.Owner.Active = above.Count == 0;
        // What was raised there shows here.
        if (above.Count == 0) Choose(type);
    }

    // ---- the player

    void UpdateRoleInfo()
    {
        var me = MeVo.instance;
        headSprite.SetInfo(me.Id, me.job, me.ChangeJobLevel, me.customIcon, sex: me.sex);
        (lab_rolelvl.text, lab_rolePower.text) = (Word("strongerView_100", me.Level), me.fightPoint.ToString("N0"));
        lab_roleName.SetLiteral(me.Name ?? "");
        // Only rows of the power tab whose range holds the player's level count, the same ones
        // that the tab lists. They are added as long, so that large recommendations do not
        // overflow on the way.
        ulong recommended = (ulong)Guide.Where(row => row.type == PowerTab && IsForMe(row)).Sum(row => (long)row.lvl_power);
        lab_MaxPower.text = recommended.ToString("N0");
        float percent = Percent(me.fightPoint, recommended);
        slider.value = percent / 100;
        // Without a matching row, as when the percentage lies above the last bound, the sprite
        // keeps its former picture.
        if (GradeOf(percent, lastIncluded: true) is { } grade) ui_dengji.spriteName = grade[2] == "6" ? "degnji_7" : $"degnji_{grade[2]}_1";
    }

    /// <summary>Where nothing is recommended, nothing is missing.</summary>
    internal static float Percent(ulong power, ulong recommended) => recommended == 0 ? 100 : (float)power / recommended * 100;

    /// <summary>A row of [from, to, grade, word].</summary>
    internal static string[]? GradeOf(float percent, bool lastIncluded)
    {
        // Callers read the grade and the word at indexes 2 and 3, so shorter rows are dropped
        // here.
        var rows = BaseDataMgr.instance.GetDataById<SysMiscClient>(Grades)?.character.Where(row => row.Length >= 4).ToList() ?? [];
        // The first match wins. With rows 0 to 50 and 50 to 80, a percentage of 50 takes the first
        // if lastIncluded is set, and the second otherwise. At 130 the former finds nothing, and
        // the latter falls back to the last row.
        return rows.Find(row => Bound(row[0]) <= percent && (percent < Bound(row[1]) || lastIncluded && percent == Bound(row[1])))
            ?? (lastIncluded ? null : rows.LastOrDefault());
    }

    /// <summary>
    /// Text that is no whole number counts as 0.
    /// </summary>
    static int Bound(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int bound) ? bound : 0;

    // ---- the advice

    void Choose(uint tab)
    {
        // Compared before type is overwritten. Only another tab scrolls back to the top, so a
        // refill after a window closes keeps the player's place in the list.
        bool isNew = type != tab;
        type = tab;
        var rows = Guide.FindAll(row => row.type == tab && (tab != PowerTab || IsForMe(row)));
        // The first row decides the layout for the whole tab; a tab without rows uses the plain
        // one.
        uint shown = rows.Count > 0 ? rows[0].show_type : PlainRows;
        (ViewType1.Active, ViewType2.Active) = (shown == PowerRows, shown != PowerRows);
        if (shown == PowerRows) grid_Type1.Fill<strongerViewType1Item, SysStrenthenGuide>(rows);
        else grid_Type2.Fill<strongerViewType2Item, SysStrenthenGuide>(rows);
        if (isNew) (shown == PowerRows ? sc_Type1 : sc_Type2).ResetPosition();
    }
}
