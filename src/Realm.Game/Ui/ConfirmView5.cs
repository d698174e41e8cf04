namespace Realm.Game.Ui;

/// <summary>The same with a memory of its own; a tap beside it closes it.</summary>
public class ConfirmView5 : ConfirmView2
{
    public static new readonly List<string> NotTipsList = [];

    [Child("tanchuang1/mask")] Button mask;

    protected override string Url => "UI/Confirm/ConfirmView5.assetbundle";
    protected override List<string> Answered => NotTipsList;

    public override void Init()
    {
        base.Init();
        mask.onClick = OnClickMask;
    }

    void OnClickMask(SceneObject sender) => CloseView();
}
