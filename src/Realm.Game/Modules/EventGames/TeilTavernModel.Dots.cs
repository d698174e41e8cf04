namespace Realm.Game.Modules.EventGames;

// What waits: by activity, and by the buttons of the main screen.
public sealed partial class TeilTavernModel
{
    const uint Pet = 100011, Tasks = 100012, Shop = 100013, Gifts = 100014, CarnivalTasks = 100015, SuperGift = 100016, PearlGift = 100017,
        FeuerwerkGift = 100018, Pass = (uint)ActType.TaierPass;

    readonly List<uint> hhhdList = [];
    bool superGiftClicked, feuerwerkGiftClicked;

    /// <summary>Whether something waits, by the buttons that show it.</summary>
    public readonly Dictionary<ActType, bool> hhhdTypeDic = new()
    {
        [ActType.NationalDay] = false, [ActType.Carnival] = false, [ActType.TaierPass] = false,
    };

    public bool HasHHHD(uint id) => hhhdList.Contains(id);

    /// <summary>The tasks are done elsewhere, and pay by themselves.</summary>
    public bool NeedCalculateHHHD(uint id) => id != Tasks;

    public void OnGoodsUpdate() => CalculateHHHD();
    public void OnHeroMoneyUpdate() => CalculateHHHD();
    public void OnRedPointUpdate() => CalculateHHHD();

    /// <summary>The player has seen this gift; until the next sign-in nothing points to it.</summary>
    public void ClickSuperGift()
    {
        superGiftClicked = true;
        CalculateHHHD();
    }

    public void ClickFeuerwerkGift()
    {
        feuerwerkGiftClicked = true;
        CalculateHHHD();
    }

    public void CalculateHHHD()
    {
        foreach (var type in hhhdTypeDic.Keys) hhhdTypeDic[type] = false;
        hhhdList.Clear();
        foreach (var (id, detail) in actDic)
        {
            // What has left the list keeps its entries, but nothing waits there any more.
            if (!NeedCalculateHHHD(id) || cacheMsg175 != null && Find(id) == null || TypeOfDot(id) is not { } type || !Waits(id, detail.actData)) continue;
            hhhdList.Add(id);
            hhhdTypeDic[type] = true;
        }
        DataUpdate(UPDATE_HHHD);
    }

    static ActType? TypeOfDot(uint id) => id switch
    {
        Pet or Shop or Gifts => ActType.NationalDay,
        CarnivalTasks or SuperGift or PearlGift or FeuerwerkGift => ActType.Carnival,
        Pass => ActType.TaierPass,
        _ => null,
    };

    bool Waits(uint id, List<PActData> entries) => id switch
    {
        Pet => entries is [{ status: Open } pet, ..] && IsEarned(pet),
        Shop => entries.Exists(static entry => CanBuy(entry, entry.moneyType)),
        Gifts => entries.Exists(static entry => CanBuy(entry, VoUtils.GetMoneyId(entry.moneyType))),
        CarnivalTasks => CarnivalModel.Instance.ShowTips,
        SuperGift => !superGiftClicked,
        PearlGift => entries.Exists(static entry => entry.status == Open),
        _ => !feuerwerkGiftClicked,
    };

    /// <summary>The tavern's guest comes along for enough days, or for enough diamonds.</summary>
    public static bool IsEarned(PActData pet) => pet.curN >= pet.maxN || pet.other is [var paid, var due, ..] && paid >= due;

    static bool CanBuy(PActData entry, uint goods) => entry.status == Open && entry.curN < entry.limitN
        && entry.price is [var price, ..] && GoodsMode.Instance.getGoodsCountInBag(goods) >= price;
}
