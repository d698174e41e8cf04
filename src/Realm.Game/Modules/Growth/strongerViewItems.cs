/*
 * Fills the rows of advice that strongerView lists. The base row draws name, icon and button from
 * the table and carries the link: either to the sources of a good or to a function of the game.
 * Each kind of row first calls the base Show and then adds its own part, setting its level text
 * and hiding the button while the player's level is too low.
 */
namespace Realm.Game.Modules.Growth;

/// <summary>One advice, with its way to where it is followed.</summary>
public abstract class AdviceRow : UIEntry<SysStrenthenGuide>
{
    protected const uint ToGoods = 1, ToFunction = 2;
    const int GuildLand = 418;

    [Child("Icon")]         UISprite icon;
    [Child("lab_name")]     UILabel title;
    [Child("lab_desc")]     protected UILabel desc;
    [Child("lab_lvl")]      protected UILabel level;
    [Child("btn_go")]       protected Button btn_go;
    [Child("btn_go/label")] UILabel caption;

    /// <summary>
    /// The link is a pair of kind and target; whatever is missing reads as 0.
    /// </summary>
    protected uint Kind => data.link_id is [var kind, ..] ? kind : 0;
    protected uint Target => data.link_id is [_, var target, ..] ? target : 0;

    protected override void Init() => btn_go.onClick = _ => OnClick();

    protected override void Show()
    {
        (title.text, caption.text) = (data.name, data.link_tips);
        // A first entry of "1" makes the second an item's icon; otherwise the second names a
        // common sprite.
        if (data.icon is ["1", var goods, ..]) icon.SetItemIcon(goods);
        else icon.SetCommon(data.icon is [_, var sprite, ..] ? sprite : "");
    }

    /// <summary>
    /// The target is a good or a function, depending on the kind. Without a guild, the ids 2003,
    /// 2004 and 2006 lead to GuildLand instead of their own target.
    /// </summary>
    void OnClick()
    {
        if (Kind == ToGoods) GoodsGuideToGetView.Instance.OpenTheView(Target);
        // These three are things that one does in a guild.
        else UIGuideConst.openByUIGuideID2(data.id is 2003 or 2004 or 2006 && MeVo.instance.guildId == 0 ? GuildLand : (int)Target);
    }
}

/// <summary>What one source gives, beside what it should.</summary>
public sealed partial class strongerViewType1Item : AdviceRow
{
    [Child("lab_power")]      UILabel power;
    [Child("dengji")]         UISprite badge;
    [Child("lab_dengji")]     UILabel lab_dengji;
    [Child("slider")]         UISlider slider;

    protected override void Show()
    {
        base.Show();
        // A source missing from the player's list, or a list that has not come yet, counts as 0
        // power.
        uint own = MeVo.instance.RoleFightPointList?.Find(source => source.key == data.sub_type)?.val ?? 0;
        (power.text, desc.text) = ($"{data.desc}: {own:N0}", Word("strongerView.Suggested", data.lvl_power));
        // Only a link to a function has an opening level. For other kinds it is 0, so the row is
        // open.
        int opens = Kind == ToFunction ? OpenLevelLimitManager.GetOpenLevel((int)Target) : 0;
        bool isOpen = opens <= MeVo.instance.Level;
        level.text = isOpen ? "" : Word("strongerView_300", opens);
        btn_go.Owner.Active = isOpen;
        float percent = strongerView.Percent(own, data.lvl_power);
        slider.value = percent / 100;
        // Without lastIncluded, a power above the recommended one still gets the last grade, so
        // the badge is left unchanged only if the table has no usable row.
        if (strongerView.GradeOf(percent, lastIncluded: false) is { } grade)
            (badge.spriteName, lab_dengji.text) = ($"degnji_{grade[2]}", grade[3]);
    }
}

/// <summary>Something that is worth doing.</summary>
sealed class strongerViewType2Item : AdviceRow
{
    protected override void Show()
    {
        base.Show();
        desc.text = data.desc;
        // Only the lower end of the range is heeded here; a row without one is open from the
        // start.
        uint from = data.lvl_section is [var first, ..] ? first : 0;
        bool isOpen = from <= MeVo.instance.Level;
        (level.text, btn_go.Owner.Active) = (isOpen ? "" : Word("strongerView_200", from), isOpen);
    }
}
