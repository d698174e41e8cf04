/*
 * Shows the equipment of one line-up place around its pet, in two modes: changing pieces or
 * strengthening them. Opening, or choosing another set, draws the pet and requests the set with
 * Sen_5_52; the places and the side panel follow in DataUpdated, once PetEquiptMode reports the
 * data. curType, ViewType and the selected place are shared with the other parts of the class,
 * which draw the side panels. A click on a place selects it when strengthening, and otherwise
 * opens the tips card or the bag.
 */
namespace Realm.Game.Modules.Pets.Equip;

public enum OpenViewType { equipt = 1, strengthening }

/// <summary>The set of a place in the line-up, around the pet that stands there: to change its pieces, or to strengthen them.</summary>
public sealed partial class petEquiptView : BaseView<petEquiptView>
{
    public enum showInfoType { suit, bag }

    const int RulesOfEquipment = Function.PetEquip, RulesOfStrengthening = Function.PetEquipStrengthen;
    const string StrengthenEffect = "10015";
    const float PetSize = 0.6f;

    [Child("btn_rule")]       Button btn_rule;
    [Child("togs")]           SceneObject togs;
    [Child("typeIcon")]       UISprite sp_typeIcon;
    [Child("pet")]            TurningModel pet;
    [Child("pet/name")]       UILabel petName;
    [Child("equiptPos")]      SceneObject equiptPos;
    [Child("selectItem")]     SceneObject selectItem;
    [Child("lab_fight")]      PowerLabel lab_fight;
    [Child("effect")]         EffectSlot m_effect;
    [Child("btn_showSuit")]   Button btn_showSuit;
    [Child("btn_showAllAttr")] Button btn_showAllAttr;
    [Child("btn_bag")]        Button btn_bag;
    [Child("Info")]           SceneObject go_info;
    [Child("strengthening")]  SceneObject go_strengthening;

    /// <summary>
    /// Its number is used in three ways: as the name of the toggle, in the name of the type icon
    /// and as the argument of the requests.
    /// </summary>
    public petEquiptType curType = petEquiptType.wind;
    OpenViewType ViewType = OpenViewType.equipt;
    /// <summary>What is to be strengthened, and its place; there may be nothing in it.</summary>
    PGoods? curSelectItem;
    /// <summary>
    /// Kept apart from the piece, since an empty place can be selected too. It starts at 1, like
    /// the names of the places.
    /// </summary>
    int CurSelectPos = 1;
    /// <summary>The place that the bag is open for.</summary>
    byte EquiptPos;

    bool Strengthens => ViewType == OpenViewType.strengthening;

    public void OpenViewByType(OpenViewType Type)
    {
        ViewType = Type;
        // An open window changes its mode in place. Otherwise OpenView leads to the same update
        // through HandleAfterOpenView.
        if (IsOpened && isInited) UpdateViewInfo();
        else OpenView();
    }

    public override void Init()
    {
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Strengthens ? RulesOfStrengthening : RulesOfEquipment);
        btn_showSuit.onClick = _ => PetShowSuitView.Instance.OpenView();
        btn_showAllAttr.onClick = _ => PetEquiptAllAttTipsView.Instance.OpenView();
        btn_bag.onClick = _ => OpenBag(0);
        foreach (var tab in togs.Children)
        {
            // The toggle is set silently and before its handler is attached, so opening does not
            // run OnSetChange; UpdateViewInfo requests the set itself.
            tab.Get<UIToggle>()!.Set(tab.Name == ((int)curType).ToString(), notify: false);
            tab.Get<UIToggle>()!.onChange = OnSetChange;
        }
        InitInfo();
        btn_streng.onClick = OnClickStrengthen;
    }

    public override void RegisterUpdateHandler() => Listen(PetEquiptMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateViewInfo();
        UpdateTogHHHd();
    }

    /// <summary>The set is drawn when the server has told it.</summary>
    void UpdateViewInfo()
    {
        foreach (var part in (SceneObject[])[go_info, btn_showSuit.Owner, btn_showAllAttr.Owner, btn_bag.Owner]) part.Active = !Strengthens;
        go_strengthening.Active = Strengthens;
        // Changing pieces has no selection, so entering that mode drops it. Strengthening keeps it
        // until KeepSelection checks it against the new data.
        if (!Strengthens)
        {
            selectItem.Active = false;
            (curSelectItem, CurSelectPos) = (null, 1);
        }
        ShowPet();
        PetEquiptControl.Instance.Sen_5_52((byte)curType);
        UpdateTogHHHd();
    }

    void OnSetChange(bool on)
    {
        // Choosing another set also turns one toggle off; without this check that one would be
        // taken for the choice.
        if (!on || UIToggle.current is not { } tab) return;
        curType = (petEquiptType)int.Parse(tab.Owner.Name);
        (curSelectItem, CurSelectPos) = (null, 1);
        ShowPet();
        PetEquiptControl.Instance.Sen_5_52((byte)curType);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            // Plays the effect and no more; the new level and price are drawn under the other
            // codes.
            case PetEquiptMode.UPDATE_STREN: CreateEffect(); break;
            case PetEquiptMode.UPDATE_EEQUIPBAG:
                UpdateBagItems(reset: false);
                UpdateTogHHHd();
                break;
            case PetEquiptMode.UPDATE_EEQUIPTINFO:
                // Comes before the drawing, because the marker and the strengthening panel both go
                // by the selection that it renews.
                if (Strengthens) KeepSelection();
                UpdateEquiptPos();
                UpdateTogHHHd();
                lab_fight.Show(PetEquiptMode.Instance.getFightByType(curType));
                if (Strengthens) UpdateStrengthening();
                else OnChange(null);
                break;
            // Matters just for strengthening, where the price and the dots of the places depend on
            // what is owned.
            case PetEquiptMode.UPDATE_GOODSVIRTUAL when Strengthens:
                // The price is held against what is left now.
                UpdateEquiptPos();
                UpdateStrengthening();
                UpdateTogHHHd();
                break;
        }
    }

    /// <summary>Whoever stands in the place of this set wears it.</summary>
    void ShowPet()
    {
        sp_typeIcon.SetCommon($"ly_{(int)curType}");
        var wearer = PetMode.Instance.At(curType);
        // Labels here read codes in square brackets, so the pet's name goes through Literal, and
        // the text for an empty place does not.
        petName.text = wearer?.pPet?.name is { } name ? UILabel.Literal(name) : Word("petEquiptView.NoPet");
        pet.ShowPet(wearer, PetSize);
    }

    void UpdateTogHHHd()
    {
        // The dot means something that can be strengthened in one mode and something that can be
        // put on in the other. A set missing from the dictionary has none.
        var dots = Strengthens ? PetEquiptMode.Instance.canStrenEquips : PetEquiptMode.Instance.canMosaicEquips;
        foreach (var tab in togs.Children) tab.Find("hhhd")!.Active = dots.GetValueOrDefault((petEquiptType)int.Parse(tab.Name));
    }

    void CreateEffect() => m_effect.Play(StrengthenEffect, 1);

    // ---- the six places

    /// <summary>The chosen piece has a new record; without one the first place is chosen.</summary>
    void KeepSelection()
    {
        var worn = PetEquiptMode.Instance.Worn(curType);
        // The records are looked up by id, since the update may have replaced them. A chosen piece
        // in place 4 thus stays chosen with its new level. If it is gone, or an empty place was
        // chosen, the piece in place 1 follows, and if there is none, place 1 stays selected as
        // empty.
        curSelectItem =
            (curSelectItem is { } chosen ? worn.Find(piece => piece.id == chosen.id) : null) ?? worn.Find(piece => piece.pos == 1);
        CurSelectPos = curSelectItem?.pos ?? 1;
    }

    void UpdateEquiptPos()
    {
        var worn = PetEquiptMode.Instance.Worn(curType);
        // Goes through the places rather than the pieces, so that a place whose piece was taken
        // off is drawn empty.
        for (byte pos = 1; pos <= PetEquiptMode.SpecialPlace; pos++) ShowPlace(pos, worn.Find(piece => piece.pos == pos));
        ShowSelection();
    }

    void ShowPlace(byte pos, PGoods? piece)
    {
        var cell = equiptPos.Find(pos.ToString())!.Get<ItemContainer>()!;
        bool locked = piece == null && PetEquiptMode.Instance.IsLocked(curType, pos);
        cell.Show(piece);
        cell.isCanShowTips = false;
        cell.Write("lab_lvl", piece == null ? "" : GearWords.Level(piece));
        cell.SetActive("suo", locked);
        // The plus invites putting a piece on, so it needs an open empty place and the mode for
        // changing pieces.
        cell.SetActive("add", piece == null && !locked && !Strengthens);
        cell.SetActive("hhhd", piece != null && Strengthens && PetEquiptMode.Instance.canStren(piece));
        // The click keeps the piece and the lock as drawn now. After a change the places have to
        // be drawn again, or a click would act on the old record.
        cell.onClick = _ => OnClickPlace(pos, piece, locked);
    }

    void OnClickPlace(byte pos, PGoods? piece, bool locked)
    {
        // In this mode an empty or locked place can be selected as well; the panel then tells how
        // to fill or unlock it.
        if (Strengthens)
        {
            (curSelectItem, CurSelectPos) = (piece, pos);
            ShowSelection();
            UpdateStrengthening();
        }
        else if (piece != null && VoUtils.GetEquiptVo(piece) is { } row)
            PetEquiptTipsView.Instance.OpenView(row, equiptPos.Find(pos.ToString())!.Position, pos, piece, curType, petEquiptLocation.Inventory);
        else if (locked) MessageManager.Show(Word("petEquiptView_1100", PetEquiptMode.Instance.GetUnlocklayer(curType, pos)));
        else OpenBag(pos);
    }

    void OpenBag(byte pos)
    {
        // The bag button passes 0, as no place was chosen; a click on an empty place passes its
        // number.
        EquiptPos = pos;
        PetEquiptBagView.Instance.OpenView(curType, EquiptPos);
    }

    void ShowSelection()
    {
        selectItem.Active = Strengthens;
        // The marker is a single object laid over the chosen place, so it has to be moved whenever
        // CurSelectPos changes.
        if (Strengthens) selectItem.Position = equiptPos.Find(CurSelectPos.ToString())!.Position;
    }
}
