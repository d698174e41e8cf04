/*
 * Runs the card page as a loop of choosing, previewing and feeding. Choose sets curVo and
 * curStarVo, then UpdateInfo drops the old choice, lists what Feed finds and shows the stored
 * amount. Toggle and OneKey change sellectList and then call ShowPreview, which leaves the new sum
 * in exp. OnClickFeed splits that sum into whole cards and a rest, so the preview must be up to
 * date before a feed starts. IsShowEffect marks a running feed: while it is set, Toggle and OneKey
 * do nothing and UpdateInfo leaves the stored bar to the animation.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>Makes pet cards: spare pets and lesser cards fill a bar, and each full bar is a card.</summary>
public sealed partial class PetCardView : BaseView<PetCardView>
{
    const int Rules = 568, CardKind = 2, Feedable = 1, LeastCells = 25;

    static readonly string[] lvl = ["[00aeee]B[-]", "[d248fa]A[-]", "[ff7e00]S[-]", "[DB0606]SS[-]"];

    [Child("btn_rule")]        Button btn_rule;
    [Child("item")]            UIScrollView slv_item;
    [Child("item/grid")]       UIGrid gri_item;
    [Child("none")]            SceneObject none;
    [Child("scrollview/grid")] UIGrid gri_card;
    [Child("btn_oneKey")]      Button btn_oneKey;
    [Child("btn_up")]          Button btn_up;
    [Child("name/name")]       UILabel lab_name;
    [Child("icon/icon")]       UISprite spr_icon;
    [Child("icon/bg")]         UISprite spr_bg;
    [Child("stars")]           UIGrid gri_star;
    [Child("slider")]          UISlider slider;
    [Child("slider")]          SliderMove sliderMove;
    [Child("slider/value")]    UILabel lab_value;
    /// <summary>
    /// Previews the bar with the chosen ones added, while slider shows what is already stored.
    /// </summary>
    [Child("sliderFor")]       UISlider sliderFor;
    [Child("desc")]            UILabel desc;

    /// <summary>The chosen kind of cards, and what makes one.</summary>
    SysPetBase? curVo;
    SysPetStarCard? curStarVo;
    /// <summary>What the bar holds, with the chosen ones.</summary>
    uint exp;
    readonly List<PetVo> sellectList = [];
    /// <summary>
    /// The first list is what the grid shows. The second leaves out pets with a place in the
    /// line-up, so Toggle ignores a click on those.
    /// </summary>
    List<PetVo> petList = [], petListCanSellect = [];
    /// <summary>
    /// When true, the next press of btn_oneKey clears the choice instead of filling it.
    /// </summary>
    bool isOneKey;

    static PetMode Mode => PetMode.Instance;

    public override void Init()
    {
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Rules);
        (btn_oneKey.onClick, btn_up.onClick) = (OneKey, OnClickFeed);
        // The text names as many grades as there are different types among the feedable pets:
        // three types give B, A and S. The clamp below names at least one and stays within lvl.
        int grades = BaseDataMgr.instance.GetItems<SysPetBase>(static pet => pet.recycle == Feedable).DistinctBy(static pet => pet.type).Count();
        desc.text = Word("PetCardView_200", string.Join(", ", lvl.Take(Math.Clamp(grades, 1, lvl.Length))));
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UdpatedInfo);

    public override void HandleAfterOpenView()
    {
        curVo = null;
        sellectList.Clear();
        UdpateTog();
    }

    public void UdpatedInfo(object sender, int code)
    {
        // Must come before UpdateInfo: a refused feed ends here, and UpdateInfo resets the bar
        // only when no feed is shown.
        if (code == PetMode.UPDATE_CARD_COMBINE) StopIfRefused();
        if (code is not (PetMode.UPDATE_CARD_COMBINE or PetMode.UPDATE_CARD_CHANGE or PetMode.UPDATE_CARD_INFO or PetMode.UPDATE_INFO)) return;
        ShowCards();
        UpdateInfo();
    }

    // ---- the cards

    static List<SysPetBase> Cards() => BaseDataMgr.instance.GetItems<SysPetBase>(static pet => pet.kind == CardKind);

    /// <summary>Chooses the first greater card that something can be fed to, or the least one.</summary>
    public void UdpateTog()
    {
        var cards = Cards();
        // The first card is skipped in the search because it is the fallback. An empty table
        // chooses nothing.
        if ((cards.Skip(1).FirstOrDefault(static card => GetPetCardList(card) > 0) ?? cards.FirstOrDefault()) is { } next) Choose(next);
    }

    static int GetPetCardList(SysPetBase card) => Feed(card).Count();

    /// <summary>Pets with fewer stars than the card, and the cards below it. A locked pet stays with its master.</summary>
    static IEnumerable<PetVo> Feed(SysPetBase card) =>
        Mode.AllPets.Where(pet => pet.SysPet?.recycle == Feedable && pet.pPet is { isLock: not PetMode.Locked } own && own.star < card.star_max)
            .StableOrder(PetLogic.SortPetList)
            .Concat(Mode.cardDic.Where(held => held.Key < card.id).SelectMany(static held => held.Value));

    void Choose(SysPetBase card)
    {
        // Sends a feed that is still waiting, and ends its show before curVo changes. Otherwise
        // UpdateInfo would skip the bar, and the new card would be shown with the old one's.
        FinishEffects();
        curVo = card;
        curStarVo = BaseDataMgr.instance.GetDataById<SysPetStarCard>(card.id, card.star_max);
        ShowCards();
        UpdateInfo();
        slv_item.ResetPosition();
    }

    void ShowCards() =>
        gri_card.Fill<Card, (SysPetBase Kind, bool)>([.. Cards().Select(card => (card, card == curVo))], card => Choose(card.Kind));

    // ---- the chosen one

    uint Stored => curVo == null ? 0 : StoredOf(curVo.id);
    /// <summary>
    /// A card without an entry in devourList has nothing stored yet and counts as 0.
    /// </summary>
    static uint StoredOf(uint card) => Mode.cardInfo.devourList.Find(known => known.key == card)?.val ?? 0;
    /// <summary>
    /// At least 1, also without a star row, because exp and Stored are divided by it.
    /// </summary>
    uint Goal => (uint)Math.Max(1, curStarVo?.progress ?? 1);

    public void UpdateInfo()
    {
        if (curVo is not { } card) return;
        // Each refresh drops the choice, since the lists are built anew below. A feed under way
        // keeps its own copy of the ids.
        sellectList.Clear();
        SetOneKey(false);
        lab_name.text = card.name;
        spr_icon.SetItemIcon(card.head_icon);
        spr_bg.SetCommon($"{card.star_max}xing");
        // Takes the first number of the first entry as the count of stars, or none when the table
        // has no such entry.
        VoUtils.GetGameObjList(gri_star, card.star is [[var stars, ..], ..] ? (int)stars : 0);
        UpdaPetList();
        if (!IsShowEffect) sliderMove.SetSlider(Math.Min(1, (float)Stored / Goal), 0);
        ShowPreview();
    }

    void UpdaPetList()
    {
        petList = [.. Feed(curVo!)];
        petListCanSellect = petList.FindAll(static pet => PetLogic.GetEmbattlePos(pet.Id) == 0);
        none.Active = petListCanSellect.Count == 0;
        ShowMaterials();
    }

    /// <summary>
    /// Pads the grid with empty cells: 3 pets give 3 filled and 22 empty cells, 30 pets give 30
    /// filled ones.
    /// </summary>
    void ShowMaterials() => gri_item.Fill<CardItem, Spare<PetVo>>([.. Enumerable.Range(0, Math.Max(LeastCells, petList.Count))
        .Select(i => i < petList.Count ? new Spare<PetVo>(petList[i], sellectList.Contains(petList[i]), Toggle) : new(null, false, Toggle))]);

    void ShowPreview()
    {
        // May exceed Goal. With 40 stored, 250 chosen and a goal of 100, the label reads 290/100
        // and the preview bar stops at full; feeding then makes 2 cards and leaves 90.
        exp = Stored + (uint)sellectList.Sum(Worth);
        sliderFor.value = Math.Min(1, (float)exp / Goal);
        lab_value.text = $"{exp}/{Goal}";
        btn_up.onlyRefuses = sellectList.Count == 0;
    }

    /// <summary>
    /// Looked up by kind and stars; a pet without a record counts as 0 stars, and a missing row is
    /// worth nothing.
    /// </summary>
    static long Worth(PetVo pet) => BaseDataMgr.instance.GetDataById<SysPetStarCard>(pet.PetId, pet.pPet?.star ?? 0)?.recycle ?? 0;

    // ---- choosing

    void Toggle(PetVo pet)
    {
        if (IsShowEffect || !petListCanSellect.Contains(pet)) return;
        if (!sellectList.Remove(pet)) sellectList.Add(pet);
        // The button changes its meaning at the two ends alone. After the last of three pets is
        // chosen it clears, and it still does so when one of them is taken out again.
        if (sellectList.Count == petListCanSellect.Count) SetOneKey(true);
        else if (sellectList.Count == 0) SetOneKey(false);
        ShowMaterials();
        ShowPreview();
    }

    void OneKey(SceneObject go)
    {
        if (IsShowEffect) return;
        sellectList.Clear();
        // Adds from the end of the shown list towards its start. With nothing to choose from, the
        // list stays empty and the button keeps offering to fill.
        if (!isOneKey) sellectList.AddRange(petListCanSellect.AsEnumerable().Reverse());
        SetOneKey(sellectList.Count > 0);
        ShowMaterials();
        ShowPreview();
    }

    public void SetOneKey(bool on)
    {
        isOneKey = on;
        btn_oneKey.text = Word(on ? "PetCardView_400" : "PetCardView_500");
    }

    public override void OnReturn() => btn_up.PressByKey();

    public override void HandleBeforeCloseView()
    {
        // Comes first so that a waiting feed is still sent and its timers are cancelled before the
        // lists are emptied.
        FinishEffects();
        sellectList.Clear();
        (petList, petListCanSellect) = ([], []);
        base.HandleBeforeCloseView();
    }

    sealed class Card : UIEntry<(SysPetBase Kind, bool IsChosen)>
    {
        [Child("name")] UILabel name;
        [Child("icon")] UISprite icon;
        [Child("num")]  UILabel num;
        [Child("tog")]  UISprite tog;
        [Child("on")]   SceneObject on;

        protected override void Show()
        {
            name.text = data.Kind.name;
            icon.SetItemIcon(data.Kind.head_icon);
            tog.SetCommon($"{data.Kind.star_max}xing_1");
            // A kind that is missing from cardDic gets a text of its own instead of a count.
            num.text = Mode.cardDic.TryGetValue(data.Kind.id, out var held) ? Word("PetCardView_600", held.Count) : Word("PetCardView_700");
            on.Active = data.IsChosen;
        }
    }
}
