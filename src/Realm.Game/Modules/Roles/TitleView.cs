namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class TitleView : BaseView<TitleView>
{
    /// <summary>A higher rank is being shown.</summary>
    public bool RoleTitleViewOpenState() => false;
}
