namespace Realm.Game.Hud;

public class FuncOpenNoticeControl : BaseControl<FuncOpenNoticeControl>
{
    public void Init() { }
}
