namespace Realm.Game.Modules.Bag.Sources;

/// <summary>A place where goods are to be had, as a row shows it.</summary>
/// <param name="LevelKey">The words for a level that is not reached, where the row has room for them.</param>
public sealed record GoodsSource(GuideSourceItemVO Entry, SysGuideLimitVo Place, string Caption, string LevelKey,
    Action<GuideSourceItemVO> Go)
{
    /// <summary>The page of the shop that has a name of its own among the sources.</summary>
    const int LimitedShop = 446, BargainPage = 1;

    public string Icon => Place.show_icon is "" or "0" ? "icon_compass" : Place.show_icon;
    public bool IsOutOfReach => MeVo.instance.Level < Place.lvl;

    /// <summary>The entries that are worth a row, in their order.</summary>
    /// <param name="hidesSealed">The trials of a job change are listed only while they hold the level back.</param>
    public static List<GoodsSource> Listed(List<GuideSourceItemVO> entries, string shopKey, bool hidesSealed, Action<GuideSourceItemVO> go,
        string levelKey = "")
    {
        List<GoodsSource> sources = [];
        foreach (var entry in entries)
        {
            if (entry.id == Function.WorldLevel || VoUtils.IsOverdueGuide(entry.id)) continue;
            bool isTrial = entry.id is Function.SecondJobChangePage1 or Function.SecondJobChangePage2;
            if (hidesSealed && isTrial && !ChangeJobTaskModel.Instance.IsGradeSeal) continue;
            if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(entry.id) is not { } place) continue;
            sources.Add(new(entry, place, entry is { id: LimitedShop, parm1: BargainPage } ? Word(shopKey) : place.name, levelKey, go));
        }
        return sources;
    }
}

/// <summary>A row follows its own entry, also where two lead to the same place.</summary>
public abstract class SourceRow : UIEntry<GoodsSource>
{
    protected abstract Button Button { get; }

    protected override void Init() => Button.onClick = _ => data.Go(data.Entry);
}

/// <summary>In the window of sources: with a button, or the reason why there is none.</summary>
public sealed class SourceCard : SourceRow
{
    /// <summary>From so many stars on, a source is recommended.</summary>
    const int Recommended = 5;

    [Child("icon")]    UISprite icon;
    [Child("name")]    UILabel name;
    [Child("tuiJian")] SceneObject tuiJian;
    [Child("btn_go")]  Button btn_go;
    [Child("nolvl")]   UILabel nolvl;

    protected override Button Button => btn_go;

    protected override void Show()
    {
        var place = data.Place;
        icon.SetCommon(data.Icon);
        (name.text, tuiJian.Active) = (data.Caption, data.Entry.star >= Recommended);
        bool isUsable = !GoodsGuideToGetView.CheckIsEnd(place.lvl, place.ID)
            || data.Entry.id == Function.ExpDungeon && GoodsMode.Instance.getGoodsCountInBag(GoodsConst.ExpCopyItem) > 0;
        nolvl.text = data.IsOutOfReach ? Word(data.LevelKey, place.lvl) : Word("GoodsGuideToGetView_1300");
        btn_go.SetActive(isUsable && !data.IsOutOfReach);
        nolvl.Owner.Active = !btn_go.Owner.Active;
    }
}

/// <summary>Below the text of a detail: a picture with a word.</summary>
public sealed class SourceSign : SourceRow
{
    [Child("")]           Button button;
    [Child("disc")]       UISprite disc;
    [Child("background")] UISprite background;
    [Child("highlight")]  UISprite highlight;
    [Child("lblUse")]     UILabel lblUse;

    protected override Button Button => button;

    protected override void Show()
    {
        background.SetCommon(data.Icon);
        highlight.SetCommon(data.Icon);
        lblUse.text = data.Caption;
        button.isEnabled = !data.IsOutOfReach;
        disc.grey = background.grey = highlight.grey = data.IsOutOfReach;
    }
}

/// <summary>In the list that slides out of a detail.</summary>
public sealed class SourceLine : SourceRow
{
    [Child("")]             Button button;
    [Child("lblUse")]       UILabel lblUse;
    [Child("disable/name")] UILabel name;
    [Child("disable/desc")] UILabel desc;

    protected override Button Button => button;

    protected override void Show()
    {
        (lblUse.text, name.text, desc.text) = (data.Caption, data.Place.name, Word(data.LevelKey, data.Place.lvl));
        button.isEnabled = lblUse.Owner.Active = !data.IsOutOfReach;
        name.Owner.Parent!.Active = data.IsOutOfReach;
    }
}
