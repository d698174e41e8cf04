namespace Realm.Journeys.FirstHours;

/// <summary>However far east the heroine runs, she stays on the screen and clear of the skill buttons.</summary>
public sealed class EasternEnds : Journey
{
    protected override void Play()
    {
        Begin(level: 36);
        foreach (uint map in (uint[])[Maps.Town, Maps.Sunmeadow, Maps.Emberwood])
        {
            if (map != Maps.Town) Travel(map);
            WalkTo(AppMap.Instance.MapPointList.Max(gate => gate.Position.X), 1.2f);
            HoldKeys(Key.Right);
            Wait(2);
            HoldKeys();
            Picture($"at the end of map {map}");
            var front = Camera.Of(Layers.Default)!.WorldToScreen(Hero.Position + new Vector3(0.4f, 0.4f, 0)).AsVector2();
            Require(UIHand.IsOnScreen(front) && UIEvents.HitAt(front) == null, "the heroine stands free");
        }
    }
}
