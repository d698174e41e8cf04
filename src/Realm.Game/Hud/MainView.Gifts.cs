/*
 * Drops two gifts onto the screen and keeps each visible only while the player is free for it. The
 * red packet is a copy, made on demand and destroyed afterwards; the robber's gift belongs to the
 * window and is switched on and off. For each, a session loop sets the visibility every frame, so
 * a change made elsewhere lasts only until the loop's next turn.
 */
using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

// Gifts that fall from above while their events run and lie there shaking. A tap takes them.
public sealed partial class MainView
{
    const float FallSeconds = 5, OpeningSeconds = 0.5f;

    [Child("RobberTreasureGift")] SceneObject robber;
    SceneObject? redPacket, robberEffect;
    /// <summary>
    /// True while KeepRobber runs; clearing it ends that loop at its next turn.
    /// </summary>
    bool robberWaits;

    public void ShowRedPacket()
    {
        if (!redPacket.Alive())
        {
            redPacket = Copy("RedPacket", Viewport.go, Layers.TopUI, TopDepth);
            redPacket?.Get<Button>()?.onClick += SnatchRedPacket;
            // Started only with a new copy, so showing a living packet again replays the fall
            // without a second loop.
            if (redPacket != null) Main.Session.Start(WaitForEyes(redPacket));
        }
        // The shaking waits for the landing, unlike the robber's gift, which shakes as it falls.
        if (redPacket.Alive()) Fall(redPacket, new(113, 111, 0), new(113, -100, 0)).onFinished.AddOnce(Land);
    }

    static IEnumerator WaitForEyes(SceneObject packet)
    {
        while (packet.Alive())
        {
            // Gifts lie above everything, and would hide what one reads or fights.
            packet.SetActive_EX(Unasked.MayShow(Kind.Card));
            yield return null;
        }
    }

    void Land()
    {
        if (redPacket.Alive()) Shake(redPacket);
    }

    public void DeleteRedPacket()
    {
        // Destroying the packet also ends WaitForEyes, which runs while it is alive.
        redPacket?.Destroy();
        redPacket = null;
    }

    static void SnatchRedPacket(SceneObject go) => RedPacketControl.Instance.SnatchRedPacket(RedPacketMode.Instance.packetIdInMainView);

    public void ShowRobber()
    {
        if (!IsOpened || !robber.Alive()) return;
        robber.GetOrAdd<UIPanel>().depth = TopDepth;
        robber.Active = true;
        if (!robberWaits) Main.Session.Start(KeepRobber());
        Shake(robber);
        Fall(robber, new(0, 111, 0), new(0, -90, 0));
    }

    IEnumerator KeepRobber()
    {
        for (robberWaits = true; robberWaits && IsOpened && robber.Alive();)
        {
            // It belongs to the hunt.
            robber.SetActive_EX((Unasked.Now & ~(Busy.Fight | Busy.Blows)) == 0);
            yield return null;
        }
        robberWaits = false;
    }

    public void DeleteRobber()
    {
        robberWaits = false;
        if (robber.Alive()) robber.Active = false;
        if (robberEffect.Alive()) robberEffect.Active = false;
    }

    void OnClickRobber(SceneObject go)
    {
        Main.Session.After(OpeningSeconds, static () =>
        {
            // The list is read when the delay ends, not at the tap; if it is empty by then,
            // nothing is sent.
            if (RobberTreasureBattleMode.Instance.giftId is [var gift, ..]) RobberTreasureBattleControl.Instance.Send_139_4(gift.key);
        });
        if (robberEffect.Alive())
        {
            robberEffect.Get<EffectControler>()?.Reset();
            robberEffect.Active = true;
        }
        else EffectMgr.Instance.CreateUIEffect("10495", robber.Position, createdCallBack: Glow);
    }

    void Glow(SceneObject? made)
    {
        if (!made.Alive()) return;
        // The gift may be gone, or tapped twice, before its light has come.
        if (!robber.Alive() || robberEffect.Alive()) { made.Destroy(); return; }
        made.Get<EffectControler>()?.SetLoop(true);
        robberEffect = made;
        made.SetParent(robber, keepWorldPlace: false);
        (made.LocalScale, made.LocalPosition) = (Vector3.One, Vector3.Zero);
        made.GetOrAdd<EffectDepth>().AddLayer(robber.GetBelow<UISprite>(), LayerType.UI);
        // KeepRobber may have hidden the gift meanwhile.
        made.Active = robber.Active;
    }

    static TweenPosition Fall(SceneObject gift, Vector3 from, Vector3 to) => TweenUtils.AddTweenPositionComponent(gift, from, to, FallSeconds);

    // It turns, for its place belongs to the fall.
    static void Shake(SceneObject gift) => TweenShake.Begin(gift, 1, new(0, 0, 12), LocalType.LocalRotation).style = TweenStyle.Loop;
}
