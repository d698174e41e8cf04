/*
 * Provides a control, marked Unbuilt, whose Init does nothing.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewServerActivityControl : BaseControl<NewServerActivityControl>
{
    public void Init() { }
}
