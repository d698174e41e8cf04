using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>How buttons of the main screen make room for a new one.</summary>
static class ButtonMoves
{
    const float Seconds = 0.5f;

    /// <summary>One that is moving aside goes on, to its new place.</summary>
    public static void Place(SceneObject button, Vector3 place)
    {
        if (button.Get<TweenPosition>() is { Enabled: true } move) move.to = place;
        else button.LocalPosition = place;
    }

    /// <summary>Puts a button back to where it stood, and lets it slide to where it stands now.</summary>
    public static void SlideFrom(SceneObject button, Vector3 from, Action arrived)
    {
        if (button.Get<TweenPosition>() is { Enabled: true }) return;
        var move = TweenUtils.AddTweenPositionComponent(button, from, button.LocalPosition, Seconds, run: false);
        move.delay = Seconds;
        move.onFinished.Set(arrived);
        move.Restart();
    }
}
