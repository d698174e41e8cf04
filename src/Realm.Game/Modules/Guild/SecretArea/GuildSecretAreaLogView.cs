/*
 * Lists the guild's secret area log in a window that holds no entries of its own. Each opening
 * requests the log; the control passes the answer to GuildSecretAreaNewMode, which stores it and
 * raises UPDATE_GUILDLOG, and only then is the grid filled. Each row builds its sentence from the
 * entry's type.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What the guild has found and fought in the secret area, the latest as the server sends it.</summary>
public sealed class GuildSecretAreaLogView : BaseView<GuildSecretAreaLogView>
{
    const byte FoundGoods = 1, Fought = 2, FoughtTogether = 3;
    const string Member = "[00cc2d]", Monster = "[ff7e00]";

    public override string url => "UI/Guild/GuildSecretAreaLogView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("mask")]           Button mask;
    [Child("info/sv_")]       UIScrollView sv_;
    [Child("info/sv_/grid_")] UIGrid grid_;
    [Child("none")]           SceneObject none;

    public override void Init()
    {
        mask.onClick = OnClickClose;
        // Hidden until an answer proves the log empty, so the note does not show while the request
        // is under way.
        none.Active = false;
    }

    public override void RegisterUpdateHandler() => Listen(GuildSecretAreaNewMode.Instance, DataUpdated);

    public override void HandleAfterOpenView() => GuildSecretAreaNewControl.Instance.Sen177_9();

    public override void DataUpdated(object sender, int code)
    {
        if (code == GuildSecretAreaNewMode.UPDATE_GUILDLOG) ShowServerList();
    }

    void ShowServerList()
    {
        var logList = GuildSecretAreaNewMode.Instance.logList;
        sv_.ResetPosition();
        none.Active = logList.Count == 0;
        grid_.Fill<LogItem, PGuildMysteryLog>(logList);
    }

    sealed class LogItem : UIEntry<PGuildMysteryLog>
    {
        [Child("lab_num")] UILabel lab_num;

        protected override void Show()
        {
            string time = TimeUtil.GetSaidTime(data.time), name = Name(data.roleName), sharer = Name(data.shareName);
            // Type 1 without a sharer uses text 100, with one text 200; types 2 and 3 share text
            // 300. An unknown type leaves the row blank. The type also decides whether data.data
            // is looked up as an item or as a monster.
            lab_num.text = data.type switch
            {
                FoundGoods when data.shareName == "" => Word("GuildSecretAreaLogView_100", name, Goods, time),
                FoundGoods => Word("GuildSecretAreaLogView_200", name, sharer, Goods, time),
                Fought or FoughtTogether => Word("GuildSecretAreaLogView_300", name, sharer, Beast, time),
                _ => "",
            };
        }

        /// <summary>
        /// Literal is applied to the bare name; applied later, it would take in the colour tags as
        /// well.
        /// </summary>
        static string Name(string name) => $"{Member}{UILabel.Literal(name)}[-]";

        string Goods => BaseDataMgr.instance.GetDataById<SysItemVo>(data.data) is { } item ? $"{GoodsConst.GetColor1(item.color)}{item.name}[-]" : "";
        string Beast => $"{Monster}{BaseDataMgr.instance.getSysMonsterVo(data.data).TitleOf()}[-]";
    }
}
