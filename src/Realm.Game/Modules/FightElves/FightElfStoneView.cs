/*
 * Shows the nine slots for one type of stone and the sums of what the stones give, and lets the
 * player put stones on or look at worn ones. The type toggles set curPos and call UpdateInfo,
 * which redraws attributes, slots and tips. Tapping an empty open slot runs OpenBag, whose picker
 * leads over the tips window to OnEquip. That one starts the flying picture and sends the request
 * after the flight; the slot itself changes only when the elf's data report it.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.FightElves;

/// <summary>The nine stones of one type that the elf wears, and what all its stones give.</summary>
public sealed class FightElfStoneView : FightElfPage<FightElfStoneView>
{
    const int Slots = 9, Types = 3;
    /// <summary>
    /// Added to the type to get the goods id for the guide, so type 2 asks for 122002.
    /// </summary>
    const uint Share = 30, SourceOfType0 = 122000;
    const float FlightSeconds = 0.3f, EffectSeconds = 0.7f;
    const string WornEffect = "10502", Sheet = "info/scrollview/scrollview/tab";

    [Child(Sheet)]                UITable tab;
    [Child(Sheet + "/base/grid")] UIGrid grid_base;
    [Child(Sheet + "/add/grid")]  UIGrid grid_add;
    [Child("info/fight")]         UILabel lab_fight;
    [Child("btn_show")]           Button btn_show;
    [Child("btn_combine")]        Button btn_combine;
    [Child("btn_combine/tips")]   SceneObject go_combineTips;
    [Child("btn_rule")]           Button btn_rule;
    [Child("go_bag")]             SceneObject go_bag;
    [Child("flying")]             UISprite flying;
    [Child("worn")]               EffectSlot go_upEffect;

    readonly List<SceneObject> stoneObjList = [], togTips = [];
    PiecePicker picker = null!;
    /// <summary>
    /// curPos is the type of stone, 1 to 3, and not a slot; curSellectPos is the slot last opened
    /// for choosing, 1 to 9.
    /// </summary>
    byte curPos = 1, curSellectPos = 1;
    /// <summary>
    /// Timer of the landing still to come, kept so that a following flight can cancel it.
    /// </summary>
    int flight;

    public override void Init()
    {
        btn_combine.onClick = _ => FightElfView.Instance.Open<FightElfStoneCombineView>();
        btn_show.onClick = _ => FightElfView.Instance.Open<FightElfStoneSuitView>();
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Function.FightElfStone);
        for (int i = 1; i <= Slots; i++) stoneObjList.Add(FindChild("stone/" + i)!);
        for (byte i = 1; i <= Types; i++)
        {
            byte type = i;
            togTips.Add(FindChild($"togs/{i}/tips")!);
            FindInChild<UIToggle>("togs/" + i)!.onChange = on =>
            {
                if (!on) return;
                curPos = type;
                // The picker lists stones of the type just left, so it must not stay open.
                picker.Hide();
                UpdateInfo();
            };
        }
        // The toggle handlers above use the picker, so no toggle may be switched on before this is
        // set.
        picker = new(go_bag);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        picker.Hide();
        flying.Owner.Active = false;
        // The first fill of the page comes through this toggle's handler, which also sets curPos
        // to 1.
        FindInChild<UIToggle>("togs/1")!.ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        // A change of the bag can alter the tips of slots as well as the combine tip, hence the
        // full update; attributes alone need just UpdatePro.
        if (sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) UpdateInfo();
        else if (sender is FightElfMode && code == FightElfMode.UPDATE_ATTR) UpdatePro();
        else if (sender is FightElfMode && code is FightElfMode.UPDATE_FIGHTELF_STONE or FightElfMode.UPATE_STONE_POS)
        {
            UpdateInfo();
            picker.Hide();
        }
    }

    void UpdateInfo()
    {
        UpdatePro();
        UpdateStone();
        UpateTips();
    }

    void UpateTips()
    {
        foreach (var (i, dot) in togTips.Index()) dot.Active = Elf.GetStoneTypeTips((byte)(i + 1));
        go_combineTips.Active = Elf.GetStoneCombineTips().Count > 0;
    }

    void UpdatePro()
    {
        // Shows 0 while there is no list of shares or no entry for this one.
        lab_fight.text = Word("FightElfStoneView_300", MeVo.instance.RoleFightPointList?.Find(share => share.key == Share)?.val ?? 0);
        grid_base.Write(Elf.fightInfo.starStoneAttr.ConvertAll(line => Line(line.key, line.val)), "FightElfStoneView_400");
        // Ids without a suit row come back as null and are dropped by OfType.
        grid_add.Write([.. Elf.fightInfo.starStoneSkill.Select(id => BaseDataMgr.instance.GetDataById<SysSoulGemSuit>(id)).OfType<SysSoulGemSuit>()
            .Select(suit => $"[c=gold]{suit.name}[-]  {suit.desc1}")], "FightElfStoneView_500");
        // Comes last, because the number of lines written above decides how much room each section
        // takes.
        tab.RepositionAll();
    }

    // ---- slots

    List<PGoods> InBag => GoodsMode.Instance.GetElfStoneListInBag(false, curPos);

    void UpdateStone()
    {
        uint open = Elf.OpenSlots(curPos);
        // A type with nothing worn has no entry and counts as an empty list. The bag is searched
        // once here and not for each slot.
        var (worn, spare) = (Elf.stoneDic.GetValueOrDefault(curPos) ?? [], InBag);
        foreach (var (i, node) in stoneObjList.Index())
        {
            byte slot = (byte)(i + 1);
            bool isOpen = slot <= open;
            // A closed slot is drawn empty, whatever the data hold for it.
            var stone = isOpen ? worn.Find(one => one.pos == slot) : null;
            var row = stone?.EquipRow;
            (node.Find("lock")!.Active, node.Find("unlock")!.Active) = (!isOpen, isOpen);
            var icon = node.Find("icon")!.Get<UISprite>()!;
            if (row != null) icon.SetEquiptIcon(row.icon);
            else icon.spriteName = "";
            node.Find("lvl")!.Get<UILabel>()!.text = row == null ? "" : Word("FightElf.Level", row.name3);
            // Only the next slot to open tells its condition: with 4 open that is slot 5, and with
            // all 9 open there is none.
            node.Find("desc")!.Get<UILabel>()!.text = slot == open + 1
                && BaseDataMgr.instance.GetDataById<SysSoulGem>(slot, curPos) is { condition: [var color, var count, ..] }
                ? Word("FightElfStoneView_100", ColorUtils.GetColorLanguage(color, false), count) : "";
            // An empty open slot is marked when the bag has any stone of this type, a filled one
            // only when a stone there beats the worn one.
            node.Find("tips")!.Active = isOpen && (row == null ? spare.Count > 0 : spare.Exists(one => one.EquipRow is { } better && FightElfMode.Beats(better, stone!)));
            // A closed slot does not react, a filled one offers to take the stone off, and an
            // empty one opens the bag.
            node.Find("add")!.Get<Button>()!.onClick = !isOpen ? null
                : stone != null ? _ => ElfStoneTipsView.Instance.OpenView(stone, ElfStoneTipsView.ButtonType.UnUse, null, 1)
                : _ => OpenBag(slot, node);
        }
    }

    void OpenBag(byte pos, SceneObject parent)
    {
        // Highest level first; equal levels are ordered by goodsId, so equal stones stand
        // together.
        List<PGoods> stones = [.. InBag.OrderByDescending(stone => FightElfMode.LevelOf(stone.EquipRow!)).ThenBy(stone => stone.goodsId)];
        if (stones.Count == 0)
        {
            GoodsGuideToGetView.Instance.OpenTheView(SourceOfType0 + curPos);
            return;
        }
        curSellectPos = pos;
        picker.Show(stones, static _ => false, (stone, cell) =>
            ElfStoneTipsView.Instance.OpenView(stone, ElfStoneTipsView.ButtonType.Use, () => OnEquip(stone, cell, pos, parent), curSellectPos));
    }

    /// <summary>A picture of the stone flies to its slot. The one that was tapped is sent, whatever lies in its cell by then, and also when the page has closed.</summary>
    void OnEquip(PGoods stone, SceneObject cell, byte slot, SceneObject place)
    {
        picker.Hide();
        // Otherwise the landing of an earlier flight would hide the picture in the middle of this
        // one.
        Platform.Timers.Cancel(flight);
        (flying.Owner.Active, flying.Owner.Position) = (true, cell.Position);
        flying.SetEquiptIcon(stone.EquipRow?.icon ?? 0);
        TweenPosition.Begin(flying.Owner, FlightSeconds, gameObject!.ToLocal(place.Position));
        // Apart from the landing timer on purpose of order: a second flight cancels the earlier
        // landing, but not this request, so both stones are sent.
        Main.Session.After(FlightSeconds, () => FightElfControl.Instance.Sen_5_65(stone.id, slot));
        flight = Opening.After(FlightSeconds, () =>
        {
            flying.Owner.Active = false;
            go_upEffect.Owner.Position = place.Position;
            go_upEffect.Play(WornEffect, EffectSeconds);
        });
    }
}
