/*
 * Shows up to thirty star stages as nodes on a wavy, scrollable track, together with the
 * attributes and power that the lit ones add up to. Init clones and places the nodes once;
 * UpdateInfo then redraws them on each opening and each UPDATE_STAR from EquipStarMode. A redraw
 * also refills effectList, which setEffect reads to decide which effects play, both then and
 * whenever the track has moved. A click on a node only opens the tips of its stage; a reset goes
 * through an item in the bag.
 */
namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>The track of star stages, over the bag, which gives it its layout.</summary>
public sealed class EquipStarView : BaseView<EquipStarView>
{
    const int Nodes = 30, LargeEvery = 3, Strength = 8;
    const uint ChoiceStage = 1, ResetGoods = 100507;
    /// <summary>
    /// X positions are those of the nodes inside the track. With these numbers node 5 stands at 173
    /// and node 6 at 285.6, so node 6 is the first beyond StaysUpTo; node 27, at 2650.2, is the
    /// first beyond FarthestX.
    /// </summary>
    const float FirstX = -390, Pitch = 112.6f, Wave = 46, StaysUpTo = 210, FarthestX = 2626.5f, Lead = 140, EffectMargin = 50;
    const string EnoughEffect = "10463", HaveEffect = "10501";

    public override bool IsLazyUI => true;

    [Child("stars")]                 UIScrollView scrollView;
    [Child("stars/0")]               SceneObject template;
    [Child("tips/tips")]             UILabel lab_tips;
    [Child("fight")]                 UILabel lab_fight;
    [Child("btn_reset")]             Button btn_reset;
    [Child("btn_attr")]              Button btn_attr;
    [Child("addition")]              SceneObject go_attr;
    [Child("addition/btn_close")]    Button closeAttributes;
    [Child("addition/content/grid")] UIGrid gri_attr;

    readonly List<SceneObject> nodes = [];
    /// <summary>The effects that nodes have. They are not cut off by the track, so only those in view play.</summary>
    readonly List<(EffectSlot Slot, string Effect, bool Wanted)> effectList = [];
    Vector3 startPos, effectsSetAt;

    static EquipStarMode Mode => EquipStarMode.Instance;

    public override void Init()
    {
        startPos = scrollView.Owner.LocalPosition;
        (btn_reset.onClick, btn_attr.onClick, closeAttributes.onClick) =
            (ResetOnClick, _ => ShowAttributes(true), _ => ShowAttributes(false));
        gameObject!.ClosesOnEscape(CloseView);
        go_attr.ClosesOnEscape(() => ShowAttributes(false));
        // The template itself serves as node 0, so only 29 clones are made.
        for (int i = 0; i < Nodes; i++) nodes.Add(i == 0 ? template : template.Clone(scrollView.Owner));
        foreach (var (i, node) in nodes.Index()) Place(node, i);
    }

    static void Place(SceneObject node, int index)
    {
        (node.Name, node.LocalPosition) = (index.ToString(), At(index));
        // Indexes 2, 5, 8 and so on are large, which are also the crests of the wave.
        bool large = (index + 1) % LargeEvery == 0;
        node.Find("enoughEffect")!.LocalScale = new(large ? 1.5f : 1.05f);
        node.Find("havEffect")!.LocalScale = new(large ? 1.3f : 0.8f);
        foreach (string part in (ReadOnlySpan<string>)["bg1", "bg", "hl"]) node.Find(part)!.LocalScale = new(large ? 1.3f : 1);

        // The line belongs to the node at its left end: centred halfway to the next node, turned
        // towards it and as wide as the gap. From node 0 to 1 the way is (112.6, 46), which gives
        // a width of 121; from 2 down to 3 it is (112.6, -92), which gives 145.
        var (line, way) = (node.Find("line")!, At(index + 1) - At(index));
        line.PlaceLocally(way / 2, SceneObject.FromAngles(new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)))), Vector3.One);
        line.Get<UIWidget>()!.width = (int)way.Length();
        // The last node has no neighbour to lead to.
        line.Active = index + 1 < Nodes;

        // The height repeats every three nodes: -32, 14, 60, then -32 again.
        static Vector3 At(int i) => new(FirstX + Pitch * i, Wave * (i % LargeEvery - 1) + 14, 0);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, UdpateData);

    public override void HandleAfterOpenView()
    {
        // Must come before UpdateInfo, because setEffect plays nothing while the attribute panel
        // is active.
        go_attr.Active = false;
        UpdateInfo();
    }

    void UdpateData(object sender, int code)
    {
        if (code == EquipStarMode.UPDATE_STAR) UpdateInfo();
    }

    /// <summary>
    /// Works out the whole view from the stars now worn and the last activated stage. The effect
    /// list is emptied first, since ShowNode adds two entries for each node in use, and setEffect
    /// comes last because it needs the full list.
    /// </summary>
    public void UpdateInfo()
    {
        int total = Mode.GetAllEquipStar(EquipSetMode.AllSets);
        List<SysEquipStarVo> stages = [.. BaseDataMgr.instance.GetDataListByType<SysEquipStarVo>().Take(Nodes)];
        effectList.Clear();
        foreach (var (i, node) in nodes.Index())
        {
            // Nodes beyond the number of stages are hidden and put no effects into the list.
            node.Active = i < stages.Count;
            // Only the stage right after the last activated one can be taken: with GetStar at 4
            // that is stage 5, even if the stars would already do for stage 6.
            if (node.Active) ShowNode(node, stages[i], IsLit(stages[i]), total >= stages[i].star && stages[i].id == Mode.GetStar + 1);
        }
        // FindLastIndex gives -1 when nothing is lit, so the target is then node 0.
        MoveTo(stages.FindLastIndex(IsLit) + 1);
        ShowSum([.. stages.TakeWhile(IsLit)]);
        lab_tips.text = Word("EquipStarView_200") + total;
        setEffect();

        // Activation alone is not enough: a stage goes dark again when the worn stars fall below
        // its need.
        bool IsLit(SysEquipStarVo stage) => total >= stage.star && stage.id <= Mode.GetStar;
    }

    void ShowNode(SceneObject node, SysEquipStarVo stage, bool lit, bool canGet)
    {
        // The handler is assigned anew on each redraw, so it carries the current stage and canGet
        // rather than those of an earlier state.
        node.Get<Button>()!.onClick = _ =>
        {
            if (stage.select != 0) EquipStarGetSpecialTipsView.Instance.OpenView(stage, canGet);
            else EquipStarGetTipsView.Instance.OpenView(stage, canGet);
        };
        var (unlit, light) = (Sprite("bg"), Sprite("hl"));
        (Sprite("label/star").spriteName, Sprite("label/diban").spriteName) = lit ? ("star_02", "xj_di_1") : ("star_01", "xj_di_2");
        node.Find("label")!.Get<UILabel>()!.text = (lit ? "[ffde7d]" : "[bebebe]") + stage.star;
        (light.Owner.Active, unlit.Owner.Active, node.Find("bg/bg1")!.Active) = (lit, !lit, canGet);
        Sprite("bg1").grey = Sprite("line").grey = !lit;
        // A stage with a choice shows skill icons in place of its usual pictures. The lit picture
        // takes the icon of the chosen option; with no choice (index -1), an index past the end or
        // an icon of 0 it falls back to the first.
        if (stage is { select: ChoiceStage, icon: [var first, ..] })
        {
            unlit.SetSkillIcon(first);
            unlit.grey = !canGet;
            light.SetSkillIcon(stage.icon.ElementAtOrDefault(Mode.ChoiceOf(stage)) is not 0 and var chosen ? chosen : first);
        }
        effectList.Add((node.Find("enoughEffect")!.Get<EffectSlot>()!, EnoughEffect, canGet));
        effectList.Add((node.Find("havEffect")!.Get<EffectSlot>()!, HaveEffect, lit));

        UISprite Sprite(string path) => node.Find(path)!.Get<UISprite>()!;
    }

    /// <summary>Brings the first stage that is not lit into view.</summary>
    void MoveTo(int index)
    {
        // Once all thirty nodes are lit the index is 30, which has no node, so the far end stands
        // in for it.
        float x = index < Nodes ? nodes[index].LocalPosition.X : FarthestX;
        // Nodes 1 to 5 leave the track where it is. Node 6 moves it to startPos.X - 285.6 + 140,
        // that is 145.6 to the left of its start.
        if (index == 0) scrollView._MoveTo(startPos, Strength, setEffect);
        else if (x > StaysUpTo) scrollView._MoveTo(startPos with { X = startPos.X - Math.Min(x, FarthestX) + Lead }, Strength, setEffect);
    }

    void ShowSum(List<SysEquipStarVo> stages)
    {
        // A chosen option adds one more pair to the attributes of its stage, taken from the second
        // and third number of its row. Without a valid choice the row is null, the pattern fails
        // and the plain attributes count.
        var sum = EquipFacts.Sum(stages.Select(stage =>
            stage.select == ChoiceStage && stage.select_attr.ElementAtOrDefault(Mode.ChoiceOf(stage)) is [_, var attribute, var value, ..]
                ? [.. stage.attribute, [attribute, value]] : stage.attribute));
        foreach (var (cell, pair) in VoUtils.GetGameObjList(gri_attr, sum.Count)!.Zip(sum))
        {
            cell.Find("name")!.Get<UILabel>()!.text = EquipFacts.AttributeName(pair.key);
            cell.Find("num")!.Get<UILabel>()!.text = VoUtils.GetAttr(pair.val, pair.key);
        }
        lab_fight.text = CommonPart.Amount((ulong)PlayerConst.GetFightPointByKeyValue(sum));
        btn_attr.isEnabled = stages.Count > 0;
    }

    void ShowAttributes(bool shown)
    {
        // setEffect has to follow the change, as it reads whether the panel is active.
        go_attr.Active = shown;
        gri_attr.Reposition();
        setEffect();
    }

    public override void Update()
    {
        // Catches dragging as well as the spring; while the track rests, the comparison is all
        // that is done.
        if (scrollView.Owner.LocalPosition != effectsSetAt) setEffect();
    }

    public void setEffect()
    {
        effectsSetAt = scrollView.Owner.LocalPosition;
        // X is the centre and Z the width of the visible region. At a width of 800, nodes up to
        // 350 from the centre keep their effects.
        var view = scrollView.panel.finalClipRegion;
        foreach (var (slot, effect, wanted) in effectList)
            slot.Show(effect, wanted && !go_attr.Active
                && Math.Abs(slot.Owner.Parent!.LocalPosition.X - view.X) <= view.Z / 2 - EffectMargin);
    }

    void ResetOnClick(SceneObject button) =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("EquipStarView_100"), ConfirmCommands.OK_CANCEL, ResetStages);

    static void ResetStages()
    {
        // An id of 0 means there is no such item to use, so the player is shown where to get it.
        if (GoodsMode.Instance.GetIdByGoodsId(ResetGoods) is not 0 and var id) GoodsControl.Instance.UseGoods(id, "");
        else GoodsGuideToGetView.Instance.OpenTheView(ResetGoods);
    }

    public override void HandleBeforeCloseView()
    {
        effectList.Clear();
        scrollView.StopSpring();
        base.HandleBeforeCloseView();
    }
}
