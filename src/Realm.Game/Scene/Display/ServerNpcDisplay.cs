/*
 * Shows a server-placed NPC with its challenge state: an effect above it, cloned on first need and
 * afterwards only switched, and a head label that carries either a state text or the name.
 */
namespace Realm.Game.Scene.Display;

/// <summary>An NPC that the server places and changes.</summary>
public class ServerNpcDisplay : NpcDisplay
{
    public bool isInvasionNpc;
    public bool isBoss = true;
    /// <summary>0 free, 1 being challenged.</summary>
    public byte Invasionstate;
    public uint cdEndTime;

    bool _challengeVisible;
    SceneObject? challengeEffect;

    public override void Clear()
    {
        base.Clear();
        Invasionstate = 0;
    }

    public void SetChallengeEffectVisible(bool visible)
    {
        // Repeated calls with the same value end here, so callers may repeat them freely.
        if (visible == _challengeVisible) return;
        _challengeVisible = visible;
        if (challengeEffect.Alive())
        {
            challengeEffect.SetActive_EX(visible);
            return;
        }
        if (CommonModelAssetManager.Instance.GetZhuiJiGameObject() is not { } template || !transform.Alive()) return;
        // A clone of the shared template, so switching it touches this NPC alone.
        challengeEffect = template.Clone();
        AttachToParent(challengeEffect, transform);
        // A display height of 2 puts the effect at 3.13.
        challengeEffect.LocalPosition = new(0, GetDisplayHeight() + 1.13f, 0);
    }

    public void SetChallengeStateStr(string text) => HeadInfo("Label")?.Get<UILabel>()?.text = text;

    /// <summary>It shows nothing but its name.</summary>
    public void UpdateInvasionNpc()
    {
        InitNpcHeadInfo();
        SetTaskInfo(false);
        HeadInfo("bg")?.SetActiveByScale(false);
        SetNameVisible(false);
        if (HeadInfo("Label") is not { } label) return;
        // The real name is hidden above, so the label takes its place and its text.
        label.LocalPosition = HeadInfo("name/name")?.LocalPosition ?? Vector3.Zero;
        label.Get<UILabel>()?.SetLiteral(vo?.Name ?? "");
    }
}
