/*
 * Each step adds the frame's time to a counter, turns it into an index into the atlas's sorted
 * names and writes that name to the UISprite beside it.
 */
using System.Runtime.CompilerServices;

namespace Realm.Engine.Ui;

/// <summary>Shows every sprite of its sprite's atlas one after the other, in the order of their names.</summary>
public sealed class UISpriteAnimation : Component
{
    static readonly ConditionalWeakTable<AtlasData, string[]> orders = [];

    public int framesPerSecond { get; set; } = 30;
    public bool loop { get; set; } = true;

    [OwnState] float time;

    protected internal override void Step()
    {
        // A sprite given its atlas only by name returns null here and is left as it is.
        if (Owner.Get<UISprite>() is not { atlas: { } atlas } sprite) return;
        string[] names = orders.GetValue(atlas, static all => [.. all.Sprites.Select(one => one.Name).Order(StringComparer.Ordinal)]);
        if (names.Length == 0) return;
        time += Platform.Clocks.Delta;
        int at = (int)(time * framesPerSecond);
        sprite.spriteName = names[loop ? at % names.Length : Math.Min(at, names.Length - 1)];
        // Taking off one round keeps the remainder: 10 names at 30 per second take off a third of
        // a second.
        if (loop && at >= names.Length) time -= (float)names.Length / framesPerSecond;
    }

    protected internal override void Activated() => time = 0;
}
