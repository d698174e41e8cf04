namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyEnterView : BaseView<CopyEnterView>
{
    /// <summary>Opens with the entrance of a dungeon, which then shows how far the loading is.</summary>
    public void OpenView(string effectName) { }
    public void UpdateSlider(float value) { }
    public void PlayerCloseAnimation() { }
}
