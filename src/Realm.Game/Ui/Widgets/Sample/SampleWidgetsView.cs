/*
 * Binds the pagers, draggable map, growth bar, heads and number field of one prefab to handlers
 * and fixed demo data. Init wires the callbacks and fills the lists; HandleAfterOpenView then sets
 * the opening state, which relies on those callbacks. Later changes come from clicks and from the
 * events of the widgets, and the level is the only state kept here.
 */
namespace Realm.Game.Ui.Widgets.Sample;

/// <summary>Every widget once, to be dragged and clicked in <c>realm show SampleWidgetsView</c>. Nothing in the game opens it.</summary>
public sealed class SampleWidgetsView : BaseView<SampleWidgetsView>
{
    const int Jobs = 3, Heads = 6, DottedPages = 4, SparkSpeed = 160;
    const float Gain = 0.45f, SecondsABar = 1.2f;
    static readonly uint[] Goods = [1002, 1004, 1021, 2002, 2005, 2006, 3013, 3023, 5002];
    static readonly Vector3 PadPlace = new(-40, 160, 0);

    public override string url => "UI/Sample/SampleWidgetsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("endless/view/strip")] UIPageController endless;
    [Child("dotted/dots")]        PageIndex dots;
    [Child("dotted/shelf")]       SceneObject shelf;
    [Child("dotted/shelf/list/grid")] UIGrid shelfGrid;
    [Child("map/view")]           DragPanel map;
    [Child("growth/bar")]         SliderMove bar;
    [Child("growth/level")]       UILabel labLevel;
    [Child("growth/btn_train")]   Button btnTrain;
    [Child("heads")]              SceneObject heads;
    [Child("count/field")]        Button field;

    int level = 1;

    public override void Init()
    {
        foreach (var button in endless.pageBtns!) button.GetOrAdd<Button>().onClick = OnClickPage;
        // A page reached by dragging is reported only through this event, so the buttons follow
        // drags as well as clicks.
        endless.OnChooseButton += ShowChosenPage;
        btnTrain.onClick = OnClickTrain;
        field.onClick = OnClickField;
        // Until this call the map's bounds are empty, and a map let go would not glide back.
        map.refreshBoxCollider();
        uint[][] ways = [[10002, 60, 10], [10003, 90, 10], [20004, 40, 10]];
        for (int i = 0; i < ways.Length; i++) new GetWayItem(FindChild($"ways/way{i}")!).SetData(ways[i]);
        dots.InitPage(1, DottedPages);
        GameUtils.CreateItemrenders<GoodsItemRender2, uint>(shelfGrid, Goods);
        shelf.GetOrAdd<UIArrowScrollMove>().Init(shelfGrid.Owner.Parent!, shelfGrid.Get<ItemAsynCreater>());
    }

    public override void HandleAfterOpenView()
    {
        endless.SimulatorOnClickTurnPageImmediately(0);
        ShowLevel();
        GameUtils.SetBtnEffectVisible(btnTrain.Get<UIButton>()!, true, SparkSpeed);
        for (int i = 0; i < Heads; i++)
            ViewManager.FindIn<HeadSpriteIcon>(heads, $"head{i + 1}/icon")!
                .SetInfo((ulong)i + 1, job: (byte)(i % Jobs + 1), 0, "", sex: (byte)(i / Jobs + 1));
    }

    void OnClickPage(SceneObject button)
    {
        endless.OnTurnToPage(endless.pageBtns!.IndexOf(button));
        // OnTurnToPage raises no OnChooseButton, so the clicked button is marked here.
        ShowChosenPage(button);
    }

    void ShowChosenPage(SceneObject chosen)
    {
        foreach (var button in endless.pageBtns!) button.Find("on")!.Active = button == chosen;
    }

    void OnClickTrain(SceneObject sender)
    {
        // From 0.8 the sum is 1.25: one complete fill, then a rest at 0.25. OnBarFull raises the
        // level while the label is hidden, and ShowLevel writes it on arrival.
        float grown = bar.CurValue + Gain;
        bar.SetSlider(grown % 1, (int)grown, SecondsABar, labLevel, ShowLevel, OnBarFull);
    }

    void OnBarFull() => level++;
    void ShowLevel() => labLevel.text = Word("SampleWidgets.Level", level);

    void OnClickField(SceneObject sender) => KeyBoardView.Instance.OpenView(field.text, sender.Parent, PadPlace, ShowCount);
    /// <summary>
    /// Parsing drops leading zeros, so "007" is shown as "7".
    /// </summary>
    void ShowCount(string typed) => field.text = int.Parse(typed).ToString();
}
