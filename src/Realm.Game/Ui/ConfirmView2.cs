namespace Realm.Game.Ui;

/// <summary>A question that the player may ask never to see again, until the program ends.</summary>
public class ConfirmView2 : ConfirmView
{
    /// <summary>Questions that are taken as answered with OK.</summary>
    public static readonly List<string> NotTipsList = [];
    /// <summary>Every showing starts with the box like this.</summary>
    public static bool defultCkbValue => false;

    [Child("tanchuang1/notTips/ckb_danxuan_gou")] protected UIToggle checkBox;
    [Child("tanchuang1/notTips/label")] protected UILabel notTips;

    protected override string Url => "UI/Confirm/ConfirmView2.assetbundle";
    protected override Priority LoadPriority => Priority.fastUI;
    protected virtual List<string> Answered => NotTipsList;

    public override void OpenView()
    {
        if (Answered.Contains(Cmd)) RunOk();
        else base.OpenView();
    }

    public override void UpdateInfo()
    {
        base.UpdateInfo();
        notTips.text = Word("ConfirmView2_100");
        checkBox.value = defultCkbValue;
    }

    public override void OkOnClick(SceneObject? go)
    {
        if (checkBox.value && !Answered.Contains(Cmd)) Answered.Add(Cmd);
        base.OkOnClick(go);
    }
}
