/*
 * Holds two small courtship windows. TaskLoveView shows two gifts until its button is pressed or
 * ten seconds pass, and the button also starts an effect. TaskLoveGuideView closes on a click and
 * opens the wedding function. In both, OnReturn presses the same button, so key and click take one
 * path.
 */
namespace Realm.Game.Modules.Quests.Windows;

/// <summary>Shows for a moment the two gifts that come with courtship.</summary>
public sealed class TaskLoveView : BaseView<TaskLoveView>
{
    const uint Preview = 6;
    const float ShownSeconds = 10;
    const string Petals = "20045";

    public override string url => "UI/Task/TaskLoveView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("item0")]   ItemContainer first;
    [Child("item1")]   ItemContainer second;
    [Child("btn_get")] Button btnGet;

    double closeTime;

    public override void Init()
    {
        btnGet.onClick = OnGet;
        // A missing row gives an empty list, and ElementAtOrDefault then yields default ids
        // instead of throwing.
        var gifts = BaseDataMgr.instance.GetDataById<SysFunctionTrailerVo>(Preview)?.reward ?? [];
        first.Show(gifts.ElementAtOrDefault(0), 1);
        second.Show(gifts.ElementAtOrDefault(1), 1);
        // The time runs from Init by the real clock, and Update compares against it.
        closeTime = Platform.Clocks.Real + ShownSeconds;
    }

    public override void Update()
    {
        if (Platform.Clocks.Real > closeTime) CloseView();
    }

    public override void OnReturn() => btnGet.PressByKey();

    public void OnGet(SceneObject go)
    {
        CloseView();
        // Reached through the button or the return key; when the time runs out, Update closes the
        // window without petals.
        EffectMgr.Instance.CreateMainEffect(Petals, Vector3.Zero, createdCallback: EffectLoadComplete);
    }

    /// <summary>
    /// The effect may arrive as null, in which case no layer is set.
    /// </summary>
    public void EffectLoadComplete(SceneObject? go) => go?.SetLayer(Layers.Number("UIEffect"));
}

/// <summary>An invitation to the matchmaker; a click anywhere accepts it.</summary>
public sealed class TaskLoveGuideView : BaseView<TaskLoveGuideView>
{
    public override string url => "UI/Task/TaskLoveGuideView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsFullUI => true;
    public override bool isDestroy => true;

    [Child("mask")] Button mask;

    public override void Init() => mask.onClick = OnGet;

    public override void OnReturn() => mask.PressByKey();

    public void OnGet(SceneObject go)
    {
        CloseView();
        UIGuideConst.openByUIGuideID(NpcFunctions.Wedding);
    }
}
