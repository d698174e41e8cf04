/*
 * Adapters through which shared code reaches the player's equipment, bag, pets, social data,
 * dialogs and main view without naming the feature classes. They hold no state: each call goes on
 * to the current singleton, so an answer reflects the moment of the call. GameLinks.Connect
 * creates one of each and puts it in FeatureLinks.
 */
namespace Realm.Game.App.Links;

/// <summary>
/// Joins three owners: RoleMode for what is worn, RefineMode for the refining attributes and
/// SpriteDeedControl for the deeds.
/// </summary>
public sealed class WornLink : IWornLink
{
    static RoleMode Role => RoleMode.Instance;

    public IReadOnlyDictionary<byte, List<PGoods>> dicEquipt => Role.dicEquipt;
    public IReadOnlyDictionary<byte, List<PGoods>> otherDicEquipt => Role.otherDicEquipt;
    public IReadOnlyList<PGoods> elfEquip => Role.elfEquip;
    public IReadOnlyList<PGoods> GetCurEquipSetList(byte set, bool sort, bool isRoleEquip, bool isBadgeEquip) => Role.GetCurEquipSetList(set, sort, isRoleEquip, isBadgeEquip);
    public PGoods? getEquipById(uint id) => Role.getEquipById(id);
    public IReadOnlyDictionary<int, int> GetRefineAttr(uint goodsId, byte pos) => RefineMode.Instance.GetAttrAddByPGoods(goodsId, pos);
    public IReadOnlyList<PGoods> Deeds => SpriteDeedControl.Instance.Worn;
}

public sealed class BagLink : IBagLink
{
    public uint getGoodsCountInBag(uint goodsId, int bind) => GoodsMode.Instance.getGoodsCountInBag(goodsId, bind);
    /// <summary>
    /// Builds a new list on each call, so a caller can walk it while the bag's dictionary changes;
    /// keep the result rather than asking again inside a loop.
    /// </summary>
    public IReadOnlyList<PGoods> GetEquipListInBag(bool checkAuction) => [.. GoodsMode.Instance.EquipDic.Values];
    public PGoods? GetPGoodsByGoodsId(uint goodsId) => GoodsMode.Instance.GetPGoodsByGoodsId(goodsId);
    public ulong GetUpdateEquipFight(uint id) => 0;
}

public sealed class PetLink : IPetLink
{
    /// <summary>
    /// Entries can be null, so test each before use.
    /// </summary>
    public IReadOnlyList<PetVo?> EmbattlePets => PetMode.Instance.EmbattlePets;
    public PetVo CreatePetVo(PPet pet) => PetVo.Create(pet);
    public ulong GetFight(PetVo pet) => 0;
}

public sealed class SocialLink : ISocialLink
{
    /// <summary>
    /// 0 stands for having no team information.
    /// </summary>
    public uint MyTeamId => TeamMode.Instance.MyTeamInfo?.teamId ?? 0;
    public void ExitFollow() => TeamControl.Instance.ExitFollow();
    public uint Devotion => GuildMode.Instance.Devotion;
    public string GetRandomName(byte sex, ulong seed) => RoleRandomNameMode.Instance.getRandomName(sex, seed);
    public bool IsNewServerActivityOver(uint activity) => NewServerActivityMode.Instance.IsOver(activity);
    public bool IsActivityShut(int actId) => ActivityMode.Instance.IsShut(actId);
}

public sealed class DialogLink : IDialogLink
{
    public void Show(string message) => MessageManager.Show(message);

    /// <summary>
    /// The null takes the place of the cancel action, so the caller is not told when the player
    /// cancels. The argument order differs from this method's own: the target wants each action
    /// before its button text.
    /// </summary>
    public void ShowSelectOneAlert(string tip, string ok, Action onOk, string cancel) =>
        ConfirmMgr.Instance.ShowSelectOneAlert(tip, ConfirmCommands.SELECT_ONE, () => onOk(), ok, null, cancel);

    public void OpenGoodsDetail(PGoods goods) => GoodsDetailView.Instance.OpenView(goods);
    public void OpenWhereToGet(uint goodsId) => GoodsGuideToGetView.Instance.OpenTheView(goodsId);
    /// <summary>
    /// The target takes a signed number, so an id above 2147483647 would not arrive unchanged.
    /// </summary>
    public void OpenGuide(uint guideId) => UIGuideConst.openByUIGuideID((int)guideId);
    public void OpenPanel(int id, uint goodsId, GuideSourceItemVO source) => CommonMode.Instance.OpenPanel(id, goodsId, source);
    public void OpenBagForDestroying() => GoodsView.Instance.OpenView();
}

public sealed class MainViewLink : IMainViewLink
{
    static MainView Main => MainView.Instance;

    public SceneObject? Root => Main.gameObject;
    public SceneObject? BottomLeft => MainBottomLeftView.Instance.gameObject;
    /// <summary>
    /// Found by the node's name on each read, so renaming "skillbtns" in the view breaks this link,
    /// and frequent readers should keep the result.
    /// </summary>
    public SceneObject? Skills => Main.FindChild("skillbtns");
    public SceneObject? Chat => ChatSmallView.Instance.gameObject;
    public SceneObject? RewardItems => Main.RewardItems;
    public SceneObject? RewardItemsMode => Main.RewardItemsMode;
    public void ShowTeamFollowTips(bool state) => MainBottomView.Instance.ShowTeamFollowTips(state);
}
