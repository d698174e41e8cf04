namespace Realm.Game.Modules.Wars.Kings;

/// <summary>What one action of the war takes, by the first row of a setting: the goods and their count.</summary>
static class Ticket
{
    public static SysMiscClient? Of(uint setting) => BaseDataMgr.instance.GetDataById<SysMiscClient>(setting);

    static (uint Id, uint Need) Read(SysMiscClient? setting) => setting?.num is [[var id, var need, ..], ..] ? (id, need) : default;

    public static ulong Owned(this SysMiscClient? setting) => GoodsMode.Instance.getGoodsCountInBag(Read(setting).Id);
    public static uint Need(this SysMiscClient? setting) => Read(setting).Need;

    /// <summary>Whether the player can pay; if not, they are told where to get more.</summary>
    public static bool Check(this SysMiscClient? setting)
    {
        if (setting.Owned() >= setting.Need()) return true;
        setting.ShowSources();
        return false;
    }

    public static void ShowSources(this SysMiscClient? setting) => GoodsGuideToGetView.Instance.OpenTheView(Read(setting).Id);

    public static void ShowIcon(this SysMiscClient? setting, UISprite icon)
    {
        if (BaseDataMgr.instance.GetDataById<SysItemVo>(Read(setting).Id) is { } item) icon.SetItemIcon(item.icon);
    }

    public static string Count(this SysMiscClient? setting) => Count(setting.Owned(), setting.Need());

    /// <summary>Green when it is enough, red when it is not.</summary>
    public static string Count(ulong have, uint need) =>
        $"{(have < need ? "[DB0606]" : "[00cc2d]")}{have}[-][62432b]/{need}[-]";
}
