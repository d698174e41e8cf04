/*
 * Shows a given text on a corner card, and opens the place with the given guide id when its button
 * is pressed. OpenView notes both before it opens, because HandleAfterOpenView reads the text from
 * the field.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>Says that the level is locked, and leads to where it is unlocked.</summary>
public sealed class LockLevelTipsView : CornerPopUp<LockLevelTipsView>
{
    public override string url => "UI/Tips/LockLevelTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;

    [Child("anchor/desc")]    UILabel lab_desc;
    [Child("anchor/btn_use")] Button btn_go;

    int targetView;
    string desc = "";

    public void OpenView(int jumpId, string desc)
    {
        (targetView, this.desc) = (jumpId, desc);
        OpenView();
    }

    public override void Init()
    {
        // Gives the card its turn and starts its time.
        base.Init();
        btn_go.onClick = Jump;
    }

    public override void HandleAfterOpenView() => lab_desc.text = desc;

    void Jump(SceneObject go) => UIGuideConst.openByUIGuideID2(targetView);

    public override void OnReturn() => btn_go.PressByKey();
}
