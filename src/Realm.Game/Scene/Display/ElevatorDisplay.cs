namespace Realm.Game.Scene.Display;

public class ElevatorDisplay : BaseDisplay
{
    public bool CheckCollison(ActionDisplay display) => false; // TODO
}
