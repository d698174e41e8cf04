/*
 * Shows one gift at a time, the one of showVipGiftLevel, where level 0 is the gift for the first
 * payment. Opening starts at the next gift that MallMode names, and ShowNextReward steps along its
 * list of levels; both end in ShowLevel, which draws goods, button and figure anew from
 * showGiftVo. News from MallMode redraws only the button. A click either claims the gift through
 * MallControl or leads to the products tab of MallMainView.
 */
using System.Globalization;

namespace Realm.Game.Modules.Shop;

/// <summary>The gift for a first payment, and those of the VIP levels that follow: what each holds, and who comes with it. The recharge tab hosts it.</summary>
public sealed class FirstPayView : BaseView<FirstPayView>
{
    /// <summary>
    /// The prefab must hold item1 to item6, each with a glow. Goods beyond the sixth are not shown.
    /// </summary>
    const int Cells = 6;
    /// <summary>Pets have two numbers: here, and where the chapters show them.</summary>
    const uint Mount = 3, Pet = 4, ChapterPet = 5;
    const string Halo = "30073";
    const float PetSize = 1.5f;

    /// <summary>What the equipment of the first gift is shown with, for each job: attribute, percent, value, colour.</summary>
    static readonly (byte Type, bool IsPercent, uint Value, byte Color)[][] appraisals =
    [
        [(4, false, 198, 4), (18, false, 99, 4), (27, false, 149, 4), (13, true, 400, 5), (11, true, 400, 5)],
        [(6, false, 198, 4), (19, false, 99, 4), (28, false, 149, 4), (13, true, 400, 5), (11, true, 400, 5)],
        [(4, false, 198, 4), (18, false, 99, 4), (29, false, 149, 4), (13, true, 400, 5), (11, true, 400, 5)],
    ];

    /// <summary>The wing that the treasure window shows. Scripts set it.</summary>
    [OutlivesLogout]
    public static uint wingId;

    public override bool IsLazyUI => true;
    public override bool FirstOpen => false;

    [Child("left/name")]              UILabel labWeaponName;
    [Child("left/weapon/weaponbg")]   TurningModel spin;
    [Child("left/weapon/background")] EffectSlot roleBackground;
    [Child("right/bg")]               SceneObject bg;
    [Child("right/bg1")]              SceneObject bg1;
    [Child("right/holds")]            SceneObject holds;
    [Child("right/tray")]             UIWidget tray;
    [Child("right/items")]            SceneObject itemsRoot;
    [Child("right/btn_pay")]          Button btnGet;

    readonly List<(ItemContainer Cell, EffectSlot Glow)> items = [];
    uint _showVipGiftLevel;

    /// <summary>
    /// Setting the level draws nothing; ShowLevel has to follow.
    /// </summary>
    public uint showVipGiftLevel { get => _showVipGiftLevel; set => _showVipGiftLevel = value; }

    static MallMode Mode => MallMode.Instance;

    /// <summary>
    /// Null whenever MallMode has no next gift, whatever level is chosen, and then goods and figure
    /// are left as they are. The next gift is taken as MallMode holds it; other levels are looked
    /// up in the table.
    /// </summary>
    public SysVipGiftVo? showGiftVo => Mode.nextipGiftVo is not { } next ? null
        : next.level == showVipGiftLevel ? next : BaseDataMgr.instance.GetDataById<SysVipGiftVo>(showVipGiftLevel);

    // ---- opening

    public override void Init()
    {
        // Emptied first, so that another Init does not list the cells twice.
        items.Clear();
        for (int i = 1; i <= Cells; i++)
        {
            var cell = itemsRoot.Find($"item{i}")!;
            items.Add((cell.Get<ItemContainer>()!, cell.Find("glow")!.Get<EffectSlot>()!));
        }
        btnGet.onClick = onGetClicked;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdatedHandle);

    public override void HandleAfterOpenView()
    {
        // With no next gift the level falls back to 0.
        showVipGiftLevel = Mode.nextipGiftVo?.level ?? 0;
        ShowLevel();
        roleBackground.Play(Halo);
    }

    void DataUpdatedHandle(object sender, int code)
    {
        // Goods and figure depend on the level and the job, not on the payment status, so only the
        // button needs redrawing.
        if (code is MallMode.UPDATE_FIRST_PAY_INFO or MallMode.UPDATE_FIRST_PAY_REWARD) SetButtonStatus();
    }

    void ShowLevel()
    {
        (bg.Active, bg1.Active) = (showVipGiftLevel == 0, showVipGiftLevel != 0);
        initItems();
        SetButtonStatus();
        loadWeaponModel();
    }

    /// <summary>The gift of the level before or after this one.</summary>
    public void ShowNextReward(bool left)
    {
        if (Mode.vipGiftLevels is not { } levels) return;
        // With levels 0, 1, 2 and level 0 shown, left gives -1 and nothing happens, while right
        // gives 1. A level that is not in the list has index -1, so right leads to the first entry
        // and left, at -2, does nothing.
        int index = levels.IndexOf(showVipGiftLevel) + (left ? -1 : 1);
        if (index < 0 || index >= levels.Count) return;
        showVipGiftLevel = levels[index];
        ShowLevel();
    }

    // ---- the goods

    public void initItems()
    {
        if (showGiftVo is not { } gift) return;
        var goods = Contents(gift);
        for (int i = 0; i < items.Count; i++)
        {
            var (cell, glow) = items[i];
            cell.Owner.Active = i < goods.Length;
            if (i >= goods.Length) continue;
            cell.setTipsActive(true);
            cell.Show(goods[i].Id, goods[i].Count);
            // Only the first gift's equipment gets the fixed attributes. This follows Show, since
            // GoodsInfo must describe the goods just put into the cell.
            if (gift.level == 0 && cell.GoodsInfo is { equip: [var piece, ..] }) SetEquipAppraiseAttr(piece);
            createItemEffect(cell, glow);
        }
        // Capped at the number of cells, since Arrange indexes them directly.
        Arrange(Math.Min(goods.Length, items.Count));
    }

    /// <summary>Few goods stand in the middle of a tray that fits them.</summary>
    void Arrange(int count)
    {
        const int PlaceWidth = 140, PlaceHeight = 126, Margin = 28, CaptionAbove = 20;
        // One good takes one column, two take two, three take three; four make a square of two by
        // two, and five or six fill two rows of three. With none the tray keeps the height of one
        // row.
        int columns = count is 3 or > 4 ? 3 : Math.Clamp(count, 1, 2), rows = Math.Max(1, (count + columns - 1) / columns);
        // The middle of the tray as seen from the items' root. This holds only while both hang
        // under the same parent.
        var middle = tray.Owner.LocalPosition - itemsRoot.LocalPosition;
        // Places are counted from the middle of the grid. With four goods the first stands at -70,
        // 63 and the last at 70, -63. With five, the two of the second row begin at the left and
        // are not centred.
        for (int i = 0; i < count; i++)
            items[i].Cell.Owner.LocalPosition = middle
                + new Vector3((i % columns - (columns - 1) / 2f) * PlaceWidth, ((rows - 1) / 2f - i / columns) * PlaceHeight, 0);
        // Two rows give 2 * 126 + 28 = 280, which puts the caption 160 above the middle of the
        // tray; one row gives 154 and 97.
        tray.height = rows * PlaceHeight + Margin;
        holds.LocalPosition = tray.Owner.LocalPosition + new Vector3(0, tray.height / 2 + CaptionAbove, 0);
    }

    /// <summary>A package for each job, or else the gift's own list.</summary>
    static (uint Id, ulong Count)[] Contents(SysVipGiftVo gift)
    {
        // The first number of the reward is looked up as goods. If its text opens with three
        // brackets, it is a package with one list for each job; otherwise the reward itself is
        // read as id and count in turn. So 101, 2, 102, 5, 103 gives 2 of 101 and 5 of 102, and
        // the odd last number is dropped.
        string package = BaseDataMgr.instance.getGoodsVo(gift.reward.FirstOrDefault())?.other ?? "";
        if (!package.StartsWith("[[[", StringComparison.Ordinal)) return [.. gift.reward.Chunk(2).Where(pair => pair.Length == 2).Select(pair => (pair[0], (ulong)pair[1]))];
        // Jobs count from 1 and lists from 0. A job without a list gets an empty text.
        string own = StringUtils.GetValueListFromString3(package).ElementAtOrDefault(MeVo.instance.job - 1) ?? "";
        return [.. StringUtils.GetArrayStringToInt2(own).Where(pair => pair.Length >= 2).Select(pair => ((uint)pair[0], (ulong)pair[1]))];
    }

    /// <summary>
    /// Adds the row of the player's job to the piece in the cell; a job without a row adds nothing.
    /// </summary>
    static void SetEquipAppraiseAttr(PEquip equip)
    {
        foreach (var (type, isPercent, value, color) in appraisals.ElementAtOrDefault(MeVo.instance.job - 1) ?? [])
            equip.appraiseAttr.Add(new() { type = type, isPerc = isPercent, val = value, color = color });
    }

    /// <summary>From green on, the quality glows.</summary>
    static void createItemEffect(ItemContainer cell, EffectSlot glow)
    {
        // Quality 2 asks for effect 30045 and quality 7 for 30050. Show is called for other
        // qualities too, with false, because a cell is used again for the next level and its old
        // glow must go.
        int quality = (int)GoodsConst.GetColorType(cell.MyColor);
        glow.Show((30043 + quality).ToString(CultureInfo.InvariantCulture), quality is >= 2 and <= 7);
    }

    // ---- who comes with it

    public void loadWeaponModel()
    {
        // Without a gift the old figure stays. It is cleared only after this check, but before the
        // model list is read, so a gift without a model shows none.
        if (showGiftVo is not { } gift) return;
        ClearModel();
        if (gift.model is not [var id, ..]) return;
        if (gift.model_type is Pet or ChapterPet && BaseDataMgr.instance.GetSysPet(id) is { } pet)
        {
            labWeaponName.text = pet.name;
            spin.Show(DisplayCreater.CreatePet(PetLogic.CreatePetVo(id)), PetSize);
        }
        else if (gift.model_type == Mount && BaseDataMgr.instance.GetDataById<SysMount>(id) is { } mount)
        {
            labWeaponName.text = Plates.Split(mount.name).Name;
            spin.Show(DisplayCreater.CreatMount(id, null));
        }
    }

    void ClearModel() => spin.Clear();

    // ---- the button

    bool IsNext => Mode.nextipGiftVo?.level == showVipGiftLevel;

    /// <summary>
    /// Only the next gift can be claimed or already taken: 400 with a live button, or 500 with a
    /// dead one. Any other level, or a next gift not yet earned, gives a live button that speaks of
    /// paying. Level 3, for example, shows 600 with the number 3, but while payment is closed each
    /// level shows 300. onGetClicked tests the same condition, and the two must change together, or
    /// the button would do something other than it says.
    /// </summary>
    public void SetButtonStatus()
    {
        if (Mode.nextipGiftVo == null) return;
        if (IsNext && Mode.firstPayStatus != MallMode.FirstPayStatus.CANNOT)
        {
            btnGet.isEnabled = Mode.firstPayStatus == MallMode.FirstPayStatus.CANGET;
            btnGet.text = Word(btnGet.isEnabled ? "FirstPayView_400" : "FirstPayView_500");
        }
        else
        {
            btnGet.isEnabled = true;
            btnGet.text = !LoginMode.Instance.PaymentOpened ? Word("FirstPayView_300")
                : showVipGiftLevel != 0 ? Word("FirstPayView_600", showVipGiftLevel) : Word("FirstPayView_200");
        }
        if (showGiftVo is { } gift)
            MallMainView.Instance.SetFirstPayText(gift.level != 0 ? Word("MallMainView_700", gift.level) : Word("MallMainView_600"));
    }

    void onGetClicked(SceneObject go)
    {
        if (IsNext && Mode.firstPayStatus != MallMode.FirstPayStatus.CANNOT)
        {
            if (Mode.firstPayStatus != MallMode.FirstPayStatus.CANGET) return;
            // IsNext can be true only when there is a next gift, so the value is not null here.
            MallControl.Instance.GetFirstPayReward((byte)Mode.nextipGiftVo!.level);
        }
        else if (LoginMode.Instance.PaymentOpened) MallMainView.Instance.ShowProductsTab();
        else MessageManager.Show(Word("FirstPayView_100"));
    }
}
