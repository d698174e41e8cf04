/*
 * Shows a card for one kind of pet equipment, or for one actual piece of it, with attributes, suit
 * bonuses and power. OpenView stores what to explain and then opens the window;
 * HandleAfterOpenView reads those fields, fills the sections, lays them out and places the card
 * beside the click. The location decides which button appears: put on for the bag, take off for a
 * worn piece, neither for none. While the sections are filled, attrDic gathers the attributes from
 * which the power is worked out. The buttons send a request through PetEquiptControl and close the
 * card.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>Where a piece of a pet lies; in the inventory it is worn.</summary>
public enum petEquiptLocation { none, Inventory, bag }

/// <summary>Explains a piece of a pet, beside the point that was clicked, and puts it on or takes it off.</summary>
public sealed class PetEquiptTipsView : BaseView<PetEquiptTipsView>
{
    const string Pending = "[7c7c7c]", Earned = "[d248fa]", Table = "info/sv_/tab_", Sections = Table + "/";
    /// <summary>Clicks near the middle of the screen leave the card at their height.</summary>
    const float MiddleBand = 0.25f;
    /// <summary>
    /// HeightOfButtons is what the scroll area gains when neither button is shown.
    /// </summary>
    const int ScreenHeight = 810, Margin = 8, HeightOfButtons = 62;

    public override string url => "UI/Pet/PetEquiptTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("bg")]                              UIWidget wid_tipBg;
    [Child("Floor")]                           UISprite Bg_Floor;
    [Child("Floor/glow")]                      EffectSlot TipsEffect;
    [Child("Box")]                             UISprite Bg_Box;
    [Child("title")]                           UILabel lab_title;
    [Child("title/item")]                      ItemContainer icon;
    [Child("title/fight")]                     UILabel lab_fight;
    [Child("btns/btn_install")]                Button btn_install;
    [Child("btns/btn_unload")]                 Button btn_unload;
    [Child("info/sv_")]                        UIScrollView sv_;
    [Child("info/sv__bar")]                    UIWidget track;
    [Child(Table)]                             UITable tab_;
    [Child(Sections + "lab_desc")]             UILabel lab_desc;
    [Child(Sections + "attr/lab_attr")]        UILabel lab_attr;
    [Child(Sections + "stren")]                SceneObject go_stren;
    [Child(Sections + "stren/lab_stren")]      UILabel lab_stren;
    [Child(Sections + "maxAttr")]              SceneObject go_max;
    [Child(Sections + "maxAttr/Attr")]         UILabel lab_maxAttr;
    [Child(Sections + "star")]                 SceneObject go_star;
    [Child(Sections + "star/lab_stren")]       UILabel lab_star;
    [Child(Sections + "go_suit")]              SceneObject go_suit;
    [Child(Sections + "go_suit/lab_suitName")] UILabel lab_suitName;
    [Child(Sections + "go_suit/_tab")]         UITable tab_suit;
    [Child(Sections + "go_suit/_tab/0")]       SceneObject suitMode;

    SysEquipVo? equipVo;
    petEquiptLocation curLocation;
    petEquiptType type = petEquiptType.wind;
    /// <summary>
    /// Goes back to the server with the put-on request; nothing on the card is drawn from it.
    /// </summary>
    byte pos;
    PGoods? pGoods;
    /// <summary>What the power of the piece is made of.</summary>
    readonly Dictionary<int, int> attrDic = [];
    readonly int offsetX = 80, offsetY = 50;
    Vector3 clickPos;
    (Vector4 Clip, int Track) aboveButtons;

    /// <param name="v">Where the click was, in the world.</param>
    /// <param name="pos">The place that putting it on aims at.</param>
    /// <param name="pGoods">None explains the kind, not a piece.</param>
    public void OpenView(SysEquipVo equipVo, Vector3 v, byte pos, PGoods? pGoods, petEquiptType type, petEquiptLocation location)
    {
        (this.equipVo, clickPos, this.pos, this.pGoods, this.type, curLocation) = (equipVo, v, pos, pGoods, type, location);
        // The fields above must be set first, since HandleAfterOpenView draws from them.
        OpenView();
    }

    public override void Init()
    {
        btn_install.onClick = OnClickPutOn;
        btn_unload.onClick = OnClickTakeOff;
        // The sizes as loaded are kept, so that HandleAfterOpenView can work from them at each
        // opening instead of adding to an already enlarged area.
        aboveButtons = (sv_.panel.baseClipRegion, track.height);
    }

    public override void HandleAfterOpenView()
    {
        // Without a row there is nothing to explain, and the card is left as it is.
        if (equipVo is not { } row) return;
        gameObject!.SetLayer(Layers.TopUI);
        btn_install.SetActive(curLocation == petEquiptLocation.bag);
        btn_unload.SetActive(curLocation == petEquiptLocation.Inventory);
        int more = curLocation == petEquiptLocation.none ? HeightOfButtons : 0;
        // The centre goes down by half of what the height gains, so the top edge stays put. With
        // 62 more, the centre moves by -31 and the lower edge by -62, over the room of the absent
        // buttons.
        sv_.panel.baseClipRegion = aboveButtons.Clip + new Vector4(0, -more / 2f, 0, more);
        track.height = aboveButtons.Track + more;
        SetAttrInfo(row);
        setItemInfo(row);
        setSuitInfo(row);
        UpdateItemFloorAndBox(row);
        // Laying out comes after the sections are filled, because their texts and visibility
        // decide how much room they take.
        tab_.RepositionAll();
        sv_.ResetPosition();
        SetTipsPosition();
    }

    void SetTipsPosition()
    {
        var (place, h, w) = (gameObject!.Parent!.ToLocal(clickPos), wid_tipBg.height, wid_tipBg.width);
        // A click above the middle band puts the card lower, one below it puts the card higher.
        // For a height of 600 the band ends at 150: a click at 200 gives 200 - 275 = -75, and one
        // at -200 gives -200 + 325 = 125, which the clamp below cuts to 97.
        float y = place.Y > MiddleBand * h ? place.Y - (h - offsetY) * 0.5f : place.Y < -MiddleBand * h ? place.Y + (h + offsetY) * 0.5f : place.Y;
        // The card goes to the side with more room: left of a click in the right half, otherwise
        // right of it. With a width of 400, a click at 100 puts the centre at 100 - 280 = -180.
        float x = place.X > 0 ? place.X - (w * 0.5f + offsetX) : place.X + w * 0.5f + offsetX;
        // How far the centre may move up or down with the margin kept: (810 - 600) / 2 - 8 = 97.
        // From a height of 794 on it is 0 and the card stays centred; a negative value would make
        // Math.Clamp throw, as its lower bound would exceed the upper.
        float room = Math.Max(0, (ScreenHeight - h) / 2f - Margin);
        gameObject.LocalPosition = new(x, Math.Clamp(y, -room, room), 0);
    }

    // ---- the sections

    void SetAttrInfo(SysEquipVo row)
    {
        lab_desc.text = Word("PetEquiptTipsView_100", GoodsConst.GetColorName4(row.color), GoodsConst.GetColor1(row.color))
            + $"\n[c=quiet]{row.desc}[-]";
        // The dictionary outlives one drawing, so the sums of the last piece have to go first.
        attrDic.Clear();
        PetEquiptMode.AddRows(attrDic, row.attribute);
        lab_attr.text = GearWords.Lines(row.attribute, pair => $"{row.name3}{GearWords.Attribute(pair)}: {GearWords.Value(pair)}");

        go_stren.Active = pGoods != null;
        // A kind without a piece has no level, so the strengthening section is hidden and adds
        // nothing to the power.
        if (pGoods != null)
        {
            var gained = PetEquiptMode.StrengthOf(row.id, PetEquiptMode.LevelOf(pGoods));
            foreach (var (attribute, value) in gained) GoodsConst.AddProperyDic(attrDic, attribute, value);
            // The gains are turned back into attribute and value pairs, the form in which
            // GearWords.Lines takes the other sections.
            lab_stren.text = GearWords.Lines([.. gained.Select(line => (uint[])[(uint)line.Attribute, (uint)line.Value])],
                pair => $"{GearWords.Attribute(pair)} +{GearWords.Value(pair)}");
        }

        // A preview of the highest level. It stays out of attrDic, so the power shown does not
        // include it.
        var top = PetEquiptMode.Enhancement(row.id, PetEquiptMode.Instance.MaxStrenLvl);
        go_max.Active = top != null;
        lab_maxAttr.text = GearWords.Lines(top?.attribute, pair => $"{GearWords.Attribute(pair)}: {GearWords.Value(pair)}");

        var extra = BaseDataMgr.instance.GetDataById<SysPetEquipement>(row.id)?.attribute;
        go_star.Active = extra is { Length: > 0 };
        // Unlike the preview, these extra attributes count towards the power.
        PetEquiptMode.AddRows(attrDic, extra);
        lab_star.text = GearWords.Lines(extra, pair => $"{GearWords.Attribute(pair)}: {GearWords.Value(pair)}");

        // Has to come last, when the base, strengthening and extra attributes have been added.
        lab_fight.text = Word("PetEquiptTipsView_200") + GoodsConst.CalcFightPoint(attrDic, true).ToString("N0");
    }

    void setItemInfo(SysEquipVo row)
    {
        int level = PetEquiptMode.LevelOf(pGoods);
        // Level 0 shows the bare name; level 3 puts +3 before it.
        lab_title.text = level == 0 ? row.name : $"+{level}    {row.name}";
        icon.Show((uint)row.id);
        icon.isCanShowTips = false;
    }

    /// <summary>Only pieces of this very kind count here.</summary>
    void setSuitInfo(SysEquipVo row)
    {
        // A suit has one row for each bonus step, and they share the suit id.
        var rows = BaseDataMgr.instance.GetItems<SysSuitAttVo>(one => one.type == PetEquiptMode.SuitType && one.suit == row.suit_id);
        go_suit.Active = rows.Count > 0;
        if (rows.Count == 0) return;
        // A kind shown without a location counts as 0 worn, whatever the pet wears.
        int count = curLocation == petEquiptLocation.none ? 0
            : PetEquiptMode.Instance.Worn(type).Count(piece => piece.goodsId == row.id);
        // The last row supplies the name and the full count, so the rows are expected with the
        // largest num at the end. With two worn and a last num of 4 this reads (2/4).
        lab_suitName.text = $"{GoodsConst.GetColor1(row.color)}{rows[^1].name} ({count}/{rows[^1].num})";
        foreach (var (index, line) in VoUtils.GetGameObjList(tab_suit.Owner, suitMode, rows.Count).Index())
        {
            var bonus = rows[index];
            // A bonus is earned as soon as the count reaches its num: with two worn, the step for
            // 2 is coloured as earned and the step for 4 as pending.
            string color = count < bonus.num ? Pending : Earned;
            line.Write("lab_suitNum", Word("PetEquiptTipsView_300", bonus.num,
                Word(bonus.att_type == PetEquiptMode.ForMaster ? "PetEquiptTipsView_400" : "PetEquiptTipsView_500"), color));
            line.Write("lab_suitVal", color + GearWords.Bonuses(bonus));
        }
    }

    void UpdateItemFloorAndBox(SysEquipVo row)
    {
        int effect = GoodsConst.GetTipsEffectId(row.color);
        Bg_Floor.SetCommon(GoodsConst.GetTipsFloor(row.color));
        Bg_Box.SetCommon(GoodsConst.GetTipsBox(row.color, false));
        // Effect id 0 means that this quality has no glow.
        TipsEffect.Show(effect.ToString(), effect != 0);
    }

    // ---- clicks

    void OnClickPutOn(SceneObject go)
    {
        // Without a piece there is no id to send, so the click just closes the card.
        if (pGoods != null) PetEquiptControl.Instance.Sen_5_53((byte)type, pos, pGoods.id);
        CloseView();
    }

    void OnClickTakeOff(SceneObject go)
    {
        if (pGoods != null) PetEquiptControl.Instance.Sen_5_54((byte)type, pGoods.id);
        CloseView();
    }

    public override void OnReturn()
    {
        // The key presses the button that the location made visible; with none it does nothing.
        if (curLocation == petEquiptLocation.bag) btn_install.PressByKey();
        else if (curLocation == petEquiptLocation.Inventory) btn_unload.PressByKey();
    }
}
