/*
 * Fills the side panel of the equipment mode, which shows either the bonuses of the worn suits or
 * the pieces of the bag. OnChange switches between the two, and with null it redraws the current
 * one, which is how the main part refreshes it. The suits are written straight into rows. The bag
 * is filled by way of its quality toggles: UpdateBagInfo forces one on, and OnColorChange then
 * lists the pieces of that quality.
 */
namespace Realm.Game.Modules.Pets.Equip;

// Beside the places: the bonuses of the worn suits, or the pieces of the bag.
public sealed partial class petEquiptView
{
    const string Suits = "Info/go_suit/suits/_sv", Pieces = "Info/go_bag/items/_sv";

    [Child("Info/title")]             UILabel lab_title;
    [Child("Info/btn_change")]        Button btn_change;
    [Child("Info/btn_remove")]        Button btn_remove;
    [Child("Info/go_none")]           SceneObject go_none;
    [Child("Info/go_none/text")]      UILabel noneText;
    [Child("Info/go_suit")]           SceneObject go_suit;
    [Child(Suits)]                    UIScrollView suit_sc;
    [Child(Suits + "/_tab")]          UITable suit_tab;
    [Child(Suits + "/_tab/0")]        SceneObject go_suitItem;
    [Child("Info/go_bag")]            SceneObject go_bag;
    [Child("Info/go_bag/togs")]       SceneObject bagTabs;
    [Child(Pieces)]                   UIScrollView bag_sc;
    [Child(Pieces + "/grid")]         UIGrid bag_grid;

    showInfoType curShowInfoType = showInfoType.suit;
    int curEquiptColor = 1;
    /// <summary>
    /// The quality last looked at. While it is null or no longer alive, UpdateBagInfo picks one by
    /// what the bag holds.
    /// </summary>
    UIToggle? CurSelectTog;
    List<PGoods> curEquiptData = [];
    List<SysSuitAttVo> curSuitlist = [];

    void InitInfo()
    {
        btn_change.onClick = OnChange;
        btn_remove.onClick = OnClickRemove;
        foreach (var tab in bagTabs.Children) tab.Get<UIToggle>()!.onChange = OnColorChange;
        // Forgotten at each Init, so the first look at the bag picks the best quality afresh.
        CurSelectTog = null;
    }

    /// <param name="go">The button that turns to the other panel; none draws the same one anew.</param>
    void OnChange(SceneObject? go)
    {
        if (go != null) curShowInfoType = curShowInfoType == showInfoType.suit ? showInfoType.bag : showInfoType.suit;
        bool showsBag = curShowInfoType == showInfoType.bag;
        (go_suit.Active, go_bag.Active) = (!showsBag, showsBag);
        btn_remove.text = Word(showsBag ? "petEquiptView_1600" : "petEquiptView_1200");
        btn_change.text = Word(showsBag ? "petEquiptView_1700" : "petEquiptView_1300");
        if (showsBag) UpdateBagInfo();
        else ShowSuits();
    }

    void OnClickRemove(SceneObject go)
    {
        // The same button serves both panels. Beside the suits it sends the take-off request with
        // 0 where the tips card sends a piece id; beside the bag it opens the window for
        // destroying pieces.
        if (curShowInfoType == showInfoType.suit) PetEquiptControl.Instance.Sen_5_54((byte)curType, 0);
        else PetEquiptRemoveTipsView.Instance.OpenView();
    }

    void ShowSuits()
    {
        curSuitlist = PetEquiptMode.Instance.GetSuitVo(curType);
        lab_title.text = Word("petEquiptView_1400");
        (go_none.Active, noneText.text) = (curSuitlist.Count == 0, Word("petEquiptView.NoSuit"));
        foreach (var (index, row) in VoUtils.GetGameObjList(suit_tab.Owner, go_suitItem, curSuitlist.Count).Index())
        {
            var bonus = curSuitlist[index];
            // The name heads the first row of a suit and is hidden on the following ones. Rows of
            // suits A, A, B show it on the first and third. This needs rows of one suit to be
            // adjacent, or a name would appear again.
            row.Find("lab_suitName")!.Active = index == 0 || bonus.suit != curSuitlist[index - 1].suit;
            row.Write("lab_suitName", GearWords.SuitColor(bonus) + bonus.name);
            row.Write("lab_suitNum", Word("petEquiptView_1800", bonus.num,
                Word(bonus.att_type == PetEquiptMode.ForMaster ? "petEquiptView_1900" : "petEquiptView_2000")));
            row.Write("lab_suitVal", GearWords.Bonuses(bonus));
        }
        suit_tab.RepositionAll();
        suit_sc.ResetPosition();
    }

    // ---- the bag

    /// <summary>At first the best quality that the bag holds is shown.</summary>
    void UpdateBagInfo()
    {
        if (!CurSelectTog.Alive())
        {
            int best = PetEquiptMode.Instance.PetEquipList
                .Select(piece => GoodsConst.GetColorIndex(VoUtils.GetEquiptVo(piece)?.color ?? 0)).DefaultIfEmpty().Max();
            // Qualities count from 1, children from 0: a best quality of 4 opens child 3. An empty
            // bag gives 0, which is raised to 1 and opens the first toggle.
            CurSelectTog = bagTabs.Child(Math.Max(1, best) - 1)!.Get<UIToggle>();
        }
        // The list is not filled here but in OnColorChange, the handler of this toggle.
        CurSelectTog!.ForceOn();
    }

    void OnColorChange(bool on)
    {
        // When the choice moves, the toggle going off is ignored. Here the name is the colour
        // index itself, without the one that PetEquiptRemoveTipsView adds.
        if (!on || UIToggle.current is not { } tab) return;
        (CurSelectTog, curEquiptColor) = (tab, int.Parse(tab.Owner.Name));
        UpdateBagItems(reset: true);
    }

    void UpdateBagItems(bool reset)
    {
        // Bag changes also arrive while the suits or the strengthening panel are shown. They can
        // be skipped then, since turning to the bag lists it anew.
        if (!go_bag.Active || Strengthens) return;
        lab_title.text = Word("petEquiptView_2100", GoodsConst.GetColorName3(curEquiptColor));
        // The highest level comes first, and equal levels are grouped by kind.
        curEquiptData =
        [
            .. PetEquiptMode.Instance.PetEquipList
                .Where(piece => GoodsConst.GetColorIndex(VoUtils.GetEquiptVo(piece)?.color ?? 0) == curEquiptColor)
                .OrderByDescending(PetEquiptMode.LevelOf).ThenBy(piece => piece.goodsId),
        ];
        (go_none.Active, noneText.text) = (curEquiptData.Count == 0, Word("petEquiptView.NoPieces"));
        // A change of quality starts at the top; an update of the bag keeps the place to which the
        // player has scrolled.
        if (reset) bag_sc.ResetPosition();
        bag_grid.Fill<GearCell, GearOffer>(curEquiptData.ConvertAll(piece => new GearOffer(piece, curType, 0)));
    }
}
