namespace Realm.Game.Scene.Display;

public static class SpeechBubble
{
    const int PadX = 14, PadY = 9, LeastWidth = 56, TipHeight = 12;

    /// <summary>Units of the interface: to the screen's edge, and from the tip to the corner of its bubble.</summary>
    const float Margin = 8, Corner = 24;

    /// <summary>Makes a bubble as large as its words, and lets its tip end at a height.</summary>
    public static void Fit(UILabel? words, UISprite? ground, float bottom)
    {
        if (!words.Alive() || !ground.Alive()) return;
        var size = words.printedSize;
        (ground.width, ground.height) = (Math.Max(LeastWidth, (int)size.X + 2 * PadX), (int)size.Y + 2 * PadY);
        words.Owner.LocalPosition = ground.Owner.LocalPosition = new(0, bottom + TipHeight + ground.height / 2f, 0);
        var tip = ground.Owner.Parent?.Find("tip");
        tip?.LocalPosition = new(0, bottom + TipHeight - 4, 0);
        ground.Owner.GetAbove<MyUIFollowTarget>()?.handler = follower => KeepOnScreen(follower.Owner, ground, tip);
    }

    /// <summary>Beside the edge the bubble stands further in than its speaker, to whom the tip still points.</summary>
    static void KeepOnScreen(SceneObject bubble, UISprite ground, SceneObject? tip)
    {
        float room = Math.Max(0, (UIRoot.Width - ground.width) / 2 - Margin), reach = Math.Max(0, ground.width / 2f - Corner);
        var place = bubble.LocalPosition;
        float aside = Math.Clamp(place.X, -room, room) - place.X;
        if (aside != 0) bubble.LocalPosition = place with { X = place.X + aside };
        if (tip.Alive()) tip.LocalPosition = tip.LocalPosition with { X = Math.Clamp(-aside, -reach, reach) };
    }
}
