/*
 * Tells the player that the given number of stars is reached and offers a button to the star
 * track. OpenView keeps the number in a field for HandleAfterOpenView to put between two texts;
 * the return key presses the same button, which closes this window before opening the track.
 */
namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>Says that enough stars are worn for a stage, and leads to the track.</summary>
public sealed class EquipStarEnoughTipsView : BaseView<EquipStarEnoughTipsView>
{
    public override string url => "UI/EquipStarTips/EquipStarEnoughTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;

    [Child("tip")]         UILabel tip;
    [Child("btn_queding")] Button btn_queding;

    uint star;

    public void OpenView(uint star)
    {
        this.star = star;
        OpenView();
    }

    public override void Init() => btn_queding.onClick = OnClickGo;
    public override void HandleAfterOpenView() =>
        tip.text = Word("EquipStarEnoughTipsView_100") + star + Word("EquipStarEnoughTipsView_200");
    public override void OnReturn() => btn_queding.PressByKey();

    void OnClickGo(SceneObject button)
    {
        CloseView();
        GoodsView.Instance.OpenEquipStar();
    }
}
