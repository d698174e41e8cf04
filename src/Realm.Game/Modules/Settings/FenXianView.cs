namespace Realm.Game.Modules.Settings;

/// <summary>The small list of lines that the map window can open.</summary>
public sealed class FenXianView : BaseView<FenXianView>
{
    static readonly Vector2 Place = new(-352, 70);

    public override string url => "UI/SystemSetting/FenXianView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("fenxian/current")]              UILabel lblFenXian;
    [Child("fenxian/scrollview/grid")]      UIGrid fenxiangrid;
    [Child("fenxian/scrollview/grid/item")] SceneObject fenXianItem;

    bool IsinitItem;

    static SystemSettingMode Mode => SystemSettingMode.Instance;

    /// <summary>Its button opens and closes it by turns.</summary>
    public override void OpenView()
    {
        if (IsOpened) CloseView();
        else base.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        updateFenXianView();
        UpdateMyInstance();
        gameObject!.LocalPosition = new(Place, gameObject.Position.Z);
    }

    public void updateFenXianView()
    {
        var lines = IsinitItem ? [] : Mode.MyMap_instance;
        foreach (var (index, line) in lines.Index())
        {
            var entry = fenXianItem.Clone(fenxiangrid.Owner);
            (entry.Name, entry.Active) = ($"{index:D3}", true);
            entry.Find("label")!.Get<UILabel>()!.text = Word("FenXianView_100", index + 1);
            entry.Find("on")!.Active = line == Mode.My_instance;
            entry.GetOrAdd<Button>().onClick = _ => Choose(line);
        }
        (fenXianItem.Active, IsinitItem) = (false, true);
        fenxiangrid.Reposition();
    }

    public void UpdateMyInstance() => lblFenXian.text = Word("FenXianView_300", Mode.getListNum(Mode.My_instance));

    static void Choose(uint line)
    {
        if (line == Mode.My_instance) MessageManager.Show(Word("FenXianView_200"));
        else Mode.RequestMyMap_instance(line);
    }
}
