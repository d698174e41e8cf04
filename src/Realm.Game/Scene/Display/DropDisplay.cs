using System.Collections;

namespace Realm.Game.Scene.Display;

/// <summary>An item on the ground: it flies out of whoever dropped it, lands, glows and waits.</summary>
public class DropDisplay : ActionDisplay
{
    const float _flyTime = 1;
    const float _startYSpeed = 11;

    /// <summary>Where it lands.</summary>
    public Vector3 to;
    /// <summary>Still flies.</summary>
    public bool cannotPick;

    Vector3 startPos, _distance;

    public override int Layer => 4;
    public override void UpdateAlpha() { }

    public override void AddFootShadow()
    {
        if (vo is not DropVo { dropItemType: DropItemType.Skill }) base.AddFootShadow();
        // The flight has begun before there was a shadow to hide.
        SetFootShowdowVisible(!cannotPick);
        if (!IsVisible) Hide();
    }

    public void DropStartFly(Vector3 fromPos, Vector3 toPos)
    {
        startPos = fromPos;
        _distance = toPos - fromPos;
        cannotPick = true;
        if (transform.Alive()) transform.Position = fromPos;
        CoroutineManager.StartCoroutine(DropFlying(), true);
    }

    /// <summary>Up and down in a second, over to where it lands.</summary>
    IEnumerator DropFlying()
    {
        SetFootShowdowVisible(false);
        double start = Platform.Clocks.Game;
        float height = startPos.Y;
        while (cannotPick && transform.Alive())
        {
            float t = (float)(Platform.Clocks.Game - start) / _flyTime;
            height += Platform.Clocks.Delta * (_startYSpeed - 2 * _startYSpeed * t);
            if (t > 0 && height < startPos.Y)
            {
                cannotPick = false;
                SetPos(to.X, to.Y);
                break;
            }
            transform.Position = new Vector3(startPos.X + _distance.X * t, height + _distance.Y * t, 0);
            yield return null;
        }
        if (!transform.Alive()) yield break;
        SetFootShowdowVisible(true);
        AddEffect();
    }

    /// <summary>Good finds glow in their colour.</summary>
    public void AddEffect()
    {
        string? glow = vo?.Level switch { 4 => "10009", 5 => "100100", 6 => "100110", _ => null };
        if (glow != null) EffectMgr.Instance.CreateMainEffect(glow, Position, createdCallback: GlowCreated);
    }

    void GlowCreated(SceneObject? effect)
    {
        if (effect == null) return;
        if (IsDetroyed || !transform.Alive())
        {
            effect.Destroy();
            return;
        }
        effect.SetParent(transform, keepWorldPlace: false);
        effect.LocalPosition = new(0, 0.2f, 0);
        effect.Get<EffectControler>()?.SetLoop(true);
        if (!IsVisible) Hide();
    }
}
