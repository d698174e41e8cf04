/*
 * Compares a pet's present awakening with the next one and asks for that step once the materials
 * suffice. UpdateInfo looks up both table rows, keeps them in fields and draws a panel from each;
 * UpdateItems and the button then rely on the row for the next step. A null there means that the
 * pet is fully awakened. Changed goods redraw only the costs, while pet information or a finished
 * awakening goes through the whole list again.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>Awakens a pet: what it is now, what it would be, and what that costs.</summary>
public sealed class PetAwakenView : PetPage<PetAwakenView>
{
    [Child("now")]                      SceneObject now;
    [Child("now/model/modelContainer")] TurningModel nowModel;
    [Child("next")]                     SceneObject next;
    [Child("next/model/modelContainer")] TurningModel nextModel;
    [Child("arrow")]                    SceneObject arrow;
    [Child("items")]                    UIGrid items;
    [Child("btn_learn")]                Button btn_learn;
    [Child("max")]                      SceneObject max;

    float? nowHome;
    SysPetAwaken? nowAwaken, nextAwaken;
    /// <summary>The pet that the page was opened for.</summary>
    ulong sellectId;

    protected override string CountWord => "PetAwakenView_100";

    public override void OpenView(object? param)
    {
        // Only a boxed ulong counts as an id; null or a number of another type gives 0.
        sellectId = param as ulong? ?? 0;
        OpenView();
    }

    public override void Init() => btn_learn.onClick = OnClickAwaken;

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, UdpatedInfo);
        Listen(GoodsMode.Instance, UdpatedInfo);
    }

    public override void HandleAfterOpenView() => UpdateAllPet(pet => pet.Id == sellectId);

    public void UdpatedInfo(object sender, int code)
    {
        if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) UpdateItems();
        if (sender is not PetMode || code is not (PetMode.UPDATE_AWAKEN or PetMode.UPDATE_INFO)) return;
        UpdateAllPet();
        if (code == PetMode.UPDATE_AWAKEN) PetView.Instance.UpdateTips();
    }

    // ---- drawing

    protected override void ShowChosen() => UpdateInfo();

    public void UpdateInfo()
    {
        if (currentVo is not { pPet: { } record } pet) return;
        // Both rows have to be set before the panels are drawn, since the panel for the next step
        // also looks at the present one. The present row may be missing, and the panel then falls
        // back on what is to come.
        nowAwaken = BaseDataMgr.instance.GetDataById<SysPetAwaken>(pet.PetId, record.awakeLevel);
        nextAwaken = BaseDataMgr.instance.GetDataById<SysPetAwaken>(pet.PetId, record.awakeLevel + 1);
        next.Active = nextAwaken != null;
        arrow.Active = next.Active;
        Place(now, next, ref nowHome);
        ShowPanel(now, nowModel, nowAwaken, isNext: false);
        if (nextAwaken != null) ShowPanel(next, nextModel, nextAwaken, isNext: true);
        UpdateItems();
    }

    void ShowPanel(SceneObject panel, TurningModel model, SysPetAwaken? row, bool isNext)
    {
        var pet = currentVo!;
        // Both panels turn the same pet; only the texts, stars and skill differ.
        model.ShowPet(pet);
        uint id = SkillOf(row, isNext);
        var skill = BaseDataMgr.instance.GetSysSkillBaseVo(id);
        // Only the present panel can show a lock, namely when its row is missing or has no skill
        // yet.
        PetSkillItem.Show(panel.Find("skill/cell")!, new(id, PetSkillKind.Awaken, pet, IsLocked: !isNext && row?.skill.Length is null or 0));
        Label("skill/icon/name").text = !isNext ? Word("PetAwakenView_200", pet.pPet!.awakeLevel)
            : skill == null ? "" : $"[c=gold]{Word("PetAwakenView_400", skill.lvl)}[-]";
        Label("stars/num").text = $"×{pet.pPet!.star}";
        panel.Find("stars/0")!.Get<UISprite>()!.SetCommon(row?.star ?? "");
        // Takes the first attribute of the row. If there is none, the attribute of the next step
        // is shown with the value 0, so that the two panels can be compared; if that is missing
        // too, the line stays empty.
        Label("skill/attr").text = row?.attribute is [[var attribute, var value, ..], ..] ? Line(attribute, value)
            : nextAwaken?.attribute is [[var coming, ..], ..] ? Line(coming, 0) : "";

        UILabel Label(string path) => panel.Find(path)!.Get<UILabel>()!;
        static string Line(uint attribute, uint value) =>
            $"[c=quiet]{VoUtils.GetRoleAttr((int)attribute)}[-]  [c=good]{VoUtils.GetPercentAttr(value)}[-]";
    }

    /// <summary>The skill of this step; before there is one, the first that the pet will have.</summary>
    uint SkillOf(SysPetAwaken? row, bool isNext)
    {
        // Gives 0 if the pet has no awakening skills at all.
        if (row?.skill is not [var own, ..]) return PetSkills.OfAwakening(currentVo!.PetId).FirstOrDefault();
        // The row's own skill is used for the present panel, and for the next one when no skill
        // came before it. Otherwise the next panel follows the chain of the present skill: if that
        // is 501 and names 502 as its next, 502 is shown, whatever the row says. A missing link
        // gives 0.
        if (!isNext || nowAwaken?.skill is not [var before, ..]) return own;
        return (uint)(BaseDataMgr.instance.GetSysSkillBaseVo(before)?.next ?? 0);
    }

    void UpdateItems()
    {
        if (currentVo == null) return;
        (items.Owner.Active, btn_learn.Owner.Active, max.Active) = (nextAwaken != null, nextAwaken != null, nextAwaken == null);
        // Without a next step there are no costs to fill in, and the notice for the maximum takes
        // the place of grid and button.
        if (nextAwaken != null) items.Fill<CostItem, uint[]>(nextAwaken.cost);
    }

    // ---- clicks

    void OnClickAwaken(SceneObject go)
    {
        if (currentVo == null || nextAwaken == null || IsBusy) return;
        // Looks for the first material that falls short. With needs of 5 and 2 and stocks of 5 and
        // 1, the guide opens for the second; the request goes out only if none is short.
        if (Array.Find(nextAwaken.cost, static cost => Held(cost[0]) < cost[1]) is { } missing)
            GoodsGuideToGetView.Instance.OpenTheView(missing[0]);
        else PetControl.Instance.requset22(currentVo.Id);
    }

    static uint Held(uint goodsId) => GoodsMode.Instance.getGoodsCountInBag(goodsId);

    /// <summary>
    /// Goes through the button, not straight to the request, so the checks on click apply here too.
    /// </summary>
    public override void OnReturn() => btn_learn.PressByKey();

    /// <summary>A material, with how many there are of how many.</summary>
    sealed class CostItem : UIEntry<uint[]>
    {
        [Child("item")] ItemContainer item;
        [Child("num")]  UILabel num;
        [Child("add")]  Button add;

        protected override void Show()
        {
            // Holding exactly the amount needed is enough, as in the check on click, and the add
            // button is then hidden.
            var (goodsId, need, held) = (data[0], data[1], Held(data[0]));
            item.Show(goodsId, 0);
            num.text = $"{held}/{need}";
            VoUtils.SetLabelColorByEnough(num, need, held);
            add.Owner.Active = held < need;
            // Set at each showing, so that the click leads to the material the cell shows now.
            add.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(goodsId);
        }
    }
}
