namespace Realm.Game.Resources;

/// <summary>The loading screen. Who loads moves its target; the bar creeps there.</summary>
public partial class StartLoadingView : BaseView<StartLoadingView>
{
    public override string url => "UI/Loading/LoadingView.assetbundle";
    public override Priority Priority => Priority.fastUI;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool IsFullUI => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    /// <summary>Loads whose progress the bar follows, see <see cref="Reset"/>.</summary>
    public readonly List<AssetBundleLoader> loaderList = [];

    /// <summary>Another text under the bar, with {0} for the percentage.</summary>
    protected string? loadText;
    /// <summary>Hundred fill the bar.</summary>
    protected float index, speed = 1;
    protected int maxIndex = 100;
    protected bool wholeLoad = true;

    public void SetLoadText(string? text) => loadText = text;

    /// <summary>Lets the bar run towards a value, whatever the loads do.</summary>
    public void SetProgress(float speed, int maxValue, bool imediately = false)
    {
        (this.speed, maxIndex, wholeLoad) = (speed, maxValue, false);
        if (imediately) Update();
    }

    /// <summary>Lets the bar follow the loads.</summary>
    public void Reset() => (wholeLoad, speed, maxIndex) = (true, 1, 100);

    public void ResetProgress() => index = 0;

    public void CloseImediately() => base.CloseView();
}
