/*
 * Draws the chosen artifact's model, its experience bar and the effects of feeding.
 * UpdateDetailedInfo calls ShowModel and ShowBar, OnLevelUp starts FlyToBar, and a choice of food
 * leads to PreShowProgress. curEffectMode is the model that is wanted and EffectMode the one that
 * stands there; a load lies between them, so delayed callbacks check that their id is still
 * wanted. lastTalentVo has to hold the state before the update until the model and the bar are
 * drawn.
 */
namespace Realm.Game.Modules.Bloodline;

// The artifact itself, the bar that it fills, and the lights of feeding.
public sealed partial class ArtifactView
{
    const string BarFlash = "10490", LevelFlash = "10491", Flight = "10492";
    /// <summary>Its model's movements are called after its effect.</summary>
    const string Asleep = "_backup01", Waking = "_backup02", Awake = "_backup03";
    const float WakingSeconds = 3, FlashSeconds = 0.9f, FlightSeconds = 0.45f, BarSeconds = 0.8f, ShortestBar = 0.5f;

    [Child("frame")]               UIWidget frame;
    [Child("effctNode/eff10490")]  EffectSlot barFlash;
    [Child("effctNode/eff10491")]  EffectSlot levelFlash;
    [Child("effctNode/eff10492")]  EffectSlot flight;

    uint curEffectMode;
    SceneObject? EffectMode;

    /// <summary>
    /// Null while no model stands there, so that callers need not ask whether the load is done.
    /// </summary>
    ClipPlayer? Player => EffectMode.Alive() ? EffectMode.GetBelow<ClipPlayer>(includeInactive: true) : null;

    void ShowModel(TalentVo now, bool rose)
    {
        uint wanted = now.talent!.resource_id.FirstOrDefault();
        if (wanted == curEffectMode && EffectMode.Alive())
        {
            PlayEffect(now, rose);
            return;
        }
        RemoveModel();
        // After RemoveModel, which sets it to 0, and before the load, whose callback compares with
        // it.
        curEffectMode = wanted;
        string address = UrlUtils.GetUIEffectUrl(wanted.ToString());
        Opening.Load<SceneObject>(address, template =>
        {
            // Another may have been chosen meanwhile.
            if (template == null || wanted != curEffectMode || EffectMode.Alive()) return;
            EffectMode = template.Clone(frame.Owner);
            (EffectMode.LocalPosition, EffectMode.Active) = (Vector3.Zero, true);
            // The second number is the scale in hundredths: 150 gives 1.5.
            EffectMode.LocalScale = new(now.talent.resource_id.ElementAtOrDefault(1) / 100f);
            CommonEffectControler.DoGameObject(EffectMode, address);
            EffectMode.SetLayer(frame.Owner.Layer);
            UIDrawBinding.Bind(EffectMode, frame);
            // Now is read afresh, since the level may have changed during the load; the model then
            // starts in its present state, without the waking.
            PlayEffect(Now, rose: false);
        });
    }

    void PlayEffect(TalentVo now, bool rose)
    {
        uint shown = curEffectMode;
        // Only a rise from level 0 is acted out: the waking clip plays, and after WakingSeconds
        // the awake one follows, unless another model is wanted by then.
        if (rose && lastTalentVo is { curLvl: 0 })
        {
            Player?.Play(shown + Waking);
            Opening.After(WakingSeconds, () =>
            {
                if (shown == curEffectMode) Player?.Play(shown + Awake);
            });
            return;
        }
        string clip = shown + (now.curLvl == 0 ? Asleep : Awake);
        // A clip that already runs is not started over, and a waking one is left to finish, as
        // plain refreshes may come while it plays.
        if (Player is { } player && player.Current?.Name != clip && player.Current?.Name != shown + Waking) player.Play(clip);
    }

    void RemoveModel()
    {
        if (EffectMode.Alive()) EffectMode.Destroy();
        (EffectMode, curEffectMode) = (null, 0);
    }

    public override void DestroyGameObjects()
    {
        RemoveModel();
        base.DestroyGameObjects();
    }

    // ---- the bar

    void ShowBar(TalentVo now, TalentVo next, bool isLevelUp)
    {
        // The share of the next level's cost, at most 1: 30 of 120 gives 0.25. Without a next row,
        // or with a cost of 0, the bar is full.
        float part = next.talent is { exp: > 0 } row ? Math.Min((float)now.exp / row.exp, 1) : 1;
        // Asleep, the text is a percentage: 30 of 120 gives 100 * 30 / 120 = 25. Math.Max keeps a
        // cost of 0 from dividing by zero.
        lab_bar.text = next.isFull ? Word("ArtifactView.Max")
            : now.curLvl == 0 ? Word("ArtifactView_2100", Math.Min(100, 100ul * now.exp / Math.Max(1, next.talent!.exp)))
            : $"{now.exp} / {next.talent!.exp}";
        // The levels gained since the last drawing, at most 10: from level 3 to 5 it is 2. After a
        // change of artifact there is nothing to compare with, so it is 0.
        int rounds = lastTalentVo == null ? 0 : Math.Clamp(now.curLvl - lastTalentVo.curLvl, 0, 10);
        if (isLevelUp) bar.SetSlider(part, rounds, BarSeconds, lab_bar, Opening.Guard(() => barFlash.Play(BarFlash, FlashSeconds)), minTime: ShortestBar);
        else bar.SetSlider(part, 0);
    }

    /// <summary>What the chosen food would add.</summary>
    void PreShowProgress()
    {
        var (now, next) = (Now, Next);
        if (next.talent is not { exp: > 0 } row)
        {
            preview.fillAmount = 0;
            return;
        }
        ulong count = GoodsMode.Instance.getGoodsCountInBag(CurGoodsId);
        if (!TakesStack(now)) count = Math.Min(1, count);
        // With 20 of 100 collected and five foods worth 10 each, a whole stack shows (50 + 20) /
        // 100 = 0.7 and a single piece 0.3.
        preview.fillAmount = Math.Min((float)(count * BloodMode.WorthOf(CurGoodsId) + now.exp) / row.exp, 1);
    }

    /// <summary>From the food that is fed, in a curve, into the bar.</summary>
    void FlyToBar()
    {
        int place = Array.IndexOf(Now.talent?.material ?? [], CurGoodsId);
        if (place < 0 || costGrid.Owner.Child(place) is not { } cell) return;
        var node = flight.Owner;
        // Both ends are converted to the space of the flying node's parent, because LocalPosition
        // counts in it.
        Vector3 from = node.Parent!.ToLocal(cell.Position), to = node.Parent!.ToLocal(bar.Owner.Position);
        node.LocalPosition = from;
        flight.Play(Flight, FlightSeconds);
        var mover = node.GetOrAdd<BezierMono>();
        mover.SetBezier(new([from, Vector3.Lerp(from, to, 0.4f) + new Vector3(70, 0, 0), to]), 1 / FlightSeconds, 0);
        mover.Run();
    }
}
