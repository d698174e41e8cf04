namespace Realm.Game.Scene.Display;

/// <summary>A platform that whoever falls can land on.</summary>
public class ElevatorDisplay : BaseDisplay
{
    public bool CheckCollison(ActionDisplay display)
    {
        if (display.CurJumpY >= 0) return false;
        var at = display.Position;
        return GetDisplay2DBox().IsIntersect(new Vector2(at.X, at.Y));
    }
}
