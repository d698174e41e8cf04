namespace Realm.Game.Modules.EventGames;

public class TeilTavernControl : BaseControl<TeilTavernControl>
{
    public void Init() { }
}
