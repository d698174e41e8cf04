/*
 * Shows what a ranked player's power is made of, and the pets used. OpenView stores the data; once
 * the panel is open, the power lines are filled first, then the pet lines, and then the pet grid
 * is moved below the power grid. Both lists go through ShowLines, which writes pairs of name and
 * value into rows made from a template.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>What a leader of a layer fought with: where the power came from, and the pets.</summary>
public sealed class heroExpeditionRoleInfoView : BaseView<heroExpeditionRoleInfoView>
{
    const string Indent = "    ";

    public override string url => "UI/HeroExpedition/heroExpeditionRoleInfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("mask")]                Button mask;
    [Child("title")]               UILabel title;
    [Child("info/sv_")]            UIScrollView Sv_;
    [Child("info/sv_/tab_/grid1")] UIGrid fightGrid;
    [Child("info/sv_/tab_/grid2")] UIGrid petGrid;
    [Child("fightItem")]           SceneObject go_fightItem;
    [Child("petItem")]             SceneObject go_petItem;

    PRankRoleData curData = new();

    public void OpenView(PRankRoleData data)
    {
        curData = data;
        OpenView();
    }

    public override void Init() => mask.onClick = OnClickClose;

    public override void HandleAfterOpenView()
    {
        title.SetLiteral(curData.name);
        setFightInfo();
        setPetInfo();
        // Only active rows take up height: five of them at a cell height of 30 would put the pets
        // 150 below the start of the power grid.
        int lines = fightGrid.Owner.Children.Count(line => line.Active);
        petGrid.Owner.LocalPosition = fightGrid.Owner.LocalPosition - new Vector3(0, lines * fightGrid.cellHeight, 0);
        // Moving the pet grid changes how tall the content is, so the scroll view has to measure
        // it again.
        Sv_.InvalidateBounds();
    }

    /// <summary>
    /// Shares whose key has no table row are dropped, so the lines may add up to less than the
    /// total, which is sent as its own number and comes last.
    /// </summary>
    public void setFightInfo() => ShowLines(fightGrid, go_fightItem, "val",
    [
        .. from share in curData.fightPointList
           let source = BaseDataMgr.instance.GetDataById<SysInforOthers>(share.key)
           where source != null
           select (Indent + source.name + Word("heroExpeditionRoleInfoView_100"), CommonPart.Amount(share.val)),
        (Word("heroExpeditionRoleInfoView_200"), CommonPart.Amount(curData.fightPoint)),
    ]);

    /// <summary>
    /// A pet that is missing from the table keeps its line, with nothing in front of the level.
    /// </summary>
    public void setPetInfo() => ShowLines(petGrid, go_petItem, "star/num", curData.pet.ConvertAll(pet =>
        ($"{Indent}{BaseDataMgr.instance.GetDataById<SysPetBase>(pet.petId)?.name} Lv. {pet.level}", $"×{pet.star}")));

    /// <summary>
    /// The template needs a label at "name" and another at valuePath; without them the lookups fail
    /// with a null reference.
    /// </summary>
    static void ShowLines(UIGrid grid, SceneObject template, string valuePath, List<(string Name, string Value)> lines)
    {
        foreach (var (node, line) in VoUtils.GetGameObjList(grid, template, lines.Count).Zip(lines))
            (node.Find("name")!.Get<UILabel>()!.text, node.Find(valuePath)!.Get<UILabel>()!.text) = line;
    }
}
