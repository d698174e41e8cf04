using System.Text.Json;

namespace Realm.Game.Login;

/// <summary>Asks on which servers the account has roles.</summary>
public class SelectServerControl : BaseControl<SelectServerControl>
{
    public void RequestLoginedServerList() { } // TODO
}
