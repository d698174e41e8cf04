/*
 * Init has an empty body, so calling it registers nothing itself.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class MagicExchangeControl : BaseControl<MagicExchangeControl>
{
    public void Init() { }
}
