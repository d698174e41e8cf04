namespace Realm.Game.Modules.HangUp;

/// <summary>A small window that tells one thing, and has one button to go on with: the block "gonotice".</summary>
public abstract class GoNotice<T> : BaseView<T> where T : class, new()
{
    protected Button btn_go = null!;

    protected virtual string GoPath => "btn_go";

    public override void Init() => (btn_go = FindInChild<Button>(GoPath)!).onClick = OnGoBtnClick;
    public virtual void OnGoBtnClick(SceneObject go) => CloseView();
    public override void OnReturn() => btn_go.PressByKey();
}
