/*
 * Fills the side panel of the strengthening mode for the place chosen in the main part.
 * UpdateStrengthening tells three cases apart: a piece shows its next level and the price, a
 * locked place shows what unlocks it, and an open empty place lists sources of pieces. The button
 * is shared, so OnClickStrengthen decides by the piece and its state whether to send the request,
 * give a message or lead elsewhere. Following a source closes the pet window.
 */
namespace Realm.Game.Modules.Pets.Equip;

// Beside the places: the next level of the chosen piece, or how its empty place comes to have one.
public sealed partial class petEquiptView
{
    const string Panel = "strengthening/";
    /// <summary>Stands for all pet equipment among the goods that have sources.</summary>
    const uint AnyPiece = 900055;

    [Child(Panel + "title")]         UILabel strengthenTitle;
    [Child(Panel + "name")]          UILabel pieceName;
    [Child(Panel + "attr")]          AttributeList attr;
    [Child(Panel + "maxAttr")]       SceneObject maxAttr;
    [Child(Panel + "maxAttr/Attr")]  UILabel lab_maxAttr;
    [Child(Panel + "go_max")]        SceneObject go_max;
    [Child(Panel + "cost")]          SceneObject cost;
    [Child(Panel + "cost/itemIcon")] UISprite itemIcon;
    [Child(Panel + "cost/ItemName")] UILabel ItemName;
    [Child(Panel + "cost/ItemCount")] UILabel ItemCount;
    [Child(Panel + "lab_desc")]      UILabel lab_desc;
    [Child(Panel + "output")]        SceneObject output;
    [Child(Panel + "output/Grid")]   UIGrid outputGrid;
    [Child(Panel + "btn_streng")]    Button btn_streng;

    void UpdateStrengthening()
    {
        var piece = curSelectItem;
        // An empty place alone can count as locked; where a piece lies, the lock is not even
        // asked.
        bool isSuo = piece == null && PetEquiptMode.Instance.IsLocked(curType, CurSelectPos);
        attr.Owner.Active = piece != null;
        output.Active = piece == null && !isSuo;
        lab_desc.Owner.Active = isSuo;
        // Hidden up front for all cases; ShowNextLevel turns on what applies, so nothing of a
        // piece shown before stays behind.
        go_max.Active = maxAttr.Active = cost.Active = false;
        pieceName.text = "";
        // In an open empty place the button stays hidden, as the sources have buttons of their
        // own. For a piece ShowNextLevel decides.
        btn_streng.SetActive(isSuo);
        if (piece != null) ShowNextLevel(piece);
        else if (isSuo)
        {
            strengthenTitle.text = Word("petEquiptView_400");
            lab_desc.text = Word("petEquiptView_500", PetEquiptMode.Instance.GetUnlocklayer(curType, CurSelectPos));
            btn_streng.text = Word("petEquiptView_600");
        }
        else
        {
            strengthenTitle.text = Word("petEquiptView_700");
            ShowThisView();
        }
    }

    void ShowNextLevel(PGoods piece)
    {
        strengthenTitle.text = Word("petEquiptView_200");
        if (VoUtils.GetEquiptVo(piece) is not { } row) return;
        int level = PetEquiptMode.LevelOf(piece);
        // The row of the level above holds both its attributes and the price of reaching it. If
        // there is none, the piece is at its highest level.
        var next = PetEquiptMode.Enhancement(row.id, level + 1);
        pieceName.text = Word("PetGear.LevelAndName", level, GoodsConst.GetColor1(row.color) + row.name);
        // Sets the current level beside the next: for a piece at level 3, the rows of 3 and 4. At
        // the top the second is null.
        attr.Show(PetEquiptMode.Enhancement(row.id, level)?.attribute, next?.attribute);
        go_max.Active = next == null;
        maxAttr.Active = cost.Active = next != null;
        btn_streng.SetActive(next != null);
        // From here on the next row is needed, for the price and the preview.
        if (next == null) return;

        lab_maxAttr.text = GearWords.Lines(PetEquiptMode.Enhancement(row.id, PetEquiptMode.Instance.MaxStrenLvl)?.attribute,
            pair => $"{GearWords.Attribute(pair)}: {GearWords.Value(pair)}");
        // Gives just the icon and name of the material; the amount comes from PriceOf.
        if (next.goods is [var id, ..] && BaseDataMgr.instance.getGoodsVo((uint)id) is { } item)
        {
            itemIcon.SetItemIcon(item.icon);
            ItemName.text = item.name;
        }
        uint owned = PetEquiptMode.Instance.PolishOwned, need = PetEquiptMode.PriceOf(next);
        // Owning exactly the price is enough: 100/100 has the second colour, 99/100 the first.
        // OnClickStrengthen compares in the same way.
        ItemCount.text = $"{(owned < need ? "[ee7474]" : "[129F31]")}{owned}/{need}";
        btn_streng.text = Word("petEquiptView_300");
    }

    void OnClickStrengthen(SceneObject go)
    {
        // The button is visible without a piece just for a locked place, so this branch leads to
        // the function that unlocks it. For a piece the checks go from the highest level over the
        // price to the request, and too little Polish opens its sources instead.
        if (curSelectItem is not { } piece)
        {
            if (OpenLevelLimitManager.CheckOpenState(Function.HeroExpedition, isShowTips: true)) UIGuideConst.openByUIGuideID2(Function.HeroExpedition);
        }
        else if (VoUtils.GetEquiptVo(piece) is not { } row || PetEquiptMode.Enhancement(row.id, PetEquiptMode.LevelOf(piece) + 1) is not { } next)
            MessageManager.Show(Word("petEquiptView_100"));
        else if (PetEquiptMode.Instance.PolishOwned < PetEquiptMode.PriceOf(next)) GoodsGuideToGetView.Instance.OpenTheView(PetEquiptMode.Polish);
        else PetEquiptControl.Instance.Sen_14_65(piece.id);
    }

    // ---- where pieces come from

    void ShowThisView() => outputGrid.Fill<Source, GoodsSource>(
        GoodsSource.Listed(GoodsConst.GetGoodsData(AnyPiece), "petEquiptView_800", hidesSealed: false, OnClickSource));

    void OnClickSource(GuideSourceItemVO entry)
    {
        // A source that cannot be followed ends here, before the window is closed.
        if (!GameUtils.CanFollowSource(entry, "petEquiptView_900", "petEquiptView_1000")) return;
        // First, since the way may lead to this window again.
        PetView.Instance.CloseView();
        GameUtils.FollowSource(entry, AnyPiece);
    }

    sealed class Source : SourceRow
    {
        [Child("lblUse")] UILabel lblUse;
        [Child("icon")]   UISprite icon;
        [Child("btn")]    Button btn;

        protected override Button Button => btn;

        protected override void Show()
        {
            icon.SetCommon(data.Icon);
            lblUse.text = data.Caption;
            // A source out of reach stays in the list, with its button disabled.
            btn.isEnabled = !data.IsOutOfReach;
        }
    }
}
