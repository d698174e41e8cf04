/*
 * Lets the player pick a type, a kind and a level of stone and merge stones from the bag in bulk.
 * Choose stores type and kind and goes on to SetLvl, which redraws the level cells, has UpdateInfo
 * find the recipe and the possible count, and then sets the stepper through SetNum. That order
 * matters, because SetNum reads curCanNum as UpdateInfo left it. Combine sends the request; the
 * view moves on only when UPDATE_STONE_COMBINE arrives.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Three equal stones become one of the next level.</summary>
public sealed class FightElfStoneCombineView : FightElfPage<FightElfStoneCombineView>
{
    const int Types = 3, Kinds = 3, ForOne = 3;
    const uint LowestLevel = 2;
    const string Success = "10071";

    [Child("grid_level")]       UIGrid gri_lvl;
    [Child("icon")]             ItemContainer icon;
    [Child("icon/name")]        UILabel lab_name;
    [Child("btn_num")]          CountStepper number;
    [Child("btn_combine")]      Button btn_combine;
    [Child("btn_return")]       Button btn_return;
    [Child("effect")]           EffectSlot titleEffect;

    /// <summary>
    /// Filled once in Init in the order of the child names, so index 0 belongs to child 1.
    /// </summary>
    readonly List<SceneObject> material = [], typeTipsList = [], subTipsList = [];
    /// <summary>
    /// Fetched on first use and then kept for as long as this view object lives.
    /// </summary>
    List<SysSoulGemCombine> voList => field ??= BaseDataMgr.instance.GetDataListByType<SysSoulGemCombine>();
    uint curType = 1, curSubtype = 1, curLvl = LowestLevel, curCanNum;
    SysSoulGemCombine? curVo;

    /// <summary>
    /// A recipe without entries gives 0 as its material, and one without a count needs 3.
    /// </summary>
    static uint Material(SysSoulGemCombine recipe) => recipe.combine is [var id, ..] ? id : 0;
    static uint Needed(SysSoulGemCombine recipe) => recipe.combine is [_, var count, ..] ? count : ForOne;
    /// <summary>
    /// Evaluated anew at each use, so it follows curType and curSubtype; set those two before
    /// reading it.
    /// </summary>
    IEnumerable<SysSoulGemCombine> Levels => voList.Where(row => row.category == curType && row.type == curSubtype);

    public override void Init()
    {
        for (uint i = 1; i <= Types; i++)
        {
            // The handlers need a copy of their own: a for loop has a single variable, which all
            // of them would later read as 4.
            uint type = i;
            typeTipsList.Add(FindChild($"togs/{i}/tips")!);
            FindInChild<UILabel>($"togs/{i}/label")!.text = voList.Find(row => row.category == type)?.name ?? "";
            FindInChild<UIToggle>("togs/" + i)!.onChange = on => { if (on) Choose(type, 1); };
        }
        for (uint i = 1; i <= Kinds; i++)
        {
            uint kind = i;
            subTipsList.Add(FindChild($"kinds/{i}/tips")!);
            material.Add(FindChild("stone/" + i)!);
            FindInChild<UIToggle>("kinds/" + i)!.onChange = on => { if (on) Choose(curType, kind); };
        }
        btn_combine.onClick = _ => Combine();
        btn_return.onClick = _ => FightElfView.Instance.Open<FightElfStoneView>();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Set silently, because the handler would call Choose, which follows anyway.
        FindInChild<UIToggle>("togs/1")!.Set(true, notify: false);
        Choose(1, 1);
        UpdateTips();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is FightElfMode && code == FightElfMode.UPDATE_STONE_COMBINE)
        {
            // The merge has used up stones, so the level is chosen afresh and the count goes back
            // to 1.
            SetLvl(DefaultLevel);
            UpdateTips();
            titleEffect.Play(Success, 2);
        }
        else if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS)
        {
            // What the player has set stays, as far as there are stones for it.
            UpdateInfo();
            // Has to follow UpdateInfo, which renews the limit that SetNum applies.
            SetNum((uint)number.Value);
            UpdateTips();
        }
    }

    public override void OnReturn() => btn_combine.PressByKey();

    // ---- choosing

    void Choose(uint type, uint kind)
    {
        (curType, curSubtype) = (type, kind);
        // Choosing a type also resets the kind, so the toggle is moved here, silently, or its
        // handler would enter Choose again.
        FindInChild<UIToggle>("kinds/" + kind)!.Set(true, notify: false);
        for (int i = 1; i <= Kinds; i++)
            FindInChild<UILabel>($"kinds/{i}/label")!.text = voList.Find(row => row.category == type && row.type == i)?.name_1 ?? "";
        SetLvl(DefaultLevel);
        UpdateTips();
    }

    /// <summary>The lowest for which there are stones enough.</summary>
    uint DefaultLevel => Levels.FirstOrDefault(static row => Held(Material(row)) >= Needed(row))?.lvl ?? LowestLevel;

    /// <summary>
    /// Also called by the level cells themselves; refilling the grid is what moves the mark to the
    /// new level.
    /// </summary>
    void SetLvl(uint lvl)
    {
        curLvl = lvl;
        gri_lvl.Fill<LevelCell, (uint Level, bool IsChosen)>([.. Levels.Select(row => (row.lvl, row.lvl == lvl))], cell => SetLvl(cell.Level));
        UpdateInfo();
        SetNum(1);
    }

    void UpdateInfo()
    {
        // Null when this type and kind have no row for the level; held then counts as 0, and the
        // page shows an empty recipe.
        curVo = Levels.FirstOrDefault(row => row.lvl == curLvl);
        ulong held = curVo == null ? 0 : Held(Material(curVo));
        // Whole merges only: 7 stones allow 2. The cap of 255 lets Combine cast the count to a
        // byte, so 800 stones give 255 and not 266.
        curCanNum = (uint)Math.Min(byte.MaxValue, held / ForOne);
        UdpateMaterial(held);
    }

    void SetNum(uint num)
    {
        // Without stones there is nothing to count.
        int most = (int)curCanNum;
        // The lower bound is 1, but drops to 0 along with the upper one when no merge is possible.
        number.Show((int)num, most, Math.Min(1, most));
    }

    void UdpateMaterial(ulong held)
    {
        foreach (var (i, node) in material.Index())
        {
            // With 2 stones held, the first two places show the stone and the third its add
            // button. Without a recipe held is 0, so curVo is not read for the icon.
            bool isThere = (ulong)i < held;
            node.Find("icon")!.Get<ItemContainer>()!.Show(isThere ? Material(curVo!) : 0u);
            var add = node.Find("add")!;
            add.Active = curVo != null && !isThere;
            // Reads the field when tapped, so it leads to the stone chosen at that moment.
            add.Get<Button>()!.onClick = _ => { if (curVo != null) GoodsGuideToGetView.Instance.OpenTheView(Material(curVo)); };
        }
        icon.Show(curVo?.target ?? 0);
        lab_name.text = curVo == null || PieceRow(curVo.target) is not { } row ? "" : $"{row.name} {Word("FightElf.Level", row.name3)}";
    }

    void UpdateTips()
    {
        var found = Elf.GetStoneCombineTips();
        foreach (var (i, dot) in typeTipsList.Index()) dot.Active = found.Exists(one => one.key == i + 1);
        // These dots depend on curType as well, so they must be renewed whenever the type changes,
        // not just when the stones do.
        foreach (var (i, dot) in subTipsList.Index()) dot.Active = found.Exists(one => one.key == curType && one.val == i + 1);
    }

    void Combine()
    {
        // Checks the bag again at the tap. The list of ids stays empty here, as no worn stone
        // takes part.
        if (curVo == null) MessageManager.Show(Word("FightElfStoneCombineView_200"));
        else if (Held(Material(curVo)) < Needed(curVo)) GoodsGuideToGetView.Instance.OpenTheView(Material(curVo));
        else FightElfControl.Instance.Sen_14_75(curVo.id, [], (byte)number.Value);
    }

    sealed class LevelCell : UIEntry<(uint Level, bool IsChosen)>
    {
        [Child("label")] UILabel label;
        [Child("on")]    SceneObject on;

        protected override void Show() => (label.text, on.Active) = (Word("FightElf.Level", data.Level), data.IsChosen);
    }
}
