namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaView : BaseView<ArenaView>
{
    public void OpenArenaMainView() => OpenView();
}
