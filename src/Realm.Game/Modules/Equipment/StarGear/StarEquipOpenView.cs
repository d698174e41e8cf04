namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>Says that star gear can be worn now, and leads to its page.</summary>
public sealed class StarEquipOpenView : BaseView<StarEquipOpenView>
{
    public override string url => "UI/StarEquip/StarEquipOpenView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("btn_go")] Button btn_go;

    public override void Init() => btn_go.onClick = OnClickGo;
    public override void OnReturn() => btn_go.PressByKey();

    void OnClickGo(SceneObject button)
    {
        CloseView();
        AlchemyView.Instance.InitOpenView(AlchemyType.XingHen, 0);
    }
}
