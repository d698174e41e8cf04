namespace Realm.Game.Modules.Growth;

/// <summary>The orbs and their souls.</summary>
[Unbuilt]
public class YuLingView : BaseView<YuLingView>
{
    public void InitOpenView(int function) => OpenView();
}
