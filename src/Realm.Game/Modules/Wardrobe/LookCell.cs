namespace Realm.Game.Modules.Wardrobe;

/// <summary>Something to put on, as a cell of the wardrobe shows it.</summary>
public sealed record Look(uint Id, string Name, uint Icon, int Quality)
{
    public bool IsOwned { get; init; }
    public bool IsWorn { get; init; }
    /// <summary>It is tried on.</summary>
    public bool IsShown { get; init; }
    public bool IsChosen { get; init; }
    /// <summary>It can be activated or given a star now.</summary>
    public bool IsDue { get; init; }
    /// <summary>When it runs out, by the server's clock; 0 is never.</summary>
    public uint Ends { get; init; }

    /// <summary>A remark in wide brackets, as in "Robe（7 days）", is left to the tips.</summary>
    public static string ShortName(string name) => name.Split('（')[0];

    public static Look Of(SysWardrobe row) => new(row.id, ShortName(row.name), row.icon, (int)row.quality) { Ends = ClosetMode.Instance.GetExpireTime(row.id) };
}

/// <summary>A cell of any page of the wardrobe. It bears the number of its look as its name.</summary>
public sealed class LookCell : UIEntry<Look>
{
    [Child("diban")] UISprite diban;
    [Child("bg")]    UISprite bg;
    [Child("icon")]  UISprite icon;
    [Child("name")]  UILabel name;
    [Child("on")]    SceneObject on;
    [Child("worn")]  SceneObject worn;
    [Child("shown")] SceneObject shown;
    [Child("hhhd")]  SceneObject hhhd;
    [Child("time")]  Countdown time;

    protected override void Init() => time.format = static left => left < 3600 ? TimeUtil.GetTimeMmss(left) : TimeUtil.GetTimeDdHh(left).TrimEnd();

    protected override void Show()
    {
        node.Name = data.Id.ToString();
        icon.SetItemIcon(data.Icon);
        UIUtils.ShowFrame(bg, diban, data.Quality);
        icon.grey = bg.grey = diban.grey = !data.IsOwned;
        name.text = data.Name;
        (on.Active, worn.Active, shown.Active, hhhd.Active) = (data.IsChosen, data.IsWorn, data.IsShown && !data.IsWorn, data.IsDue);
        time.Owner.Active = data.Ends != 0;
        if (data.Ends == 0) time.Stop();
        else time.Until(data.Ends, ClosetMode.Instance.DelayClientUpdate);
    }
}

/// <summary>A button of <see cref="SysWardrobeManage"/>.</summary>
public sealed record LookType(SysWardrobeManage Row, bool IsOn, bool IsDue = false);

public sealed class LookTypeButton : UIEntry<LookType>
{
    [Child("off")]   SceneObject off;
    [Child("on")]    SceneObject on;
    [Child("icon")]  UISprite icon;
    [Child("label")] UILabel label;
    [Child("hhhd")]  SceneObject? hhhd;

    protected override void Show()
    {
        node.Name = data.Row.sub_id.ToString();
        icon.SetCommon(data.Row.res.ElementAtOrDefault(data.IsOn ? 0 : ^1) ?? "");
        label.text = data.Row.name;
        (off.Active, on.Active) = (!data.IsOn, data.IsOn);
        hhhd?.Active = data.IsDue;
    }
}
