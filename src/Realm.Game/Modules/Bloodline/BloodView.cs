namespace Realm.Game.Modules.Bloodline;

/// <summary>A page of the role window.</summary>
[Unbuilt]
public class BloodView : BaseView<BloodView>
{
    public override bool IsLazyUI => true;

    public void OpenView(int subType) => OpenView();
}
