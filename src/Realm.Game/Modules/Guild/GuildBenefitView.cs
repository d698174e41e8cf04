namespace Realm.Game.Modules.Guild;

/// <summary>The page of what a guild does for its members, with a way to each.</summary>
public sealed class GuildBenefitView : BaseView<GuildBenefitView>
{
    public override bool IsLazyUI => true;

    [Child("grid")] UIGrid grid;

    public override void HandleAfterOpenView() => grid.Fill<GuildBenefitItem, SysGuildListVo>(BaseDataMgr.instance.GetDataListByType<SysGuildListVo>()
        .FindAll(static way => IsBenefit(way) && OpenLevelLimitManager.GetOpenLevel(way.id) < Unreachable));

    /// <summary>The table's other rows are what members do together, on <see cref="GuildActivityView"/>.</summary>
    public static bool IsBenefit(SysGuildListVo row) => row.id is Function.GuildSkills or Function.GuildGifts or Function.GuildPrayer;

    /// <summary>The level of a function that nobody can use yet.</summary>
    const int Unreachable = 999;
}

/// <summary>One of them; its number is that of the function.</summary>
public sealed class GuildBenefitItem : UIEntry<SysGuildListVo>
{
    [Child("name")]     UILabel labName;
    [Child("desc")]     UILabel labDesc;
    [Child("ext")]      UILabel labExt;
    [Child("icon")]     UISprite icon;
    [Child("btn_open")] Button btnOpen;

    protected override void Init() => btnOpen.onClick = ButtonOnClick;

    protected override void Show()
    {
        (labName.text, labDesc.text, icon.spriteName) = (data.name, data.desc, data.icon);
        bool open = OpenLevelLimitManager.CheckOpenState(data.id);
        btnOpen.isEnabled = open;
        labExt.text = open ? "" : Word("GuildBenefitItem.From", OpenLevelLimitManager.GetOpenLevel(data.id));
    }

    public void ButtonOnClick(SceneObject go) => UIGuideConst.openByUIGuideID(data.id);
}
