namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LimitActFastModel : BaseMode<LimitActFastModel>
{
    public const int Update_click = 187;

    /// <summary>The shortcut to a timed activity has been used.</summary>
    public bool clicked;
    public void Init() { }
}
