/*
 * Displays a catalogue of pet suits, with the pieces and bonuses of the chosen one. Opening
 * collects the listed suit rows and chooses the first; a click on a tab comes back to Choose with
 * another row. Choose stores the row, redraws the tabs so that the mark moves, then fills the
 * places and the bonus list. A click on a piece opens PetEquiptTipsView for its kind, without an
 * actual piece.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>All suits of pet equipment: their pieces, and what they give.</summary>
public sealed class PetShowSuitView : BaseView<PetShowSuitView>
{
    /// <summary>
    /// Listed is compared with show_type of a suit row, Special with pos of an equipment row. The
    /// place where a special piece is drawn is PetEquiptMode.SpecialPlace, a different number
    /// range.
    /// </summary>
    const int Listed = 1, Special = 2;
    const uint Source = 900055;

    public override string url => "UI/Pet/PetShowSuitView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("togs/ScrollView")]             UIScrollView _sc;
    [Child("togs/ScrollView/Grid")]        UIGrid _grid;
    [Child("equiptPos")]                   SceneObject equiptPos;
    [Child("Info/suits/ScrollView")]       UIScrollView _sc_suit;
    [Child("Info/suits/ScrollView/tab_")]  UITable _tab_suit;
    [Child("Info/suits/ScrollView/tab_/0")] SceneObject go_suit;
    [Child("Info/btn_get")]                Button btn_get;
    [Child("lab_fight")]                   PowerLabel lab_fight;

    List<SysSuitAttVo> suitAtt = [];
    SysSuitAttVo? curSuitAtt;

    public override void Init() => btn_get.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(Source);

    public override void HandleAfterOpenView()
    {
        suitAtt = BaseDataMgr.instance.GetItems<SysSuitAttVo>(row => row.type == PetEquiptMode.SuitType && row.show_type == Listed);
        _sc.ResetPosition();
        // With no listed suit this passes null, and then just the tabs are redrawn.
        Choose(suitAtt.FirstOrDefault());
    }

    void Choose(SysSuitAttVo? suit)
    {
        // Set before UpdateTops, which marks the tab whose row equals it.
        curSuitAtt = suit;
        UpdateTops();
        if (suit == null) return;
        UpdateEquiptPos(suit);
        UpdateEuiptSuitInfo(suit);
    }

    /// <summary>
    /// The entries are built anew at each choice, because the mark is part of the data that a tab
    /// draws.
    /// </summary>
    void UpdateTops() => _grid.Fill<SuitTab, (SysSuitAttVo Suit, bool)>(
        suitAtt.ConvertAll(row => (row, row == curSuitAtt)), chosen => Choose(chosen.Suit));

    /// <summary>A suit that begins with a special piece is shown by that piece alone.</summary>
    void UpdateEquiptPos(SysSuitAttVo suit)
    {
        bool isSpecial = GearWords.FirstPiece(suit)?.pos == Special;
        for (byte place = 1; place <= PetEquiptMode.SpecialPlace; place++)
        {
            var slot = equiptPos.Find(place.ToString())!;
            // Turns a place into an index among the pieces of the suit, where -1 leaves the place
            // empty. An ordinary suit has piece 2 in place 3; a special one has piece 0 in
            // SpecialPlace and -1 elsewhere.
            int line = !isSpecial ? place - 1 : place == PetEquiptMode.SpecialPlace ? 0 : -1;
            ShowPiece(slot, place, line < 0 ? null : GearWords.PieceAt(suit, line));
        }
    }

    static void ShowPiece(SceneObject slot, byte place, SysEquipVo? piece)
    {
        var cell = slot.Get<ItemContainer>()!;
        cell.Show((uint)(piece?.id ?? 0));
        cell.isCanShowTips = false;
        // The set passed here does not matter: with location none the card counts no worn pieces
        // and shows no button that would send it. The position is read at the click, so the card
        // opens where the slot is by then.
        cell.onClick = piece == null ? null : _ =>
            PetEquiptTipsView.Instance.OpenView(piece, slot.Position, place, null, petEquiptType.wind, petEquiptLocation.none);
        // The lock marks a place that this suit does not fill; it says nothing of the player's
        // progress.
        slot.Find("suo")!.Active = piece == null;
        slot.Write("name", piece?.name ?? "");
    }

    void UpdateEuiptSuitInfo(SysSuitAttVo suit)
    {
        // The tab stands for one row, while the list shows the rows of every step that share its
        // suit id.
        var rows = BaseDataMgr.instance.GetItems<SysSuitAttVo>(row => row.type == PetEquiptMode.SuitType && row.suit == suit.suit);
        foreach (var (index, line) in VoUtils.GetGameObjList(_tab_suit.Owner, go_suit, rows.Count).Index())
        {
            var bonus = rows[index];
            line.Write("lab_suitNum", Word("PetShowSuitView_100", bonus.num,
                Word(bonus.att_type == PetEquiptMode.ForMaster ? "PetShowSuitView_200" : "PetShowSuitView_300")));
            line.Write("lab_suitVal", GearWords.Bonuses(bonus));
        }
        _tab_suit.RepositionAll();
        _sc_suit.ResetPosition();
        Dictionary<int, int> sum = [];
        // The power covers the attributes of the chosen row, not the sum over the steps listed
        // above.
        PetEquiptMode.AddRows(sum, suit.attribute);
        lab_fight.Show(GoodsConst.CalcFightPoint(sum, true));
    }

    sealed class SuitTab : UIEntry<(SysSuitAttVo Suit, bool IsChosen)>
    {
        [Child("name")]  UILabel name;
        [Child("count")] UILabel count;
        [Child("piece")] UISprite piece;
        [Child("on")]    SceneObject on;

        protected override void Show()
        {
            name.text = GearWords.SuitColor(data.Suit) + data.Suit.name;
            count.text = Word("PetShowSuitView_400", data.Suit.num);
            piece.SetEquiptIcon(GearWords.FirstPiece(data.Suit)?.icon ?? 0);
            on.Active = data.IsChosen;
        }
    }
}
