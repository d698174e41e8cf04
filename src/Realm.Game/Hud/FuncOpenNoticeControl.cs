namespace Realm.Game.Hud;

[Unbuilt]
public class FuncOpenNoticeControl : BaseControl<FuncOpenNoticeControl>
{
    public void Init() { }
}
