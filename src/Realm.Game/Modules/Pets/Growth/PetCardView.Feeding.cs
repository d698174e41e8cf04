using Realm.Engine.Motion;

namespace Realm.Game.Modules.Pets.Growth;

// A feed: a light flies to the bar, the request goes out, and the bar fills. When it is full, a card flies to its row.
public sealed partial class PetCardView
{
    const string Light = "550004", Gained = "550005", Burst = "10025";
    const float FliesAfter = 1, FlightSeconds = 0.5f, SentAfter = 1.7f, BarSeconds = 0.8f, ShortestBar = 0.5f;
    const float CardFliesAfter = 0.7f, CardLandsAfter = 1.5f, CardGoneAfter = 2.1f, MostCards = 10;

    [Child("effect1")]       EffectSlot effect1;
    [Child("effect2")]       EffectSlot effect2;
    [Child("effect2/burst")] EffectSlot effect2_1;

    /// <summary>What is being fed, and to which card: how many come of it, and what is left in the bar.</summary>
    List<ulong> ids = [];
    uint fedCard, made, rest, goal;
    bool isUnsent;
    readonly List<int> timers = [];
    Vector3 effect1Home, effect2Home;

    /// <summary>While a feed is shown nothing else can be chosen.</summary>
    public bool IsShowEffect { get; private set; }

    void OnClickFeed(SceneObject go)
    {
        if (IsShowEffect || curVo == null) return;
        if (sellectList.Count == 0)
        {
            MessageManager.Show(Word("PetCardView_100"));
            return;
        }
        // A card is named by its kind: its own id is only the client's.
        ids = [.. sellectList.Select(static pet => pet.Id < MeVo.instance.Id ? pet.PetId : pet.Id)];
        (fedCard, isUnsent, IsShowEffect) = (curVo.id, true, true);
        (made, rest, goal) = (exp / Goal, exp % Goal, Goal);
        (effect1Home, effect2Home) = (effect1.Owner.LocalPosition, effect2.Owner.LocalPosition);
        effect1.Play(Light);
        After(FliesAfter, () => Fly(effect1, slider.Owner, EndOfBar()));
        After(SentAfter, PlayOver);
    }

    void After(float seconds, Action step) => timers.Add(Opening.After(seconds, step));

    Vector3 EndOfBar()
    {
        var room = slider.Owner.Get<UIWidget>()!.LocalBounds;
        return new(room.Left + room.Width * slider.value, room.Center.Y, 0);
    }

    static void Fly(EffectSlot effect, SceneObject target, Vector3 place) =>
        TweenPosition.Begin(effect.Owner, FlightSeconds, effect.Owner.Parent!.ToLocal(target.ToWorld(place)));

    /// <summary>The light has reached the bar, or nobody waits for it any more.</summary>
    void PlayOver()
    {
        if (!isUnsent) return;
        isUnsent = false;
        StopTimers();
        Rest(effect1, effect1Home);
        PetControl.Instance.requset25(fedCard, ids);
        // They are spent, also while the answer is on its way: cards of one kind are all alike, and would be taken twice.
        sellectList.Clear();
        ShowMaterials();
        PlaySlider((float)rest / goal, made > 0, (int)Math.Min(MostCards, made));
    }

    void PlaySlider(float toValue, bool isMade, int fills)
    {
        if (!isMade)
        {
            IsShowEffect = false;
            sliderMove.SetSlider(toValue, 0);
            return;
        }
        sliderMove.SetSlider(toValue, fills, BarSeconds, lab_value, perCall: () =>
        {
            sliderFor.value = toValue;
            ShowAddItemEffect();
        }, call: () => { if (!effect2.IsPlaying) PlayShowAddItemOver(); }, minTime: ShortestBar);
    }

    void ShowAddItemEffect()
    {
        if (!IsShowEffect) return;
        effect2.Play(Gained);
        if (CountOfFedCard() is { } count) After(CardFliesAfter, () => Fly(effect2, count, default));
        After(CardLandsAfter, () => effect2_1.Play(Burst));
        After(CardGoneAfter, () =>
        {
            PlayShowAddItemOver();
            UdpateTog();
        });
    }

    SceneObject? CountOfFedCard() => gri_card.Owner.Children.FirstOrDefault(row =>
        row.Active && row.Entry<Card, (SysPetBase Kind, bool)>()?.data.Kind.id == fedCard)?.Find("num");

    void PlayShowAddItemOver()
    {
        IsShowEffect = false;
        StopTimers();
        effect2_1.Stop();
        Rest(effect2, effect2Home);
    }

    static void Rest(EffectSlot effect, Vector3 home)
    {
        effect.Stop();
        effect.Owner.Get<TweenPosition>()?.Enabled = false;
        effect.Owner.LocalPosition = home;
    }

    void StopTimers()
    {
        foreach (int timer in timers) Platform.Timers.Cancel(timer);
        timers.Clear();
    }

    /// <summary>Another card is chosen, or the page closes: a feed that has begun is still sent, once.</summary>
    void FinishEffects()
    {
        if (!IsShowEffect) return;
        PlayOver();
        PlayShowAddItemOver();
    }

    /// <summary>The pets are still there, or the bar is as it was: no card comes of it.</summary>
    void StopIfRefused()
    {
        if (IsShowEffect && !isUnsent && (ids.Exists(static id => Mode.Find(id) != null) || StoredOf(fedCard) != rest)) PlayShowAddItemOver();
    }
}
