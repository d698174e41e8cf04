namespace Realm.Game.Ui;

/// <summary>What a window or page has while it is open: the Modes that it listens to, and the scope of all that waits.</summary>
sealed class OpenWindow : Subscriptions
{
    SceneObject? root;
    Scope opening = Scope.Over;

    /// <summary>Ends when it closes. A page that was left open in its window is open again with that.</summary>
    public Scope Opening => opening.Ended && root.Alive() ? opening = root.BeginOpening(root.Name) : opening;

    /// <summary>Opening what is open changes nothing.</summary>
    public void Begin(SceneObject? root)
    {
        this.root = root;
        _ = Opening;
    }

    public override void Clear()
    {
        base.Clear();
        root = null;
        opening.End();
    }
}
