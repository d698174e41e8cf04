namespace Realm.Game.Ui;

/// <summary>The smallest window: the settings that every window has. It has no layout and does nothing.</summary>
public class TemplateBaseView : BaseView<TemplateBaseView>
{
    public override string url => "";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
}

/// <summary>A window with nothing of its own, for a layout whose tabs work by themselves.</summary>
public class TabView : BaseView<TabView>;
