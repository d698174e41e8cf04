namespace Realm.Game.Modules.Story.Windows;

/// <summary>The picture of a pet, which a story puts up and takes down again.</summary>
public sealed class StoryPetView : BaseView<StoryPetView>
{
    public override string url => "UI/Story/StoryPetView.assetbundle";
    public override Kind Kind => Kind.Alarm;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;
}
