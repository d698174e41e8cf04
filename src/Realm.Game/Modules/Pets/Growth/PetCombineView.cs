/*
 * Raises the star of the pet in currentVo. UpdateInfo looks up the rows for its present and next
 * star, and the materials, the item and the worth are then shown from nextStar, which is null when
 * there is no higher star. The chooser works on the same sellectList as OneKey, and UpdateRate
 * turns that list into curRate, which decides when enough is chosen. OnClickCombine checks
 * awakening, item and worth in that order before SendMessage sends the request, while autoTog can
 * stand in for the last two by purchase.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>Gives a pet one star more, for an item and for other pets of its quality. What lacks may be bought.</summary>
public sealed class PetCombineView : PetPage<PetCombineView>
{
    const int Rules = 567;
    const byte PetQuote = 3;

    [Child("btn_rule")]                   Button btn_rule;
    [Child("icon")]                       SceneObject icon;
    [Child("nextIcon")]                   SceneObject nextIcon;
    [Child("item")]                       SceneObject item;
    [Child("item/cell")]                  ItemContainer itemCell;
    [Child("item/num")]                   UILabel itemNum;
    [Child("item/add")]                   Button itemAdd;
    [Child("btn_add")]                    Button btn_add;
    [Child("btn_add/type")]               UISprite addType;
    [Child("btn_add/nums")]               UILabel addNums;
    [Child("btn_add/add")]                SceneObject addMark;
    [Child("desc")]                       UILabel desc;
    [Child("btn_oneKey")]                 Button btn_oneKey;
    [Child("btn_up")]                     Button btn_up;
    [Child("max")]                        SceneObject max;
    [Child("autoTog")]                    AutoPurchase autoTog;
    [Child("sellectPet")]                 SceneObject sellectPet;
    [Child("sellectPet/scrollview/grid")] UIGrid gri_material;
    [Child("sellectPet/desc")]            UILabel chosenDesc;
    [Child("sellectPet/btn_close")]       Button btn_closeList;
    [Child("sellectPet/btn_go")]          Button btn_go;
    [Child("sellectPet/btn_all")]         Button btn_all;

    /// <summary>The pets that are to be used up, in the order in which they were chosen.</summary>
    readonly List<PetVo> sellectList = [];
    /// <summary>
    /// Holds a reference to sellectList, so code that changes the list directly, as OneKey does,
    /// calls Show afterwards to bring the cells up to date.
    /// </summary>
    SpareChooser<CardItem, PetVo> chooser = null!;
    /// <summary>
    /// Both are set in UpdateInfo. A null nextStar means that the table has no row for one star
    /// more, and the methods below test for it before they use it.
    /// </summary>
    SysPetStar? nowStar, nextStar;
    float? iconHome;
    /// <summary>What the chosen ones are worth.</summary>
    uint curRate;
    /// <summary>The pet that the page was opened for.</summary>
    ulong sellectId;

    PetVo? curVo => currentVo;
    protected override string CountWord => "PetCombineView_1000";

    public override void OpenView(object? param)
    {
        // Anything but a ulong, null included, gives 0.
        sellectId = param as ulong? ?? 0;
        OpenView();
    }

    public override void Init()
    {
        // The callbacks read nextStar and curRate when they are called, so one chooser serves
        // whichever pet is shown. Without a next star, the choice counts as enough.
        chooser = new(gri_material, sellectList)
        {
            isEnough = () => nextStar == null || curRate >= nextStar.coin,
            onTooMany = () => MessageManager.Show(Word("PetCombineView_1700")),
            onChange = OnChoiceChange,
        };
        autoTog.SetUp(new("PetCombineView_800", "PetCombineView_700", "PetCombineView_1900", "PetCombineView_1800", "PetCombineView_2000",
            "PetCombineView_900"), AskPrice, UpdateRate);
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Rules);
        (btn_up.onClick, btn_oneKey.onClick, btn_all.onClick) = (OnClickCombine, OneKey, OneKey);
        btn_add.onClick = _ =>
        {
            sellectPet.Active = true;
            UpdaPetList();
        };
        // Closing the list keeps the choice; both buttons do the same.
        btn_closeList.onClick = btn_go.onClick = _ => sellectPet.Active = false;
        sellectPet.ClosesOnEscape(btn_closeList.PressByKey, btn_go.PressByKey);
        // Needed is read at the click, so it fits the pet shown at that moment.
        itemAdd.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(Needed.Goods);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, UdpatedInfo);
        // Both modes share one handler, which tells them apart by the sender, because their codes
        // are separate sets of numbers.
        Listen(GoodsMode.Instance, UdpatedInfo);
    }

    public override void HandleAfterOpenView()
    {
        sellectPet.Active = false;
        autoTog.Open();
        UpdateAllPet(pet => pet.Id == sellectId);
    }

    public override void HandleBeforeCloseView()
    {
        sellectList.Clear();
        base.HandleBeforeCloseView();
    }

    public void UdpatedInfo(object sender, int code)
    {
        if (sender is GoodsMode)
        {
            // A change in the bag touches the item counts alone, so the chosen pets stay chosen.
            if (code == GoodsMode.UPDATE_GOODS) UpdateItems();
            return;
        }
        if (code is not (PetMode.UPDATE_UPSTAR or PetMode.UPDATE_INFO)) return;
        UpdateAllPet();
        // The tips and the end of the purchase belong to a star that was really gained, not to a
        // plain refresh.
        if (code != PetMode.UPDATE_UPSTAR) return;
        PetView.Instance.UpdateTips();
        autoTog.Finished();
    }

    /// <summary>The server has refused the price or the star.</summary>
    public void SetErrorMsg(bool cancel)
    {
        if (IsOpened) autoTog.SetErrorMsg(cancel);
    }

    // ---- the chosen pet

    protected override void ShowChosen()
    {
        // The materials depend on the pet shown, so a choice made for another one must not be
        // carried over.
        sellectList.Clear();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (curVo is not { pPet: { } record } pet) return;
        nowStar = BaseDataMgr.instance.GetDataById<SysPetStar>(pet.PetId, record.star);
        // A pet with 4 stars looks up row 5. These two rows must be set before the calls below,
        // which read them.
        nextStar = BaseDataMgr.instance.GetDataById<SysPetStar>(pet.PetId, (uint)record.star + 1);
        addType.SetGrade(pet.SysPet?.type ?? 0);
        SetMaxShow();
        autoTog.SwitchOff();
        nextIcon.Active = nextStar != null;
        Place(icon, nextIcon, ref iconHome);
        SetHeadInfo(icon, nowStar);
        if (nextStar != null) SetHeadInfo(nextIcon, nextStar);
        UpdaPetList();
        UpdateItems();
        UpdateRate();
    }

    void SetMaxShow()
    {
        bool canRise = nextStar != null;
        foreach (var part in (SceneObject[])[item, btn_add.Owner, btn_oneKey.Owner, btn_up.Owner, autoTog.Owner, desc.Owner]) part.Active = canRise;
        max.Active = !canRise;
        // The list of materials would otherwise stay open over a pet that can't rise any further.
        if (!canRise) sellectPet.Active = false;
    }

    void SetHeadInfo(SceneObject go, SysPetStar? row)
    {
        go.Find("name/name")!.Get<UILabel>()!.text = Word("PetCombineView_1100", UILabel.Literal(curVo!.pPet!.name), row?.level ?? 0);
        // Passes the stars of the row, so that the next head shows the coming count and not the
        // pet's own.
        PetHead.Show(go, curVo, $"×{row?.level}");
        // The pet's attribute is scaled by the row in ten-thousandths: 5000 with a row value of
        // 300 gives 150. The fraction is cut off, and a missing row gives 0.
        go.Find("attr")!.Get<UIGrid>()!.Fill<PetAttrItem, (uint, ulong)>(
            [.. (curVo.SysPet?.attribute ?? []).Select(pair => (pair[0], (ulong)(uint)(pair[1] / 10000f * (row?.star ?? 0))))]);
        UdpateSkill(go.Find("skill")!, row);
    }

    void UdpateSkill(SceneObject go, SysPetStar? row)
    {
        // False without a row, since a comparison with null is false; the skill is then shown as
        // locked.
        bool isActive = curVo!.pPet!.star >= row?.level;
        PetSkillItem.Show(go, new(row?.skill is [var first, ..] ? first : 0, PetSkillKind.Star, curVo, IsLocked: !isActive));
        if (row == null) return;
        go.Find("desc")!.Get<UILabel>()!.text = isActive ? Word("PetCombineView_1600") : $"[c=gold]{Word("PetCombineView_1500", row.level)}[-]";
    }

    // ---- what it takes

    (uint Goods, uint Count) Needed => nextStar?.consume is [var goods, var count, ..] ? (goods, count) : default;
    uint HeldGoods => GoodsMode.Instance.getGoodsCountInBag(Needed.Goods);

    public void UpdateItems()
    {
        if (nextStar == null) return;
        var (goods, need) = Needed;
        // Needed gives goods 0 when consume has fewer than two numbers. The step then takes no
        // item, and the cell is hidden.
        item.Active = goods != 0;
        if (goods == 0) return;
        itemCell.Show(goods, 0);
        uint held = HeldGoods;
        itemNum.text = $"{held}/{need}";
        VoUtils.SetLabelColorByEnough(itemNum, need, held);
        itemAdd.Owner.Active = held < need;
    }

    List<PetVo> Materials() => curVo == null ? [] : [.. PetMode.Instance.AllPets
        .Where(pet => PetMode.Instance.CheckMaterial(pet, curVo)).StableOrder(PetLogic.SortPetList)];

    void UpdaPetList() => chooser.Show(Materials());

    void OnChoiceChange()
    {
        // The pets chosen have changed, so a purchase that is switched on has to be worked out
        // again.
        if (autoTog.IsOn) autoTog.Refresh();
        UpdateRate();
    }

    public void UpdateRate()
    {
        if (curVo is not { pPet: { } record } || nextStar is not { } next) return;
        // Summed afresh from the whole list, so it can't drift when pets are added or removed. A
        // pet without a star row adds 0.
        curRate = (uint)sellectList.Sum(static pet => pet.sysPetStar?.num ?? 0);
        // Reaching the mark exactly is enough: with 10 needed, 9 is short and 10 is not.
        bool isShort = curRate < next.coin;
        chosenDesc.text = Word("PetCombineView_1200", sellectList.Count, $"[c={(isShort ? "bad" : "good")}]{curRate}/{next.coin}[-]");
        addNums.text = $"{curRate}/{next.coin}";
        VoUtils.SetLabelColorByEnough(addNums, next.coin, curRate);
        // The hint about awakening shows while the pet's awake level is below what the next star
        // asks for.
        desc.text = record.awakeLevel < next.reborn_lvl ? Word("PetCombineView_1300", next.reborn_lvl) : "";
        // No plus sign where the missing pets are to be bought.
        addMark.Active = isShort && !autoTog.IsBuyAuctionItem;
    }

    // ---- clicks

    bool AskPrice()
    {
        // False tells the caller that no price was asked for.
        if (curVo == null || nextStar == null) return false;
        SynthesisControl.Instance.RequestAutoBuyInfo(PetQuote, curVo.Id, 0, Chosen());
        return true;
    }

    List<ulong> Chosen() => [.. sellectList.Select(static pet => pet.Id)];

    /// <summary>Where the pet is not awake enough, it leads to its awakening.</summary>
    bool IsAwakeEnough(string word)
    {
        // Callers must have checked curVo and nextStar. A failure is not silent: it shows the
        // given word and opens the awakening page.
        if (curVo!.pPet!.awakeLevel >= nextStar!.reborn_lvl) return true;
        MessageManager.Show(Word(word));
        PetView.Instance.OpenView(PetView.OpenType.awake, curVo.Id, false);
        return false;
    }

    /// <summary>Chooses the weakest ones until they are worth enough.</summary>
    void OneKey(SceneObject go)
    {
        if (curVo == null || nextStar == null) return;
        var materials = Materials();
        // Without materials the awakening is not brought up; the message at the end answers
        // instead.
        if (materials.Count > 0 && !IsAwakeEnough("PetCombineView_600")) return;
        // Walks the sorted list from its end and keeps what was chosen by hand. With 10 needed, 4
        // chosen and pets worth 3 each, it adds two and stops.
        foreach (var pet in materials.AsEnumerable().Reverse().Where(pet => !sellectList.Contains(pet)))
        {
            if (curRate >= nextStar.coin) break;
            sellectList.Add(pet);
            // Needed after each pet, because the test above reads curRate; with an old value the
            // loop would run on past the mark.
            UpdateRate();
        }
        if (autoTog.IsOn) autoTog.Refresh();
        chooser.Show(materials);
        if (materials.Count == 0) MessageManager.Show(Word("PetCombineView.None"));
    }

    void OnClickCombine(SceneObject go)
    {
        // IsAwakeEnough stands last because it uses nextStar and can open another page.
        if (curVo == null || nextStar == null || IsBusy || !IsAwakeEnough("PetCombineView_100")) return;
        // A missing item leads to where it can be got. Where the step takes no item, Needed.Count
        // is 0 and this test can't succeed.
        if (!autoTog.IsBuyAuctionItem && HeldGoods < Needed.Count) GoodsGuideToGetView.Instance.OpenTheView(Needed.Goods);
        else if (!autoTog.IsBuyAuctionItem && curRate < nextStar.coin) MessageManager.Show(Word("PetCombineView_200"));
        else SendMessage(Chosen());
    }

    void SendMessage(List<ulong> ids)
    {
        // Allows has the last word on sending. The request also carries whether purchase is
        // switched on.
        if (autoTog.Allows()) PetControl.Instance.requset4(curVo!.Id, ids, autoTog.IsOn);
    }

    public override void OnReturn() => btn_up.PressByKey();
}
