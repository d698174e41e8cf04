using System.Collections.Frozen;

namespace Realm.Game.Common.Links;

/// <summary>
/// What shared code asks of the features, kept as narrow as it gets. A feature puts its answers in when the application
/// starts; until then the defaults written in the interfaces hold, so that everything here works and is tested alone.
/// Answers read <c>X.Instance</c> at each call: what they kept would be a ghost after a logout.
/// </summary>
public static class FeatureLinks
{
    sealed class Absent : IMapLink, IActorLink, IWornLink, IBagLink, IPetLink, IDialogLink, ISocialLink, ILoginLink, IMainViewLink, IEffectLink;

    static readonly Absent absent = new();

    public static IMapLink Map { get; set; } = absent;
    public static IActorLink Actors { get; set; } = absent;
    public static IWornLink Worn { get; set; } = absent;
    public static IBagLink Bag { get; set; } = absent;
    public static IPetLink Pets { get; set; } = absent;
    public static IDialogLink Dialogs { get; set; } = absent;
    public static ISocialLink Social { get; set; } = absent;
    public static ILoginLink Login { get; set; } = absent;
    public static IMainViewLink MainView { get; set; } = absent;
    public static IEffectLink Effects { get; set; } = absent;

    /// <summary>Back to the defaults; tests begin with it.</summary>
    public static void Reset()
    {
        Map = absent;
        Actors = absent;
        Worn = absent;
        Bag = absent;
        Pets = absent;
        Dialogs = absent;
        Social = absent;
        Login = absent;
        MainView = absent;
        Effects = absent;
    }
}

/// <summary>The current map and what kind of map it is.</summary>
public interface IMapLink
{
    SysMapVo? MapVo => null;
    bool IsBloodRuin => false;
    bool Is3_10 => false;
    bool IsTeamMap => false;
    bool isChallengeBoss => false;
    bool IsHeroExpedition => false;
    bool IsMySteriousPlacesMap => false;
    bool IsPvpSoloMap => false;
    /// <summary>The server moves this map's monsters.</summary>
    bool NeedSyn => false;
    /// <summary>A story or a change of maps has taken the player's input away.</summary>
    bool DisableInput => false;
    Camera? SceneCamera => null;
    void ChangeScene(uint mapId) { }
    /// <summary>The first tile of the ground between two points.</summary>
    bool CheckGround(float x1, float y1, float x2, float y2, out int tx, out int ty)
    {
        tx = ty = -1;
        return false;
    }
}

/// <summary>The actors on the map.</summary>
public interface IActorLink
{
    /// <summary>The local player's display; none before the first map.</summary>
    IMeDisplay? Me => null;
    PlayerVo? GetPlayer(ulong id) => null;
    void RemovePlayer(ulong id, bool delay, bool isRemoveLoveFollow) { }
    /// <summary>Puts a partner on the map who walks behind the player.</summary>
    void AddFllowLovePlayer(PlayerVo player, PMapLove partner) { }
    /// <summary>A buff came or went: casts the skill that it triggers.</summary>
    void CheckBuffTriggerSkill(uint buffId, uint level, IActionDisplay display, bool isAdd) { }
}

/// <summary>What the local player, and the player being looked at, wear.</summary>
public interface IWornLink
{
    /// <summary>Worn pieces by equipment set.</summary>
    IReadOnlyDictionary<byte, List<PGoods>> dicEquipt => FrozenDictionary<byte, List<PGoods>>.Empty;
    /// <summary>The same of the player being looked at.</summary>
    IReadOnlyDictionary<byte, List<PGoods>> otherDicEquipt => FrozenDictionary<byte, List<PGoods>>.Empty;
    IReadOnlyList<PGoods> elfEquip => [];
    IReadOnlyList<PGoods> GetCurEquipSetList(byte set, bool sort, bool isRoleEquip, bool isBadgeEquip) => [];
    PGoods? getEquipById(uint id) => null;
    /// <summary>Attributes that refining adds to a piece in its slot.</summary>
    IReadOnlyDictionary<int, int> GetRefineAttr(uint goodsId, byte pos) => FrozenDictionary<int, int>.Empty;
    /// <summary>Worn deeds in the order in which the server sent them.</summary>
    IReadOnlyList<PGoods> Deeds => [];
}

public interface IBagLink
{
    /// <summary>Pieces of a goods id; bind -1 counts all, 0 the unbound, 1 the bound ones.</summary>
    uint getGoodsCountInBag(uint goodsId, int bind) => 0;
    IReadOnlyList<PGoods> GetEquipListInBag(bool checkAuction) => [];
    PGoods? GetPGoodsByGoodsId(uint goodsId) => null;
    /// <summary>The player's power when wearing this piece; 0 when it was not worked out.</summary>
    ulong GetUpdateEquipFight(uint id) => 0;
}

public interface IPetLink
{
    /// <summary>The local player's pets that fight, in line-up order.</summary>
    IReadOnlyList<PetVo?> EmbattlePets => [];
    PetVo CreatePetVo(PPet pet) => PetVo.Create(pet);
    ulong GetFight(PetVo pet) => 0;
}

/// <summary>Messages and windows that shared rules open.</summary>
public interface IDialogLink
{
    /// <summary>A floating message.</summary>
    void Show(string message) { }
    void ShowSelectOneAlert(string tip, string ok, Action onOk, string cancel) { }
    void OpenGoodsDetail(PGoods goods) { }
    void OpenWhereToGet(uint goodsId) { }
    void OpenGuide(uint guideId) { }
    /// <summary>The window of a place where goods are to be had.</summary>
    void OpenPanel(int id, uint goodsId, GuideSourceItemVO source) { }
    void OpenBagForDestroying() { }
}

/// <summary>Team, guild, names and other things of the server around the player.</summary>
public interface ISocialLink
{
    uint MyTeamId => 0;
    void ExitFollow() { }
    uint Devotion => 0;
    string GetRandomName(byte sex, ulong seed) => "";
    bool IsNewServerActivityOver(uint activity) => false;
    /// <summary>An activity of this number exists and is not open now.</summary>
    bool IsActivityShut(int actId) => false;
}

/// <summary>The game server that the player is signed in to.</summary>
public interface ILoginLink
{
    int ServerId => 0;
    /// <summary>When it opened, in Unix seconds.</summary>
    uint ServerOpened => 0;
    /// <summary>A mode that scripts can set; no errors are sent while it is on.</summary>
    bool IsAttention => false;
}

/// <summary>The main screen and what lies on it.</summary>
public interface IMainViewLink
{
    /// <summary>The screen's root, and those of the parts that keep their own distance from a cut-out.</summary>
    SceneObject? Root => null;
    SceneObject? BottomLeft => null;
    SceneObject? Skills => null;
    SceneObject? Chat => null;
    /// <summary>Holds the icons of rewards on their way, and the template of one.</summary>
    SceneObject? RewardItems => null;
    SceneObject? RewardItemsMode => null;
    /// <summary>The tip that the player follows the team's leader.</summary>
    void ShowTeamFollowTips(bool state) { }
}

public interface IEffectLink
{
    /// <summary>Loads an effect of the interface and hands it over, or nothing when there is none of this id.</summary>
    void CreateUIEffect(string effId, Action<SceneObject?> created) { }
    void SetLoop(SceneObject effect, bool loop) { }
}
