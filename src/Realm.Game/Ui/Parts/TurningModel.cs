namespace Realm.Game.Ui.Parts;

/// <summary>A figure that a drag turns. Each replaces the one before, also while that is loading; closing takes it away.</summary>
public sealed class TurningModel : CommonPart
{
    /// <summary>The size at which a person fills a room of this height.</summary>
    const float ScalePerHeight = 0.29f;

    /// <summary>180 looks out of the window.</summary>
    public int angle = 165;

    [Child("")]       UIDragRotate turns;
    [Child("ground")] UIWidget ground;
    [Child("stand")]  SceneObject stand;

    /// <summary>What stands there, for dressing it or playing a movement.</summary>
    public BaseDisplay? Display { get; private set; }

    /// <summary>A copy of the player's hero, dressed as it is now.</summary>
    public void ShowMe() => Show(DisplayCreater.CreatePlayer(MeVo.instance.Clone(false)));

    /// <summary>A bare model, by the address of its package.</summary>
    public void Show(string address, float size = 1) => Show(DisplayCreater.CreatMount(address, null), size);

    /// <summary>Takes over any display that <see cref="DisplayCreater"/> made outside the scene. Size 1 suits a person.</summary>
    public void Show(BaseDisplay? display, float size = 1, int layer = -1)
    {
        if (display != Display) Clear();
        Display = display;
        display?.AddToUINode(stand, Vector3.Zero, Room.Height * ScalePerHeight * size, angle, layer, spin: turns, widget: ground);
    }

    public void Clear()
    {
        Display?.Dispose();
        (Display, turns.target) = (null, null);
    }

    protected override void Copied(Component source) => stand.DestroyChildren();

    protected override void Closed() => Clear();
}
