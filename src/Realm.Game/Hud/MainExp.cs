namespace Realm.Game.Hud;

/// <summary>The bar of experience at the foot of the screen.</summary>
public sealed class MainExp : BaseView<MainExp>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("bar")] UISlider bar = null!;
    [Child("label")] UILabel? label;

    public override void HandleAfterOpenView() => Show();
    public override void RegisterUpdateHandler() => MeVo.instance.DataUpdated += DataUpdated;

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= DataUpdated;
        base.CancelUpdateHandler();
    }

    public override void DataUpdated(object sender, int code) => Show();
    public override void Update() => Show();

    ulong shown = ulong.MaxValue;

    void Show()
    {
        var me = MeVo.instance;
        if (me.exp == shown) return;
        shown = me.exp;
        double rate = me.expFull == 0 ? 0 : Math.Min(1, (double)me.exp / me.expFull);
        bar.value = (float)rate;
        label?.text = $"{me.exp} / {me.expFull}";
    }
}
