namespace Realm.Game.Ui.Widgets;

/// <summary>A row of dots, one for each page; pages count from 1.</summary>
public sealed class PageIndex : Component
{
    const string FirstDot = "page";
    const int Depth = 100;
    const float CurrentScale = 1.1f;

    public Vector2 size = new(22, 22);
    /// <summary>From the middle of one dot to that of the next.</summary>
    public float padding = 36;
    public string hightligthSprite = "fanye_hightlight", backgroundSprite = "fanye_background", atlasName = "common";
    /// <summary>The dots follow it; its children bear their page numbers as names.</summary>
    public UICenterOnChild? centerOnChild;

    [OwnState] readonly List<UISprite> spriteList = [];

    [field: OwnState] public int current { get; private set; }
    [field: OwnState] public int total { get; private set; }

    public void InitPage(int current, int total)
    {
        MakeFirstDot();
        (this.current, this.total) = (current, total);
        // An even row stands a little off the middle: layouts count on these places.
        float halfWidth = total / 2 * padding - (total % 2 == 0 ? size.X / 2 : 0);
        while (spriteList.Count < total) spriteList.Add(spriteList[0].Owner.Clone(Owner).Get<UISprite>()!);
        for (int i = 0; i < spriteList.Count; i++)
        {
            var dot = spriteList[i];
            dot.Owner.Active = i < total;
            dot.Owner.LocalPosition = new(i * padding - halfWidth, 0, 0);
            dot.Owner.LocalScale = new(i + 1 == current ? CurrentScale : 1);
            (dot.spriteName, dot.depth) = (i + 1 == current ? hightligthSprite : backgroundSprite, Depth + i);
            dot.MakePixelPerfect();
        }
    }

    public void TurnTo(int num) => InitPage(Math.Max(1, Math.Min(num, total)), total);
    public void TurnLeft() => TurnTo(current - 1);
    public void TurnRight() => TurnTo(current + 1);

    public void RegisterOnCenter(UICenterOnChild center)
    {
        centerOnChild = center;
        center.onFinished = OnCentered;
    }

    protected override void Created()
    {
        MakeFirstDot();
        if (centerOnChild != null) RegisterOnCenter(centerOnChild);
    }

    void MakeFirstDot()
    {
        if (spriteList.Count > 0) return;
        // A copy has brought the dots of its source along.
        spriteList.AddRange(Owner.Children.Where(child => child.Name.StartsWith(FirstDot)).Select(child => child.GetOrAdd<UISprite>()));
        if (spriteList.Count > 0) return;
        var dot = new UISprite { width = (int)size.X, height = (int)size.Y, depth = Depth, atlasName = atlasName };
        spriteList.Add(new SceneObject(FirstDot, Owner) { Layer = Owner.Layer }.Add(dot));
    }

    void OnCentered()
    {
        if (int.TryParse(centerOnChild!.centeredObject?.Name, out int page))
            InitPage(page, UIWidgetContainer.GetActiveChildrenCount(centerOnChild.Owner));
    }
}
