using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Roles;

/// <summary>
/// What the server tells of the local player's role beyond the record <see cref="MeVo"/>, and the way to ask for a change.
/// Levels, worn equipment and titles have files of their own.
/// </summary>
public sealed partial class RoleMode : BaseMode<RoleMode>
{
    public const int UPDATE_VIGOUR = 1;
    public const int UPDATE_WEAPON = 17;
    public const int UPDATE_MONSTER_ANGER = 5813;   // with the killer's role id
    public const int UpdatePKMode = 8888;
    public const int UPDATE_CONTROL_STATE = 9999;
    public const int UPDATE_ROLE_DIE = 40006;       // with the dead role's id
    public const int UPDATE_MONSTER_DIE = 40007;
    public const int ShowRoleTitleTips = 50001;

    public const int UploadAvatarLevelLimit = 40;
    public const int UploadAvatarVipLevelLimit = 2;
    public const int UploadAvatarCDLimit = 3600;

    public const int UPDATE_BUFF = 2;
    public const int UPDATE_FORTUNE = 3;
    public const int UPDATE_OTHER_INFO = 4;
    public const int PLAYER_UPGRADE_INFO = 5;
    public const int UPDATE_ROLE_ATTR = 6;
    public const int UPDATE_ROLE_RELIFE = 7;
    public const int UPDATE_EQUIP = 8;
    public const int UPDATE_OTHER_EQUIP = 9;
    public const int UPDATE_TITLE_LIST = 11;
    public const int UPDATE_TITLE = 12;
    public const int UPDATE_WORLD_LV = 13;
    public const int UPDATE_AVATAR_IMAGE = 14;            // with the role id as text
    public const int Update_AVATAR_UPLOAD = 15;
    public const int UPDATE_AVATAR_DELETE = 16;           // with the role id as text
    public const int UPDATE_BREAK_INFO = 50;
    public const int UPDATE_UNLOCK = 51;
    public const int UPDATE_GoodsVirtual = 55;
    public const int UPDATE_GOLD_ADD = 253;
    public const int UPDATE_PEARL_ADD = 254;
    public const int UPDATE_DIMA_ADD = 255;

    /// <summary>Which result tip is on the screen: other pop-ups wait for it.</summary>
    public enum DelayShowsType { none, SynthesisTips, petSynthesisTips, elfCombineTips }

    /// <summary>Where a purchase of vigour was started.</summary>
    public enum BuyVigourFrom : byte { DEFAULT, FAST_FIGHT }

    const uint DarkBossMode = 11;

    bool _allowControlSelf = true;
    DelayShowsType delayShows;
    readonly Dictionary<uint, uint> amounts = [];

    /// <summary>Amounts of the currencies that have no item, by kind.</summary>
    public static Dictionary<uint, uint> GoodsVirtual => Instance.amounts;
    public static DelayShowsType DelayShows { get => Instance.delayShows; set => Instance.delayShows = value; }

    public List<ushort> unLockList = [];
    public List<PPet> petList = [];
    public List<PGmZhy>? listZdy;
    public bool clickedPowerUp;
    uint maxChangeLvl;

    /// <summary>The records of the player who was looked at last.</summary>
    public List<PRoleAttr>? otherAttr { get; set; }
    /// <summary>The player who is being looked at.</summary>
    public PRoleAttr? Inspected => otherAttr is [var role, ..] ? role : null;

    /// <summary>The name that was given when the character was made.</summary>
    public string? roleName { get; set; }

    // ---- questions

    /// <summary>Whether the player may steer the own character.</summary>
    public static bool AllowControlSelf
    {
        get => Instance._allowControlSelf;
        set
        {
            if (Instance._allowControlSelf == value) return;
            Instance._allowControlSelf = value;
            Instance.DataUpdate(UPDATE_CONTROL_STATE);
        }
    }

    public static ulong PowerOf(PRoleAttr role) => VoUtils.GetAttrById(role.attr, (uint)PropertyConst.fightPoint);

    public int GetRoleLv() => MeVo.instance.Level;

    public override bool ShowTips => GoodsMode.Instance.ShowTips || ClosetMode.Instance.ShowTips;

    /// <summary>The last job change that there is.</summary>
    public uint MaxChangeLvl
    {
        get
        {
            if (maxChangeLvl == 0 && BaseDataMgr.instance.GetDataListByType<SysJob>() is [.., var last]) maxChangeLvl = last.lvl;
            return maxChangeLvl;
        }
    }

    public static uint GetGoodsVirtual(GoodsConst.GoodsVirtualType type) => GoodsVirtual.GetValueOrDefault((uint)type);

    public bool isZdy(ulong roleId) => listZdy?.Exists(one => one.id == roleId) == true;

    // ---- binding the account, on the channel that asks for it

    const string BindingSdk = "com.kuzt.game.sdks.GameSDKGoogleplayTw";

    public bool TwCheckNeedBind() => !AppStart.IsDebug() && Bridge.Call(BindingSdk, "CheckNeedBind") is "true";

    public void TwBindUser(string content)
    {
        if (!AppStart.IsDebug()) Main.MySDKManager?.extFunc("bind", new JsonObject { ["content"] = content }.ToJsonString());
    }

    // ---- what the server told

    public void InitGoodsVirtualInfo(RoleCurrencyScoreMsg_3_73 msg)
    {
        Merge(msg.list);
        MagicExchangeMode.Instance.OnGoodsVirtualUpdate();
        CarnivalModel.Instance.OpenCanBuyTips();
        DataUpdate(UPDATE_GoodsVirtual);
    }

    public void UpdateGoodsVirtual(RoleCurrencyScoreUpdateMsg_3_74 msg)
    {
        Merge(msg.updateList);
        CarnivalModel.Instance.OpenCanBuyTips();
        MagicExchangeMode.Instance.OnGoodsVirtualUpdate();
        DataUpdate(UPDATE_GoodsVirtual);
    }

    static void Merge(List<PKeyValue> amounts)
    {
        foreach (var amount in amounts) GoodsVirtual[amount.key] = amount.val;
    }

    public void UpdateRoleLockMod(RoleUnlockModMsg_3_72 msg)
    {
        const int JustUnlocked = 1;
        if (msg.opType != JustUnlocked) unLockList = msg.list;
        else if (msg.list.Count > 0) unLockList.Add(msg.list[0]);
        DataUpdate(UPDATE_UNLOCK);
    }

    public void UpdateRoleFightPointList(List<PKeyValue> list) => MeVo.instance.RoleFightPointList = list;
    public void UpdateZdy(List<PGmZhy> list) => listZdy = list;

    public void UpdateOtherInfo(List<PRoleAttr> list)
    {
        otherAttr = list;
        DataUpdate(UPDATE_OTHER_INFO);
    }

    public void UpdateFortune() => DataUpdate(UPDATE_FORTUNE);
    public void UpdateDimaAdd() => DataUpdate(UPDATE_DIMA_ADD);
    public void UpdatePearlAdd() => DataUpdate(UPDATE_PEARL_ADD);
    public void UdpateGoldAdd() => DataUpdate(UPDATE_GOLD_ADD);
    public void UpdateAttr() => DataUpdate(UPDATE_ROLE_ATTR);
    public void UpdateReLife() => DataUpdate(UPDATE_ROLE_RELIFE);
    public void UpdateVigour() => DataUpdate(UPDATE_VIGOUR);
    public void OnChangeFightMode() => DataUpdate(UpdatePKMode);
    public void UpdateOpenEffect() { }
    public void SendStatuChange() { }

    // ---- requests

    public void RequestOtherRoleInfo(ulong id) => Send(Module_3.write_3_3(id));
    public void UpdateMoney() => Send(Module_3.write_3_5());
    public void SendHeroHpAndMagic(ulong hp, uint mp) => Send(Module_3.write_3_6(hp, mp));
    public void ReLife(uint type) => Send(Module_3.write_3_20(type));
    public void ReLife() => ReLife(1);
    public void BuyVigour(byte type, Action? bought = null) => Ask(Module_3.write_3_40(type), bought, waits: true);
    public void SyncMpChange() => Send(Module_13.write_13_18(MeVo.instance.CurMp));

    /// <summary>Asks for another fight mode; it holds when the server says so.</summary>
    public void SetPKMode(uint pkMode)
    {
        if (pkMode == (uint)MeVo.instance.FightMode) return;
        if (pkMode != DarkBossMode)
        {
            if (!MainView.Instance.skillView.CheckChangeModeCd())
            {
                MessageManager.ShowError(Word("RoleMode_200"));
                return;
            }
            MainView.Instance.skillView.ResetChangeModeCd();
        }
        Send(Module_3.write_3_53((byte)pkMode));
    }

    // ---- head pictures

    /// <summary>The picture of one's own, or nothing when it is one of the marks for the ordinary head.</summary>
    public static string HeadIconCheck(string? icon) => icon is null or "" or "1" or "2" ? "" : icon;

    const int SquareHeads = 10000;

    public static string GetPlayerHeadSpriteName(byte job, byte sex, byte changeJobLvl, bool isCircle) =>
        (job * 1000 + sex * 100 + (isCircle ? 0 : SquareHeads)).ToString(CultureInfo.InvariantCulture);

    public static string GetPlayerHeadSpriteName(string custom_icon, bool isCircle) =>
        isCircle && int.TryParse(custom_icon, CultureInfo.InvariantCulture, out int square)
            ? (square - SquareHeads).ToString(CultureInfo.InvariantCulture) : custom_icon;

    public static string GetServerName(ushort serverId) => Word("PVPDuelRankCrossView_300", $"{serverId}");
    public static ushort GetServerIndex(ushort serverId) => serverId;

    public static string GetAvatarImagePath() => AssetManager.persistentDataPath + "/Photo/";
    public static string GetAvatarImageFilePath(string roleID) => GetAvatarImagePath() + GetAvatarImageSingleFilePath(roleID) + ".png";

    /// <summary>The id becomes part of a path: anything but digits is refused.</summary>
    public static string GetAvatarImageSingleFilePath(string roleID) =>
        roleID.Length == 0 || !roleID.All(char.IsAsciiDigit) ? throw new ArgumentException($"\"{roleID}\" is no role id", nameof(roleID))
        : string.IsNullOrEmpty(GameConfig.HeadIconSt) ? roleID : $"{GameConfig.HeadIconSt}_{roleID}";

    public void UploadAvatarSucc(string etag)
    {
        MeVo.instance.custom_icon = etag;
        Send(Module_11.write_11_4(etag));
    }

    public void DeleteMyAvatar()
    {
        UploadAvatarSucc("");
        DataUpdateWithParam(UPDATE_AVATAR_DELETE, MeVo.instance.Id.ToString(CultureInfo.InvariantCulture));
    }

    public override void Clear()
    {
        equip2PosOpenDic.Clear();
        ShowWorldLevelTips = false;
        clickedPowerUp = false;
        base.Clear();
    }
}
