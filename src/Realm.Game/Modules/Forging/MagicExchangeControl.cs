namespace Realm.Game.Modules.Forging;

public class MagicExchangeControl : BaseControl<MagicExchangeControl>
{
    public void Init() { }
}
