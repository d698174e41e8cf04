namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A page that is made when it is first shown, and has nothing to do.</summary>
public class SimplePage : SimpleView
{
    public override bool IsLazyUI => true;
}
